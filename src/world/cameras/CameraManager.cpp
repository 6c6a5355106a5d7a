/*
 * Loads the main camera, keeps the usual view and decides whether a motion or an animation drives
 * the camera. The first target starts the load; adopt then builds the motions and follows the
 * noted target again, since orders given before that could not reach a camera. A change of motion
 * passes through switchTo, which ends the present motion or animation before the new one gets its
 * goals. The motions share one CameraData, and orders_ tells an animation that loads slowly
 * whether something newer was asked for meanwhile.
 */
#include "world/cameras/CameraManager.h"

#include "actor/ACTActor.h"
#include "actor/data/ACTDataVisualFX.h"
#include "actor/data/events.h"
#include "assets/ObjectPool.h"
#include "common/nodes/ExtendTools.h"
#include "core/attempt.h"
#include "core/log/LoggerHelper.h"
#include "events/CameraEvents.h"
#include "events/EventDispatcher.h"
#include "events/SceneEvents.h"
#include "tables/system/displayTables.h"
#include "tables/system/global_params_helper.h"
#include "world/cameras/cameraMotions.h"
#include "world/cameras/CameraUtil.h"
#include "world/cameras/OneVsOneMotion.h"

DESCRIBE(CameraInfoBackup, CameraManager)

void CameraManager::made() {
  AddEventListeners();
  SCRIPTED_MADE();
}
void CameraManager::AddEventListeners() {
  SCRIPTED(AddEventListeners);
  EventDispatcher::AddEventListener(SceneEvents::ON_LOAD_SCENE_FINISH, bind(this, &CameraManager::OnLoadSceneFinish));
  // The value of this event goes into distanceB, a part of the distance, and not into the field of
  // view.
  EventDispatcher::AddEventListener(CameraEvents::FIELD_OF_VIEW_CHANGE, bind(this, &CameraManager::OnDistanceChange));
}
void CameraManager::RemoveEventListeners() {
  SCRIPTED(RemoveEventListeners);
  // Removal needs the same object and method as in AddEventListeners, so the two lists must be
  // changed together.
  EventDispatcher::RemoveEventListener(SceneEvents::ON_LOAD_SCENE_FINISH,
                                       bind(this, &CameraManager::OnLoadSceneFinish));
  EventDispatcher::RemoveEventListener(CameraEvents::FIELD_OF_VIEW_CHANGE,
                                       bind(this, &CameraManager::OnDistanceChange));
  // Comes last, as this instance is given up here and must not be listening any more.
  Depose();
}

// ---- The camera

void CameraManager::InitCameraGameObject() {
  SCRIPTED(InitCameraGameObject);
  // The flag is set before the request goes out, so calls made while the prefab is still loading
  // don't ask for a second camera.
  if (std::exchange(_isInited, true) || eng::find("MainCamera")) return;
  // A map may have set its view through ChangeDefaultParams before the camera was asked for; the
  // values of the table must not overwrite it.
  if (!_defaultCameraParamsHasSet)
    attempt("CameraManager-InitCameraGameObject()", [&] {
      using GameData::global_params_helper;
      _initDistance = global_params_helper::GetDefaultDistance();
      _initRotationX = global_params_helper::GetRotation().x;
      _initRotationY = global_params_helper::GetRotation().y;
      _initScaleDuration = global_params_helper::GetChangeDuration();
      _initFov = global_params_helper::GetFov();
    });
  ObjectPool::Instance()->GetGameObjectAsync(MAIN_CAMERA_PREFAB, bind(this, &CameraManager::adopt));
}

void CameraManager::adopt(eng::Node* camera) {
  if (!camera) return LoggerHelper::Error("CreateActor modelName:" + MAIN_CAMERA_PREFAB + " is null");
  // Has to be set before OnMainCameraLoaded: the motions take their node from CameraTransform, and
  // switchTo drops an order while there is no mainCamera.
  mainCamera = camera->add<TessikMainCamera>();
  if (camera->childCount() > 0) camera->child(0)->active(false);
  camera->keep();
  if (Camera()) {
    // The clip planes may already be those of the map, if its scene finished loading before the
    // camera did. The same goes for _isShow, which notes a call to show or hide that came too
    // early.
    Camera()->near = _defaultNearClip;
    Camera()->far = farClipPlane = _defaultFarClip;
    Camera()->enabled(_isShow);
  }
  OnMainCameraLoaded();
  LoadCameraEffect();
}

void CameraManager::OnMainCameraLoaded() {
  SCRIPTED(OnMainCameraLoaded);
  // The motions must exist before a target is followed, because switchTo takes them from the
  // dictionary.
  InitCameraMotion();
  CameraUtil::readParam(186, {&_oneVsOnePositionDuration, &_oneVsOneRotationDuration, &_oneVsOneDistanceDuration});
  CameraUtil::readParam(214, {&_doubleTouchDuration});
  // Repeats the order that SetFollowingTarget could only note while the camera was loading. This
  // time mainCamera is there, so the field of view and the motion are really set.
  if (_curTarget) SetFollowingTarget(_curTarget);
  LowMemeryNotice();
}

void CameraManager::InitCameraMotion() {
  SCRIPTED(InitCameraMotion);
  // One object for the four motions: a new motion finds the target, angles and distance the last
  // one left, which is how an order can keep the present ones. It also lets GetCameraInfoBackup
  // read the view without knowing which motion runs.
  const auto data = make<CameraData>();
  const Ref<BaseCameraMotion> motions[] = {make<RotationTargetMotion>(), make<RotationPositionMotion>(),
                                           make<TargetPositionMotion>(), make<OneVsOneMotion>()};
  for (const Ref<BaseCameraMotion>& motion : motions) {
    motion->data = data;
    motion->camera = CameraTransform();
    _cameraMotionDict.set(motion->GetCameraType(), motion);
  }
}

Handle<eng::Camera> CameraManager::Camera() const {
  GETTER(Camera);
  return mainCamera ? mainCamera->node().get<eng::Camera>() : nullptr;
}
Handle<eng::Node> CameraManager::CameraTransform() const {
  GETTER(CameraTransform);
  return mainCamera ? &mainCamera->node() : nullptr;
}
Vec3 CameraManager::forward() const {
  GETTER(forward);
  return mainCamera ? mainCamera->node().forward() : Vec3();
}
bool CameraManager::isShow() const {
  GETTER(isShow);
  return _isShow;
}

void CameraManager::ShowMainCamera() {
  SCRIPTED(ShowMainCamera);
  ShowMainCameraWithOutAI();
  EventDispatcher::TriggerEvent(CameraEvents::SHOW_MAIN_CAMERA);
}
void CameraManager::ShowMainCameraWithOutAI() {
  SCRIPTED(ShowMainCameraWithOutAI);
  if (Camera()) Camera()->enabled(true);
  // Noted even without a camera; adopt enables or disables the camera by it later.
  _isShow = true;
}
void CameraManager::HideMainCamera() {
  SCRIPTED(HideMainCamera);
  if (Camera()) Camera()->enabled(false);
  _isShow = false;
  EventDispatcher::TriggerEvent(CameraEvents::HIDE_MAIN_CAMERA);
}
void CameraManager::ChangeTessikMainCameraVisible(bool visible) {
  SCRIPTED(ChangeTessikMainCameraVisible, visible);
  if (mainCamera) mainCamera->SetEnabled(visible);
}

// ---- The usual view

void CameraManager::followUsually(Handle<eng::Node> target) {
  // Durations of 0 put the camera there at once instead of letting it glide from its last view.
  ChangeToRotationTargetMotion(target, {_initRotationX, _initRotationY, 0}, 0, 0, _initDistance, 0, true, true);
}

void CameraManager::SetFollowingTarget(Handle<eng::Node> target) {
  SCRIPTED(SetFollowingTarget, target);
  InitCameraGameObject();
  // Noted before the test for the camera, so that OnMainCameraLoaded can take it up. Until then
  // nothing else happens here.
  _curTarget = target;
  if (!mainCamera) return;
  mainCamera->SetTarget(target);
  ChangeCameraFov(_initFov);
  followUsually(target);
}

void CameraManager::ChangeDefaultParams(const Ref<List<float>>& args) {
  SCRIPTED(ChangeDefaultParams, args);
  // No list or an empty one means that the map has no view of its own and the present one stays.
  // One to four numbers are an error and change nothing either.
  if (!args || args->size() == 0) return;
  if (args->size() < 5) return LoggerHelper::Error("the camera of a map needs five numbers: " + join(args->items, ","));
  // A copy, because SetDefaultCameraParams triggers an event before view[3] is read, and a
  // listener could change the list. For example, 40, 180, 12, 0.5, 60 give pitch 40, yaw 180,
  // distance 12, a zoom time of 0.5 seconds and a field of view of 60.
  const std::vector<float> view = args->items;
  _defaultCameraParamsHasSet = true;
  SetDefaultCameraParams(view[0], view[1], view[2], trunc32(view[4]));
  _initScaleDuration = view[3];
  if (mainCamera && _curTarget) ResetCameraInfo();
}

// Changes only what is noted as the usual view and tells the listeners; the camera moves when
// followUsually is next called. A field of view of 0 keeps the noted one.
void CameraManager::SetDefaultCameraParams(float rotationX, float rotationY, float distance, int32_t fov) {
  SCRIPTED(SetDefaultCameraParams, rotationX, rotationY, distance, fov);
  _initRotationX = rotationX;
  _initRotationY = rotationY;
  _initDistance = distance;
  if (fov != 0) _initFov = fov;
  EventDispatcher::TriggerEvent(CameraEvents::CHANGE_DEFAULT_CAMERA_PARAMS);
}
float CameraManager::initRotationY() const {
  GETTER(initRotationY);
  return _initRotationY;
}

void CameraManager::ResetCameraInfo() {
  SCRIPTED(ResetCameraInfo);
  followUsually(CameraUtil::GetDefaultCameraTarget());
  ChangeCameraFov(_initFov);
  if (mainCamera) mainCamera->ResetCurrShakeInfo();
}

// The motion that follows a target, or null while there is no camera, an animation carries it or
// another motion runs. Callers use it to leave those other cases alone.
RotationTargetMotion* CameraManager::following() const {
  if (!mainCamera || _accordingMode != CameraAccordingMode::AccordingMotion) return nullptr;
  return cast<RotationTargetMotion>(mainCamera->currentCameraMotion().get());
}

bool CameraManager::CurrentIsScaled() const {
  SCRIPTED(CurrentIsScaled);
  return mainCamera && mainCamera->IsScaled();
}
void CameraManager::OnDoubleTouchBlankSpace() {
  SCRIPTED(OnDoubleTouchBlankSpace);
  OnRecoverTouchesCamera();
}
void CameraManager::OnRecoverTouchesCamera() {
  SCRIPTED(OnRecoverTouchesCamera);
  const RotationTargetMotion* motion = following();
  // While a transition still runs the touch is dropped, so it can't cut short a turn or zoom that
  // was ordered.
  if (!motion || motion->IsAdjusting()) return;
  constexpr float kSameDistance = -1;  // the original one has what buffs and events add
  ChangeToRotationTargetMotion(nullptr, motion->originalRotation, _doubleTouchDuration, 0, kSameDistance,
                               _doubleTouchDuration, true, false);
}

// ---- Distance and field of view

void CameraManager::zoomTo(float distance, float duration) {
  ChangeToRotationTargetMotion(nullptr, kKeep, 0, 0, distance, duration, true, false);
}

void CameraManager::ZoomInOutCameraUsingDistance(float distance, float distanceDuration) {
  SCRIPTED(ZoomInOutCameraUsingDistance, distance, distanceDuration);
  // Without this test zoomTo would end an animation or another motion, because it switches to the
  // rotation and target motion.
  if (following()) zoomTo(distance, distanceDuration);
}
void CameraManager::ZoomInOutCameraOnPressing(bool isPressing) {
  SCRIPTED(ZoomInOutCameraOnPressing, isPressing);
  ZoomInOutCameraUsingDistance(_initDistance, _initScaleDuration);
}

float CameraManager::GetDistance() const {
  SCRIPTED(GetDistance);
  // With 10 asked for, 2 from an event and -1 from a buff, the camera stands 11 away.
  return distanceA + distanceB + distanceC;
}
void CameraManager::OnDistanceChange(float value) {
  SCRIPTED(OnDistanceChange, value);
  distanceB = value;
  zoomTo(-1, _initScaleDuration);
}
void CameraManager::ChangeCameraDistanceByBuff(float value) {
  // Replaces the last value of a buff and doesn't add to it: 3 and then 2 leave distanceC at 2.
  // Before the camera is loaded the value is still noted and counts in the first view.
  SCRIPTED(ChangeCameraDistanceByBuff, value);
  distanceC = value;
  zoomTo(-1, _initScaleDuration);
}
void CameraManager::ResetDistanceChange() {
  SCRIPTED(ResetDistanceChange);
  distanceB = distanceC = 0;
  zoomTo(-1, _initScaleDuration);
}

float CameraManager::GetFov() const {
  SCRIPTED(GetFov);
  return _base_fov + _fov_change;
}
void CameraManager::ChangeCameraFov(int32_t cameraFov) {
  SCRIPTED(ChangeCameraFov, cameraFov);
  // Only the base is replaced; _fov_change stays and is added in GetFov. A base of 60 with a
  // change of 5 shows 65.
  _base_fov = float(cameraFov == 0 ? _initFov : cameraFov);
  if (Camera()) Camera()->fieldOfView = GetFov();
}
void CameraManager::ResetFovChange() {
  SCRIPTED(ResetFovChange);
  _fov_change = 0;
}

// ---- Motions

bool CameraManager::switchTo(int32_t motionType) {
  // First, as this may take the camera off an animation and set the mode back, which the new
  // motion relies on. It also runs without a camera, so that an animation still loading counts as
  // outdated.
  StopCurrentCameraMotion();
  if (mainCamera) mainCamera->SetCameraMotion(_cameraMotionDict[motionType]);
  return bool(mainCamera);
}

void CameraManager::StopCurrentCameraMotion() {
  SCRIPTED(StopCurrentCameraMotion);
  // Counts even if nothing is running, since an animation may be on its way.
  // StopCurrentCameraAnimation counts once more, which does no harm: the numbers are only compared
  // for equality.
  orders_++;
  if (_accordingMode == CameraAccordingMode::AccordingAnimation)
    StopCurrentCameraAnimation();
  else if (mainCamera)
    mainCamera->StopCurrentCameraMotion();
}

void CameraManager::ChangeToRotationTargetMotion(Handle<eng::Node> target, Vec3 localEulerAngle, float rotationDuration,
                                                 float rotationAccelerateRate, float distance, float distanceDuration,
                                                 bool ignoreTimeScale, bool keepTouchesScale) {
  SCRIPTED(ChangeToRotationTargetMotion, target, localEulerAngle, rotationDuration, rotationAccelerateRate, distance,
           distanceDuration, ignoreTimeScale, keepTouchesScale);
  if (!switchTo(CameraMotionType::ROTATION_TARGET)) return;
  // -1 is reserved for keeping distanceA, so it can't be asked for as a distance. The motion below
  // gets the whole sum: with distanceB at 2, a distance of 10 sends the camera to 12.
  if (distance != -1) distanceA = distance;
  mainCamera->ChangeToRotationTargetMotion(target, localEulerAngle, rotationDuration, rotationAccelerateRate,
                                           GetDistance(), distanceDuration, ignoreTimeScale, keepTouchesScale);
}

void CameraManager::ChangeToRotationPositionMotion(Vec3 localEulerAngle, float rotationDuration,
                                                   float rotationAccelerateRate, Vec3 position, float positionDuration,
                                                   bool ignoreTimeScale) {
  SCRIPTED(ChangeToRotationPositionMotion, localEulerAngle, rotationDuration, rotationAccelerateRate, position,
           positionDuration, ignoreTimeScale);
  if (!switchTo(CameraMotionType::ROTATION_POSITION)) return;
  mainCamera->ChangeToRotationPositionMotion(localEulerAngle, rotationDuration, rotationAccelerateRate, position,
                                             positionDuration, ignoreTimeScale);
}

void CameraManager::ChangeToTargetPositionMotion(Handle<eng::Node> target, float rotationDuration,
                                                 float rotationMinSpeed, Vec3 position, float positionDuration,
                                                 bool ignoreTimeScale) {
  SCRIPTED(ChangeToTargetPositionMotion, target, rotationDuration, rotationMinSpeed, position, positionDuration,
           ignoreTimeScale);
  if (!switchTo(CameraMotionType::TARGET_POSITION)) return;
  mainCamera->ChangeToTargetPositionMotion(target, rotationDuration, rotationMinSpeed, position, positionDuration,
                                           ignoreTimeScale);
}

void CameraManager::ChangeToOneVsOneMotion(eng::Node* self, eng::Node* opponent) {
  SCRIPTED(ChangeToOneVsOneMotion, self, opponent);
  // A duel doesn't interrupt an animation; the order is logged and dropped, not kept for later.
  if (_accordingMode == CameraAccordingMode::AccordingAnimation)
    return LoggerHelper::Info("Change to one vs one motion error, current in according animation mode.");
  if (!mainCamera) return;
  const Ref<OneVsOneMotion> duel = cast<OneVsOneMotion>(mainCamera->currentCameraMotion());
  // Taken before switchTo, because the new motion writes to the shared data. If a duel already
  // runs, the backup stays, so that a change of opponents still leads back to the view before the
  // first duel.
  if (!duel) _oneVsOneBackUp = GetCameraInfoBackup();
  switchTo(CameraMotionType::ONE_VS_ONE);
  // A running duel hands on its own rotation, so the next one continues from it; otherwise the
  // angles of the camera are the start.
  mainCamera->ChangeToOneVsOneMotion(self, opponent, duel ? duel->rotation : mainCamera->node().localEuler());
}

void CameraManager::ChangeBackFromOneVsOneMotion() {
  SCRIPTED(ChangeBackFromOneVsOneMotion);
  // The type noted picks one of three ways back, each with the durations for duels instead of
  // those the motion once had. If it is none of the three, nothing is ordered and the present
  // motion goes on.
  const CameraInfoBackup view = *_oneVsOneBackUp;
  if (view.motionType == CameraMotionType::TARGET_POSITION)
    ChangeToTargetPositionMotion(view.target, _oneVsOneRotationDuration, view.rotationMinSpeed, view.position,
                                 _oneVsOnePositionDuration, true);
  if (view.motionType == CameraMotionType::ROTATION_POSITION)
    ChangeToRotationPositionMotion(view.localEulerAngles, _oneVsOneRotationDuration, 0, view.position,
                                   _oneVsOnePositionDuration, true);
  if (view.motionType == CameraMotionType::ROTATION_TARGET)
    ChangeToRotationTargetMotion(view.target, view.localEulerAngles, _oneVsOneRotationDuration, 0, view.distance,
                                 _oneVsOneDistanceDuration, true, true);
}

Ref<CameraInfoBackup> CameraManager::GetCameraInfoBackup() const {
  SCRIPTED(GetCameraInfoBackup);
  const auto view = make<CameraInfoBackup>();
  view->accordingMode = _accordingMode;
  // Without a camera there are no motions to read, so the view holds just the mode.
  if (!mainCamera) return view;
  const CameraData& data = *_cameraMotionDict[mainCamera->currentMotionType()]->data;
  view->motionType = _accordingMode == CameraAccordingMode::AccordingMotion ? mainCamera->currentMotionType() : 0;
  view->position = data.targetPosition;
  view->localEulerAngles = data.targetRotation;
  view->distance = data.targetDistance;
  view->target = data.target;
  view->rotationMinSpeed = data.rotationMinSpeed;
  // For a followed target the pitch and distance come from the motion's original values, while yaw
  // and roll stay those of the shared data. An original distance of 13 with 2 from an event and 1
  // from a buff is noted as 10; ChangeToRotationTargetMotion then adds whatever the two are at
  // that time.
  if (const RotationTargetMotion* motion = following()) {
    view->localEulerAngles.x = motion->originalRotation.x;
    view->distance = motion->originalDistance - distanceB - distanceC;  // they are added again on the way back
  }
  return view;
}

// ---- Animations

void CameraManager::ChangeToCameraAnimation(const std::string& path,
                                            const Callback<void(eng::Node*)>& createdCallback) {
  SCRIPTED(ChangeToCameraAnimation, path, createdCallback);
  // Must come before orders_ is captured below, as it raises the number. If it goes to 6 here and
  // SetFollowingTarget makes it 7 during the load, the animation arrives with 6 and the camera
  // doesn't ride it.
  StopCurrentCameraMotion();
  ObjectPool::Instance()->GetGameObjectAsync(
      path, [this, path, createdCallback, order = orders_](Handle<eng::Node> animation) {
        if (!animation) return LoggerHelper::Error(fmt("切换为相机动画模式失败，因为路径为{0}找不到资源", path));
        // The instance is handed over even if it comes too late, because the receiver owns it.
        createdCallback.callIfAlive(animation.get());
        // Tested after the callback, which may itself have destroyed the instance or given the
        // camera a new order.
        if (order == orders_ && animation && mainCamera) ride(*animation);
      });
}

void CameraManager::ride(eng::Node& animation) {
  eng::Node& camera = mainCamera->node();
  // Manager and camera each hold the mode; they have to change together, here and in
  // StopCurrentCameraAnimation.
  _accordingMode = mainCamera->accordingNode = CameraAccordingMode::AccordingAnimation;
  camera.parent(ExtendTools::FindChildByName(&animation, "camera_slot"), false);
  // Cleared after the change of parent, so that the camera sits exactly in the slot and moves with
  // it.
  camera.localPos({});
  camera.localEuler({});
  carrier_ = &animation;
  // The owner may destroy the instance at any time; the camera then leaves it through leaveCarrier
  // and the mode goes back to motions.
  animation.onGone.add(bind(this, &CameraManager::leaveCarrier));
}

void CameraManager::leaveCarrier(eng::Node*) { StopCurrentCameraAnimation(); }

// Reached through StopCurrentCameraMotion, directly, or when the carrier goes. It can be called
// with no animation running: carrier_ is then empty and there is no listener to remove.
void CameraManager::StopCurrentCameraAnimation() {
  SCRIPTED(StopCurrentCameraAnimation);
  orders_++;
  _accordingMode = CameraAccordingMode::AccordingMotion;
  if (carrier_) std::exchange(carrier_, nullptr)->onGone.remove(bind(this, &CameraManager::leaveCarrier));
  if (!mainCamera) return;
  mainCamera->node().parent(nullptr, false);
  mainCamera->accordingNode = _accordingMode;
}

// ---- For the actions of a space

void CameraManager::ChangeCamera(int32_t cameraType, float rotationX, float rotationY, float rotateTime, float distance,
                                 Vec3 targetPostion, float moveTime, float speed, float odds,
                                 const std::string& concuss, int32_t cameraFov) {
  SCRIPTED(ChangeCamera, cameraType, rotationX, rotationY, rotateTime, distance, targetPostion, moveTime, speed, odds,
           concuss, cameraFov);
  // Comes before the choice of type, so a shake or a move sets the field of view too, and 0 brings
  // back the usual one.
  ChangeCameraFov(cameraFov);
  if (cameraType == CameraConfig::CAMERA_TYPE_ROTATE || cameraType == CameraConfig::CAMERA_TYPE_ROTATE_DIRECTLY) {
    const float seconds = cameraType == CameraConfig::CAMERA_TYPE_ROTATE ? 2 : 0;
    ChangeToRotationTargetMotion(nullptr, {rotationX, rotationY, 0}, seconds, 0, distance, seconds, true, true);
    // The view of the action becomes the usual one, so ResetCameraInfo returns to it. If the
    // camera isn't loaded yet, the motion above is dropped, but the flag below keeps these values
    // from being replaced by the table's.
    SetDefaultCameraParams(rotationX, rotationY, distance, cameraFov);
    _defaultCameraParamsHasSet = true;
  } else if (cameraType == CameraConfig::CAMERA_TYPE_SHAKE_1 || cameraType == CameraConfig::CAMERA_TYPE_SHAKE_2) {
    float id = 0, length = 0;
    // "12,0.5" plays shake 12 for 0.5 seconds. If the numbers can't be read there is no shake.
    if (CameraUtil::readNumbers(concuss, {&id, &length})) ShakeCamera(trunc32(id), length, 1);
  } else if (cameraType == CameraConfig::CAMERA_TYPE_MOVE) {
    ChangeToRotationPositionMotion(kKeep, moveTime, 0, targetPostion, moveTime, true);
  }
}
void CameraManager::SetScreenCamera(int32_t cameraType, Vec3 targetPostion, float moveTime) {
  SCRIPTED(SetScreenCamera, cameraType, targetPostion, moveTime);
  ChangeCamera(cameraType, 0, 0, 0, 0, targetPostion, moveTime, 0, 0, "", 0);
}
void CameraManager::SetPlayerCamera(int32_t cameraType, float rotationX, float rotationY, float distance, float speed,
                                    float odds) {
  SCRIPTED(SetPlayerCamera, cameraType, rotationX, rotationY, distance, speed, odds);
  // kKeep as the position, so that the type for moving leaves the camera where it is.
  ChangeCamera(cameraType, rotationX, rotationY, 0, distance, kKeep, 0, speed, odds, "", 0);
}

void CameraManager::ShakeCamera(int32_t id, float length, float shakeCountodds) {
  SCRIPTED(ShakeCamera, id, length, shakeCountodds);
  const auto shake = GameData::camera_anim::table[id];
  if (!shake || !mainCamera) return;
  const auto running = GameData::camera_anim::table[mainCamera->CurrPlayShakeId()];
  mainCamera->SetCurrShakeInfo(shake->priority(), id, length, 1);
  // The new shake is noted in any case but starts now only with a higher priority than the running
  // one: against 3, a 4 starts and another 3 doesn't. With none running it is compared with 0.
  if (shake->priority() > (running ? running->priority() : 0)) mainCamera->ShakeCamera(id, length, shakeCountodds);
}

void CameraManager::PlayActorCameraFX(const Ref<ACTEventBeHitCameraFX>& fx, ACTActor* actor) {
  SCRIPTED(PlayActorCameraFX, fx, actor);
  if (mainCamera) mainCamera->PlayActorCameraFX(fx, actor);
}
