/*
 * Looks up the skills for the owner's vocation and level and hands them to his skill manager, once
 * when made and again when either watched value changes.
 */
#include "world/player/LearnedSkillManager.h"

#include "combat/skills/SkillManager.h"
#include "kernel/Method.h"
#include "tables/combat/skill_helper.h"
#include "tables/rules.h"
#include "world/entities/EntityAvatar.h"

DESCRIBE(LearnedSkillManager)

LearnedSkillManager::LearnedSkillManager(EntityAvatar* owner) : _owner(owner) {}

void LearnedSkillManager::made() {
  ChangeLearnedSkills();
  listeners_.watch(*_owner, "level", bind(this, &LearnedSkillManager::OnLevelChanged));
  listeners_.watch(*_owner, "vocation", bind(this, &LearnedSkillManager::OnVocationChanged));
}

void LearnedSkillManager::Release() {
  SCRIPTED(Release);
  // The owner is forgotten below, so a second call ends here.
  if (!_owner) return;
  listeners_.clear();
  _owner = nullptr;
}

void LearnedSkillManager::ChangeLearnedSkills() {
  SCRIPTED(ChangeLearnedSkills);
  const auto skills = GameData::skill_helper::GetSpell(_owner->vocation, _owner->level());  // filled anew by each call
  // Where the table has nothing for this vocation and level, an empty list is set instead of a
  // null being followed.
  _owner->skillManager->SetLearnedSkillList(GameData::orEmpty(skills)->items);
}
void LearnedSkillManager::OnLevelChanged() {
  SCRIPTED(OnLevelChanged);
  ChangeLearnedSkills();
}
void LearnedSkillManager::OnVocationChanged() {
  SCRIPTED(OnVocationChanged);
  ChangeLearnedSkills();
}
