#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"

// Loads the scenes of a map.
class SceneLoadManager : public Object, public Singleton<SceneLoadManager> {
  CLASS(SceneLoadManager, Object);
  static SceneLoadManager* GetInstance() { return Instance(); }
  FIELD(0, int32_t, firstLoadSceneFinishState, -1);
};
