/*
 * Holds at most one effect on its bullet and starts it afresh at each change. A new property value
 * and a newly loaded model take the same path: stop the old effect, then play the one now named,
 * if the bullet has a transform. Between calls only the guid is kept, and it is 0 while nothing
 * plays.
 */
#include "actor/effects/ForceShieldManager.h"

#include "actor/effects/ACTVisualFXManager.h"
#include "combat/bullets/EntityBullet.h"
#include "kernel/Method.h"
#include "net/entities/EntityPropertyManager.h"

DESCRIBE(ForceShieldManager)

ForceShieldManager::ForceShieldManager(EntityBullet* owner) : _owner(owner) {}

void ForceShieldManager::made() {
  OnForceShieldChanged();
  EntityPropertyManager::Instance()->AddEventListener(&*_owner, "force_shield",
                                                      bind(this, &Self::OnForceShieldChanged));
}

void ForceShieldManager::Release() {
  SCRIPTED(Release);
  // The listener goes before the owner is forgotten, since removing it needs the owner.
  if (_owner)
    EntityPropertyManager::Instance()->RemoveEventListener(_owner.get(), "force_shield",
                                                           bind(this, &Self::OnForceShieldChanged));
  StopACTVisualFX();
  _owner = nullptr;
}

void ForceShieldManager::OnForceShieldChanged() {
  SCRIPTED(OnForceShieldChanged);
  StopACTVisualFX();
  // A bullet may have no transform yet; OnModelLoaded tries again.
  if (!_owner || _owner->force_shield == 0 || !_owner->GetTransform()) return;
  _fxGuid = ACTVisualFXManager::GetInstance()->PlayACTVisualFX4(_owner->force_shield, _owner->GetTransform(), -1, 0,
                                                                VisualFXPriority::H);
}

void ForceShieldManager::OnModelLoaded() {
  SCRIPTED(OnModelLoaded);
  OnForceShieldChanged();
}

void ForceShieldManager::StopACTVisualFX() {
  SCRIPTED(StopACTVisualFX);
  // The guid is cleared as it is handed over, so a second stop passes 0.
  ACTVisualFXManager::GetInstance()->StopVisualFX(std::exchange(_fxGuid, 0));
}
