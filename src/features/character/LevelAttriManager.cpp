#include "features/character/LevelAttriManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(LevelAttriManager)

void LevelAttriManager::OnLevelResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnLevelResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

void LevelAttriManager::QueryAvatarSimpleInfo(uint64_t dbid, int32_t context) {
  SCRIPTED(QueryAvatarSimpleInfo, dbid, context);
  NOT_YET();
}

}  // namespace Modules::Mgr
