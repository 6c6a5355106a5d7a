/*
 * Offers trades of several items for one, and lights a notice dot when the day's first login finds
 * a trade the player can make. A trade checks its limits and the bag in IsNotice(), and
 * DailyTradeActivity gathers those answers in decide(). That runs from Init() and once more at the
 * first server message, because the remaining counts come with it. Look() puts the dot out. The
 * dot logic sits in the base class so that other trading activities can use it.
 */
#include "features/activity/kinds/festival/CollectionFestivalActivity.h"

#include "events/ActivityEvents.h"
#include "events/EventDispatcher.h"
#include "items/BagData.h"
#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "world/player/PlayerDataManager.h"

namespace Modules::Data {

DESCRIBE(CollectionFestivalActivityReward, DailyTradeActivity, CollectionFestivalActivity)

// ---- one trade

int32_t CollectionFestivalActivityReward::CollectionActivityId() const {
  GETTER(CollectionActivityId);
  return _config->id();
}
int32_t CollectionFestivalActivityReward::LeftCount() const {
  GETTER(LeftCount);
  return _serverData ? int32_t(_serverData->server_remainder_num) : 0;
}
int32_t CollectionFestivalActivityReward::NumLimit() const {
  GETTER(NumLimit);
  return _config->num_limit();
}

ItemStacks CollectionFestivalActivityReward::CostItemList() {
  GETTER(CostItemList);
  if (_costItemList) return _costItemList;
  _costItemList = make<List<Ref<BaseItemInfo>>>();
  // One stack for each kind of item. The list is built once and handed out again by later calls,
  // so callers share it.
  for (const auto& [item, count] : *_config->cost())
    _costItemList->items.push_back(ItemInfoCreator::CreateItemInfo(item, count));
  return _costItemList;
}

Ref<BaseItemInfo> CollectionFestivalActivityReward::Reward() {
  GETTER(Reward);
  if (_reward) return _reward;
  const auto item = make<PbItem>();
  // Only the first pair of the reward column is used. The table says unbind and the item says
  // is_bind, hence the 1 - x: an unbind of 1 gives is_bind 0.
  item->item_id = uint32_t(_config->reward()->keys[0]);
  item->item_cnt = uint32_t(_config->reward()->values[0]);
  item->is_bind = uint32_t(1 - _config->unbind());
  return _reward = ItemInfoCreator::CreateItemInfoByPbItem(item);
}

std::optional<int32_t> CollectionFestivalActivityReward::tradesLeft() const {
  // The server's limit goes first: when it is set, the personal one isn't looked at. A limited
  // trade without server data has 0 left, while one with neither limit gives no number at all.
  if (NumLimit() != 0) return LeftCount();
  if (_config->personal_limit() == 0) return {};
  return _serverData ? int32_t(_serverData->extra<uint32_t>("personal_remainder_num")) : 0;
}

bool CollectionFestivalActivityReward::IsNotice() {
  SCRIPTED(IsNotice);
  const auto bag = BagDataManager::ofPlayer(BagType::ItemBag);
  const ItemStacks costs = CostItemList();
  // No limit counts as 1 left, so only a real 0 blocks the trade.
  const bool isLeft = tradesLeft().value_or(1) > 0;
  const bool canTrade = costs->size() == 0 || (isLeft && std::ranges::all_of(*costs, [&](const auto& cost) {
                                                 return bag->GetItemNum(cost->Id()) >= cost->StackCount();
                                               }));
  // The new answer is stored before the event goes out, so a listener that asks again gets the
  // same answer and sets off no second event.
  if (std::exchange(_isNotice, canTrade) != canTrade)
    EventDispatcher::TriggerEvent(ActivityEvents::ACTIVITY_REWARD_UPDATE, ActivityId, SubId);
  return canTrade;
}

// ---- the dot of the day

void DailyTradeActivity::Init() {
  SCRIPTED(Init);
  if (PlayerDataManager::Instance()->IsTodayFirstLogin()) decide();
}

// What is left to trade is known only now.
void DailyTradeActivity::decideAtFirstMessage() {
  // The first message uses up the chance even when this isn't the day's first login, because the
  // exchange runs before the login test.
  if (!std::exchange(isDecided_, true) && PlayerDataManager::Instance()->IsTodayFirstLogin()) decide();
}

void DailyTradeActivity::decide() {
  bool hasNotice = false;
  // |= asks every trade, even after one has said yes. With a short-circuiting || the later trades
  // would keep an old answer and announce no change.
  for (const auto& [id, trade] : _activityRewardDic) hasNotice |= trade->IsNotice();
  if (std::exchange(_isNotice, hasNotice) == hasNotice) return;
  TriggerCheckNotice();
  EventDispatcher::TriggerEvent(ActivityEvents::ACTIVITY_UPDATE, ActivityId());
}

bool DailyTradeActivity::CheckNotice() {
  SCRIPTED(CheckNotice);
  return _isNotice;
}

void DailyTradeActivity::Look() {
  SCRIPTED(Look);
  // A dot that is already out causes no events.
  if (!std::exchange(_isNotice, false)) return;
  TriggerCheckNotice();
  EventDispatcher::TriggerEvent(ActivityEvents::ACTIVITY_UPDATE, ActivityId());
}

// ---- all trades

void CollectionFestivalActivity::made() {
  Activity::made();
  addRewards<CollectionFestivalActivityReward>(GameData::activities_collection::table);
}

void CollectionFestivalActivity::OnUpdateServerData(const Ref<Object>& data) {
  SCRIPTED(OnUpdateServerData, data);
  handOut(data, &PbActCollectInfo::actCollectData, &PbActCollectData::act_collect_id);
  // Must follow handOut(), since tradesLeft() reads the server data given out there.
  decideAtFirstMessage();
}

}  // namespace Modules::Data
