/*
 * Finds the step of a level-to-cap cell that the local player has reached, and passes the cap and
 * the hint for the next step on to callers. The player's level is read on each call, so a result
 * isn't meant to outlast a level-up.
 */
#include "tables/growth/growthRules.h"

#include "core/ExtensionUtil.h"
#include "world/player/PlayerAvatar.h"

namespace GameData {

LevelCap LevelCap::of(const Ref<IntIntDictionary>& caps) {
  ExtensionUtil::SortIntIntDictionary(caps, true);
  const int32_t playerLevel = PlayerAvatar::Player()->level();
  LevelCap found;
  // Relies on rising levels from the sort: the last step not above the player wins. With 10: 5,
  // 20: 8, 30: 12 and a player of level 25, cap ends as 8 and nextLevel as 30.
  for (const auto& [level, cap] : *caps) {
    if (level > playerLevel) {
      found.nextLevel = level;
      break;
    }
    found.cap = cap;
  }
  return found;
}

void LevelCap::tell(int32_t& limitNum, std::string& limitTips) const {
  constexpr int32_t kMoreAtLevel = 2382;
  if (cap) limitNum = *cap;
  if (nextLevel) limitTips = ExtensionUtil::ToLanguage(kMoreAtLevel, *nextLevel);
}

}  // namespace GameData
