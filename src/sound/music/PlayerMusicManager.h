#pragma once
#include "kernel/Type.h"
#include "net/Listeners.h"

class PlayerAvatar;

// Chooses the music by where the player is: the hall's, each map's, and that of a mission's end.
class PlayerMusicManager : public Object {
  CLASS(PlayerMusicManager, Object);
  explicit PlayerMusicManager(PlayerAvatar*) {}
  void made() override;
  void Release();
  void OnEnterScene(int32_t id);
  void OnEnterHall();
  void OnMissionEnd();
  void PlayerMapMusic(int32_t id);
  void PlayerHallMusic();
  void PlayerCombatFinishMusic();
  Listeners listeners_;
};
