/*
 * Runs the life of a scene's part: made() calls OnEnter, and Exit() calls OnExit while _scene is
 * still set, then clears it.
 */
#include "world/scenes/SceneManager.h"

#include "kernel/Method.h"
#include "world/scenes/Scene.h"

DESCRIBE(SceneManager)

SceneManager::SceneManager(Scene* scene) : _scene(scene) {}

void SceneManager::made() {
  OnEnter();
  SCRIPTED_MADE();
}

void SceneManager::Exit() {
  SCRIPTED(Exit);
  OnExit();
  _scene = nullptr;
}
