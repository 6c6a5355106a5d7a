#include "features/territory/ManorManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(ManorManager)

void ManorManager::TerritoryHegemonyOpenReq() {
  SCRIPTED(TerritoryHegemonyOpenReq);
  request(ACTION_TERRITORY_HEGEMONY_REQ);
}

void ManorManager::TerritoryTreasureOpenReq() {
  SCRIPTED(TerritoryTreasureOpenReq);
  request(ACTION_TERRITORY_TREASURE_REQ);
}

void ManorManager::OnTerritoryResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnTerritoryResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

}  // namespace Modules::Mgr
