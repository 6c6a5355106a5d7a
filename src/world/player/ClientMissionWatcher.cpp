#include "world/player/ClientMissionWatcher.h"

#include "events/EventDispatcher.h"
#include "events/SceneEvents.h"
#include "events/SpaceActionEvents.h"
#include "kernel/Method.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(ClientMissionWatcher)

void ClientMissionWatcher::made() {
  UpdateCalculateLevelChangedFlag();
  EventDispatcher::AddEventListener(SceneEvents::ON_LOAD_SCENE_FINISH,
                                    bind(this, &ClientMissionWatcher::OnLoadSceneFinish));
  EventDispatcher::AddEventListener(SpaceActionEvents::SpaceActionEvents_MissionEnd,
                                    bind(this, &ClientMissionWatcher::OnMissionEnd));
}

void ClientMissionWatcher::Release() {
  SCRIPTED(Release);
  isArmed_ = false;
  EventDispatcher::RemoveEventListener(SceneEvents::ON_LOAD_SCENE_FINISH,
                                       bind(this, &ClientMissionWatcher::OnLoadSceneFinish));
  EventDispatcher::RemoveEventListener(SpaceActionEvents::SpaceActionEvents_MissionEnd,
                                       bind(this, &ClientMissionWatcher::OnMissionEnd));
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
