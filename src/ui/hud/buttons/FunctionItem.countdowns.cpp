/*
 * Puts a running time on a function's button, by rules that depend on the kind of function.
 * startCountdown picks the kind, whose Refresh method works out the end or start and sets the
 * item's single timer. Each tick passes through onTimer, writes the text and, when the time is up,
 * stops or announces an event that has the bar rebuilt. A non-zero timerId_ means that a timer is
 * set, and several Refresh methods then leave it alone; so the timer has to be reset before
 * another count-down can start.
 */
#include "ui/hud/buttons/FunctionItem.h"

#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "core/time/TimerHeap.h"
#include "engine/time.h"
#include "events/MainUIEvents.h"
#include "features/activity/ActivityDataManager.h"
#include "features/activity/kinds/FlashSaleActivity.h"
#include "features/activity/kinds/lotteries/CloudBuyActivity.h"
#include "features/functions/Function.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "tables/activity/daily_helper.h"
#include "tables/social/coupleHelpers.h"
#include "tables/system/global_params_helper.h"
#include "ui/widgets/effects/ReorderUISortingOrder.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMainUI {

using GameData::daily_helper;
using GameData::party_helper;

// The server's second at which the first open activity of a function ends.
static std::optional<int64_t> endOfOpenActivity(int32_t functionId) {
  const auto activity = firstOpenOf(ofPlayer<ActivityDataManager>()->GetActivityDicByFunctionId(functionId));
  if (!activity) return {};
  return TessikTimeUtil::UtcTime2ServerTimeStamp(activity->EndTimeStamp());
}

void FunctionItem::startCountdown() {
  // The first kind that fits wins, and the others aren't looked at. A function that fits none gets
  // no count-down.
  if (IsLimitActivity()) return RefreshLimitActivity();
  if (IsFlashSaleActivity()) return RefreshFlashActivity();
  if (IsLimitParty()) return RefreshLimitParty();
  if (IsLottery()) return RefreshLotteryFx();
  if (IsCloudBuyActivity()) return RefreshCloudBuyActivity();
  if (IsNeedCloseCountDown()) return RefreshCloseCountDown();
  if (IsNeedCloseCountDown2()) return RefreshCloseCountDown2();
  constexpr int32_t kWithEndInScripts[]{277, 278};
  if (std::ranges::count(kWithEndInScripts, functionId) > 0) countToScriptedEnd();
}

// ---- The timer and the text

void FunctionItem::setTimer(uint32_t startMs, int32_t intervalMs, Callback<void()> tick) {
  // An item has one timer: setting a new one always ends the one before, whatever it was counting.
  ResetTimer();
  tick_ = std::move(tick);
  // The player at this moment is remembered, so that onTimer can tell when he has gone.
  timerOwner_ = PlayerAvatar::Player();
  timerId_ = TimerHeap::AddTimer(startMs, intervalMs, bind(this, &Self::onTimer));
}

// An end that is weeks away is looked at again after a day.
void FunctionItem::after(int64_t seconds, Callback<void()> action) {
  // With 200,000 seconds to go, the timer is set to 86,400 seconds, which is 86,400,000
  // milliseconds and fits the 32 bits. The action therefore has to work out anew how much is left,
  // and not take it that the time has come.
  setTimer(uint32_t(std::clamp<int64_t>(seconds, 0, 86400) * 1000), 0, std::move(action));
}

void FunctionItem::onTimer() {
  if (!timerOwner_ || !timerOwner_->isInWorld) return ResetTimer();
  // Run from tick_ itself, a tick that calls setTimer would replace the function in the middle of
  // its own call.
  const Callback<void()> tick = tick_;  // it may set another
  tick();
}

void FunctionItem::ResetTimer() {
  SCRIPTED(ResetTimer);
  // The id is zeroed along with the timer, since the Refresh methods read it to learn whether one
  // is set.
  if (timerId_) TimerHeap::DelTimer(std::exchange(timerId_, 0));
}

// These events have the bar rebuilt, which may start the count-down again and end it at once: so at most one a second.
void FunctionItem::announceEnd(TessikEngine::Events::EventName event) {
  // A refused announcement also leaves the timer running, so the next tick tries again. If an end
  // is announced at 10.0 and the rebuilt count-down is over at 10.2, it has to wait until 11.0.
  if (endAnnouncedAt_ && eng::realTime() - *endAnnouncedAt_ < 1) return;
  endAnnouncedAt_ = eng::realTime();
  ResetTimer();
  EventDispatcher::TriggerEvent(event);
}

void FunctionItem::showCountdown(bool isShown) {
  time_.show(isShown);
  timeBackdrop_.show(isShown);
}

void FunctionItem::showText(const std::string& text) {
  if (time_) time_->text(text);
}

void FunctionItem::showTime(int64_t seconds, const std::string& pattern) {
  // A tick may come after the end; it shows zero and not a negative time.
  showText(TessikTimeUtil::ToUniversalTime(std::max<int64_t>(seconds, 0), pattern));
}

// ---- A daily activity at set times: the time to its start while it is announced, then the time to its end

void FunctionItem::RefreshLimitActivity() {
  SCRIPTED(RefreshLimitActivity);
  showCountdown(true);
  const auto row = daily();
  if (!row) return;
  // The icon comes from the daily activity's row, which is why RrefreshFunction doesn't set the
  // function's own icon for this kind.
  showIcon(row->icon());
  button_->enabled(true);
  if (time_) time_.node().getOrAdd<ReorderUISortingOrder>();
  const int64_t end = daily_helper::GetEndTimeStamp(row), begin = daily_helper::GetNoticeActivityTime(row);
  if (!timerId_) everySecond([=, this] { OnLeftNoticeTimeCountDown(end, begin); });
}

void FunctionItem::OnLeftNoticeTimeCountDown(int64_t endTimeStamp, int64_t beginTimeStamp) {
  SCRIPTED(OnLeftNoticeTimeCountDown, endTimeStamp, beginTimeStamp);
  constexpr int32_t kStartsIn = 53397, kStartSound = 3;
  const int64_t toStart = secondsUntil(beginTimeStamp);
  // Compared for equality, so that the ticks of the other seconds don't start the sound too.
  if (beginTimeStamp > 0 && toStart == 1)
    EventDispatcher::TriggerEvent(MainUIEvents::PlayTimeLimitActivitySound, kStartSound, daily()->id());
  // Holds within the last hour before the start, counted modulo a day, and for two seconds after
  // it. 1,500 seconds before the start the text gets 25 minutes and 0 seconds; at -1 the remainder
  // is negative and is raised to 0. At 7,200 the test fails, and the time to the end is shown. A
  // start of 0 or less counts as none.
  if (beginTimeStamp > 0 && toStart >= -2 && toStart % 86400 < 3600) {
    const auto seconds = int32_t(std::max<int64_t>(toStart % 3600, 0));
    showText(ExtensionUtil::ToLanguage(kStartsIn, seconds / 60, seconds % 60));
    dot_.show(false);
    button_->enabled(false);
    return;
  }
  if (secondsUntil(endTimeStamp) < 1) button_->enabled(true);
  OnLeftTimeCountDown(endTimeStamp);
}

void FunctionItem::OnLeftTimeCountDown(int64_t endTimeStamp) {
  SCRIPTED(OnLeftTimeCountDown, endTimeStamp);
  showTime(secondsUntil(endTimeStamp), "mm:ss");
  if (secondsUntil(endTimeStamp) < 1) announceEnd("DailyActivityEvents_ACTION_DAILY_TIME_LIMIT_ACTIVITY_RESP");
}

// ---- A flash sale: the hour of its first round, and a count-down shortly before each

void FunctionItem::RefreshFlashActivity() {
  SCRIPTED(RefreshFlashActivity);
  constexpr int32_t kStartsAt = 13207;
  RefreshLimitFxVisible();
  // Hidden first, because several ways out below show no time at all.
  showCountdown(false);
  const Ref<FlashSaleActivity> sale =
      cast<FlashSaleActivity>(firstOpenOf(ofPlayer<ActivityDataManager>()->GetActivityDic(functionId)));
  const Date next = sale ? sale->NextRoundStartDateTime() : Date::smallest();
  // The smallest and the largest date both mean that there is no round to wait for; a missing sale
  // is given the smallest.
  if (next == Date::smallest() || next == Date::largest()) return;

  const int64_t start = TessikTimeUtil::UtcTime2ServerTimeStamp(next);
  // With a lead of 600 seconds and a round 1,000 seconds away this is 400: the method is run again
  // after 400 seconds, finds 0 or less, and starts the visible count-down.
  const int64_t toCountdown = secondsUntil(start) - GameData::global_params_helper::GetFlashSaleCountDown();
  if (toCountdown <= 0) {
    showCountdown(true);
    return everySecond([=, this] { RefreshCountDownText(start); });
  }
  // Set before the text is decided, so the next look comes whether or not the starting hour is
  // shown.
  after(toCountdown, bind(this, &Self::RefreshFlashActivity));
  if (sale->GetCurrentRound() != -1) return;
  showCountdown(true);
  showText(ExtensionUtil::ToLanguage(kStartsAt, next.hour(), next.minute()));
}

void FunctionItem::RefreshCountDownText(int64_t endTime) {
  SCRIPTED(RefreshCountDownText, endTime);
  if (secondsUntil(endTime) >= 1) return showTime(secondsUntil(endTime), "hh:mm:ss");
  // RefreshFlashActivity may return without setting a timer, if no further round is due. The old
  // one would then go on ticking and come back here every second.
  ResetTimer();
  RefreshFlashActivity();
}

// ---- A wedding party: its panel opens at its start, and its button goes at its end

void FunctionItem::RefreshLimitParty() {
  SCRIPTED(RefreshLimitParty);
  const int32_t partyId = func->limit_conds()->values[0];
  // If a timer is already set, it may be counting to the start or waiting for the end; both are
  // left to run.
  if (!party_helper::GetCfgData(partyId) || timerId_) return;
  showCountdown(true);
  everySecond([=, this, begin = party_helper::GetPartyBeginStamp(partyId)] { awaitParty(partyId, begin); });
}

void FunctionItem::awaitParty(int32_t partyId, int64_t begin) {
  const int64_t left = secondsUntil(begin);
  showTime(left, "mm:ss");
  if (left == 0) openFunction(func);
  // Past the start, the timer is set anew to wait for the end without showing a time. An item that
  // is filled during the party comes here at its first tick, and doesn't open the panel.
  if (left >= 0) return;
  showCountdown(false);
  // The duration is divided by 1000 to match the seconds of `begin`: a start at 5,000 and a
  // duration of 1,800,000 give an end at 6,800.
  everySecond([this, end = begin + party_helper::GetDurationTime(partyId) / 1000] {
    if (secondsUntil(end) < 0) announceEnd("MarrySystemEvents_ACTION_MARRIAGE_WEDDING_NOTIFY");
  });
}

// ---- Buying together: what its activity says of the present turn

void FunctionItem::RefreshCloudBuyActivity() {
  SCRIPTED(RefreshCloudBuyActivity);
  if (timerId_) return;
  time_.show(true);
  everySecond(bind(this, &Self::OnCloudBuyTimeUpdate));
}

void FunctionItem::OnCloudBuyTimeUpdate() {
  SCRIPTED(OnCloudBuyTimeUpdate);
  const auto activities = ofPlayer<ActivityDataManager>()->GetActivityDicByFunctionId(functionId);
  if (!activities) return;
  Ref<CloudBuyActivity> chosen;
  for (const auto& [id, activity] : *activities) {
    const Ref<CloudBuyActivity> one = cast<CloudBuyActivity>(activity);
    const bool isOpen = one && one->IsSelfOpening();
    // The first open activity is taken and ends the search. If none is open, the first of this
    // type stays chosen.
    if (isOpen || !chosen) chosen = one;
    if (isOpen) break;
  }
  if (!chosen) return;
  std::string text;
  // This call also fills `text`, so it has to come before showText.
  time_.show(chosen->HasFunctionItemTimeString(text));
  showText(text);
}

// ---- An activity's last half hour

void FunctionItem::RefreshCloseCountDown() {
  SCRIPTED(RefreshCloseCountDown);
  constexpr int64_t kHalfHour = 1800;
  if (timerId_) return;
  const auto end = endOfOpenActivity(functionId);
  if (!end) return;
  // With 5,000 seconds left, the timer waits 3,200 and the time stays hidden until then. An end
  // more than a day beyond that is reached in several waits, each of which comes back through
  // StartCloseCountDown.
  if (secondsUntil(*end) > kHalfHour)
    return after(secondsUntil(*end) - kHalfHour, bind(this, &Self::StartCloseCountDown));
  showCountdown(true);
  everySecond([=, this] { UpdateCloseCountDown(*end); });
}

void FunctionItem::StartCloseCountDown() {
  SCRIPTED(StartCloseCountDown);
  // The wait that has just fired still has its id in timerId_, and RefreshCloseCountDown would
  // return at once because of it.
  ResetTimer();
  RefreshCloseCountDown();
}

void FunctionItem::UpdateCloseCountDown(int64_t endTime) {
  SCRIPTED(UpdateCloseCountDown, endTime);
  // The last tick stops the timer but still writes the text, so the button is left showing zero.
  if (secondsUntil(endTime) < 1) ResetTimer();
  showTime(secondsUntil(endTime), "hh:mm:ss");
}

// ---- All that is left of an activity, in days, hours and minutes

void FunctionItem::RefreshCloseCountDown2() {
  SCRIPTED(RefreshCloseCountDown2);
  if (timerId_) return;
  const auto end = endOfOpenActivity(functionId);
  if (!end || secondsUntil(*end) < 1) return;
  showCountdown(true);
  everySecond([=, this] { UpdateCloseCountDown2(*end); });
}

void FunctionItem::UpdateCloseCountDown2(int64_t endTime) {
  SCRIPTED(UpdateCloseCountDown2, endTime);
  constexpr int32_t kDaysHoursMinutes = 300650;
  if (secondsUntil(endTime) < 1) return ResetTimer();
  // 93,780 seconds are one day, two hours and three minutes, which become the three arguments of
  // the text. The pattern has to keep its three parts, as at() throws for a missing one.
  const auto parts = split(TessikTimeUtil::ToUniversalTime(secondsUntil(endTime), "dd:hh:mm"), ":");
  showText(ExtensionUtil::ToLanguage(kDaysHoursMinutes, parts.at(0), parts.at(1), parts.at(2)));
}

// ---- A feature of the scripts that knows its end

void FunctionItem::countToScriptedEnd() {
  showCountdown(true);
  if (timerId_ || !GameData::Function::IsSpecialFunction(functionId)) return;
  // The script, or its end, may be missing; then no timer is set.
  const Ref<AnyMap> script = GameData::Function::GetFunction(functionId)->luaScritp;
  const Value endTime = script ? script->at("_endTime") : Value();
  if (endTime.isNone()) return;
  everySecond([this, end = endTime.to<int64_t>()] {
    showTime(secondsUntil(end), "hh:mm:ss");
    if (secondsUntil(end) < 1) announceEnd(MainUIEvents::NEW_FUNCTION_OPEN.name);
  });
}

}  // namespace ModuleMainUI
