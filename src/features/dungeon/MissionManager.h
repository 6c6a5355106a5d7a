#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Entering and leaving dungeons, and what happens in them.
class MissionManager : public FeatureManager, public Singleton<MissionManager> {
  CLASS(MissionManager, FeatureManager);
  static constexpr Requests request{"mission_action_req"};
  void MissionTypeLevelReq(int32_t chapterType);
  void RequestAutoFight(bool isAuto);
  void TeleportSpawnPoint();
  void ClientRevive(int32_t reviveCount);
  void ResponseMission(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void RequestBossList();
  void RequestQuitMission();
};

}  // namespace Modules::Mgr

using Modules::Mgr::MissionManager;
