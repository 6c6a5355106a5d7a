#pragma once
#include "world/entities/EntityAvatar.h"

// Looks like a player. The server moves it where it has given it an AI; else this client leads it.
class EntityPuppet : public EntityAvatar {
  CLASS(EntityPuppet, EntityAvatar);
  FIELD(0, uint16_t, province);
  FIELD(0, uint64_t, guild_id);

  EntityPuppet();
  void OnEnterWorld() override;
  void OnActorLoaded() override;
  void OnDeath() override;
  void InitAI();
};
