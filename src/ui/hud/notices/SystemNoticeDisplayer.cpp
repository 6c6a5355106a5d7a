/*
 * Keeps a sorted queue of notices beside the one on display. Show inserts into the queue and,
 * after a short delay, TryShowNotice starts the front one or lets it interrupt. Each notice sets a
 * timer whose end, OnTimerEnd, clears current_ and moves on to the next, or hides the view when
 * nothing waits. Removal and leaving the scene go through the same ending.
 */
#include "ui/hud/notices/SystemNoticeDisplayer.h"

#include "core/ExtensionUtil.h"
#include "events/SceneEvents.h"
#include "kernel/Method.h"
#include "ui/widgets/tweens/TweenViewMove.h"

namespace ModuleMainUI {

DESCRIBE(SystemNoticeDisplayer, RedWarningView)

void SystemNoticeDisplayer::wake() {
  KContainer::wake();
  EventDispatcher::AddEventListener(SceneEvents::LEAVE_SCENE, bind(this, &SystemNoticeDisplayer::forgetAll));
}

// The next map has its own. What waits at the end of a battle with many deaths would fill minutes of it.
void SystemNoticeDisplayer::forgetAll(int32_t) {
  waiting_.clear();
  // With the queue already empty, ending the current notice leads to HideView.
  if (current_) OnTimerEnd();
}

// The short wait lets the notices of one moment be sorted before the first is chosen.
void SystemNoticeDisplayer::Show(const Notice& notice) {
  SCRIPTED(Show, notice);
  AddSystemNotice(notice);
  Visible(true);
  delay(&SystemNoticeDisplayer::TryShowNotice, 0.01);
}

void SystemNoticeDisplayer::AddSystemNotice(const Notice& notice) {
  SCRIPTED(AddSystemNotice, notice);
  constexpr size_t kMostWaiting = 50;  // in a flood the least important ones are lost
  const int32_t priority = notice->priority;
  if (notice->is_preemption == 1)
    std::erase_if(waiting_, [&](const Notice& other) { return other->priority >= priority; });
  // Goes in before the first larger value, so equals keep their order of arrival: a 3 added to 1,
  // 3, 5 lands between 3 and 5.
  waiting_.insert(std::ranges::find_if(waiting_, [&](const Notice& other) { return other->priority > priority; }),
                  notice);
  // The back holds the largest priority value, which may be the notice just added.
  if (waiting_.size() > kMostWaiting) waiting_.pop_back();
}

void SystemNoticeDisplayer::TryShowNotice() {
  SCRIPTED(TryShowNotice);
  if (!current_) return TryShowNextNotice();
  if (waiting_.empty() || waiting_.front()->is_preemption != 1) return;
  // An equal priority does not interrupt; the value must be strictly lower.
  if (waiting_.front()->priority >= current_->priority) return;
  OnTimerEnd();
  // OnTimerEnd has already moved the front notice into current_, so this drops only those queued
  // behind it.
  waiting_.clear();
}

void SystemNoticeDisplayer::TryShowNextNotice() {
  SCRIPTED(TryShowNextNotice);
  if (waiting_.empty()) return HideView();
  const Notice notice = current_ = waiting_.front();
  waiting_.erase(waiting_.begin());
  // The time is in milliseconds: 3000 gives a delay of 3.0.
  delay(&SystemNoticeDisplayer::OnTimerEnd, notice->time / 1000.0);
  ShowView();
  Refresh(notice);
}

void SystemNoticeDisplayer::RemoveNotice(int32_t content) {
  SCRIPTED(RemoveNotice, content);
  std::erase_if(waiting_, [&](const Notice& notice) { return notice->content == content; });
  if (current_ && current_->content == content) OnTimerEnd();
}

void SystemNoticeDisplayer::OnTimerEnd() {
  SCRIPTED(OnTimerEnd);
  StopNoticeDisplay();
  TryShowNextNotice();
}

void SystemNoticeDisplayer::StopNoticeDisplay() {
  SCRIPTED(StopNoticeDisplay);
  // A notice can be ended early, and its timer, if left pending, would then cut the next one
  // short.
  RemoveTimer();
  current_ = nullptr;
}

void SystemNoticeDisplayer::RemoveTimer() {
  SCRIPTED(RemoveTimer);
  cancel(&SystemNoticeDisplayer::OnTimerEnd);
}

void SystemNoticeDisplayer::ShowView() {
  SCRIPTED(ShowView);
  Visible(true);
}

void SystemNoticeDisplayer::HideView() {
  SCRIPTED(HideView);
  Visible(false);
}

void SystemNoticeDisplayer::Refresh(const Notice& notice) { SCRIPTED(Refresh, notice); }

void RedWarningView::ShowView() {
  SCRIPTED(ShowView);
  TweenViewMove::Begin(&node(), MoveType::MTShow, MoveDirection::Right);
}

void RedWarningView::HideView() {
  SCRIPTED(HideView);
  TweenViewMove::Begin(&node(), MoveType::MTHide, MoveDirection::Left);
}

void RedWarningView::Refresh(const Notice& notice) {
  SCRIPTED(Refresh, notice);
  text_->text(ExtensionUtil::LuaToLanguage(notice->content, notice->objArr ? notice->objArr : make<List<Value>>()));
}

}  // namespace ModuleMainUI
