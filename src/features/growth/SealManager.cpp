/*
 * Turns calls about seals into requests to the server and takes the answers in OnSignetResp. A
 * request carries either its action id alone or a table built from the chosen stacks.
 */
#include "features/growth/SealManager.h"

#include "core/LuaTable.h"
#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(SealManager)

void SealManager::RequireSealSoulInfo() {
  SCRIPTED(RequireSealSoulInfo);
  request(ACTION_SOUL_REQ);
}

void SealManager::OnSignetResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnSignetResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

void SealManager::RequireSealResolve(const ItemStacks& sealDataList) {
  SCRIPTED(RequireSealResolve, sealDataList);
  const auto itemsByCell = make<LuaTable>();
  // The cell is the key, since two seals may share an id: id 7 in cells 3 and 5 gives {3: 7, 5:
  // 7}. The loop walks a copy of the items, so a change to the list meanwhile cannot upset it.
  for (const auto& seal : std::vector(sealDataList->items)) itemsByCell->Add(seal->GridPosition(), seal->Id());
  request(ACTION_SIGNET_BREAK_REQ, itemsByCell);
}

void SealManager::RequireSealEquip(int32_t equipPosition, int32_t sealId, int32_t sealIndex) {
  SCRIPTED(RequireSealEquip, equipPosition, sealId, sealIndex);
  NOT_YET();
}

void SealManager::RequireSealUndress(int32_t equipPosition, int32_t sealId) {
  SCRIPTED(RequireSealUndress, equipPosition, sealId);
  NOT_YET();
}

}  // namespace Modules::Mgr
