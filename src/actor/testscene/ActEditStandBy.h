#pragma once
#include "actor/testscene/settings.h"

// Lets the actor under test play an idle action now and then, while it stands still.
class ActEditStandBy : public eng::Component {
  CLASS(ActEditStandBy, eng::Component);
  FIELD(0, Ref<ACTDataSettingStandBy>, CustomSettingStandBy, make<ACTDataSettingStandBy>());
  void Play();
  void PlayStandByAction();
  void StopStandByAction();
  void update() override;

 private:
  void judge(double now);
  std::optional<double> _nextPlayActionTimeStamp, _nextJudgeTimeStamp;
  bool _playFlag = false, _startNextAction = false;
};
