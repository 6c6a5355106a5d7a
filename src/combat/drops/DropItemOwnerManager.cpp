/*
 * Plays one effect on a creature when a drop reaches it, and remembers its id so that it can be
 * stopped. Release, ClearData and the loss of the actor all end in StopVisualFx.
 */
#include "combat/drops/DropItemOwnerManager.h"

#include "actor/ACTActor.h"
#include "actor/effects/ACTVisualFXController.h"
#include "actor/effects/ACTVisualFXManager.h"
#include "world/entities/EntityCreature.h"

DESCRIBE(DropItemOwnerManager)

void DropItemOwnerManager::Release() {
  SCRIPTED(Release);
  CreatureManager::Release();
  ClearData();
}

void DropItemOwnerManager::ClearData() {
  SCRIPTED(ClearData);
  StopVisualFx();
}

void DropItemOwnerManager::OnDestroyActor() {
  SCRIPTED(OnDestroyActor);
  StopVisualFx();
}

void DropItemOwnerManager::PickUpDropItemEnd() {
  SCRIPTED(PickUpDropItemEnd);
  // Only one id is kept: playing first would overwrite it, and the old effect could no longer be
  // stopped here.
  StopVisualFx();
  PlayVisualFx();
}

void DropItemOwnerManager::PlayVisualFx() {
  SCRIPTED(PlayVisualFx);
  if (const auto model = _owner ? _owner->actor() : nullptr)
    _actVisualFxID = model->visualFxController->Play2(PICK_UP_DROP_ITEM_END_VISUAL_FX_ID, -1, 0, 1, false, 0);
}

void DropItemOwnerManager::StopVisualFx() {
  SCRIPTED(StopVisualFx);
  // The id is zeroed as it is handed over, so a second call does nothing.
  if (_actVisualFxID != 0) ACTVisualFXManager::GetInstance()->StopVisualFX(std::exchange(_actVisualFxID, 0));
}
