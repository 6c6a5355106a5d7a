#pragma once
#include "kernel/List.h"

namespace GameData {

struct monster;

// A boss as it stands in its instance.
class BossData : public Object {
  CLASS(BossData, Object);
  FIELD(0, int32_t, bossId);
  FIELD(0, Vec3, position);
  FIELD(0, Ref<monster>, monster_cfg);  // may be none
};

// Answers for a boss of any kind: its id tells the kind, and the helper of that kind knows the rest. The scripts may
// answer in its place. What a kind does not have is 0 or empty.
class boss_helper : public Object {
  CLASS(boss_helper, Object);
  static bool IsWorldBoss(int32_t id);
  static bool IsHomeBoss(int32_t id);
  static bool IsPersonalBoss(int32_t id);
  static bool IsGhostdomBoss(int32_t id);
  static bool IsMythBoss(int32_t id);
  static bool IsLingDiBoss(int32_t id);
  static bool IsCrossLingDiBoss(int32_t id);
  static bool IsAncientBoss(int32_t id);
  static bool IsOtherWorldlyBoss(int32_t id);
  static bool IsTreasureHouseBoss(int32_t id);
  static bool IsDevilInvadInstBoss(int32_t id);
  static bool IsGroupInstBoss(int32_t id);
  static bool IsAnimalCaveBoss(int32_t id);
  static bool IsSeasonWorldBoss(int32_t id);
  static bool IsPriesthoodBoss(int32_t id);
  static bool IsChaosFieldBoss(int32_t id);
  static bool IsSeasonCrossManorBoss(int32_t id);

  static bool isKnown(int32_t id);  // the questions below about one that its kind has no row for throw
  static bool standsIn(int32_t id, int32_t instanceId);  // true where its kind names no instance
  static std::string GetBossName(int32_t id);
  static std::string GetBossTitle(int32_t id);
  static int32_t GetBossLevel(int32_t id);
  static int32_t GetBossHeadIcon(int32_t id);
  static int32_t GetMonsterId(int32_t id);
  static Vec3 GetBossPos(int32_t id);  // on the ground; where the player stands when it has no place of its own
  static int32_t GetRecommendForceVal(int32_t id);
  static int64_t GetRecommendForceValNew(int32_t id);
  static int32_t GetBossAnger(int32_t id);  // in the ancient field, boss 0 is its guard
  static bool IsSpecialBoss(int32_t id);
};

}  // namespace GameData
