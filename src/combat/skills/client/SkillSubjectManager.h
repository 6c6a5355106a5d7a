#pragma once
#include "combat/skills/client/SkillActionManager.h"
#include "combat/skills/client/SkillSubject.h"

// The casts of one creature where this client computes the fights: at most one of each skill, running or ended.
class SkillSubjectManager : public SkillWorkManager {
  CLASS(SkillSubjectManager, SkillWorkManager);
  void Reuse(EntityCreature* owner) override;
  void Release() override;
  void ClearData() override;
  void Update() override;

  void AddSkill(int32_t skillID, uint32_t aiTargetId);
  void AddSkill(int32_t skillID, uint32_t bulletID, uint32_t collisionEntityID);
  void AddSkillSubject(SkillSubject* skillSubject);  // it begins at once
  void RemoveSkill(int32_t skillID);
  void BreakCurSkill();
  std::vector<Ref<SkillSubject>> GetCurSkillSubjects() const;
  // An action that another one has triggered. It belongs to no cast, and begins in the next frame.
  void CreateSkillAction(int32_t skillID, int32_t skillActionID, const Mat4& ownerWorldMatrix, uint32_t mainTargetID,
                         uint32_t bulletID, uint32_t collisionEntityID, uint32_t aiTargetID);

  FIELD(0, Ref<SkillActionManager>, _skillActionManager, make<SkillActionManager>());

 private:
  Ref<SkillSubject> replace(int32_t skillID);  // the new one, which is not added yet
  void remove(SkillSubject& subject);
  std::vector<Ref<SkillSubject>> _skillSubjects;
};
