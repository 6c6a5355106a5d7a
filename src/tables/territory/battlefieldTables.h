/*
 * Declares the rows behind two competitions and holds data only, with no logic or checks on the
 * values. The structs are independent types: similar columns do not make one usable in place of
 * another, and no link between tables is enforced here. Code that joins them, such as by season or
 * group, has to compare the columns itself and cope with a row that is absent.
 */
#pragma once
#include "tables/Table.h"

// The chaos battlefield and the imperial valley.
namespace GameData {

// season is a list here, as is belong_season in the reward tables, so a match is a test for
// membership and not for equality. There are two advance scores, the second for challengers, and
// code must choose between them.
struct chaos_battlefield_base : LuaConfigData {
  TABLE(chaos_battlefield_base);
  COLUMN(int32_t, id);
  COLUMN(MInt, sign_up_rewards);
  COLUMN(int32_t, kill_person_value);
  COLUMN(MInt, kill_boss_value);
  COLUMN(int32_t, advance_score);
  COLUMN(MInt, advance_rewards);
  COLUMN(int32_t, knockout_map);
  COLUMN(int32_t, champion_map);
  COLUMN(LInt, season);
  COLUMN(int32_t, advance_score_challenger);
  COLUMN(int32_t, division_num);
  COLUMN(int32_t, champion_ready_map);
};

// The name and description of the buff and of its effect are four separate number columns. cost,
// sale and effect share a type, so the compiler does not notice when one is read for another.
struct chaos_battlefield_buff_compound : LuaConfigData {
  TABLE(chaos_battlefield_buff_compound);
  COLUMN(int32_t, id);
  COLUMN(int32_t, target);
  COLUMN(int32_t, num);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, star);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, desc);
  COLUMN(MInt, cost);
  COLUMN(MInt, sale);
  COLUMN(int32_t, type);
  COLUMN(MInt, effect);
  COLUMN(int32_t, effect_name);
  COLUMN(int32_t, effect_desc);
  COLUMN(int32_t, camp);
  COLUMN(int32_t, attr);
};

struct chaos_battlefield_skill : LuaConfigData {
  TABLE(chaos_battlefield_skill);
  COLUMN(int32_t, id);
  COLUMN(LInt, camp);
  COLUMN(LInt, star);
  COLUMN(int32_t, skill);
  COLUMN(int32_t, skill_name);
  COLUMN(int32_t, skill_desc);
  COLUMN(int32_t, group_id);
};

// Apart from id, every column is a list. Read corss_world_lv under that spelling.
struct chaos_battlefield_shop : LuaConfigData {
  TABLE(chaos_battlefield_shop);
  COLUMN(int32_t, id);
  COLUMN(LInt, weights);
  COLUMN(LInt, buy_num);
  COLUMN(LInt, corss_world_lv);
  COLUMN(LInt, buff_list);
};

// boss_position holds whole numbers, while Patrol::onGround takes floats, so the list cannot be
// passed there as it is.
struct chaos_battlefield_monster : LuaConfigData {
  TABLE(chaos_battlefield_monster);
  COLUMN(int32_t, id);
  COLUMN(MInt, monster_id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, instance);
  COLUMN(LInt, boss_position);
  COLUMN(int32_t, refresh_time);
  COLUMN(int32_t, boss_distance);
};

// Has the same columns as the season rank and sum rewards, so a template can read rewards() from
// all three, but ids from one table mean nothing in another.
struct chaos_battlefield_combat_rewards : LuaConfigData {
  TABLE(chaos_battlefield_combat_rewards);
  COLUMN(int32_t, id);
  COLUMN(LInt, belong_season);
  COLUMN(MInt, rewards);
};

struct chaos_battlefield_season_rank_rewards : LuaConfigData {
  TABLE(chaos_battlefield_season_rank_rewards);
  COLUMN(int32_t, id);
  COLUMN(LInt, belong_season);
  COLUMN(MInt, rewards);
};

struct chaos_battlefield_sum_rewards : LuaConfigData {
  TABLE(chaos_battlefield_sum_rewards);
  COLUMN(int32_t, id);
  COLUMN(LInt, belong_season);
  COLUMN(MInt, rewards);
};

// The rewards are split in two by side, so code written for the rewards column of the tables above
// does not fit this one.
struct chaos_battlefield_faction_rewards : LuaConfigData {
  TABLE(chaos_battlefield_faction_rewards);
  COLUMN(int32_t, id);
  COLUMN(LInt, belong_season);
  COLUMN(MInt, challenge_rewards);
  COLUMN(MInt, devil_rewards);
};

// The sign-up, show and race times come in six numbered sets. Sign-up and race times are lists,
// show times are texts. Code that picks a set by number must name each column, so a seventh set
// would need changes there as well as here.
struct imperial_valley_activity : LuaConfigData {
  TABLE(imperial_valley_activity);
  COLUMN(int32_t, id);
  COLUMN(LInt, open_server);
  COLUMN(int32_t, need_season_number);
  COLUMN(int32_t, name);
  COLUMN(int32_t, title_icon);
  COLUMN(int32_t, need_power);
  COLUMN(int32_t, need_alliance_member);
  COLUMN(LInt, group_number);
  COLUMN(LInt, group_change1);
  COLUMN(LInt, group_change2);
  COLUMN(LInt, group_change3);
  COLUMN(LInt, start_end_time);
  COLUMN(LInt, sign_up_time1);
  COLUMN(Text, show_time1);
  COLUMN(LInt, race_time1);
  COLUMN(LInt, sign_up_time2);
  COLUMN(Text, show_time2);
  COLUMN(LInt, race_time2);
  COLUMN(LInt, sign_up_time3);
  COLUMN(Text, show_time3);
  COLUMN(LInt, race_time3);
  COLUMN(LInt, sign_up_time4);
  COLUMN(Text, show_time4);
  COLUMN(LInt, race_time4);
  COLUMN(LInt, sign_up_time5);
  COLUMN(Text, show_time5);
  COLUMN(LInt, race_time5);
  COLUMN(LInt, sign_up_time6);
  COLUMN(Text, show_time6);
  COLUMN(LInt, race_time6);
  COLUMN(Text, month_reward_time1);
  COLUMN(Text, month_reward_time2);
  COLUMN(Text, month_reward_time3);
  COLUMN(Text, season_reward_time);
};

struct imperial_valley_group : LuaConfigData {
  TABLE(imperial_valley_group);
  COLUMN(int32_t, id);
  COLUMN(MInt, type_instance);
};

struct imperial_valley_coefficient : LuaConfigData {
  TABLE(imperial_valley_coefficient);
  COLUMN(int32_t, id);
  COLUMN(LInt, member_number);
  COLUMN(int32_t, coefficient);
};

// next_station is a list, so code must not count on exactly one successor. The icon for an
// occupied place depends on the side that holds it, hence the two columns.
struct imperial_valley_hinder : LuaConfigData {
  TABLE(imperial_valley_hinder);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, desc);
  COLUMN(int32_t, show_icon);
  COLUMN(int32_t, enemy_occupy_icon);
  COLUMN(int32_t, self_occupy_icon);
  COLUMN(int32_t, hinder_stage);
  COLUMN(LInt, next_station);
};

struct imperial_valley_group_reward : LuaConfigData {
  TABLE(imperial_valley_group_reward);
  COLUMN(int32_t, id);
  COLUMN(int32_t, group);
  COLUMN(int32_t, month_reward);
  COLUMN(int32_t, icon);
};

// alliance_rank is a list and player_reward a single number; group has to be matched along with
// the rank.
struct imperial_valley_game_reward : LuaConfigData {
  TABLE(imperial_valley_game_reward);
  COLUMN(int32_t, id);
  COLUMN(int32_t, group);
  COLUMN(LInt, alliance_rank);
  COLUMN(int32_t, player_reward);
  COLUMN(int32_t, reward_level);
};

// player_reward is an NInt here but an int32_t in imperial_valley_game_reward, so the two need
// different code despite the shared name.
struct imperial_valley_final_reward : LuaConfigData {
  TABLE(imperial_valley_final_reward);
  COLUMN(int32_t, id);
  COLUMN(int32_t, group);
  COLUMN(LInt, alliance_rank);
  COLUMN(NInt, player_reward);
};

}  // namespace GameData
