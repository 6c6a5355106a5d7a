/*
 * Declares the rows that describe the vocations at character creation and the lists of names.
 * create_player_helper reads create_player and finds its rows by using the vocation as the id.
 */
#pragma once
#include "tables/Table.h"

// What a new character may look like and be called.
namespace GameData {

struct create_player : LuaConfigData {
  TABLE(create_player);
  COLUMN(int32_t, id);
  // GetVocationList compares this column, while the other lookups go by id, so the two should
  // agree.
  COLUMN(int32_t, vocation);
  COLUMN(int32_t, gender);
  // A language id that ToLanguage turns into text, unlike the name columns below.
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, introduce);
  // The first entry is the default fashion.
  COLUMN(LInt, cloth);
  COLUMN(int32_t, weapon);
  COLUMN(int32_t, wing);
  COLUMN(LSkill, selected_effect_events);
  COLUMN(int32_t, trans_buff);
  COLUMN(LInt, trans_spell);
  COLUMN(int32_t, bgMusic);
  COLUMN(int32_t, big_icon);
  COLUMN(LInt, weapons);
  COLUMN(LInt, sound_effect);
};

struct create_player_extend : LuaConfigData {
  TABLE(create_player_extend);
  COLUMN(int32_t, id);
  COLUMN(LInt, time);
  COLUMN(LInt, cloth);
  COLUMN(LInt, weapon);
  COLUMN(int32_t, icon);
  COLUMN(Text, scene_fx);
  COLUMN(int32_t, belong_to);
  COLUMN(int32_t, sound_effect);
  COLUMN(Text, animator);
};

struct name_cute_first : LuaConfigData {
  TABLE(name_cute_first);
  COLUMN(int32_t, id);
  COLUMN(Text, name);
};

struct name_male : LuaConfigData {
  TABLE(name_male);
  COLUMN(int32_t, id);
  COLUMN(Text, name);
};

struct name_female : LuaConfigData {
  TABLE(name_female);
  COLUMN(int32_t, id);
  COLUMN(Text, name);
};

}  // namespace GameData
