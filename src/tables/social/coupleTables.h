/*
 * Declares the config rows for proposals, parties, gifts and intimacy. Each struct gives its name
 * to TABLE and then its columns, and rows are reached through the type's static table, as in
 * party::table[id]. The helpers in coupleHelpers join a party to its instance and turn the
 * intimacy rows into degrees.
 */
#pragma once
#include "tables/Table.h"

// Friendship and marriage.
namespace GameData {

struct propose_data : LuaConfigData {
  TABLE(propose_data);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, name_icon);
  COLUMN(MInt, price);
  COLUMN(int32_t, rewards);
  COLUMN(int32_t, title);
  COLUMN(int32_t, nickname);
  COLUMN(int32_t, wedding);
  COLUMN(int32_t, sort);
};

struct party : LuaConfigData {
  TABLE(party);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  // Looked up together with type; the pair should be unique, as the first match is taken.
  COLUMN(int32_t, function_id);
  // The win time of this instance is the party's length.
  COLUMN(int32_t, instance_id);
  // Not read for the length of the party.
  COLUMN(int32_t, time);
  COLUMN(int32_t, free_place);
  COLUMN(int32_t, buy_place);
  COLUMN(int32_t, buy_place_price);
  COLUMN(int32_t, ahead_time);  // seconds
  COLUMN(int32_t, ahead_notice);
  COLUMN(int32_t, begin_notice);
};

struct pandora_box : LuaConfigData {
  TABLE(pandora_box);
  COLUMN(int32_t, id);
  COLUMN(int32_t, price);
  COLUMN(int32_t, total_reward);
  COLUMN(int32_t, everyday_reward);
  COLUMN(int32_t, days);
};

struct baby_raising : LuaConfigData {
  TABLE(baby_raising);
  COLUMN(int32_t, id);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, big_icon);
  COLUMN(int32_t, name);
  COLUMN(NInt, active_need);
  COLUMN(MInt, level_effect);
  COLUMN(MInt, exp_need);
  COLUMN(MInt, material);
  COLUMN(MInt, passive_spell);
};

struct heart_lock_promote : LuaConfigData {
  TABLE(heart_lock_promote);
  COLUMN(int32_t, id);
  COLUMN(int32_t, level);
  COLUMN(int32_t, equip_id);
  COLUMN(int32_t, effect);
  COLUMN(int32_t, love_effect);
  COLUMN(int32_t, exp_need);
  COLUMN(MInt, material);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, icon);
  COLUMN(MInt, use_effect);
};

struct loversday : LuaConfigData {
  TABLE(loversday);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(MInt, value);
};

struct intimate : LuaConfigData {
  TABLE(intimate);
  COLUMN(int32_t, id);
  // Needs at least one value. A second one, if there, counts towards the highest intimacy.
  COLUMN(LInt, closevalue);  // the first is the degree's bound
  // -1 stands for the text of the last degree.
  COLUMN(int32_t, name);
};

struct intimate_event : LuaConfigData {
  TABLE(intimate_event);
  COLUMN(int32_t, id);
  COLUMN(int32_t, closetype);
  // A map here, while intimate has a list under the same name.
  COLUMN(MInt, closevalue);
  COLUMN(int32_t, closename);
};

struct intimate_item : LuaConfigData {
  TABLE(intimate_item);
  COLUMN(int32_t, id);
  COLUMN(int32_t, limit);
  COLUMN(int32_t, value);
  COLUMN(int32_t, charming_value);
};

}  // namespace GameData
