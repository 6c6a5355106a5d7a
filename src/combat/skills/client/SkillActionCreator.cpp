/*
 * Paces the tries to start one action: a time check tells when a try is due, and each try counts
 * itself and restarts the clock.
 */
#include "combat/skills/client/SkillActionCreator.h"

#include "core/random/TessikMathUtils.h"
#include "engine/time.h"
#include "kernel/Method.h"

DESCRIBE(SkillActionCreator)

SkillActionCreator::SkillActionCreator(int32_t id, float probs, int32_t activeTime, int32_t count, int32_t interval)
    : id(id),
      _probs(probs),
      _activeTime(float(activeTime) * 0.001f),
      _interval(float(interval) * 0.001f),
      _count(count),
      _lastCreateTimeStamp(eng::realTimeD()) {}

bool SkillActionCreator::CheckCanCreate() const {
  SCRIPTED(CheckCanCreate);
  // With activeTime 500 and interval 200, the first try is due 0.5 s after construction, each
  // later one 0.2 s after the one before.
  return float(eng::realTimeD() - _lastCreateTimeStamp) >= (_currentCount == 0 ? _activeTime : _interval);
}

bool SkillActionCreator::Create() {
  SCRIPTED(Create);
  _currentCount++;
  _lastCreateTimeStamp = eng::realTimeD();
  return TessikMathUtils::RandomFloat(0, 1) <= _probs;
}

bool SkillActionCreator::CheckCanRemove() const {
  SCRIPTED(CheckCanRemove);
  return _currentCount >= _count;
}
