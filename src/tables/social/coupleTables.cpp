/*
 * Names each row type of coupleTables.h once for the TABLES macro.
 */
#include "tables/social/coupleTables.h"

namespace GameData {
TABLES(propose_data, party, pandora_box, baby_raising, heart_lock_promote, loversday, intimate, intimate_event,
       intimate_item)
}  // namespace GameData
