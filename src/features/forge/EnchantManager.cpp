#include "features/forge/EnchantManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(EnchantManager)

void EnchantManager::OnEnchantResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnEnchantResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

}  // namespace Modules::Mgr
