#pragma once
#include "ui/kit/KProgressBar.h"
#include "ui/widgets/effects/KParticle.h"

// Lets the progress bar on its node run to a new value, 2 per cent in 50 ms, with an effect on its edge. It runs over
// the end and begins anew when the total, or the level, has changed. The first value is shown at once.
//   View<TweenProgressBar> experience_{this, "ProgressBar_exp"};
//   experience_->SetProgressWithLevel(exp, needed, level);
class TweenProgressBar : public eng::Component {
  CLASS(TweenProgressBar, eng::Component);
  static constexpr std::string_view kRole = KProgressBar::kRole;
  KComponentEvent<float, float> onProgress;  // amount and total as shown, at each step of a run with levels

  void SetProgress(float num, float total, bool ReachMax = false);
  void SetProgressWithLevel(float num, float total, int32_t level);
  void SetProgressValue(float num, float total);  // at once
  void SetProgressFx(const std::string& name);
  void Clear();

  void wake() override { prepare(); }
  void disable() override;

 private:
  struct Progress {
    float num = 0, total = 0;
    int32_t level = 0;
  };
  void prepare();
  void startRun(bool rises, void (TweenProgressBar::*step)());
  bool advance(bool wraps);
  bool hasPassedTarget() const;
  void UpdateProgress();
  void UpdateProgress2();
  void EndTween();
  void showTarget();
  void moveEffect();

  Child<KProgressBar> bar_{this, ""};
  Handle<KParticle> particle_;
  Progress shown_, target_;
  float step_ = 0;
  bool reachMax_ = false, isPrepared_ = false;
};
