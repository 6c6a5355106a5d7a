/*
 * Sends the requests of the class change and routes their answers. Star data is stored in
 * VocationDataManager first and announced by an event afterwards, because the listeners read it
 * from there. A changed vocation ends in a restart of the game instead of a redraw.
 */
#include "features/vocation/ChangeVocationManager.h"

#include "core/action_config.h"
#include "events/ChangeVocationEvents.h"
#include "events/EventDispatcher.h"
#include "features/vocation/VocationDataManager.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "platform/PlatformSdkMgr.h"
#include "world/player/ofPlayer.h"

namespace Modules::Mgr {

DESCRIBE(ChangeVocationManager)

void ChangeVocationManager::SeniorChangeVocationInfoRequire(int32_t vocationLevel) {
  SCRIPTED(SeniorChangeVocationInfoRequire, vocationLevel);
  RpcCall(ACTION_VOCATION_SENIOR_CHANGE_INFO_REQ, {vocationLevel});
}
void ChangeVocationManager::SeniorChangeVocationStageCompleteRequire(int32_t vocationLevel, int32_t stageId) {
  SCRIPTED(SeniorChangeVocationStageCompleteRequire, vocationLevel, stageId);
  RpcCall(ACTION_VOCATION_SENIOR_CHANGE_LIGHTEN_REQ, {vocationLevel, stageId});
}
void ChangeVocationManager::SeniorChangeVocationCompleteRequire(int32_t vocationLevel) {
  SCRIPTED(SeniorChangeVocationCompleteRequire, vocationLevel);
  RpcCall(once(ACTION_VOCATION_SENIOR_CHANGE_ACCOMPLISH_REQ), {vocationLevel});
}
void ChangeVocationManager::RequestChangeVocation(int32_t vocation) {
  SCRIPTED(RequestChangeVocation, vocation);
  RpcCall(paid(ACTION_VOCATION_CHANGE_MASTER_ROLE_REQ), {vocation});
}

// The event names the level, so a view that has moved on to another level can ignore the answer.
static void setStars(const Ref<PbSeniorVocationChange>& stars) {
  ofPlayer<VocationDataManager>()->UpdateSeniorDataInfo(stars);
  EventDispatcher::TriggerEvent(ChangeVocationEvents::VOCATION_INFO_UPDATE, int32_t(stars->vocation_level));
}
// Stores the same message as setStars, but its event carries no level: the senior view redraws the
// level it shows, and an open tips panel redraws its star.
static void lightStar(const Ref<PbSeniorVocationChange>& stars) {
  ofPlayer<VocationDataManager>()->UpdateSeniorDataInfo(stars);
  EventDispatcher::TriggerEvent(ChangeVocationEvents::VOCATION_STAGE_UPDATE);
}

ANSWER(VocationChangeResp, ChangeVocationManager, VocationChangeResp)
void ChangeVocationManager::VocationChangeResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(VocationChangeResp, actionId, errorId, bytes);
  // The action id picks the handler. Completing a senior level has no entry here; the panels learn
  // of it by watching the player's level.
  answer(actionId, errorId, bytes,
         {{ACTION_VOCATION_SENIOR_CHANGE_INFO_REQ, &setStars},
          {ACTION_VOCATION_SENIOR_CHANGE_LIGHTEN_REQ, &lightStar},
          {ACTION_VOCATION_CHANGE_MASTER_ROLE_REQ, [] { PlatformSdkMgr::Instance->RestartGame(); }}});
}

}  // namespace Modules::Mgr
