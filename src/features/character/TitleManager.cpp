#include "features/character/TitleManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(TitleManager)

void TitleManager::RequestTitleBag() {
  SCRIPTED(RequestTitleBag);
  request(ACTION_TITLE_QUERY);
}

void TitleManager::OnTitleResp(uint32_t actionId, uint32_t errorId, int32_t specialCode, const Bytes& bytes) {
  SCRIPTED(OnTitleResp, actionId, errorId, specialCode, bytes);
  NOT_YET();
}

}  // namespace Modules::Mgr
