#pragma once
#include "kernel/List.h"
#include "protocol/arena.h"

namespace Modules::Data {

// The player's place in the arena, and whom he may challenge. It knows nothing before the arena is opened.
class ArenaDataManager : public Object {
  CLASS(ArenaDataManager, Object);
  using Opponents = List<Ref<PbArenaInfo>>;
  FIELD(0, int32_t, MyRank);
  FIELD(0, int32_t, LeftTime);                              // challenges
  FIELD(0, int32_t, CanBuyTime);                            // more of them
  FIELD(0, Ref<Opponents>, PlayerList, make<Opponents>());  // the best first
  void UpdateArenaInfo(const Ref<PbArenaInfoResp>& arenaInfo);
  void UpdateArenaPlayerList(const Ref<PbArenaFreshResp>& playerListInfo);
  int32_t PlayerSortFun(const Ref<PbArenaInfo>& pb1, const Ref<PbArenaInfo>& pb2);

 private:
  void setOpponents(std::vector<Ref<PbArenaInfo>> opponents);
};

}  // namespace Modules::Data

using Modules::Data::ArenaDataManager;
