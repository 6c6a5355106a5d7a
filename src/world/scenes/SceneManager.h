#pragma once
#include "kernel/Type.h"

class Scene;

// A part that lives as long as one scene: make<CampManager>(scene) enters it, and the scene calls Exit.
class SceneManager : public Object {
  CLASS(SceneManager, Object);
  explicit SceneManager(Scene* scene);
  FIELD(0, Handle<Scene>, _scene);

  void made() override;
  void Exit();
  virtual void OnEnter() = 0;
  virtual void OnExit() = 0;
};
