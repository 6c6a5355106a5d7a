#pragma once
#include "combat/drops/EntityDropItemBase.h"

class DropItemVisibleFx;
class EntityCreature;

// A drop that can be locked, and that is picked by one who has the right to.
class EntityDropItem : public EntityDropItemBase {
  CLASS(EntityDropItem, EntityDropItemBase);
  FIELD(0, uint8_t, pickup_type);  // 0: anybody may pick it; 1 and 2: its owners; any other: nobody
  FIELD(0, uint32_t, owner_id);
  FIELD(0, uint32_t, owner_id_2);
  FIELD(0, uint32_t, owner_id_3);
  FIELD(0, uint32_t, picking_eid);  // whose bar runs for it
  FIELD(0, float, duration);        // seconds after which the server's drop goes unpicked; 0: never
  bool isBarOver = false;           // the player's is over or broken off: an answer to it comes too late
  // Only kept, for the scripts.
  FIELD(0, uint8_t, owner_type);
  FIELD(0, uint8_t, owner_pvp_camp);
  FIELD(0, uint8_t, owner_pve_camp);
  FIELD(0, uint8_t, handle_type);
  FIELD(0, uint8_t, mode);

  EntityDropItem();
  ~EntityDropItem() override;
  void Reuse() override;
  void OnEnterWorld() override;
  void OnLeaveWorld() override;
  void ClearData() override;

  virtual bool BePicked(uint32_t pickerId);  // one attempt; false when it didn't even begin
  virtual bool CanBePicked(uint32_t pickerId, bool showMsg);
  bool CanBePickedBySelf() override;
  virtual bool IsPickingByCurrentPicker(uint32_t pickerId) const;
  bool IsPickerDeath(uint32_t id) const;  // or gone
  void SetPickerId(uint32_t pickerId);
  void RecievePickResp(uint32_t pickerId);
  void FlyAnimation();  // to its picker

  // The automatic fight leaves it alone for a while: it was refused, or standing on it was no use.
  void passOver();
  void tryAgain() { passedOverUntil_ = 0; }
  bool isPassedOver() const;

  virtual void AddLockEffect();
  virtual void DeleteLockEffect();

  void AddActorDropItem(eng::Node* model) override;
  void OnModelLoaded() override;
  void InitDropItemOwnerData();  // where the scene knows who has thrown it, it starts there
  Ref<EntityCreature> GetDropItemOwner(uint32_t ownerId) const;
  void AddBox();
  FIELD(0, Handle<eng::BoxCollider>, boxCollider);

 protected:
  // What the two kinds make their overrides of.
  bool mayBePicked(uint32_t pickerId, bool showMsg) const;
  virtual bool isOwner(uint32_t entityId) const;
  bool isPickedBy(uint32_t pickerId) const { return picking_eid != 0 && picking_eid == pickerId; }
  bool mayStartBar() const;

 private:
  double passedOverUntil_ = 0;  // in real time
  int32_t _lock_effect_id = 0;
  Ref<DropItemVisibleFx> _lock_effect;  // while it is shown
};
