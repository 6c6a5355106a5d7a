/*
 * Names the drop and demo row types to the TABLES macro.
 */
#include "tables/item/dropTables.h"

namespace GameData {
TABLES(drop_model, drop_model_effect, extra_drop, demo_item, demo_refresh)
}  // namespace GameData
