#pragma once
#include "kernel/Type.h"

class EntityBullet;

// Keeps on a bullet the effect that its property "force_shield" names.
class ForceShieldManager : public Object {
  CLASS(ForceShieldManager, Object);
  explicit ForceShieldManager(EntityBullet* owner);
  void made() override;
  void Release();
  void OnForceShieldChanged();
  void OnModelLoaded();
  void StopACTVisualFX();

 private:
  Handle<EntityBullet> _owner;
  FIELD(0, uint32_t, _fxGuid);
};
