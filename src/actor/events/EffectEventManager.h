#pragma once
#include "kernel/Type.h"

class EntityAvatar;

// Plays the ambient effects of its vocation on every new model of a player's character.
class EffectEventManager : public Object {
  CLASS(EffectEventManager, Object);
  explicit EffectEventManager(EntityAvatar* owner);
  void OnActorLoaded();
  void Release();

 private:
  Handle<EntityAvatar> _owner;
};
