#pragma once
#include "engine/world/CharacterController.h"

class ACTActor;

// Moves one actor: along the ground in every frame; falling, standing on the terrain, the bend of the pelvis and the
// sinking of a corpse sixteen times a second, each actor at moments of its own. Speeds are metres per second.
class ACTActorController : public Object {
  CLASS(ACTActorController, Object);
  CONSTANT(float, default_gravity, 20);
  FIELD(0, float, gravity, default_gravity);
  FIELD(0, float, verticalSpeed);
  FIELD(0, bool, isStatic);           // nothing moves at all
  FIELD(0, bool, alwaysCheckGround);  // also high up, where it is only looked for after a fall or rise
  FIELD(0, float, checkOnGroundRaycastYPosition, 200);  // the height from which the ground is looked for
  FIELD(0, int32_t, collisionFlags);                    // of the last move through the collider
  FIELD(0, Handle<eng::CharacterController>, controller);

  explicit ACTActorController(ACTActor& actor);
  void Reset();
  void Update();

  void Move(Vec3 velocity, bool rightMove);  // until it is stopped; the height doesn't count
  void Stop();
  void Jump(float upSpeed, float keepFloatTime);  // it doesn't fall before that time is over
  void SetGravity(float newGravity, float resetTime);
  void ToGround();
  bool CheckOnGround();
  void Sink();
  void stopSinking();

  // Only scripts slow an actor down.
  void SetSlowRate(float rate);
  void UpdateHorizontalSpeed();
  float SlowSpeed(float speed, float amount, float minimum) const;

  Vec3 horizontalSpeed() const;
  Vec3 movement() const;  // as it was applied in the last frame
  bool isMoving() const;
  bool isSinking() const;
  bool crashedWall() const;

  // ---- The collider. Only with it do walls block the actor.
  bool usePlayerController() const;
  void usePlayerController(bool value);
  void SetControllerEnabled(bool enabled);
  float GetRadius() const;
  float GetHeight() const;
  void SetRadius(float radius);
  void OnControllerColliderHit(eng::Collider& touched);

 private:
  struct ColliderInfo {
    std::optional<std::string> wall;  // its name: a long wall is built of pieces that share one
    Vec3 normal, moveDirection;
  };

  void Moving();
  void HorizontalSpeedToAnimationSpeed();
  void SpeedTransition();
  void UpdateVerticalSpeed();
  void UpdateBone();
  void CheckSinking();
  void UpdateConcaveAnglePointState();
  void moveThroughCollider();
  void fall(float heightAboveGround);
  void findGround();
  void standOnGround();
  void setPosition(Vec3 position);
  bool isInCorner() const;
  bool canLeave(const ColliderInfo& contact) const;

  Handle<ACTActor> _actor;
  Handle<eng::Node> _actorTransform, pelvis_;
  float radiusOfModel_;  // creatures without a body, whom nobody runs into, set that of their controller to 0
  Vec3 _horizontalSpeed, _movement;
  float _deltaTime = 0, _updatePeriodTimer, sincePeriod_ = 0;
  float _groundHigh = 0, heightAtGroundTest_ = 0;
  float _slowRate = 0, _keepFloatRemainTime = 0, _reset_gravity_time = 0, _sinkDistance = 0;
  bool _usePlayerController = false, _isSinking = false, _closeShakeRepair;
  std::optional<Vec3> _onHitMovement;         // the slide along a wall, for the next frame
  std::array<ColliderInfo, 3> _colliderList;  // the last contacts with walls, the newest first
  double touchedAt_ = 0;                      // the game's time of the newest
};
