#pragma once
#include "combat/skills/SkillActionBase.h"

// The damage of one hit where this client computes it:
//   (1 - reduction) (1 + addition) (1 - defence) (attack x spread x rate + flat) x critical x smash x special
// The draws are made in the order dodge, spread, critical, smash. A chance that is no number, because attributes are 0,
// counts as 0.
class SkillCalculate : public Object {
  CLASS(SkillCalculate, Object);
  // The player's pet strikes with the player's attributes. The value may be below 0.
  static Ref<SkillDamage> CalculateDamage(EntityCreature* attacker, EntityCreature* defender, int32_t skillID,
                                          SkillActionBase* skillAction, int32_t targetCount);
  static bool IsAvatarPetAttack(EntityCreature* attacker);
  static bool CalculateDodge(EntityCreature* attacker, EntityCreature* defender);
  static float CalculateCrit(EntityCreature* attacker, EntityCreature* defender, bool& isCrit);
  static float CalculateSmash(EntityCreature* attacker, EntityCreature* defender, bool& isSmash);
  static double CalculateDef(EntityCreature* attacker, EntityCreature* defender);
  static float CalculateDmgRanArg();
  static float GetDmgRateLvlFactors(EntityCreature* entity, SkillData* skillData, SkillActionBase* skillAction);
  static float GetDmgAddLvlFactors(EntityCreature* entity, SkillData* skillData, SkillActionBase* skillAction);
  static float GetActionSpecialFactor(EntityCreature* attacker, EntityCreature* defender, int32_t skillID,
                                      SkillActionBase* skillAction, int32_t targetCount);
};
