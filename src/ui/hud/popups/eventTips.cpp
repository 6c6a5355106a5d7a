/*
 * Shows a sliding banner about a player and an activity icon with a countdown. The banner records
 * its template layout once; each showing measures the new text against that record, moves the
 * parts and slides the node to its place, and both the end of the slide and hiding put it away
 * again. The countdown owns one timer and one leave-world listener, added and removed together,
 * and a timerId_ other than 0 means that both exist. New data must drop the old pair before it
 * starts another.
 */
#include "ui/hud/popups/eventTips.h"

#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "core/time/TimerHeap.h"
#include "engine/Rectangle.h"
#include "events/EntityEvents.h"
#include "features/functions/function_helper.h"
#include "kernel/Method.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/widgets/people/TessikPlayerUtils.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMainUI {

DESCRIBE(RandomEventTips, LimitTipsView)

// ---- A random event

static void moveToX(eng::Node& node, float x) { node.localPos({x, node.localPos().y, node.localPos().z}); }

// Measures the untouched template, so every later showing starts from the same numbers and shifts
// don't add up. The place has to be recorded before putAway, which reads it.
void RandomEventTips::OnCreate() {
  template_.place = node().makeRect().at();
  template_.markX = warningMark_->localPos().x;
  template_.bandX = band_->localPos().x;
  template_.textWidth = text_->naturalWidth();
  template_.bandWidth = band_->makeRect().width();
  putAway();
}

// The text is centred: what stands at its left end moves by half of what it has grown.
void RandomEventTips::OnShow(int32_t content, const std::string& name) {
  SCRIPTED(OnShow, content, name);
  constexpr float kMargins = 150, kSlideSeconds = 3;
  text_->text(ExtensionUtil::ToLanguage(content, TessikPlayerUtils::HandleAvatarNameByName(name)));
  // With a template text 200 wide and a new one of 260, the shift is (260 - 200) * -0.5 = -30, so
  // mark and band move 30 to the left.
  const float width = text_->naturalWidth(), shift = (width - template_.textWidth) * -0.5f;
  moveToX(*warningMark_, template_.markX + shift);
  moveToX(*band_, template_.bandX + shift);
  // The scale is relative to the template's band: a text of 250 with margins needs 400, which on a
  // band of 320 gives 1.25. A template band without width is left unscaled, as there is nothing to
  // divide by.
  if (template_.bandWidth > 0) band_->localScale({(width + kMargins) / template_.bandWidth, 1, 1});
  const auto atEnd = bind(this, &RandomEventTips::OnTweenEnd);
  slide_ =
      eng::tweenAt(node(), template_.place, kSlideSeconds, {.ended = [atEnd](eng::Tween*) { atEnd.callIfAlive(); }});
}

void RandomEventTips::onHide() {
  SCRIPTED(onHide);
  // A slide that is still running would go on moving the node after putAway has parked it.
  if (slide_) slide_->stop();
  putAway();
}

void RandomEventTips::OnTweenEnd() {
  SCRIPTED(OnTweenEnd);
  putAway();
}

void RandomEventTips::putAway() {
  constexpr Vec2 kOutOfSight{0, 190};
  node().makeRect().at(template_.place + kOutOfSight);
  Visible(false);
}

// ---- An activity of limited time

void LimitTipsView::SetData(const Ref<PbDailyLimitInfo>& info) {
  SCRIPTED(SetData, info);
  info_ = info;
  // RefreshContent starts no timer while one runs, so without this the countdown would keep the
  // end time of the former activity.
  ResetTimer();
  RefreshContent();
}

void LimitTipsView::RefreshContent() {
  SCRIPTED(RefreshContent);
  daily_ = GameData::daily_helper::GetCfgData(int32_t(info_->daily_id));
  icon_->SetIcon(daily_->icon());
  // A refresh while the timer runs changes only the icon; the end time stays the one that was
  // bound into the running callback.
  if (timerId_ != 0) return;
  const auto tick =
      bind(this, &LimitTipsView::OnLeftTimeCountDown).with(GameData::daily_helper::GetEndTimeStamp(daily_));
  timerId_ = TimerHeap::AddTimer(0, 1000, tick);
  EventDispatcher::AddEventListener(EntityEvents::ON_LEAVE_WORLD, bind(this, &LimitTipsView::onLeaveWorld));
}

void LimitTipsView::OnLeftTimeCountDown(int64_t endTimeStamp) {
  SCRIPTED(OnLeftTimeCountDown, endTimeStamp);
  // A tick that comes late gives 0 rather than a negative time: an end at 1000 and a server time
  // of 1003 shows 00:00, then stops the timer and hides the view.
  const int64_t seconds = std::max<int64_t>(endTimeStamp - Global::serverTimeStampSecond(), 0);
  time_->text(TessikTimeUtil::ToUniversalTime(seconds, "mm:ss"));
  if (seconds > 0) return;
  ResetTimer();
  Visible(false);
}

void LimitTipsView::ResetTimer() {
  SCRIPTED(ResetTimer);
  if (timerId_ == 0) return;
  // The id is cleared as it is handed over, so a second call returns early. That lets the
  // countdown, the listener and OnDestroy all call this in any order.
  TimerHeap::DelTimer(std::exchange(timerId_, 0));
  EventDispatcher::RemoveEventListener(EntityEvents::ON_LEAVE_WORLD, bind(this, &LimitTipsView::onLeaveWorld));
}

void LimitTipsView::onLeaveWorld(uint32_t entityId) {
  const auto player = PlayerAvatar::Player();
  // Other entities leave the world too; only the player's own leaving, or having no player any
  // more, ends the countdown.
  if (!player || player->id == entityId) ResetTimer();
}

void LimitTipsView::OnClickDummyBtn() {
  SCRIPTED(OnClickDummyBtn);
  constexpr int32_t kGuildActivities = 87, kJoinAGuildFirst = 34624;
  // Until the first refresh there is no row, and a press does nothing.
  const auto function = daily_ ? GameData::function_helper::GetFunction(daily_->fid()) : nullptr;
  if (!function) return;
  if (function->em() == kGuildActivities && PlayerAvatar::Player()->alliance_state == 0)
    return SystemInfoManager::Instance()->Show(kJoinAGuildFirst);
  GameData::function_helper::Navigate(function, nullptr);
}

}  // namespace ModuleMainUI
