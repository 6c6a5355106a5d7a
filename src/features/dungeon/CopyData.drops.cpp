/*
 * Tracks how many limited items were picked, which drops lie about and who owns drops and bosses.
 * Messages about picked items are added up in itemPickAlreadyDic, and RefreshCanPickUp turns these
 * counts into the verdicts that GetCanPickUp reads, so it has to run after the counts change.
 * Drops are kept in one full list, and the hunted ones also in islandDrop1 or islandDrop2, which
 * the searches for the nearest use. Adding and removing must keep the three lists in step.
 */
#include "features/dungeon/CopyData.h"
#include "events/GuildEvents.h"
#include "net/Pluto.h"
#include "tables/boss/floorBossHelpers.h"
#include "tables/instance/map_helper.h"
#include "world/ground/PathUtils.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace Modules::Data {
using GameData::ancient_item_helper;
using GameData::map_helper;
using GameData::myth_island_item_helper;
using TessikEngine::RPC::RPCConfig;

// ---- limits

bool CopyData::GetCanPickUp(int32_t item_id) const {
  SCRIPTED(GetCanPickUp, item_id);
  const GameSceneManager& scenes = *GameSceneManager::GetInstance();
  // An item without a verdict may be picked; only a stored false refuses it here.
  if (!itemCanPickUpDic->entries.get(item_id, true)) return false;
  if (!scenes.IsInMythAnimalIslandCopy()) return true;
  const auto limits = myth_island_item_helper::GetLimit(scenes.curInstanceID(), item_id);
  // The last pair of the limits decides, its key being the item id to count and its value the
  // number allowed. Without a limit the item may be picked.
  return !limits || limits->Count() == 0 || GetCanPickedIsland(limits->keys.back(), limits->values.back());
}

bool CopyData::GetCanPickedIsland(int32_t type, int32_t limitNum) const {
  SCRIPTED(GetCanPickedIsland, type, limitNum);
  // Until the message has come nothing is known to be used up, so picking is allowed.
  if (!pbLimitItemsPickInfoIsland_) return true;
  // With a limit of 3, 2 picked still allow another and 3 don't. The count is widened so that a
  // large unsigned one isn't taken for a negative number.
  for (const auto& picked : pbLimitItemsPickInfoIsland_->items)
    if (int32_t(picked->item_id) == type) return int64_t(picked->item_count) < limitNum;
  return true;
}

// Counts come from the server and may be of any size: their sums wrap.
static int32_t wrappingSum(uint32_t a, uint32_t b) { return int32_t(a + b); }

// Adds the counts to what is already noted and returns the sum of this list alone. The same items
// passed twice count twice, so the setters clear the dictionary before a new message is noted.
int32_t CopyData::notePicked(const std::vector<Ref<PbSimpleItem>>& items) {
  int32_t sum = 0;
  for (const auto& item : items) {
    int32_t& picked = itemPickAlreadyDic->entries.getOrAdd(int32_t(item->item_id));
    picked = wrappingSum(picked, item->item_count);
    sum = wrappingSum(sum, item->item_count);
  }
  return sum;
}

// An item is judged by the total of its kind so far, in the order in which the server has named them.
void CopyData::RefreshCanPickUp() {
  SCRIPTED(RefreshCanPickUp);
  // Cleared before the early return, so a map without rules keeps no verdicts from the last one
  // and GetCanPickUp allows its items.
  itemCanPickUpDic->entries.clear();
  itemTypeScoreCountDic->entries.clear();
  const int32_t map = GameSceneManager::GetInstance()->curMapID();
  const auto rules = map_helper::GetCollectItem(map);
  const auto mostOfKind = map_helper::GetCollectType(map);
  if (!rules || !mostOfKind) return;
  for (const auto& [item, picked] : *itemPickAlreadyDic) {
    const auto rule = rules->TryGetValue(item);
    // A rule is exactly two numbers, the kind and the most of this item; with any other length the
    // item gets no verdict.
    if (!rule || rule->size() != 2) continue;
    const int32_t kind = (*rule)[0], mostOfItem = (*rule)[1];
    int32_t& total = itemTypeScoreCountDic->entries.getOrAdd(kind);
    // The total grows as the loop runs. With 5 allowed of a kind and two items picked 3 and 2
    // times, the first is judged at 3 and passes, the second at 5 and is refused.
    total = wrappingSum(total, picked);
    itemCanPickUpDic->entries.set(item, total < mostOfKind->TryGetValue(kind) && picked < mostOfItem);
  }
}

void CopyData::pbLimitItemsPickInfo(Ref<PbLimitItemsPickInfo> value) {
  SETTER(pbLimitItemsPickInfo, value);
  if (std::exchange(pbLimitItemsPickInfo_, value) == value) return;
  // The message carries totals and not additions, so the old counts go first. The verdicts are
  // worked out last, from the new ones.
  itemPickAlreadyDic->entries.clear();
  SetAlreadyPickedLimitItems();
  if (GameSceneManager::GetInstance()->IsInWeddingCopy()) redPacketNum(GetAlreadyPickRedPacketNum());
  RefreshCanPickUp();
}

void CopyData::SetAlreadyPickedLimitItems() {
  SCRIPTED(SetAlreadyPickedLimitItems);
  notePicked(pbLimitItemsPickInfo_->items);
}

uint32_t CopyData::GetAlreadyPickRedPacketNum() const {
  SCRIPTED(GetAlreadyPickRedPacketNum);
  uint32_t sum = 0;
  // Adds up every item of the message, whatever its id; the setter uses the sum only at a wedding.
  for (const auto& item : pbLimitItemsPickInfo_->items) sum += item->item_count;
  return sum;
}

void CopyData::dinnerPickInfo(Ref<PbAllianceDinnerPickInfo> value) {
  SETTER(dinnerPickInfo, value);
  if (std::exchange(dinnerPickInfo_, value) == value) return;
  itemPickAlreadyDic->entries.clear();
  // These two calls also fill the dictionary that was just cleared. They must run once each for a
  // message, and before the verdicts are refreshed.
  normal_fudai_num = GetAlreadyPickFuDaiNum();
  super_fudai_num = GetAlreadyPickSuperFuDaiNum();
  RefreshCanPickUp();
  EventDispatcher::TriggerEvent(GuildEvents::GUILD_EVENING_DINNER_REFRESH_FUDAI_NUM);
}

int32_t CopyData::GetAlreadyPickFuDaiNum() {
  SCRIPTED(GetAlreadyPickFuDaiNum);
  return notePicked(dinnerPickInfo_->normal_bag);
}

int32_t CopyData::GetAlreadyPickSuperFuDaiNum() {
  SCRIPTED(GetAlreadyPickSuperFuDaiNum);
  return notePicked(dinnerPickInfo_->super_bag);
}

void CopyData::SetFuDaiMaxNum() {
  SCRIPTED(SetFuDaiMaxNum);
  constexpr int32_t kNormalBag = 1, kSuperBag = 2;
  // While the flag is set the table isn't asked again. A map without limits gives 0 for both, and
  // that is kept too.
  if (is_set_fudai_max_num_already) return;
  const auto mostOfKind = map_helper::GetCollectType(GameSceneManager::GetInstance()->curMapID());
  normal_fudai_max_num = mostOfKind ? mostOfKind->TryGetValue(kNormalBag) : 0;
  super_fudai_max_num = mostOfKind ? mostOfKind->TryGetValue(kSuperBag) : 0;
  is_set_fudai_max_num_already = true;
}

// ---- what lies about

// The items of the two kinds that are hunted in this map.
static std::optional<std::pair<int32_t, int32_t>> huntedItems() {
  const GameSceneManager& scenes = *GameSceneManager::GetInstance();
  if (scenes.IsInMythAnimalIslandCopy())
    return {{myth_island_item_helper::GetFristItemId(scenes.curInstanceID()),
             myth_island_item_helper::GetSecondItemId(scenes.curInstanceID())}};
  if (scenes.IsInAncientForbidField())
    return {{ancient_item_helper::GetFristItemId(scenes.curInstanceID()),
             ancient_item_helper::GetSecondItemId(scenes.curInstanceID())}};
  return {};
}

void CopyData::sortIn(const Ref<PbFreshItemInfo>& drop) {
  const auto hunted = huntedItems();
  // Outside the two hunting maps a drop stays in the full list alone.
  if (!hunted) return;
  if (int32_t(drop->item_id) == hunted->first) islandDrop1.push_back(drop);
  if (int32_t(drop->item_id) == hunted->second) islandDrop2.push_back(drop);
}

void CopyData::all_drops(Ref<Drops> value) {
  SETTER(all_drops, value);
  if (value == all_drops_) return;
  // Null becomes an empty list, so the other methods can use all_drops_ without a test.
  all_drops_ = value ? value : make<Drops>();
  islandDrop1.clear();
  islandDrop2.clear();
  for (size_t i = 0; i < all_drops_->size(); i++) sortIn((*all_drops_)[i]);
  EventDispatcher::TriggerEvent(CopyEvents::REFRESH_SHENSHOU_NUM);
}

void CopyData::AddDrop(const Ref<PbFreshItemInfo>& pb) {
  SCRIPTED(AddDrop, pb);
  // Thrown before anything is changed, so no list ever gets a null drop from here.
  if (!pb) throwNullReference("a drop was expected");
  all_drops_->items.push_back(pb);
  sortIn(pb);
  EventDispatcher::TriggerEvent(CopyEvents::REFRESH_SHENSHOU_NUM);
}

void CopyData::RemoveDrop(const Ref<PbFreshItemInfo>& pb) {
  SCRIPTED(RemoveDrop, pb);
  for (auto* drops : {&all_drops_->items, &islandDrop1, &islandDrop2}) {
    // Compares entity ids, since the message that reports the removal may be another object than
    // the stored one. A drop missing from a list leaves that list as it is.
    const auto gone = std::ranges::find_if(*drops, [&](const auto& drop) { return drop->eid == pb->eid; });
    if (gone != drops->end()) drops->erase(gone);
  }
  EventDispatcher::TriggerEvent(CopyEvents::REFRESH_SHENSHOU_NUM);
}

static Vec3 nearestOf(const std::vector<Ref<PbFreshItemInfo>>& drops, uint32_t& id) {
  const Vec3 player = PlayerAvatar::Player()->position();
  Vec3 nearest;
  float shortest = std::numeric_limits<float>::max();
  // Set before the search, so an empty list gives 0. The returned place then belongs to no drop,
  // and callers have to look at the id first.
  id = 0;
  for (const auto& drop : drops) {
    // The server's coordinates are scaled and flat: its y becomes the third coordinate here, and
    // the height is left at 0 until ToGround.
    const Vec3 place(float(drop->x) / RPCConfig::POSITION_SCALE, 0, float(drop->y) / RPCConfig::POSITION_SCALE);
    const float distance = (place - player).flat().length();
    // Of two drops equally far away the earlier in the list stays.
    if (distance >= shortest) continue;
    shortest = distance;
    nearest = place;
    id = drop->eid;
  }
  return PathUtils::ToGround(nearest);
}

Vec3 CopyData::GetNearestDrop1(uint32_t& nearestDropItemId) const {
  SCRIPTED(GetNearestDrop1, nearestDropItemId);
  return nearestOf(islandDrop1, nearestDropItemId);
}

Vec3 CopyData::GetNearestDrop2(uint32_t& nearestDropItemId) const {
  SCRIPTED(GetNearestDrop2, nearestDropItemId);
  return nearestOf(islandDrop2, nearestDropItemId);
}

// ---- owners

CopyData::Ids CopyData::GetDropItemOwnerIdList(uint32_t key) const {
  SCRIPTED(GetDropItemOwnerIdList, key);
  // An unknown key gives the shared list for nobody, so callers must not write to the result.
  return dropItemOwnerDic->entries.get(key, tempList);
}

void CopyData::AddToDropItemOwnerDic(uint32_t key, const Ids& value) {
  SCRIPTED(AddToDropItemOwnerDic, key, value);
  // An empty list is stored as no entry at all, the same as an owner never told.
  if (value && value->size() > 0)
    dropItemOwnerDic->entries.set(key, value);
  else
    DeleteFromDropItemOwnerDic(key);
}

void CopyData::DeleteFromDropItemOwnerDic(uint32_t key) {
  SCRIPTED(DeleteFromDropItemOwnerDic, key);
  dropItemOwnerDic->entries.remove(key);
}

void CopyData::AddDataToBossMonsterOwnerDic(const Ref<PbBossMonsterOwnerList>& pb) {
  SCRIPTED(AddDataToBossMonsterOwnerDic, pb);
  // A copy, because the entry may be removed on the next line while the loop still needs the
  // former owners.
  const std::vector<uint32_t> former = bossMonsterOwnerDic->entries.get(pb->item_eid, tempList)->items;
  if (pb->owner_list.empty()) bossMonsterOwnerDic->entries.remove(pb->item_eid);
  for (const uint32_t owner : former) {
    // Those who stay owners are left alone: from 1 and 2 to 2 and 3, only 1 is reported and taken
    // off the list.
    if (std::ranges::count(pb->owner_list, owner) > 0) continue;
    EventDispatcher::TriggerEvent(BossEvent::BossEvent_UpdateBossOwner, owner, false);
    GameSceneManager::GetInstance()->RemoveFromShowBossOwnerList(owner);
  }
  if (!pb->owner_list.empty()) bossMonsterOwnerDic->entries.set(pb->item_eid, make<List<uint32_t>>(pb->owner_list));
  // Comes last, when the dictionary already holds the new owners.
  GameSceneManager::GetInstance()->CheckToShowBossOwner();
}

}  // namespace Modules::Data
