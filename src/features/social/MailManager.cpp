#include "features/social/MailManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(MailManager)

void MailManager::RequestMailList(uint64_t avatar_dbid) {
  SCRIPTED(RequestMailList, avatar_dbid);
  request(ACTION_APPLY_MAILS_REQ);
}

void MailManager::onMailResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(onMailResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

}  // namespace Modules::Mgr
