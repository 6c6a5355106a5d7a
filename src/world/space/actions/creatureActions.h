#pragma once
#include "world/space/actions/BHEntityBase.h"

class EntityCreature;

// The actions that do something to the creatures of the map.

// Gives or takes buffs. An entry of its record is "buff id:chance,duration"; a duration below -1 takes the buff. For
// the player a third number 1 leaves it to the server.
class BHEntitySendBuffAction : public ActionOf<EntitySendBuffTriggerActionData> {
  CLASS(BHEntitySendBuffAction, BHEntityBase);
  void OnStart() override;
  void OnActive() override;

 private:
  int64_t servingsOf(EntityCreature& creature) const;
  void sendBuff(EntityCreature& creature, int32_t buffId, const Text& parameters) const;
};

// Says how the player is revived, and starts its next actions whenever his revivals are used up.
class BHEntityCampAction : public ActionOf<EntityCampData> {
  CLASS(BHEntityCampAction, BHEntityBase);
  void OnEnter() override;
  void OnStart() override;
  void OnActive() override;
  void OnFinish() override;
  void SetPlayerAvatarBornPos();  // only scripts give it a body
};

// Gives dummies other behaviour trees.
class BHEntityChangAiAction : public ActionOf<EntityChangeAiActionData> {
  CLASS(BHEntityChangAiAction, BHEntityBase);
  void OnActive() override;
};

// Tells the automatic fight where to go.
class BHEntityAiMoveAction : public ActionOf<EntityAiMoveActionData> {
  CLASS(BHEntityAiMoveAction, BHEntityBase);
  void OnActive() override;
};

// Moves creatures within the map.
class BHEntityTeleportSpaceAction : public ActionOf<EntityTeleportSpaceActionData> {
  CLASS(BHEntityTeleportSpaceAction, BHEntityBase);
  void OnActive() override;
  void OnExit() override;

 private:
  bool isTarget(const EntityCreature& creature) const;
};

// Lets creatures speak.
class BHEntityPlayTalkAction : public ActionOf<EntityPlayTalkActionData> {
  CLASS(BHEntityPlayTalkAction, BHEntityBase);
  void OnActive() override;

 private:
  std::vector<Ref<EntityCreature>> speakers() const;
};
