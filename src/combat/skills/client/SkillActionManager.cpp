/*
 * Keeps a creature's actions in two lists, a running one and a waiting one. Each update moves the
 * waiting actions behind the running ones, then ticks them all and gives the ended ones back to
 * the pool.
 */
#include "combat/skills/client/SkillActionManager.h"

#include "combat/skills/AdjustTools.h"
#include "combat/skills/CombatLogicObjectPool.h"
#include "combat/skills/SkillManager.h"
#include "frame/updateDelegates.h"
#include "kernel/Method.h"
#include "world/entities/EntityCreature.h"

DESCRIBE(SkillActionManager)

void SkillActionManager::Reuse(EntityCreature* owner) {
  SCRIPTED(Reuse, owner);
  CreatureManager::Reuse(owner);
  tickAs(typeOf<SkillActionManagerUpdateDelegate>(), "SkillActionManager.Update");
}

void SkillActionManager::ClearData() {
  SCRIPTED(ClearData);
  // The waiting actions are joined first, so that they are released too.
  AddCacheSkillActions();
  // The member list is emptied before the first release, so code reached from a release finds no
  // action that is already on its way back.
  for (const auto& action : std::exchange(_skillActions, {})) CombatLogicObjectPool::ReleaseSkillAction(action.get());
}

void SkillActionManager::adjust(SkillAction& action) const {
  AdjustTools::AdjustSkillAction(&action, _owner->skillManager->GetCurAdjustSkillActionIDList());
}

void SkillActionManager::AddSkillAction(SkillAction* skillAction) {
  SCRIPTED(AddSkillAction, skillAction);
  adjust(*skillAction);
  _skillActions.push_back(skillAction);
}

void SkillActionManager::CacheSkillAction(SkillAction* skillAction) {
  SCRIPTED(CacheSkillAction, skillAction);
  adjust(*skillAction);
  _cacheSkillActions.push_back(skillAction);
}

void SkillActionManager::Update() {
  SCRIPTED(Update);
  AddCacheSkillActions();
  UpdateSkillActions();
}

void SkillActionManager::AddCacheSkillActions() {
  SCRIPTED(AddCacheSkillActions);
  _skillActions.insert(_skillActions.end(), _cacheSkillActions.begin(), _cacheSkillActions.end());
  _cacheSkillActions.clear();
}

void SkillActionManager::UpdateSkillActions() {
  SCRIPTED(UpdateSkillActions);
  walk(_skillActions, From::First, [&](SkillAction& action) {
    // Update() may itself have changed the list. Only an action that is still in it is released,
    // so none goes back to the pool twice.
    if (action.Update() == SkillActionStage::ENDED && takeOut(_skillActions, action))
      CombatLogicObjectPool::ReleaseSkillAction(&action);
  });
}
