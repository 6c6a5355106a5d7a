#pragma once
#include "sound/player/PlayerSound.h"

// Calls out the player's kills of other players, with another voice from the fourth in a row.
class KillingSound : public PlayerSound {
  CLASS(KillingSound, PlayerSound);
  STATIC_FIELD(int32_t, kill_num);
  static void ResetKillNum();
  void AddEventListeners() override;
  void OnKillingAvatar();
  void OnBeKilled(uint32_t killerId);
  void OnEntityDeath(uint32_t entityId);
};
