#pragma once
#include "tables/Table.h"

// Seasons across servers.
namespace GameData {

struct cross_territory_season_icon_effect : LuaConfigData {
  TABLE(cross_territory_season_icon_effect);
  COLUMN(int32_t, id);
  COLUMN(int32_t, condition_type);
  COLUMN(LInt, condition);
  COLUMN(Text, effect_path);
  COLUMN(int32_t, pre_add_time);
  COLUMN(int32_t, effect_time);
  COLUMN(int32_t, effect_delete_con);
};

}  // namespace GameData
