#pragma once
#include "world/entities/EntityCreature.h"

// A character that the actions of a space or a cut-scene have placed. What it does on entering the world is the
// scripts' business. Its model is shown only while the player is near.
class EntityNPC : public EntityCreature {
  CLASS(EntityNPC, EntityCreature);
  FIELD(0, int32_t, npc_id);
  FIELD(0, bool, _playerEnter);  // the player stands next to it

  EntityNPC();
  void OnEnterWorld() override;
  void Update() override;
  void RefreshLifeBarVisible() override;
  int32_t GetRandomSpeechID(int32_t id) override;
  void ResetScale();

  bool IsNearbyPlayer() const;
  bool CanSeeByPlayer() const;
  void CheckPlayerEnter();
  void CheckPlayerCanSee();
  void ResetPlayerEnterOnly();
  void Ask();

 private:
  bool isPlayerWithin(float metres) const;
  int32_t _spaceTime = 0;  // frames until it looks for the player again
};
