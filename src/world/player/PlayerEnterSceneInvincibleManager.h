#pragma once
#include "world/player/ClientMissionWatcher.h"

class PlayerAvatar;

// The buff that protects the player on his entry into a map ends with his first step.
class PlayerEnterSceneInvincibleManager : public ClientMissionWatcher {
  CLASS(PlayerEnterSceneInvincibleManager, ClientMissionWatcher);
  explicit PlayerEnterSceneInvincibleManager(PlayerAvatar* owner);
  void Update();

 private:
  const Handle<PlayerAvatar> _owner;
};
