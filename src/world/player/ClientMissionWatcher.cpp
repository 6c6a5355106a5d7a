/*
 * Keeps a flag that subclasses test before they record anything. It is worked out when the object
 * is made and again after each scene load, and the end of the mission or Release clears it.
 */
#include "world/player/ClientMissionWatcher.h"

#include "events/SceneEvents.h"
#include "events/SpaceActionEvents.h"
#include "kernel/Method.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(ClientMissionWatcher)

void ClientMissionWatcher::made() {
  // No load event need follow if the scene is already there, so the flag can't wait for one.
  UpdateCalculateLevelChangedFlag();
  listeners_.listen(SceneEvents::ON_LOAD_SCENE_FINISH, bind(this, &ClientMissionWatcher::OnLoadSceneFinish));
  listeners_.listen(SpaceActionEvents::SpaceActionEvents_MissionEnd, bind(this, &ClientMissionWatcher::OnMissionEnd));
}

void ClientMissionWatcher::Release() {
  SCRIPTED(Release);
  isArmed_ = false;
  listeners_.clear();
}

void ClientMissionWatcher::UpdateCalculateLevelChangedFlag() {
  SCRIPTED(UpdateCalculateLevelChangedFlag);
  isArmed_ = GameSceneManager::GetInstance()->IsInClientMap();
}
void ClientMissionWatcher::OnLoadSceneFinish(int32_t mapId) {
  SCRIPTED(OnLoadSceneFinish, mapId);
  UpdateCalculateLevelChangedFlag();
}
void ClientMissionWatcher::OnMissionEnd() {
  SCRIPTED(OnMissionEnd);
  isArmed_ = false;
}
