/*
 * Holds the casts of one creature and updates them. Both forms of AddSkill throw out the earlier
 * cast of the same skill, take a fresh subject from the pool, give it its ids and pass it to
 * AddSkillSubject, which adjusts it, connects it to the owner and the action manager, and runs its
 * first update. Casts leave the list through remove, which stops them and returns them to the
 * pool. An ended cast is not removed by Update; it stays until its skill is cast again or the data
 * is cleared.
 */
#include "combat/skills/client/SkillSubjectManager.h"

#include "combat/skills/adjusters.h"
#include "combat/skills/AdjustTools.h"
#include "combat/skills/CombatLogicObjectPool.h"
#include "combat/skills/SkillManager.h"
#include "frame/updateDelegates.h"
#include "kernel/Method.h"
#include "world/entities/EntityCreature.h"

DESCRIBE(SkillSubjectManager)

void SkillSubjectManager::Reuse(EntityCreature* owner) {
  SCRIPTED(Reuse, owner);
  CreatureManager::Reuse(owner);
  // The action manager must serve the same owner, since the casts hand their actions to it.
  _skillActionManager->Reuse(owner);
  tickAs(typeOf<SkillSubjectManagerUpdateDelegate>(), "SkillSubjectManager,Update");
}

void SkillSubjectManager::Release() {
  SCRIPTED(Release);
  _skillActionManager->Release();
  SkillWorkManager::Release();
}

void SkillSubjectManager::ClearData() {
  SCRIPTED(ClearData);
  // The callback takes the visited subject out of the list, so this relies on walk bearing
  // removals on its way.
  walk(_skillSubjects, From::First, [&](SkillSubject& subject) { remove(subject); });
}
void SkillSubjectManager::Update() {
  SCRIPTED(Update);
  walk(_skillSubjects, From::Last, [](SkillSubject& subject) { subject.Update(); });
}
// Breaks the casts but leaves them in the list; only remove gives them back to the pool.
void SkillSubjectManager::BreakCurSkill() {
  SCRIPTED(BreakCurSkill);
  walk(_skillSubjects, From::First, [](SkillSubject& subject) { subject.Break(); });
}

void SkillSubjectManager::AddSkill(int32_t skillID, uint32_t aiTargetId) {
  SCRIPTED(AddSkill, skillID, aiTargetId);
  // Tested before replace, so that an unknown id does not throw out a cast.
  if (!CombatLogicObjectPool::GetSkillData(skillID)->isKnown()) return;
  const auto subject = replace(skillID);
  subject->SetAITargetId(aiTargetId);
  AddSkillSubject(subject.get());
}

void SkillSubjectManager::AddSkill(int32_t skillID, uint32_t bulletID, uint32_t collisionEntityID) {
  SCRIPTED(AddSkill, skillID, bulletID, collisionEntityID);
  if (!CombatLogicObjectPool::GetSkillData(skillID)->isKnown()) return;
  const auto subject = replace(skillID);
  subject->SetBulletInfo(bulletID, collisionEntityID);
  AddSkillSubject(subject.get());
}

// The caller must set the ids on the new subject before AddSkillSubject, whose first update
// already searches the target with them.
Ref<SkillSubject> SkillSubjectManager::replace(int32_t skillID) {
  RemoveSkill(skillID);
  return CombatLogicObjectPool::CreateSkillSubject(skillID);
}

void SkillSubjectManager::AddSkillSubject(SkillSubject* skillSubject) {
  SCRIPTED(AddSkillSubject, skillSubject);
  // Only a skill with a cut time above 0 interrupts: with 0.5 the player is dismounted and the
  // other casts are broken, with 0 it runs beside them.
  if (_owner && SkillSubjectAdjuster::GetActionCutTime(skillSubject) > 0) {
    dismountPlayer();
    BreakCurSkill();
    RemoveSkill(skillSubject->skillID);  // a buff that the break has ended may have cast it
  }
  // The owner is tested again after the break, which may have cost the manager its owner. A
  // subject that cannot be added goes straight back to the pool.
  if (!_owner) return CombatLogicObjectPool::ReleaseSkillSubject(skillSubject);
  // The adjustments must be in place before the first update, which already reads cooldown, costs
  // and actions.
  AdjustTools::AdjustSkill(skillSubject, _owner->skillManager->GetCurAdjustSkillIDList());
  skillSubject->SetOwner(_owner.get());
  skillSubject->SetSkillActionManager(_skillActionManager.get());
  // Listed before its first update, so that whatever the update sets off already finds the cast
  // here.
  _skillSubjects.push_back(skillSubject);
  skillSubject->Update();
}

void SkillSubjectManager::RemoveSkill(int32_t skillID) {
  SCRIPTED(RemoveSkill, skillID);
  if (const auto subject = firstWith(_skillSubjects, &SkillWork::skillID, skillID)) remove(*subject);
}

// Taken out first, so that whatever Stop sets off no longer finds the cast, and given to the pool
// last. The list lets go of its Ref at once, so the caller must hold one.
void SkillSubjectManager::remove(SkillSubject& subject) {
  takeOut(_skillSubjects, subject);
  subject.Stop();
  CombatLogicObjectPool::ReleaseSkillSubject(&subject);
}

std::vector<Ref<SkillSubject>> SkillSubjectManager::GetCurSkillSubjects() const {
  SCRIPTED(GetCurSkillSubjects);
  return _skillSubjects;
}

void SkillSubjectManager::CreateSkillAction(int32_t skillID, int32_t skillActionID, const Mat4& ownerWorldMatrix,
                                            uint32_t mainTargetID, uint32_t bulletID, uint32_t collisionEntityID,
                                            uint32_t aiTargetID) {
  SCRIPTED(CreateSkillAction, skillID, skillActionID, ownerWorldMatrix, mainTargetID, bulletID, collisionEntityID,
           aiTargetID);
  // No search is made here: matrix, target and ids are those of the trigger, and the action is
  // cached instead of being added to the running ones.
  if (!_owner || !CombatLogicObjectPool::GetSkillActionData(skillActionID)->isKnown()) return;
  const auto action = CombatLogicObjectPool::CreateSkillAction(skillActionID);
  action->SetOwner(_owner.get());
  action->SetBulletInfo(bulletID, collisionEntityID);
  action->SetAITargetId(aiTargetID);
  action->skillID = skillID;
  action->ownerWorldMatrixOnSkillActive = ownerWorldMatrix;
  action->mainTargetID(mainTargetID);
  _skillActionManager->CacheSkillAction(action.get());
}
