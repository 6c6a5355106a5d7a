#pragma once
#include "combat/drops/EntityDropItem.h"

// A drop of the server. The client asks for it, at once or after a bar; the server says who got it, and takes it away.
class EntityDropItemServer : public EntityDropItem {
  CLASS(EntityDropItemServer, EntityDropItem);
  CONSTANT(uint8_t, HANDLE_TYPE_PICK_UP, 1);
  void OnEnterWorld() override;
  void OnLeaveWorld() override;
  void Update() override;

  bool BePicked(uint32_t pickerId) override;
  bool CanBePicked(uint32_t pickerId, bool showMsg) override;
  bool IsPickingByCurrentPicker(uint32_t pickerId) const override;
  void DoingAfterReadBar();
  void SendReadBarReq();
  void SendPickReq();

 private:
  bool isOwner(uint32_t entityId) const override;

  double _timeStamp = 0;  // of its entry, in real time
};
