/*
 * Declares the row types for items of several kinds, plus side tables that add to them.
 * item_helper.cpp derives the kind from the id range and then reads the table of that kind; where
 * it has no case for a kind, it falls back to item_common. Several kinds repeat columns such as
 * name, icon, quality, look and drop_range with the same types, because templates in the helper
 * read them by name from whichever row they get. Renaming or retyping one of these in a single
 * struct breaks the templates for that kind.
 */
#pragma once
#include "tables/Table.h"

// The items, by kind, and what is added to them.
namespace GameData {

// Every item that is of no kind with a table of its own.
struct item_common : LuaConfigData {
  TABLE(item_common);
  STORED(1, int32_t, id);
  // An empty list makes nameOf show the id instead.
  STORED(2, LInt, name);  // texts to join
  STORED(3, int32_t, type);
  STORED(4, int32_t, icon);
  // Index 0 is the pickable model and index 1 the other. A single entry serves for both, and an
  // empty list gives model 1.
  STORED(5, LInt, look);  // drop models: to be picked up, and not
  STORED(6, int32_t, drop_range);
  // Without key 1 GetTipDesc gives an empty string.
  STORED(7, MInt, desc);  // 1: the text of its tip
  // Also selects the drop_model_effect row of an item on the ground.
  STORED(8, int32_t, quality);
  STORED(9, int32_t, stack);
  STORED(10, int32_t, channel);
  STORED(11, MInt, sell_price);
  STORED(12, int32_t, batch);
  STORED(13, int32_t, goon_use);
  // Maps an effect to its value; for the offline card that value is the minutes it adds.
  STORED(14, MInt, use_effect);
  STORED(15, MInt, use_limit);
  STORED(16, int32_t, auto_use);
  STORED(17, int32_t, is_broadcast);
  STORED(18, int32_t, is_exchange);
  STORED(19, int32_t, read_bar_time);
  STORED(20, MInt, use_cost);  // item and count
  STORED(21, int32_t, preview);
  STORED(22, MInt, relationship);
};

// What takes the place of an item's own cells in a season.
struct item_common_extent : LuaConfigData {
  TABLE(item_common_extent);
  COLUMN(int32_t, id);
  COLUMN(int32_t, is_show);  // 1: gaining it shows no tip
  COLUMN(MInt, season_use_effect);
  COLUMN(MInt, season_use_limit);
  COLUMN(MInt, season_use_desc);
  COLUMN(int32_t, bgm);
};

struct item_equipment : LuaConfigData {
  TABLE(item_equipment);
  STORED(1, int32_t, id);
  STORED(2, LInt, name);
  STORED(3, int32_t, type);
  STORED(4, int32_t, icon);
  STORED(5, MInt, desc);
  // Holds the models in the same order as item_common does, since modelIn reads both.
  STORED(6, LInt, look);
  STORED(7, int32_t, drop_range);
  STORED(8, int32_t, quality);
  STORED(9, int32_t, stack);
  STORED(10, int32_t, equ_star);
  STORED(11, MInt, sell_price);
  // IsEquipedCombineItem compares this with bracelet and ring.
  STORED(12, int32_t, subtype);  // the part of the body
  STORED(13, int32_t, vocation);
  STORED(14, int32_t, vocation_level);
  STORED(15, int32_t, stairs);
  STORED(16, int32_t, level_need);
  STORED(17, MInt, suit_id);  // the suit scroll of each suit level
  STORED(18, int32_t, is_broadcast);
  STORED(19, int32_t, strength_limit);
  STORED(20, MInt, relationship);
};

struct item_channel : LuaConfigData {
  TABLE(item_channel);
  STORED(1, int32_t, id);
  STORED(2, LInt, channel_function);
  STORED(3, LInt, channel_id);
  STORED(4, LInt, channel_icon);
  STORED(5, LInt, channel_describe);
  STORED(6, MInt, relationship);
};

// Has no name, icon, quality or look column, so the shared templates of item_helper.cpp cannot
// read it; item_gem_helper hands out the whole row.
struct item_gem : LuaConfigData {
  TABLE(item_gem);
  COLUMN(int32_t, id);
  COLUMN(int32_t, gem_type);
  COLUMN(int32_t, gem_level);
  COLUMN(int32_t, attri_effect_id);
  COLUMN(int32_t, levelup_cost);
  COLUMN(NInt, ultra_cost);
  COLUMN(MInt, ultra_upgrade);
};

struct item_dragon_jade : LuaConfigData {
  TABLE(item_dragon_jade);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, jade_type);
  COLUMN(int32_t, jade_level);
  COLUMN(int32_t, stack);
  COLUMN(int32_t, attri_effect_id);
  COLUMN(int32_t, levelup_cost);
};

// Seals.
struct item_shengyin : LuaConfigData {
  TABLE(item_shengyin);
  STORED(1, int32_t, id);
  STORED(2, LInt, name);
  STORED(3, int32_t, type);
  STORED(4, int32_t, icon);
  STORED(5, LInt, look);
  STORED(6, int32_t, drop_range);
  STORED(7, int32_t, quality);
  STORED(8, int32_t, stack);
  STORED(9, MInt, sell_price);
  // GetCfgData searches by this together with suit_id. If two seals share the pair, the first in
  // the list is found, and a value below 1 is never found.
  STORED(10, int32_t, subtype);
  STORED(11, int32_t, stairs);
  STORED(12, int32_t, level_need);
  STORED(13, int32_t, attr);
  STORED(14, int32_t, perfect_attr);
  STORED(15, int32_t, strength_limit);
  STORED(16, int32_t, suit_id);
  STORED(17, int32_t, is_broadcast);
  STORED(18, int32_t, get_soul);
  STORED(19, int32_t, rare_attr);
  STORED(20, MInt, relationship);
};

struct item_shengyin_extent : LuaConfigData {
  TABLE(item_shengyin_extent);
  // The id of the seal whose name and icon this row replaces while a season is on.
  COLUMN(int32_t, id);
  // Replaces the whole name; an empty list shows the id and not the seal's usual name.
  COLUMN(LInt, season_name);
  COLUMN(int32_t, season_icon);
};

struct item_holyscar : LuaConfigData {
  TABLE(item_holyscar);
  COLUMN(int32_t, id);
  COLUMN(LInt, name);
  COLUMN(int32_t, type);
  COLUMN(int32_t, icon);
  COLUMN(LInt, look);
  COLUMN(int32_t, drop_range);
  COLUMN(MInt, sell_price);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, star);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, stairs);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, rare_attr);
  COLUMN(MInt, desperate);
  COLUMN(int32_t, up_stairs);
  COLUMN(int32_t, is_broadcast);
  COLUMN(int32_t, desperate_sc);
  COLUMN(int32_t, star_attr);
  COLUMN(int32_t, awake);
};

// Ornaments.
struct castsoul_decorate : LuaConfigData {
  TABLE(castsoul_decorate);
  COLUMN(int32_t, id);
  // GetItemName reads the names of ornaments from here, and GetQuality their quality.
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
  COLUMN(int32_t, castsoul_type);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, is_broadcast);
  COLUMN(int32_t, rare_attr);
  COLUMN(int32_t, level);
};

struct special_material : LuaConfigData {
  TABLE(special_material);
  COLUMN(int32_t, id);
  COLUMN(MInt, level_limit);
  COLUMN(int32_t, effect);
};

struct item_expire_data : LuaConfigData {
  TABLE(item_expire_data);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, use_time);
  COLUMN(Text, final_expire_time);
};

struct get_item_tips : LuaConfigData {
  TABLE(get_item_tips);
  COLUMN(int32_t, id);
  COLUMN(int32_t, title);
  COLUMN(int32_t, desc);
  COLUMN(int32_t, go_panel);
};

struct gear_gain : LuaConfigData {
  TABLE(gear_gain);
  COLUMN(int32_t, id);
  COLUMN(int32_t, function);
  COLUMN(NInt, way);
  COLUMN(LInt, hole);
};

}  // namespace GameData
