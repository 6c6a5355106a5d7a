#pragma once
#include <deque>

#include "kernel/maths.h"
#include "kernel/Type.h"

class PerformaceBaseHandler : public Object {
  CLASS(PerformaceBaseHandler, Object);
  virtual void Update();
};

struct PerformaceDamageData {
  Vec3 position;
  int64_t damage;
  int32_t type;  // an AttackTypeNew
  bool isPlayer;
};

// Stands between a fight and its floating numbers: at most ten are shown in a frame, and what finds the queue full is
// dropped. How many may wait follows the render quality.
class PerformaceDamageHandler : public PerformaceBaseHandler {
  CLASS(PerformaceDamageHandler, PerformaceBaseHandler);
  void CreateDamageNumber(Vec3 position, int64_t damage, int32_t type, bool isPlayer);
  void Update() override;

 private:
  std::deque<PerformaceDamageData> _damageDataQueue;
};
