#pragma once
#include "combat/skills/SkillEventData.h"
#include "kernel/List.h"

// A row of the bullet table in metres, seconds and degrees. All bullets of one id share it.
class BulletData : public Object {
  CLASS(BulletData, Object);
  using Ints = Ref<List<int32_t>>;
  using Events = Ref<List<Ref<SkillEventData>>>;
  explicit BulletData(int32_t id);  // an unknown id is logged and leaves it empty
  bool hasMotion() const;

  FIELD(0, int32_t, motionType);  // a BulletMotionType
  FIELD(0, float, horizontalSpeed);
  FIELD(0, float, horizontalAcceleration);
  FIELD(0, float, horizontalAccelerationAngle);  // clockwise from the direction of the flight
  FIELD(0, float, verticalOffset);               // above the ground
  FIELD(0, float, verticalSpeed);
  FIELD(0, float, verticalAcceleration);
  FIELD(0, float, duration);  // 0 or less: without end

  FIELD(0, int32_t, collisionCount);    // how many it may hit; 0: all
  FIELD(0, int32_t, collisionType);     // a BulletCollisionType
  FIELD(0, Ints, collisionArgs);        // the radius in cm
  FIELD(0, int32_t, targetType);        // 0: it hits every creature; any other: none
  FIELD(0, int32_t, collisionSkillId);  // cast at each hit
  FIELD(0, int32_t, endSkillId);        // cast at the end, when it has cast none of those

  FIELD(0, std::string, visualFxPath);  // its model
  FIELD(0, Events, beginEvents);
  FIELD(0, Events, forceEvents);  // of its force field
  FIELD(0, Ints, removeFx);       // when it is absorbed

  // Only kept, for the scripts.
  FIELD(0, std::string, visualFxPath1);
  FIELD(0, std::string, visualFxPath2);
  FIELD(0, Ints, targetArgs);
  FIELD(0, Events, beginEvents1);
  FIELD(0, Events, beginEvents2);
  FIELD(0, Events, forceEvents1);
  FIELD(0, Events, forceEvents2);
};
