/*
 * Copies an engine curve into records that can be stored, and turns a stored vector into the
 * engine's.
 */
#include "actor/data/ACTVector3.h"

#include "kernel/Method.h"

DESCRIBE(ACTVector3, ACTKeyframe, ACTAnimationCurve, ACTExtensions)

void ACTAnimationCurve::CloneFromAnimationCurve(const Curve& curve) {
  // Frames already there are reused: going from 5 keys to 3 drops the last two, and growing adds
  // null entries, which the loop fills.
  keyframeList.resize(curve.keys().size());
  for (size_t i = 0; i < keyframeList.size(); i++) {
    Ref<ACTKeyframe>& frame = keyframeList[i];
    if (!frame) frame = make<ACTKeyframe>();
    const Curve::Key& key = curve.keys()[i];
    frame->time = key.time;
    frame->value = key.value;
    frame->inTangent = key.slopeIn;
    frame->outTangent = key.slopeOut;
    frame->tangentMode = 0;  // the engine's keys have one mode only
  }
}

Vec3 ACTExtensions::ToVector3(const Ref<ACTVector3>& vector) {
  SCRIPTED_STATIC(ACTExtensions, ToVector3, vector);
  return vector->ToVector3();
}
