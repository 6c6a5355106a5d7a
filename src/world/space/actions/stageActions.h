#pragma once
#include "world/space/actions/BHEntityBase.h"

class EntityCreature;

// The actions that bring characters and drops into the map, and take monsters and drops out of a box.

class BHEntityNPCAction : public ActionOf<EntityNPCActionData> {
  CLASS(BHEntityNPCAction, BHEntityBase);
  void OnStart() override;
  void OnActive() override;
};

// Lays out drops that only the player may pick.
class BHEntitySpawnItemAction : public ActionOf<EntitySpawnItemActionData> {
  CLASS(BHEntitySpawnItemAction, BHEntityBase);
  void OnActive() override;
  uint32_t CreateDropItemClient(int32_t itemId, int32_t itemCount, uint32_t ownerId, Vec3 position,
                                int32_t pickType);  // only the item and the position count
};

// Kills or removes dummies.
class BHEntityCollectMonsterAction : public ActionOf<EntityCollectMonsterActionData> {
  CLASS(BHEntityCollectMonsterAction, BHEntityBase);
  void OnStart() override;
  void OnActive() override;
  void CollectActionMonster() const;  // leaves it to the actions that have made them

 private:
  bool isTarget(const EntityCreature& creature) const;
  void collect(EntityCreature& creature) const;
};

// Picks or removes loot.
class BHEntityCollectItemAction : public ActionOf<EntityCollectItemActionData> {
  CLASS(BHEntityCollectItemAction, BHEntityBase);
  void OnStart() override;
  void OnActive() override;
};
