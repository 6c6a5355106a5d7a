/*
 * Declares static lookups for three kinds of territory boss, one helper class per table. Each
 * helper passes itself to TerritoryBosses as the template argument, so the base is a separate type
 * for each of them.
 */
#pragma once
#include "tables/boss/BossFamily.h"
#include "tables/boss/territoryBossTables.h"

namespace GameData {

// GetBossConfig of an unknown boss is none, after an entry in the log.

class lingdi_boss_helper : public TerritoryBosses<lingdi_boss_helper> {
  // Has no GetRankPersonal, since lingdi_boss has no column for it.
  CLASS(lingdi_boss_helper, Object);
  static Ref<lingdi_boss> GetBossConfig(int32_t id);
  static std::string GetBossDescript(int32_t id);
};

class cross_lingdi_boss_helper : public TerritoryBosses<cross_lingdi_boss_helper> {
  CLASS(cross_lingdi_boss_helper, Object);
  static Ref<cross_lingdi_boss> GetBossConfig(int32_t id);
  static std::string GetBossDescript(int32_t id);
  static int32_t GetRankPersonal(int32_t id);
};

class cross_territory_season_boss_helper : public TerritoryBosses<cross_territory_season_boss_helper> {
  CLASS(cross_territory_season_boss_helper, Object);
  static Ref<cross_territory_season_boss> GetBossConfig(int32_t id);
  static std::string GetBossDescript(int32_t id);
  // Reads player_score, as this table has no rank_personal column.
  static int32_t GetRankPersonal(int32_t id);
};

}  // namespace GameData
