/*
 * Sends the player's questions about the day's activities and takes in the answers. DailyResp
 * picks a handler by the action id; a handler stores what came in the player's DailyActivityData,
 * has the hints that depend on it worked out, and triggers its event after that, so that a
 * listener finds the data already new. Missed rewards live in a dictionary and a sorted list that
 * share their records and must change together. The return on another day stores nothing and leads
 * to a report on the desktop.
 */
#include "features/daily/DailyActivityManager.h"

#include "core/action_config.h"
#include "core/log/LoggerHelper.h"
#include "core/time/TessikTimeUtil.h"
#include "core/time/TimerHeap.h"
#include "events/DailyActivityEvents.h"
#include "events/EventDispatcher.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "net/paid.h"
#include "platform/desktop/PcSdkMgr.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Mgr {

DESCRIBE(DailyActivityManager)

Ref<DailyActivityData> DailyActivityManager::dailyData() const {
  GETTER(dailyData);
  return ofPlayer<DailyActivityData>();
}

// ---- requests

void DailyActivityManager::DailyBaseReq(int32_t type) {
  SCRIPTED(DailyBaseReq, type);
  RpcCall(ACTION_DAILY_BASE_REQ, {type});
}

void DailyActivityManager::DailyCalendarReq() {
  SCRIPTED(DailyCalendarReq);
  RpcCall(ACTION_DAILY_CALENDAR_REQ, {});
}

void DailyActivityManager::DailyAppearanceReq() {
  SCRIPTED(DailyAppearanceReq);
  RpcCall(ACTION_DAILY_APPEARANCE_REQ, {});
}

// The answer has the same type as that of DailyAppearanceReq, but goes to onVitalityLevelRaised,
// whose own event lets a listener tell a raise from a plain reading.
void DailyActivityManager::DailyAppearancePromoteReq() {
  SCRIPTED(DailyAppearancePromoteReq);
  RpcCall(ACTION_DAILY_APPEARANCE_PROMOTE_REQ, {});
}

void DailyActivityManager::GetDailyTimeLimitActivityReq() {
  SCRIPTED(GetDailyTimeLimitActivityReq);
  RpcCall(ACTION_DAILY_TIME_LIMIT_ACTIVITY_RESP, {});
}

void DailyActivityManager::GetVitalityRewardReq(int32_t id) {
  SCRIPTED(GetVitalityRewardReq, id);
  RpcCall(once(ACTION_DAILY_AWARD_VITALITY_REWARD_REQ), {id});
}

void DailyActivityManager::RewardFindbackInfo() {
  SCRIPTED(RewardFindbackInfo);
  RpcCall(ACTION_DAILY_RETRIEVE_BASE_REQ, {});
}

void DailyActivityManager::FindbackReward(int32_t activityId, int32_t costType, int32_t count) {
  SCRIPTED(FindbackReward, activityId, costType, count);
  // foundBack_ may hold the question back. onFoundBack takes the activity out of it when the
  // answer comes, and DailyResp tells it of a refusal; both are needed before the activity can be
  // asked for again.
  if (foundBack_.mayAsk(activityId)) RpcCall(paid(ACTION_DAILY_RETRIEVE_REWARD_REQ), {activityId, costType, count});
}

void DailyActivityManager::OnceFindBackReward(int32_t costType) {
  SCRIPTED(OnceFindBackReward, costType);
  RpcCall(paid(ACTION_DAILY_RETRIEVE_ALL_REQ), {costType});
}

// ---- answers

ANSWER(DailyResp, DailyActivityManager, DailyResp)
void DailyActivityManager::DailyResp(uint32_t actionId, uint32_t errorId, const Bytes& byteData) {
  SCRIPTED(DailyResp, actionId, errorId, byteData);
  // A refusal has to be told here, since onFoundBack releases an activity by the record in a
  // proper answer, and an error offers just its number.
  if (errorId != 0 && actionId == uint32_t(ACTION_DAILY_RETRIEVE_REWARD_REQ)) foundBack_.onRefused();
  answer(actionId, errorId, byteData,
         {{ACTION_DAILY_BASE_REQ, &DailyActivityManager::onPage},
          {ACTION_DAILY_CALENDAR_REQ, &DailyActivityManager::onCalendar},
          {ACTION_DAILY_APPEARANCE_REQ, &DailyActivityManager::onVitalityLevel},
          {ACTION_DAILY_APPEARANCE_PROMOTE_REQ, &DailyActivityManager::onVitalityLevelRaised},
          {ACTION_DAILY_UPDATE_RESP, &DailyActivityManager::onProgress},
          {ACTION_DAILY_TIME_LIMIT_ACTIVITY_RESP, &DailyActivityManager::onTimedOpening},
          {ACTION_DAILY_HINT_RESP, &DailyActivityManager::onHints},
          {ACTION_DAILY_AWARD_VITALITY_REWARD_REQ, &DailyActivityManager::onVitalityReward},
          {ACTION_DAILY_RETRIEVE_BASE_REQ, &DailyActivityManager::onFindBackList},
          {ACTION_DAILY_RETRIEVE_UPDATE_RESQ, &DailyActivityManager::onFindBackList},
          {ACTION_DAILY_RETRIEVE_ALL_REQ, &DailyActivityManager::onFindBackList},
          {ACTION_DAILY_RETRIEVE_REWARD_REQ, &DailyActivityManager::onFoundBack},
          {ACTION_DAILY_ANOTHER_DAY_RESP, &DailyActivityManager::onAnotherDay}});
}

void DailyActivityManager::onPage(const Ref<PbDailyBaseInfo>& page) {
  dailyData()->pbDailyBaseInfo = page;
  dailyData()->CheckDailyVitalityfullWithDailyBaseInfo(page);
  EventDispatcher::TriggerEvent(DailyActivityEvents::ACTION_DAILY_BASE_REQ);
}

void DailyActivityManager::onCalendar(const Ref<PbDailyCalendarInfo>& calendar) {
  dailyData()->pbDailyCalendarInfo = calendar;
  dailyData()->UpdateDailyCalendarInfo(calendar);
  EventDispatcher::TriggerEvent(DailyActivityEvents::ACTION_DAILY_CALENDAR_REQ);
}

void DailyActivityManager::onVitalityLevel(const Ref<PbDailyAppearanceInfo>& level) {
  dailyData()->pbDailyAppearanceInfo = level;
  dailyData()->UpdateAppearanceUpTips(level);
  EventDispatcher::TriggerEvent(DailyActivityEvents::ACTION_DAILY_APPEARANCE_REQ);
}

void DailyActivityManager::onVitalityLevelRaised(const Ref<PbDailyAppearanceInfo>& level) {
  dailyData()->pbDailyAppearanceInfo = level;
  dailyData()->UpdateAppearanceUpTips(level);
  EventDispatcher::TriggerEvent(DailyActivityEvents::ACTION_DAILY_APPEARANCE_PROMOTE_REQ);
}

void DailyActivityManager::onProgress(const Ref<PbDailyActivityData>& progress) {
  dailyData()->pbDailyActivityData = progress;
  // The page may not have come yet; then only the progress itself is stored. Otherwise the
  // matching row of the stored page takes over process and vitality, or the page would go on
  // showing the old numbers.
  if (const auto page = dailyData()->pbDailyBaseInfo)
    for (const auto& activity : page->dailyActivityData)
      if (activity->daily_id == progress->daily_id) {
        activity->process = progress->process;
        activity->vitality = progress->vitality;
      }
  dailyData()->CheckDailyVitalityfull(progress);
  EventDispatcher::TriggerEvent(DailyActivityEvents::ACTION_DAILY_UPDATE_RESP);
}

void DailyActivityManager::onTimedOpening(const Ref<PbDailyLimitInfo>& opening) {
  dailyData()->pbDailyLimitInfo = opening;
  dailyData()->UpdateLimitOpenTips(opening);
  EventDispatcher::TriggerEvent(DailyActivityEvents::ACTION_DAILY_TIME_LIMIT_ACTIVITY_RESP);
}

void DailyActivityManager::onHints(const Ref<PbDailyHintInfo>& hints) {
  dailyData()->pbDailyHintInfo = hints;
  dailyData()->UpdateDailyHint();
  EventDispatcher::TriggerEvent(DailyActivityEvents::ACTION_DAILY_HINT_RESP);
}

void DailyActivityManager::onVitalityReward(const Ref<PbDailyRewardData>& reward) {
  dailyData()->PbDailyRewardData = reward;
  EventDispatcher::TriggerEvent(DailyActivityEvents::ACTION_DAILY_AWARD_VITALITY_REWARD_REQ);
}

// ---- finding back what was missed

void DailyActivityManager::onFindBackList(const Ref<PbRetrieveBaseInfo>& list) {
  auto& byId = dailyData()->RewardFindbackDict->entries;
  auto& sorted = dailyData()->RewardFindbackList->items;
  // Each message of this kind replaces the whole state, so records it no longer names must go. The
  // two collections are emptied in place, and whoever holds them sees the new content.
  byId.clear();
  sorted.clear();
  for (const auto& missed : list->retrieveData) {
    // The first record of an activity wins. Ids 7, 3, 7 put 7 and 3 in the dictionary and, once
    // sorted, 3 and 7 in the list; without the check the list would hold a record that the
    // dictionary lacks.
    if (byId.has(int32_t(missed->daily_id))) continue;
    byId.add(int32_t(missed->daily_id), missed);
    sorted.push_back(missed);
  }
  sortStable(sorted, [](const auto& a, const auto& b) { return a->daily_id < b->daily_id; });
  EventDispatcher::TriggerEvent(DailyActivityEvents::REWARD_FINDBACK_UPDATE);
  GameData::Function::CheckNotice(FunctionIdEnum::RewardFindback);
}

void DailyActivityManager::onFoundBack(const Ref<PbRetrieveData>& left) {
  foundBack_.remove(int32_t(left->daily_id));
  auto& byId = dailyData()->RewardFindbackDict->entries;
  // The list holds this same record, so a change to it shows there too. An activity that is not in
  // the dictionary changes neither collection, though the event below still goes out.
  if (const Ref<PbRetrieveData> known = byId.get(int32_t(left->daily_id))) {
    // With base_time 0 and extra_time 2 the record stays with its new counts. With both 0 nothing
    // is left to find back, and it leaves the list and the dictionary together.
    if (left->base_time != 0 || left->extra_time != 0) {
      known->base_time = left->base_time;
      known->extra_time = left->extra_time;
    } else {
      std::erase(dailyData()->RewardFindbackList->items, known);
      byId.remove(int32_t(left->daily_id));
    }
  }
  EventDispatcher::TriggerEvent(DailyActivityEvents::REWARD_FINDBACK_UPDATE);
}

// ---- the player is back on another day, which the desktop's platform wants to know

static PcSdkMgr* desktop() { return cast<PcSdkMgr>(PlatformSdkMgr::Instance.get()); }

static void reportReturn() {
  const Ref<PlayerAvatar> player = PlayerAvatar::Player();
  PcSdkMgr* const platform = desktop();
  if (!player || !platform) return;
  const Date created = TessikTimeUtil::ServerTimeStamp2UtcTime(player->create_time).date();
  // Dates are subtracted, not moments: a creation on the 4th and a server date of the 5th make 1,
  // even if only minutes lie between them.
  const int32_t days = (TessikTimeUtil::GetServerDateTime().date() - created).days();
  LoggerHelper::Debug("Prepare To LogForNDayRetained: day = " + toText(days));
  // Just these three distances are reported; day 2, for one, goes no further than the log.
  if (days == 1 || days == 3 || days == 7) platform->LogForNDayRetained(days, toText(player->dbid()));
}

void DailyActivityManager::onAnotherDay() {
  // The timer's function looks up the player and the platform afresh when it runs, and does
  // nothing if either is gone by then.
  if (desktop()) TimerHeap::AddTimer(5000, 0, reportReturn);
}

}  // namespace Modules::Mgr
