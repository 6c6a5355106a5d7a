/*
 * Declares the reward rows for signing in, reaching levels, returning and inviting friends. The
 * first three tables are read by id through the helpers in rewardHelpers; each row is plain data
 * behind accessors named after its columns. Reward cells come as single integers, lists, maps or
 * NInt cells depending on the table, so no single reader fits them all.
 */
#pragma once
#include "tables/Table.h"

// Rewards for signing in, for levels, for coming back and for inviting friends.
namespace GameData {

struct sign_in_month : LuaConfigData {
  TABLE(sign_in_month);
  COLUMN(int32_t, id);
  // Separate from id, yet sign_in_month_helper::GetConfigId returns the day it is given as the id:
  // day 5 leads to row 5. A table used that way needs ids that follow the days.
  COLUMN(int32_t, day);
  COLUMN(MInt, day_rewards);
  COLUMN(int32_t, unbind);
  COLUMN(MInt, vip_rewards_rate);
  COLUMN(int32_t, accumulate_rewards);
};

// One row per level reward.
struct level_rewards : LuaConfigData {
  TABLE(level_rewards);
  COLUMN(int32_t, id);
  // An integer here, as in recall_activity, though event is text in some other activity tables.
  COLUMN(int32_t, event);
  COLUMN(int32_t, rewards);
  COLUMN(int32_t, total_num);
  COLUMN(int32_t, season);
  COLUMN(int32_t, vip_reward);
  COLUMN(int32_t, vip_limit);
};

// One row per login-week activity.
struct login_week : LuaConfigData {
  TABLE(login_week);
  COLUMN(int32_t, id);
  COLUMN(LInt, day);
  COLUMN(LInt, rewards_icon);
  // One of several parallel-looking lists; the types do not promise that day, rewards_icon and
  // rewards have equal lengths.
  COLUMN(LInt, rewards);
  COLUMN(LInt, slog_icon);
  COLUMN(NInt, special_slog_icon);
  COLUMN(NInt, special_rewards_icon);
};

// Has one row for a single day and a map of rewards, unlike login_week, which lists its days
// within one row.
struct login_rewards : LuaConfigData {
  TABLE(login_rewards);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, day);
  COLUMN(int32_t, icon);
  COLUMN(MInt, rewards);
  COLUMN(LInt, open_date);
};

// Uses STORED with explicit numbers, 1 to 7 without gap or repeat, where the other rows in this
// header use COLUMN. Keep the numbers distinct when adding a cell.
struct month_login_reward : LuaConfigData {
  TABLE(month_login_reward);
  STORED(1, int32_t, id);
  STORED(2, LInt, month);
  STORED(3, int32_t, day);
  STORED(4, LInt, level);
  STORED(5, int32_t, reward);
  STORED(6, int32_t, vip_need);
  STORED(7, MInt, relationship);
};

// Compared with month_login_reward the shapes differ: level is an NInt cell instead of a list, and
// reward a list instead of one integer.
struct free_month_reward : LuaConfigData {
  TABLE(free_month_reward);
  COLUMN(int32_t, id);
  COLUMN(int32_t, day);
  COLUMN(NInt, level);
  COLUMN(LInt, reward);
  COLUMN(int32_t, item_id);
  COLUMN(int32_t, special_show);
};

struct back_activity : LuaConfigData {
  TABLE(back_activity);
  COLUMN(int32_t, id);
  COLUMN(LInt, time);
  COLUMN(MInt, limit);
  COLUMN(LInt, act);
  COLUMN(int32_t, function);
};

// No unit is given for offline_time by its type, so compare it only with a value known to share
// its unit.
struct back_friend_define : LuaConfigData {
  TABLE(back_friend_define);
  COLUMN(int32_t, id);
  COLUMN(int32_t, lv);
  COLUMN(int32_t, vip_lv);
  COLUMN(int32_t, offline_time);
  COLUMN(LInt, content_id);
};

struct back_friend_lv_reward : LuaConfigData {
  TABLE(back_friend_lv_reward);
  COLUMN(int32_t, id);
  COLUMN(int32_t, lv);
  COLUMN(NInt, reward);
};

// Both value and task_reward are lists; check both sizes before reading them by one index.
struct back_friend_reward : LuaConfigData {
  TABLE(back_friend_reward);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(LInt, value);
  COLUMN(LInt, task_reward);
  COLUMN(int32_t, label);
  COLUMN(int32_t, desc);
  COLUMN(LInt, callback_point);
};

// Keeps reward and show_reward apart, so what is shown can differ from what is given.
struct back_friend_treasure : LuaConfigData {
  TABLE(back_friend_treasure);
  COLUMN(int32_t, id);
  COLUMN(int32_t, lv);
  COLUMN(int32_t, reward);
  COLUMN(int32_t, show_reward);
  COLUMN(MInt, cost);
};

// Carries two separate reward columns and a day_limit; invite_friends has one reward and a
// week_limit.
struct invite : LuaConfigData {
  TABLE(invite);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(MInt, event_cnds);
  COLUMN(int32_t, reward);
  COLUMN(int32_t, time_limit);
  COLUMN(int32_t, describe);
  COLUMN(int32_t, reward2);
  COLUMN(int32_t, day_limit);
};

struct invite_friends : LuaConfigData {
  TABLE(invite_friends);
  COLUMN(int32_t, id);
  COLUMN(int32_t, describe);
  COLUMN(int32_t, level);
  COLUMN(int32_t, reward);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, week_limit);
};

struct invite_shared_data : LuaConfigData {
  TABLE(invite_shared_data);
  COLUMN(int32_t, id);
  COLUMN(int32_t, max_shared_count);
  COLUMN(int32_t, max_reward_count);
  COLUMN(int32_t, max_reward_gold);
  COLUMN(MInt, shared_reward);
  COLUMN(int32_t, shared_reward_icon);
};

// Rewards for a season have their own list, season_reward, beside reward.
struct recall_activity : LuaConfigData {
  TABLE(recall_activity);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, event_des);
  COLUMN(int32_t, event);
  COLUMN(int32_t, rule);
  COLUMN(LInt, world_level);
  COLUMN(LInt, reward);
  COLUMN(LInt, season_reward);
  COLUMN(int32_t, sort);
};

}  // namespace GameData
