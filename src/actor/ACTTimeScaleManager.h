#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"

// The pause of a hit: the whole game runs slower or faster for a moment of real time.
class ACTTimeScaleManager : public Object, public Singleton<ACTTimeScaleManager> {
  CLASS(ACTTimeScaleManager, Object);
  CONSTANT(float, NORMAL_TIME_SCALE, 1);
  FIELD(0, double, endTime);
  static Found<ACTTimeScaleManager> GetInstance();

  void KeepTimeScale(float scale, float duration);  // in place of a running one; a negative scale is ignored
  void CancelTimeScale();
  void OnUpdate();
};
