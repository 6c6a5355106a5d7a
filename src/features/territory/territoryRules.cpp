/*
 * Small rules on opening hours, kinds of bosses and numbers from the wire, without state of their
 * own.
 */
#include "features/territory/territoryRules.h"

#include "core/GameOfTheSeasonManager.h"
#include "core/time/TessikTimeUtil.h"
#include "tables/combat/monster_helper.h"

namespace territories {

bool isOpenNow(const Ref<List<int32_t>>& hours) {
  constexpr int32_t kMidnight = 2400;
  // Missing hours give no pair, so the answer is false.
  for (size_t i = 0; hours && i + 1 < hours->size(); i += 2) {
    const int32_t from = (*hours)[i], until = (*hours)[i + 1];
    // From 2200 until 200 is asked as 2200 to 2400 or 0 to 200.
    const bool isOpen = from > until
                            ? TessikTimeUtil::IsOpenTime(from, kMidnight) || TessikTimeUtil::IsOpenTime(0, until)
                            : TessikTimeUtil::IsOpenTime(from, until);
    if (isOpen) return true;
  }
  return false;
}

const BossKind& bossesOfServers() {
  return GameOfTheSeasonManager::IsInSeason() ? BossKind::seasonTerritory : BossKind::crossTerritory;
}

int32_t typeOfBoss(const BossKind& kind, const PbBossInfo& boss) {
  const auto id = int32_t(boss.boss_id);
  return kind.knows(id) ? GameData::monster_helper::GetMonsterType(kind.monster(id)) : 0;
}

// Cut before the cast: 3000000000 becomes 2147483647, not a negative number.
int32_t toInt(uint32_t number) { return int32_t(std::min<uint32_t>(number, INT32_MAX)); }

}  // namespace territories
