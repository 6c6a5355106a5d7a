#pragma once
#include "tables/boss/lineBossTables.h"
#include "tables/instance/playTables.h"

namespace GameData {

// Bosses that the client looks up by id, or as the first of an instance. Both may be none; an unknown id is logged.

class priesthood_boss_helper : public Object {
  CLASS(priesthood_boss_helper, Object);
  static Ref<priesthood_boss> GetBossConfig(int32_t id);
  static Ref<priesthood_boss> GetPriesthoodCfgByInstId(int32_t instId);
  static std::string GetBossTitle(int32_t id);  // they have none
  // An unknown boss throws.
  static std::string GetBossName(int32_t id);
  static int32_t GetBossLevel(int32_t id);
  static int32_t GetBossHeadIcon(int32_t id);
};

class forget_boss_helper : public Object {
  CLASS(forget_boss_helper, Object);
  static Ref<forget_boss_monster> GetBossConfig(int32_t id);
  static Ref<forget_boss_monster> GetForgetBossCfgByInstId(int32_t instId);
};

class waterdungeoon_boss_helper : public Object {
  CLASS(waterdungeoon_boss_helper, Object);
  static Ref<water_dungeon> GetBossConfig(int32_t id);
  static Ref<water_dungeon> GetWaterDungeonCfgByInstId(int32_t instId);
};

class magic_fire_helper : public Object {
  CLASS(magic_fire_helper, Object);
  static Ref<magic_fire> GetMagicFireCfg(int32_t id);
  static Ref<magic_fire> GetMagicFireCfgByInstId(int32_t instId);
};

}  // namespace GameData
