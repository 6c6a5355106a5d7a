/*
 * Gives typed access to the rows behind a character's looks, from fashion and wings to shapes.
 * Each type names its table with TABLE and then lists its columns, starting with id; a column
 * becomes a member of the same name. The types stand alone and refer to one another by number, as
 * a suit does to its pieces. Columns that share a name across rows need not share a type, so check
 * the declaration before reusing code from one row on another. Names and descriptions are held as
 * numbers, not as text.
 */
#pragma once
#include "tables/Table.h"

// What a character wears to be seen: fashion, wings and shapes. A list of models has one for each vocation.
namespace GameData {

// One row per fashion.
struct fashion : LuaConfigData {
  TABLE(fashion);
  // STORED takes a position, which COLUMN does not. The positions run from 1 without a gap, so a
  // column put in the middle means renumbering those after it.
  STORED(1, int32_t, id);
  STORED(2, int32_t, name);
  STORED(3, int32_t, type);
  STORED(4, int32_t, icon_small);
  STORED(5, LInt, model);
  STORED(6, K, combat_controller);
  STORED(7, K, ui_controller);
  STORED(8, int32_t, sort);
  STORED(9, MInt, level_effect);
  STORED(10, NInt, material_need);
  STORED(11, int32_t, height);
  STORED(12, int32_t, radius);
  STORED(13, LFloat, show_params_in_ui);
  STORED(14, int32_t, extra_icon);
  STORED(15, int32_t, big_icon);
  // One suit per fashion, while fashion_suit.contain_fashion holds a list, so the link can be
  // followed from either end.
  STORED(16, int32_t, fasion_suit);
  STORED(17, MInt, relationship);
  STORED(18, MInt, time_fashion);
};

// One row per fashion.
struct fashion_extend : LuaConfigData {
  TABLE(fashion_extend);
  COLUMN(int32_t, id);
  COLUMN(int32_t, world_level_show);
  // The fashion row has a column of this name too; the two are separate members.
  COLUMN(MInt, time_fashion);
};

// One row per dress-up type, for the level of the type as a whole.
struct fashion_level : LuaConfigData {
  TABLE(fashion_level);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, type);
  COLUMN(int32_t, icon_large);
  COLUMN(MInt, level_effect);
  COLUMN(NInt, material_need);
};

// One row per fashion suit.
struct fashion_suit : LuaConfigData {
  TABLE(fashion_suit);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(LInt, contain_fashion);
  COLUMN(int32_t, score);
  COLUMN(int32_t, sort);
  COLUMN(MInt, level_effect);
  COLUMN(int32_t, is_show);
};

// One row per head-picture fashion.
struct head_picture : LuaConfigData {
  TABLE(head_picture);
  COLUMN(int32_t, id);
  COLUMN(LInt, extra_icon);
  COLUMN(LInt, big_icon);
  COLUMN(Text, fx);
};

// One row per piece of appearance equipment.
struct wing : LuaConfigData {
  TABLE(wing);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, type);
  COLUMN(LInt, model);
  COLUMN(int32_t, sort);
  COLUMN(MInt, level_effect);
  COLUMN(MInt, exp_need);
  COLUMN(MInt, material);
  COLUMN(MInt, passive_spell);
  COLUMN(MInt, spell_buff);
  COLUMN(LInt, special_material);
  COLUMN(int32_t, unlock_des);
  COLUMN(NFloat, show_params_in_ui);
  // A second pair of effects and experience needs, held apart from level_effect and exp_need
  // above.
  COLUMN(MInt, level_effect2);
  COLUMN(MInt, exp_need2);
};

// One row per wing suit.
struct wing_suit : LuaConfigData {
  TABLE(wing_suit);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(LInt, need);
  COLUMN(LInt, effect_id);
  COLUMN(int32_t, descrip);
};

// One row per illusion wing.
struct illusion_wings : LuaConfigData {
  TABLE(illusion_wings);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon_samll);
  COLUMN(int32_t, type);
  COLUMN(LInt, model);
  COLUMN(int32_t, sort);
  COLUMN(NInt, material_need);
  COLUMN(MInt, effect);
  COLUMN(MInt, passive_speell);
  COLUMN(int32_t, level_score);
  COLUMN(LInt, random_score);
  COLUMN(LInt, energy_small);
  COLUMN(int32_t, lock_max);
  COLUMN(int32_t, material_level_id);
  COLUMN(MInt, lock_material);
  // NInt here, where wing and changeling have NFloat under the same name.
  COLUMN(NInt, show_params_in_ui);
  COLUMN(int32_t, vocation_level_limit);
  COLUMN(int32_t, world_level_show);
  // Within this struct the member hides the row type of the same name, so the type would have to
  // be written GameData::changeling_suit.
  COLUMN(int32_t, changeling_suit);
  COLUMN(MInt, show_scores);
};

// One row per special material of the wings.
struct plume : LuaConfigData {
  TABLE(plume);
  COLUMN(int32_t, id);
  // A map, not a single number, so a limit is found by its key.
  COLUMN(MInt, level_limit);
};

// One row per shape equipment.
struct changeling : LuaConfigData {
  TABLE(changeling);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, type);
  COLUMN(int32_t, icon_small);
  COLUMN(LInt, model);
  COLUMN(int32_t, sort);
  COLUMN(MInt, level_effect);
  COLUMN(NInt, material_need);
  COLUMN(NFloat, show_params_in_ui);
  COLUMN(int32_t, vocation_level_limit);
  COLUMN(int32_t, world_level_show);
  COLUMN(int32_t, changeling_suit);
};

// One row per connection between several shapes, with the shapes, their types, stars, descriptions
// and effects each in a list.
struct changeling_connect : LuaConfigData {
  TABLE(changeling_connect);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(LInt, changeling);
  COLUMN(LInt, changeling_type);
  COLUMN(LInt, star);
  COLUMN(LInt, des);
  COLUMN(LInt, effect);
};

// One row per shape suit, which has effects for the suit and, in a map of their own, for its
// stars.
struct changeling_suit : LuaConfigData {
  TABLE(changeling_suit);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(LInt, contain_changeling);
  COLUMN(LInt, changeling_type);
  COLUMN(int32_t, sort);
  COLUMN(MInt, suit_effect);
  COLUMN(MInt, star_effect);
  COLUMN(int32_t, is_show);
};

// One row per appearance.
struct appearance_basis : LuaConfigData {
  TABLE(appearance_basis);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(NInt, model);
  COLUMN(MInt, level_effect);
  COLUMN(MInt, level_skill);
  COLUMN(MInt, level_score);
  COLUMN(NInt, random_score);
  COLUMN(int32_t, lock_max);
  // A list here but a single number in illusion_wings; level_score, random_score and lock_material
  // differ in type between the two rows as well.
  COLUMN(LInt, material_level_id);
  COLUMN(NInt, lock_material);
  COLUMN(LInt, material_special_id);
  COLUMN(LInt, energy_small);
  COLUMN(LInt, energy_big);
  COLUMN(LInt, box);
  COLUMN(float, fx_height);
  COLUMN(float, fx_scale);
  COLUMN(LInt, monster_id);
  COLUMN(int32_t, ride_effect);
  COLUMN(LInt, pets_params_ui);
  COLUMN(NInt, wings_params_ui);
  COLUMN(int32_t, ride_action);
  COLUMN(NInt, material_cost_num);
  COLUMN(int32_t, interface_base_map);
  COLUMN(int32_t, illusion_score_icon);
};

// One row per id, holding nothing but a rotation mode.
struct appearance_rotate : LuaConfigData {
  TABLE(appearance_rotate);
  COLUMN(int32_t, id);
  COLUMN(int32_t, rotation_mode);
};

// One row per entry to show, tying an item to a function, with its world levels and series limits
// in lists.
struct appearance_show : LuaConfigData {
  TABLE(appearance_show);
  COLUMN(int32_t, id);
  COLUMN(int32_t, item_id);
  COLUMN(int32_t, function_id);
  COLUMN(LInt, world_level);
  COLUMN(LInt, cross_world_level);
  COLUMN(int32_t, item_slog);
  COLUMN(int32_t, slog_icon);
  COLUMN(LInt, series_limit);
};

}  // namespace GameData
