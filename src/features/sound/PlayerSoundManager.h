#pragma once
#include "kernel/Type.h"

class PlayerAvatar;

// The sounds of the player himself.
class PlayerSoundManager : public Object {
  CLASS(PlayerSoundManager, Object);
  explicit PlayerSoundManager(PlayerAvatar*) {}
  void Release();
  void Update();
  void OnActorLoaded();
};
