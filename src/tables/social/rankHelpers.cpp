/*
 * Finds ranking rows by id and the rewards of an instance by its id. The two reward tables are
 * each grouped by instance once, on the first request for a list, and the groups are then shared
 * by later calls.
 */
#include "tables/social/rankHelpers.h"

#include "tables/rules.h"

namespace GameData {

DESCRIBE(pvp_rank_reward_helper, pvp_score_reward_helper, rank_list_helper)

BY_ID(rank_list_helper, GetRank, rank_list::table[id])

BY_ID(pvp_rank_reward_helper, GetBossConfig, pvp_rank_reward::table.orLog(id, "pvp_rank_reward.xml不包含{0}的配置项"))

void pvp_rank_reward_helper::Init() {
  SCRIPTED_STATIC(pvp_rank_reward_helper, Init);
  // Later calls leave the groups as they are, so Init can be called at any time.
  if (!dic) dic = pvp_rank_reward::table.groupedBy(&pvp_rank_reward::instance_id);
}

RowList<pvp_rank_reward> pvp_rank_reward_helper::GetScoreRewardList(int32_t instanceId) {
  SCRIPTED_STATIC(pvp_rank_reward_helper, GetScoreRewardList, instanceId);
  Init();
  // An instance without rewards gives an empty list, so callers can walk the result without a
  // test.
  return orEmpty(dic->entries.get(instanceId));
}

BY_ID(pvp_score_reward_helper, GetBossConfig,
      pvp_score_reward::table.orLog(id, "pvp_score_reward.xml不包含{0}的配置项"))

void pvp_score_reward_helper::Init() {
  SCRIPTED_STATIC(pvp_score_reward_helper, Init);
  if (!dic) dic = pvp_score_reward::table.groupedBy(&pvp_score_reward::instance_id);
}

RowList<pvp_score_reward> pvp_score_reward_helper::GetScoreRewardList(int32_t instanceId) {
  SCRIPTED_STATIC(pvp_score_reward_helper, GetScoreRewardList, instanceId);
  Init();
  return orEmpty(dic->entries.get(instanceId));
}

}  // namespace GameData
