#pragma once
#include "tables/cells.h"

class EntityAvatar;
class EntityCreature;

// Whom a skill may hit. None means enemies; MySelf and NoTarget let everybody through, and their callers do the rest.
CONSTANTS(TargetType, None = 0, Enemy = 1, Friend = 2, EnemyAndFriend = 3, MySelf = 4, SelfAndEnemy = 5,
          SelfAndFriend = 6, NoTarget = 7);
// By what a skill orders its targets. HaveBuffer, EntityTypeFilter and HpRateFilter drop those who don't fit.
CONSTANTS(TargetFilterType, MinAngle = 0, Closest = 1, HaveBuffer = 2, RangeAndAngle = 3, Random = 4, Farthest = 5,
          EntityTypeFilter = 6, CollisionEntityFirst = 7, EntityTypeFirst = 8, AIFirst = 9, HpRateFilter = 10,
          BufferFirst = 11, LockTargetFirst = 12, TaskMonsterFirst = 13, NotHasBufferFirst = 14, BufferTimeFirst = 15);

// Who is whose enemy, who may be a target, and in which order targets are taken. After a search of EntityFilter:
//   TargetFilter::GetCreaturesByTargetType(caster, found, TargetType::Enemy, false, false, false, false);
//   const auto targets = TargetFilter::FilterTarget(caster, found, orders, args, 0, 3, 0, 0);
class TargetFilter : public Object {
  CLASS(TargetFilter, Object);
  using Creature = Ref<EntityCreature>;
  using Ids = Ref<List<uint32_t>>;
  using Ints = Ref<List<int32_t>>;

  // ---- Sides. Whoever is no enemy is a friend, but nobody is his own.
  static bool IsEnemy(const Creature& entity, const Creature& target);
  static bool IsFriend(const Creature& creature1, const Creature& creature2);
  static bool IsSelfOrEnemy(const Creature& entity, const Creature& target);
  static bool IsSelfOrFriend(const Creature& creature1, const Creature& creature2);
  static bool CanAttack(EntityAvatar* entity, EntityAvatar* target);  // by the attacker's fight mode
  // Is the player, for himself or his pet, too tired for this boss?
  static bool CanNotAttackWorldBoss(const Creature& self, const Creature& target);
  static bool CanNotAttackWorldBoss(const Creature& self, uint32_t targetId);
  static bool CheckEntityType(const Creature& creature,
                              int32_t entityType);  // avatar, monster or puppet of SearchTargetType

  // ---- Who may be a target. Those that return a list return the one that they were given, and have changed.
  static Ids GetCreaturesByTargetType(const Creature& self, const Ids& entities, int32_t targetType,
                                      bool isNormalAttack, bool ignoreGrassRule, bool ignoreHitAble, bool includeDeath);
  static Ids EntityDummyPreProcess(const Creature& self, const Ids& entities);  // a dummy only goes for the player
  static Ids FilerDeath(const Ids& entities);                                   // without the dead avatars
  static Creature GetClosestCreature(const Creature& self, const Ids& entities,
                                     int32_t targetType);  // or the locked one; may be none

  // ---- The order (TargetFilter.weights.cpp)
  // A new list: the locked target, then the others by the filters, of which each only breaks the ties of those before.
  static Ids FilterTarget(const Creature& self, const Ids& entities, const Ints& targetFilterOrders,
                          const Ref<IntArrayDictionary>& targetFilterArgs, int32_t targetMinCount,
                          int32_t targetMaxCount, uint32_t collisionEntityID, uint32_t aiTargetEntityID);
  static void NotifyOrderBySkillLockID(const Creature& self, const Ids& entities);

  // Its steps. A filter adds a value times 10000 to the power of `order` to each weight; the lightest comes first.
  static void Init(const Ids& result);
  static void UpdateWeightMap(const Creature& self, const Ids& result, int32_t targetFilterType,
                              const Ints& targetFilterArgs, int32_t order, uint32_t collisionEntityID,
                              uint32_t aiTargetEntityID);
  static void UpdateWeightMapByMinAngle(const Creature& self, const Ids& result, int32_t order);
  static void UpdateWeightMapByClosest(const Creature& self, const Ids& result, int32_t order);
  static void UpdateWeightMapByBuff(const Creature& self, const Ids& result, int32_t buffId, int32_t order);
  static void UpdateWeightMapByRangeAndAngle(const Creature& self, const Ids& result, int32_t range, int32_t angle,
                                             int32_t order);
  static void UpdateWeightMapByRandom(const Creature& self, const Ids& result, int32_t order);
  static void UpdateWeightMapByFarthest(const Creature& self, const Ids& result, int32_t order);
  static void UpdateWeightMapByEntityTypeFilter(const Creature& self, const Ids& result, const Ints& entityTypes,
                                                int32_t order);
  static void UpdateWeightMapByCollisionEntityFirst(const Creature& self, const Ids& result, uint32_t collisionEntityID,
                                                    int32_t order);
  static void UpdateWeightMapByEntityTypeFirst(const Creature& self, const Ids& result, const Ints& entityTypes,
                                               int32_t order);
  static void UpdateWeightMapByAIFirst(const Creature& self, const Ids& result, uint32_t aiTargetEntityID,
                                       int32_t order);
  static void UpdateWeightMapByHpType(const Creature& self, const Ids& result, int32_t rate, int32_t order);
  static void UpdateWeightMapByBufferFirst(const Creature& self, const Ids& result, const Ints& buffIds, int32_t order);
  static void UpdateWeightMapByLockTargetFirst(const Creature& self, const Ids& result, uint32_t lockTargetId,
                                               int32_t order);
  static void UpdateWeightMapByTaskTargetFirst(const Creature& self, const Ids& result, uint32_t taskMonsterId,
                                               int32_t order);
  static void UpdateWeightMapByNotHasBufferFirst(const Creature& self, const Ids& result, const Ints& buffIds,
                                                 int32_t order);
  static void UpdateWeightMapByMinBufferTime(const Creature& self, const Ids& result, const Ints& buffIds,
                                             int32_t order);
  static void UpdateWeightMapByBuff2(const Creature& self, const Ids& result, const Ints& buffIdList,
                                     int32_t order);  // keeps those with any of them
};
