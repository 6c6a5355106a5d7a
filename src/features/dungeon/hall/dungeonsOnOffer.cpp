/*
 * Answers from the player's CopyData which dungeons of a chapter type suit his level, and what
 * level and stars belong to each.
 */
#include "features/dungeon/hall/dungeonsOnOffer.h"

#include "tables/instance/instanceTables.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleCopy {

bool wasLastToldOf(int32_t chapterType) {
  const auto answer = ofPlayer<CopyData>()->pbMissionTypeInfoResp;
  return answer && int32_t(answer->mission_type) == chapterType;
}

std::vector<Ref<SingleCopyData>> dungeonsOnOffer(int32_t chapterType) {
  const auto all = ofPlayer<CopyData>()->instTypeDict->entries.get(chapterType);
  if (!all) return {};
  const int32_t level = PlayerAvatar::Player()->level();
  std::vector<Ref<SingleCopyData>> listed;
  for (const auto& [id, dungeon] : *all) {
    // Both ends count: a band of 30 to 49 lists the dungeon at 30 and at 49, but not at 50. A
    // shorter band never lists it.
    const auto& band = dungeon->inst->show_level()->items;
    if (band.size() >= 2 && band[0] <= level && level <= band[1]) listed.push_back(dungeon);
  }
  return listed;
}

int32_t levelNeededFor(const SingleCopyData& dungeon) {
  const auto& limits = dungeon.inst->level_limit()->items;
  return limits.empty() ? 0 : limits[0];
}

uint32_t starsOf(const SingleCopyData& dungeon) { return dungeon.info ? dungeon.info->star : 0; }

}  // namespace ModuleCopy
