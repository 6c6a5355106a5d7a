/*
 * Clones events through the base class, so that a skill can be copied without knowing the kinds of
 * its events. Most kinds copy all their fields, clear the skill's id and then replace the list
 * elements, which the field copy has left shared with the source. Bullets, lasers and the tracers
 * of a hit depart from this.
 */
#include "actor/data/events.h"

#include "actor/data/cloning.h"
#include "kernel/Method.h"

DESCRIBE(ACTEventBase, ACTEventAnimationFX, ACTEventVisualFX, ACTEventSoundFX, ACTEventStateChange,
         ACTEventBeHitSetting, ACTEventBeHitSoundFX, ACTEventTargetDetector, ACTEventWeaponState,
         ACTEventTracerVisualFX, ACTEventBulletVisualFX, ACTEventLaserVisualFX, ACTEventChainVisualFX,
         ACTEventBeHitCameraFX, ACTEventBeHitVisualFX, ACTEventBeHitLaserVisualFX, ACTEventBeHitTracerVisualFX,
         ACTEventBeHitChainVisualFX)

template<class T> static Ref<T> copyWithoutSkill(const T& event) {
  // T must be the event's own class, as make<T> would cut off the fields of a derived one. The
  // copy keeps its kind, delay and index.
  auto copy = make<T>(event);
  copy->SkillID = 0;
  return copy;
}

// The stored ends of a laser are not copied.
template<class T> static Ref<T> copyOfLaser(const T& event) {
  auto copy = copyWithoutSkill(event);
  cloneElements(copy->LaserList);
  // Fresh vectors also free the copy from those of the source, which the field copy had shared.
  // The twins startPosition and endPosition do keep their values.
  copy->startPositionReal = make<ACTVector3>();
  copy->endPositionReal = make<ACTVector3>();
  return copy;
}

Ref<ACTEventBase> ACTEventBase::Clone() const {
  SCRIPTED(Clone);
  // Carries nothing over: the result has the default kind, AnimationFX, whatever this event held.
  return make<ACTEventBase>();
}

Ref<ACTEventBase> ACTEventAnimationFX::Clone() const {
  SCRIPTED(Clone);
  return copyWithoutSkill(*this);
}

Ref<ACTEventBase> ACTEventVisualFX::Clone() const {
  SCRIPTED(Clone);
  return copyWithoutSkill(*this);
}

Ref<ACTEventBase> ACTEventSoundFX::Clone() const {
  SCRIPTED(Clone);
  auto copy = copyWithoutSkill(*this);
  cloneElements(copy->HitSoundList);
  return copy;
}

Ref<ACTEventBase> ACTEventStateChange::Clone() const {
  SCRIPTED(Clone);
  return copyWithoutSkill(*this);
}

Ref<ACTEventBase> ACTEventBeHitSetting::Clone() const {
  SCRIPTED(Clone);
  return copyWithoutSkill(*this);
}

Ref<ACTEventBase> ACTEventBeHitSoundFX::Clone() const {
  SCRIPTED(Clone);
  auto copy = copyWithoutSkill(*this);
  cloneElements(copy->BeHitSoundList);
  return copy;
}

Ref<ACTEventBase> ACTEventTargetDetector::Clone() const {
  SCRIPTED(Clone);
  return copyWithoutSkill(*this);
}

Ref<ACTEventBase> ACTEventWeaponState::Clone() const {
  SCRIPTED(Clone);
  auto copy = copyWithoutSkill(*this);
  cloneElements(copy->WeaponStateList);
  return copy;
}

Ref<ACTEventBase> ACTEventTracerVisualFX::Clone() const {
  SCRIPTED(Clone);
  auto copy = copyWithoutSkill(*this);
  cloneElements(copy->TracerList);
  return copy;
}

Ref<ACTEventBase> ACTEventBulletVisualFX::Clone() const {
  SCRIPTED(Clone);
  auto copy = make<ACTEventBulletVisualFX>(*this);  // with its skill, where its hit effect is looked up
  cloneElements(copy->BulletList);
  return copy;
}

Ref<ACTEventBase> ACTEventLaserVisualFX::Clone() const {
  SCRIPTED(Clone);
  return copyOfLaser(*this);
}

Ref<ACTEventBase> ACTEventChainVisualFX::Clone() const {
  SCRIPTED(Clone);
  auto copy = copyWithoutSkill(*this);
  // Until here both events point to one chain. Chain must not be null; by default it is a new
  // record.
  copy->Chain = Chain->Clone();
  return copy;
}

Ref<ACTEventBase> ACTEventBeHitCameraFX::Clone() const {
  SCRIPTED(Clone);
  return copyWithoutSkill(*this);
}

// The override is needed though its body is the same as in the base: the inherited one would
// return a plain ACTEventVisualFX.
Ref<ACTEventBase> ACTEventBeHitVisualFX::Clone() const {
  SCRIPTED(Clone);
  return copyWithoutSkill(*this);
}

Ref<ACTEventBase> ACTEventBeHitLaserVisualFX::Clone() const {
  SCRIPTED(Clone);
  return copyOfLaser(*this);
}

Ref<ACTEventBase> ACTEventBeHitTracerVisualFX::Clone() const {
  SCRIPTED(Clone);
  // Fields not named here, such as HitVisualEvent and TargetPositionReal, go back to their
  // defaults. The names are looked up as text, so renaming a member means changing it here too.
  auto copy = copyOfFields(*this, {"IsUsed", "EventFXType", "Delay", "EventIndex", "TracerList"});
  cloneElements(copy->TracerList);
  return copy;
}

Ref<ACTEventBase> ACTEventBeHitChainVisualFX::Clone() const {
  SCRIPTED(Clone);
  auto copy = copyWithoutSkill(*this);
  copy->Chain = Chain->Clone();
  return copy;
}
