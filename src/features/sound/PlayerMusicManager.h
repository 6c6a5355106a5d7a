#pragma once
#include "kernel/Type.h"

class PlayerAvatar;

// Chooses the music by what the player does.
class PlayerMusicManager : public Object {
  CLASS(PlayerMusicManager, Object);
  explicit PlayerMusicManager(PlayerAvatar*) {}
  void Release();
};
