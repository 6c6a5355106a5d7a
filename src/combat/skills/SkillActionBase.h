#pragma once
#include <optional>

#include "combat/MatrixTools.h"
#include "combat/skills/SkillWork.h"

// What one hit does.
class SkillDamage : public Object {
  CLASS(SkillDamage, Object);
  SkillDamage(int64_t value = 0, uint32_t mode = 0, int32_t attackType = 0)
      : value(value), mode(mode), attackType(attackType) {}
  FIELD(0, int64_t, value);
  FIELD(0, uint32_t, mode);       // DamageModeBits
  FIELD(0, int32_t, attackType);  // an AttackTypeNew
};

// A dash, a leap or a knock-back; in metres and seconds.
class SkillActionMovement : public Object {
  CLASS(SkillActionMovement, Object);
  FIELD(0, double, startTime);  // in real time
  FIELD(0, float, baseSpeed);
  FIELD(0, int32_t, movementType);
  FIELD(0, uint32_t, moveEntityID);
  FIELD(0, Vec3, targetPosition);
  FIELD(0, float, offsetX);  // beyond the point that it is measured from
  FIELD(0, float, offsetY);  // to the side of it
  FIELD(0, float, accelerate);
  FIELD(0, float, upSpeed);
  FIELD(0, float, upAccelerate);
  FIELD(0, float, maxMoveDistance);  // below 0: it goes backward

  Vec3 reachFrom(Vec3 start) const;  // as far towards the target as it may go
  void move(EntityCreature& mover) const;
  void jump(EntityCreature& mover) const;
};

// One timed step of a cast, whoever computes the fight: it warns, moves the caster, and shows its hits.
class SkillActionBase : public SkillWork {
  CLASS(SkillActionBase, SkillWork);
  FIELD(0, int32_t, actionID);
  FIELD(0, Ref<SkillActionData>, skillActionData);
  FIELD(0, std::vector<Ref<SkillActionData>>, adjustSkillActionDataList);

  virtual void Reset(SkillActionData* data);
  virtual void Clear();
  void AddAdjustSkillActionData(SkillActionData* data);
  float fireTime() const;  // the real time of its judging; 0: none is to come
  bool IsAllEnd() const;
  void CalculateDuration();
  void Moving();
  virtual void ExecuteMovement(SkillActionMovement* movement);
  // Static, because a tracer may arrive when the action serves another cast. The caster may be gone by then.
  static void TargetBeHit(const Ref<EntityCreature>& caster, EntityCreature* target);

 protected:
  bool isOver() const { return duration <= _pastTime && IsAllEnd(); }
  // From a cell of cm and ms. None, after a line in the log, when the cell is too short.
  Ref<SkillActionMovement> readMovement(const EntityCreature& mover, int32_t type,
                                        const SkillActionData::Floats& args) const;
  // An AccordingAuto movement may have a second set of arguments, for a cast without a target.
  SkillActionData::Floats chooseMoveArgs(int32_t type, const SkillActionData::Floats& args, size_t setSize) const;

  std::optional<float> warningTime() const;  // none: the player is not warned
  bool isHostile() const;

  // The target flinches if the damage is above 0 when the hit lands, which may be frames later.
  void playHit(EntityCreature& target, const Ref<SkillDamage>& damage) const;
  // What the target's shield leaves of a hit, and how its number looks.
  struct Impact {
    int32_t type;  // an AttackTypeNew
    int64_t damage;
  };
  Impact impactOf(EntityCreature& target, uint32_t mode, int64_t damage) const;
  void showDamage(EntityCreature& target, Impact impact, bool isPlayer) const;
  void showLifeBarOf(const EntityCreature& target) const;
  bool isPlayersOrPets() const;

  std::vector<Ref<SkillActionMovement>> _skillActionMovements;  // the caster's, until they start
  std::optional<double> _fireTime;
  int32_t _regionJudgeTime = 0;
};
