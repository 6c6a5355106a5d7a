/*
 * Declares the config rows of duels, the arena, instance rewards and other rankings. Each struct
 * gives its name to TABLE and then its columns. Several types come in pairs of nearly the same
 * shape, yet they are separate tables, and a change to one does not reach the other. The reward
 * rows of instances are grouped by instance_id in rankHelpers; a rank_list row is found by its id.
 */
#pragma once
#include "tables/Table.h"

// Duels, the arena and other rankings.
namespace GameData {

struct duel_data : LuaConfigData {
  TABLE(duel_data);
  COLUMN(int32_t, id);
  COLUMN(int32_t, duel_map_id);
  COLUMN(int32_t, match_record_count_limit);
  COLUMN(int32_t, duel_match_map_id);
  COLUMN(int32_t, accept_time);
  COLUMN(int32_t, prepare_time);
  COLUMN(LInt, special_duel_gamble);
};

struct duel_gamble : LuaConfigData {
  TABLE(duel_gamble);
  COLUMN(int32_t, id);
  COLUMN(int32_t, gamble_item);
  // High and low stakes are two lists in the same row.
  COLUMN(LInt, gamble_value_high);
  COLUMN(LInt, gamble_value_low);
};

struct duel_rank_reward : LuaConfigData {
  TABLE(duel_rank_reward);
  COLUMN(int32_t, id);
  COLUMN(int32_t, level);
  // A list, as is rank below, while level is a single number.
  COLUMN(LInt, score);
  COLUMN(LInt, rank);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, show_rank_name);
  COLUMN(int32_t, month_reward);
  COLUMN(int32_t, achieve_reward);
};

struct dianfengduijue_duanwei : LuaConfigData {
  TABLE(dianfengduijue_duanwei);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, type);
  COLUMN(int32_t, rank);
  COLUMN(int32_t, daily_reward);
  COLUMN(int32_t, win_rank);
  COLUMN(int32_t, lose_rank);
  COLUMN(int32_t, icon);
};

// Has the columns of dianfengduijue_duanwei except daily_reward.
struct zhandui_duanwei : LuaConfigData {
  TABLE(zhandui_duanwei);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, type);
  COLUMN(int32_t, rank);
  COLUMN(int32_t, win_rank);
  COLUMN(int32_t, lose_rank);
};

struct dianfengduijue_saiji : LuaConfigData {
  TABLE(dianfengduijue_saiji);
  COLUMN(int32_t, id);
  COLUMN(LInt, paiming);
  COLUMN(int32_t, reward);
};

// The same columns as dianfengduijue_saiji, in a table of its own.
struct zhandui_saiji : LuaConfigData {
  TABLE(zhandui_saiji);
  COLUMN(int32_t, id);
  COLUMN(LInt, paiming);
  COLUMN(int32_t, reward);
};

struct dianfengduijue_gongxun : LuaConfigData {
  TABLE(dianfengduijue_gongxun);
  COLUMN(int32_t, id);
  COLUMN(int32_t, gongxun);
  COLUMN(int32_t, reward);
};

// Built like dianfengduijue_gongxun, but the value beside the reward is shengwang.
struct zhandui_shengwang : LuaConfigData {
  TABLE(zhandui_shengwang);
  COLUMN(int32_t, id);
  COLUMN(int32_t, shengwang);
  COLUMN(int32_t, reward);
};

struct arena_puppet : LuaConfigData {
  TABLE(arena_puppet);
  COLUMN(int32_t, id);
  COLUMN(int32_t, wing_id);
  COLUMN(int32_t, weapon_id);
  COLUMN(int32_t, fashion_id);
  COLUMN(int32_t, name);
};

struct arena_rank_reward : LuaConfigData {
  TABLE(arena_rank_reward);
  COLUMN(int32_t, id);
  // A list here, while pvp_rank_reward has a single number under the same name.
  COLUMN(LInt, ranking);
  COLUMN(int32_t, reward);
  COLUMN(int32_t, icon);
};

struct pvp_rank_reward : LuaConfigData {
  TABLE(pvp_rank_reward);
  COLUMN(int32_t, id);
  // Not unique: the rows that share it form the reward list of that instance.
  COLUMN(int32_t, instance_id);
  // One row stands for one rank, so an instance needs a row for each rank it rewards.
  COLUMN(int32_t, ranking);
  COLUMN(int32_t, reward);
};

struct pvp_score_reward : LuaConfigData {
  TABLE(pvp_score_reward);
  COLUMN(int32_t, id);
  // The key of the groups, as in pvp_rank_reward.
  COLUMN(int32_t, instance_id);
  // A list, unlike the ranking of pvp_rank_reward, so the two tables cannot be read by the same
  // code.
  COLUMN(LInt, score_rank);
  COLUMN(int32_t, reward);
};

struct rank_list : LuaConfigData {
  TABLE(rank_list);
  // The rankId that GetRank takes.
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, sort);
  COLUMN(int32_t, sort_attri);
  COLUMN(int32_t, extra);
  COLUMN(int32_t, not_show);
  COLUMN(int32_t, is_season);
};

struct rank_rewards : LuaConfigData {
  TABLE(rank_rewards);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(LInt, rank);
  // Beside type and rank a row also names world levels, so the same rank can occur in several
  // rows.
  COLUMN(LInt, world_level);
  COLUMN(int32_t, rewards);
};

struct luandou_rank : LuaConfigData {
  TABLE(luandou_rank);
  COLUMN(int32_t, id);
  COLUMN(LInt, grade);
  COLUMN(int32_t, rank_win);
  COLUMN(int32_t, rank_lose);
};

struct zhenying_rank : LuaConfigData {
  TABLE(zhenying_rank);
  COLUMN(int32_t, id);
  COLUMN(LInt, grade);
  // The one column that luandou_rank does not have.
  COLUMN(int32_t, team_rank);
  COLUMN(int32_t, rank_win);
  COLUMN(int32_t, rank_lose);
};

struct puppet_province : LuaConfigData {
  TABLE(puppet_province);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
};

}  // namespace GameData
