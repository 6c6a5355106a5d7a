#pragma once
#include "engine/Node.h"

// The finger that points at a part of a panel when the current task names one for it.
class TaskGuide {
 public:
  void Show(eng::Node& panel, int32_t panelId);
  void Hide();

 private:
  void ShowGuideFx(int32_t kind, eng::Node& target, Vec2 place, uint32_t delayMs);
  void stopWaiting();

  Handle<eng::Node> fingers_[2];  // of the two kinds, made at first use
  uint32_t timerId_ = 0;
};
