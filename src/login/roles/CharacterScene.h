#pragma once
#include "world/scenes/Scene.h"

// Where characters are chosen and made. Should it not load, the callback runs all the same: the panels need no scene.
class CharacterScene : public Scene {
  CLASS(CharacterScene, Scene);
  void Enter(int32_t mapId, Vec3 enterPos, const Callback<void()>& loadCallback) override;
  void Exit() override;
  void offerRetry() override { finish(); }
  Text GetSpaceName() const;

  // Only scripts give these a body.
  void OnEnter() override;
  void DoBeforeLoadingScene() override;
  void DoAfterLoadingScene() override;
  void OnCombatStart() override;
  void OnCombatFinish() override;
  void OnExit() override;

 protected:
  void Enter() override;

 private:
  void OnFinishLoaded();
  void finish();
};
