#pragma once
#include "actor/data/eventParts.h"
#include "actor/effects/ACTVisualFx.h"
#include "actor/effects/Anchor.h"

// An effect that flies through the world, calls back once when it arrives, and stays there for two seconds. One that
// ends on its way never calls back; one without speed arrives at once.
class ACTVisualFxProjectile : public ACTVisualFx {
  CLASS(ACTVisualFxProjectile, ACTVisualFx);
  using Action = Callback<void()>;
  static constexpr float kStay = 2;
  FIELD(0, float, speed);
  FIELD(0, Action, callback);
  FIELD(0, bool, arrived);
  FIELD(0, float, disappearDelay, kStay);

  void Reset() override;
  virtual void Approaching() = 0;
  void CheckDisappear();

 protected:
  void OnUpdate() override;
  void arriveAt(Vec3 point);
};

// Homes on its target, or flies to a point ahead where it has none. It flies on to where it last saw a target that is
// gone.
class ACTVisualFxTracer : public ACTVisualFxProjectile {
  CLASS(ACTVisualFxTracer, ACTVisualFxProjectile);
  static constexpr int32_t kType = ACTVisualFXType::TYPE_TRACER;
  FIELD(0, Vec3, targetOffset);  // the point ahead, seen from its start
  FIELD(0, Vec3, offset);        // added to the place of a target

  void SetTarget(Handle<eng::Node> node);
  Vec3 GetCurTargetPosition();
  void Reset() override;
  void Approaching() override;

 protected:
  void OnPlay() override;

 private:
  Anchor target;
  std::optional<Vec3> _targetPosition;
};

// Flies to a fixed point, on an arc when it is accelerated.
class ACTVisualFxBullet : public ACTVisualFxProjectile {
  CLASS(ACTVisualFxBullet, ACTVisualFxProjectile);
  static constexpr int32_t kType = ACTVisualFXType::TYPE_BULLET;
  FIELD(0, Vec3, targetPosition);
  FIELD(0, float, acceleration);  // upward
  FIELD(0, ACTCalcTargetLocation, calcTargetLocation);

  void InitInAuto();
  void InitInCustom();
  Vec3 GetHorizontalDirection() const;  // the rest of its way, without height
  void Arrive();
  void Reset() override;
  void Approaching() override;

 protected:
  void OnPlay() override;

 private:
  void planFlight(float seconds);
  float _time = 0, _ySpeedInit = 0, _yPositionInit = 0, _horizontalSpeed = 0;
};
