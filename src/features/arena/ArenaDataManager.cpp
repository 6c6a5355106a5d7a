#include "features/arena/ArenaDataManager.h"

#include "kernel/Method.h"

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

void ArenaDataManager::setOpponents(std::vector<Ref<PbArenaInfo>> opponents) {
  std::ranges::stable_sort(opponents, {}, [](const auto& opponent) { return opponent->ranking; });
  PlayerList = make<Opponents>(std::move(opponents));
}

}  // namespace Modules::Data
