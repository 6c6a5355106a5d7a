/*
 * Queues short texts and shows them one by one on copies of a template child. A repeating timer
 * takes a text from the queue, puts a tip at the start and gives it to launch(), where the
 * subclass starts its movement and a timer that takes it back. Tips wander between showing_ and
 * idle_, and a new copy is made just when none is idle. Float tips own a slot until they expire,
 * while climbing tips are placed by their index in showing_ and move up when an older one leaves.
 */
#include "ui/tips/tipStacks.h"

#include <numeric>

#include "core/time/TimerHeap.h"
#include "engine/ui/Tween.h"
#include "kernel/Method.h"
#include "ui/kit/placing.h"
#include "ui/panels/BasePanel.h"
#include "ui/tips/toolTipsData.h"
#include "ui/widgets/input/pointerRelays.h"

namespace ModuleCommonUI {

DESCRIBE(TipStack, FloatTips, ClimbingTips, TitleObtainTips)

TipStack::TipStack(std::string_view templatePath, const Type& tipType, int32_t intervalMs)
    : template_(this, templatePath), tipType_(tipType), intervalMs_(intervalMs) {}

void TipStack::OnCreate() {
  template_.show(false);
  StartPosition = template_->makeRect().at();
  node().add<RaycastComponent>();
}

void TipStack::OnLeaveMap(int32_t mapType) { SCRIPTED(OnLeaveMap, mapType); }

void TipStack::AddInfoToTipQueue(const std::string& text) {
  SCRIPTED(AddInfoToTipQueue, text);
  waiting_.push_back(text);
  // The first text shows without delay. The timer outlives the last text by one interval, so a
  // text that comes in between still keeps its distance.
  if (timeId_ == 0) timeId_ = TimerHeap::AddTimer(0, intervalMs_, bind(this, &TipStack::GetContentFromQueueAndShow));
}

void TipStack::GetContentFromQueueAndShow() {
  SCRIPTED(GetContentFromQueueAndShow);
  // The id goes back to 0, or AddInfoToTipQueue would never start another timer.
  if (waiting_.empty()) return TimerHeap::DelTimer(std::exchange(timeId_, 0));
  // The text stays in the queue, and the running timer tries again at its next tick.
  if (std::ssize(showing_) >= MAX_GAMEOBJECT_COUNT) return;
  const std::string text = waiting_.front();
  waiting_.pop_front();
  RisingTip& tip = takeTip();
  // The tip must be listed before its end position is asked for, as GetEndPosition looks up its
  // index here.
  showing_.push_back(&tip);
  tip.Position(StartPosition);
  tip.Content(text);
  launch(tip);
}

RisingTip& TipStack::takeTip() {
  if (idle_.empty()) {
    eng::Node* copy = eng::spawn(template_, &node());
    copy->active(true);
    return *static_cast<RisingTip*>(copy->add(tipType_));
  }

  RisingTip& tip = *idle_.back();
  idle_.pop_back();
  return tip;
}

void TipStack::recycle(RisingTip& tip) {
  tip.MoveOutOfScreen();
  // Erasing keeps the order of the others, on which the places of climbing tips depend.
  std::erase(showing_, &tip);
  idle_.push_back(&tip);
}

// ---- Float tips keep their slot for as long as they are shown.

void FloatTips::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  if (const auto tip = data.to<Ref<ToolTipsDataWrapper>>())
    AddInfoToTipQueue(tip->data.is<std::string>() ? tip->data.to<std::string>() : "");
  BasePanel::SetData(data);
}

void FloatTips::launch(RisingTip& rising) {
  auto& tip = static_cast<SingleTipView&>(rising);
  // The search leaves out the last slot, so it yields that one when the others are taken. It is
  // free then, because at most two other tips are shown.
  const auto slot = std::find(heights_.begin(), heights_.end() - 1, 0.f);
  *slot = tip.height;
  tip.posIndex = int32_t(slot - heights_.begin());
  // Each tip stands below those in the earlier slots, with a gap of 1. Example: with heights 40
  // and 40 before it, the third ends 156 - 80 - 2 = 74 above the start.
  tip.endPos = StartPosition + Vec2(0, 156 - std::accumulate(heights_.begin(), slot, 0.f) - float(tip.posIndex));
  tip.StartTween(tip.endPos);
  FrameTimerHeap::AddTimer(1000, 0, bind(this, &FloatTips::expire).with(&tip));
}

void FloatTips::expire(Handle<SingleTipView> tip) {
  // The slot and the place in showing_ must both be free before the next text is fetched.
  heights_.at(tip->posIndex) = 0;
  recycle(*tip);
  GetContentFromQueueAndShow();
}

// ---- Tips that climb

void ClimbingTips::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  if (const std::string text = data.to<std::string>(); !text.empty()) AddInfoTip(text);
  BasePanel::SetData(data);
}

void ClimbingTips::OnClose() {
  SCRIPTED(OnClose);
  waiting_.clear();
  for (auto tips : {&showing_, &idle_}) {
    // Timers set for these tips may still fire; their handles are then empty, and
    // HideTipAndRecycle returns at once.
    for (const auto& tip : *tips) eng::destroy(&tip->node());
    tips->clear();
  }
  BasePanel::OnClose();
}

void ClimbingTips::AddInfoTip(const std::string& text) {
  SCRIPTED(AddInfoTip, text);
  // Just the waiting texts are compared, so one that is on show can be queued again.
  if (std::ranges::count(waiting_, text) == 0) AddInfoToTipQueue(text);
}

Vec2 ClimbingTips::GetEndPosition(const RisingTip& tipView) const {
  SCRIPTED(GetEndPosition, tipView);
  const auto index = std::ranges::find(showing_, &tipView) - showing_.begin();
  // With heights 256, 184 and 91, the oldest tip goes to 256 above the start and the third to 91.
  // An index past the end takes the last height.
  return StartPosition + Vec2(0, heights_[std::min(index, std::ssize(heights_) - 1)]);
}

void ClimbingTips::HideTipAndRecycle(Handle<RisingTip> tipView) {
  SCRIPTED(HideTipAndRecycle, tipView);
  if (!tipView) return;  // the panel has been closed since
  // launch() adds this listener at each use, so it has to go before the tip is reused.
  tipView->onTweenFinish.RemoveListener(bind(this, &ClimbingTips::RefreshLayout));
  recycle(*tipView);
  TimerHeap::AddTimer(100, 0, bind(this, &ClimbingTips::RefreshLayout));
  if (fillsAtOnce_) GetContentFromQueueAndShow();
}

void ClimbingTips::RefreshLayout() {
  SCRIPTED(RefreshLayout);
  // Tips still growing or gliding are left alone; they call this method when they arrive. This
  // tween changes no state and raises no onTweenFinish, so the calls don't go round in circles.
  for (const auto& tip : showing_)
    if (tip->State == MovingState::SHOWING) eng::tweenAt(tip->node(), GetEndPosition(*tip), climbSeconds_);
}

void TitleObtainTips::OnCreate() {
  // This comes before the base method, which reads StartPosition from the template; the copies
  // also take over the central pivot, about which they grow.
  movePivot(template_->makeRect(), {0.5f, 0.5f});
  TipStack::OnCreate();
}

void TitleObtainTips::launch(RisingTip& rising) {
  auto& tip = static_cast<TitleSingleTipView&>(rising);
  // A reused tip still has its listener from the last launch, and would otherwise slide twice.
  tip.onTweenScaleFinish.RemoveAllListeners();
  tip.onTweenScaleFinish.AddListener(bind(this, &TitleObtainTips::slide));
  tip.onTweenFinish.AddListener(bind(this, &TitleObtainTips::RefreshLayout));
  tip.StartTweenScale();
  // The time counts from the launch: growing takes 200 ms and gliding 150 ms, so about 1650 ms are
  // left at its place.
  TimerHeap::AddTimer(2000, 0, bind(this, &TitleObtainTips::HideTipAndRecycle).with(&tip));
}

}  // namespace ModuleCommonUI
