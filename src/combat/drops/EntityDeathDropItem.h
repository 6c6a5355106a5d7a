#pragma once
#include "combat/drops/EntityDropItemBase.h"

// Loot that flies out of a killed creature. When it is the player's, it picks itself after a while; where the server
// knows it, that is asked first.
class EntityDeathDropItem : public EntityDropItemBase {
  CLASS(EntityDeathDropItem, EntityDropItemBase);
  CONSTANT(int32_t, PUBLIC_DROP, -1);  // a pickType
  FIELD(0, int32_t, itemCount);
  FIELD(0, int32_t, pickType);
  FIELD(0, bool, isServerItem);
  FIELD(0, bool, picked);
  FIELD(0, float, pickDelayTime);  // what is left of that while

  EntityDeathDropItem();
  void Reuse() override;
  void OnLeaveWorld() override;
  void AddActorDropItem(eng::Node* model) override;
  void FixPosition() override;
  void Update() override;

  void CheckingDelayTime();
  void Pick() override;
  void PickRequest();  // at most every 5 s
  void PickConfirm();
  void FlyAnimation();  // to the player

 private:
  double _canPickTime = 0;  // in real time
};
