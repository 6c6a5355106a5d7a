#pragma once
#include "sound/player/PlayerSound.h"

class PlayerAvatar;

// The sounds of the player himself. They start when his model has loaded.
class PlayerSoundManager : public Object {
  CLASS(PlayerSoundManager, Object);
  explicit PlayerSoundManager(PlayerAvatar* owner);
  FIELD(0, Ref<List<Ref<PlayerSound>>>, _soundSet);
  void OnActorLoaded();
  void Update();
  void Release();
  bool IsRiding() const;

 private:
  void tellAll(void (PlayerSound::*step)());
  Handle<PlayerAvatar> _owner;
};
