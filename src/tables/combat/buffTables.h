/*
 * Declares the rows of the buffs and of two tables from which buffs are drawn by weight. The draw
 * tables name buffs only by id, as keys of gain_buff, and buff_helper turns these cells into lists
 * to draw from.
 */
#pragma once
#include "tables/Table.h"

// Effects that stay on a creature for a time.
namespace GameData {

struct buff : LuaConfigData {
  TABLE(buff);
  STORED(1, int32_t, id);
  // The id of a text, as is desc; buff_helper fetches the words for both.
  STORED(2, int32_t, name);
  STORED(3, int32_t, desc);
  STORED(4, int32_t, icon);
  STORED(5, int32_t, type);
  STORED(6, int32_t, total_time);  // ms
  STORED(7, int32_t, delay_time);
  STORED(8, Text, dead_time);
  STORED(9, int32_t, save_db);
  STORED(10, int32_t, show);
  STORED(11, int32_t, show_priority);
  STORED(12, int32_t, remove_mode);
  STORED(13, int32_t, replace_type);
  STORED(14, int32_t, group);
  STORED(15, int32_t, group_level);
  STORED(16, LInt, exclude_buffs_group);
  STORED(17, LInt, replace_buffs_group);
  STORED(18, LInt, exclude_buffs);
  STORED(19, LInt, replace_buffs);
  STORED(20, LInt, condition_buffs);
  STORED(21, LInt, create_buffs);
  STORED(22, LInt, create_remove_modes);
  STORED(23, LInt, create_time_modes);
  STORED(24, LInt, condition_buffs_group);
  STORED(25, LInt, create_buffs_group);
  STORED(26, LInt, create_remove_modes_group);
  STORED(27, LInt, create_time_modes_group);
  STORED(28, NSF, start_effect);
  STORED(29, NSF, end_effect);
  // 1, 2 and 3 make buff_helper show it in the main UI.
  STORED(30, NSF, update_effect);
  STORED(31, int32_t, event_condition_1);
  STORED(32, Text, event_effect_1);
  STORED(33, int32_t, event_condition_2);
  STORED(34, Text, event_effect_2);
  STORED(35, int32_t, event_condition_3);
  STORED(36, Text, event_effect_3);
  STORED(37, LSkill, effect_events);
  STORED(38, LInt, fx);
  STORED(39, LInt, fx1);
  STORED(40, LInt, fx2);
  STORED(41, int32_t, can_client_add);
  STORED(42, int32_t, special_hitfx_id);
  STORED(43, int32_t, fight_force);
  STORED(44, int32_t, need_show);
  STORED(45, int32_t, end_notice);
  STORED(46, int32_t, show_icon);
  // Anything above 0 counts as shown.
  STORED(47, int32_t, is_show);
  STORED(48, MInt, relationship);
  STORED(49, LInt, ui_fx);
};

struct upgrade_buff : LuaConfigData {
  TABLE(upgrade_buff);
  COLUMN(int32_t, id);
  COLUMN(int32_t, level);
  // An entry 101 with the numbers 30 and 5000 is buff 101 with weight 30 and duration 5000.
  COLUMN(NInt, gain_buff);  // weight and duration of each buff
};

struct kill_exp_monster_buff : LuaConfigData {
  TABLE(kill_exp_monster_buff);
  COLUMN(int32_t, id);
  // Rows are also searched by this; of several for one monster the first counts.
  COLUMN(int32_t, monster_id);
  COLUMN(NInt, gain_buff);  // weight and duration of each buff
};

}  // namespace GameData
