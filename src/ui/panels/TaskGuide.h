#pragma once
#include "ui/panels/GuideFinger.h"

// The finger that points at a part of a panel when the current task names one for it.
class TaskGuide {
 public:
  ~TaskGuide() { stopWaiting(); }
  void Show(eng::Node& panel, int32_t panelId);
  void Hide();

 private:
  void ShowGuideFx(GuideFinger& finger, eng::Node& target, Vec2 place, uint32_t delayMs);
  void stopWaiting();

  GuideFinger first_{GuideFinger::kFirst}, second_{GuideFinger::kSecond};
  uint32_t timerId_ = 0;
};
