#pragma once
#include "combat/skills/client/SkillAction.h"
#include "combat/skills/SkillWorkManager.h"

// The running actions of one creature where this client computes the fights. The oldest is ticked first.
class SkillActionManager : public SkillWorkManager {
  CLASS(SkillActionManager, SkillWorkManager);
  void Reuse(EntityCreature* owner) override;
  void ClearData() override;
  void Update() override;

  // With both, the action begins in the next walk, never in one that is under way.
  void AddSkillAction(SkillAction* skillAction);
  void CacheSkillAction(SkillAction* skillAction);  // behind all that are added until then
  void AddCacheSkillActions();
  void UpdateSkillActions();
  size_t count() const { return _skillActions.size() + _cacheSkillActions.size(); }

 private:
  void adjust(SkillAction& action) const;
  std::vector<Ref<SkillAction>> _skillActions, _cacheSkillActions;  // the oldest first
};
