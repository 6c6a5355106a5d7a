/*
 * Declares the row types of the text tables, each derived from LuaConfigData: a TABLE line with
 * the type's own name, then its columns. Every row type has an int32_t id column. The first two
 * number their columns by hand through STORED, while the others give COLUMN just a type and a
 * name. The types hold no logic of their own.
 */
#pragma once
#include "tables/Table.h"

// What players read: texts, tips and their looks.
namespace GameData {

struct chinese : LuaConfigData {
  TABLE(chinese);
  STORED(1, int32_t, id);
  STORED(2, Text, content);
  STORED(3, MInt, relationship);
};

// The numbers run from 1 to 10 without a gap, in the order of the lines.
struct system_info : LuaConfigData {
  TABLE(system_info);
  STORED(1, int32_t, id);
  STORED(2, Text, descript);
  STORED(3, LInt, type);
  STORED(4, N, follow);
  STORED(5, int32_t, p);
  STORED(6, int32_t, subsystem);
  STORED(7, Text, cdm);
  STORED(8, int32_t, desc);
  STORED(9, int32_t, super_link_color);
  STORED(10, MInt, relationship);
};

struct system_info_extend : LuaConfigData {
  TABLE(system_info_extend);
  COLUMN(int32_t, id);
  COLUMN(int32_t, season_desc);
  COLUMN(Text, season_descript);
  COLUMN(N, season_follow);
};

struct season_chinese : LuaConfigData {
  TABLE(season_chinese);
  COLUMN(int32_t, id);
  COLUMN(int32_t, chinese_id);
};

struct multi_language_model : LuaConfigData {
  TABLE(multi_language_model);
  COLUMN(int32_t, id);
  COLUMN(M, multi_model_map);
};

struct fx_id_lang : LuaConfigData {
  TABLE(fx_id_lang);
  COLUMN(int32_t, id);
  COLUMN(int32_t, tw);
  COLUMN(int32_t, kr);
};

// Watch the types when reading: scale is an LFloat, while ini_scale and transparency_rate are
// single floats.
struct inexact_enunciation : LuaConfigData {
  TABLE(inexact_enunciation);
  COLUMN(int32_t, id);
  COLUMN(LInt, type);
  COLUMN(int32_t, origin_hight);
  COLUMN(int32_t, origin_offset);
  COLUMN(int32_t, sit_time);
  COLUMN(LFloat, angle_offset);
  COLUMN(int32_t, fly_time);
  COLUMN(int32_t, fly_end);
  COLUMN(int32_t, rise_time);
  COLUMN(int32_t, rise_speed);
  COLUMN(int32_t, rise_remain_time);
  COLUMN(int32_t, disappear_time);
  COLUMN(float, transparency_rate);
  COLUMN(LFloat, scale);
  COLUMN(float, ini_scale);
  COLUMN(LFloat, angle_limit_left);
  COLUMN(LFloat, angle_limit_right);
  COLUMN(int32_t, speed);
  COLUMN(int32_t, remain_time);
};

// The switches bold, italic and underline are int32_t and not bool, and color is a Text, unlike
// the three numbers in the color table.
struct font_style : LuaConfigData {
  TABLE(font_style);
  COLUMN(int32_t, id);
  COLUMN(Text, color);
  COLUMN(int32_t, size);
  COLUMN(int32_t, bold);
  COLUMN(int32_t, italic);
  COLUMN(int32_t, underline);
};

struct color : LuaConfigData {
  TABLE(color);
  COLUMN(int32_t, id);
  COLUMN(int32_t, r);
  COLUMN(int32_t, g);
  COLUMN(int32_t, b);
};

struct quality_color : LuaConfigData {
  TABLE(quality_color);
  COLUMN(int32_t, id);
  COLUMN(Text, color);
};

struct special_character : LuaConfigData {
  TABLE(special_character);
  COLUMN(int32_t, id);
  COLUMN(Text, language);
  COLUMN(Text, name_special_character);
  COLUMN(Text, no_name_special_character);
};

}  // namespace GameData
