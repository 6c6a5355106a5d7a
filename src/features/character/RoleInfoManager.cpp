#include "features/character/RoleInfoManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(RoleInfoManager)

void RoleInfoManager::RequestInitPkgData() {
  SCRIPTED(RequestInitPkgData);
  constexpr int32_t kEquipTypes = 4, kDressUpTypes = 6;
  for (const auto action : {ACTION_APPEARANCE_BASE_REQ, ACTION_APPEARANCE_CHANGELING_REQ})
    for (int32_t type = 1; type <= kEquipTypes; type++) requestAppearance(action, type);
  for (const auto action : {ACTION_FASHION_REQ, ACTION_FASHION_DECOMPOSE_LIST_REQ})
    for (int32_t type = 1; type <= kDressUpTypes; type++) requestFashion(action, type);
  requestRealm.plain(ACTION_REALM_REQ);
}

void RoleInfoManager::EquipmentResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(EquipmentResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

void RoleInfoManager::DressUpResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(DressUpResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

void RoleInfoManager::RealmResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(RealmResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

}  // namespace Modules::Mgr
