/*
 * Names the fifteen row types of the header in one TABLES list, in header order.
 */
#include "tables/growth/appearanceTables.h"

namespace GameData {
TABLES(fashion, fashion_extend, fashion_level, fashion_suit, head_picture, wing, wing_suit, illusion_wings, plume,
       changeling, changeling_connect, changeling_suit, appearance_basis, appearance_rotate, appearance_show)
}  // namespace GameData
