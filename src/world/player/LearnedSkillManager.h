#pragma once
#include "kernel/Enum.h"
#include "kernel/Type.h"
#include "net/Listeners.h"

class EntityAvatar;

CONSTANTS(Loading_Phase, FREE = 0, LOADING = 1, LOADED = 2);

// Gives a robot the skills of its vocation and level, also when one of the two changes.
class LearnedSkillManager : public Object {
  CLASS(LearnedSkillManager, Object);
  explicit LearnedSkillManager(EntityAvatar* owner);
  void made() override;
  void Release();
  void ChangeLearnedSkills();
  void OnLevelChanged();
  void OnVocationChanged();

 private:
  Handle<EntityAvatar> _owner;
  Listeners listeners_;
};
