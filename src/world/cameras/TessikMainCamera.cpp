/*
 * Drives the world camera in late(): the blur and the grey step first, then the current motion
 * places the camera, and the shake, the sky and a fixed offset follow. The ChangeTo... methods
 * write goals into the data of the motion given to SetCameraMotion and then start it, so that
 * motion has to be there first. Target, rotation and distance are remembered between these calls,
 * and special values stand for keeping them.
 */
#include "world/cameras/TessikMainCamera.h"

#include "actor/ACTActor.h"
#include "actor/ACTBoneController.h"
#include "actor/data/events.h"
#include "combat/buffs/CreatureStates.h"
#include "combat/buffs/StateManager.h"
#include "core/log/LoggerHelper.h"
#include "developer/inspectors/attach.h"
#include "engine/Screen.h"
#include "engine/time.h"
#include "engine/world/Renderer.h"
#include "net/TessikWorld.h"
#include "render/camera/Gray.h"
#include "render/camera/RadicalBlur.h"
#include "render/light/FarFogPlane.h"
#include "world/cameras/cameraActions.h"
#include "world/cameras/CameraManager.h"
#include "world/cameras/cameraMotions.h"
#include "world/cameras/OneVsOneMotion.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(CameraInfo, TessikMainCamera)

void TessikMainCamera::start() {
  _gray = node().add<Gray>();
  // The effect begins at 0 and switched off; stepGray turns it on when the player dies.
  _gray->_Gray = 0;
  _gray->Init();
  _gray->enabled(false);
  node().add<RotateCamera>();
  node().add<MoveCamera>();
  node().add<CameraLookAt>();
  attachInspectors(*this);
}

void TessikMainCamera::late() {
  stepBlur();
  stepGray();
  // Blur and grey go on without a target, but nothing below does: no motion, shake, sky or offset.
  if (!_target) return;
  if (accordingNode == CameraAccordingMode::AccordingMotion) {
    if (_cameraMotion) _cameraMotion->OnUpdate();
  } else if (!isShaking) {
    // Outside AccordingMotion the node returns to its parent's origin, but not while a shake is
    // moving it.
    node().localPos({});
  }
  if (isShaking) DoShaking();
  // This comes after the shake, so the sky moves along with it. deltaPos is added later and shifts
  // the camera against the sky.
  if (_skyTransform) _skyTransform->pos(node().pos());
  // The flag is cleared as it is read, so the walk over the entities is made once after a new
  // rotation was asked for, not in each frame.
  if (std::exchange(_rotationChanged, false)) lightCreatures();
  node().localPos(node().localPos() + deltaPos);
}

void TessikMainCamera::SetEnabled(bool value) {
  SCRIPTED(SetEnabled, value);
  enabled(value);
}

void TessikMainCamera::lightCreatures() {
  for (const auto& entry : *TessikWorld::Entities())
    if (const auto creature = cast<EntityCreature>(entry.value))
      creature->ChangeSelfShadingLightDirWithDir(node().forward());
}

// ---- What was asked for

Handle<eng::Node> TessikMainCamera::target() const {
  GETTER(target);
  return _target;
}
void TessikMainCamera::target(Handle<eng::Node> value) {
  SETTER(target, value);
  // A null is logged but still stored, and late() then stops before the motion. SetTarget leaves
  // the old target in place instead.
  if (!value)
    LoggerHelper::Error(fmt("======================SetTarget Null==================_target：{0}, value: {1}",
                            _target ? _target->path() : "", ""));
  _target = value;
}
void TessikMainCamera::SetTarget(Handle<eng::Node> value) {
  SCRIPTED(SetTarget, value);
  if (value) target(value);
}

Vec3 TessikMainCamera::SetTargetRotation(Vec3 localEulerAngles) {
  SCRIPTED(SetTargetRotation, localEulerAngles);
  const Vec3 last(rotationX, rotationY, rotationZ);
  // Keeping takes -1 in all three: (-1, 30, 0) is a real rotation and is stored. What is kept is
  // the rotation last asked for, not the one the camera has at the moment.
  if (localEulerAngles == kKeep) return last;
  _rotationChanged |= !localEulerAngles.same(last);
  rotationX = localEulerAngles.x;
  rotationY = localEulerAngles.y;
  rotationZ = localEulerAngles.z;
  return localEulerAngles;
}
Vec3 TessikMainCamera::SetTargetPosition(Vec3 position) const {
  SCRIPTED(SetTargetPosition, position);
  // Here keeping means the camera's present position, as no position is remembered from earlier
  // requests.
  return position == kKeep ? node().pos() : position;
}
float TessikMainCamera::SetTargetDistance(float value) {
  SCRIPTED(SetTargetDistance, value);
  // -1 keeps the last distance asked for, which is 5.5 until another one is set.
  if (value != -1) distance = value;
  return distance;
}
float TessikMainCamera::GetTargetDistance() const {
  SCRIPTED(GetTargetDistance);
  return _target ? _target->pos().distance(node().pos()) : 0;
}

// ---- The motion

void TessikMainCamera::SetCameraMotion(const Ref<BaseCameraMotion>& motion) {
  SCRIPTED(SetCameraMotion, motion);
  _cameraMotion = motion;
}
Ref<BaseCameraMotion> TessikMainCamera::currentCameraMotion() const {
  GETTER(currentCameraMotion);
  return _cameraMotion;
}
int32_t TessikMainCamera::currentMotionType() const {
  GETTER(currentMotionType);
  // Without a motion the answer is ROTATION_TARGET, so callers can't tell the two cases apart by
  // this number.
  return _cameraMotion ? _cameraMotion->GetCameraType() : CameraMotionType::ROTATION_TARGET;
}
void TessikMainCamera::StopCurrentCameraMotion() {
  SCRIPTED(StopCurrentCameraMotion);
  if (_cameraMotion) _cameraMotion->Stop();
}

void TessikMainCamera::ChangeToRotationTargetMotion(Handle<eng::Node> target, Vec3 localEulerAngles,
                                                    float rotationDuration, float rotationAccelerateRate,
                                                    float distance, float distanceDuration, bool ignoreTimeScale,
                                                    bool keepTouchesScale) {
  SCRIPTED(ChangeToRotationTargetMotion, target, localEulerAngles, rotationDuration, rotationAccelerateRate, distance,
           distanceDuration, ignoreTimeScale, keepTouchesScale);
  const auto motion = cast<RotationTargetMotion>(_cameraMotion);
  CameraData& data = *motion->data;
  SetTarget(target);
  // The data gets _target and not the argument, so a call with no target goes on following the
  // previous one.
  data.target = _target;
  // A zero focus point counts as not set yet. It begins at the target, so the view doesn't have to
  // travel there from the world's origin.
  if (_target && data.focusPoint == Vec3()) data.focusPoint = _target->pos();
  // The setters' answers are used because they have already turned the keep values into real
  // angles and distances.
  data.targetRotation = SetTargetRotation(localEulerAngles);
  data.rotationDuration = rotationDuration;
  data.rotationAccelerateRate = rotationAccelerateRate;
  data.targetDistance = SetTargetDistance(distance);
  data.distanceDuration = distanceDuration;
  motion->ignoreTimeScale = ignoreTimeScale;
  motion->keepTouchesScale = keepTouchesScale;
  // Start comes last: it takes its first values from the data filled above and may make a step at
  // once.
  motion->Start();
}

void TessikMainCamera::ChangeToRotationPositionMotion(Vec3 localEulerAngles, float rotationDuration,
                                                      float rotationAccelerateRate, Vec3 position,
                                                      float positionDuration, bool ignoreTimeScale) {
  SCRIPTED(ChangeToRotationPositionMotion, localEulerAngles, rotationDuration, rotationAccelerateRate, position,
           positionDuration, ignoreTimeScale);
  CameraData& data = *_cameraMotion->data;
  // Zero marks the focus point as not set, which is what ChangeToRotationTargetMotion and
  // ChangeToOneVsOneMotion test for before they use it.
  data.focusPoint = {};
  data.targetRotation = SetTargetRotation(localEulerAngles);
  data.rotationDuration = rotationDuration;
  data.rotationAccelerateRate = rotationAccelerateRate;
  data.targetPosition = SetTargetPosition(position);
  data.positionDuration = positionDuration;
  _cameraMotion->ignoreTimeScale = ignoreTimeScale;
  _cameraMotion->Start();
}

void TessikMainCamera::ChangeToTargetPositionMotion(Handle<eng::Node> target, float rotationDuration,
                                                    float rotationMinSpeed, Vec3 position, float positionDuration,
                                                    bool ignoreTimeScale) {
  SCRIPTED(ChangeToTargetPositionMotion, target, rotationDuration, rotationMinSpeed, position, positionDuration,
           ignoreTimeScale);
  CameraData& data = *_cameraMotion->data;
  SetTarget(target);
  data.target = _target;
  data.focusPoint = {};
  data.rotationDuration = rotationDuration;
  // The speed has no keep value: what is passed replaces the remembered one, even a 0.
  data.rotationMinSpeed = this->rotationMinSpeed = rotationMinSpeed;
  data.targetPosition = SetTargetPosition(position);
  data.positionDuration = positionDuration;
  _cameraMotion->ignoreTimeScale = ignoreTimeScale;
  _cameraMotion->Start();
}

void TessikMainCamera::ChangeToOneVsOneMotion(eng::Node* self, eng::Node* opponent, Vec3 startRotation) {
  SCRIPTED(ChangeToOneVsOneMotion, self, opponent, startRotation);
  const auto motion = cast<OneVsOneMotion>(_cameraMotion);
  SetTarget(self);
  if (motion->data->focusPoint == Vec3()) motion->data->focusPoint = self->pos();
  motion->self = self;
  motion->opponent = opponent;
  motion->startRotation = startRotation;
  // The duel starts from the point the motion's data held before, so the view glides over to the
  // fighters and doesn't jump.
  motion->startFocusPoint = motion->data->focusPoint;
  motion->Start();
}

bool TessikMainCamera::IsScaled() const {
  SCRIPTED(IsScaled);
  const auto motion = cast<RotationTargetMotion>(_cameraMotion);
  return motion && motion->IsScaled();
}
void TessikMainCamera::UpdateTouchesArgs(float touchDistance2Distance, float minDistance, float minRotationX,
                                         float touchDistanceToRotation) {
  SCRIPTED(UpdateTouchesArgs, touchDistance2Distance, minDistance, minRotationX, touchDistanceToRotation);
  // Gestures belong to the motion that follows a target; with a motion of another kind the
  // settings are dropped, not saved for later.
  if (const auto motion = cast<RotationTargetMotion>(_cameraMotion))
    motion->UpdateArgs(touchDistance2Distance, minDistance, minRotationX, touchDistanceToRotation);
}
void TessikMainCamera::UpdateTouchesRange(float top, float right, float bottom, float left) {
  SCRIPTED(UpdateTouchesRange, top, right, bottom, left);
  if (const auto motion = cast<RotationTargetMotion>(_cameraMotion)) motion->UpdateRange(top, right, bottom, left);
}

// ---- The picture

void TessikMainCamera::stepGray() {
  const auto player = PlayerAvatar::Player();
  if (!player || !player->stateManager || !_gray) return;
  const bool isDead = player->stateManager->InState(state_config::AVATAR_STATE_DEATH);
  // The first frame of death just switches the effect on at 0. Then it grows by 0.02 a frame,
  // reaching 0.7 after about 35 more, so its pace depends on the frame rate. Back alive, it falls
  // to 0 at once.
  _gray->_Gray = isDead && _gray->enabled() ? std::min(0.7f, _gray->_Gray + 0.02f) : 0;
  _gray->enabled(isDead);
}

void TessikMainCamera::PlayActorCameraFX(const Ref<ACTEventBeHitCameraFX>& fx, ACTActor* actor) {
  SCRIPTED(PlayActorCameraFX, fx, actor);
  // An fx whose Slot names no bone is placed relative to the actor's own node.
  const eng::Node* bone = actor->boneController->GetBoneByName(fx->Slot);
  const Vec3 centre = (bone ? *bone : actor->node()).toWorld(fx->LocationReal->ToVector3());
  const Vec3 pixel = node().get<eng::Camera>()->toScreen(centre);
  _blur = node().getOrAdd<RadicalBlur>();
  _blur->enabled(_blur->IsSupported());
  // Where the blur isn't supported, no fx is kept and stepBlur has nothing to do. A new hit
  // replaces the running fx and starts the time again.
  blurring_ = _blur->enabled() ? fx : nullptr;
  _startCameraFXTimeStamp = eng::realTimeD();
  _blur->_Start = fx->Start;
  _blur->_End = fx->End;
  _blur->_WidthScale = fx->WidthScale;
  _blur->_Step = 0;
  // The effect takes its centre as a share of the screen: pixel 480 of 1920 becomes 0.25.
  _blur->_Center = {pixel.x / eng::screen().size().x, pixel.y / eng::screen().size().y};
}

// It grows, stays, and shrinks as fast as it grew.
void TessikMainCamera::stepBlur() {
  if (!blurring_ || !_blur) return;
  const float time = float(eng::realTimeD() - _startCameraFXTimeStamp);
  // With a ramp of 0.2 and a stop of 0.5 the blur lasts 0.9 seconds. At 0.1 and at 0.8 the smaller
  // of time and left is 0.1, so the step is 0.1 of HighestStep. Between 0.2 and 0.7 nothing is
  // written and the last step stands.
  const float ramp = blurring_->DurationScale, left = 2 * ramp + blurring_->DurationStop - time;
  if (left <= 0) {
    blurring_ = nullptr;
    _blur->enabled(false);
  } else if (time < ramp || left <= ramp) {
    _blur->_Step = std::min(time, left) * blurring_->HighestStep;
  }
}

void TessikMainCamera::ResetSky(Handle<eng::Node> transform) {
  SCRIPTED(ResetSky, transform);
  constexpr int32_t kBeforeAllElse = 900;
  _skyTransform = transform;
  // Without a sky the old one is forgotten, while the camera's clear mode and the fog plane stay
  // as they were.
  if (!transform) return;
  transform->get<eng::Renderer>()->own()->queue = kBeforeAllElse;
  // The sky is drawn first and covers the background, so the camera needs to clear nothing but the
  // depth.
  node().get<eng::Camera>()->clear = eng::Camera::Clear::Depth;
  eng::Node* fog = eng::find("Fog_FarPlane");
  if (!fog) return;
  // The plane is reset while it is still active, and then hidden.
  if (FarFogPlane* plane = fog->get<FarFogPlane>()) plane->ResetFog();
  fog->active(false);
}
