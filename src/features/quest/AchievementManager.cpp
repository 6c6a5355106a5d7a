/*
 * Sends the request for the achievement info, which carries no arguments, and passes a response's
 * action id, error id and bytes on to `answer`.
 */
#include "features/quest/AchievementManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(AchievementManager)

void AchievementManager::RequestAchievementInfo() {
  SCRIPTED(RequestAchievementInfo);
  request(ACTION_ACHIEVEMENT_INFO_REQ);
}

void AchievementManager::AchievementResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(AchievementResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

}  // namespace Modules::Mgr
