#pragma once
#include "tables/Table.h"

// Tuning values as texts; helpers parse them.
namespace GameData {

struct global_params : LuaConfigData {
  TABLE(global_params);
  COLUMN(int32_t, id);
  COLUMN(Text, key);
  COLUMN(Text, value);
};

struct client_scene_param : LuaConfigData {
  TABLE(client_scene_param);
  COLUMN(int32_t, id);
  COLUMN(Text, key);
  COLUMN(Text, value);
};

}  // namespace GameData
