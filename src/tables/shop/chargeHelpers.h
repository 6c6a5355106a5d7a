#pragma once
#include "tables/shop/chargeTables.h"

class BaseItemInfo;

namespace GameData {

// The reward for the first top-up. Without a row both lists are empty.
class first_charge_activities_helper : public Object {
  CLASS(first_charge_activities_helper, Object);
  CONSTANT(int32_t, FIRST_CHARGE_ACTIVITIES_ID, 1);
  static Ref<first_charge_activities> _firstChargeConfig();  // a season may have its own
  static Ref<List<Ref<BaseItemInfo>>> GetRewardList(int32_t vocation);
  // For each item on show its icon and those of its two captions; 0 for a caption that is missing.
  static Ref<List<Ref<List<int32_t>>>> GetRewardExhibitIconGroupList();
};

// The steps of top-up activities. An unknown one is logged and none.
class charge_everyday_helper : public Object {
  CLASS(charge_everyday_helper, Object);
  static Ref<charge_everyday> GetConfig(int32_t id);
};
class accumulate_charge_helper : public Object {
  CLASS(accumulate_charge_helper, Object);
  static Ref<accumulate_charge> GetConfig(int32_t id);
};
class open_server_accumulate_charge_helper : public Object {
  CLASS(open_server_accumulate_charge_helper, Object);
  static Ref<open_server_accumulate_charge> GetConfig(int32_t id);
};

}  // namespace GameData
