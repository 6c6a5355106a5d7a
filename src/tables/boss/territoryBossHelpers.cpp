/*
 * Looks up territory bosses in three tables and reads their descriptions and ranks. GetBossConfig
 * fetches the row, and the other getters go through it, so a missing id is logged there. A row
 * holds its description as a number, which ExtensionUtil::ToLanguage turns into text. The season
 * table supplies boss_desc and player_score where cross_lingdi_boss has describe and
 * rank_personal.
 */
#include "tables/boss/territoryBossHelpers.h"

#include "core/ExtensionUtil.h"
#include "tables/rules.h"

namespace GameData {

DESCRIBE(lingdi_boss_helper, cross_lingdi_boss_helper, cross_territory_season_boss_helper)

BY_ID(lingdi_boss_helper, GetBossConfig, lingdi_boss::table.orLog(id, "lingdi_boss.xml不包含{0}的配置项"))
BY_ID(lingdi_boss_helper, GetBossDescript, ExtensionUtil::ToLanguage(GetBossConfig(id)->describe()))

BY_ID(cross_lingdi_boss_helper, GetBossConfig,
      cross_lingdi_boss::table.orLog(id, "cross_lingdi_boss.xml不包含{0}的配置项"))
BY_ID(cross_lingdi_boss_helper, GetBossDescript, ExtensionUtil::ToLanguage(GetBossConfig(id)->describe()))
BY_ID(cross_lingdi_boss_helper, GetRankPersonal, GetBossConfig(id)->rank_personal())

BY_ID(cross_territory_season_boss_helper, GetBossConfig,
      cross_territory_season_boss::table.orLog(id, "cross_territory_season_boss.xml不包含{0}的配置项"))
BY_ID(cross_territory_season_boss_helper, GetBossDescript, ExtensionUtil::ToLanguage(GetBossConfig(id)->boss_desc()))
BY_ID(cross_territory_season_boss_helper, GetRankPersonal, GetBossConfig(id)->player_score())

}  // namespace GameData
