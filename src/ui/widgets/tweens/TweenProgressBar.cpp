/*
 * Moves a progress bar in small timed steps from what it shows, `shown_`, to what was asked for,
 * `target_`. A setter fills `target_` and either shows it at once or calls startRun(), which
 * repeats one of the two step methods. Each step goes through advance(), and a run ends in
 * showTarget(), which makes both records equal and so removes the rounding of the steps.
 */
#include "ui/widgets/tweens/TweenProgressBar.h"

#include "engine/Rectangle.h"
#include "kernel/Method.h"

DESCRIBE(TweenProgressBar)

void TweenProgressBar::prepare() {
  // The flag is set before SetProgressFx is called, as that calls prepare() again; set afterwards,
  // the two would call each other without end.
  if (std::exchange(isPrepared_, true)) return;
  bar_->Value(0);
  SetProgressFx("fx_ui_10_3_jindutiao_01");
}

void TweenProgressBar::SetProgressFx(const std::string& name) {
  SCRIPTED(SetProgressFx, name);
  prepare();
  eng::Node* effect = node().find(name);
  // An unknown name leaves the former effect in use.
  if (!effect) return;
  particle_ = effect->getOrAdd<KParticle>();
  particle_->Stop();
}

void TweenProgressBar::SetProgressValue(float num, float total) {
  SCRIPTED(SetProgressValue, num, total);
  prepare();
  bar_->Value(total == 0 ? 0 : num / total);
}

void TweenProgressBar::SetProgress(float num, float total, bool ReachMax) {
  SCRIPTED(SetProgress, num, total, ReachMax);
  target_ = {num, total, target_.level};
  reachMax_ = ReachMax;
  // A shown total of 0 means that there is nothing to run from yet, as at first and after Clear().
  if (shown_.total == 0 || !active()) return showTarget();
  startRun(ReachMax || (total == shown_.total ? num > shown_.num : total > shown_.total),
           &TweenProgressBar::UpdateProgress);
}

void TweenProgressBar::SetProgressWithLevel(float num, float total, int32_t level) {
  SCRIPTED(SetProgressWithLevel, num, total, level);
  target_ = {num, total, level};
  if (shown_.total != 0 && active())
    return startRun(total == shown_.total ? level > shown_.level : total > shown_.total,
                    &TweenProgressBar::UpdateProgress2);
  showTarget();
  onProgress.Invoke(num, total);
}

void TweenProgressBar::Clear() {
  SCRIPTED(Clear);
  target_ = {};
  showTarget();
}

void TweenProgressBar::disable() {
  // Cuts a run short at its target. A bar set through SetProgressValue alone has both totals at 0
  // and keeps its value.
  if (target_.total != 0 || shown_.total != 0) showTarget();
}

// ---- A run

void TweenProgressBar::startRun(bool rises, void (TweenProgressBar::*step)()) {
  // Cancels both kinds of step, so that a run with levels and one without can't move the bar
  // together.
  EndTween();
  step_ = rises ? 0.02f : -0.02f;
  moveEffect();
  repeat(step, 0, 0.05);
  if (particle_) particle_->Play(true, true);
}

// Answers whether the step has left the bar. If it `wraps`, it then comes in at the other end, with the new total.
bool TweenProgressBar::advance(bool wraps) {
  const float next = bar_->Value() + step_;
  const bool leaves = next > 1 || next < 0;
  // From 80 of 100 to 30 of 200, the bar rises past 1, begins at 0 with the total of 200, and
  // climbs until 32 has passed 30; then 30 is shown.
  if (leaves && wraps) {
    shown_.total = target_.total;
    shown_.level = target_.level;
    bar_->Value(next > 1 ? 0 : 1);
  } else {
    bar_->Value(next);
  }
  shown_.num = shown_.total * bar_->Value();
  moveEffect();
  return leaves;
}

bool TweenProgressBar::hasPassedTarget() const {
  return step_ > 0 ? shown_.num >= target_.num : shown_.num <= target_.num;
}

void TweenProgressBar::UpdateProgress() {
  SCRIPTED(UpdateProgress);
  const bool wraps = shown_.total != target_.total;
  const bool hasLeft = advance(wraps);
  // `wraps` is from before the step. With reachMax_ a run ends as it comes over the end, without
  // climbing again to the target.
  if (shown_.total == target_.total && (hasPassedTarget() || (hasLeft && (!wraps || reachMax_)))) showTarget();
}

void TweenProgressBar::UpdateProgress2() {
  SCRIPTED(UpdateProgress2);
  const bool wraps = shown_.level != target_.level;
  const bool hasLeft = advance(wraps);
  if (shown_.level == target_.level && (hasPassedTarget() || (hasLeft && !wraps))) showTarget();
  // Comes after showTarget(), so the last call of a run carries the exact target.
  onProgress.Invoke(shown_.num, shown_.total);
}

void TweenProgressBar::EndTween() {
  SCRIPTED(EndTween);
  cancel(&TweenProgressBar::UpdateProgress);
  cancel(&TweenProgressBar::UpdateProgress2);
  if (particle_) particle_->Stop();
}

void TweenProgressBar::showTarget() {
  EndTween();
  shown_ = target_;
  SetProgressValue(shown_.num, shown_.total);
}

void TweenProgressBar::moveEffect() {
  if (particle_) particle_->Position({node().makeRect().width() * bar_->Value(), 0});
}
