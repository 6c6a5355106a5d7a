/*
 * Records the time handed to each slow frame and each period, so a test can check both their
 * number and length.
 */
#pragma once
#include "script/BehaviourForLua.h"

namespace ModuleYard {

// Counts its slow frames.
class LampBehaviour : public BehaviourForLua {
 public:
  CLASS(LampBehaviour, BehaviourForLua);
  void FrameUpdate() override { frames.push_back(_frameUpdateDeltaTime); }
  void PeriodUpdate() override { periods.push_back(_periodUpdateDeltaTime); }
  std::vector<float> frames, periods;
};

}  // namespace ModuleYard
