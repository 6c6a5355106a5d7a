#pragma once
#include "assets/Loan.h"
#include "core/Singleton.h"
#include "engine/Camera.h"
#include "kernel/List.h"
#include "world/cameras/TessikMainCamera.h"

struct ACTDataVisualFX;

CONSTANTS(CameraAccordingMode, AccordingMotion = 0, AccordingAnimation = 1);
CONSTANTS(CameraConfig, CAMERA_TYPE_ROTATE = 0, CAMERA_TYPE_ROTATE_DIRECTLY = 1, CAMERA_TYPE_SHAKE_1 = 2,
          CAMERA_TYPE_SHAKE_2 = 3, CAMERA_TYPE_MOVE = 4);

// A view to come back to.
struct CameraInfoBackup : Object {
  CLASS(CameraInfoBackup, Object);
  FIELD(0, int32_t, accordingMode);
  FIELD(0, int32_t, motionType);  // 0 during an animation
  FIELD(0, Vec3, position);
  FIELD(0, Vec3, localEulerAngles);
  FIELD(0, float, distance);
  FIELD(0, float, distanceScale);
  FIELD(0, Handle<eng::Node>, target);
  FIELD(0, float, rotationMinSpeed);
};

// Owns the camera of the world: says whom it follows and how, and sets it up for each map. Its frames are the work of
// TessikMainCamera. Until that has been loaded, orders are only noted or dropped. Angles are pitch, yaw and roll in
// degrees, times are seconds. kKeep as angles or position, -1 as distance and none as target keep the present one.
class CameraManager : public Object, public Singleton<CameraManager> {
  CLASS(CameraManager, Object);
  static constexpr Vec3 kKeep = TessikMainCamera::kKeep;
  STATIC_FIELD(std::string, MAIN_CAMERA_PREFAB, "Global/MainCamera.prefab");
  static CameraManager* GetInstance() { return Instance(); }
  void made() override;
  void AddEventListeners();
  void RemoveEventListeners();  // the next GetInstance makes a new one

  // ---- The camera
  void InitCameraGameObject();
  FIELD(0, Handle<TessikMainCamera>, mainCamera);
  Handle<eng::Camera> Camera() const;
  Handle<eng::Node> CameraTransform() const;
  Vec3 forward() const;
  bool isShow() const;
  void ShowMainCamera();
  void ShowMainCameraWithOutAI();  // without the event
  void HideMainCamera();
  void ChangeTessikMainCameraVisible(bool visible);  // false: it draws on, but stands still

  // ---- The usual view
  void SetFollowingTarget(Handle<eng::Node> target);
  Handle<eng::Node> followingTarget() const { return _curTarget; }
  void ChangeDefaultParams(const Ref<List<float>>& args);  // pitch, yaw, distance, zoom time, field of view
  void SetDefaultCameraParams(float rotationX, float rotationY, float distance, int32_t fov);
  float initRotationY() const;
  void ResetCameraInfo();  // back to it, behind the player
  bool CurrentIsScaled() const;
  void OnDoubleTouchBlankSpace();
  void OnRecoverTouchesCamera();  // undoes the player's zoom and turn
  void ZoomInOutCameraUsingDistance(float distance, float distanceDuration);
  void ZoomInOutCameraOnPressing(bool isPressing);

  // ---- The distance is the sum of the one asked for, that of an event and that of a buff. A field of view of 0 is the
  // usual one.
  FIELD(0, float, distanceA);
  FIELD(0, float, distanceB);
  FIELD(0, float, distanceC);
  FIELD(0, float, _base_fov);
  FIELD(0, float, _fov_change);
  float GetDistance() const;
  void OnDistanceChange(float value);
  void ChangeCameraDistanceByBuff(float value);
  void ResetDistanceChange();
  float GetFov() const;
  void ChangeCameraFov(int32_t cameraFov);
  void ResetFovChange();

  // ---- Motions (cameraMotions.h). Each ends the one before, or the animation.
  void ChangeToRotationTargetMotion(Handle<eng::Node> target, Vec3 localEulerAngle, float rotationDuration,
                                    float rotationAccelerateRate, float distance, float distanceDuration,
                                    bool ignoreTimeScale, bool keepTouchesScale);
  void ChangeToRotationPositionMotion(Vec3 localEulerAngle, float rotationDuration, float rotationAccelerateRate,
                                      Vec3 position, float positionDuration, bool ignoreTimeScale);
  void ChangeToTargetPositionMotion(Handle<eng::Node> target, float rotationDuration, float rotationMinSpeed,
                                    Vec3 position, float positionDuration, bool ignoreTimeScale);
  void ChangeToOneVsOneMotion(eng::Node* self, eng::Node* opponent);
  void ChangeBackFromOneVsOneMotion();
  int32_t accordingMode() const { return _accordingMode; }
  Ref<CameraInfoBackup> GetCameraInfoBackup() const;
  void StopCurrentCameraMotion();
  // The camera rides the "camera_slot" of a new instance, which belongs to whoever gets it.
  void ChangeToCameraAnimation(const std::string& path, const Callback<void(eng::Node*)>& createdCallback);
  void StopCurrentCameraAnimation();

  // ---- For the actions of a space. The type is a CameraConfig; `concuss` is "shake id,seconds".
  void ChangeCamera(int32_t cameraType, float rotationX, float rotationY, float rotateTime, float distance,
                    Vec3 targetPostion, float moveTime, float speed, float odds, const std::string& concuss,
                    int32_t cameraFov);
  void SetScreenCamera(int32_t cameraType, Vec3 targetPostion, float moveTime);
  void SetPlayerCamera(int32_t cameraType, float rotationX, float rotationY, float distance, float speed, float odds);
  void ShakeCamera(int32_t id, float length, float shakeCountodds);  // a row of camera_anim; a weaker one waits
  void PlayActorCameraFX(const Ref<ACTEventBeHitCameraFX>& fx, ACTActor* actor);

  // ---- The map
  void OnLoadSceneFinish(int32_t mapId);
  void ResetSpaceSettingCameraInfo();
  FIELD(0, float, farClipPlane);
  void SetMainCameraFarClipPlaneInDrama(float value);  // 0: that of the map
  void LoadCameraEffect();                             // rain, say, which travels with the camera
  Text GetPath(int32_t fxId);
  std::string transformPath(const std::string& srcPath) const;

  // ---- What is on the screen, with margins in pixels: left, right, bottom, top. The depth isn't looked at.
  STATIC_FIELD(float, BOUNDS1, 100);
  STATIC_FIELD(float, BOUNDS2, 100);
  STATIC_FIELD(float, BOUNDS3, 100);
  STATIC_FIELD(float, BOUNDS4, -20);
  void SetCameraRangeParam();
  bool CheckEntityInScreen(bool isCameraEmpty, Handle<eng::Camera> camera, Vec3 position) const;
  bool CheckEntityInScreen_Fast(Handle<eng::Camera> camera, Vec3 position) const;

  void LowMemeryNotice();
  void OnLowMemeryNotice();

 private:
  void adopt(eng::Node* camera);
  void OnMainCameraLoaded();
  void InitCameraMotion();
  bool switchTo(int32_t motionType);
  void followUsually(Handle<eng::Node> target);
  void zoomTo(float distance, float duration);
  RotationTargetMotion* following() const;
  void ride(eng::Node& animation);
  void leaveCarrier(eng::Node*);

  bool _isInited = false, _isShow = true, _defaultCameraParamsHasSet = false, _isNoticeLow = false;
  Handle<eng::Node> _curTarget;
  float _initRotationX = 0, _initRotationY = 0, _initDistance = 0, _initScaleDuration = 0;
  int32_t _initFov = 0;
  float _defaultNearClip = 0.3f, _defaultFarClip = 40;

  OrderedMap<int32_t, Ref<BaseCameraMotion>> _cameraMotionDict;
  int32_t _accordingMode = CameraAccordingMode::AccordingMotion;
  uint32_t orders_ = 0;  // an animation that arrives after a later order comes too late
  Handle<eng::Node> carrier_;
  Ref<CameraInfoBackup> _oneVsOneBackUp = make<CameraInfoBackup>();
  float _oneVsOnePositionDuration = 0, _oneVsOneRotationDuration = 0, _oneVsOneDistanceDuration = 0;
  float _doubleTouchDuration = 0;

  Loan<eng::Node> camera_effect;
  Ref<ACTDataVisualFX> camera_effect_data;
};
