/*
 * Declares the row types of the territory tables, one struct for each table, with an id column in
 * every one. The helpers find a row by that id and then follow the ids in its other columns to
 * titles, rewards or further nodes.
 */
#pragma once
#include "tables/Table.h"

// The territories of guilds, and the map that servers fight for.
namespace GameData {

// GetTitleId reads post_title and rank_range together, so a title that is added or moved in one
// column needs its band changed in the other. The set of title_reward is gathered separately.
struct alliance_territory : LuaConfigData {
  TABLE(alliance_territory);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, mission);
  COLUMN(LInt, rank_post);
  COLUMN(LInt, title_reward);
  // With titles 11 and 12, a rank in the band of place 2 wears 12. An entry of 0 reads as no
  // title.
  COLUMN(LInt, post_title);
  COLUMN(NInt, rank_range);  // a band of member ranks for each place in post_title, from 1
};

struct hegemony_reward : LuaConfigData {
  TABLE(hegemony_reward);
  COLUMN(int32_t, id);  // wins in a row
  // This column and the three after it hold reward ids, which item_reward_helper turns into item
  // stacks for a vocation. In this one and the next, 0 or less means nothing beyond the extras of
  // the world's level.
  COLUMN(int32_t, winning_streak_reward);
  COLUMN(int32_t, defend_lose_reward);
  COLUMN(int32_t, leader_reward);
  COLUMN(int32_t, alliance_crew_reward);
};

struct lingdi_treasure : LuaConfigData {
  TABLE(lingdi_treasure);
  // The wave: GetPatrolPoint passes the current wave of CopyData as this key.
  COLUMN(int32_t, id);
  COLUMN(MInt, player_boss_num);
  COLUMN(LInt, boss_id);
  // The list is flat, so two bosses take six numbers and the second begins at the fourth.
  COLUMN(LFloat, boss_pos);  // x, y, z of each
  COLUMN(MInt, player_monster_num);
  COLUMN(LInt, monster_id);
  COLUMN(LFloat, monster_pos);
};

struct cross_territory : LuaConfigData {
  TABLE(cross_territory);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(LInt, pos);
  COLUMN(int32_t, icon);
  // GetTerritoryList groups the rows by this value; CrossManorType names 1 and 2.
  COLUMN(int32_t, type);
  COLUMN(int32_t, mission);
  COLUMN(int32_t, priority);
  // GetNextTerritory gives this list, and an empty one if the row is missing, so the two cases of
  // no way onward look alike to its caller.
  COLUMN(LInt, next_station);
  COLUMN(NInt, condit);
  COLUMN(int32_t, rare_drop);
  COLUMN(int32_t, reward);
  COLUMN(int32_t, boss_list);
  COLUMN(int32_t, icon_light);
  COLUMN(MInt, reward_dajust);
  COLUMN(Text, yinying);
  COLUMN(int32_t, zhanling_icon);
  COLUMN(Text, kegongda_yinying);
  COLUMN(K, lianjie_danxiang);
  COLUMN(K, lianjie_shuangxiang);
  COLUMN(int32_t, devil_inst);
  COLUMN(MInt, reward_dajust1);
  COLUMN(MInt, reward_dajust2);
};

struct cross_territory_camp : LuaConfigData {
  TABLE(cross_territory_camp);
  COLUMN(int32_t, id);
  COLUMN(LInt, cross_id);
  COLUMN(int32_t, camp_name);
  COLUMN(int32_t, icon);
};

struct cross_territory_color : LuaConfigData {
  TABLE(cross_territory_color);
  COLUMN(int32_t, id);
  COLUMN(LInt, line_color1);
  COLUMN(LInt, line_color2);
};

struct cross_territory_drop : LuaConfigData {
  TABLE(cross_territory_drop);
  COLUMN(int32_t, id);
  COLUMN(LInt, node_type);
  COLUMN(MInt, reward_personal1);
  COLUMN(MInt, reward_occupy0);
  COLUMN(MInt, reward_occupy1);
  COLUMN(MInt, reward_occupy2);
  COLUMN(MInt, reward_occupy3);
  COLUMN(MInt, reward_occupy4);
  COLUMN(MInt, reward_personal2);
  COLUMN(MInt, reward_personal3);
  COLUMN(MInt, reward_personal4);
};

struct cross_territory_stage : LuaConfigData {
  TABLE(cross_territory_stage);
  COLUMN(int32_t, id);
  COLUMN(LInt, cross_id);
  COLUMN(LInt, cross_territory_id);
  COLUMN(int32_t, bg_icon);
  COLUMN(LInt, active_function);
  COLUMN(MInt, random_boss_id);
  COLUMN(LInt, open_day);
  COLUMN(int32_t, territory_type);
  COLUMN(LInt, otherworldly_stage);
};

struct cross_map : LuaConfigData {
  TABLE(cross_map);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, describe);
  COLUMN(int32_t, open_lv);
  COLUMN(int32_t, inter);
  COLUMN(int32_t, map);
  COLUMN(int32_t, icon);
};

struct cross_map_tab : LuaConfigData {
  TABLE(cross_map_tab);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, bg);
};

}  // namespace GameData
