#pragma once
#include "kernel/Type.h"

class EntityAvatar;

// Counts the player's recent deaths: one who keeps dying waits longer for his revival.
class PlayerAvatarDeathManager : public Object {
  CLASS(PlayerAvatarDeathManager, Object);
  FIELD(0, Handle<EntityAvatar>, _owner);
  FIELD(0, float, lastOnDeathTime);  // in real time
  explicit PlayerAvatarDeathManager(EntityAvatar* owner);
  void made() override;
  void Release();
  void OnDeath();
  void Update();
  bool NeedShowCd() const;

 private:
  std::vector<double> _endTimeList;  // when each of them stops counting
};
