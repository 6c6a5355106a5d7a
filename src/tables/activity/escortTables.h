#pragma once
#include "tables/Table.h"

namespace GameData {

// One row per band of player levels.
struct escort : LuaConfigData {
  TABLE(escort);
  COLUMN(int32_t, id);
  COLUMN(LInt, level);
  COLUMN(int32_t, reward1);
  COLUMN(int32_t, reward2);
  COLUMN(int32_t, reward3);
  COLUMN(int32_t, reward4);
};

// One row per escort type that costs items to start.
struct escort_quality : LuaConfigData {
  TABLE(escort_quality);
  COLUMN(int32_t, id);
  COLUMN(int32_t, item);
  COLUMN(int32_t, item_num);
};

}  // namespace GameData
