/*
 * Asks the server for a short account of another player and hands the answer on as an event.
 * QueryAvatarSimpleInfo only sends the request; the message arrives later in OnLevelResp, so
 * whoever asked has to listen for the event.
 */
#include "features/character/LevelAttriManager.h"

#include "core/action_config.h"
#include "core/ExtensionUtil.h"
#include "events/EventDispatcher.h"
#include "events/LevelAttriEvents.h"
#include "kernel/Method.h"
#include "ui/panels/PanelName.h"

namespace Modules::Mgr {

DESCRIBE(LevelAttriManager)

void LevelAttriManager::QueryAvatarSimpleInfo(uint64_t dbid, int32_t context) {
  SCRIPTED(QueryAvatarSimpleInfo, dbid, context);
  RpcCall(ACTION_LEVEL_QUERY_AVATAR_SIMPLE_INFO, {dbid, context});
}

ANSWER(OnLevelResp, LevelAttriManager, OnLevelResp)
void LevelAttriManager::OnLevelResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnLevelResp, actionId, errorId, bytes);
  // Pairs an action with the handler of its message; the type of the handler's parameter names the
  // message expected.
  answer(actionId, errorId, bytes,
         {{ACTION_LEVEL_QUERY_AVATAR_SIMPLE_INFO, [](const Ref<PbSimpleAvatarInfo>& info) {
             EventDispatcher::TriggerEvent(LevelAttriEvents::ACTION_LEVEL_QUERY_AVATAR_SIMPLE_INFO, info);
           }}});
  // The menu about a player waits for the answer.
  if (errorId != 0 && action_config(actionId) == ACTION_LEVEL_QUERY_AVATAR_SIMPLE_INFO) ExtensionUtil::Close(PanelName::Interaction);
}

}  // namespace Modules::Mgr
