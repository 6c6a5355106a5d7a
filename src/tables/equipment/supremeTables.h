/*
 * Declares three config row types on top of LuaConfigData, with TABLE for the table and COLUMN for
 * each field.
 */
#pragma once
#include "tables/Table.h"

// Supreme equipment and equipment spirits.
namespace GameData {

// name is int32_t here but LInt in equipment_spirit.
struct supreme : LuaConfigData {
  TABLE(supreme);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, type);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, big_icon);
  COLUMN(MInt, sell_price);
  COLUMN(int32_t, special_attr);
  COLUMN(int32_t, base_attr);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, quality);
};

// Has no name column; condition is LInt while suit_attr is a single int32_t.
struct supreme_suit : LuaConfigData {
  TABLE(supreme_suit);
  COLUMN(int32_t, id);
  COLUMN(LInt, condition);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, title_id);
  COLUMN(int32_t, suit_attr);
  COLUMN(int32_t, suit_tip);
};

// Holds the columns of supreme except sell_price. look is an int32_t, where the item rows of the
// star vein and star energy headers have LInt.
struct equipment_spirit : LuaConfigData {
  TABLE(equipment_spirit);
  COLUMN(int32_t, id);
  COLUMN(LInt, name);
  COLUMN(int32_t, type);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, big_icon);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, stairs);
  COLUMN(int32_t, stack);
  COLUMN(int32_t, look);
  COLUMN(int32_t, drop_range);
  COLUMN(int32_t, star);
  COLUMN(int32_t, subtype);
  COLUMN(MInt, forging);
  COLUMN(MInt, decompose);
  COLUMN(int32_t, refinery);
  COLUMN(int32_t, special_attr);
  COLUMN(int32_t, base_attr);
  COLUMN(int32_t, forging_bind);
  COLUMN(int32_t, star_quality_attr);
  COLUMN(int32_t, is_broadcast);
};

}  // namespace GameData
