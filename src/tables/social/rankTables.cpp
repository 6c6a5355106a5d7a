/*
 * Names each row type of rankTables.h once for the TABLES macro; a type added there belongs in
 * this list too.
 */
#include "tables/social/rankTables.h"

namespace GameData {
TABLES(duel_data, duel_gamble, duel_rank_reward, dianfengduijue_duanwei, zhandui_duanwei, dianfengduijue_saiji,
       zhandui_saiji, dianfengduijue_gongxun, zhandui_shengwang, arena_puppet, arena_rank_reward, pvp_rank_reward,
       pvp_score_reward, rank_list, rank_rewards, luandou_rank, zhenying_rank, puppet_province)
}  // namespace GameData
