/*
 * Sends the player's title requests to the server and spreads its answers. OnTitleResp receives
 * them: it hands payloads to TitleData first and then triggers events, from which the views redraw
 * themselves. Some answers need no more than a title's id and go out as an event at once. A gained
 * title also leads to a tip, and GetAndShowTip takes the waiting tips from a queue, one at each
 * call.
 */
#include "features/character/titles/TitleManager.h"

#include "core/action_config.h"
#include "core/ExtensionUtil.h"
#include "core/time/TimerHeap.h"
#include "events/EventDispatcher.h"
#include "events/TitleEvents.h"
#include "features/character/titles/TitleData.h"
#include "kernel/Method.h"
#include "tables/social/titleHelpers.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/UIManager.h"
#include "world/player/ofPlayer.h"

namespace Modules::Mgr {

DESCRIBE(TitleManager)

void TitleManager::RequestTitleBag() {
  SCRIPTED(RequestTitleBag);
  RpcCall(ACTION_TITLE_QUERY, {});
}
void TitleManager::RequestUseTitle(uint32_t titleId) {
  SCRIPTED(RequestUseTitle, titleId);
  RpcCall(ACTION_TITLE_EQUIP, {titleId});
}
void TitleManager::RequestUnuseTitle() {
  SCRIPTED(RequestUnuseTitle);
  RpcCall(ACTION_TITLE_UNEQUIP, {});
}
void TitleManager::RequestCheckTitle(uint32_t titleId) {
  SCRIPTED(RequestCheckTitle, titleId);
  RpcCall(ACTION_TITLE_CHECK_MARK, {titleId});
}
void TitleManager::QueryMarriageProgress() {
  SCRIPTED(QueryMarriageProgress);
  RpcCall(ACTION_TITLE_QUERY_MARRIAGE_PROGRESS, {});
}
void TitleManager::QueryAlliancePostTitle() {
  SCRIPTED(QueryAlliancePostTitle);
  RpcCall(ACTION_TITLE_QUERY_ALLIANCE_POST_TITLE, {});
}

// AddTitle comes before the event because listeners such as the detail view read the state from
// TitleData while they handle it. A title without a row in the table is still added but gets no
// tip.
static void onGained(const Ref<PbTitleInfo>& title) {
  const auto id = int32_t(title->title_id);
  ofPlayer<TitleData>()->AddTitle(title);
  EventDispatcher::TriggerEvent(TitleEvents::UpdateTitleData, id);
  if (const auto row = GameData::title_helper::GetConfig(id))
    TitleManager::Instance()->ShowTip(ExtensionUtil::ToLanguage(row->name()));
}

void TitleManager::OnTitleResp(uint32_t actionId, uint32_t errorId, int32_t specialCode, const Bytes& bytes) {
  SCRIPTED(OnTitleResp, actionId, errorId, specialCode, bytes);
  // These answers trigger their events before errorId is looked at, so listeners also hear of a
  // request that failed.
  switch (action_config(actionId)) {
    case ACTION_TITLE_EQUIP:
    case ACTION_TITLE_UNEQUIP:
    case ACTION_TITLE_TIMEOUT: return EventDispatcher::TriggerEvent(TitleEvents::UpdateTitleData, specialCode);
    case ACTION_TITLE_QUERY_ALLIANCE_POST_TITLE:
      return EventDispatcher::TriggerEvent(TitleEvents::ACTION_TITLE_QUERY_ALLIANCE_POST_TITLE, specialCode);
    default: break;
  }
  // From here on the answers change TitleData, so a failed one must not get through.
  if (errorId != 0) return;
  if (actionId == uint32_t(ACTION_TITLE_CHECK_MARK)) return ofPlayer<TitleData>()->UpdateTitleState(specialCode);
  dispatch(actionId, bytes,
           {{ACTION_TITLE_QUERY,
             [](const Ref<PbTitleList>& list) {
               ofPlayer<TitleData>()->Fill(list);
               EventDispatcher::TriggerEvent(TitleEvents::InitTitleData);
             }},
            {ACTION_TITLE_GAIN, &onGained},
            {ACTION_TITLE_QUERY_MARRIAGE_PROGRESS, [](const Ref<PbMarriageTitles>& progress) {
               ofPlayer<TitleData>()->UpdateMarriageTitleInfo(progress);
               EventDispatcher::TriggerEvent(TitleEvents::ACTION_TITLE_QUERY_MARRIAGE_PROGRESS);
             }}});
}

// ---- tips

void TitleManager::ShowTip(const std::string& title_name) { SCRIPTED(ShowTip, title_name); }

void TitleManager::GetAndShowTip() {
  SCRIPTED(GetAndShowTip);
  if (_tipQueue->size() == 0) return RemoveShowTipsTimer();
  // A copy, since the erase below moves the next tip into this slot.
  const std::string oldest = (*_tipQueue)[0];
  _tipQueue->items.erase(_tipQueue->items.begin());
  UIManager::Instance()->ShowPanel(PanelName::TitleObtainTips, oldest);
}

void TitleManager::RemoveShowTipsTimer() {
  SCRIPTED(RemoveShowTipsTimer);
  // The id is cleared as it is handed over, so a second call can't pass the same timer again.
  TimerHeap::DelTimer(std::exchange(_timeId, 0));
}

}  // namespace Modules::Mgr
