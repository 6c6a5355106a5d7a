/*
 * Drives the daily hall: picks a page from the function it is opened with, asks for that page and
 * hands the reply to the task list and the vitality bar. Requests go out through the manager and
 * answers come back as events, with the data read from the player's shared DailyActivityData.
 * Progress messages only mark that vitality has changed; a timer of one second turns any number of
 * them into a single new request, whose reply updates the list in place instead of rebuilding it.
 * Offline cards take three steps: choose, ask, use.
 */
#include "features/daily/hall/DailyActivityPanel.h"

#include "core/ExtensionUtil.h"
#include "events/DailyActivityEvents.h"
#include "features/daily/DailyActivityData.h"
#include "features/daily/DailyActivityManager.h"
#include "features/daily/hall/DailyForecastPanel.h"
#include "features/daily/hall/offlineResults.h"
#include "features/daily/offlineCards.h"
#include "features/functions/function_helper.h"
#include "kernel/Method.h"
#include "world/player/ofPlayer.h"

namespace ModuleDailyActivity {

DESCRIBE(DailyActivityPanel)

using GameData::function_helper;

static constexpr int32_t kHall = 71;  // the function whose tabs are the pages
static constexpr int32_t kFindBackPage = 3;

void DailyActivityPanel::OnCreate() {
  close_->setFeature(kHall);
  level_.show(false);
  levelNews_.show(false);
  showCalendar(false);
}

void DailyActivityPanel::OnEnable() {
  constexpr int32_t kSecond = 1000;
  listen(DailyActivityEvents::ACTION_DAILY_BASE_REQ, &DailyActivityPanel::RefreshContent);
  listen(DailyActivityEvents::REFRESH_OFFLINE_TIME, &DailyActivityPanel::RefreshHangTxt);
  listen(DailyActivityEvents::CLOSE_DAILY_PANEL, &DailyActivityPanel::OnCloseDailyPanel);
  // Both replies end in the same handler, which only rereads the hint and so may run any number of
  // times.
  listen(DailyActivityEvents::ACTION_DAILY_APPEARANCE_REQ, &DailyActivityPanel::OnAppearancePromoteResp);
  listen(DailyActivityEvents::ACTION_DAILY_APPEARANCE_PROMOTE_REQ, &DailyActivityPanel::OnAppearancePromoteResp);
  listen(DailyActivityEvents::ACTION_DAILY_UPDATE_RESP, &DailyActivityPanel::onProgress);
  startTimer(kSecond, kSecond, &DailyActivityPanel::askForVitality);
}

void DailyActivityPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  CheckNotice();
  BasePanel::OnShow(data);
}

void DailyActivityPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const int32_t formerType = _curType;
  if (const auto function = cast<GameData::function>(data.object())) {
    const auto arguments = function_helper::GetFunctionArgs(function);
    // Without a function, or with one that has no arguments, the page of the last visit stays; the
    // first time that is 1.
    if (arguments->size() > 0) _curType = parseOrZero<int32_t>((*arguments)[0]);
  }
  level_.show(false);
  showCalendar(false);
  // An empty page clears the former page's tasks, so they aren't shown under the new page until
  // the reply comes.
  if (_curType != formerType) tasks_->SetData(make<PbDailyBaseInfo>());
  // The whole page comes anew, whatever the last visit was still counting.
  isCounting_ = false;
  hasEarned_ = false;
  const bool findsBack = _curType == kFindBackPage;
  daily_.show(!findsBack);
  findBack_.show(findsBack);
  if (findsBack)
    DailyActivityManager::Instance()->RewardFindbackInfo();
  else
    DailyActivityManager::Instance()->DailyBaseReq(_curType);
  BasePanel::SetData(data);
}

void DailyActivityPanel::OnClose() {
  SCRIPTED(OnClose);
  level_.show(false);
  BasePanel::OnClose();
}

// He has seen what the red dots were for.
void DailyActivityPanel::CheckNotice() {
  SCRIPTED(CheckNotice);
  DailyActivityData& data = *ofPlayer<DailyActivityData>();
  data.isDailyHintFirstOpen = data.isDailyHintLogin = data.isDailyHintAnotherDay = data.isDailyHintLimitOpen = false;
  data.hasClickDailyActivity = true;
  // The hint read here isn't among the flags cleared above, so opening the hall doesn't take the
  // mark off the level button.
  OnAppearancePromoteResp();
  data.UpdateDailyActivityTips();
}

void DailyActivityPanel::OnAppearancePromoteResp() {
  SCRIPTED(OnAppearancePromoteResp);
  levelNews_.show(ofPlayer<DailyActivityData>()->isDailyHintAppearanceUp);
}

void DailyActivityPanel::RefreshContent() {
  SCRIPTED(RefreshContent);
  const auto page = ofPlayer<DailyActivityData>()->pbDailyBaseInfo;
  // A reply for a page already left is dropped: with _curType now 2, a late page of type 1 changes
  // nothing.
  if (!page || int32_t(page->type) != _curType) return;
  if (std::exchange(isCounting_, false)) {
    tasks_->follow(page);
  } else {
    earned_.clear();  // it may be another day
    tasks_->SetData(page);
  }
  vitality_->SetData(page);
  RefreshHangTxt();
}

// Progress earns vitality. What it adds up to, and which boxes it opens, only the server knows.
void DailyActivityPanel::onProgress() {
  const auto progress = ofPlayer<DailyActivityData>()->pbDailyActivityData;
  if (!progress) return;
  // An activity noted with 10 and now told with 20 sets the flag; told again with 20 it doesn't.
  // The |= keeps what an earlier message has set.
  hasEarned_ |= std::exchange(earned_.getOrAdd(progress->daily_id), progress->vitality) != progress->vitality;
}

void DailyActivityPanel::askForVitality() {
  // The flag is taken before the page is looked at, so it is cleared on the find-back page as
  // well.
  if (!std::exchange(hasEarned_, false) || _curType == kFindBackPage) return;
  // Set before the request, so that RefreshContent takes the reply for a count and keeps the list.
  isCounting_ = true;
  DailyActivityManager::Instance()->DailyBaseReq(_curType);
  DailyActivityManager::Instance()->DailyAppearanceReq();
}

void DailyActivityPanel::showCalendar(bool visible) {
  calendar_.show(visible);
  tasks_.show(!visible);
}

void DailyActivityPanel::OnClickCalendarBtn() {
  SCRIPTED(OnClickCalendarBtn);
  showCalendar(!calendar_.node().activeSelf());
}

void DailyActivityPanel::OnClickAppearanceBtn() {
  SCRIPTED(OnClickAppearanceBtn);
  level_.show(!level_.node().activeSelf());
}

void DailyActivityPanel::OnCloseDailyPanel() {
  SCRIPTED(OnCloseDailyPanel);
  close_->press();
}

// ---- the time away

void DailyActivityPanel::RefreshHangTxt() {
  SCRIPTED(RefreshHangTxt);
  constexpr int32_t kCaption = 53631;
  offlineTime_->text(ExtensionUtil::ToLanguage(kCaption) + offlineTimeLeft());
}

void DailyActivityPanel::OnClickHangAddBtn() {
  SCRIPTED(OnClickHangAddBtn);
  chooseOfflineCards(reactionOf(this, &DailyActivityPanel::UseItem));
}

void DailyActivityPanel::UseItem(const Ref<BaseItemInfo>& itemInfo) {
  SCRIPTED(UseItem, itemInfo);
  askToUseOfflineCards(itemInfo, reactionOf(this, &DailyActivityPanel::RequestUseItem));
}

void DailyActivityPanel::RequestUseItem(const Ref<BaseItemInfo>& itemInfo) {
  SCRIPTED(RequestUseItem, itemInfo);
  useOfflineCards(itemInfo);
}

}  // namespace ModuleDailyActivity
