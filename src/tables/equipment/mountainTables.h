#pragma once
#include "tables/Table.h"

// The mountain and the water: two lines of equipment that grow alike.
namespace GameData {

struct mountain_equip_item : LuaConfigData {
  TABLE(mountain_equip_item);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(LInt, name);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, level);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, star);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, get_exp);
  COLUMN(MInt, back_item);
  COLUMN(int32_t, is_broadcast);
  COLUMN(LInt, look);
  COLUMN(int32_t, drop_range);
  COLUMN(MInt, sell_price);
  COLUMN(int32_t, level_need);
  COLUMN(int32_t, score);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, star_icon);
  COLUMN(int32_t, get_soul_exp);
  COLUMN(MInt, soul_back_item);
};

struct mountain_equip_level_up : LuaConfigData {
  TABLE(mountain_equip_level_up);
  COLUMN(int32_t, id);
  COLUMN(int32_t, level);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, need_exp);
  COLUMN(MInt, cost_item);
  COLUMN(MInt, get_equip);
  COLUMN(int32_t, desc);
};

struct mountain_exchange : LuaConfigData {
  TABLE(mountain_exchange);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, order);
  COLUMN(NInt, fragment_need);
  COLUMN(int32_t, reward);
};

struct mountain_god_equip_item : LuaConfigData {
  TABLE(mountain_god_equip_item);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, water_type);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, name);
  COLUMN(int32_t, star);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, attr);
  COLUMN(MInt, up_cost);
  COLUMN(int32_t, water_type_level_max);
  COLUMN(int32_t, is_broadcast);
  COLUMN(LInt, look);
  COLUMN(int32_t, drop_range);
  COLUMN(MInt, sell_price);
  COLUMN(int32_t, level_need);
  COLUMN(int32_t, score);
  COLUMN(int32_t, star_icon);
};

struct mountain_soul_filter : LuaConfigData {
  TABLE(mountain_soul_filter);
  COLUMN(int32_t, id);
  COLUMN(int32_t, level);
  COLUMN(int32_t, name);
};

struct mountain_soul_lv : LuaConfigData {
  TABLE(mountain_soul_lv);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, soul_lv);
  COLUMN(int32_t, soul_stairs);
  COLUMN(int32_t, need_exp);
  COLUMN(int32_t, attr);
};

struct mountain_type_level : LuaConfigData {
  TABLE(mountain_type_level);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, small_icon);
  COLUMN(Text, big_icon);
  COLUMN(int32_t, name);
  COLUMN(int32_t, level);
  COLUMN(int32_t, grade);
  COLUMN(MInt, grade_up);
  COLUMN(int32_t, attrs);
  COLUMN(int32_t, score);
  COLUMN(NInt, grade_up2);
  COLUMN(int32_t, level_desc);
  COLUMN(int32_t, grade_desc);
};

struct mountain_wake_up : LuaConfigData {
  TABLE(mountain_wake_up);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, wake_lv);
  COLUMN(int32_t, soul_stairs_need);
  COLUMN(MInt, equip_need);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, desc1);
  COLUMN(int32_t, desc2);
};

struct mountain_washing_cost : LuaConfigData {
  TABLE(mountain_washing_cost);
  COLUMN(int32_t, id);
  COLUMN(int32_t, locked_num);
  COLUMN(MInt, washing_common);
  COLUMN(int32_t, washing_stairs);
};

struct mountain_washing_data : LuaConfigData {
  TABLE(mountain_washing_data);
  COLUMN(int32_t, id);
  COLUMN(int32_t, subtype);
  COLUMN(MInt, attri_id_weight);
  COLUMN(MInt, common_value_weight);
};

struct mountain_washing_level : LuaConfigData {
  TABLE(mountain_washing_level);
  COLUMN(int32_t, id);
  COLUMN(int32_t, washing_advance_score);
  COLUMN(MInt, washing_advance_cost);
  COLUMN(int32_t, washing_advance_equip);
  COLUMN(LInt, desc);
};

struct mountain_washing_random : LuaConfigData {
  TABLE(mountain_washing_random);
  COLUMN(int32_t, id);
  COLUMN(int32_t, attri_id);
  COLUMN(int32_t, value_range_id);
  COLUMN(LInt, range);
  COLUMN(int32_t, attri_quality);
  COLUMN(LInt, attri_range);
  COLUMN(LInt, attri_grade_range);
  COLUMN(int32_t, washing_stairs);
};

struct water_equip_item : LuaConfigData {
  TABLE(water_equip_item);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(LInt, name);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, level);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, star);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, get_exp);
  COLUMN(MInt, back_item);
  COLUMN(int32_t, is_broadcast);
  COLUMN(LInt, look);
  COLUMN(int32_t, drop_range);
  COLUMN(MInt, sell_price);
  COLUMN(int32_t, level_need);
  COLUMN(int32_t, score);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, star_icon);
  COLUMN(int32_t, get_soul_exp);
  COLUMN(MInt, soul_back_item);
};

struct water_equip_level_up : LuaConfigData {
  TABLE(water_equip_level_up);
  COLUMN(int32_t, id);
  COLUMN(int32_t, level);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, need_exp);
  COLUMN(MInt, cost_item);
  COLUMN(MInt, get_equip);
  COLUMN(int32_t, desc);
};

struct water_god_equip_item : LuaConfigData {
  TABLE(water_god_equip_item);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, water_type);
  COLUMN(int32_t, name);
  COLUMN(int32_t, star);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, attr);
  COLUMN(MInt, up_cost);
  COLUMN(int32_t, water_type_level_max);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, is_broadcast);
  COLUMN(LInt, look);
  COLUMN(int32_t, drop_range);
  COLUMN(MInt, sell_price);
  COLUMN(int32_t, level_need);
  COLUMN(int32_t, score);
  COLUMN(int32_t, star_icon);
};

struct water_soul_filter : LuaConfigData {
  TABLE(water_soul_filter);
  COLUMN(int32_t, id);
  COLUMN(int32_t, level);
  COLUMN(int32_t, name);
};

struct water_soul_lv : LuaConfigData {
  TABLE(water_soul_lv);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, soul_lv);
  COLUMN(int32_t, soul_stairs);
  COLUMN(int32_t, need_exp);
};

struct water_type_level : LuaConfigData {
  TABLE(water_type_level);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, name);
  COLUMN(int32_t, level);
  COLUMN(int32_t, grade);
  COLUMN(MInt, grade_up);
  COLUMN(int32_t, attrs);
  COLUMN(int32_t, small_icon);
  COLUMN(Text, big_icon);
  COLUMN(int32_t, score);
  COLUMN(NInt, grade_up2);
  COLUMN(int32_t, level_desc);
  COLUMN(int32_t, grade_desc);
};

struct water_wake_up : LuaConfigData {
  TABLE(water_wake_up);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, wake_lv);
  COLUMN(int32_t, soul_stairs_need);
  COLUMN(MInt, equip_need);
  COLUMN(int32_t, desc1);
  COLUMN(int32_t, desc2);
};

struct water_washing_cost : LuaConfigData {
  TABLE(water_washing_cost);
  COLUMN(int32_t, id);
  COLUMN(int32_t, locked_num);
  COLUMN(MInt, washing_common);
  COLUMN(int32_t, washing_stairs);
};

struct water_washing_data : LuaConfigData {
  TABLE(water_washing_data);
  COLUMN(int32_t, id);
  COLUMN(int32_t, subtype);
  COLUMN(MInt, attri_id_weight);
  COLUMN(MInt, common_value_weight);
};

struct water_washing_level : LuaConfigData {
  TABLE(water_washing_level);
  COLUMN(int32_t, id);
  COLUMN(int32_t, washing_advance_score);
  COLUMN(MInt, washing_advance_cost);
  COLUMN(int32_t, washing_advance_equip);
  COLUMN(LInt, desc);
};

struct water_washing_random : LuaConfigData {
  TABLE(water_washing_random);
  COLUMN(int32_t, id);
  COLUMN(int32_t, attri_id);
  COLUMN(int32_t, value_range_id);
  COLUMN(LInt, range);
  COLUMN(int32_t, attri_quality);
  COLUMN(LInt, attri_range);
  COLUMN(LInt, attri_grade_range);
  COLUMN(int32_t, washing_stairs);
};

}  // namespace GameData
