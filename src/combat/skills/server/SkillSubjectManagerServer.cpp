/*
 * Keeps the casts of one creature and turns the server's messages into skill actions. AddSkill
 * takes a subject from the pool, sets it up and lists it, Update drives the listed ones, and
 * RemoveSkill and RollBack take one out and give it back to the pool. Actions go another way: they
 * are built from a message and handed to the action manager, which also gets the later damage and
 * origin messages. Reuse supplies the owner, without which no cast or action starts here.
 */
#include "combat/skills/server/SkillSubjectManagerServer.h"

#include "actor/ACTActor.h"
#include "combat/skills/adjusters.h"
#include "combat/skills/AdjustTools.h"
#include "combat/skills/CombatLogicObjectPool.h"
#include "combat/skills/CombatSystemTools.h"
#include "combat/skills/SkillManager.h"
#include "frame/updateDelegates.h"
#include "kernel/Method.h"
#include "world/entities/EntityCreature.h"

DESCRIBE(SkillSubjectManagerServer)

void SkillSubjectManagerServer::Reuse(EntityCreature* owner) {
  SCRIPTED(Reuse, owner);
  CreatureManager::Reuse(owner);
  _skillActionManager->Reuse(owner);
  tickAs(typeOf<SkillSubjectManagerServerUpdateDelegate>(), "SkillSubjectManagerServer.Update");
}

void SkillSubjectManagerServer::Release() {
  SCRIPTED(Release);
  _skillActionManager->Release();
  SkillWorkManager::Release();
}

// Their caster is leaving: nothing is tidied up on it.
void SkillSubjectManagerServer::ClearData() {
  SCRIPTED(ClearData);
  // The list is emptied before the first release, so a lookup made during the loop finds no
  // subject that is already back in the pool. Stop isn't called, unlike in RemoveSkill.
  for (const auto& subject : std::exchange(_skillSubjects, {}))
    CombatLogicObjectPool::ReleaseSkillSubjectServer(subject.get());
}

void SkillSubjectManagerServer::Update() {
  SCRIPTED(Update);
  walk(_skillSubjects, From::Last, [](SkillSubjectServer& subject) { subject.Update(); });
}
void SkillSubjectManagerServer::BreakCurSkills() {
  SCRIPTED(BreakCurSkills);
  walk(_skillSubjects, From::First, [](SkillSubjectServer& subject) { subject.Break(); });
}

void SkillSubjectManagerServer::AddSkill(int32_t skillID, uint32_t mainTargetID) {
  SCRIPTED(AddSkill, skillID, mainTargetID);
  if (!CombatLogicObjectPool::GetSkillData(skillID)->isKnown()) return;
  // Keeps one cast per skill: casting skill 7 while an older 7 is listed, even an ended one, stops
  // and releases the older one first.
  RemoveSkill(skillID);
  const auto subject = CombatLogicObjectPool::CreateSkillSubjectServer(skillID);
  subject->mainTargetID(mainTargetID);
  // Only a skill with a cut time above zero dismounts the player and breaks the casts in progress.
  // With zero it joins them and they run on.
  if (_owner && SkillSubjectAdjusterServer::GetActionCutTime(subject.get()) > 0) {
    dismountPlayer();
    BreakCurSkills();
  }
  RemoveSkill(skillID);  // a buff that has ended meanwhile may have cast it
  // Tested after the steps above, so that an owner lost during them counts too. The subject isn't
  // listed yet, so it must go back to the pool here.
  if (!_owner) return CombatLogicObjectPool::ReleaseSkillSubjectServer(subject.get());
  AdjustTools::AdjustSkill(subject.get(), _owner->skillManager->GetCurAdjustSkillIDList());
  subject->SetOwner(_owner.get());
  // Listed before its first Update, so that code run by that Update can already find the cast by
  // its ID.
  _skillSubjects.push_back(subject);
  subject->Update();
}

void SkillSubjectManagerServer::RemoveSkill(int32_t skillID) {
  SCRIPTED(RemoveSkill, skillID);
  const auto subject = GetCurSkillSubjectByID(skillID);
  if (!subject) return;
  // Taken out before Stop, so whatever Stop sets off no longer finds this cast. The local
  // reference holds the subject until it is released.
  takeOut(_skillSubjects, *subject);
  subject->Stop();
  CombatLogicObjectPool::ReleaseSkillSubjectServer(subject.get());
}

void SkillSubjectManagerServer::RollBack(int32_t skillID) {
  SCRIPTED(RollBack, skillID);
  const auto subject = GetCurSkillSubjectByID(skillID);
  if (!subject) return;
  takeOut(_skillSubjects, *subject);
  // The subject's own RollBack ends with Stop, so no second call is needed before the release.
  subject->RollBack();
  CombatLogicObjectPool::ReleaseSkillSubjectServer(subject.get());
}

std::vector<Ref<SkillSubjectServer>> SkillSubjectManagerServer::GetCurSkillSubjects() const {
  SCRIPTED(GetCurSkillSubjects);
  // Returns a copy, so a caller can walk through it while casts are added or removed.
  return _skillSubjects;
}

Ref<SkillSubjectServer> SkillSubjectManagerServer::GetCurSkillSubjectByID(int32_t skillID) const {
  SCRIPTED(GetCurSkillSubjectByID, skillID);
  return firstWith(_skillSubjects, &SkillWork::skillID, skillID);
}

void SkillSubjectManagerServer::ActiveSkillActionByServer(const Ref<PbSpellAction>& spellActionData) {
  SCRIPTED(ActiveSkillActionByServer, spellActionData);
  constexpr int32_t kActsWithinCast = 0;
  const int32_t skillID = int32_t(spellActionData->spell_id), actionID = int32_t(spellActionData->action_id);
  const auto skill = CombatLogicObjectPool::GetSkillData(skillID);
  // An action needs an owner and known rows for both its skill and itself; otherwise the message
  // is dropped.
  if (!_owner || !skill->isKnown() || !CombatLogicObjectPool::GetSkillActionData(actionID)->isKnown()) return;
  if (skill->skillType == kActsWithinCast) {
    const auto subject = GetCurSkillSubjectByID(skillID);
    // For this type of skill, an action that arrives after its cast was removed or rolled back is
    // dropped. Other types act without a listed cast, and don't turn the caster here.
    if (!subject || !subject->skillData) return;
    faceTargetOfAction(*subject, spellActionData->target_id);
  }
  const auto action = CombatLogicObjectPool::CreateSkillActionServer(actionID);
  // Owner, IDs and message are all set before AddSkillAction, so the manager receives a complete
  // action.
  action->SetOwner(_owner.get());
  action->skillID = skillID;
  action->mainTargetID(spellActionData->target_id);
  action->pbSpellAction = spellActionData;
  _skillActionManager->AddSkillAction(action.get());
}

void SkillSubjectManagerServer::faceTargetOfAction(SkillSubjectServer& subject, uint32_t targetID) const {
  if (SkillSubjectAdjusterServer::GetFaceLockMode(&subject) != FaceLockMode::LockDuringSkill) return;
  const auto target = CombatSystemTools::GetCreatureByID(targetID);
  if (const auto actor = _owner->actor(); actor && target) actor->FaceTo2(target->actor());
}

void SkillSubjectManagerServer::JudgeSkillActionByServer(uint32_t skillID, uint32_t skillActionID,
                                                         const Ref<PbSpellDamageInfo>& skillDamageInfo) {
  SCRIPTED(JudgeSkillActionByServer, skillID, skillActionID, skillDamageInfo);
  // Asks for no listed cast: damage belongs to the action, which can outlast the cast that led to
  // it.
  _skillActionManager->JudgeSkillActionByServer(skillID, skillActionID, skillDamageInfo);
}

void SkillSubjectManagerServer::OnSetActionOriginByServer(const Ref<PbSpellActionOrigin>& spellActionOrigin) {
  SCRIPTED(OnSetActionOriginByServer, spellActionOrigin);
  _skillActionManager->OnSetActionOriginByServer(spellActionOrigin);
}
