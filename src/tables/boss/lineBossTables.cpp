/*
 * Lists the sixteen boss tables declared in the header for TABLES; each struct there appears here
 * exactly once.
 */
#include "tables/boss/lineBossTables.h"

namespace GameData {
TABLES(boss_table_reference, boss_jijie, boss_jijie_reward, boss_week_card, magic_world_abyss_boss,
       magic_world_abyss_data, forget_boss_field, forget_boss_monster, forget_boss_monster_floor, armor_boss,
       tarot_boss, star_boss, servant_boss, priesthood_boss, mountain_boss, vacant_space_boss)
}  // namespace GameData
