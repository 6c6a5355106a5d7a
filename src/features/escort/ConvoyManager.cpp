/*
 * Sends the player's escort requests and turns the server's answers into stored state, panels and
 * events. The requests return nothing; answers arrive in EscortResp, which picks a handler by
 * action id. A handler updates ConvoyDataManager before it opens a panel or triggers an event,
 * because the views read their numbers from there.
 */
#include "features/escort/ConvoyManager.h"

#include "core/action_config.h"
#include "core/ExtensionUtil.h"
#include "events/ConvoyEvents.h"
#include "events/EventDispatcher.h"
#include "features/escort/ConvoyDataManager.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

namespace Modules::Mgr {

DESCRIBE(ConvoyManager)

void ConvoyManager::RequireConvoyTaskInfo() {
  SCRIPTED(RequireConvoyTaskInfo);
  RPC(ACTION_ESCORT_BASE_REQ, {});
}

void ConvoyManager::RequireConvoyTask(int32_t convoyType) {
  SCRIPTED(RequireConvoyTask, convoyType);
  RPC(paid(ACTION_ESCORT_PROCESS_REQ), {convoyType});
}

static void onBegun(const Ref<PbEscortProcessInfo>& begun) {
  ofPlayer<ConvoyDataManager>()->UpdateConvoyInfo(begun);
  ExtensionUtil::Close(PanelName::ConvoyTask);
  // Opened without a result, ConvoyPanel shows the running escort.
  ExtensionUtil::Show(PanelName::Convoy);
  EventDispatcher::TriggerEvent(ConvoyEvents::CONVONY_TASK_PROCESS);
}

static void onEnded(const Ref<PbEscortAccomplishInfo>& result) {
  ofPlayer<ConvoyDataManager>()->UpdateConvoyResult(result);
  // The same panel again, but with the result as its data, which makes it change over to the
  // rewards.
  ExtensionUtil::Show(PanelName::Convoy, result);
}

ANSWER(EscortResp, ConvoyManager, EscortResp)
void ConvoyManager::EscortResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(EscortResp, actionId, errorId, bytes);
  answer(actionId, errorId, bytes,
         {{ACTION_ESCORT_BASE_REQ,
           [](const Ref<PbEscortBaseInfo>& info) {
             ofPlayer<ConvoyDataManager>()->UpdateConvoyTaskInfo(info);
             EventDispatcher::TriggerEvent(ConvoyEvents::CONVONY_TASK_INFO_UPDATE);
           }},
          {ACTION_ESCORT_PROCESS_REQ, onBegun},
          {ACTION_ESCORT_ACCOMPLISH_RESP, onEnded}});
}

}  // namespace Modules::Mgr
