#pragma once
#include "combat/bullets/EntityBullet.h"

class BulletSkillManager;
class CollisionManager;

// The bullet of a fight that this client computes. It has its caster cast a skill at each hit, or one at its end when
// it has hit nobody, and goes a moment after that end.
class EntityBulletClient : public EntityBullet {
  CLASS(EntityBulletClient, EntityBullet);
  FIELD(0, bool, is_play_collision_spell_already);

  EntityBulletClient();
  ~EntityBulletClient() override;
  void CreateBulletManagers() override;
  void ReleaseBulletManagers() override;
  void ModifyBulletName() override;

  void Update() override;
  void PlaySkill();
  void UpdateTrajectoryManager();
  void UpdateEventManager();
  void UpdateOnEnd();
  void DestroyBullet();

 private:
  Ref<CollisionManager> _collisionManager;
  Ref<BulletSkillManager> _skillManager;
  int32_t _trajectoryState = BulletState::STANDBY, _collisionState = BulletState::STANDBY;
  bool _is_play_end_skill_already = false;
  uint32_t endTimer_ = 0;
};
