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
  static bool IsWorldBoss(int32_t id), IsHomeBoss(int32_t id), IsPersonalBoss(int32_t id), IsGhostdomBoss(int32_t id),
      IsMythBoss(int32_t id), IsLingDiBoss(int32_t id), IsCrossLingDiBoss(int32_t id), IsAncientBoss(int32_t id),
      IsOtherWorldlyBoss(int32_t id), IsTreasureHouseBoss(int32_t id), IsDevilInvadInstBoss(int32_t id),
      IsGroupInstBoss(int32_t id), IsAnimalCaveBoss(int32_t id), IsSeasonWorldBoss(int32_t id),
      IsPriesthoodBoss(int32_t id), IsChaosFieldBoss(int32_t id), IsSeasonCrossManorBoss(int32_t id);

  static bool isKnown(int32_t id);  // the questions below about one that its kind has no row for throw
  static std::string GetBossName(int32_t id), GetBossTitle(int32_t id);
  static int32_t GetBossLevel(int32_t id), GetBossHeadIcon(int32_t id), GetMonsterId(int32_t id);
  static Vec3 GetBossPos(int32_t id);  // on the ground; where the player stands when it has no place of its own
  static int32_t GetRecommendForceVal(int32_t id);
  static int64_t GetRecommendForceValNew(int32_t id);
  static int32_t GetBossAnger(int32_t id);  // in the ancient field, boss 0 is its guard
  static bool IsSpecialBoss(int32_t id);
};

}  // namespace GameData
