/*
 * Keeps the server-started actions of one creature and passes the server's later messages on to
 * them. A new action replaces the one with the same id, is adjusted and begins at once; Update
 * drops those that have ended. Judgements and delayed origins find their action by id and are
 * ignored if it is gone.
 */
#include "combat/skills/server/SkillActionManagerServer.h"

#include "combat/skills/AdjustTools.h"
#include "combat/skills/CombatLogicObjectPool.h"
#include "combat/skills/SkillManager.h"
#include "frame/updateDelegates.h"
#include "kernel/Method.h"
#include "world/entities/EntityCreature.h"

DESCRIBE(SkillActionManagerServer)

void SkillActionManagerServer::Reuse(EntityCreature* owner) {
  SCRIPTED(Reuse, owner);
  CreatureManager::Reuse(owner);
  tickAs(typeOf<SkillActionManagerServerUpdateDelegate>(), "SkillActionManagerServer.Update");
}

void SkillActionManagerServer::ClearData() {
  SCRIPTED(ClearData);
  walk(_skillActions, From::First, [&](SkillActionServer& action) { remove(action); });
}

void SkillActionManagerServer::Update() {
  SCRIPTED(Update);
  walk(_skillActions, From::Last, [&](SkillActionServer& action) {
    if (action.Update() == SkillActionStage::ENDED) remove(action);
  });
}

void SkillActionManagerServer::AddSkillAction(SkillActionServer* skillAction) {
  SCRIPTED(AddSkillAction, skillAction);
  RemoveSkillAction(skillAction->actionID);
  // Adjusted before the first update, because that one runs Begin, which reads the action's
  // settings.
  AdjustTools::AdjustSkillAction(skillAction, _owner->skillManager->GetCurAdjustSkillActionIDList());
  _skillActions.push_back(skillAction);
  // The stage returned is not looked at here: an action that ends in this very update is removed
  // by the next Update.
  skillAction->Update();
}

void SkillActionManagerServer::RemoveSkillAction(int32_t actionID) {
  SCRIPTED(RemoveSkillAction, actionID);
  if (const auto action = GetCurSkillActionByID(actionID)) remove(*action);
}

// Released only if it was still in the list, so an action that was removed during its own update
// does not go to the pool twice.
void SkillActionManagerServer::remove(SkillActionServer& action) {
  if (takeOut(_skillActions, action)) CombatLogicObjectPool::ReleaseSkillActionServer(&action);
}

Ref<SkillActionServer> SkillActionManagerServer::GetCurSkillActionByID(int32_t actionID) const {
  SCRIPTED(GetCurSkillActionByID, actionID);
  return firstWith(_skillActions, &SkillActionBase::actionID, actionID);
}

void SkillActionManagerServer::JudgeSkillActionByServer(uint32_t skillID, uint32_t skillActionID,
                                                        const Ref<PbSpellDamageInfo>& skillDamageInfo) {
  SCRIPTED(JudgeSkillActionByServer, skillID, skillActionID, skillDamageInfo);
  // Only the low 16 bits of the action id are used, so 65543 finds action 7. The skill id plays no
  // part in the search.
  if (const auto action = GetCurSkillActionByID(low16(skillActionID))) action->Judge(&*skillDamageInfo);
}

void SkillActionManagerServer::OnSetActionOriginByServer(const Ref<PbSpellActionOrigin>& spellActionOrigin) {
  SCRIPTED(OnSetActionOriginByServer, spellActionOrigin);
  if (const auto action = GetCurSkillActionByID(int32_t(spellActionOrigin->action_id)))
    action->SetActionOriginForDelay(spellActionOrigin.get());
}
