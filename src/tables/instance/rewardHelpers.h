#pragma once
#include "items/BaseItemInfo.h"
#include "tables/instance/instanceTables.h"
#include "tables/instance/trialTables.h"

namespace GameData {

// What an instance may give at the player's difficulty; none without such a row.
class instance_reward_helper : public Object {
  CLASS(instance_reward_helper, Object);
  using Stacks = RowList<BaseItemInfo>;
  STATIC_FIELD(Ref<ById<Stacks>>, rewardDic);
  static Ref<instance_reward> GetCfgData(int32_t id);
  static Ref<instance_reward> GetInstanceReward(int32_t instanceId);
  static Stacks GetRewardCap(int32_t instanceId);
  static Stacks GetItemInfoList(const Ref<instance_reward>& cfg);  // without counts; always the same list
};

// How experience and gold shrink while a player hangs about in an instance. Without a row the answer is 0.
class hang_up_reward_limit_helper : public Object {
  CLASS(hang_up_reward_limit_helper, Object);
  STATIC_FIELD(Ref<ById<int32_t>>, _expAdjust);  // by the instance times 1000, plus the time
  STATIC_FIELD(Ref<ById<int32_t>>, _goldAdjust);
  static Ref<ById<int32_t>> ExpAdjust();
  static Ref<ById<int32_t>> GoldAdjust();
  static void TraverseXML();
  static int32_t GetExpAdjust(int32_t missionId, int32_t hangTime);
  static int32_t GetGoldAdjust(int32_t missionId, int32_t hangTime);
  static bool ContainsKey(int32_t missionId, int32_t hangTime);
  static int32_t GetAnchorHangTime(int32_t missionId, int32_t hangTime);  // the last step before that time
  static int32_t GetMaxHangTime(int32_t missionId);                       // when one of the two has run dry
};

}  // namespace GameData
