/*
 * Stores what the server says about the player's place, his challenges and his opponents. Both
 * updates end in setOpponents, which sorts the list and replaces PlayerList as a whole; the update
 * for a fresh list leaves the challenge counts as they were.
 */
#include "features/arena/ArenaDataManager.h"

#include "kernel/Method.h"
#include "kernel/sort.h"

namespace Modules::Data {

DESCRIBE(ArenaDataManager)

void ArenaDataManager::UpdateArenaInfo(const Ref<PbArenaInfoResp>& arenaInfo) {
  SCRIPTED(UpdateArenaInfo, arenaInfo);
  MyRank = int32_t(arenaInfo->ranking);
  LeftTime = int32_t(arenaInfo->times);
  CanBuyTime = int32_t(arenaInfo->buy_times);
  setOpponents(arenaInfo->rank_info);
}

void ArenaDataManager::UpdateArenaPlayerList(const Ref<PbArenaFreshResp>& playerListInfo) {
  SCRIPTED(UpdateArenaPlayerList, playerListInfo);
  MyRank = int32_t(playerListInfo->ranking);
  setOpponents(playerListInfo->rank_info);
}

// Below 0: the first one comes first.
int32_t ArenaDataManager::PlayerSortFun(const Ref<PbArenaInfo>& pb1, const Ref<PbArenaInfo>& pb2) {
  SCRIPTED(PlayerSortFun, pb1, pb2);
  // Places 3 and 7 give -4, so 3 comes first; equal places give 0, and the stable sort keeps their
  // order.
  return int32_t(pb1->ranking - pb2->ranking);
}

void ArenaDataManager::setOpponents(std::vector<Ref<PbArenaInfo>> opponents) {
  sortStable(opponents, [this](const auto& a, const auto& b) { return PlayerSortFun(a, b); });
  PlayerList = make<Opponents>(std::move(opponents));
}

}  // namespace Modules::Data
