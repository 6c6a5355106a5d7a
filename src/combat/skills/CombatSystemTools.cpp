/*
 * Answers questions about a hit: how much damage is left after the shield, which attack type it
 * counts as, and whether it is to be shown. DamageMode2AttackType leaves the amount in damageFinal
 * and returns the type, with attackTypeOf and hitPoints as its helpers.
 */
#include "combat/skills/CombatSystemTools.h"

#include "core/fight_attri_config.h"
#include "kernel/Method.h"
#include "net/TessikWorld.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(CombatSystemTools)

Ref<EntityCreature> CombatSystemTools::GetCreatureByID(uint32_t entityID) {
  SCRIPTED_STATIC(CombatSystemTools, GetCreatureByID, entityID);
  return EntityCreature::find(entityID);
}

int32_t CombatSystemTools::DamageMode2AttackType(uint32_t mode, const Ref<EntityCreature>& attacker,
                                                 EntityCreature* target, int64_t damageSource, int64_t& damageFinal) {
  SCRIPTED_STATIC(CombatSystemTools, DamageMode2AttackType, mode, attacker, target, damageSource, damageFinal);
  // Set first, so that a miss or a damage below 1 still leaves the source amount here.
  damageFinal = damageSource;
  const bool hitsPlayer = target->IsPlayerAvatar();
  if (!(mode & kDamageHits)) return hitsPlayer ? AttackTypeNew::ATTACK_SELF_MISS : AttackTypeNew::ATTACK_MISS;
  if (damageSource < 1) return AttackTypeNew::ATTACK_NONE;
  const double shield = target->GetAttribute(fight_attri_config::shield);
  if (shield >= double(damageSource)) {
    damageFinal = 0;
    return AttackTypeNew::ATTACK_SELF_DAMAGE_ABSORB;
  }
  // With a damage of 250, a shield of 100 leaves 150, while one of 250 has already returned above
  // with 0.
  damageFinal = hitPoints(roundEven<double>(double(damageSource) - shield));
  return hitsPlayer ? AttackTypeNew::ATTACK_SELF_NORMAL : attackTypeOf(mode);
}

int32_t CombatSystemTools::attackTypeOf(uint32_t mode) {
  // A pet's hit counts as such even if it is critical or a smash, so this test comes first.
  if (mode & kDamageByPet) return AttackTypeNew::ATTACK_PET;
  if (mode & kDamageCritical)
    return mode & kDamageSmashes ? AttackTypeNew::ATTACK_SMASH_CRITICAL : AttackTypeNew::ATTACK_CRITICAL;
  return mode & kDamageSmashes ? AttackTypeNew::ATTACK_SMASH : AttackTypeNew::ATTACK_NORMAL;
}

float CombatSystemTools::CalculateDistanceBetween(EntityCreature* creature1, EntityCreature* creature2) {
  SCRIPTED_STATIC(CombatSystemTools, CalculateDistanceBetween, creature1, creature2);
  return creature1->position().flat().distance(creature2->position().flat());
}

bool CombatSystemTools::CanShowDamage(const Ref<EntityCreature>& attacker, const Ref<EntityCreature>& target) {
  SCRIPTED_STATIC(CombatSystemTools, CanShowDamage, attacker, target);
  const auto player = PlayerAvatar::Player();
  // The attacker may be null, which isObserved copes with too; the target must not be once there
  // is a player.
  if (player && (player->id == target->id || (attacker && player->id == attacker->id))) return true;
  return (attacker && attacker->IsPlayerAvatarPet()) || isObserved(target) || isObserved(attacker);
}

bool CombatSystemTools::isObserved(const Ref<EntityCreature>& creature) {
  return creature && creature->IsEntityAvatar() && cast<EntityAvatar>(creature)->UnderObservation();
}

int64_t CombatSystemTools::hitPoints(double whole) {
  // A NaN fails both comparisons below and would reach the cast, which is undefined for it.
  if (std::isnan(whole)) return 0;
  // The largest int64_t has no exact double, so the bound is 2^63, the first double past it.
  if (whole >= 0x1p63) return std::numeric_limits<int64_t>::max();
  return whole <= -0x1p63 ? std::numeric_limits<int64_t>::min() : int64_t(whole);
}
