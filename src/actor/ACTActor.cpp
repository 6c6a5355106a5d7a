/*
 * Holds an actor together: made() creates its state and controllers, and the methods here mostly
 * pass work on to them. Place and facing go through GetTransform(), which for a rider is the node
 * of whoever carries it. Visibility is shown by moving parts between two layers, so SetLayer3()
 * and setVisible() depend on the same flag. Actors are used again: Release() undoes what ties one
 * to its last use, and Reset() prepares it for the next.
 */
#include "actor/ACTActor.h"

#include "actor/ACTActorController.h"
#include "actor/ACTAnimationController.h"
#include "actor/ACTBoneController.h"
#include "actor/ACTDataState.h"
#include "actor/ACTRideController.h"
#include "actor/ACTSoundController.h"
#include "actor/ACTSystemDriver.h"
#include "actor/ACTSystemTools.h"
#include "actor/ACTWeaponController.h"
#include "actor/data/ACTDataEquipment.h"
#include "actor/effects/ACTVisualFXController.h"
#include "actor/equipment/ACTEquipController.h"
#include "actor/events/ACTDoSkill.h"
#include "engine/layers.h"
#include "engine/random.h"
#include "engine/time.h"
#include "kernel/format.h"
#include "kernel/Method.h"

DESCRIBE(ACTActor)
OPEN_GETTER(ACTActor, owner, static_cast<IACTActorOwner* (ACTActor::*)() const>(&ACTActor::owner));
OPEN_SETTER(ACTActor, owner, static_cast<void (ACTActor::*)(IACTActorOwner*)>(&ACTActor::owner));
OPEN_GETTER(ACTActor, isRiding, &ACTActor::isRiding);
OPEN_GETTER(ACTActor, visible, &ACTActor::isVisible);  // the engine has a hook of this name
OPEN_SETTER(ACTActor, visible, &ACTActor::setVisible);

void ACTActor::made() {
  actorState = make<ACTDataState>();
  actorController = make<ACTActorController>(*this);
  animationController = make<ACTAnimationController>(*this);
  soundController = make<ACTSoundController>(*this);
  boneController = make<ACTBoneController>(*this);
  weaponController = make<ACTWeaponController>(*this);
  equipController = make<ACTEquipController>(*this);
  visualFxController = make<ACTVisualFXController>(*this);
  rideController = make<ACTRideController>(*this);
  animationController->SetApplyRootMotion(false);
  ACTEventListener::Get(&node());
  modelName = node().name;
  templateScale = node().localScale();
  // A random start spreads the actors over the period, so that those made together don't all fall
  // due together.
  if (Optimized) _updatePeriodTimer = eng::range(0.f, _updatePeriod);
  node().onGone.add(bind(this, &ACTActor::gone));
}

void ACTActor::gone(eng::Node*) {
  equipController->OnActorDestroy();
  // The driver may be gone before its actors, so it is asked for here without being taken for
  // granted.
  if (const auto driver = ACTSystemDriver::GetInstance()) driver->OnActorDestroy(ID);
}

void ACTActor::owner(IACTActorOwner* owner) {
  // Keeps the same owner a second time as an Object; this is null if the owner is none, or if
  // there is no owner.
  ownerObject_ = dynamic_cast<Object*>(owner);
  owner_ = owner;
}

// ---- The frame

void ACTActor::UpdateEveryFrame() {
  SCRIPTED(UpdateEveryFrame);
  if (animationController) animationController->Update();
}

void ACTActor::FrameUpdate() {
  SCRIPTED(FrameUpdate);
  if (equipController) equipController->Update();
  if (rideController) rideController->Update();
}

void ACTActor::late() {
  if (actorController) actorController->Update();
}

void ACTActor::moveHit(eng::Collider& touched) { actorController->OnControllerColliderHit(touched); }

// ---- Place and facing

Found<eng::Node> ACTActor::GetTransform() const {
  SCRIPTED(GetTransform);
  const auto carrier = ride();
  // Follows the chain to its end: if A rides B and B rides C, A's position is read from C's node,
  // and setting it moves C. ride() throws on a ring, so this comes to an end.
  return carrier ? carrier->GetTransform() : Found(&node());
}

Vec3 ACTActor::position() const {
  GETTER(position);
  return GetTransform()->pos();
}

void ACTActor::position(Vec3 value) {
  SETTER(position, value);
  // A value that isn't finite is dropped and the actor stays where it is; the other setters with
  // this test do the same.
  if (isFinite(value)) GetTransform()->pos(value);
}

Vec3 ACTActor::localPosition() const {
  GETTER(localPosition);
  return GetTransform()->localPos();
}

void ACTActor::localPosition(Vec3 value) {
  SETTER(localPosition, value);
  if (isFinite(value)) GetTransform()->localPos(value);
}

Quat ACTActor::rotation() const {
  GETTER(rotation);
  return GetTransform()->rot();
}

void ACTActor::rotation(Quat value) {
  SETTER(rotation, value);
  GetTransform()->rot(value);
}

Vec3 ACTActor::localEulerAngles() const {
  GETTER(localEulerAngles);
  return GetTransform()->localEuler();
}

void ACTActor::localEulerAngles(Vec3 value) {
  SETTER(localEulerAngles, value);
  if (isFinite(value)) GetTransform()->localEuler(value);
}

Vec3 ACTActor::forward() const {
  GETTER(forward);
  return GetTransform()->forward();
}

void ACTActor::forward(Vec3 value) {
  SETTER(forward, value);
  if (isFinite(value)) GetTransform()->forward(value);
}

Vec3 ACTActor::up() const {
  GETTER(up);
  return GetTransform()->up();
}

Vec3 ACTActor::right() const {
  GETTER(right);
  return GetTransform()->right();
}

void ACTActor::ToGround() {
  SCRIPTED(ToGround);
  const ACTActor* carrier = ride();
  (carrier ? carrier : this)->actorController->ToGround();
}

void ACTActor::TurnTo(Vec3 eulerAngles) {
  SCRIPTED(TurnTo, eulerAngles);
  localEulerAngles(eulerAngles);
}

void ACTActor::FaceTo(Vec3 point) {
  SCRIPTED(FaceTo, point);
  // The difference in height is taken out, so a point above or below doesn't tilt the actor.
  forward((point - position()).flat());
}

void ACTActor::FaceTo2(Handle<ACTActor> target) {
  SCRIPTED(FaceTo2, target);
  if (target) FaceTo(target->position());
}

bool ACTActor::IsInMoving() const {
  SCRIPTED(IsInMoving);
  return actorState->MovingSpeedTransition > 0;
}

Found<ACTActor> ACTActor::ride() const {
  GETTER(ride);
  constexpr int kMostRiders = 8;
  if (!rideId) return nullptr;
  const ACTSystemDriver& system = ACTSystemDriver::running();
  const Found<ACTActor> carrier = system.GetActor(rideId);
  int riders = 0;
  // Walks down the carriers and throws at the eighth that rides in its turn. Two actors that ride
  // each other get there after four rounds; without the limit neither this loop nor GetTransform()
  // would end. A carrier that isn't found ends the walk quietly.
  for (auto below = carrier; below && below->rideId; below = system.GetActor(below->rideId))
    if (++riders == kMostRiders) throw Error(fmt("the actor {0} rides in a ring", ID));
  return carrier;
}

Found<ACTActor> ACTActor::rideOwner() const {
  GETTER(rideOwner);
  return rideOwnerId ? ACTSystemDriver::running().GetActor(rideOwnerId) : nullptr;
}

// ---- Looks

bool ACTActor::isVisible() const { return _visible; }

void ACTActor::setVisible(bool value) {
  if (value == _visible) return;
  // Has to be set before showVisibility(), which reads it, as does SetLayer3() for the magic
  // weapon.
  _visible = value;
  showVisibility();
  // The carrier is shown or hidden along with its rider, and passes it on to a carrier of its own.
  // One that already has this value stops there.
  if (ACTActor* carrier = ride()) carrier->setVisible(value);
  if (isRiding())
    animationController->PlayRidingIdleAction(nullptr);
  else
    animationController->ReturnReady();
}

void ACTActor::showVisibility() {
  const auto moving = GetTransform();
  for (int i = 0; i < moving->childCount(); i++) {
    eng::Node* part = moving->child(i);
    // Only parts on one of these two layers are switched; a part on another layer was put there
    // for a reason of its own and keeps it.
    if (part->layer == ACTLayerUtils::TransparentFX || part->layer == ACTLayerUtils::Actor)
      SetLayer3(part, _visible ? ACTLayerUtils::Actor : ACTLayerUtils::TransparentFX, true);
  }
  animationController->enableAnimator(_visible);
  visualFxController->OnVisibleChanged(_visible);
  if (isRiding() && _visible) animationController->PlayRidingIdleAction(nullptr);
}

std::string ACTActor::GetLayer() const {
  SCRIPTED(GetLayer);
  return std::string(eng::layerName(node().layer));
}

void ACTActor::SetLayer(int32_t layer, bool includeChildren) {
  SCRIPTED(SetLayer, layer, includeChildren);
  SetLayer3(GetTransform(), layer, includeChildren);
}

void ACTActor::SetLayer2(const std::string& layerName, bool includeChildren) {
  SCRIPTED(SetLayer2, layerName, includeChildren);
  SetLayer(eng::layerOf(layerName), includeChildren);
}

void ACTActor::SetLayer3(eng::Node* target, int32_t layer, bool includeChildren) {
  SCRIPTED(SetLayer3, target, layer, includeChildren);
  ACTSystemTools::SetLayer(target, layer, includeChildren);
  // A hidden actor may change the layer it collides on. Its magic weapon would be seen on that one.
  equipController->equipMacigWeapon->SetLayer(_visible ? layer : ACTLayerUtils::TransparentFX, true);
}

void ACTActor::SetSkinVisibleDelay(float duration) {
  SCRIPTED(SetSkinVisibleDelay, duration);
  equipController->SkinVisible(false);
  _skinVisible = false;
  // The moment when the skin comes back, with 0 for no wait. Hidden at 100 for 2.5 seconds, it
  // stays so until CheckingSkinVisible() is called at 102.5 or later. A further call replaces the
  // moment.
  _skinVisibleBeginTime = eng::realTimeD() + duration;
}

void ACTActor::CheckingSkinVisible() {
  SCRIPTED(CheckingSkinVisible);
  if (_skinVisible || _skinVisibleBeginTime > eng::realTimeD()) return;
  _skinVisibleBeginTime = 0;
  _skinVisible = true;
  equipController->SkinVisible(true);
}

// ---- The pool

void ACTActor::Reset() {
  SCRIPTED(Reset);
  // Counts only when the actor really leaves the pool; Release() counts only when it really
  // enters.
  if (isParked()) parkings_++;
  // Goes before the resets, because a change of visibility starts an animation of its own.
  setVisible(true);
  actorState->Reset();
  actorController->Reset();
  animationController->Reset();
  visualFxController->Reset();
}

void ACTActor::Release() {
  SCRIPTED(Release);
  if (!isParked()) parkings_++;
  if (action) action->End();
  rideController->unlink();
  rideOwnerId = 0;
  equipController->isShelter(false);
  if (_skinVisibleBeginTime != 0) {  // a script has hidden its skin for a while
    // With the time at 0 the check passes at once, so the skin doesn't stay hidden for the actor's
    // next use.
    _skinVisibleBeginTime = 0;
    CheckingSkinVisible();
  }
  animationController->Release();
  visualFxController->Release();
  soundController->Stop();
  soundController->ResetTempVolume();
  // The children keep their layers. The magic weapon goes to this layer in either case, whether
  // the actor was visible or not.
  SetLayer(ACTLayerUtils::TransparentFX, false);
}
