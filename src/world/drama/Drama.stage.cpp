// The keywords for camera, scenery, sound and panels.
#include "actor/ACTActor.h"
#include "actor/ACTBoneController.h"
#include "actor/effects/ACTVisualFXManager.h"
#include "core/ExtensionUtil.h"
#include "events/CGEvent.h"
#include "events/EventDispatcher.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "render/objects/AnimationEvent.h"
#include "sound/AudioManager.h"
#include "sound/music/BgMusicManager.h"
#include "world/cameras/CameraManager.h"
#include "world/drama/Drama.h"
#include "world/drama/DramaExAction.h"
#include "world/drama/DramaUtils.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"
#include "world/scenes/Scene.h"

namespace {
// The bone that the first two arguments name.
Handle<eng::Node> cameraTargetOf(const DramaAction& action) {
  // Null when the creature or its actor is missing; a bone name that is not found falls back to
  // "slot_camera" in GetTransform.
  return Drama::GetTransform(DramaUtils::GetCreatureByEntityDramaID(argumentOf(action, 1)), argumentOf(action, 2));
}

// Angles may be followed by a fourth number.
float accelerationOf(const std::string& angles) {
  // The same text also goes to GetVector3, so one argument carries both values: "10,90,0,2" gives
  // an acceleration of 2, while "10,90,0" and "0" give 0.
  const auto parts = split(angles, ",");
  return parts.size() > 3 ? parse<float>(parts[3]) : 0;
}

Color fogColorOf(const std::string& text) {
  const auto parts = splitNonEmpty(text, ",");
  // Anything but three parts counts as white, so a faulty colour does not stop the record.
  // "255,128,0" becomes about (1, 0.5, 0) with full alpha.
  if (parts.size() != 3) return Color::white;
  // The cast comes before the division: whole-number division would turn each share below 255 into
  // 0.
  const auto share = [&](int i) { return float(parse<int32_t>(parts[i])) / 255; };
  return Color(share(0), share(1), share(2), 1);
}
}  // namespace

// ---- The camera

Handle<eng::Node> Drama::GetTransform(const Ref<EntityCreature>& creature, const std::string& slotName) {
  SCRIPTED_STATIC(Drama, GetTransform, creature, slotName);
  // Callers hand this null on to the camera as the target, so a creature that is not there does
  // not throw here.
  if (!creature || !creature->actor()) return nullptr;
  const auto bones = creature->actor()->boneController;
  eng::Node* bone = bones->GetBoneByName(slotName);
  return bone ? Found(bone) : bones->GetBoneByName("slot_camera");
}

Vec3 Drama::GetVector3(const std::string& text) {
  SCRIPTED_STATIC(Drama, GetVector3, text);
  // Only the exact text "0" means keep; "0,0,0" is read as a real vector of zeros.
  return text == "0" ? CameraManager::kKeep : DramaUtils::StringToVector3(text);
}

void Drama::RecordCameraInfo() {
  SCRIPTED(RecordCameraInfo);
  // Only the angles and the distance are kept, not the target. This has to run before the script
  // moves the camera, or RecoverCamera would return to a view the drama itself had set.
  const auto view = CameraManager::GetInstance()->GetCameraInfoBackup();
  _localEulerAngles = view->localEulerAngles;
  _distance = view->distance;
}

void Drama::ShakeCamera(const DramaAction& action) {
  SCRIPTED(ShakeCamera, action);
  // The second argument is divided by 1000, so "500" is passed on as 0.5.
  CameraManager::GetInstance()->ShakeCamera(numberOf<int32_t>(action, 1), numberOf<float>(action, 2) / 1000, 1);
}

void Drama::RotateCamera(const DramaAction& action) {
  SCRIPTED(RotateCamera, action);
  // Read once and used twice below: as the angles to turn to, and for the optional acceleration
  // behind them.
  const std::string angles = argumentOf(action, 3);
  CameraManager::GetInstance()->ChangeToRotationTargetMotion(
      cameraTargetOf(action), GetVector3(angles), numberOf<float>(action, 4), accelerationOf(angles),
      numberOf<float>(action, 5), numberOf<float>(action, 6), true, false);
}

void Drama::MoveCamera(const DramaAction& action) {
  SCRIPTED(MoveCamera, action);
  const std::string angles = argumentOf(action, 1);
  // Unlike RotateCamera this names no bone: it takes a fixed position from the third argument.
  // Angles and position are each kept when their text is "0".
  CameraManager::GetInstance()->ChangeToRotationPositionMotion(
      GetVector3(angles), numberOf<float>(action, 2), accelerationOf(angles), GetVector3(argumentOf(action, 3)),
      numberOf<float>(action, 4), true);
}

void Drama::CameraLookAt(const DramaAction& action) {
  SCRIPTED(CameraLookAt, action);
  // Arguments 1 and 2 name the bone to look at; argument 5 is the camera's position, where "0"
  // keeps the present one.
  CameraManager::GetInstance()->ChangeToTargetPositionMotion(
      cameraTargetOf(action), numberOf<float>(action, 3), numberOf<float>(action, 4), GetVector3(argumentOf(action, 5)),
      numberOf<float>(action, 6), true);
}

void Drama::ChangeCameraFov(const DramaAction& action) {
  SCRIPTED(ChangeCameraFov, action);
  CameraManager::GetInstance()->ChangeCameraFov(numberOf<int32_t>(action, 1));
}

void Drama::ChangeMainCameraFarClipPlane(const DramaAction& action) {
  SCRIPTED(ChangeMainCameraFarClipPlane, action);
  // Text that is no number counts as 0 here, where numberOf would throw and fail the record. The
  // field itself must still be present.
  CameraManager::GetInstance()->SetMainCameraFarClipPlaneInDrama(float(parseOrZero<int32_t>(argumentOf(action, 1))));
}

void Drama::RecoverCamera(const DramaAction& action) {
  SCRIPTED(RecoverCamera, action);
  CameraManager* camera = CameraManager::GetInstance();
  // Uses the target followed at this moment together with the angles and distance saved by
  // RecordCameraInfo. The new motion is set before the animation's node is destroyed, so the
  // camera is given something else to follow first.
  camera->ChangeToRotationTargetMotion(camera->followingTarget(), _localEulerAngles, 0, 0, _distance, 0, true, true);
  DestroyCameraAnimationObj();
}

void Drama::PlayCameraAnimation(const DramaAction& action) {
  SCRIPTED(PlayCameraAnimation, action);
  // The node arrives through the callback, so takeCameraAnimation and not this method stores it
  // and listens for its end.
  CameraManager::GetInstance()->ChangeToCameraAnimation(argumentOf(action, 1),
                                                        bind(Ref<Drama>(this), &Drama::takeCameraAnimation));
}

// The animation keeps the drama alive: it may play longer than the script.
void Drama::takeCameraAnimation(eng::Node* animation) {
  // The earlier node must go before the handle is overwritten, since afterwards nothing here could
  // reach it to destroy it.
  DestroyCameraAnimationObj();
  _cameraAnimationObj = animation;
  // Without a node or an AnimationEvent on it no "over" is heard; a stored node then stays until
  // RecoverCamera, a further animation or another call of DestroyCameraAnimationObj.
  if (const auto relay = animation ? animation->get<AnimationEvent>() : nullptr)
    relay->onEvent = ::bind(Ref<Drama>(this), &Drama::onCameraAnimationEvent);
}

void Drama::onCameraAnimationEvent(const std::string& text) {
  // Other texts that the animation sends are ignored. On "over" the camera's motion is stopped
  // first and its node destroyed after.
  if (text != "over") return;
  CameraManager::GetInstance()->StopCurrentCameraMotion();
  DestroyCameraAnimationObj();
}

void Drama::DestroyCameraAnimationObj() {
  SCRIPTED(DestroyCameraAnimationObj);
  // The handle is tested and then cleared, so calling this again, or with no animation playing,
  // does nothing.
  if (_cameraAnimationObj) eng::destroy(_cameraAnimationObj.get());
  _cameraAnimationObj = nullptr;
}

// ---- Scenery, sound and panels

void Drama::OpenOrCloseSceneFog(const DramaAction& action) {
  SCRIPTED(OpenOrCloseSceneFog, action);
  // "0" switches the fog on and any other text switches it off, the reverse of what the number
  // might suggest.
  GameSceneManager::GetInstance()->SetFogEnable(argumentOf(action, 1) == "0");
}

void Drama::ChangeSceneFogEffect(const DramaAction& action) {
  SCRIPTED(ChangeSceneFogEffect, action);
  const auto scene = GameSceneManager::GetInstance()->scene();
  // "0" brings back the scene's fog and reads no further arguments, so the record may leave them
  // out. Any other text needs arguments 2 to 6.
  if (argumentOf(action, 1) == "0") return scene->ResetFog();
  scene->SetNewFogParam(fogColorOf(argumentOf(action, 2)), fogColorOf(argumentOf(action, 3)),
                        numberOf<float>(action, 4), numberOf<float>(action, 5), numberOf<float>(action, 6));
}

void Drama::PlayVisualFX(const DramaAction& action) {
  SCRIPTED(PlayVisualFX, action);
  const std::string where = argumentOf(action, 2);
  // The second argument is either the word for the player or a position as text. The player's
  // position is read once, at the moment the record runs.
  const Vec3 position =
      where == DramaUtils::PLAYER ? PlayerAvatar::Player()->position() : DramaUtils::StringToVector3(where);
  // The path is completed with the resources folder, and the third argument is divided by 1000:
  // "1500" is passed as 1.5.
  ACTVisualFXManager::GetInstance()->PlayACTVisualFX3("Assets/Resources/" + argumentOf(action, 1), position, Quat(),
                                                      numberOf<float>(action, 3) / 1000, 0, 1);
}

void Drama::PlaySound(const DramaAction& action) {
  SCRIPTED(PlaySound, action);
  const std::string sounds = argumentOf(action, 1);
  // An empty list is allowed and plays nothing; without this test the empty text would go to parse
  // as a number.
  if (sounds.empty()) return;
  // The second argument holds for the whole list: "12,15" with "1" plays both with true. Numbers
  // are parsed one by one, so a bad one throws after those before it have started.
  for (const auto& sound : split(sounds, ","))
    AudioManager::Instance()->sound->Play(parse<int32_t>(sound), numberOf<int32_t>(action, 2) != 0, nullptr);
}

void Drama::PlayMusic(const DramaAction& action) {
  SCRIPTED(PlayMusic, action);
  const std::string tracks = argumentOf(action, 1);
  // As in PlaySound, an empty list is passed over before parsing.
  if (tracks.empty()) return;
  for (const auto& track : split(tracks, ","))
    BgMusicManager::Instance()->PlayAreaTriggerMusic(parse<int32_t>(track), numberOf<int32_t>(action, 2) != 0);
}

void Drama::ShowPanel(const DramaAction& action) {
  SCRIPTED(ShowPanel, action);
  const auto panel = numberOf<int32_t>(action, 1);
  // Only 1 shows the panel; any other number closes it.
  if (numberOf<int32_t>(action, 2) == 1)
    ExtensionUtil::Show(panel);
  else
    ExtensionUtil::Close(panel);
}

void Drama::HideBossIntroduce(const DramaAction& action) {
  SCRIPTED(HideBossIntroduce, action);
  EventDispatcher::TriggerEvent(CGEvent::HIDE_BOSS_INTRODUCE);
}

void Drama::ExAction(const DramaAction& action) {
  SCRIPTED(ExAction, action);
  // Errors inside the extended action are caught and printed there. A missing name or value still
  // throws from here and fails the record.
  DramaExAction::ExecuteExAction(this, argumentOf(action, 1), argumentOf(action, 2));
}
