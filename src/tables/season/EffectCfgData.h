#pragma once
#include "tables/season/seasonTables.h"

namespace GameData {

// An effect on the icon of the season, with its time.
class EffectCfgData : public Object {
  CLASS(EffectCfgData, Object);
  FIELD(0, Ref<cross_territory_season_icon_effect>, cfgData);
  FIELD(0, int64_t, time);
  EffectCfgData(const Ref<cross_territory_season_icon_effect>& cfg, int64_t time) : cfgData(cfg), time(time) {}
};

}  // namespace GameData
