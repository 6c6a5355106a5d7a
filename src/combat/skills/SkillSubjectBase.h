#pragma once
#include "combat/skills/SkillWork.h"

// A buff that a cast gives its caster.
struct SkillBuffer {
  float delay;  // seconds after the begin; below 0: before all else
  int32_t bufferID;
  float duration;
  uint32_t cast_id;
};

// One cast of one skill, whoever computes the fight: it holds the caster for a while, turns it, gives it buffs and
// plays events. It stays with its manager after its end, because a caster that walks off cuts the animation short.
class SkillSubjectBase : public SkillWork {
  CLASS(SkillSubjectBase, SkillWork);
  FIELD(0, Ref<SkillData>, skillData);
  FIELD(0, std::vector<Ref<SkillData>>, adjustSkillDataList);

  virtual void Reset(SkillData* data);
  void SetOwner(EntityCreature* owner) override;
  void AddAdjustSkillData(SkillData* data);
  void Break();  // it ends with its next tick
  virtual void Stop() = 0;
  void forget();  // all that ties it to its caster; it acts on nobody

  void LockDirection();
  void FaceAccordingMouse();
  void FaceAccordingCastPoint();
  void Facing();
  void FacingCastPoint();
  void FacingTarget();
  Vec3 GetCastPointDirection() const;  // zero when he aims at nothing

 protected:
  virtual void Begin() = 0;
  virtual void Doing() = 0;
  virtual bool CheckEnd() const;
  virtual void End() = 0;
  virtual void OnBreak() = 0;  // tidies up after any end
  virtual void onCut() {}
  virtual void OnBreakSkill() = 0;  // the player has let go of a skill that he must hold
  virtual void addCastBuff(const SkillBuffer& buff, bool atBegin) = 0;

  void activate();
  void lockMainTarget();
  bool locksOnBegin();
  bool aimsAtCastPoint();
  void ResetSkillBufferList();  // and adds those of the begin
  void DoingBuffers();
  void useUpConditionBuff();
  void announceSuccess();
  void dropSchedule();
  void stopEffects();
  void CheckCut();
  void CheckTouchFlag();
  void RemoveEventListeners();
  bool isFreePlayer() const;  // the caster is the local player, and nobody else controls him
  Vec3 touchPoint() const;

  bool _isBreaked = false;

 private:
  void tick() final;
  bool isHeld() const;
  bool isCasterMoving() const;

  int32_t pos_ = 0;  // the record may be gone before the cast is
  uint32_t _lockTargetID = 0;
  double _alwaysFaceTargetEndTime = 0;
  std::vector<SkillBuffer> _skillBufferList, _skillBufferListExecuteOnBegain;
  bool _checkCut = false;            // the cut has happened
  bool _checkActionCutTime = false;  // the end was told to the skill bar
  bool listens_ = false;
};
