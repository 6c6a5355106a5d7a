#pragma once
#include "tables/Table.h"

// The places where one plays, what holds for each type of them, and their rewards.
namespace GameData {

struct instance : LuaConfigData {
  TABLE(instance);
  STORED(1, int32_t, id);
  STORED(5, int32_t, type);       // a ChapterType
  STORED(6, int32_t, team_type);  // an InstanceTeamType
  STORED(7, int32_t, is_cross);
  STORED(11, int32_t, daily_times);  // 0: no limit
  STORED(16, int32_t, auto_team_match);
  STORED(19, int32_t, is_client_ctrl);
  STORED(20, int32_t, icon);
  STORED(21, int32_t, time_win);   // ms; 0: none
  STORED(22, int32_t, time_lose);  // ms; 0: none
  STORED(23, int32_t, relive_num);
  STORED(71, LInt, map_ids);
  STORED(74, LInt, level_limit);  // the lowest level, and perhaps the highest
  STORED(75, LInt, fa_limit);     // the same for the fight force
  STORED(77, MInt, cost);
  STORED(82, LInt, relive_cd);
  STORED(83, LInt, relive_cost);
  STORED(89, int32_t, forbid_not_match);
  STORED(91, int32_t, recommend_ability);
  STORED(121, LInt, show_level);
  STORED(122, int32_t, next_inst);
  STORED(123, MInt, level_adjust);   // where the difficulty of its monsters comes from
  STORED(124, MInt, reward_adjust);  // and that of its rewards
  STORED(125, int32_t, inst_desc);
  STORED(126, int32_t, start_wait);  // seconds
  STORED(127, int32_t, end_wait);    // seconds
  STORED(128, int32_t, inst_name);
  STORED(129, LInt, refresh_monster_point);
  STORED(130, int32_t, is_fastrevive);
  STORED(131, NInt, vip_limit);  // by VIP level: the item that an entry costs, and how many
  STORED(132, MInt, end_ins);
  STORED(133, int32_t, apply_enter);
  STORED(134, int32_t, inst_name2);
  STORED(135, int32_t, inst_tips);
  STORED(136, int32_t, auto_monster_value);
  STORED(137, LInt, boss_list);
  STORED(138, LInt, monster_hp_protect);
  STORED(139, MInt, relive_item_id);
  STORED(140, MInt, relationship);
};

struct inst_type_operate : LuaConfigData {
  TABLE(inst_type_operate);
  COLUMN(int32_t, id);  // a ChapterType
  COLUMN(int32_t, team_can_join);
  COLUMN(int32_t, recycle_flag);
  COLUMN(int32_t, can_pet_fight);
  COLUMN(int32_t, aoi_radius);  // cm
  COLUMN(int32_t, is_show_wing);
  COLUMN(int32_t, can_ride);
  COLUMN(LInt, is_show_title);  // what stands over the heads
  COLUMN(int32_t, mop_up_ticket_id);
  COLUMN(int32_t, daily_times);  // 0: each instance counts its own entries
  COLUMN(int32_t, buy_times_price_id);
  COLUMN(LInt, enter_add_buff);
  COLUMN(int32_t, play_again_time);
  COLUMN(LInt, init_spells);
  COLUMN(LInt, fight_mode);
  COLUMN(int32_t, line_player_num);
  COLUMN(LInt, ui_show);  // which parts of the interface are shown
  COLUMN(int32_t, drop_belong);
  COLUMN(int32_t, drop_way);
  COLUMN(int32_t, ticket_times_price_id);
  COLUMN(int32_t, is_fast_revive);
  COLUMN(int32_t, client_calculate);
  COLUMN(LInt, inst_type_go);  // the types that may be entered from here; empty: all
  COLUMN(int32_t, inst_type_refresh);
  COLUMN(int32_t, is_calculate_exp_speed);
  COLUMN(int32_t, vip_buy_limit);
  COLUMN(LInt, refresh_monster_range);
  COLUMN(int32_t, back_open_function);
  COLUMN(LInt, enter_add_buff_season);
  COLUMN(int32_t, coordinate_share);
};

struct instance_reward : LuaConfigData {
  TABLE(instance_reward);
  STORED(1, int32_t, id);  // the instance times 1000, plus the difficulty
  STORED(2, int32_t, inst_id);
  STORED(3, int32_t, difficulty);
  STORED(4, LInt, reward_s);
  STORED(5, LInt, reward_a);
  STORED(6, LInt, reward_b);
  STORED(7, LInt, reward_cap_show);
  STORED(8, MInt, relationship);
};

struct inst_season : LuaConfigData {
  TABLE(inst_season);
  COLUMN(int32_t, id);
  COLUMN(int32_t, is_season);
  COLUMN(int32_t, if_appear);
};

struct instance_doubling_reward : LuaConfigData {
  TABLE(instance_doubling_reward);
  COLUMN(int32_t, id);
  COLUMN(LInt, instance_id);
  COLUMN(int32_t, value);
  COLUMN(int32_t, des);
  COLUMN(int32_t, function_id);
  COLUMN(int32_t, time_type);
  COLUMN(K, start_end_time);
};

struct instance_open : LuaConfigData {
  TABLE(instance_open);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name_string);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, instance);
  COLUMN(int32_t, sort);
  COLUMN(int32_t, panel);
  COLUMN(MInt, condition);
  COLUMN(LInt, open_date);
  COLUMN(LInt, open_time);
  COLUMN(LInt, notify_text);
  COLUMN(LInt, notify_time);
  COLUMN(int32_t, is_close);
  COLUMN(int32_t, is_show);
};

}  // namespace GameData
