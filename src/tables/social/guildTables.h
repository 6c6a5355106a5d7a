/*
 * Declares the config rows of guilds: levels, posts, spells, shops, chests, red envelopes and
 * mines. Each struct gives its name to TABLE and then its columns. Most are plain data, but the
 * level, post and spell rows carry rules that guildHelpers relies on. An alliance_spell and the
 * legion_skill with the same id belong together, the second replacing the conditions and costs of
 * the first in a season.
 */
#pragma once
#include "tables/Table.h"

// Guilds, which the tables also call alliances, and legions in a season.
namespace GameData {

struct alliance_level : LuaConfigData {
  TABLE(alliance_level);
  COLUMN(int32_t, id);
  // The underscore is needed, since a C++ data member cannot bear the name of its class where that
  // has constructors. Levels are looked up by this number, not by id, and the first row of a level
  // counts.
  COLUMN(int32_t, alliance_level_);
  // For this one level; GetProsperityCost adds up the levels below it too.
  COLUMN(int32_t, prosperity_cost);
  COLUMN(int32_t, alliance_member_limit);
  COLUMN(MInt, position_limit);
};

struct alliance_position : LuaConfigData {
  TABLE(alliance_position);
  COLUMN(int32_t, id);
  // A number that ExtensionUtil::ToLanguage turns into the text.
  COLUMN(int32_t, name);
  // HasRights searches this list, so a row needs one even if it is empty.
  COLUMN(LInt, owe_rights);
  COLUMN(int32_t, is_auto_transfer);
};

struct guild_level : LuaConfigData {
  TABLE(guild_level);
  COLUMN(int32_t, id);
  COLUMN(int32_t, heart);
  COLUMN(int32_t, active_value_need);
  COLUMN(int32_t, gold_addition);
  COLUMN(int32_t, exp_addition);
};

struct guild_member_extend : LuaConfigData {
  TABLE(guild_member_extend);
  COLUMN(int32_t, id);
  COLUMN(int32_t, member_num_limit);
  COLUMN(MInt, extend_cost);
};

struct guild_rank : LuaConfigData {
  TABLE(guild_rank);
  COLUMN(int32_t, id);
  COLUMN(int32_t, rank_type);
  COLUMN(LInt, rank);
  COLUMN(MInt, rank_rewards);
};

struct guild_rights : LuaConfigData {
  TABLE(guild_rights);
  COLUMN(int32_t, id);
  // Here a row is a right with a column for each rank, while alliance_position has a row for each
  // post with a list of rights.
  COLUMN(int32_t, right_type);
  COLUMN(int32_t, guild_leader);
  COLUMN(int32_t, elder_leader);
  COLUMN(int32_t, guild_member);
};

struct legion_position : LuaConfigData {
  TABLE(legion_position);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  // Shaped like the list in alliance_position, but HasRights does not read it.
  COLUMN(LInt, owe_rights);
  COLUMN(int32_t, position_num);
};

struct alliance_spell : LuaConfigData {
  TABLE(alliance_spell);
  // The numbers run from 1 to 10 without a gap or a repeat.
  STORED(1, int32_t, id);
  STORED(2, int32_t, name);
  STORED(3, int32_t, icon);
  // Rises by one along a line, as the next spell is found at this level plus one. 0 is not learned
  // yet.
  STORED(4, int32_t, spell_level);
  STORED(5, int32_t, attri_id);
  // The line the spell belongs to; with spell_level it forms the key of the spell.
  STORED(6, int32_t, class_group);
  STORED(7, int32_t, sort_priority);
  // Used outside a season. Key 1 asks for a player level, and only the first entry is checked.
  STORED(8, MInt, learn_conds);
  // Used outside a season, where the first amount is compared with the player's
  // alliance_contribution.
  STORED(9, MInt, learn_cost);
  STORED(10, MInt, relationship);
};

struct legion_skill : LuaConfigData {
  TABLE(legion_skill);
  // The id of the alliance_spell it goes with.
  COLUMN(int32_t, id);
  COLUMN(int32_t, season_name);
  COLUMN(int32_t, season_attri_id);
  COLUMN(MInt, season_learn_conds);
  // The first amount is compared with the player's money_gold.
  COLUMN(MInt, season_learn_cost);
};

struct guild_shop : LuaConfigData {
  TABLE(guild_shop);
  COLUMN(int32_t, id);
  COLUMN(int32_t, shop_type);
  COLUMN(MInt, commodity_item);
  COLUMN(int32_t, show_probablity);
  COLUMN(int32_t, buy_times_limit);
  COLUMN(MInt, buy_cost);
  COLUMN(int32_t, tag);
};

struct guild_treasure_chest : LuaConfigData {
  TABLE(guild_treasure_chest);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, item_id);
  COLUMN(Text, event);
  COLUMN(int32_t, reward);
  COLUMN(int32_t, time);
  COLUMN(int32_t, record);
  COLUMN(int32_t, des);
  COLUMN(int32_t, notice);
  COLUMN(Text, fx);
  COLUMN(int32_t, season);
};

struct treasure_chest_support_personal : LuaConfigData {
  TABLE(treasure_chest_support_personal);
  COLUMN(int32_t, id);
  COLUMN(int32_t, level);
  COLUMN(int32_t, level_des);
  COLUMN(int32_t, treasure_num);
  COLUMN(int32_t, effect_des);
  COLUMN(int32_t, effect);
};

struct treasure_chest_support_team : LuaConfigData {
  TABLE(treasure_chest_support_team);
  COLUMN(int32_t, id);
  COLUMN(int32_t, level);
  COLUMN(int32_t, level_des);
  COLUMN(int32_t, treasure_num);
  // A list, as is buff, while the personal support has single numbers.
  COLUMN(LInt, effect_des);
  COLUMN(LInt, buff);
};

struct red_envelope : LuaConfigData {
  TABLE(red_envelope);
  COLUMN(int32_t, id);
  COLUMN(int32_t, atype);
  COLUMN(Text, event);
  COLUMN(int32_t, desc);
  COLUMN(MInt, coin);
  COLUMN(int32_t, default_num);
  COLUMN(int32_t, wait_send_time);
  COLUMN(int32_t, expire_time);
};

struct red_pocket_grab : LuaConfigData {
  TABLE(red_pocket_grab);
  COLUMN(int32_t, id);
  COLUMN(int32_t, reward);
  COLUMN(int32_t, start);
  COLUMN(int32_t, time_limit);
};

struct mine_area : LuaConfigData {
  TABLE(mine_area);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(MInt, cost);
  COLUMN(int32_t, count_group);
  COLUMN(MInt, explore_blue_cost);
};

struct mine_output : LuaConfigData {
  TABLE(mine_output);
  COLUMN(int32_t, id);
  COLUMN(int32_t, floor);
  COLUMN(LInt, item);
};

struct mine_point : LuaConfigData {
  TABLE(mine_point);
  COLUMN(int32_t, id);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, name);
  COLUMN(int32_t, desc);
  COLUMN(int32_t, after_desc);
  COLUMN(int32_t, mine_content);
  COLUMN(MInt, mine_auto_adjust);
  COLUMN(LInt, group);
  // The underscore is there because default is a C++ keyword.
  COLUMN(int32_t, default_);
  COLUMN(MInt, onekey_clean_cost);
};

struct lingyu_need : LuaConfigData {
  TABLE(lingyu_need);
  COLUMN(int32_t, id);
  // Named with an underscore for the same reason as alliance_level_.
  COLUMN(MInt, lingyu_need_);
  COLUMN(int32_t, begin_level);
};

}  // namespace GameData
