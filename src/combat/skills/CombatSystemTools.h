#pragma once
#include "kernel/Type.h"

class EntityCreature;

// How the number of a hit looks. "SELF": the player is the one who is hit.
CONSTANTS(AttackTypeNew, ATTACK_NONE = 0, ATTACK_NORMAL = 1, ATTACK_CRITICAL = 2, ATTACK_SMASH = 3,
          ATTACK_SMASH_CRITICAL = 4, ATTACK_PET = 5, ATTACK_MISS = 6, ATTACK_DAMAGE_ABSORB = 7, ATTACK_INVINCIBLE = 8,
          ATTACK_SELF_NORMAL = 9, ATTACK_SELF_MISS = 10, ATTACK_SELF_DAMAGE_ABSORB = 11, ATTACK_SELF_INVINCIBLE = 12,
          ADD_HP = 20);

// The bits of the `mode` of a hit. Without any it has missed.
enum DamageModeBit : uint32_t { kDamageHits = 1, kDamageByPet = 2, kDamageCritical = 4, kDamageSmashes = 8 };

// Small questions of a fight.
class CombatSystemTools : public Object {
  CLASS(CombatSystemTools, Object);
  static Ref<EntityCreature> GetCreatureByID(uint32_t entityID);  // none when it is unknown or no creature
  // An AttackTypeNew. `damageFinal` is the number to show: what the target's shield leaves. The shield stays as it is.
  static int32_t DamageMode2AttackType(uint32_t mode, const Ref<EntityCreature>& attacker, EntityCreature* target,
                                       int64_t damageSource, int64_t& damageFinal);
  static float CalculateDistanceBetween(EntityCreature* creature1, EntityCreature* creature2);  // on the ground
  // Does the hit concern the player, his pet, or one whom he watches? The attacker may be gone.
  static bool CanShowDamage(const Ref<EntityCreature>& attacker, const Ref<EntityCreature>& target);

  static int32_t attackTypeOf(uint32_t mode);  // of a hit that hurts somebody else than the player
  static bool isObserved(const Ref<EntityCreature>& creature);
  static int64_t hitPoints(double whole);  // the nearest that 64 bits hold; what is no number is 0
};
