/*
 * Describes EffectCfgData and opens its constructor from row and time.
 */
#include "tables/season/EffectCfgData.h"

#include "kernel/Method.h"

namespace GameData {
DESCRIBE(EffectCfgData)
OPEN_NEW(EffectCfgData, const Ref<cross_territory_season_icon_effect>&, int64_t);
}  // namespace GameData
