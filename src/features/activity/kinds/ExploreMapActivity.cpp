/*
 * Keeps track of which groups of maps are open, what has been explored in them and whether their
 * reward is due. Messages of the server arrive in OnUpdateServerData: a full list rebuilds both
 * dictionaries, an exploration updates one group and may open the next, and a claimed reward
 * changes one state. CheckNotice reads the result together with the flags that Init and onExplored
 * set. The rest remembers, in a local cache, on which day the player silenced the two questions.
 */
#include "features/activity/kinds/ExploreMapActivity.h"

#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "features/mall/MallDataManager.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "tables/activity/festivalHelpers.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerDataManager.h"

namespace Modules::Data {
using GameData::explore_map_group_helper;

DESCRIBE(CheckBoxShowCache, MapGroupInfo, MapInfo, ExploreMapActivity)

void ExploreMapActivity::made() {
  Activity::made();
  for (const int32_t id : *ActivityIdList()) explore_map_group_helper::GetCfgData(id);  // a missing one throws
}

void ExploreMapActivity::Init() {
  SCRIPTED(Init);
  // The notices of the day are raised only on the first login of a day, and only when the exchange
  // mall has goods. Otherwise the flags stay as they are.
  if (!PlayerDataManager::Instance()->IsTodayFirstLogin() || !shopGoods()) return;
  IsTodayFirstNotice = true;
  IsExchangeNotice = canExchange();
  TriggerCheckNotice();
}

Ref<List<Ref<MallItemData>>> ExploreMapActivity::shopGoods() {
  const auto types = ofPlayer<MallDataManager>()->MallTypeDataDict;
  const auto shop = types->entries.get(MarketType::ExchangeMall);
  // Takes the list of the first entry under the exchange mall, and null when the mall has no
  // entry, so callers must test the result.
  return shop && shop->size() > 0 ? shop->begin()->value : nullptr;
}

bool ExploreMapActivity::canExchange() const {
  const auto goods = shopGoods();
  const auto bag = BagDataManager::ofPlayer(BagType::ItemBag);
  return goods && std::ranges::any_of(goods->items, [&](const Ref<MallItemData>& offer) {
           // left() matters only for an offer whose StockNum() is above 0; one with 0 is not ruled
           // out here.
           if (offer->StockNum() > 0 && offer->left() <= 0) return false;
           const auto price = offer->BuyPrice();
           for (const auto& [item, amount] : *price)
             if (bag->GetItemNum(item) > amount) return true;
           return false;
         });
}

bool ExploreMapActivity::CheckNotice() {
  SCRIPTED(CheckNotice);
  if (IsTodayFirstNotice || IsExchangeNotice || NewGroupIDNotice != 0) return true;
  // One group whose reward can be fetched is enough, whichever it is.
  for (const auto& [group, state] : *_groupFinalRewardInfo)
    if (state == MapGroupState::CanGetReward) return true;
  return false;
}

// ---- the groups

bool ExploreMapActivity::isComplete(int32_t groupId) const {
  // The counts are compared, not the ids of the maps. A group that is not open has no list and is
  // not complete.
  const Maps explored = _groupMapInfo->entries.get(groupId);
  return explored && explored->size() == explore_map_group_helper::GetCfgData(groupId)->second_map()->size();
}

// Finds the group with the lowest level above the given one, whatever the order of the ids. With
// levels 1, 5 and 3, after(1) gives the group of level 3, and after(5) gives null.
ExploreMapActivity::Group ExploreMapActivity::after(int32_t level) const {
  Group next;
  for (const int32_t id : *ActivityIdList()) {
    const Group group = explore_map_group_helper::GetCfgData(id);
    if (group->level() > level && (!next || group->level() < next->level())) next = group;
  }
  return next;
}

int32_t ExploreMapActivity::GroupMaxLevel() {
  GETTER(GroupMaxLevel);
  int32_t highest = 0;
  // This starts below any real level so that the first group is taken whatever its level. Among
  // groups of equal level the first one found stays.
  _curMaxLevel = std::numeric_limits<int32_t>::min();
  for (const auto& [id, explored] : *_groupMapInfo) {
    const int32_t level = explore_map_group_helper::GetCfgData(id)->level();
    if (level <= _curMaxLevel) continue;
    _curMaxLevel = level;
    highest = id;
  }
  return highest;
}

void ExploreMapActivity::OnUpdateServerData(const Ref<Object>& data) {
  SCRIPTED(OnUpdateServerData, data);
  // A cast to the wrong kind of message gives null, so the chain finds the kind by trying each in
  // turn.
  if (const Ref<PbExploreMapAllInfos> all = cast<PbExploreMapAllInfos>(data)) {
    onGroups(*all);
  } else if (const Ref<PbExploreMapResp> explored = cast<PbExploreMapResp>(data)) {
    onExplored(*explored->group);
  } else if (const Ref<PbGetMapGroupRewardResp> reward = cast<PbGetMapGroupRewardResp>(data)) {
    // Only a group that already has a state is marked; an answer for an unknown one adds nothing.
    if (int32_t* state = _groupFinalRewardInfo->entries.tryGet(int32_t(reward->group_id)))
      *state = MapGroupState::HadGetReward;
  }
}

// The group behind the highest complete one is open, whether the server lists it or not.
void ExploreMapActivity::onGroups(const PbExploreMapAllInfos& all) {
  // The message holds the whole list, so groups that it no longer names must not survive from the
  // last one.
  _groupMapInfo->entries.clear();
  _groupFinalRewardInfo->entries.clear();
  for (const auto& group : all.groups) {
    _groupMapInfo->entries.set(int32_t(group->map_group), make<List<uint32_t>>(group->sub_maps));
    _groupFinalRewardInfo->entries.set(int32_t(group->map_group), int32_t(group->state));
  }
  // Without a complete group this stays empty, and no group is opened beyond those that the server
  // listed.
  std::optional<int32_t> highest;
  for (const auto& [id, explored] : *_groupMapInfo)
    if (isComplete(id))
      highest = std::max(highest.value_or(INT32_MIN), explore_map_group_helper::GetCfgData(id)->level());
  const Group next = highest ? after(*highest) : nullptr;
  if (!next) return;
  _curMaxLevel = *highest;
  if (!_groupMapInfo->entries.has(next->id())) _groupMapInfo->entries.add(next->id(), make<List<uint32_t>>());
  int32_t& state = _groupFinalRewardInfo->entries.getOrAdd(next->id());
  // Only LOCK is raised. If the server already reports CanGetReward or HadGetReward for this
  // group, that state stays.
  if (state == MapGroupState::LOCK) state = MapGroupState::MapOpen;
}

void ExploreMapActivity::onExplored(const PbMapGropInfo& group) {
  const auto id = int32_t(group.map_group);
  if (int32_t* state = _groupFinalRewardInfo->entries.tryGet(id)) *state = int32_t(group.state);
  // The new list has to be stored before isComplete is asked, as that reads it from _groupMapInfo.
  _groupMapInfo->entries.set(id, make<List<uint32_t>>(group.sub_maps));
  const Group next = isComplete(id) ? after(explore_map_group_helper::GetCfgData(id)->level()) : nullptr;
  if (!next) return;
  // The notice is raised only when the group was not open before, so a repeated answer for a
  // complete group does not announce it again. onGroups opens a group without this notice.
  if (!_groupMapInfo->entries.has(next->id())) {
    _groupMapInfo->entries.add(next->id(), make<List<uint32_t>>());
    NewGroupIDNotice = next->id();
  }
  if (!_groupFinalRewardInfo->entries.has(next->id()))
    _groupFinalRewardInfo->entries.add(next->id(), MapGroupState::MapOpen);
}

// ---- the questions

CheckBoxShowCache& ExploreMapActivity::silenced() {
  // The cache is read from storage at the first question and kept from then on. If nothing was
  // stored, an empty one takes its place, so the reference is valid in either case.
  if (!tempCache) tempCache = LocalCache::Read<CheckBoxShowCache>(LocalName::ExploreMapBox);
  if (!tempCache) tempCache = make<CheckBoxShowCache>();
  return *tempCache;
}

bool ExploreMapActivity::IsShowExploreCheckBox() {
  GETTER(IsShowExploreCheckBox);
  // The question is silenced for the day of the stored second only, so it returns on the next day
  // without anything being reset.
  return !isToday(silenced().exploreCheck);
}
bool ExploreMapActivity::IsShowDiammondCheckBox() {
  GETTER(IsShowDiammondCheckBox);
  return !isToday(silenced().dimmondCheck);
}

void ExploreMapActivity::IsShowExploreCheckBox(bool isShown) {
  SETTER(IsShowExploreCheckBox, isShown);
  // A 0 stands for no silencing, so the question is asked again at once. silenced() must run
  // before the write, because it makes sure that tempCache exists; the write then stores both
  // answers together.
  silenced().exploreCheck = isShown ? 0 : Global::serverTimeStampSecond();
  LocalCache::Write(LocalName::ExploreMapBox, tempCache, CacheLevel::Year);
}
void ExploreMapActivity::IsShowDiammondCheckBox(bool isShown) {
  SETTER(IsShowDiammondCheckBox, isShown);
  silenced().dimmondCheck = isShown ? 0 : Global::serverTimeStampSecond();
  LocalCache::Write(LocalName::ExploreMapBox, tempCache, CacheLevel::Year);
}

}  // namespace Modules::Data
