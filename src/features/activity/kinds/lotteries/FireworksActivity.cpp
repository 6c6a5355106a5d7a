/*
 * Finds the firework that the mall sells at the world's level and lists what it may bring. The
 * getters for the item, its price and its rewards pass through follow(), which calls Refresh()
 * when the level or the mall's entry has changed. Refresh() replaces the item and its reward list
 * together, so both belong to the same goods.
 */
#include "features/activity/kinds/lotteries/FireworksActivity.h"

#include "core/log/LoggerHelper.h"
#include "features/mall/MallDataManager.h"
#include "kernel/Method.h"
#include "tables/item/item_helper.h"
#include "tables/item/item_reward_helper.h"
#include "world/player/ofPlayer.h"

namespace Modules::Data {

DESCRIBE(FireworksReward, FireworksActivity)

FireworksReward::FireworksReward(const Ref<BaseItemInfo>& itemInfo, const Ref<GameData::fireworks_resource>& resource)
    : _itemInfo(itemInfo), _resource(resource) {}
int32_t FireworksReward::ItemId() const {
  GETTER(ItemId);
  return _itemInfo->Id();
}
std::string FireworksReward::resource() const {
  GETTER(resource);
  return _resource ? _resource->resource_link() : "";
}

void FireworksActivity::made() {
  Activity::made();
  if (ActivityIdList()->size() > 0) _fireworkConfig = GameData::fireworks::table[(*ActivityIdList())[0]];
}

void FireworksActivity::OnUpdateServerData(const Ref<Object>& data) { SCRIPTED(OnUpdateServerData, data); }

// The goods of the highest level that the world has reached.
int32_t FireworksActivity::marketItemId() const {
  GETTER(marketItemId);
  const auto goods = _fireworkConfig->market_item_id();
  // Needs keys in rising order and at least one entry. With keys 1, 50 and 80, level 60 gives the
  // second goods; a level below every key gives the first.
  for (int32_t i = goods->Count() - 1; i > 0; i--)
    if (goods->keys[i] <= worldLevel()) return goods->values[i];
  return goods->values[0];
}

// Until the mall sells the goods of this level, those of the level before stay on sale. With new prices it has others.
void FireworksActivity::follow() {
  const auto listed =
      _fireworkItem ? ofPlayer<MallDataManager>()->MallDataDict->entries.get(_fireworkItem->Id()) : nullptr;
  if (cacheWorldLevel == worldLevel() && (!listed || listed == _fireworkItem)) return;
  Refresh();
  // The level is noted only once its own goods are in place; until then each reading tries again.
  if (_fireworkItem && _fireworkItem->Id() == marketItemId()) cacheWorldLevel = worldLevel();
}

void FireworksActivity::Refresh() {
  SCRIPTED(Refresh);
  const auto item = ofPlayer<MallDataManager>()->MallDataDict->entries.get(marketItemId());
  // Without an entry in the mall, the former item and its rewards stay.
  if (!item) return;
  _fireworkItem = item;
  _activityRewardList->items.clear();
  const auto effects = item->UseEffect();  // in a season it may have others
  const int32_t reward = effects ? effects->TryGetValue(UseEffectEnum::FIREWORD_USE) : 0;
  // The new item is already set here, so it stays on sale with an empty reward list.
  if (reward == 0) return LoggerHelper::Error(fmt("这个烟花{0}没配奖励", marketItemId()));
  const auto stacks = GameData::item_reward_helper::ofPlayer(reward);
  for (const auto& stack : *stacks)
    _activityRewardList->items.push_back(
        make<FireworksReward>(stack, GameData::fireworks_resource::table[stack->Id()]));
}

Ref<MallItemData> FireworksActivity::FireworkItem() {
  GETTER(FireworkItem);
  follow();
  return _fireworkItem;
}

ItemPrice FireworksActivity::FireworkPrice() {
  GETTER(FireworkPrice);
  return FireworkItem() ? FireworkItem()->BuyPrice() : make<ById<int64_t>>();
}

Ref<Activity::Rewards> FireworksActivity::ActivityRewardList() {
  GETTER(ActivityRewardList);
  follow();
  return _activityRewardList;
}

}  // namespace Modules::Data
