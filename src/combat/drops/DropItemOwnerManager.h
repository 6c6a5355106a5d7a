#pragma once
#include "world/entities/CreatureManager.h"

// The effect on a creature that a drop has just reached.
class DropItemOwnerManager : public CreatureManager {
  CLASS(DropItemOwnerManager, CreatureManager);
  CONSTANT(int32_t, PICK_UP_DROP_ITEM_END_VISUAL_FX_ID, 10017);
  void Release() override;
  void ClearData();
  void OnDestroyActor();
  void PickUpDropItemEnd();  // plays it anew
  void PlayVisualFx();
  void StopVisualFx();

 private:
  uint32_t _actVisualFxID = 0;
};
