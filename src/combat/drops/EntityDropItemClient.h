#pragma once
#include "combat/drops/EntityDropItem.h"

// A drop that the map's own script has laid out. The client decides who picks it, and tells the server afterwards. It
// has a model only while the player is near.
class EntityDropItemClient : public EntityDropItem {
  CLASS(EntityDropItemClient, EntityDropItem);
  void OnEnterSpace() override;
  void OnLeaveWorld() override;
  void Update() override;
  bool InAOIRange() const;
  void CheckAOIRange();
  bool IsTrigger(Entity* avatar) const;  // is it within the square of picking?

  bool BePicked(uint32_t pickerId) override;
  bool CanBePicked(uint32_t pickerId, bool showMsg) override;
  bool IsPickingByCurrentPicker(uint32_t pickerId) const override;
  void DoingAfterReadBar(uint32_t pickerId);

 private:
  bool isWithinSquare(const Entity& other, float halfSide) const;

  bool _modelExist = false;
};
