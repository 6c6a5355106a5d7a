#pragma once
#include "kernel/Enum.h"
#include "ui/kit/kit.h"
#include "ui/widgets/SecondsLeft.h"

namespace ModuleCopy {

CONSTANTS(CopyResultType, CopyFinish = 0, CopyMopUp = 1);  // was it played, or swept?

// The face of a result panel for a victory, or that for a defeat. While it is shown it counts down, and then it goes on
// by itself.
class ResultView : public KContainer {
  CLASS(ResultView, KContainer);
  static constexpr int32_t kLeaveText = 53008;
  virtual void RefreshData(int32_t /*missionId*/) {}
  virtual void OnClosePanel() = 0;  // the player leaves
  void OnEnable() override;

 protected:
  virtual void onTimeUp() { OnClosePanel(); }
  void closePanel();

 private:
  Child<eng::Text> timeLeft_{this, "Label_txttishi"};
  SecondsLeft untilClosed_{this};
};

// In the tower, a victory leads on to the next floor.
class VictoryView : public ResultView {
  CLASS(VictoryView, ResultView);
  FIELD(0, int32_t, copyResultType);
  FIELD(0, int32_t, _missionId);
  void EnterNextInstance();

 protected:
  void onTimeUp() override;
  int32_t nextInstance() const;  // below 1: none
  void quitTowerAfterFloor() const;
  static float expBonusOf(int32_t challenge);  // of the main line, in percent; 0 before the first
};

}  // namespace ModuleCopy
