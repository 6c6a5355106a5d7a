/*
 * Declares the rows that sound_helper, music_helper and ui_audio_helper read, along with two
 * tables on sound control.
 */
#pragma once
#include "tables/Table.h"

// Sounds and music.
namespace GameData {

struct sound : LuaConfigData {
  TABLE(sound);
  COLUMN(int32_t, id);
  COLUMN(int32_t, loop);
  COLUMN(Text, path);
  COLUMN(int32_t, priority);
  COLUMN(int32_t, reset);
};

struct music : LuaConfigData {
  TABLE(music);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, audioNum);
  COLUMN(int32_t, volume);
  COLUMN(Text, path);
};

// path is matched as a part of a control's path, and audio is the answer, so the order of the rows
// matters.
struct ui_audio : LuaConfigData {
  TABLE(ui_audio);
  COLUMN(int32_t, id);
  COLUMN(Text, path);
  COLUMN(Text, audio);
};

struct sound_control : LuaConfigData {
  TABLE(sound_control);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(LInt, daily_activity);
  COLUMN(LInt, instance_type);
  COLUMN(LInt, sound_way);
  COLUMN(int32_t, panel);
  COLUMN(int32_t, task);
  COLUMN(int32_t, model);
  COLUMN(LInt, channal);
  COLUMN(LInt, platform);
};

struct sound_way : LuaConfigData {
  TABLE(sound_way);
  COLUMN(int32_t, id);
  // The underscore at the end keeps the accessor from bearing the name of its struct, which C++
  // reserves for constructors.
  COLUMN(Text, sound_way_);
};

}  // namespace GameData
