#include "features/forge/EquipManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(EquipManager)

void EquipManager::OnEquipResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnEquipResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

}  // namespace Modules::Mgr
