#include "features/dungeon/MissionManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(MissionManager)

void MissionManager::MissionTypeLevelReq(int32_t chapterType) {
  SCRIPTED(MissionTypeLevelReq, chapterType);
  request(ACTION_CLIENT_GET_MISSION_TYPE_LEVEL, chapterType);
}

void MissionManager::RequestAutoFight(bool isAuto) {
  SCRIPTED(RequestAutoFight, isAuto);
  request(ACTION_MISSION_SET_HANG_UP_FLAG, int32_t(isAuto));
}

void MissionManager::TeleportSpawnPoint() {
  SCRIPTED(TeleportSpawnPoint);
  request(ACTION_MISSION_CLIENT_TELEPORT_SPAWNPOINT);
}

void MissionManager::ClientRevive(int32_t reviveCount) {
  SCRIPTED(ClientRevive, reviveCount);
  request(ACTION_CLIENT_REVIVE_COST_ITME, reviveCount);
}

void MissionManager::ResponseMission(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(ResponseMission, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

void MissionManager::RequestBossList() { NOT_YET(); }

void MissionManager::RequestQuitMission() { NOT_YET(); }

}  // namespace Modules::Mgr
