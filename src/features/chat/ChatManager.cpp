#include "features/chat/ChatManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(ChatManager)

void ChatManager::OnChatResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnChatResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

}  // namespace Modules::Mgr
