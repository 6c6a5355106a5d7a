#pragma once
#include "combat/skills/client/SkillActionCreator.h"
#include "combat/skills/SkillSubjectBase.h"

class EntityBullet;
class SkillAction;
class SkillActionManager;

// A cast that this client computes: it pays for itself, searches its target and starts its actions on time.
class SkillSubject : public SkillSubjectBase {
  CLASS(SkillSubject, SkillSubjectBase);
  Mat4 ownerWorldMatrixOnActive;  // every action starts from it

  void Reset(SkillData* data) override;
  void SetSkillActionManager(SkillActionManager* skillActionManager);
  void SetBulletInfo(uint32_t bulletID, uint32_t collisionEntityID);  // for a skill that a bullet casts
  void SetAITargetId(uint32_t aiTargetId);
  void Stop() override;
  std::vector<Ref<SkillActionCreator>> GetSkillActionList() const;  // those still to start, the last one first

  void FindSkillTarget(bool unique);  // unique: none that this cast has had
  bool SearchTargetRepeat();
  void SetTargetToSkillAction(SkillAction* skillAction);
  void SetBulletInfoToSkillAction(SkillAction* skillAction) const;
  void SetAITargetIdToSkillAction(SkillAction* skillAction) const;
  Ref<EntityBullet> GetBullet() const;
  void FaceOnBegin();
  void FaceAccordingStick();

 private:
  void Begin() override;
  void Doing() override;
  bool CheckEnd() const override;
  void End() override;
  void OnBreak() override;
  void onCut() override;
  void OnBreakSkill() override;
  void addCastBuff(const SkillBuffer& buff, bool atBegin) override;

  void ResetSkillActionList();
  void DoingActions();
  void AddSkillAction(int32_t actionID);
  void SetCD();
  void SetEP();
  void FindSkillForSkillBegin();
  void reportCast();

  Handle<SkillActionManager> _skillActionManager;
  std::vector<Ref<SkillActionCreator>> _skillActionCreatorList;
  std::vector<uint32_t> _oldTargetIDList;
  const Ref<List<uint32_t>> findEntityList = make<List<uint32_t>>();
  uint32_t _bulletID = 0, _collisionEntityID = 0, _aiTargetId = 0;
};
