#pragma once
#include "actor/data/eventParts.h"

ENUM(EventType, int32_t, AnimationFX, VisualFX, SoundFX, BeHitVisualFX, StateChange, BeHitSetting, BeHitSoundFX,
     TargetDetector, WeaponState, TracerVisualFX, BulletVisualFX, LaserVisualFX, ChainVisualFX, BeHitCameraFX,
     BeHitLaserVisualFX, BeHitTracerVisualFX, BeHitChainVisualFX);

// One timed event of a skill. The "be hit" kinds are kept until a target is hit, and then played on it. The records
// are shared by all who play them.
struct ACTEventBase : Object {
  CLASS(ACTEventBase, Object);
  // These travel in the envelope around the fields of the kind: see dataFiles.h.
  FIELD(0, int32_t, SkillID);  // of the skill that holds it
  FIELD(0, bool, IsUsed, true);
  FIELD(0, EventType, EventFXType);
  FIELD(0, float, Delay);  // seconds after the start
  FIELD(0, int32_t, EventIndex);
  explicit ACTEventBase(EventType kind = EventType::AnimationFX) : EventFXType(kind) {}
  // An event of the same class that belongs to no skill. The records in its lists are cloned, its vectors are shared.
  virtual Ref<ACTEventBase> Clone() const;
};

struct ACTEventAnimationFX : ACTEventBase {
  CLASS(ACTEventAnimationFX, ACTEventBase);
  FIELD(11, int32_t, ActionID);
  FIELD(12, float, UpVelocity);
  FIELD(13, float, KeepFloatTime);
  FIELD(14, float, PushForce);
  FIELD(15, float, SlowRate, 1);
  ACTEventAnimationFX() : Base(EventType::AnimationFX) {}
  Ref<ACTEventBase> Clone() const override;
};

struct ACTEventVisualFX : ACTEventBase {
  CLASS(ACTEventVisualFX, ACTEventBase);
  FIELD(11, std::string, Perfabs_H_Name);  // the templates for high, middle and low quality
  FIELD(12, std::string, Perfabs_M_Name);
  FIELD(13, std::string, Perfabs_L_Name);
  FIELD(0, Ref<eng::Asset>, Perfabs_H);
  FIELD(0, Ref<eng::Asset>, Perfabs_M);
  FIELD(0, Ref<eng::Asset>, Perfabs_L);
  FIELD(16, float, Duration, 1);
  FIELD(17, bool, IsLoop);
  FIELD(18, ACTVFXLocationType, LocationType);
  FIELD(19, Ref<ACTVector3>, LocationReal, make<ACTVector3>());
  FIELD(0, Vec3, Location);
  FIELD(20, std::string, Slot);
  FIELD(0, ACTVFXConflictType, IsReplace);
  ACTEventVisualFX() : Base(EventType::VisualFX) {}
  Ref<ACTEventBase> Clone() const override;
};

struct ACTEventSoundFX : ACTEventBase {
  CLASS(ACTEventSoundFX, ACTEventBase);
  FIELD(11, std::vector<Ref<ACTHitSound>>, HitSoundList);  // one of them is drawn
  FIELD(12, float, PlayRate);                              // the chance in percent
  FIELD(13, ACTSoundType, actsoundType);
  FIELD(0, Vec2, scrollPos);
  ACTEventSoundFX() : Base(EventType::SoundFX) {}
  Ref<ACTEventBase> Clone() const override;
};

struct ACTEventStateChange : ACTEventBase {
  CLASS(ACTEventStateChange, ACTEventBase);
  FIELD(11, bool, BeHitFXLocatByCollision);
  FIELD(12, bool, ApplyRootMotion);
  FIELD(13, bool, AttackLockTarget);  // the caster turns to each target that it hits
  FIELD(14, float, SpeedMlp, 1);
  FIELD(15, bool, CanTurn, true);
  FIELD(16, bool, CanMove);
  ACTEventStateChange() : Base(EventType::StateChange) {}
  Ref<ACTEventBase> Clone() const override;
};

// How a target reacts to a hit.
struct ACTEventBeHitSetting : ACTEventBase {
  CLASS(ACTEventBeHitSetting, ACTEventBase);
  FIELD(11, float, PushForce);
  FIELD(12, float, RaiseForce);  // upward speed of a target on the ground
  FIELD(13, float, KeepFloatTime);
  FIELD(14, int32_t, BeHitAction);
  FIELD(15, int32_t, BeHitAirAction);
  FIELD(16, float, HitTimeScale);      // of the whole game, during the pause of the hit
  FIELD(17, float, HitTimeScaleKeep);  // seconds of that pause
  FIELD(18, float, SlowRate, 1);
  FIELD(19, float, AirRaiseForce);
  ACTEventBeHitSetting() : Base(EventType::BeHitSetting) {}
  Ref<ACTEventBase> Clone() const override;
};

struct ACTEventBeHitSoundFX : ACTEventBase {
  CLASS(ACTEventBeHitSoundFX, ACTEventBase);
  FIELD(11, std::vector<Ref<ACTBeHitSound>>, BeHitSoundList);
  FIELD(12, float, PlayRate);
  FIELD(0, Vec2, scrollPos);
  ACTEventBeHitSoundFX() : Base(EventType::BeHitSoundFX) {}
  Ref<ACTEventBase> Clone() const override;
};

// A search for targets around the caster.
struct ACTEventTargetDetector : ACTEventBase {
  CLASS(ACTEventTargetDetector, ACTEventBase);
  FIELD(11, ACTTargetDetectorType, FilterType);
  FIELD(12, Ref<ACTVector3>, OffsetReal, make<ACTVector3>());
  FIELD(0, Vec3, Offset);
  FIELD(13, Ref<ACTVector3>, DiretionReal, make<ACTVector3>());  // degrees by which the caster's forward is turned
  FIELD(0, Vec3, Diretion);
  FIELD(14, float, Radius);
  FIELD(15, float, Distance);
  ACTEventTargetDetector() : Base(EventType::TargetDetector) {}
  Ref<ACTEventBase> Clone() const override;
};

struct ACTEventWeaponState : ACTEventBase {
  CLASS(ACTEventWeaponState, ACTEventBase);
  FIELD(11, std::vector<Ref<ACTWeaponState>>, WeaponStateList);
  ACTEventWeaponState() : Base(EventType::WeaponState) {}
  Ref<ACTEventBase> Clone() const override;
};

struct ACTEventTracerVisualFX : ACTEventBase {
  CLASS(ACTEventTracerVisualFX, ACTEventBase);
  FIELD(11, std::vector<Ref<ACTTracer>>, TracerList);
  FIELD(12, Ref<ACTVector3>, TargetPositionReal, make<ACTVector3>());
  FIELD(0, Vec3, TargetPosition);
  FIELD(13, int32_t, HitVisualEvent);  // the index of the effect that plays on arrival
  ACTEventTracerVisualFX() : Base(EventType::TracerVisualFX) {}
  Ref<ACTEventBase> Clone() const override;
};

struct ACTEventBulletVisualFX : ACTEventBase {
  CLASS(ACTEventBulletVisualFX, ACTEventBase);
  FIELD(11, std::vector<Ref<ACTBullet>>, BulletList);
  FIELD(12, Ref<ACTVector3>, TargetPositionReal, make<ACTVector3>());
  FIELD(0, Vec3, TargetPosition);
  FIELD(13, int32_t, HitVisualEvent);
  FIELD(14, ACTCalcTargetLocation, targetLocation);
  ACTEventBulletVisualFX() : Base(EventType::BulletVisualFX) {}
  Ref<ACTEventBase> Clone() const override;
};

struct ACTEventLaserVisualFX : ACTEventBase {
  CLASS(ACTEventLaserVisualFX, ACTEventBase);
  FIELD(11, Ref<ACTVector3>, startPositionReal, make<ACTVector3>());
  FIELD(0, Vec3, startPosition);
  FIELD(12, Ref<ACTVector3>, endPositionReal, make<ACTVector3>());
  FIELD(0, Vec3, endPosition);
  FIELD(13, std::vector<Ref<ACTLaser>>, LaserList);
  FIELD(14, std::string, startSlotName);
  FIELD(15, std::string, endSlotName);
  FIELD(16, ACTVFXLocationType, LocationType);
  FIELD(17, ACTVFXConflictType, IsReplace);
  FIELD(18, float, Duration);
  ACTEventLaserVisualFX() : Base(EventType::LaserVisualFX) {}
  Ref<ACTEventBase> Clone() const override;
};

struct ACTEventChainVisualFX : ACTEventBase {
  CLASS(ACTEventChainVisualFX, ACTEventBase);
  FIELD(11, Ref<ACTChain>, Chain, make<ACTChain>());
  FIELD(12, float, Duration);
  ACTEventChainVisualFX() : Base(EventType::ChainVisualFX) {}
  Ref<ACTEventBase> Clone() const override;
};

struct ACTEventBeHitCameraFX : ACTEventBase {
  CLASS(ACTEventBeHitCameraFX, ACTEventBase);
  FIELD(11, Ref<ACTVector3>, LocationReal, make<ACTVector3>());
  FIELD(0, Vec3, Location);
  FIELD(12, std::string, Slot);
  FIELD(13, float, DurationScale, 1);
  FIELD(14, float, DurationStop, 1);
  FIELD(15, float, Start, 0.15f);
  FIELD(16, float, End, 0.4f);
  FIELD(17, float, WidthScale, 1);
  FIELD(18, float, HighestStep, 0.01f);
  FIELD(19, bool, AttackerShow, true);  // these three tell whose camera shows it
  FIELD(20, bool, TargetShow);
  FIELD(21, bool, AllEntitiesShow);
  ACTEventBeHitCameraFX() : Base(EventType::BeHitCameraFX) {}
  Ref<ACTEventBase> Clone() const override;
};

struct ACTEventBeHitVisualFX : ACTEventVisualFX {
  CLASS(ACTEventBeHitVisualFX, ACTEventVisualFX);
  ACTEventBeHitVisualFX() { EventFXType = EventType::BeHitVisualFX; }
  Ref<ACTEventBase> Clone() const override;
};

struct ACTEventBeHitLaserVisualFX : ACTEventLaserVisualFX {
  CLASS(ACTEventBeHitLaserVisualFX, ACTEventLaserVisualFX);
  ACTEventBeHitLaserVisualFX() { EventFXType = EventType::BeHitLaserVisualFX; }
  Ref<ACTEventBase> Clone() const override;
};

struct ACTEventBeHitTracerVisualFX : ACTEventTracerVisualFX {
  CLASS(ACTEventBeHitTracerVisualFX, ACTEventTracerVisualFX);
  ACTEventBeHitTracerVisualFX() { EventFXType = EventType::BeHitTracerVisualFX; }
  Ref<ACTEventBase> Clone() const override;
};

struct ACTEventBeHitChainVisualFX : ACTEventChainVisualFX {
  CLASS(ACTEventBeHitChainVisualFX, ACTEventChainVisualFX);
  ACTEventBeHitChainVisualFX() { EventFXType = EventType::BeHitChainVisualFX; }
  Ref<ACTEventBase> Clone() const override;
};
