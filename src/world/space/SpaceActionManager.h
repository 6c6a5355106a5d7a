#pragma once
#include "world/scenes/SceneManager.h"

// Runs the scripted actions of the space.
class SpaceActionManager : public SceneManager {
  CLASS(SpaceActionManager, SceneManager);
  TEXT_CONSTANT(ACTION_ENTITIES, "ActionEntities");
  using SceneManager::SceneManager;
  void OnEnter() override;
  void OnExit() override;
  int32_t CreateAction(int32_t actionId, Vec3 position, uint32_t entityId, bool fromServer);
  void TerminateActions(int32_t actionId);
  void TerminateAllActions();
  void AddInspectingCache(int32_t type, int32_t actionId);
};
