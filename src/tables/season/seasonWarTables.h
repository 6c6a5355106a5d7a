/*
 * Declares the rows of the war for territories: the territories themselves, the lines between
 * points, camps and colors, opening days, rewards and drops. The generations share names of
 * columns but no common type beyond LuaConfigData, so C++ code that is written for the rows of one
 * does not take those of another. Columns come and go between generations, and some keep their
 * name but change their type, so each use has to be checked against its own struct. The structs
 * hold no logic; they only give cells their types and accessors.
 */
#pragma once
#include "tables/Table.h"

// The war for territories in a season. Four generations of tables stand side by side; the scripts choose.
namespace GameData {

// The first generation. rare_drop and the three reward_dajust columns are on the territory's own
// row here and in no later generation, where drops have a table of their own.
struct cross_territory_season : LuaConfigData {
  TABLE(cross_territory_season);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(LInt, pos);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, occupy_icon);
  COLUMN(int32_t, node_type);
  COLUMN(int32_t, mission_id);
  COLUMN(int32_t, priority);
  COLUMN(int32_t, bosses_score);
  COLUMN(int32_t, rare_drop);
  COLUMN(MInt, reward_dajust1);
  COLUMN(MInt, reward_dajust2);
  COLUMN(MInt, reward_dajust3);
  // A list, so one territory can lead to several others.
  COLUMN(LInt, next_station);
  COLUMN(int32_t, myth_cave_id);
  COLUMN(int32_t, myth_add_id);
  COLUMN(int32_t, world_add_id);
  COLUMN(MInt, reward_first);
  COLUMN(int32_t, shadow_index);
};

// Drops rare_drop and reward_dajust1 to 3, and adds baoku_id. What the territory yields is in
// cross_territory2_season_drop, which goes by node_type.
struct cross_territory2_season : LuaConfigData {
  TABLE(cross_territory2_season);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(LInt, pos);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, occupy_icon);
  COLUMN(int32_t, node_type);
  COLUMN(int32_t, mission_id);
  COLUMN(int32_t, priority);
  COLUMN(int32_t, bosses_score);
  COLUMN(int32_t, myth_cave_id);
  COLUMN(LInt, next_station);
  COLUMN(int32_t, myth_add_id);
  COLUMN(int32_t, world_add_id);
  // Found in the first two generations only.
  COLUMN(MInt, reward_first);
  COLUMN(int32_t, shadow_index);
  COLUMN(int32_t, baoku_id);
};

// Adds name_short, area, open_day, team_player_limit and combine_id to the columns of the second
// generation, and has no reward_first.
struct cross_territory3_season : LuaConfigData {
  TABLE(cross_territory3_season);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, name_short);
  COLUMN(LInt, pos);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, occupy_icon);
  COLUMN(int32_t, node_type);
  COLUMN(int32_t, area);
  // This generation has an open_day on the territory as well as in cross_territory3_season_open,
  // which goes by node_type.
  COLUMN(int32_t, open_day);
  COLUMN(int32_t, mission_id);
  COLUMN(int32_t, baoku_id);
  COLUMN(int32_t, team_player_limit);
  COLUMN(int32_t, priority);
  COLUMN(int32_t, bosses_score);
  COLUMN(LInt, next_station);
  COLUMN(int32_t, myth_cave_id);
  COLUMN(int32_t, myth_add_id);
  COLUMN(int32_t, world_add_id);
  COLUMN(int32_t, shadow_index);
  // The only territory table with this column, though cross_territory2_season_combine exists too.
  COLUMN(int32_t, combine_id);
};

// Keeps area and team_player_limit of the third generation, but has no name_short, open_day,
// baoku_id, shadow_index or combine_id.
struct cross_territory4_season : LuaConfigData {
  TABLE(cross_territory4_season);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(LInt, pos);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, occupy_icon);
  COLUMN(int32_t, area);
  COLUMN(int32_t, node_type);
  COLUMN(int32_t, mission_id);
  COLUMN(int32_t, team_player_limit);
  COLUMN(int32_t, priority);
  COLUMN(int32_t, bosses_score);
  COLUMN(LInt, next_station);
  // A list here and a single number in the three generations before, so code that is carried over
  // has to go through its entries.
  COLUMN(LInt, myth_cave_id);
  COLUMN(int32_t, myth_add_id);
  COLUMN(int32_t, world_add_id);
};

// The colors are lists of numbers, not packed into one, so their length has to be right for
// whoever reads them.
struct cross_territory_season_camp : LuaConfigData {
  TABLE(cross_territory_season_camp);
  COLUMN(int32_t, id);
  COLUMN(int32_t, camp_name);
  COLUMN(int32_t, icon);
  COLUMN(LInt, line_color1);
  COLUMN(LInt, line_color2);
};

// Same columns as in the first generation. From here on there is also a separate color table with
// the same pair of colors.
struct cross_territory2_season_camp : LuaConfigData {
  TABLE(cross_territory2_season_camp);
  COLUMN(int32_t, id);
  COLUMN(int32_t, camp_name);
  COLUMN(int32_t, icon);
  COLUMN(LInt, line_color1);
  COLUMN(LInt, line_color2);
};

// No different from the second generation.
struct cross_territory3_season_camp : LuaConfigData {
  TABLE(cross_territory3_season_camp);
  COLUMN(int32_t, id);
  COLUMN(int32_t, camp_name);
  COLUMN(int32_t, icon);
  COLUMN(LInt, line_color1);
  COLUMN(LInt, line_color2);
};

// Only the place of icon differs from the other camp tables.
struct cross_territory4_season_camp : LuaConfigData {
  TABLE(cross_territory4_season_camp);
  COLUMN(int32_t, id);
  COLUMN(int32_t, camp_name);
  COLUMN(LInt, line_color1);
  COLUMN(LInt, line_color2);
  COLUMN(int32_t, icon);
};

// The pair of colors as in the camp table, but without a name and icon.
struct cross_territory2_season_color : LuaConfigData {
  TABLE(cross_territory2_season_color);
  COLUMN(int32_t, id);
  COLUMN(LInt, line_color1);
  COLUMN(LInt, line_color2);
};

// Same columns as in the second generation.
struct cross_territory3_season_color : LuaConfigData {
  TABLE(cross_territory3_season_color);
  COLUMN(int32_t, id);
  COLUMN(LInt, line_color1);
  COLUMN(LInt, line_color2);
};

// Unchanged too, so the three color tables differ only in their rows.
struct cross_territory4_season_color : LuaConfigData {
  TABLE(cross_territory4_season_color);
  COLUMN(int32_t, id);
  COLUMN(LInt, line_color1);
  COLUMN(LInt, line_color2);
};

// A line has exactly two end points, each a number of its own, while hinder_points is a list and
// can hold any count of them.
struct cross_territory_season_line : LuaConfigData {
  TABLE(cross_territory_season_line);
  COLUMN(int32_t, id);
  COLUMN(int32_t, left_end_point);
  COLUMN(int32_t, right_end_point);
  COLUMN(LInt, hinder_points);
};

// Lines have the same columns in all four generations.
struct cross_territory2_season_line : LuaConfigData {
  TABLE(cross_territory2_season_line);
  COLUMN(int32_t, id);
  COLUMN(int32_t, left_end_point);
  COLUMN(int32_t, right_end_point);
  COLUMN(LInt, hinder_points);
};

// Left and right are separate columns, so a search for the lines of one point has to look at both.
struct cross_territory3_season_line : LuaConfigData {
  TABLE(cross_territory3_season_line);
  COLUMN(int32_t, id);
  COLUMN(int32_t, left_end_point);
  COLUMN(int32_t, right_end_point);
  COLUMN(LInt, hinder_points);
};

// The last of the four line tables, with no column added.
struct cross_territory4_season_line : LuaConfigData {
  TABLE(cross_territory4_season_line);
  COLUMN(int32_t, id);
  COLUMN(int32_t, left_end_point);
  COLUMN(int32_t, right_end_point);
  COLUMN(LInt, hinder_points);
};

// Opening goes by node_type and not by single territory, so territories of one type share a row's
// day and delay.
struct cross_territory_season_open : LuaConfigData {
  TABLE(cross_territory_season_open);
  COLUMN(int32_t, id);
  COLUMN(int32_t, open_day);
  COLUMN(int32_t, node_type);
  COLUMN(int32_t, open_time_delay);
};

// Same columns as in the first generation.
struct cross_territory2_season_open : LuaConfigData {
  TABLE(cross_territory2_season_open);
  COLUMN(int32_t, id);
  COLUMN(int32_t, open_day);
  COLUMN(int32_t, node_type);
  COLUMN(int32_t, open_time_delay);
};

// Stands beside the open_day in cross_territory3_season, so a change of days may concern both
// tables.
struct cross_territory3_season_open : LuaConfigData {
  TABLE(cross_territory3_season_open);
  COLUMN(int32_t, id);
  COLUMN(int32_t, open_day);
  COLUMN(int32_t, node_type);
  COLUMN(int32_t, open_time_delay);
};

// Has node_type before open_day; the columns are otherwise those of the earlier generations.
struct cross_territory4_season_open : LuaConfigData {
  TABLE(cross_territory4_season_open);
  COLUMN(int32_t, id);
  COLUMN(int32_t, node_type);
  COLUMN(int32_t, open_day);
  COLUMN(int32_t, open_time_delay);
};

// One row answers for a node type, a range of ranks and a legion type together, so all three are
// needed to pick it. It offers two rewards.
struct cross_territory_season_reward : LuaConfigData {
  TABLE(cross_territory_season_reward);
  COLUMN(int32_t, id);
  COLUMN(int32_t, node_type);
  COLUMN(LInt, rank_range);
  COLUMN(int32_t, reward_id);
  COLUMN(int32_t, tab_name);
  COLUMN(int32_t, legion_type);
  COLUMN(int32_t, reward_id2);
};

// The same seven columns as in the first generation, with the last two exchanged.
struct cross_territory2_season_reward : LuaConfigData {
  TABLE(cross_territory2_season_reward);
  COLUMN(int32_t, id);
  COLUMN(int32_t, node_type);
  COLUMN(LInt, rank_range);
  COLUMN(int32_t, reward_id);
  COLUMN(int32_t, tab_name);
  COLUMN(int32_t, reward_id2);
  COLUMN(int32_t, legion_type);
};

// Same as the second generation, down to the order.
struct cross_territory3_season_reward : LuaConfigData {
  TABLE(cross_territory3_season_reward);
  COLUMN(int32_t, id);
  COLUMN(int32_t, node_type);
  COLUMN(LInt, rank_range);
  COLUMN(int32_t, reward_id);
  COLUMN(int32_t, tab_name);
  COLUMN(int32_t, reward_id2);
  COLUMN(int32_t, legion_type);
};

// Again the same seven columns, in another order.
struct cross_territory4_season_reward : LuaConfigData {
  TABLE(cross_territory4_season_reward);
  COLUMN(int32_t, id);
  COLUMN(int32_t, legion_type);
  COLUMN(int32_t, node_type);
  COLUMN(LInt, rank_range);
  COLUMN(int32_t, reward_id);
  COLUMN(int32_t, reward_id2);
  COLUMN(int32_t, tab_name);
};

// Goes by rank_type where the season reward goes by node_type, and has one reward. Its columns are
// those of season_manor_week_reward.
struct cross_territory2_season_week_reward : LuaConfigData {
  TABLE(cross_territory2_season_week_reward);
  COLUMN(int32_t, id);
  COLUMN(int32_t, rank_type);
  COLUMN(LInt, rank_range);
  COLUMN(int32_t, reward);
};

// Same columns as in the second generation.
struct cross_territory3_season_week_reward : LuaConfigData {
  TABLE(cross_territory3_season_week_reward);
  COLUMN(int32_t, id);
  COLUMN(int32_t, rank_type);
  COLUMN(LInt, rank_range);
  COLUMN(int32_t, reward);
};

// Same columns again; the generations differ here only in their rows.
struct cross_territory4_season_week_reward : LuaConfigData {
  TABLE(cross_territory4_season_week_reward);
  COLUMN(int32_t, id);
  COLUMN(int32_t, rank_type);
  COLUMN(LInt, rank_range);
  COLUMN(int32_t, reward);
};

// What nodes yield, in numbered columns. reward_occupy counts from 0 and has five columns, while
// reward_personal and monster_value count from 1 and have four, so one index does not fit all of
// them.
struct cross_territory2_season_drop : LuaConfigData {
  TABLE(cross_territory2_season_drop);
  COLUMN(int32_t, id);
  // A list, while a territory has a single node_type: a row is found by whether its list holds the
  // type, not by equality.
  COLUMN(LInt, node_type);
  COLUMN(MInt, reward_personal1);
  COLUMN(MInt, reward_personal2);
  COLUMN(MInt, reward_personal3);
  COLUMN(MInt, reward_personal4);
  COLUMN(MInt, reward_occupy0);
  COLUMN(MInt, reward_occupy1);
  COLUMN(MInt, reward_occupy2);
  COLUMN(MInt, reward_occupy3);
  COLUMN(MInt, reward_occupy4);
  COLUMN(int32_t, territory_mode);
  COLUMN(MInt, monster_value1);
  COLUMN(MInt, monster_value2);
  COLUMN(MInt, monster_value3);
  COLUMN(MInt, monster_value4);
};

// Same columns as in the second generation.
struct cross_territory3_season_drop : LuaConfigData {
  TABLE(cross_territory3_season_drop);
  COLUMN(int32_t, id);
  COLUMN(LInt, node_type);
  COLUMN(MInt, reward_personal1);
  COLUMN(MInt, reward_personal2);
  COLUMN(MInt, reward_personal3);
  COLUMN(MInt, reward_personal4);
  COLUMN(MInt, reward_occupy0);
  COLUMN(MInt, reward_occupy1);
  COLUMN(MInt, reward_occupy2);
  COLUMN(MInt, reward_occupy3);
  COLUMN(MInt, reward_occupy4);
  COLUMN(int32_t, territory_mode);
  COLUMN(MInt, monster_value1);
  COLUMN(MInt, monster_value2);
  COLUMN(MInt, monster_value3);
  COLUMN(MInt, monster_value4);
};

// Adds reward_common1 to 4 to the earlier columns, and a _cut form of each personal and common
// reward.
struct cross_territory4_season_drop : LuaConfigData {
  TABLE(cross_territory4_season_drop);
  COLUMN(int32_t, id);
  COLUMN(LInt, node_type);
  COLUMN(int32_t, territory_mode);
  COLUMN(MInt, monster_value1);
  COLUMN(MInt, monster_value2);
  COLUMN(MInt, monster_value3);
  COLUMN(MInt, monster_value4);
  COLUMN(MInt, reward_personal1);
  COLUMN(MInt, reward_personal2);
  COLUMN(MInt, reward_personal3);
  COLUMN(MInt, reward_personal4);
  COLUMN(MInt, reward_common1);
  COLUMN(MInt, reward_common2);
  COLUMN(MInt, reward_common3);
  COLUMN(MInt, reward_common4);
  COLUMN(MInt, reward_personal1_cut);
  COLUMN(MInt, reward_personal2_cut);
  COLUMN(MInt, reward_personal3_cut);
  COLUMN(MInt, reward_personal4_cut);
  COLUMN(MInt, reward_common1_cut);
  COLUMN(MInt, reward_common2_cut);
  COLUMN(MInt, reward_common3_cut);
  COLUMN(MInt, reward_common4_cut);
  // The occupy rewards have no _cut columns, unlike the personal and common ones.
  COLUMN(MInt, reward_occupy0);
  COLUMN(MInt, reward_occupy1);
  COLUMN(MInt, reward_occupy2);
  COLUMN(MInt, reward_occupy3);
  COLUMN(MInt, reward_occupy4);
};

// Ties several territories to one effect through the territory list. The territories of this
// generation have no combine_id, so the way back from a territory is a search through these lists.
struct cross_territory2_season_combine : LuaConfigData {
  TABLE(cross_territory2_season_combine);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, des);
  COLUMN(LInt, territory);
  COLUMN(NInt, effect);
};

// Same columns as in the second generation, but here cross_territory3_season has a combine_id.
struct cross_territory3_season_combine : LuaConfigData {
  TABLE(cross_territory3_season_combine);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, des);
  COLUMN(LInt, territory);
  COLUMN(NInt, effect);
};

// Holds nothing but node types, as a list in each row.
struct cross_territory3_season_jiameng : LuaConfigData {
  TABLE(cross_territory3_season_jiameng);
  COLUMN(int32_t, id);
  COLUMN(LInt, node_type);
};

// Same form as in the third generation.
struct cross_territory4_season_jiameng : LuaConfigData {
  TABLE(cross_territory4_season_jiameng);
  COLUMN(int32_t, id);
  COLUMN(LInt, node_type);
};

struct cross_territory3_season_reward_type : LuaConfigData {
  TABLE(cross_territory3_season_reward_type);
  COLUMN(int32_t, id);
  // Here node_type is an MInt, against a list in the drop tables and one number in the
  // territories, so the three can't be compared directly.
  COLUMN(MInt, node_type);
  COLUMN(MInt, node_type2);
  COLUMN(int32_t, background);
  COLUMN(int32_t, desc);
};

// Each column but the id is a list, so one row can cover several days, areas and node types.
struct cross_territory4_god_refresh : LuaConfigData {
  TABLE(cross_territory4_god_refresh);
  COLUMN(int32_t, id);
  COLUMN(LInt, day);
  COLUMN(LInt, treasure);
  COLUMN(LInt, refresh);
  COLUMN(LInt, area);
  COLUMN(LInt, node_type);
};

// Has one territory and one boss for a row, and three icons.
struct cross_territory4_god_treasure : LuaConfigData {
  TABLE(cross_territory4_god_treasure);
  COLUMN(int32_t, id);
  COLUMN(int32_t, territory);
  COLUMN(int32_t, boss);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, icon2);
  COLUMN(int32_t, icon3);
};

struct cross_territory4_team_treasure : LuaConfigData {
  TABLE(cross_territory4_team_treasure);
  COLUMN(int32_t, id);
  COLUMN(int32_t, score);
  // A list, unlike the single boss of cross_territory4_god_treasure.
  COLUMN(LInt, boss);
};

// Belongs to one area and names one territory, whereas area in cross_territory4_god_refresh is a
// list.
struct cross_territory4_zone : LuaConfigData {
  TABLE(cross_territory4_zone);
  COLUMN(int32_t, id);
  COLUMN(int32_t, area);
  COLUMN(LInt, pos);
  COLUMN(LInt, num);
  COLUMN(int32_t, territory);
};

}  // namespace GameData
