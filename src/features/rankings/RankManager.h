#pragma once
#include "features/FeatureManager.h"
#include "protocol/rankings.h"

namespace Modules::Mgr {

// Asks the server for rankings. Whoever shows one checks it: the answer brings the player's own place, and the list is
// asked for only when the server's is newer.
class RankManager : public FeatureManager, public Singleton<RankManager> {
  CLASS(RankManager, FeatureManager);
  SENDER(RPC, "rank_action_req");
  void RequestRankPlayerByRankType(int32_t rankType);
  void RequestCheckByRankType(int32_t rankType);
  void OnRankResp(uint32_t actionId, uint32_t errorId, const Bytes& byteArr);

 private:
  void onList(const Ref<PbRankInfoList>& list);
  void onChecked(const Ref<PbRankInfo>& place);
};

}  // namespace Modules::Mgr

using Modules::Mgr::RankManager;
