/*
 * Sells goods for one kind of item, with an optional limit for each player. The rewards come from
 * the table in made(), are sorted for display, and get their bought counts through handOut(). The
 * daily dot is inherited from DailyTradeActivity, which asks each reward's IsNotice() here.
 */
#include "features/activity/kinds/festival/ExchangeFestivalActivity.h"

#include "features/activity/ActivityDataManager.h"
#include "items/BagData.h"
#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "tables/item/item_helper.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Data {

DESCRIBE(ExchangeFestivalActivityReward, ExchangeFestivalActivity)

int32_t ExchangeFestivalActivityReward::ExchangeConfigId() const {
  GETTER(ExchangeConfigId);
  return _config->id();
}

Ref<BaseItemInfo> ExchangeFestivalActivityReward::Good() {
  GETTER(Good);
  // Made for the vocation the player has at the first call, then kept.
  if (_good) return _good;
  const auto item = make<PbItem>();
  item->item_id = uint32_t(_config->item_id()->TryGetValue(PlayerAvatar::Player()->vocation));
  item->is_bind = uint32_t(1 - _config->unbind());
  return _good = ItemInfoCreator::CreateItemInfoByPbItem(item);
}

int32_t ExchangeFestivalActivityReward::costItemId() const {
  GETTER(costItemId);
  return _config->cost();
}
int32_t ExchangeFestivalActivityReward::costItemCount() const {
  GETTER(costItemCount);
  return _config->cost_value();
}
int32_t ExchangeFestivalActivityReward::LimitNum() const {
  GETTER(LimitNum);
  return _config->limit();
}
int32_t ExchangeFestivalActivityReward::BuyNum() const {
  GETTER(BuyNum);
  return _serverData ? int32_t(_serverData->person_buy_num) : 0;
}
int32_t ExchangeFestivalActivityReward::sort() const {
  GETTER(sort);
  return _config->sort();
}

bool ExchangeFestivalActivityReward::IsNotice() {
  SCRIPTED(IsNotice);
  // With a limit of 3, the third purchase ends the notice, whatever the bag holds. Without server
  // data BuyNum() is 0, so a limited exchange still counts as available.
  if (LimitNum() != 0 && BuyNum() >= LimitNum()) return false;
  const Ref<Activity> activity = ofPlayer<ActivityDataManager>()->GetActivity(ActivityId);
  const bool isRunning = activity && activity->IsOpen(false);
  // While the activity runs, the bag is searched for the id that shownItemId() gives for the cost
  // item, otherwise for the id in the table. An activity that isn't found counts as not running.
  const int32_t item = isRunning ? GameData::shownItemId(costItemId()) : costItemId();
  // Asks for the price of one exchange; exchangeCount plays no part.
  return BagDataManager::ofPlayer(BagType::ItemBag)->GetNum(item) >= costItemCount();
}

void ExchangeFestivalActivity::made() {
  Activity::made();
  addRewards<ExchangeFestivalActivityReward>(GameData::activities_exchange::table);
  // Sorts the list after it has been filled. Rewards with the same sort value keep the order in
  // which they were added. The casts rely on the list holding only this kind of reward.
  sortStable(_activityRewardList->items, [](const auto& a, const auto& b) {
    return cast<ExchangeFestivalActivityReward>(a)->sort() < cast<ExchangeFestivalActivityReward>(b)->sort();
  });
}

void ExchangeFestivalActivity::OnUpdateServerData(const Ref<Object>& data) {
  SCRIPTED(OnUpdateServerData, data);
  handOut(data, &PbActExchangeInfo::actExchangeData, &PbActExchangeData::act_exchange_id);
  // Needs the bought counts from handOut(), or a used-up limit would still light the dot.
  decideAtFirstMessage();
}

}  // namespace Modules::Data
