/*
 * Picks the row of the first top-up reward and turns it into items or icons, and looks up the
 * steps of three other top-up activities by id. GetRewardList and GetRewardExhibitIconGroupList
 * both get their row from _firstChargeConfig, so rewards and icons come from the same choice
 * between season and ordinary row.
 */
#include "tables/shop/chargeHelpers.h"

#include "core/GameOfTheSeasonManager.h"
#include "tables/item/item_reward_helper.h"
#include "tables/rules.h"

namespace GameData {

DESCRIBE(first_charge_activities_helper, charge_everyday_helper, accumulate_charge_helper,
         open_server_accumulate_charge_helper)

BY_ID(charge_everyday_helper, GetConfig, charge_everyday::table.orLog(id, "charge_everyday.xml不包含{0}的配置项"))
BY_ID(accumulate_charge_helper, GetConfig, accumulate_charge::table.orLog(id, "accumulate_charge.xml不包含{0}的配置项"))
BY_ID(open_server_accumulate_charge_helper, GetConfig,
      open_server_accumulate_charge::table.orLog(id, "open_server_accumulate_charge.xml不包含{0}的配置项"))

Ref<first_charge_activities> first_charge_activities_helper::_firstChargeConfig() {
  STATIC_GETTER(first_charge_activities_helper, _firstChargeConfig);
  constexpr int32_t kSeasonRow = 2;
  const auto season = GameOfTheSeasonManager::IsInSeason() ? first_charge_activities::table[kSeasonRow] : nullptr;
  // Outside a season, and in a season whose row 2 isn't in the table, row 1 answers; that one may
  // be missing too, so callers test the result.
  return season ? season : first_charge_activities::table[FIRST_CHARGE_ACTIVITIES_ID];
}

Ref<List<Ref<BaseItemInfo>>> first_charge_activities_helper::GetRewardList(int32_t vocation) {
  SCRIPTED_STATIC(first_charge_activities_helper, GetRewardList, vocation);
  const auto row = _firstChargeConfig();
  const auto reward = row ? item_reward_helper::GetItemRewardDataCfg(row->rewards()) : nullptr;
  // A missing row and a reward id without data end the same way, in a new empty list and not in
  // null.
  return reward ? item_reward_helper::GetItemInfoList(reward, vocation) : make<List<Ref<BaseItemInfo>>>();
}

Ref<List<Ref<List<int32_t>>>> first_charge_activities_helper::GetRewardExhibitIconGroupList() {
  SCRIPTED_STATIC(first_charge_activities_helper, GetRewardExhibitIconGroupList);
  const auto groups = make<List<Ref<List<int32_t>>>>();
  const auto row = _firstChargeConfig();
  if (!row) return groups;
  // The length of icon sets the number of groups; longer caption lists are cut off. Icons {7, 8}
  // with captions {5} and {} give {7, 5, 0} and {8, 0, 0}.
  for (size_t i = 0; i < row->icon()->size(); i++) {
    const auto group = groups->items.emplace_back(make<List<int32_t>>());
    for (const auto& icons : {row->icon(), row->words_icon01(), row->words_icon02()})
      group->items.push_back(i < icons->size() ? (*icons)[i] : 0);
  }
  return groups;
}

}  // namespace GameData
