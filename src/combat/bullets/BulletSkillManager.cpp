/*
 * Casts the skills of a bullet through the skill manager of its caster, with the bullet's id
 * along. If bullet, caster or skill id is lacking, nothing is cast. PlayEndSkill doesn't ask
 * whether a collision skill was cast; its caller has to.
 */
#include "combat/bullets/BulletSkillManager.h"

#include "combat/bullets/BulletData.h"
#include "combat/bullets/EntityBulletClient.h"
#include "combat/skills/SkillManager.h"
#include "world/entities/EntityCreature.h"

DESCRIBE(BulletSkillManager)

static Ref<SkillManager> skillsOfCaster(Handle<EntityBulletClient> bullet) {
  const Ref<EntityCreature> caster = bullet ? bullet->GetBulletOwner() : nullptr;
  return caster ? caster->skillManager : nullptr;
}

BulletSkillManager::BulletSkillManager(EntityBulletClient* bullet) : _owner(bullet) {}

void BulletSkillManager::PlayCollisionSkill(uint32_t targetId) {
  SCRIPTED(PlayCollisionSkill, targetId);
  const Ref<SkillManager> skills = skillsOfCaster(_owner);
  // The test of skills comes first: it also proves that the bullet is still there.
  if (!skills || _owner->data->collisionSkillId == 0) return;
  // Set before the cast, so that whatever the cast sets off already sees it.
  _owner->is_play_collision_spell_already = true;
  skills->PlaySkill(_owner->data->collisionSkillId, _owner->id, targetId);
}

void BulletSkillManager::PlayEndSkill() {
  SCRIPTED(PlayEndSkill);
  const Ref<SkillManager> skills = skillsOfCaster(_owner);
  if (skills && _owner->data->endSkillId != 0) skills->PlaySkill(_owner->data->endSkillId, _owner->id, 0);
}

void BulletSkillManager::Release() {
  SCRIPTED(Release);
  _owner = nullptr;
}
