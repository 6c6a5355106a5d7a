#pragma once
#include "tables/Table.h"

// The handbook of cards, and the combinations of its cards.
namespace GameData {

// One row per card.
struct handbook_cards : LuaConfigData {
  TABLE(handbook_cards);
  COLUMN(int32_t, id);
  COLUMN(int32_t, tabs);
  COLUMN(int32_t, name);
  COLUMN(int32_t, frame);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, number);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, item);
  COLUMN(int32_t, active_level);
  COLUMN(MInt, star_cost);
  COLUMN(MInt, attri);
};

// One row per combination.
struct handbook_combine : LuaConfigData {
  TABLE(handbook_combine);
  COLUMN(int32_t, id);
  COLUMN(int32_t, combine_tabs);
  COLUMN(LInt, name);
  COLUMN(MInt, attri);
  COLUMN(LInt, active_condition);
  COLUMN(LInt, upgrade_condition);
  COLUMN(int32_t, quality);
};

// One row per card tab.
struct handbook_tabs : LuaConfigData {
  TABLE(handbook_tabs);
  COLUMN(int32_t, id);
  COLUMN(LInt, name);
  COLUMN(int32_t, color);
};

// One row per combination tab.
struct handbook_combine_tabs : LuaConfigData {
  TABLE(handbook_combine_tabs);
  COLUMN(int32_t, id);
  COLUMN(LInt, name);
  COLUMN(int32_t, color);
};

}  // namespace GameData
