#pragma once
#include "engine/Component.h"

// A component with three kinds of steps. While its class is `Optimized`, as it is at first, every second frame calls
// FrameUpdate; otherwise every frame calls PeriodUpdate.
class GameBehaviour : public eng::Component {
  CLASS(GameBehaviour, eng::Component);
  STATIC_FIELD(bool, Optimized, true);
  FIELD(0, int32_t, _updateFrame, 2);  // FrameUpdate in every so many frames; below 1: PeriodUpdate in its place
  FIELD(0, int32_t, _updateFrameCounter);
  FIELD(0, float, _frameUpdateDeltaTime);  // seconds since the last FrameUpdate
  FIELD(0, float, _updatePeriod);          // seconds between two calls of PeriodUpdate
  FIELD(0, float, _updatePeriodTimer);
  FIELD(0, float, _periodUpdateDeltaTime);  // seconds that the current PeriodUpdate stands for

  void update() override { step(Optimized); }
  virtual void UpdateEveryFrame() {}
  virtual void FrameUpdate() {}
  virtual void PeriodUpdate() {}

 protected:
  void step(bool isOptimized);
};
