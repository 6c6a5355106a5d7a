/*
 * Declares the columns of the linkage tables: rewards, cards, fashion, logins, monsters and suits.
 * There is no logic here, and several names recur with another kind, so look at the column before
 * carrying code from one table to the next.
 */
#pragma once
#include "tables/Table.h"

// The linkage events: guests from another brand bring cards, suits and monsters.
namespace GameData {

struct link_activity_reward_show : LuaConfigData {
  TABLE(link_activity_reward_show);
  COLUMN(int32_t, id);
  COLUMN(LInt, icon);
  COLUMN(LInt, desc);
  COLUMN(LInt, main_reward_show);
  COLUMN(LInt, all_reward_show);
  // One text for the whole row, while the icons and descriptions are lists.
  COLUMN(Text, links);
};

struct linkage_card_data : LuaConfigData {
  TABLE(linkage_card_data);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, quality);
  // Pairs, whereas suit_attri of linkage_suit is a single number.
  COLUMN(MInt, attri);
  COLUMN(int32_t, item);
  COLUMN(MInt, star_cost);
  COLUMN(int32_t, suit_id);
  COLUMN(int32_t, icon_outside);
  COLUMN(int32_t, icon_inside);
  COLUMN(int32_t, story_title);
  COLUMN(int32_t, story_desc);
  COLUMN(int32_t, channel);
};

struct linkage_fashion : LuaConfigData {
  TABLE(linkage_fashion);
  COLUMN(int32_t, id);
  COLUMN(int32_t, item);
  COLUMN(MInt, cost);
  // Pairs, like cost; the item the row is about is the single number above.
  COLUMN(MInt, show_item);
  COLUMN(int32_t, image);
  COLUMN(int32_t, limit);
  COLUMN(int32_t, is_broadcast);
  COLUMN(LInt, show_adjust);
};

struct linkage_hot_activity : LuaConfigData {
  TABLE(linkage_hot_activity);
  COLUMN(int32_t, id);
  COLUMN(LInt, reward);
  COLUMN(LInt, event);
  COLUMN(int32_t, bg);
  COLUMN(NInt, model);
  // A list here, a single number in linkage_card_data and linkage_suit.
  COLUMN(LInt, name);
  COLUMN(MInt, good_reward);
  COLUMN(MInt, image);
  COLUMN(NInt, position);
};

struct linkage_login : LuaConfigData {
  TABLE(linkage_login);
  COLUMN(int32_t, id);
  // Days, rewards and icons are three separate lists; good_reward holds pairs.
  COLUMN(LInt, day);
  COLUMN(LInt, rewards);
  COLUMN(LInt, rewards_icon);
  COLUMN(MInt, good_reward);
};

struct linkage_monster : LuaConfigData {
  TABLE(linkage_monster);
  COLUMN(int32_t, id);
  COLUMN(int32_t, monster_id);
  COLUMN(int32_t, name_id);
  COLUMN(int32_t, head_icon);
  COLUMN(int32_t, body_icon);
  COLUMN(int32_t, model);
  COLUMN(int32_t, model_low);
  // The only fractional column in these tables.
  COLUMN(float, scale);
  COLUMN(LInt, skill_ids);
  COLUMN(K, time);
  COLUMN(int32_t, instance_id);
};

struct linkage_suit : LuaConfigData {
  TABLE(linkage_suit);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, suit_attri);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, order);
  COLUMN(int32_t, share);
  COLUMN(int32_t, show_time);
  COLUMN(int32_t, icon_link);
  // A list of numbers, while show_time is just one.
  COLUMN(LInt, open_time);
};

}  // namespace GameData
