/*
 * Gives the tables of pets, rides and illusion pets one row struct each, with a typed column for
 * each field. The structs hold no logic and no references to one another, so a growth line and its
 * shapes meet only in code that looks both up. pet_helper answers for the growth lines and
 * pet_changeling_helper for the shapes, with much the same questions. A column of the same name
 * can have another type in the next table, so compare the structs before sharing code between
 * them.
 */
#pragma once
#include "tables/Table.h"

// Pets and rides: their levels, shapes and equipment. Sizes are in cm.
namespace GameData {

// One row per growth line.
struct pet : LuaConfigData {
  TABLE(pet);
  COLUMN(int32_t, id);
  COLUMN(MInt, name);
  COLUMN(int32_t, type);
  // A map, where pet_changeling holds a single number, so code that reads a model cannot treat a
  // growth line and a shape alike.
  COLUMN(MInt, model);
  COLUMN(MInt, level_effect);
  COLUMN(MInt, exp_need);
  COLUMN(MInt, material);
  COLUMN(MInt, spell_buff);
  COLUMN(MInt, passive_spell);
  COLUMN(LInt, special_materia);
  COLUMN(LFloat, show_params_in_ui);
  // Centimetres, while pet_helper::GetBoxSize promises metres: 150 here corresponds to 1.5 there.
  COLUMN(LFloat, box);
  COLUMN(float, fx_height);
  // An unset scale counts as 1, as pet_helper::GetScale declares; a plain 0 would shrink the
  // effect to nothing.
  COLUMN(float, fx_scale);
  COLUMN(int32_t, ride_action);
};

// One row per pet shape.
struct pet_changeling : LuaConfigData {
  TABLE(pet_changeling);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, type);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, model);
  COLUMN(int32_t, sort);
  COLUMN(MInt, active_need);
  COLUMN(MInt, level_effect);
  COLUMN(MInt, exp_need);
  COLUMN(MInt, material);
  COLUMN(MInt, passive_spell);
  COLUMN(MInt, spell_buff);
  COLUMN(int32_t, unlock_des);
  COLUMN(int32_t, is_show);
  COLUMN(LFloat, show_params_in_ui);
  COLUMN(LFloat, box);
  COLUMN(float, fx_height);
  COLUMN(float, fx_scale);
  COLUMN(NInt, star_material);
  COLUMN(MInt, star_effect);
  COLUMN(int32_t, world_level_show);
  COLUMN(LInt, evolution);
  COLUMN(MInt, evolution_condition);
  COLUMN(int32_t, changeling_suit);
  COLUMN(int32_t, ride_action);
  COLUMN(int32_t, star_commnon_material);
  COLUMN(int32_t, act_show);
  COLUMN(int32_t, is_second_mount);
};

// One row per special material of the pets and rides.
struct pet_plume : LuaConfigData {
  TABLE(pet_plume);
  COLUMN(int32_t, id);
  COLUMN(MInt, level_limit);
};

// One row per pet equipment item.
struct pet_equip : LuaConfigData {
  TABLE(pet_equip);
  COLUMN(int32_t, id);
  // A list, the form in which item_helper::nameOf is given the names of runes and seal suits; pet
  // has a map here and pet_changeling one number.
  COLUMN(LInt, name);
  COLUMN(int32_t, type);
  COLUMN(int32_t, icon);
  COLUMN(MInt, desc);
  COLUMN(LInt, look);
  COLUMN(int32_t, drop_range);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, star);
  COLUMN(MInt, sell_price);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, level);
  COLUMN(int32_t, level_need);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, rare_attr);
  COLUMN(int32_t, is_broadcast);
};

// One row per kind of devourable item.
struct pet_equipment_devour : LuaConfigData {
  TABLE(pet_equipment_devour);
  COLUMN(int32_t, id);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, equ_star);
  COLUMN(int32_t, stairs);
  COLUMN(int32_t, item_id);
  // Devouring and giving away are valued apart: this is the gain of the pet, the two scores below
  // belong to donations.
  COLUMN(int32_t, exp);
  COLUMN(int32_t, donate_score);
  COLUMN(int32_t, season_donate_score);
};

// One row per filter choice of the devour panel.
struct pet_equipment_devour_filter : LuaConfigData {
  TABLE(pet_equipment_devour_filter);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, level);
  COLUMN(int32_t, name);
  COLUMN(int32_t, default_select);
  COLUMN(int32_t, level_need);
};

// One row per devour level.
struct pet_devour_level : LuaConfigData {
  TABLE(pet_devour_level);
  // Each number goes with one field, so a further field needs a number of its own. The COLUMN
  // tables carry none.
  STORED(1, int32_t, id);
  STORED(2, int32_t, exp_need);
  STORED(3, MInt, relationship);
};

// Differs from pet_devour_level in more than its values: exp_need is text instead of an integer,
// and an effect number stands where the other has a map. Code written for one cannot read the
// other unchanged.
struct pet_devour_new_level : LuaConfigData {
  TABLE(pet_devour_new_level);
  COLUMN(int32_t, id);
  COLUMN(Text, exp_need);
  COLUMN(int32_t, effect);
};

// One row per illusion pet.
struct illusion_pets : LuaConfigData {
  TABLE(illusion_pets);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon_samll);
  COLUMN(int32_t, type);
  COLUMN(int32_t, model);
  COLUMN(int32_t, sort);
  COLUMN(NInt, material_need);
  COLUMN(MInt, effect);
  COLUMN(int32_t, level_score);
  COLUMN(LInt, random_score);
  COLUMN(LInt, energy_small);
  COLUMN(int32_t, lock_max);
  COLUMN(int32_t, material_level_id);
  COLUMN(MInt, lock_material);
  COLUMN(int32_t, unlock_des);
  COLUMN(int32_t, monster_id);
  COLUMN(int32_t, ride_effect);
  // Whole numbers here and in box, where pet and pet_changeling hold floats. A helper that answers
  // a List<float> has to convert these lists first.
  COLUMN(LInt, show_params_in_ui);
  COLUMN(LInt, box);
  COLUMN(float, fx_height);
  COLUMN(float, fx_scale);
  COLUMN(int32_t, world_level_show);
  COLUMN(LInt, evolution);
  COLUMN(MInt, evolution_condition);
  COLUMN(int32_t, changeling_suit);
  COLUMN(int32_t, ride_action);
  COLUMN(MInt, active_need);
  COLUMN(MInt, passive_spell);
  COLUMN(MInt, show_scores);
  COLUMN(int32_t, bag_index_increment);
};

// One row per mount with a second id.
struct mount_switch : LuaConfigData {
  TABLE(mount_switch);
  COLUMN(int32_t, id);
  COLUMN(int32_t, second_id);
};

// One row per pet exploration entry.
struct pet_explore : LuaConfigData {
  TABLE(pet_explore);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, order);
  COLUMN(int32_t, name);
  COLUMN(int32_t, need);
  COLUMN(int32_t, time);
  COLUMN(int32_t, show_reward);
  COLUMN(MInt, show_up);
  COLUMN(int32_t, reward_item);
  COLUMN(int32_t, item_num);
  COLUMN(MInt, item_add);
  COLUMN(int32_t, random_show);
  COLUMN(int32_t, random_reward);
  COLUMN(int32_t, extra_random_reward);
  COLUMN(int32_t, icon);
};

// One row per pet capture entry.
struct catch_pet : LuaConfigData {
  TABLE(catch_pet);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, time);
  COLUMN(int32_t, des);
  COLUMN(int32_t, model);
  // The underscore is needed because catch is a C++ keyword.
  COLUMN(MInt, catch_);
  COLUMN(LInt, refresh);
  COLUMN(int32_t, inst);
  COLUMN(LInt, pos);
  COLUMN(LInt, reward_boss);
  COLUMN(LInt, monster_id);
};

}  // namespace GameData
