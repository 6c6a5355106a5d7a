#pragma once
#include "engine/Node.h"

class ACTActor;
class BaseCameraMotion;
class CameraAnimData;
class Gray;
class RadicalBlur;
class RotationTargetMotion;
struct ACTEventBeHitCameraFX;

// A shake that was asked for. It plays when the running one has ended, unless its own time is over by then.
struct CameraInfo : Object {
  CLASS(CameraInfo, Object);
  FIELD(0, int32_t, priority);
  FIELD(0, int32_t, key);  // its row of camera_anim
  FIELD(0, float, len);
  FIELD(0, float, shakeCountOdds, 1);
  FIELD(0, float, endTime);
};

// Places the camera of the world after all updates of a frame: by its motion, then by the shake. It also greys the
// picture while the player is dead, blurs it at heavy hits and takes the sky along. Orders come from CameraManager.
class TessikMainCamera : public eng::Component {
  CLASS(TessikMainCamera, eng::Component);
  static constexpr Vec3 kKeep{-1, -1, -1};
  void start() override;
  void late() override;
  void SetEnabled(bool value);
  FIELD(0, int32_t, accordingNode);  // a CameraAccordingMode
  FIELD(0, Vec3, deltaPos);          // added at the end of every frame

  // ---- What was asked for last. Each setter answers what holds now.
  FIELD(0, float, distance, 5.5f);
  FIELD(0, float, rotationX);
  FIELD(0, float, rotationY);
  FIELD(0, float, rotationZ);
  FIELD(0, float, rotationMinSpeed);
  Handle<eng::Node> target() const;
  void target(Handle<eng::Node> value);
  void SetTarget(Handle<eng::Node> value);  // none keeps it
  Vec3 SetTargetRotation(Vec3 localEulerAngles);
  Vec3 SetTargetPosition(Vec3 position) const;
  float SetTargetDistance(float value);
  float GetTargetDistance() const;  // as it is

  // ---- The motion. The ChangeTo... start it; it has to be of their kind.
  void SetCameraMotion(const Ref<BaseCameraMotion>& motion);
  Ref<BaseCameraMotion> currentCameraMotion() const;
  int32_t currentMotionType() const;
  void StopCurrentCameraMotion();
  void ChangeToRotationTargetMotion(Handle<eng::Node> target, Vec3 localEulerAngles, float rotationDuration,
                                    float rotationAccelerateRate, float distance, float distanceDuration,
                                    bool ignoreTimeScale, bool keepTouchesScale);
  void ChangeToRotationPositionMotion(Vec3 localEulerAngles, float rotationDuration, float rotationAccelerateRate,
                                      Vec3 position, float positionDuration, bool ignoreTimeScale);
  void ChangeToTargetPositionMotion(Handle<eng::Node> target, float rotationDuration, float rotationMinSpeed,
                                    Vec3 position, float positionDuration, bool ignoreTimeScale);
  void ChangeToOneVsOneMotion(eng::Node* self, eng::Node* opponent, Vec3 startRotation);
  bool IsScaled() const;
  void UpdateTouchesArgs(float touchDistance2Distance, float minDistance, float minRotationX,
                         float touchDistanceToRotation);
  void UpdateTouchesRange(float top, float right, float bottom, float left);

  // ---- Shakes: a zigzag along each of the camera's axes. `durative` below 1 slows it down.
  FIELD(0, bool, isShaking);
  void ShakeCamera(int32_t id, float length, float durative);  // at once; the running one is cut short
  void DoShaking();
  void ResetShakeInfo();
  int32_t CurrPlayShakeId() const;
  void SetCurrShakeInfo(int32_t priority, int32_t id, float len, float odds);  // notes a request
  bool IsCanShake(int32_t id);
  void ResetCurrShakeInfo();  // forgets all

  void PlayActorCameraFX(const Ref<ACTEventBeHitCameraFX>& fx, ACTActor* actor);
  void ResetSky(Handle<eng::Node> transform);

 private:
  void stepBlur();
  void stepGray();
  void lightCreatures();
  void forgetShake(int32_t id);
  void endShake();

  Handle<eng::Node> _target, _skyTransform;
  Ref<BaseCameraMotion> _cameraMotion;
  bool _rotationChanged = false;
  Handle<Gray> _gray;
  Handle<RadicalBlur> _blur;
  Ref<ACTEventBeHitCameraFX> blurring_;
  double _startCameraFXTimeStamp = 0;

  Ref<CameraAnimData> _shakeData;
  int32_t _currPlayShakeId = 0;
  double _shakeStartTime = 0;
  float _shakeDuration = 0, dTime = 0;
  Vec3 shakeSpeed_, shakeOffset_;
  std::vector<Ref<CameraInfo>> pendingShakes_;  // the most urgent one last
};
