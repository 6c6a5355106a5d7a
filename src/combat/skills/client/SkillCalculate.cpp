/*
 * Computes a hit from the attributes of both sides, the skill's level and the action's own
 * factors. CalculateDamage leads: it draws the dodge first and ends there on a miss, otherwise it
 * multiplies the partial results and rounds up. The helpers for dodge, critical, smash and defence
 * compare ratios of attacker and defender attributes and cut the outcome to 0 to 1. Critical and
 * smash also report their draw through a reference, from which the damage mode is built.
 */
#include "combat/skills/client/SkillCalculate.h"

#include "combat/buffs/BufferManager.h"
#include "combat/skills/adjusters.h"
#include "combat/skills/CombatLogicObjectPool.h"
#include "combat/skills/CombatSystemTools.h"
#include "core/fight_attri_config.h"
#include "engine/random.h"
#include "kernel/Method.h"
#include "tables/system/global_params_helper.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(SkillCalculate)

namespace {

struct FightAttributes {
  EntityCreature* of;
  double atk() const { return of->GetAttribute(fight_attri_config::atk_dmg_cal); }
  double pen() const { return of->GetAttribute(fight_attri_config::pen_dmg_cal); }
  double antiDodge() const { return of->GetAttribute(fight_attri_config::anti_dodge_dmg_cal); }
  double crit() const { return of->GetAttribute(fight_attri_config::crit_dmg_cal); }
  double hp() const { return of->GetAttribute(fight_attri_config::hp_dmg_cal); }
  double def() const { return of->GetAttribute(fight_attri_config::def_dmg_cal); }
  double dodge() const { return of->GetAttribute(fight_attri_config::dodge_dmg_cal); }
  double antiCrit() const { return of->GetAttribute(fight_attri_config::anti_crit_dmg_cal); }
  double smash() const { return of->GetAttribute(fight_attri_config::smash_dmg_cal); }
  double antiSmash() const { return of->GetAttribute(fight_attri_config::anti_smash_dmg_cal); }
  double dmgAdd() const { return of->GetAttribute(fight_attri_config::damage_add_dmg_cal); }
  double dmgReduce() const { return of->GetAttribute(fight_attri_config::damage_reduce_dmg_cal); }
};

// A NaN fails the comparison and becomes 0, and infinity becomes 1; std::min or std::clamp alone
// would not promise that for a NaN.
double asShare(double x) { return x > 0 ? std::min(x, 1.0) : 0; }
bool winsDraw(double chance) { return asShare(chance) >= eng::unitFloat(); }

// Levels count from 1, so level 3 reads index 2. A level below 1 gives 0.
float factorAtLevel(const SkillData::Floats& factors, int32_t level) {
  return level < 1 ? 0 : elementOr(factors, level - 1);
}

}  // namespace

Ref<SkillDamage> SkillCalculate::CalculateDamage(EntityCreature* attacker, EntityCreature* defender, int32_t skillID,
                                                 SkillActionBase* skillAction, int32_t targetCount) {
  SCRIPTED_STATIC(SkillCalculate, CalculateDamage, attacker, defender, skillID, skillAction, targetCount);
  const bool byPet = IsAvatarPetAttack(attacker);
  // For a pet, side is the player and supplies all attributes read below. The attacker itself is
  // still passed to the special factor, so a distance is measured from the pet. The Ref keeps the
  // side alive while its raw pointer is in use.
  const Ref<EntityCreature> side = byPet ? PlayerAvatar::Player().get() : attacker;
  const bool hitsPlayer = !byPet && defender->IsPlayerAvatar();
  // A dodged hit returns before any other draw is made and carries neither value nor mode.
  if (CalculateDodge(&*side, defender)) {
    const int32_t miss = side->IsPlayerAvatar() ? AttackTypeNew::ATTACK_MISS : AttackTypeNew::ATTACK_NONE;
    return make<SkillDamage>(0, 0, hitsPlayer ? AttackTypeNew::ATTACK_SELF_MISS : miss);
  }

  const auto skill = CombatLogicObjectPool::GetSkillData(skillID);
  const FightAttributes a{side.get()}, d{defender};
  bool isCrit = false, isSmash = false;
  double product = a.atk() * CalculateDmgRanArg();
  product *= GetDmgRateLvlFactors(attacker, skill.get(), skillAction);
  // The flat part is added before the other factors, so they scale it too. Attack 100, spread 1,
  // rate 1.5 and flat 20 give 170; a critical makes it 340, and a defence of 0.25 leaves 255.
  product += GetDmgAddLvlFactors(attacker, skill.get(), skillAction);
  product *= CalculateCrit(side.get(), defender, isCrit);
  product *= CalculateSmash(side.get(), defender, isSmash);
  product *= 1 - CalculateDef(side.get(), defender);
  product *= 1 + a.dmgAdd();
  product *= 1 - d.dmgReduce();
  product *= GetActionSpecialFactor(attacker, defender, skillID, skillAction, targetCount);

  // Rounded up, so 254.2 becomes 255. An infinite or NaN product must be caught before it is
  // turned into an integer.
  const int64_t value = std::isfinite(product) ? CombatSystemTools::hitPoints(std::ceil(product)) : 0;
  // A pet's hit is marked only as such: a critical or smash still raises its value but does not
  // show in the mode.
  const uint32_t mode =
      kDamageHits | (byPet ? kDamageByPet : (isCrit ? kDamageCritical : 0) | (isSmash ? kDamageSmashes : 0));
  const int32_t type = hitsPlayer ? AttackTypeNew::ATTACK_SELF_NORMAL : CombatSystemTools::attackTypeOf(mode);
  // A value below 1 is reported as no attack, whatever the mode says.
  return make<SkillDamage>(value, mode, value < 1 ? AttackTypeNew::ATTACK_NONE : type);
}

bool SkillCalculate::IsAvatarPetAttack(EntityCreature* attacker) {
  SCRIPTED_STATIC(SkillCalculate, IsAvatarPetAttack, attacker);
  return attacker->IsPlayerAvatarPet();
}

bool SkillCalculate::CalculateDodge(EntityCreature* attacker, EntityCreature* defender) {
  SCRIPTED_STATIC(SkillCalculate, CalculateDodge, attacker, defender);
  const FightAttributes a{attacker}, d{defender};
  // The defender's dodge is weighed against defence plus a twentieth of hp. Dodge 50, defence 100
  // and hp 2000 give 50 / 200 = 0.25; with no antiDodge the chance is 1 - 1 / 1.25 = 0.2.
  // antiDodge raises the upper term and lowers the chance.
  return winsDraw(1 - (1 + a.antiDodge() / (a.crit() + a.pen() + a.atk())) / (1 + d.dodge() / (d.def() + d.hp() / 20)));
}

float SkillCalculate::CalculateCrit(EntityCreature* attacker, EntityCreature* defender, bool& isCrit) {
  SCRIPTED_STATIC(SkillCalculate, CalculateCrit, attacker, defender, isCrit);
  const FightAttributes a{attacker}, d{defender};
  // Crit 60 against pen 50 and atk 150 gives 1.3. antiCrit 30 against dodge 50, defence 50 and hp
  // 4000 gives 1.1, so the chance is 1.3 / 1.1 - 1, about 0.18.
  isCrit =
      winsDraw((1 + a.crit() / (a.pen() + a.atk())) / (1 + d.antiCrit() / (d.dodge() + d.def() + d.hp() / 20)) - 1);
  return isCrit ? 2 : 1;
}

float SkillCalculate::CalculateSmash(EntityCreature* attacker, EntityCreature* defender, bool& isSmash) {
  SCRIPTED_STATIC(SkillCalculate, CalculateSmash, attacker, defender, isSmash);
  const FightAttributes a{attacker}, d{defender};
  // Smash values are used directly as shares: 0.4 against an antiSmash of 0.1 gives 1.8 / 1.2 - 1
  // = 0.5, halved to 0.25.
  isSmash = winsDraw(((2 * a.smash() + 1) / (2 * d.antiSmash() + 1) - 1) * 0.5);
  return isSmash ? 3 : 1;
}

double SkillCalculate::CalculateDef(EntityCreature* attacker, EntityCreature* defender) {
  SCRIPTED_STATIC(SkillCalculate, CalculateDef, attacker, defender);
  const FightAttributes a{attacker}, d{defender};
  // Defence 50 and hp 2000 give 1.5; pen 20 on atk 100 gives 1.2, so 1 - 1.2 / 1.5 = 0.2 of the
  // damage is held off. Penetration beyond the defence yields 0, never a bonus.
  return asShare(1 - (1 + a.pen() / a.atk()) / (1 + d.def() / (d.hp() / 20)));
}

float SkillCalculate::CalculateDmgRanArg() {
  SCRIPTED_STATIC(SkillCalculate, CalculateDmgRanArg);
  const float spread = GameData::global_params_helper::GetDmgRanValue();
  // A spread of 0.05 draws a factor between 0.95 and 1.05.
  return eng::range(1 - spread, 1 + spread);
}

float SkillCalculate::GetDmgRateLvlFactors(EntityCreature* entity, SkillData* skillData, SkillActionBase* skillAction) {
  SCRIPTED_STATIC(SkillCalculate, GetDmgRateLvlFactors, entity, skillData, skillAction);
  return factorAtLevel(SkillActionAdjuster::GetDmgRateLvlFactors(skillAction), skillData->level);
}

float SkillCalculate::GetDmgAddLvlFactors(EntityCreature* entity, SkillData* skillData, SkillActionBase* skillAction) {
  SCRIPTED_STATIC(SkillCalculate, GetDmgAddLvlFactors, entity, skillData, skillAction);
  return factorAtLevel(SkillActionAdjuster::GetDmgAddLvlFactors(skillAction), skillData->level);
}

// The first half of the arguments are keys, the second half their factors.
float SkillCalculate::GetActionSpecialFactor(EntityCreature* attacker, EntityCreature* defender, int32_t skillID,
                                             SkillActionBase* skillAction, int32_t targetCount) {
  SCRIPTED_STATIC(SkillCalculate, GetActionSpecialFactor, attacker, defender, skillID, skillAction, targetCount);
  constexpr int32_t kByDistance = 1, kByDefendersBuffs = 2, kByTargetCount = 3;
  const int32_t kind = SkillActionAdjuster::GetDmgSpecialType(skillAction);
  const auto cell = SkillActionAdjuster::GetDmgSpecialArg(skillAction);
  // In {300, 600, 1.2, 1.5} the keys are 300 and 600, and factor(0) is 1.2.
  const std::span<const float> keys = std::span(cell->items).first(cell->size() / 2);
  const auto factor = [&](size_t i) { return (*cell)[keys.size() + i]; };
  float result = 1;
  if (kind == kByDistance) {
    // Keys are distances in cm, expected in rising order: the walk from the last one down finds
    // the greatest that is reached. With the cell above, 700 gives 1.5, 400 gives 1.2, and 100
    // reaches none and keeps 1.
    const float cm = CombatSystemTools::CalculateDistanceBetween(attacker, defender) * 100;
    for (size_t i = keys.size(); i-- > 0;)
      if (cm >= keys[i]) return factor(i);
  } else if (kind == kByDefendersBuffs && defender->bufferManager) {
    // Unlike the other kinds, all matching keys count here, and their factors multiply.
    for (size_t i = 0; i < keys.size(); i++)
      if (defender->bufferManager->ContainsBuffer(int32_t(low32(keys[i])))) result *= factor(i);
  } else if (kind == kByTargetCount) {
    // Only an exact count matches. Without one the damage is shared out evenly, so 4 targets give
    // 0.25 each.
    for (size_t i = 0; i < keys.size(); i++)
      if (int32_t(low32(keys[i])) == targetCount) return factor(i);
    result = 1 / float(targetCount);
  }
  return result;
}
