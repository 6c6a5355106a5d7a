/*
 * Declares the row types for working on equipment, each with an id column. Several ids are
 * composed of part, stair, level or locked lines, so a caller computes the key instead of
 * searching for the row. enchantHelpers.cpp reads the enchant and equip_random types through its
 * helper classes. Fields are declared with COLUMN, or with STORED and a number that is unique
 * within its struct.
 */
#pragma once
#include "tables/Table.h"

// What can be done to equipment: suits, enchanting, strengthening and cast soul.
namespace GameData {

struct equip_suit : LuaConfigData {
  TABLE(equip_suit);
  COLUMN(int32_t, id);
  COLUMN(int32_t, stairs);
  COLUMN(int32_t, level);
  COLUMN(LInt, name);
  COLUMN(MInt, attrs);  // the attribute effect by the number of worn pieces
  COLUMN(int32_t, level_need);
  COLUMN(int32_t, star_need);
  COLUMN(int32_t, quality_need);
};

struct equip_suit_scroll : LuaConfigData {
  TABLE(equip_suit_scroll);
  COLUMN(int32_t, id);
  COLUMN(int32_t, suit_id);
  COLUMN(MInt, material);
};

struct equip_recommand : LuaConfigData {
  TABLE(equip_recommand);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, describe);
  COLUMN(LInt, equip_id);
  COLUMN(int32_t, hero_id);
  COLUMN(int32_t, is_default);
  COLUMN(int32_t, display_sort);
};

struct forge_talent : LuaConfigData {
  TABLE(forge_talent);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, describe);
};

// By the part of the body.
struct enchant_data : LuaConfigData {
  TABLE(enchant_data);
  COLUMN(int32_t, id);
  COLUMN(int32_t, position);
  // GetPartUnlockLevel answers with this, or with -1 for a part without a row.
  COLUMN(int32_t, limit_level);
  COLUMN(LInt, open_cost_id);  // for each slot
  // Read at the same index as open_cost_id; a missing entry leaves its slot without a cost.
  COLUMN(LInt, open_cost_num);
  // The keys are stairs. GetNextLevelScore takes the value of the first key above the current
  // stair, and an empty cell gives -1.
  COLUMN(MInt, enchanted_advance_score);
  // Scanned in the same way by GetNextLevelEquipStair.
  COLUMN(MInt, enchanted_advance_equip);
};

// By stair * 10 + locked lines.
struct enchant_cost : LuaConfigData {
  TABLE(enchant_cost);
  // Stair 3 with 2 locked lines is 32, so the last digit leaves room for 0 to 9 locked lines.
  COLUMN(int32_t, id);
  COLUMN(int32_t, locked_num);
  // EnchantType 1 to 4 selects this column and the three after it, in this order.
  COLUMN(MInt, enchant_common);
  COLUMN(MInt, enchant_advance);
  COLUMN(MInt, enchant_special);
  COLUMN(MInt, enchant_perfect);
  COLUMN(MInt, enchant_ultra);
};

struct enchant_random : LuaConfigData {
  TABLE(enchant_random);
  STORED(1, int32_t, id);
  STORED(2, int32_t, attri_id);
  STORED(3, int32_t, value_range_id);
  STORED(4, LFloat, range);
  STORED(5, int32_t, attri_quality);
  STORED(6, int32_t, is_broadcast);
  STORED(7, LFloat, attri_range);
  STORED(8, LInt, attri_grade_range);
  STORED(9, int32_t, enchanted_stairs);
  STORED(10, MInt, relationship);
};

// The attribute effects of a piece of equipment.
struct equip_random : LuaConfigData {
  TABLE(equip_random);
  STORED(1, int32_t, id);
  STORED(2, LInt, base_attributes);
  STORED(3, LInt, blue_rare_attributes);
  STORED(4, LInt, purple_rare_attributes);
  STORED(5, LInt, pink_rare_attributes);
  STORED(6, MInt, relationship);
};

struct equip_random_extent : LuaConfigData {
  TABLE(equip_random_extent);
  // Matched against the id of an equip_random row.
  COLUMN(int32_t, id);
  COLUMN(LInt, base_damage_coefficient);
};

// By part * 10000 + level.
struct strengthen : LuaConfigData {
  TABLE(strengthen);
  // Part 3 at level 25 is 30025; a level of 10000 would run into the next part.
  STORED(1, int32_t, id);
  STORED(2, int32_t, strengthen_level);
  STORED(3, int32_t, position);
  STORED(4, MInt, material);
  STORED(5, int32_t, get_exp);
  STORED(6, int32_t, attribute_id);
  STORED(7, int32_t, levelup_exp);
  STORED(8, MInt, relationship);
};

// By 10000 + part * 100 + stair.
struct cast_soul_stair : LuaConfigData {
  TABLE(cast_soul_stair);
  // Part 3 at stair 5 is 10305, which leaves two digits for the stair.
  COLUMN(int32_t, id);
  COLUMN(int32_t, subtype);
  // The trailing underscore is needed because C++ does not let a member function share its
  // struct's name, which belongs to the constructor.
  COLUMN(int32_t, cast_soul_stair_);
  COLUMN(int32_t, cast_soul_stair_attr);
  COLUMN(int32_t, cast_soul_open_limit);
  COLUMN(int32_t, is_broadcast);
  COLUMN(int32_t, level_limit);
};

// By 1000000 + part * 10000 + stair * 100 + level.
struct cast_soul_level : LuaConfigData {
  TABLE(cast_soul_level);
  // Part 3, stair 5, level 12 is 1030512. Stair and level have two digits each, so neither may
  // exceed 99.
  STORED(1, int32_t, id);
  STORED(2, int32_t, subtype);
  STORED(3, int32_t, cast_soul_stair);
  // Underscored for the same reason as cast_soul_stair_.
  STORED(4, int32_t, cast_soul_level_);
  STORED(5, int32_t, cast_soul_attr);
  STORED(6, MInt, upon_level_costs);
  STORED(7, MInt, relationship);
};

struct castsoul_hole : LuaConfigData {
  TABLE(castsoul_hole);
  COLUMN(int32_t, id);
  COLUMN(int32_t, position);
  COLUMN(NInt, cost_type);
  COLUMN(LInt, castsoul_type);
  COLUMN(MInt, hided_attri);
  COLUMN(LInt, stairs_limit);
};

}  // namespace GameData
