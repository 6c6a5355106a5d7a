/*
 * Declares the rows for badges, their fragments and battle souls, including the lottery, rebirth,
 * refining and upgrade of the souls. Each type names its table and then its columns, starting with
 * id. Costs are maps, so one step can ask for several things at once.
 */
#pragma once
#include "tables/Table.h"

// Badges and battle souls. Only the scripts read them.
namespace GameData {

// One row per badge; what it asks of its fragments, in quality and level, is held in two maps.
struct badge : LuaConfigData {
  TABLE(badge);
  COLUMN(int32_t, id);
  COLUMN(int32_t, level);
  COLUMN(int32_t, rank);
  COLUMN(int32_t, name);
  COLUMN(int32_t, star);
  COLUMN(MInt, fragment_quality);
  COLUMN(int32_t, effect);
  COLUMN(int32_t, rare_effect);
  COLUMN(MInt, fragment_lv);
  COLUMN(int32_t, broadcast);
};

// One row per badge fragment, where level and level_need are separate numbers.
struct badge_fragment : LuaConfigData {
  TABLE(badge_fragment);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, type);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, level);
  COLUMN(int32_t, level_need);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, star);
  COLUMN(int32_t, effect);
  COLUMN(int32_t, rare_effect);
  COLUMN(int32_t, channel);
  COLUMN(int32_t, position_icon);
  COLUMN(int32_t, broadcast);
};

// One row per battle soul.
struct battlesoul : LuaConfigData {
  TABLE(battlesoul);
  COLUMN(int32_t, id);
  COLUMN(LInt, name);
  COLUMN(int32_t, type);
  COLUMN(int32_t, icon);
  COLUMN(LInt, look);
  COLUMN(int32_t, drop_range);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, stack);
  COLUMN(MInt, sell_price);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, star);
  COLUMN(int32_t, base_attr);
  COLUMN(int32_t, special_attr);
  COLUMN(int32_t, equip_cube);
  COLUMN(int32_t, is_broadcast);
  // Text, while icon and small_icon are numbers.
  COLUMN(Text, big_icon);
  COLUMN(int32_t, small_icon);
};

// One row per battle soul lottery, tied to a function and an item.
struct battlesoul_lottery : LuaConfigData {
  TABLE(battlesoul_lottery);
  COLUMN(int32_t, id);
  COLUMN(int32_t, function_id);
  COLUMN(int32_t, max_time);
  COLUMN(int32_t, item_id);
  COLUMN(MInt, item_num);
  COLUMN(int32_t, reward);
  COLUMN(MInt, base_reward);
  COLUMN(LInt, rare_item);
  COLUMN(K, battlesoul_lottery_show);
  COLUMN(LInt, show_item);
};

// One row per rebirth step of a type, with its requirements apart from its cost.
struct battlesoul_rebirth : LuaConfigData {
  TABLE(battlesoul_rebirth);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, rebirth_lv);
  COLUMN(MInt, cost);
  COLUMN(int32_t, attr);
  COLUMN(MInt, rebirth_require);
  COLUMN(int32_t, desc);
};

// One row per type, subtype and refining level.
struct battlesoul_refining : LuaConfigData {
  TABLE(battlesoul_refining);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, level);
  COLUMN(MInt, cost);
  COLUMN(int32_t, attr);
};

// One row per upgrade, from its cost to its result.
struct battlesoul_up : LuaConfigData {
  TABLE(battlesoul_up);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(MInt, cost);
  COLUMN(int32_t, result);
  COLUMN(int32_t, item_id);
};

}  // namespace GameData
