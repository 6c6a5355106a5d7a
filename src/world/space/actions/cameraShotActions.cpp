/*
 * Passes the camera values of a record to CameraManager and holds back the next actions until the
 * shot's length has passed. A shot's OnActive starts the motion and then has StartNextActionsTimer
 * ask GetChangeDuration for the length and arrange for Finish after it. BHCameraActionBase then
 * triggers the next actions and exits. The Fov change stands apart: it builds on BHEntityBase and
 * finishes at once.
 */
#include "world/space/actions/cameraShotActions.h"

#include "kernel/Method.h"
#include "world/cameras/CameraManager.h"

DESCRIBE(BHCameraActionBase, BHEntityCameraChangeAction, BHEntityRotateCameraAction, BHEntityMoveCameraAction,
         BHEntityCameraLookAtAction, BHEntityShakeCameraAction, BHEntityChangeCameraFovAction)

static uint32_t shotMs(float seconds) { return narrow<uint32_t>(std::max(seconds * 1000, 0.f)); }

// Of "shake id,seconds".
static float shakeSeconds(const Text& shake) { return parse<float>(List(split(shake.view(), ","))[1]); }

void BHCameraActionBase::OnEnter() {
  SCRIPTED(OnEnter);
  _isPersistent = true;
}
uint32_t BHCameraActionBase::GetChangeDuration() const {
  SCRIPTED(GetChangeDuration);
  return 0;
}

void BHCameraActionBase::StartNextActionsTimer() {
  SCRIPTED(StartNextActionsTimer);
  const uint32_t duration = GetChangeDuration();
  // Finish can destroy the action's node, so this method belongs at the end of OnActive.
  if (duration == 0) return Finish();
  startTimer(duration, 0, bind(this, &BHEntityBase::Finish));
}

void BHCameraActionBase::OnFinish() {
  SCRIPTED(OnFinish);
  // TriggerNextActions does nothing once Exit has cleared _owner, so it goes first.
  TriggerNextActions();
  Exit();
}

void BHEntityCameraChangeAction::OnActive() {
  SCRIPTED(OnActive);
  // Looks again every 300 ms until there is a camera. The timer is started before the first try,
  // because that try may already set the shot's timer, which a later startTimer would replace.
  startTimer(0, 300, bind(this, &Self::beginOnceThereIsCamera));
  beginOnceThereIsCamera();
}

void BHEntityCameraChangeAction::beginOnceThereIsCamera() {
  if (!CameraManager::GetInstance()->mainCamera) return;
  // Stopped before DoOnActive, which uses the same timer for the shot's length; stopping
  // afterwards would cancel that, and Finish wouldn't be called.
  stopTimer();
  DoOnActive();
}

void BHEntityCameraChangeAction::DoOnActive() {
  SCRIPTED(DoOnActive);
  const auto shot = data();
  const Vec3 goal = shot->camera_type_i == CameraConfig::CAMERA_TYPE_MOVE ? shot->positionInWholeMetres() : Vec3();
  CameraManager::GetInstance()->ChangeCamera(
      shot->camera_type_i, shot->camera_rotationX_f, shot->camera_rotationY_f, shot->camera_rotateTime_f,
      shot->camera_distance_f, goal, shot->camera_moveTime_f, shot->camera_move_speep_f, shot->camera_move_odds_f,
      shot->camera_concuss_id_l.str(), shot->camera_fov_i);
  StartNextActionsTimer();
}

uint32_t BHEntityCameraChangeAction::GetChangeDuration() const {
  SCRIPTED(GetChangeDuration);
  switch (data()->camera_type_i) {
    case CameraConfig::CAMERA_TYPE_ROTATE: return 2000;
    case CameraConfig::CAMERA_TYPE_SHAKE_1:
    case CameraConfig::CAMERA_TYPE_SHAKE_2: return shotMs(shakeSeconds(data()->camera_concuss_id_l));
    case CameraConfig::CAMERA_TYPE_MOVE: return shotMs(data()->camera_moveTime_f);
  }
  // A type without a case takes no time, so its next actions follow at once.
  return 0;
}

void BHEntityRotateCameraAction::OnActive() {
  SCRIPTED(OnActive);
  const auto shot = data();
  CameraManager::GetInstance()->ChangeToRotationTargetMotion(
      ActionEntitiesUtils::GetCameraTargetTransform(shot->target_i, shot->target_slot_name_s),
      ActionEntitiesUtils::StringToVector3(shot->camera_rotation_l), shot->camera_rotation_duration_f,
      shot->camera_rotation_accelerate_rate_f, shot->camera_distance_f, shot->camera_distance_duration_f, true,
      shot->reset_distance_scale_i == 0);
  StartNextActionsTimer();
}

uint32_t BHEntityRotateCameraAction::GetChangeDuration() const {
  SCRIPTED(GetChangeDuration);
  // The longer of the two counts: 1.5 and 2 seconds give 2000 ms.
  return shotMs(std::max(data()->camera_distance_duration_f, data()->camera_rotation_duration_f));
}

void BHEntityMoveCameraAction::OnActive() {
  SCRIPTED(OnActive);
  const auto shot = data();
  CameraManager::GetInstance()->ChangeToRotationPositionMotion(
      ActionEntitiesUtils::StringToVector3(shot->camera_rotation_l), shot->camera_rotation_duration_f,
      shot->camera_rotation_accelerate_rate_f, ActionEntitiesUtils::StringToVector3(shot->camera_position_l),
      shot->camera_position_duration_f, true);
  StartNextActionsTimer();
}

uint32_t BHEntityMoveCameraAction::GetChangeDuration() const {
  SCRIPTED(GetChangeDuration);
  return shotMs(std::max(data()->camera_position_duration_f, data()->camera_rotation_duration_f));
}

void BHEntityCameraLookAtAction::OnActive() {
  SCRIPTED(OnActive);
  const auto shot = data();
  CameraManager::GetInstance()->ChangeToTargetPositionMotion(
      ActionEntitiesUtils::GetCameraTargetTransform(shot->target_i, shot->target_slot_name_s),
      shot->camera_rotation_duration_f, shot->camera_rotation_min_speed_f,
      ActionEntitiesUtils::StringToVector3(shot->camera_position_l), shot->camera_position_duration_f, true);
  StartNextActionsTimer();
}

uint32_t BHEntityCameraLookAtAction::GetChangeDuration() const {
  SCRIPTED(GetChangeDuration);
  // Only the move is timed: with 1 second for it and 3 for the turn, the next actions start 2
  // seconds before the turn's time is up.
  return shotMs(data()->camera_position_duration_f);
}

void BHEntityShakeCameraAction::OnActive() {
  SCRIPTED(OnActive);
  // The reference stays valid after the Ref from data() is gone, because _data holds the record
  // too.
  const Text& shake = data()->camera_concuss_id_l;
  CameraManager::GetInstance()->ShakeCamera(parse<int32_t>(split(shake.view(), ",")[0]), shakeSeconds(shake), 1);
  StartNextActionsTimer();
}

uint32_t BHEntityShakeCameraAction::GetChangeDuration() const {
  SCRIPTED(GetChangeDuration);
  return shotMs(shakeSeconds(data()->camera_concuss_id_l));
}

void BHEntityChangeCameraFovAction::OnActive() {
  SCRIPTED(OnActive);
  CameraManager::GetInstance()->ChangeCameraFov(data()->camera_fov_i);
  // OnFinish is the base's empty one and nothing here sets _isPersistent, so this also exits.
  Finish();
}
