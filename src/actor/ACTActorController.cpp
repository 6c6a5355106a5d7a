/*
 * Turns the speeds that others ask for into places of the actor's node. Move and Jump only store a
 * speed; Moving joins the horizontal one with the height part of _movement and goes that way,
 * through the collider or by setting the place. The slower steps at the end of Update find the
 * ground and then renew that height part, which Moving uses until they run again. Wall contacts
 * come in through OnControllerColliderHit and bend the next move. What the animation needs goes
 * into actorState.
 */
#include "actor/ACTActorController.h"

#include "actor/ACTActor.h"
#include "actor/ACTBoneController.h"
#include "actor/ACTDataState.h"
#include "actor/ACTSystemTools.h"
#include "engine/layers.h"
#include "engine/random.h"
#include "engine/system/preferences.h"
#include "engine/time.h"
#include "engine/world/physics.h"
#include "kernel/Method.h"

DESCRIBE(ACTActorController)

static constexpr float kMotionPeriod = 0.0625f;
static constexpr float kNearGround = 0.1f;  // an actor that is no higher stands
static constexpr float kHoverSpeed = 0.01f;
static constexpr float kSinkSpeed = 0.1f;
static constexpr float kMostPelvisBend = 60;  // degrees

// The random start of the timer spreads the ground rays of actors that are made together over
// several frames. The radius is noted before it can be changed, so that Reset can give it back.
ACTActorController::ACTActorController(ACTActor& actor)
    : controller(actor.node().getOrAdd<eng::CharacterController>()),
      _actor(&actor),
      _actorTransform(&actor.node()),
      radiusOfModel_(controller->radius()),
      _updatePeriodTimer(eng::range(0.f, kMotionPeriod)),
      _closeShakeRepair(eng::preferences().getText("CloseShakeRepair") == "1") {
  controller->sidesteps = true;
}

// Gravity is left alone here, because Update restores the default once its time is over.
// stopSinking clears the depth too, so that a later Sink starts at the surface.
void ACTActorController::Reset() {
  SCRIPTED(Reset);
  isStatic = alwaysCheckGround = false;
  verticalSpeed = _slowRate = _keepFloatRemainTime = 0;
  _horizontalSpeed = _movement = {};
  _colliderList = {};
  _onHitMovement.reset();
  stopSinking();
  if (controller) SetRadius(radiusOfModel_);
}

void ACTActorController::Update() {
  SCRIPTED(Update);
  if (isStatic) return;
  _deltaTime = eng::delta();
  Moving();
  sincePeriod_ += _deltaTime;
  _updatePeriodTimer += _deltaTime;
  if (_updatePeriodTimer < kMotionPeriod) return;

  // The remainder is kept, because frames don't fit evenly into the period. With frames of 0.02 s
  // and a timer at 0, the steps run in the fourth frame, at 0.08, and 0.0175 stays over. They then
  // get the whole 0.08 s as _deltaTime. A frame of 0.2 s gives one long step, not three.
  _updatePeriodTimer = std::fmod(_updatePeriodTimer, kMotionPeriod);
  _deltaTime = std::exchange(sincePeriod_, 0);
  // A gravity set for 0.1 s serves two steps of 0.0625 s: 0.0375 is left after the first, nothing
  // after the second, and the third restores the default. Set for 0 s, it is gone before the next
  // fall is reckoned.
  if (_reset_gravity_time > 0)
    _reset_gravity_time -= _deltaTime;
  else
    gravity = default_gravity;
  // The fall needs the ground and OnGround from the check, and sinking starts from where the fall
  // has left the actor.
  CheckOnGround();
  UpdateVerticalSpeed();
  UpdateBone();
  CheckSinking();
}

void ACTActorController::setPosition(Vec3 position) {
  if (isFinite(position)) _actorTransform->pos(position);
}

// ---- Along the ground

void ACTActorController::Move(Vec3 velocity, bool rightMove) {
  SCRIPTED(Move, velocity, rightMove);
  _horizontalSpeed = isFinite(velocity) ? velocity.flat() : Vec3();
  _actor->actorState->RightMove = rightMove;
}

void ACTActorController::Stop() {
  SCRIPTED(Stop);
  _horizontalSpeed = {};
}

void ACTActorController::Moving() {
  SCRIPTED(Moving);
  if (_actor->isRiding()) return;
  const Vec3 position = _actorTransform->pos();
  const bool isBelowGround = position.y <= _groundHigh - kNearGround;
  _movement = {_horizontalSpeed.x, _movement.y, _horizontalSpeed.z};
  // At 0.1 or more below the ground it must not go deeper. A slide may still rise; a plain move
  // stays level until UpdateVerticalSpeed sets the height part again.
  if (_onHitMovement)
    _onHitMovement->y = isBelowGround ? std::max(0.f, _movement.y) : _movement.y;
  else if (isBelowGround)
    _movement.y = 0;

  if (_usePlayerController && controller && controller->enabled())
    moveThroughCollider();
  else if (controller && !_movement.same({}))
    setPosition(position + _movement * _deltaTime);
  HorizontalSpeedToAnimationSpeed();
  SpeedTransition();
}

void ACTActorController::moveThroughCollider() {
  // In a corner this makes no move at all, not even downward, until the wanted way leads out.
  if (isInCorner()) return UpdateConcaveAnglePointState();
  // The slide is taken out before the move begins, so it counts for one frame, and one that is set
  // during the move is kept for the next.
  collisionFlags = controller->move(std::exchange(_onHitMovement, std::nullopt).value_or(_movement) * _deltaTime);
  if (!(collisionFlags & eng::CharacterController::kBelow)) return;
  _actor->actorState->OnGround = true;
  verticalSpeed = std::max(0.f, verticalSpeed);  // a jump that has not lifted it yet goes on
}

void ACTActorController::HorizontalSpeedToAnimationSpeed() {
  SCRIPTED(HorizontalSpeedToAnimationSpeed);
  float speed = _horizontalSpeed.length();
  if (const IACTActorOwner* owner = _actor->owner()) speed = nearly(speed, 0) ? 0 : owner->GetActorOwnerSpeed();
  ACTDataState& state = *_actor->actorState;
  // Base speed shows as 10: a speed of 3 with a BaseSpeed of 6 gives 5. BaseSpeed must not be 0.
  state.MovingSpeedState = speed * 10 / state.BaseSpeed;
}

void ACTActorController::SpeedTransition() {
  SCRIPTED(SpeedTransition);
  ACTDataState& state = *_actor->actorState;
  const float wanted = state.MovingSpeedState, shown = state.MovingSpeedTransition;
  // The share is both the part of the gap that is closed in a frame and the gap below which the
  // rest is jumped. From 0 to 10 it shows 4, 6.4, 7.84; from 10 to 0 it shows 7, 4.9, 3.43. A
  // change of sign is shown at once.
  const float share = wanted >= shown ? 0.4f : 0.3f;
  const bool eases = (wanted >= 0) == (shown >= 0) && std::abs(wanted - shown) >= share;
  state.MovingSpeedTransition = eases ? lerp(shown, wanted, share) : wanted;
  // The rider's own Moving returns early and would leave its value as it was.
  if (const ACTActor* rider = _actor->rideOwner())
    rider->actorState->MovingSpeedTransition = state.MovingSpeedTransition;
}

void ACTActorController::SetSlowRate(float rate) {
  SCRIPTED(SetSlowRate, rate);
  _slowRate = rate;
}

void ACTActorController::UpdateHorizontalSpeed() {
  SCRIPTED(UpdateHorizontalSpeed);
  const float amount = _slowRate * _deltaTime;
  _horizontalSpeed = {SlowSpeed(_horizontalSpeed.x, amount, 0.5f), 0, SlowSpeed(_horizontalSpeed.z, amount, 0.5f)};
}

float ACTActorController::SlowSpeed(float speed, float amount, float minimum) const {
  SCRIPTED(SlowSpeed, speed, amount, minimum);
  // It shrinks toward 0 without passing it: -3 less 0.5 is -2.5, while 0.4 with a minimum of 0.5
  // is 0 at once.
  return std::abs(speed) < minimum ? 0 : std::copysign(std::max(0.f, std::abs(speed) - amount), speed);
}

// The legs turn toward the way that the actor goes, or away from it when it goes backwards.
void ACTActorController::UpdateBone() {
  SCRIPTED(UpdateBone);
  if (_horizontalSpeed == Vec3()) return;
  if (!pelvis_) pelvis_ = _actor->boneController->GetBoneByName("Bip01 Pelvis");
  if (!pelvis_) return;
  const Vec3 way = normalise(_horizontalSpeed);
  Vec3 facing = _actorTransform->forward();
  if (facing.dot(way) < 0) facing = -facing;
  const float angle = facing.angle(way);
  if (!(angle > 0)) return;
  // At 30 degrees the share is 1 and the legs turn all the way; at 90, the most after the flip
  // above, it is 60 / 90 and they stop at 60.
  const Vec3 bent = slerp(facing, way, std::min(kMostPelvisBend, angle) / angle);
  pelvis_->rot(Quat::fromTo(facing, bent) * pelvis_->rot());
}

// ---- Up and down

void ACTActorController::Jump(float upSpeed, float keepFloatTime) {
  SCRIPTED(Jump, upSpeed, keepFloatTime);
  if (std::isfinite(verticalSpeed + upSpeed)) verticalSpeed += upSpeed;
  _actor->actorState->OnGround = false;
  _keepFloatRemainTime = keepFloatTime;
}

void ACTActorController::SetGravity(float newGravity, float resetTime) {
  SCRIPTED(SetGravity, newGravity, resetTime);
  if (std::isfinite(newGravity)) gravity = newGravity;
  _reset_gravity_time = resetTime;
}

// Where there is no terrain, the ground is at height 0.
void ACTActorController::findGround() {
  const Vec3 position = _actorTransform->pos();
  const float top = checkOnGroundRaycastYPosition;
  heightAtGroundTest_ = position.y;
  // As long as it starts, the ray ends at height 0. Only terrain counts, not what stands on it.
  _groundHigh = eng::ray({position.x, top, position.z}, -Vec3::up, top, eng::bit(ACTLayerUtils::Terrain)).point.y;
}

bool ACTActorController::CheckOnGround() {
  SCRIPTED(CheckOnGround);
  const float height = _actorTransform->pos().y;
  // Spares the ray for an actor high up that stays level: at 30, last tested at 30.1, the known
  // ground holds; last tested at 30.3, it is looked for again.
  if (height < 10 || std::abs(height - heightAtGroundTest_) > 0.2f || alwaysCheckGround) findGround();
  const float above = height - _groundHigh;
  return _actor->actorState->OnGround = above < 0 || (above <= kNearGround && verticalSpeed <= 0);
}

void ACTActorController::ToGround() {
  SCRIPTED(ToGround);
  findGround();
  standOnGround();
}

void ACTActorController::standOnGround() {
  const Vec3 position = _actorTransform->pos();
  if (position.y != _groundHigh) setPosition({position.x, _groundHigh, position.z});
  // _movement.y has to go too, since Moving uses it in the frames before the next step.
  verticalSpeed = _movement.y = 0;
}

void ACTActorController::UpdateVerticalSpeed() {
  SCRIPTED(UpdateVerticalSpeed);
  if (_actor->isRiding()) {
    _movement.y = 0;
    return;
  }
  ACTDataState& state = *_actor->actorState;
  if (state.OnGround && verticalSpeed < 0) verticalSpeed = 0;
  _keepFloatRemainTime -= _deltaTime;
  const float above = _actorTransform->pos().y - _groundHigh;
  // A jump starts at height 0 with a speed above 0, so neither branch takes it and it gets off the
  // ground. An actor more than 0.5 below is put back up even then, and loses its jump.
  if (above > 0)
    fall(above);
  else if (verticalSpeed <= 0 || above < -0.5f)
    standOnGround();
  _movement.y = verticalSpeed;
  state.OnHitAir = verticalSpeed * 0.2f;
}

// Just above the ground it hovers: falling and being put back in turns would shake it.
void ACTActorController::fall(float heightAboveGround) {
  if (heightAboveGround <= kNearGround && verticalSpeed <= kHoverSpeed && !_closeShakeRepair) {
    verticalSpeed = kHoverSpeed;
    return;
  }
  verticalSpeed -= gravity * _deltaTime;
  // During the float time the rise still slows down, but at its top the actor hangs instead of
  // falling.
  if (_keepFloatRemainTime > 0 && verticalSpeed < 0) verticalSpeed = 0;
}

void ACTActorController::Sink() {
  SCRIPTED(Sink);
  _isSinking = true;
}

void ACTActorController::stopSinking() {
  _isSinking = false;
  _sinkDistance = 0;
}

// By the whole depth, because it has just been put back on the ground.
void ACTActorController::CheckSinking() {
  SCRIPTED(CheckSinking);
  if (!_isSinking) return;
  const Vec3 position = _actorTransform->pos();
  if (position.y - _groundHigh > kNearGround) return;
  verticalSpeed = _movement.y = 0;
  // At 0.1 m/s it is 0.5 m deep after five seconds; the count doesn't start before the actor is
  // near the ground.
  _sinkDistance += kSinkSpeed * _deltaTime;
  setPosition({position.x, _groundHigh - _sinkDistance, position.z});
}

// ---- Walls

void ACTActorController::OnControllerColliderHit(eng::Collider& touched) {
  SCRIPTED(OnControllerColliderHit, touched);
  if (!cast<eng::BoxCollider>(&touched) || touched.node().layer == ACTLayerUtils::Terrain) return;
  const Vec3 position = _actorTransform->pos();
  const eng::RayHit hit = eng::ray(position, touched.node().pos() - position, 10, eng::maskOf({"Wall"}));
  const Vec3 normal = normalise(hit.normal);
  const float away = _horizontalSpeed.dot(normal);
  if (!hit || away > 0) return;

  constexpr double kSameCorner = 1;  // walls that it touched longer ago stand elsewhere
  if (eng::gameTimeD() - std::exchange(touchedAt_, eng::gameTimeD()) > kSameCorner) _colliderList = {};
  // Takes out the part that goes into the wall: (3, 0, 4) against a normal of (0, 0, -1) leaves
  // (3, 0, 0), so the direction is (1, 0, 0).
  const Vec3 along = normalise(_horizontalSpeed - normal * away);
  _colliderList = {ColliderInfo{touched.node().name, normal.flat(), along.flat()}, _colliderList[0], _colliderList[1]};
  // The slide keeps the full speed and leans a little into the wall: in that example it is about
  // (4.8, 0, 1.4), again 5 long.
  if (!isInCorner()) _onHitMovement = normalise(along - normal * 0.3f) * _horizontalSpeed.length();
}

// It has touched one wall, another one, and the first again.
bool ACTActorController::isInCorner() const {
  const auto& [newest, middle, oldest] = _colliderList;
  return newest.wall && middle.wall && newest.wall == oldest.wall && newest.wall != middle.wall;
}

bool ACTActorController::canLeave(const ColliderInfo& contact) const {
  const Vec3 along = _horizontalSpeed - contact.normal * _horizontalSpeed.dot(contact.normal);
  // True if the actor now wants to go back along the wall, or not along it at all. With a contact
  // direction of (1, 0, 0), a speed of (-2, 0, 0) leaves; so does standing still, which gives 0.
  return along.dot(contact.moveDirection) <= 0;
}

void ACTActorController::UpdateConcaveAnglePointState() {
  SCRIPTED(UpdateConcaveAnglePointState);
  // Two are enough, as the oldest contact is with the same wall as the newest. Once the list is
  // empty, the next frame moves again.
  if (canLeave(_colliderList[0]) || canLeave(_colliderList[1])) _colliderList = {};
}

// ---- What others read and set

Vec3 ACTActorController::horizontalSpeed() const {
  GETTER(horizontalSpeed);
  return _horizontalSpeed;
}

Vec3 ACTActorController::movement() const {
  GETTER(movement);
  return _movement;
}

bool ACTActorController::isMoving() const {
  GETTER(isMoving);
  return !nearly(_movement.x, 0) || !nearly(_movement.z, 0);
}

bool ACTActorController::isSinking() const {
  GETTER(isSinking);
  return _isSinking;
}

bool ACTActorController::crashedWall() const {
  GETTER(crashedWall);
  // Moves without the collider don't renew the flags, so this tells of the last move that went
  // through it.
  return collisionFlags & eng::CharacterController::kSides;
}

bool ACTActorController::usePlayerController() const {
  GETTER(usePlayerController);
  return _usePlayerController;
}

void ACTActorController::usePlayerController(bool value) {
  SETTER(usePlayerController, value);
  _usePlayerController = value;
  SetControllerEnabled(value);
}

// Called alone, it leaves _usePlayerController as it is; while the collider is off, Moving sets
// the place directly.
void ACTActorController::SetControllerEnabled(bool enabled) {
  SCRIPTED(SetControllerEnabled, enabled);
  if (controller) controller->enabled(enabled);
}

float ACTActorController::GetRadius() const {
  SCRIPTED(GetRadius);
  return controller->radius();
}

float ACTActorController::GetHeight() const {
  SCRIPTED(GetHeight);
  return controller->height();
}

// Needs a controller that still exists, which is why Reset asks first.
void ACTActorController::SetRadius(float radius) {
  SCRIPTED(SetRadius, radius);
  controller->radius(radius);
}
