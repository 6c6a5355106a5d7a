/*
 * Declares the row types of six territory boss tables as plain data. The first three are read
 * through the helpers in territoryBossHelpers, which depend on the column names, so renaming a
 * column here means changing the helper too. The tables are close to each other but share no base,
 * and small differences in spelling and type matter to common code.
 */
#pragma once
#include "tables/Table.h"

// Bosses that guard territories. Positions are x and z in cm.
namespace GameData {

struct lingdi_boss : LuaConfigData {
  TABLE(lingdi_boss);
  COLUMN(int32_t, id);
  COLUMN(int32_t, monster_id);
  COLUMN(LInt, refresh_time_limit);
  COLUMN(int32_t, instance);
  COLUMN(LInt, boss_position);
  COLUMN(int32_t, boss_floor);
  COLUMN(int32_t, is_care);
  COLUMN(int32_t, rare_drop);
  COLUMN(int32_t, unreward_level);
  // A number that GetBossDescript passes to ExtensionUtil::ToLanguage, not the text itself.
  COLUMN(int32_t, describe);
  COLUMN(float, scale);
  COLUMN(int32_t, title);
};

struct cross_lingdi_boss : LuaConfigData {
  TABLE(cross_lingdi_boss);
  COLUMN(int32_t, id);
  COLUMN(int32_t, monster_id);
  COLUMN(LInt, level_comp);
  COLUMN(LInt, refresh_time_limit);
  COLUMN(int32_t, instance);
  COLUMN(LInt, boss_position);
  // Written with a capital B, unlike boss_floor in the other five tables; C++ treats them as
  // different names.
  COLUMN(int32_t, Boss_floor);
  COLUMN(int32_t, is_care);
  COLUMN(int32_t, rare_drop);
  COLUMN(int32_t, Rank_up);
  COLUMN(int32_t, rank_personal);
  COLUMN(int32_t, describe);
  COLUMN(int32_t, assistance_reward);
  COLUMN(float, scale);
  COLUMN(int32_t, title);
};

struct cross_territory_season_boss : LuaConfigData {
  TABLE(cross_territory_season_boss);
  COLUMN(int32_t, id);
  COLUMN(int32_t, monster_id);
  COLUMN(LInt, refresh_time_limit);
  // The season tables have mission_id where lingdi_boss and cross_lingdi_boss have instance.
  COLUMN(int32_t, mission_id);
  COLUMN(LInt, boss_position);
  COLUMN(int32_t, boss_floor);
  COLUMN(int32_t, is_care);
  COLUMN(int32_t, rare_drop);
  COLUMN(int32_t, assistance_reward);
  COLUMN(float, scale);
  COLUMN(int32_t, title);
  // GetRankPersonal of the season helper returns this column.
  COLUMN(int32_t, player_score);
  COLUMN(int32_t, boss_desc);
};

struct cross_territory2_season_boss : LuaConfigData {
  // Same columns and types as cross_territory_season_boss, with boss_desc standing earlier.
  TABLE(cross_territory2_season_boss);
  COLUMN(int32_t, id);
  COLUMN(int32_t, monster_id);
  COLUMN(LInt, refresh_time_limit);
  COLUMN(int32_t, mission_id);
  COLUMN(LInt, boss_position);
  COLUMN(int32_t, boss_floor);
  COLUMN(int32_t, is_care);
  COLUMN(int32_t, rare_drop);
  COLUMN(int32_t, boss_desc);
  COLUMN(int32_t, assistance_reward);
  COLUMN(float, scale);
  COLUMN(int32_t, title);
  COLUMN(int32_t, player_score);
};

struct cross_territory3_season_boss : LuaConfigData {
  // Column for column the same as cross_territory2_season_boss, but a distinct type with its own
  // table.
  TABLE(cross_territory3_season_boss);
  COLUMN(int32_t, id);
  COLUMN(int32_t, monster_id);
  COLUMN(LInt, refresh_time_limit);
  COLUMN(int32_t, mission_id);
  COLUMN(LInt, boss_position);
  COLUMN(int32_t, boss_floor);
  COLUMN(int32_t, is_care);
  COLUMN(int32_t, rare_drop);
  COLUMN(int32_t, boss_desc);
  COLUMN(int32_t, assistance_reward);
  COLUMN(float, scale);
  COLUMN(int32_t, title);
  COLUMN(int32_t, player_score);
};

struct cross_territory4_season_boss : LuaConfigData {
  TABLE(cross_territory4_season_boss);
  COLUMN(int32_t, id);
  COLUMN(int32_t, monster_id);
  // Four list columns, from here to refresh_time2, stand where the other season tables have the
  // single refresh_time_limit.
  COLUMN(LInt, refresh_day);
  COLUMN(LInt, refresh_day_limit);
  COLUMN(LInt, refresh_time);
  COLUMN(LInt, refresh_time2);
  COLUMN(int32_t, revive_seconds);
  COLUMN(int32_t, mission_id);
  COLUMN(LInt, boss_position);
  COLUMN(LInt, revive_pos);
  COLUMN(int32_t, boss_floor);
  COLUMN(int32_t, is_care);
  COLUMN(int32_t, rare_drop);
  COLUMN(int32_t, territory_score);
  COLUMN(int32_t, player_score);
  COLUMN(int32_t, boss_desc);
  // Named assist_reward here and assistance_reward in the other season tables.
  COLUMN(int32_t, assist_reward);
  COLUMN(float, scale);
  COLUMN(int32_t, title);
  COLUMN(int32_t, boss_distance);
};

}  // namespace GameData
