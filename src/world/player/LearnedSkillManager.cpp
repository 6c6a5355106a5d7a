#include "world/player/LearnedSkillManager.h"

#include "combat/skills/SkillManager.h"
#include "kernel/Method.h"
#include "net/EntityPropertyManager.h"
#include "tables/combat/skill_helper.h"
#include "world/entities/EntityAvatar.h"

DESCRIBE(LearnedSkillManager)

LearnedSkillManager::LearnedSkillManager(EntityAvatar* owner) : _owner(owner) {}

void LearnedSkillManager::made() {
  ChangeLearnedSkills();
  EntityPropertyManager& properties = *EntityPropertyManager::Instance();
  properties.AddEventListener(_owner.get(), "level", bind(this, &LearnedSkillManager::OnLevelChanged));
  properties.AddEventListener(_owner.get(), "vocation", bind(this, &LearnedSkillManager::OnVocationChanged));
}

void LearnedSkillManager::Release() {
  SCRIPTED(Release);
  if (!_owner) return;
  EntityPropertyManager& properties = *EntityPropertyManager::Instance();
  properties.RemoveEventListener(_owner.get(), "level", bind(this, &LearnedSkillManager::OnLevelChanged));
  properties.RemoveEventListener(_owner.get(), "vocation", bind(this, &LearnedSkillManager::OnVocationChanged));
  _owner = nullptr;
}

void LearnedSkillManager::ChangeLearnedSkills() {
  SCRIPTED(ChangeLearnedSkills);
  _owner->skillManager->SetLearnedSkillList(GameData::skill_helper::GetSpell(_owner->vocation, _owner->level()));
}
void LearnedSkillManager::OnLevelChanged() {
  SCRIPTED(OnLevelChanged);
  ChangeLearnedSkills();
}
void LearnedSkillManager::OnVocationChanged() {
  SCRIPTED(OnVocationChanged);
  ChangeLearnedSkills();
}
