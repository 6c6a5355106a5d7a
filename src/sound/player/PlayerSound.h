#pragma once
#include "kernel/Enum.h"
#include "net/Listeners.h"

CONSTANTS(PlayerSoundDefine, RELIVE = 10001, NEAR_DEATH = 10002, WALKING = 10003, WALKING_COUNT = 6, RIDING = 10009,
          RIDING_COUNT = 5, DROP_ITEM_FLYING = 10009, DROP_ITEM_FLYING_END = 10010, KILLING = 10011);

// A sound that answers something that happens to the player. A kind says in AddEventListeners what it listens to:
//   listeners_.listen(PlayerEvents::ON_DEATH, bind(this, &DeathSound::OnDeath));
// RemoveEventListeners takes all of that back.
class PlayerSound : public Object {
  CLASS(PlayerSound, Object);
  virtual void Start();
  virtual void Update();
  virtual void Release();
  virtual void AddEventListeners();
  virtual void RemoveEventListeners();

 protected:
  static uint32_t play(int32_t soundID, bool loop = false);
  Listeners listeners_;
  bool _started = false;
};
