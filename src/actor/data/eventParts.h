#pragma once
#include "actor/data/ACTVector3.h"
#include "engine/assets/Asset.h"

// The small records inside the events of a skill. Beside a stored vector ("...Real") stands a twin that only the
// content editor sets: records from the data files have it at zero. Ids of effects name an ACTDataVisualFX.

// Where an effect stands. SELF: on the actor; SLOT: on its bone; LOCAL: as a child; WORLD: left where it began;
// ONLY_POS: following the place but not the turn.
ENUM(ACTVFXLocationType, int32_t, SELF_LOCAL, SELF_SLOT, SELF_WORLD, SLOT_WORLD, CUSTOM_WORLD, SELF_LOCAL_ONLY_POS,
     SELF_SLOT_ONLY_POS, SELF_LOCAL_SLOT, SELF_BULLET);
ENUM(ACTVFXConflictType, int32_t, NotConflict, Conflict);
ENUM(ACTSoundType, int32_t, AttackSound, Roar);
ENUM(ACTTargetDetectorType, int32_t, SPHERE_CAST_ALL, OVERLAP_SPHERE);
// A bullet's speed counts along the ground (Auto) or along the straight line to its target (Custom).
ENUM(ACTCalcTargetLocation, int32_t, Auto, Custom);

struct ACTHitSound : Object {
  CLASS(ACTHitSound, Object);
  FIELD(11, float, PlayRate);
  FIELD(12, std::string, Clip_Name);  // the path that is played
  FIELD(0, Ref<eng::Asset>, Clip);
  FIELD(13, std::string, ClipPath);  // the path that is preloaded
  FIELD(14, float, Volume, 1);
  Ref<ACTHitSound> Clone() const;
};

struct ACTBeHitSound : Object {
  CLASS(ACTBeHitSound, Object);
  FIELD(11, float, PlayRate);
  FIELD(12, std::string, Clip_Name);
  FIELD(0, Ref<eng::Asset>, Clip);
  FIELD(13, std::string, ClipPath);
  FIELD(14, float, Volume, 1);
  Ref<ACTBeHitSound> Clone() const;
};

struct ACTWeaponState : Object {
  CLASS(ACTWeaponState, Object);
  FIELD(1, int32_t, WeaponID);
  FIELD(2, bool, IsTrigger);
  FIELD(3, bool, TrailEmit);
  Ref<ACTWeaponState> Clone() const;
};

// A projectile that homes on its target.
struct ACTTracer : Object {
  CLASS(ACTTracer, Object);
  FIELD(11, int32_t, VisualFXID);
  FIELD(12, float, Speed, 1);
  FIELD(13, Ref<ACTVector3>, LocationReal, make<ACTVector3>());  // its start, seen from the caster
  FIELD(0, Vec3, Location);
  Ref<ACTTracer> Clone() const;
};

// A projectile that flies to a point.
struct ACTBullet : Object {
  CLASS(ACTBullet, Object);
  FIELD(11, int32_t, VisualFXID);
  FIELD(12, float, Speed, 1);
  FIELD(13, Ref<ACTVector3>, LocationReal, make<ACTVector3>());
  FIELD(0, Vec3, Location);
  FIELD(14, float, Acceleration);  // downward
  Ref<ACTBullet> Clone() const;
};

struct ACTLaser : Object {
  CLASS(ACTLaser, Object);
  FIELD(11, int32_t, VisualFXID);
  FIELD(12, int32_t, startFXID);
  FIELD(13, int32_t, endFXID);
  FIELD(14, Ref<ACTVector3>, LocationReal, make<ACTVector3>());
  FIELD(0, Vec3, Location);
  FIELD(15, Ref<ACTVector3>, targetLocationReal, make<ACTVector3>());
  FIELD(0, Vec3, targetLocation);
  Ref<ACTLaser> Clone() const;
};

struct ACTChain : Object {
  CLASS(ACTChain, Object);
  FIELD(11, int32_t, VisualFXID);
  FIELD(12, int32_t, StartFXID);
  FIELD(13, ACTVFXLocationType, StartLocationType);
  FIELD(14, std::string, StartSlotName);
  FIELD(15, Ref<ACTVector3>, StartPositionReal, make<ACTVector3>());
  FIELD(0, Vec3, StartPosition);
  FIELD(16, int32_t, EndFXID);
  FIELD(17, ACTVFXLocationType, EndLocationType);
  FIELD(18, std::string, EndSlotName);
  FIELD(19, Ref<ACTVector3>, EndPositionReal, make<ACTVector3>());
  FIELD(0, Vec3, EndPosition);
  Ref<ACTChain> Clone() const;
};
