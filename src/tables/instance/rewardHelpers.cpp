/*
 * Finds what an instance may give, and how experience and gold are adjusted for the time spent in
 * it. Both kinds of rows are reached by a number packed from the instance and a step, which is the
 * reward difficulty or the hang time. Reward lists are made once for each row and kept, and the
 * two adjustment dictionaries are filled together when either is first asked for. The last two
 * methods walk the table instead.
 */
#include "tables/instance/rewardHelpers.h"

#include "engine/system/Console.h"
#include "items/itemCreators.h"
#include "tables/instance/instance_helper.h"
#include "tables/rules.h"

namespace GameData {

DESCRIBE(instance_reward_helper, hang_up_reward_limit_helper)

static constexpr int32_t kRowsOfInstance = 1000;
static constexpr const char* kNoInstanceReward = "关卡奖励表instance_reward.xml找不到id为{0}的配置！";
// Instance 12 with step 30 gives 12030. Steps must stay below 1000 to be unique to their instance.
static int32_t keyInInstance(int32_t instanceId, int32_t step) {
  return int32_t(int64_t(instanceId) * kRowsOfInstance + step);
}

BY_ID(instance_reward_helper, GetCfgData, instance_reward::table.orPrint(id, kNoInstanceReward))
BY_ROW(instance_reward_helper, GetRewardCap, GetInstanceReward, GetItemInfoList(row), nullptr)

Ref<instance_reward> instance_reward_helper::GetInstanceReward(int32_t instanceId) {
  SCRIPTED_STATIC(instance_reward_helper, GetInstanceReward, instanceId);
  const int32_t difficulty = instance_helper::GetRewardDifficulty(instanceId, 0);
  const auto row = GetCfgData(keyInInstance(instanceId, difficulty));
  // A high difficulty reaches into the rows of the next instances.
  if (!row || difficulty < kRowsOfInstance || row->inst_id() == instanceId) return row;
  // With difficulty 1005, instance 12 reaches 13005, which is step 5 of instance 13; such a row is
  // reported and not used.
  eng::error(fmt(kNoInstanceReward, row->id()));
  return nullptr;
}

instance_reward_helper::Stacks instance_reward_helper::GetItemInfoList(const Ref<instance_reward>& cfg) {
  SCRIPTED_STATIC(instance_reward_helper, GetItemInfoList, cfg);
  // Callers share the kept list, so a change made by one shows for the others.
  return kept(rewardDic, cfg->id(), [&] {
    const auto stacks = make<List<Ref<BaseItemInfo>>>();
    // Walks a copy of the ids, so the loop does not depend on the row's list while items are
    // created.
    for (const std::vector items = cfg->reward_cap_show()->items; int32_t item : items)
      stacks->items.push_back(ItemInfoCreator::CreateItemInfo(item, 0));
    return stacks;
  });
}

// ---- hanging about

using HangUp = hang_up_reward_limit_helper;

void HangUp::TraverseXML() {
  SCRIPTED_STATIC(HangUp, TraverseXML);
  const auto exp = make<ById<int32_t>>(), gold = make<ById<int32_t>>();
  hang_up_reward_limit::table.each([&](const auto& row) {
    // The gold share is read before experience is stored, so a row that fails to read adds to
    // neither dictionary.
    const int32_t key = keyInInstance(row->mission_id(), row->hang_time()), goldShare = row->gold_pert();
    exp->entries.add(key, row->exp_pert());
    gold->entries.add(key, goldShare);
  });
  // Both fields are set after the whole pass, so neither getter sees a partly filled dictionary.
  _expAdjust = exp;
  _goldAdjust = gold;
}

Ref<ById<int32_t>> HangUp::ExpAdjust() {
  STATIC_GETTER(HangUp, ExpAdjust);
  if (!_expAdjust) TraverseXML();
  return _expAdjust;
}

Ref<ById<int32_t>> HangUp::GoldAdjust() {
  STATIC_GETTER(HangUp, GoldAdjust);
  if (!_goldAdjust) TraverseXML();
  return _goldAdjust;
}

int32_t HangUp::GetExpAdjust(int32_t missionId, int32_t hangTime) {
  SCRIPTED_STATIC(HangUp, GetExpAdjust, missionId, hangTime);
  // Needs the exact time of a row and does not round to a step. A 0 may be a stored 0 or a missing
  // row; ContainsKey tells them apart.
  return ExpAdjust()->entries.get(keyInInstance(missionId, hangTime));
}

int32_t HangUp::GetGoldAdjust(int32_t missionId, int32_t hangTime) {
  SCRIPTED_STATIC(HangUp, GetGoldAdjust, missionId, hangTime);
  return GoldAdjust()->entries.get(keyInInstance(missionId, hangTime));
}

bool HangUp::ContainsKey(int32_t missionId, int32_t hangTime) {
  SCRIPTED_STATIC(HangUp, ContainsKey, missionId, hangTime);
  // Gold alone is enough, because TraverseXML adds each key to both dictionaries.
  return GoldAdjust()->entries.has(keyInInstance(missionId, hangTime));
}

int32_t HangUp::GetAnchorHangTime(int32_t missionId, int32_t hangTime) {
  SCRIPTED_STATIC(HangUp, GetAnchorHangTime, missionId, hangTime);
  int32_t anchor = 0;
  hang_up_reward_limit::table.each([&](const auto& row) {
    // The step must lie strictly before the time: with steps 10, 20 and 30, time 20 gives 10 and
    // time 10 gives 0. Taking the larger one makes the order of the rows irrelevant.
    if (row->mission_id() == missionId && row->hang_time() < hangTime) anchor = std::max(anchor, row->hang_time());
  });
  return anchor;
}

int32_t HangUp::GetMaxHangTime(int32_t missionId) {
  SCRIPTED_STATIC(HangUp, GetMaxHangTime, missionId);
  int32_t time = 0;
  hang_up_reward_limit::table.each([&](const auto& row) {
    // One share at 0 is enough. A later matching row replaces an earlier one, so the answer
    // follows the order of the table.
    if (row->mission_id() == missionId && (row->gold_pert() == 0 || row->exp_pert() == 0)) time = row->hang_time();
  });
  return time;
}

}  // namespace GameData
