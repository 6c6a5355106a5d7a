#pragma once
#include "kernel/Type.h"

// When, how often and with which chance a cast starts one of its actions. Times are given in ms.
class SkillActionCreator : public Object {
  CLASS(SkillActionCreator, Object);
  FIELD(0, int32_t, id);  // of the action

  SkillActionCreator(int32_t id, float probs, int32_t activeTime, int32_t count, int32_t interval);
  bool CheckCanCreate() const;  // is a try due?
  bool Create();                // one try; it counts also when it loses the draw
  bool CheckCanRemove() const;

 private:
  float _probs, _activeTime, _interval;
  int32_t _count, _currentCount = 0;
  double _lastCreateTimeStamp;
};
