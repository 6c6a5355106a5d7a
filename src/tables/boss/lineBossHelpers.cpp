/*
 * Finds the rows of four kinds of bosses, either by row id or by the instance they stand in. The
 * lookups by id report an unknown one; those by instance share one search and add no message.
 * Name, icon and level of a priesthood boss are read through its row unchecked, so test
 * GetBossConfig first when an id may be unknown.
 */
#include "tables/boss/lineBossHelpers.h"

#include "tables/combat/monster_helper.h"
#include "tables/rules.h"

namespace GameData {

DESCRIBE(priesthood_boss_helper, forget_boss_helper, waterdungeoon_boss_helper, magic_fire_helper)

template<class Row> static Ref<Row> firstInInstance(int32_t instId) {
  // Goes through the rows because instance is not the key. If several rows share it, the first one
  // counts, so their order matters.
  return Row::table.first([&](const Ref<Row>& row) { return row->instance() == instId; });
}

BY_ID(priesthood_boss_helper, GetBossConfig, priesthood_boss::table.orLog(id, "priesthood_boss.xml不包含{0}的配置项"))
BY_ID(priesthood_boss_helper, GetPriesthoodCfgByInstId, firstInInstance<priesthood_boss>(id))
BY_ID(priesthood_boss_helper, GetBossName, monster_helper::GetMonsterName(GetBossConfig(id)->monster_id()))
BY_ID(priesthood_boss_helper, GetBossHeadIcon, monster_helper::GetMonsterHeadIcon(GetBossConfig(id)->monster_id()))
BY_ID(priesthood_boss_helper, GetBossLevel, GetBossConfig(id)->monster_level())
BY_ID(priesthood_boss_helper, GetBossTitle, "")

BY_ID(forget_boss_helper, GetBossConfig,
      forget_boss_monster::table.orLog(id, "forget_boss_monster.xml不包含{0}的配置项"))
BY_ID(forget_boss_helper, GetForgetBossCfgByInstId, firstInInstance<forget_boss_monster>(id))

BY_ID(waterdungeoon_boss_helper, GetBossConfig, water_dungeon::table.orLog(id, "water_dungeon.xml不包含{0}的配置项"))
BY_ID(waterdungeoon_boss_helper, GetWaterDungeonCfgByInstId, firstInInstance<water_dungeon>(id))

BY_ID(magic_fire_helper, GetMagicFireCfg, magic_fire::table.orPrint(id, "magic_fire.xml 找不到id:{0}"))
BY_ID(magic_fire_helper, GetMagicFireCfgByInstId, firstInInstance<magic_fire>(id))

}  // namespace GameData
