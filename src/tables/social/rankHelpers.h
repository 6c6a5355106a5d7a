#pragma once
#include "tables/social/rankTables.h"

namespace GameData {

// The rewards of an instance, by the rank of the camp and by that of the player. An unknown row is none.
class pvp_rank_reward_helper : public Object {
  CLASS(pvp_rank_reward_helper, Object);
  STATIC_FIELD(RowGroups<pvp_rank_reward>, dic);
  static void Init();
  static Ref<pvp_rank_reward> GetBossConfig(int32_t id);
  static RowList<pvp_rank_reward> GetScoreRewardList(int32_t instanceId);
};

class pvp_score_reward_helper : public Object {
  CLASS(pvp_score_reward_helper, Object);
  STATIC_FIELD(RowGroups<pvp_score_reward>, dic);
  static void Init();
  static Ref<pvp_score_reward> GetBossConfig(int32_t id);
  static RowList<pvp_score_reward> GetScoreRewardList(int32_t instanceId);
};

class rank_list_helper : public Object {
  CLASS(rank_list_helper, Object);
  static Ref<rank_list> GetRank(int32_t rankId);
};

}  // namespace GameData
