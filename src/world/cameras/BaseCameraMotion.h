#pragma once
#include "engine/Node.h"
#include "kernel/Enum.h"

CONSTANTS(CameraMotionType, ROTATION_TARGET = 1, ROTATION_POSITION = 2, TARGET_POSITION = 3, ONE_VS_ONE = 4);

// Where the camera is to go, and in how many seconds; 0 is at once. All motions share one.
struct CameraData : Object {
  CLASS(CameraData, Object);
  FIELD(0, Handle<eng::Node>, target);
  FIELD(0, Vec3, focusPoint);  // trails the target; zero: it begins at the next target
  FIELD(0, Vec3, targetRotation);
  FIELD(0, float, rotationDuration);
  FIELD(0, float, rotationAccelerateRate);  // the share of that time for speeding up, and again for slowing down
  FIELD(0, float, rotationMinSpeed);
  FIELD(0, float, targetDistance);
  FIELD(0, float, distanceDuration);
  FIELD(0, Vec3, targetPosition);
  FIELD(0, float, positionDuration);
};

// A value on its way to a goal. Angles are plain numbers here: from 350 to 10 they pass 180.
template<class T> struct Transition {
  T value{};
  bool runs = false;

  void start(T from) {
    value = from_ = from;
    runs = true;
  }
  // Where it is `time` seconds after its start. It speeds up and slows down for a share of the duration each.
  void step(T goal, float time, float duration, float share = 0) {
    const float ramp = duration * std::clamp(share, 0.f, 0.5f), left = duration - time;
    runs = left > 0 && !(from_ == goal);
    if (!runs) {
      value = goal;
      return;
    }
    const T speed = (goal - from_) / (duration - ramp);
    if (left < ramp)
      value = goal - speed * (left * left / (2 * ramp));
    else if (time < ramp)
      value = from_ + speed * (time * time / (2 * ramp));
    else
      value = from_ + speed * (time - ramp / 2);
  }

 private:
  T from_{};
};

// Places the camera in every frame.
class BaseCameraMotion : public Object {
  CLASS(BaseCameraMotion, Object);
  FIELD(0, Handle<eng::Node>, camera);
  FIELD(0, Ref<CameraData>, data);
  FIELD(0, bool, ignoreTimeScale);
  float deltaTime() const;

  virtual bool IsAdjusting() const = 0;  // a transition still runs
  virtual int32_t GetCameraType() const = 0;
  virtual void Start() = 0;
  virtual void OnUpdate() = 0;
  virtual void UpdateCamera() = 0;
  virtual void Stop() = 0;  // ends the transitions where they are

 protected:
  void orbit(Vec3 angles, float distance);  // about the focus point, looking at it
  float shareOfFrame(float adjustTime) const;
  // Each frame covers its share of what is left of the way, but never moves slower than `minSpeed`.
  template<class T> T trail(T from, T to, float adjustTime, float minSpeed) const {
    const float way = length(to - from);
    return moveToward(from, to, std::max(way * shareOfFrame(adjustTime), minSpeed * deltaTime()));
  }

  float _duration = 0;  // since the start

 private:
  static float length(float x) { return std::abs(x); }
  static float length(Vec3 v) { return v.length(); }
};
