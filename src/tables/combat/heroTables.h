/*
 * Lays out the rows for playable heroes, their skins and the difficulty of robots. The structs
 * hold data alone; role_helper and its neighbours do the choosing. For a robot, robot_ai_control
 * yields a difficulty from the instance and the player's grade, and the hero's row turns that
 * difficulty into an AI id.
 */
#pragma once
#include "tables/Table.h"

// The characters that players and robots play.
namespace GameData {

// By vocation.
struct hero : LuaConfigData {
  TABLE(hero);
  COLUMN(int32_t, id);
  COLUMN(int32_t, title);
  COLUMN(int32_t, name);
  COLUMN(int32_t, model);
  COLUMN(int32_t, model_low);
  COLUMN(int32_t, desc);
  COLUMN(int32_t, icon);
  COLUMN(LInt, score);
  COLUMN(int32_t, default_cloth);
  COLUMN(int32_t, default_weapon);
  COLUMN(Text, combat_controller);
  COLUMN(Text, ui_controller);
  COLUMN(LInt, spell);
  COLUMN(int32_t, body_radius);
  COLUMN(int32_t, hero_type);
  COLUMN(int32_t, hero_type_icon);
  COLUMN(int32_t, hero_name);
  COLUMN(int32_t, hero_icon);
  COLUMN(int32_t, hero_map_icon);
  COLUMN(int32_t, order);
  // The first entry serves as the default skin; an empty list gives 0.
  COLUMN(LInt, skin);
  COLUMN(LInt, victory_action);
  COLUMN(LInt, random_voices);
  // 1 marks a free hero, and the first such row is the default hero.
  COLUMN(int32_t, is_free);
  COLUMN(LSkill, effect_events);
  COLUMN(LSkill, selected_effect_events);
  COLUMN(int32_t, output);
  // The voice lists from here on may be empty, which gives voice 0; otherwise one entry is drawn
  // at random.
  COLUMN(LInt, select_voices);
  COLUMN(LInt, kill_voices);
  COLUMN(LInt, multi_kill_voices);
  COLUMN(LInt, level_up_voices);
  COLUMN(LInt, die_voices);
  COLUMN(MInt, suipian);
  COLUMN(MInt, robot_chaos_id);  // the AI of each difficulty
  COLUMN(MInt, robot_survive_id);
  COLUMN(float, wing_scale);
};

struct skin_data : LuaConfigData {
  TABLE(skin_data);
  COLUMN(int32_t, id);
  COLUMN(int32_t, hero_id);
  COLUMN(int32_t, model);
  COLUMN(int32_t, model_low);
  COLUMN(int32_t, cloth);
  COLUMN(int32_t, weapon);
  COLUMN(int32_t, skin_name);
  COLUMN(int32_t, skin_icon);
  COLUMN(int32_t, skin_type_icon);
  COLUMN(int32_t, hero_type);
  COLUMN(int32_t, effect_id);
  COLUMN(Text, combat_controller);
  COLUMN(Text, ui_controller);
  COLUMN(int32_t, events_type);
  COLUMN(Text, selected_effect_events);
  COLUMN(MInt, suipian);
  COLUMN(int32_t, icon_small);
};

struct robot_ai_control : LuaConfigData {
  TABLE(robot_ai_control);
  COLUMN(int32_t, id);
  COLUMN(int32_t, instance_id);
  // Must hold exactly two entries, or the row is skipped when a difficulty is chosen.
  COLUMN(LInt, grade);    // lowest and highest
  COLUMN(MInt, ai_rate);  // the weight of each difficulty
};

}  // namespace GameData
