/*
 * Names each row type of guildTables.h once for the TABLES macro, so that the list and the header
 * have to change together.
 */
#include "tables/social/guildTables.h"

namespace GameData {
TABLES(alliance_level, alliance_position, guild_level, guild_member_extend, guild_rank, guild_rights, legion_position,
       alliance_spell, legion_skill, guild_shop, guild_treasure_chest, treasure_chest_support_personal,
       treasure_chest_support_team, red_envelope, red_pocket_grab, mine_area, mine_output, mine_point, lingyu_need)
}  // namespace GameData
