/*
 * Gives each table of trials and reward limits a row type, whose cells are read by calls such as
 * row->id(). The helpers in trialHelpers.cpp turn the rows of zhuxian_tower, challenge_field,
 * artisan_trial and artisan_trial_floor into answers. They rely on how ids are numbered and how
 * maps are ordered, so a change to those cells can change the answers without any change of code.
 */
#pragma once
#include "tables/Table.h"

// Towers and other challenges in stages, and the limits of rewards.
namespace GameData {

struct zhuxian_tower : LuaConfigData {
  TABLE(zhuxian_tower);
  // The floor's number: a list up to level 3 takes the ids 1 to 3.
  COLUMN(int32_t, id);
  COLUMN(int32_t, instance_id);
};

struct qiling_tower : LuaConfigData {
  TABLE(qiling_tower);
  COLUMN(int32_t, id);
  COLUMN(int32_t, instance_id);
  COLUMN(int32_t, reward);
  COLUMN(MInt, nextfloor);
};

struct qiling_tower_ranking_reward : LuaConfigData {
  TABLE(qiling_tower_ranking_reward);
  COLUMN(int32_t, id);
  COLUMN(int32_t, ranking_reward_id);
};

struct fengling_tower : LuaConfigData {
  TABLE(fengling_tower);
  COLUMN(int32_t, id);
  COLUMN(int32_t, instance_id);
  COLUMN(int32_t, reward);
  COLUMN(MInt, nextfloor);
  COLUMN(int32_t, combat_effect_contrast);
  COLUMN(int32_t, war_spirit_medal);
};

struct hang_up_reward_limit : LuaConfigData {
  TABLE(hang_up_reward_limit);
  COLUMN(int32_t, id);
  COLUMN(int32_t, mission_id);
  COLUMN(int32_t, hang_time);
  COLUMN(int32_t, exp_pert);
  COLUMN(int32_t, gold_pert);
};

struct mission_times_reward_limit : LuaConfigData {
  TABLE(mission_times_reward_limit);
  COLUMN(int32_t, id);
  COLUMN(int32_t, mission_id);
  COLUMN(int32_t, fight_times);
  COLUMN(int32_t, exp_pert);
  COLUMN(int32_t, gold_pert);
};

struct wild_income_limit : LuaConfigData {
  TABLE(wild_income_limit);
  COLUMN(int32_t, id);
  COLUMN(LInt, player_level);
  COLUMN(MInt, item_num_limit);
  COLUMN(MInt, item_type_num_limit);
};

struct challenge_field : LuaConfigData {
  TABLE(challenge_field);
  // Must run on without gaps, as the next challenge is the last one won plus 1.
  COLUMN(int32_t, id);
  COLUMN(int32_t, copy_instace);
  COLUMN(NInt, limit);  // under 1 a band of levels, under 2 one of main tasks
  COLUMN(LInt, task_need);
  // Reaching this number is enough: with 5 here, the fifth kill meets it.
  COLUMN(int32_t, kill_need);
  COLUMN(int32_t, passive_skil_effect);
  COLUMN(int32_t, monster_id);
  COLUMN(int32_t, is_season);
  COLUMN(int32_t, passive_skill2_effect);
};

struct artisan_trial : LuaConfigData {
  TABLE(artisan_trial);
  COLUMN(int32_t, id);
  // GetRandomInstance draws one of these; an empty list gives 0.
  COLUMN(LInt, inst_id);
};

struct artisan_trial_floor : LuaConfigData {
  TABLE(artisan_trial_floor);
  COLUMN(int32_t, id);
  // Seconds have to rise from entry to entry, because GetFloorNext stops at the first one that is
  // long enough.
  COLUMN(MInt, floor_next);  // floors gained, by the seconds allowed
  // GetMaxWeaves answers with the number of entries here.
  COLUMN(NInt, monster_id);
  COLUMN(int32_t, reward);
  COLUMN(int32_t, start_floor);
};

struct extraordinary_training : LuaConfigData {
  TABLE(extraordinary_training);
  COLUMN(int32_t, id);
  COLUMN(int32_t, inst);
  COLUMN(int32_t, condition);
  COLUMN(int32_t, next);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon);
  COLUMN(LInt, pos);
  COLUMN(int32_t, des);
  COLUMN(int32_t, effect);
  COLUMN(int32_t, boss);
  COLUMN(LInt, reward_show);
  COLUMN(int32_t, reward);
};

// Has the columns of extraordinary_training, with chapter added.
struct treasure_training : LuaConfigData {
  TABLE(treasure_training);
  COLUMN(int32_t, id);
  COLUMN(int32_t, inst);
  COLUMN(int32_t, chapter);
  COLUMN(int32_t, condition);
  COLUMN(int32_t, next);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon);
  COLUMN(LInt, pos);
  COLUMN(int32_t, des);
  COLUMN(int32_t, effect);
  COLUMN(int32_t, boss);
  COLUMN(LInt, reward_show);
  COLUMN(int32_t, reward);
};

}  // namespace GameData
