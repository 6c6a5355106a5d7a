#pragma once
#include "tables/activity/escortTables.h"
#include "tables/activity/miniGameTables.h"
#include "tables/activity/welfareTables.h"

class BaseItemInfo;

// The rewards of welfare, small games and escorts. An unknown id is logged and answers none.
namespace GameData {

class sign_in_month_helper : public Object {
  CLASS(sign_in_month_helper, Object);
  static Ref<sign_in_month> GetConfig(int32_t id);
  static int32_t GetConfigId(int32_t day);
};

class login_week_helper : public Object {
  CLASS(login_week_helper, Object);
  static Ref<login_week> GetConfig(int32_t id);
};

class level_rewards_helper : public Object {
  CLASS(level_rewards_helper, Object);
  static Ref<level_rewards> GetConfig(int32_t id);
};

// The turns of the cloud purchase.
class yungou_active_helper : public Object {
  CLASS(yungou_active_helper, Object);
  static Ref<yungou_active> GetConfig(int32_t id);
  static Ref<List<Ref<BaseItemInfo>>> GetCommonRewardsItemInfo(int32_t id, int32_t vocation);
};

class magicroll_activities_helper : public Object {
  CLASS(magicroll_activities_helper, Object);
  static Ref<magicroll_activities> GetConfig(int32_t magicrollActivityId);
};

class escort_helper : public Object {
  CLASS(escort_helper, Object);
  static Ref<escort> GetConfig(int32_t id);
  static int32_t GetConvoyReward(int32_t level, int32_t convoyType);  // an item_reward for the types 0 to 3; else 0
};

}  // namespace GameData
