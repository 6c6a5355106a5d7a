#pragma once
#include "kernel/Type.h"

class EntityBulletClient;

// Has the caster of a bullet cast its skills, as long as he is there.
class BulletSkillManager : public Object {
  CLASS(BulletSkillManager, Object);
  explicit BulletSkillManager(EntityBulletClient* bullet);
  void PlayCollisionSkill(uint32_t targetId);
  void PlayEndSkill();
  void Release();

 private:
  Handle<EntityBulletClient> _owner;
};
