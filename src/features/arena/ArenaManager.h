#pragma once
#include "features/FeatureManager.h"
#include "protocol/arena.h"

namespace Modules::Mgr {

// The arena. The server decides its fights.
class ArenaManager : public FeatureManager, public Singleton<ArenaManager> {
  CLASS(ArenaManager, FeatureManager);
  SENDER(RPC, "arena_req");
  void RequireArenaInfo();
  void RequireRefreshAreanPlayerInfo();      // other opponents
  void RequireArenaChallenge(int32_t rank);  // of the opponent
  void RequireBuyChallengeTime(int32_t buyTimes);
  void OnArenaResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);

 private:
  void onBought(const Ref<PbArenaBuyTimesResp>& bought);
};

}  // namespace Modules::Mgr

using Modules::Mgr::ArenaManager;
