#pragma once
#include "tables/season/EffectCfgData.h"

namespace GameData {

// The effect on the season's door: at times of the season and of each day, and once for some levels. No effect is the
// empty text.
class cross_territory_season_icon_effect_helper : public Object {
  CLASS(cross_territory_season_icon_effect_helper, Object);
  using Effect = Ref<cross_territory_season_icon_effect>;
  STATIC_FIELD(RowList<EffectCfgData>, timeStampList);  // by time; the daily ones for today and tomorrow
  STATIC_FIELD(Ref<ById<Effect>>, lvParticleDict);
  static void InitTimeRange(bool isReset);
  static std::string GetParticlePath(int64_t timeStamp);     // forgets the times that are over
  static std::string GetLvUpParticlePath(int32_t playerLv);  // of the highest level that the player has not seen yet
  static void RecordLvParticle(int32_t playerLv);            // he has seen them up to this one
  static void GetCfgAllTimpStamp(const Effect& cfg);         // adds its times to the list
};

class season_helper : public Object {
  CLASS(season_helper, Object);
  static int32_t GetRewardId(int32_t seasonId, int32_t gradeLevel);  // 0: none
};

}  // namespace GameData
