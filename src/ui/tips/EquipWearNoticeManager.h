#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"
#include "protocol/items.h"

// Offers better equipment to the player.
class EquipWearNoticeManager : public Object, public Singleton<EquipWearNoticeManager> {
  CLASS(EquipWearNoticeManager, Object);
  void CheckRechargeNotice();
  void UpdateGrid(const Ref<PbCellOption>& cellOption);
};
