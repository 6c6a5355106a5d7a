/*
 * Looks up the rows of welfare, small games and escorts by id and works out two kinds of reward
 * from them. A yungou_active row leads through its reward id to a list of items for one vocation.
 * An escort reward is found by searching for the level band and then choosing a column by convoy
 * type.
 */
#include "tables/activity/rewardHelpers.h"

#include "tables/item/item_reward_helper.h"
#include "tables/rules.h"

namespace GameData {

DESCRIBE(sign_in_month_helper, login_week_helper, level_rewards_helper, yungou_active_helper,
         magicroll_activities_helper, escort_helper)

BY_ID(sign_in_month_helper, GetConfig, sign_in_month::table.orLog(id, "sign_in_month.xml为包含id为{0}的数据"))
BY_ID(sign_in_month_helper, GetConfigId, id)
BY_ID(login_week_helper, GetConfig, login_week::table.orLog(id, "login_week.xml不包含{0}的配置项"))
BY_ID(level_rewards_helper, GetConfig, level_rewards::table.orLog(id, "level_rewards.xml为包含id为{0}的数据"))
BY_ID(magicroll_activities_helper, GetConfig,
      magicroll_activities::table.orLog(id, "magicroll_activities.xml不包含{0}的配置项"))
BY_ID(yungou_active_helper, GetConfig, yungou_active::table.orLog(id, "yungou_active.xml不包含{0}的配置项"))
BY_ID(escort_helper, GetConfig, escort::table.orLog(id, "escort.xml不包含id = {0}的配置项"))

Ref<List<Ref<BaseItemInfo>>> yungou_active_helper::GetCommonRewardsItemInfo(int32_t id, int32_t vocation) {
  SCRIPTED_STATIC(yungou_active_helper, GetCommonRewardsItemInfo, id, vocation);
  const auto turn = GetConfig(id);
  // GetConfig has already logged the unknown id, so null is passed on quietly.
  if (!turn) return nullptr;
  return item_reward_helper::GetItemInfoList(item_reward_helper::GetItemRewardDataCfg(turn->common_reward()), vocation);
}

int32_t escort_helper::GetConvoyReward(int32_t level, int32_t convoyType) {
  SCRIPTED_STATIC(escort_helper, GetConvoyReward, level, convoyType);
  // The first matching row wins, so table order decides where bands overlap. The size test comes
  // first because only a cell with exactly two entries can be read as a band; other rows are
  // passed over.
  const auto band =
      escort::table.first([&](const auto& row) { return row->level()->size() == 2 && isWithin(*row->level(), level); });
  if (!band) return 0;
  // Types start at 0 but columns at 1: type 2 reads reward3.
  switch (convoyType) {
    case 0: return band->reward1();
    case 1: return band->reward2();
    case 2: return band->reward3();
    case 3: return band->reward4();
    default: return 0;
  }
}

}  // namespace GameData
