#include "items/BagManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(BagManager)

void BagManager::RequestInitPkgData() {
  SCRIPTED(RequestInitPkgData);
  NOT_YET();
}

void BagManager::OnItemResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnItemResp, actionId, errorId, bytes);
  NOT_YET();
}

void BagManager::FreshBagRoleName() {
  SCRIPTED(FreshBagRoleName);
  NOT_YET();
}
