/*
 * Declares the manager that holds a creature's casts and forwards server messages to its actions.
 * The first group of methods changes or reads the list of casts, the second feeds the action
 * manager.
 */
#pragma once
#include "combat/skills/server/SkillActionManagerServer.h"
#include "combat/skills/server/SkillSubjectServer.h"

// The casts of one creature where the server decides: the latest of each skill, running or ended.
class SkillSubjectManagerServer : public SkillWorkManager {
  CLASS(SkillSubjectManagerServer, SkillWorkManager);
  void Reuse(EntityCreature* owner) override;
  void Release() override;
  void ClearData() override;
  void Update() override;

  void AddSkill(int32_t skillID, uint32_t mainTargetID);  // it begins at once
  void RemoveSkill(int32_t skillID);
  void BreakCurSkills();
  void RollBack(int32_t skillID);
  std::vector<Ref<SkillSubjectServer>> GetCurSkillSubjects() const;
  Ref<SkillSubjectServer> GetCurSkillSubjectByID(int32_t skillID) const;

  void ActiveSkillActionByServer(const Ref<PbSpellAction>& spellActionData);
  void JudgeSkillActionByServer(uint32_t skillID, uint32_t skillActionID,
                                const Ref<PbSpellDamageInfo>& skillDamageInfo);
  void OnSetActionOriginByServer(const Ref<PbSpellActionOrigin>& spellActionOrigin);

  // Made together with this object; Reuse and Release are passed on to it.
  FIELD(0, Ref<SkillActionManagerServer>, _skillActionManager, make<SkillActionManagerServer>());

 private:
  // Needs an owner, which it uses without a test.
  void faceTargetOfAction(SkillSubjectServer& subject, uint32_t targetID) const;
  // In the order of casting, with at most one entry per skill ID.
  std::vector<Ref<SkillSubjectServer>> _skillSubjects;
};
