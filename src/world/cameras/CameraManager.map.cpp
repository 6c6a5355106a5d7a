/*
 * Fits the camera to the loaded map and reports low memory. The end of a scene load leads to
 * ResetSpaceSettingCameraInfo, which notes the clip planes for adopt as well as setting them on a
 * camera that is there. Adopt also calls LoadCameraEffect, once there is a camera to carry the
 * effect. The margins from SetCameraRangeParam decide what the two screen tests accept.
 */
#include "actor/data/ACTDataVisualFX.h"
#include "actor/data/ACTRunTimeData.h"
#include "core/log/LoggerHelper.h"
#include "engine/Screen.h"
#include "engine/system/application.h"
#include "engine/time.h"
#include "events/EntityEvents.h"
#include "events/EventDispatcher.h"
#include "net/HttpUtils.h"
#include "storage/SystemConfig.h"
#include "storage/VersionInfo.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "tables/instance/map_helper.h"
#include "world/cameras/CameraManager.h"
#include "world/cameras/CameraUtil.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"
#include "world/space/SpaceData.h"

// ---- How far it sees

void CameraManager::OnLoadSceneFinish(int32_t mapId) {
  SCRIPTED(OnLoadSceneFinish, mapId);
  ResetSpaceSettingCameraInfo();
}

void CameraManager::ResetSpaceSettingCameraInfo() {
  SCRIPTED(ResetSpaceSettingCameraInfo);
  const Ref<SpaceData> space = GameSceneManager::GetInstance()->curSpaceData();
  if (!space) return;
  // "0.3,60" sets the near plane to 0.3 and the far one to 60. An empty text keeps the planes in
  // use.
  if (const Text& clip = space->baseSettings->camera_near_far_l; !clip.isEmpty()) {
    if (!CameraUtil::readNumbers(*clip, {&_defaultNearClip, &_defaultFarClip}))
      return LoggerHelper::Error("ResetCamera Error!");
    if (Camera()) {
      Camera()->near = _defaultNearClip;
      Camera()->far = farClipPlane = _defaultFarClip;
    }
  }
  if (eng::engine().options.platform == "android") eng::application().quality["lodBias"] = 0.5f;
}

void CameraManager::SetMainCameraFarClipPlaneInDrama(float value) {
  SCRIPTED(SetMainCameraFarClipPlaneInDrama, value);
  // The value isn't stored in farClipPlane, so a later 0 finds the distance of the map again.
  if (Camera()) Camera()->far = value == 0 ? farClipPlane : value;
}

// ---- The effect

void CameraManager::LoadCameraEffect() {
  SCRIPTED(LoadCameraEffect);
  if (!mainCamera) return;
  // Cleared before the new effect is looked up, so that the old one goes even if this map has
  // none.
  camera_effect.clear();
  const int32_t mapId = GameSceneManager::GetInstance()->curMapID();
  const int32_t fxId = mapId == 0 ? 0 : GameData::map_helper::GetCameraEffectId(mapId);
  const Text path = fxId > 0 ? GetPath(fxId) : Text();
  if (!path) return;
  // GetPath has just set camera_effect_data. The record is captured with the request, so a later
  // call for another effect can't change the position used for this one.
  camera_effect.load(*path, [this, record = camera_effect_data](eng::Node* effect) {
    // The camera may have gone while the effect was loading.
    if (!effect || !mainCamera) return;
    effect->active(true);
    effect->parent(&mainCamera->node());
    effect->localPos(record->LocationReal->ToVector3());
    effect->rot({});
    effect->localScale(Vec3::one);
  });
}

Text CameraManager::GetPath(int32_t fxId) {
  SCRIPTED(GetPath, fxId);
  camera_effect_data = ACTRunTimeData::GetVisualFXData(fxId);
  if (!camera_effect_data) return {};
  return transformPath(camera_effect_data->Perfabs_H_Name);
}
std::string CameraManager::transformPath(const std::string& srcPath) const {
  SCRIPTED(transformPath, srcPath);
  // Cuts off as many characters as the prefix has, so the path must begin with it:
  // "Assets/Resources/Fx/Rain.prefab" becomes "Fx/Rain.prefab".
  return u16sub(srcPath, u16len("Assets/Resources/"));
}

// ---- The screen

void CameraManager::SetCameraRangeParam() {
  SCRIPTED(SetCameraRangeParam);
  const auto margins =
      GameData::inst_type_operate_helper::GetRefreshMonsterRange(GameSceneManager::GetInstance()->chapterType());
  // Any other count leaves the margins as they are.
  if (margins && margins->size() == 4) {
    BOUNDS1 = float((*margins)[0]);
    BOUNDS2 = float((*margins)[1]);
    BOUNDS3 = float((*margins)[2]);
    BOUNDS4 = float((*margins)[3]);
  }
  if (const auto player = PlayerAvatar::Player()) player->IsSwitchScene2 = false;
  EventDispatcher::TriggerEvent(EntityEvents::REFRESH_WING);
}

bool CameraManager::CheckEntityInScreen(bool isCameraEmpty, Handle<eng::Camera> camera, Vec3 position) const {
  SCRIPTED(CheckEntityInScreen, isCameraEmpty, camera, position);
  return !isCameraEmpty && CheckEntityInScreen_Fast(camera, position);
}
// The camera must not be null here; CheckEntityInScreen spares callers that by its first argument.
bool CameraManager::CheckEntityInScreen_Fast(Handle<eng::Camera> camera, Vec3 position) const {
  SCRIPTED(CheckEntityInScreen_Fast, camera, position);
  const Vec3 pixel = camera->toScreen(position);
  const Vec2 screen = eng::screen().size();
  // On a screen of 1920 by 1080 the initial margins accept x from -100 to 2020 and y from -100 to
  // 1060; the negative top margin narrows the range.
  return pixel.x >= -BOUNDS1 && pixel.x <= screen.x + BOUNDS2 && pixel.y >= -BOUNDS3 && pixel.y <= screen.y + BOUNDS4;
}

// ---- Low memory

void CameraManager::LowMemeryNotice() {
  SCRIPTED(LowMemeryNotice);
  if (SystemConfig::GetValueInCfg("IsCloseLowMemeryNotice") != "1")
    eng::application().onMemoryLow.addOnce(bind(this, &CameraManager::OnLowMemeryNotice));
}

void CameraManager::OnLowMemeryNotice() {
  SCRIPTED(OnLowMemeryNotice);
  try {
    // The first warning is sent to the server, later ones are only logged. The flag is set after
    // sending, so if that throws, the next warning tries again.
    if (!_isNoticeLow) {
      const VersionInfo& versions = *VersionInfo::installed;
      HttpUtils::send(2003, fmt("低内存预警 time:{0}，pm:{1},rm:{2}", eng::realTime(),
                                versions.ProgramVersion->ToString(), versions.ResourceVersion->ToString()));
      _isNoticeLow = true;
    }
    LoggerHelper::Info(fmt("低内存预警 time: {0}", eng::realTime()));
  } catch (const std::exception&) {
    LoggerHelper::Info(fmt("低内存预警ERROR, time : {0} msg = {1}", eng::realTime(), describeCurrentError()));
  }
}
