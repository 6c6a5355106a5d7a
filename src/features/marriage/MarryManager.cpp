#include "features/marriage/MarryManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(MarryManager)

void MarryManager::InitRequire() {
  SCRIPTED(InitRequire);
  requestBaby(ACTION_BABY_INFO_REQ);
}

void MarryManager::BabyResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(BabyResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

void MarryManager::OnMarriageResp(uint32_t actionId, uint32_t errorId, uint64_t code, const Bytes& bytes,
                                  const Ref<LuaTable>& table) {
  SCRIPTED(OnMarriageResp, actionId, errorId, code, bytes, table);
  NOT_YET();
  showsError(errorId, bytes);
}

void MarryManager::HeartLockUseRequire(int32_t gridPosition, int32_t itemId) {
  SCRIPTED(HeartLockUseRequire, gridPosition, itemId);
  NOT_YET();
}

void MarryManager::MarriageWeddingNotify() { NOT_YET(); }
void MarryManager::MarriageQueryFereInfo() { NOT_YET(); }
void MarryManager::MarriageGetBoxInfo() { NOT_YET(); }

}  // namespace Modules::Mgr
