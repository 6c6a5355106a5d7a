/*
 * Holds the player's bags as maps from cell to stack, fills them from server messages and answers
 * queries on them. A snapshot replaces a bag's whole content, while a cell option changes one
 * cell; both make their stacks through stackOrNone, which turns a failure into an empty entry.
 * Lists of stacks go through select and sums through count, which skip those entries. The manager
 * hands out the bags it keeps, so a holder sees later changes, but a stack is disposed of when its
 * cell is changed or the bag is refilled.
 */
#include "items/BagData.h"

#include "core/log/LoggerHelper.h"
#include "events/BagEvents.h"
#include "events/EventDispatcher.h"
#include "items/kinds/commonItems.h"
#include "items/kinds/mythEquipment.h"
#include "items/kinds/seals.h"
#include "tables/item/item_helper.h"
#include "tables/rules.h"
#include "tables/system/global_params_helper.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(BagData, BagDataManager)
OPEN_NEW(BagData, int32_t);

using GameData::item_helper;

// These are made without a look at their tables: seals and myth equipment for any id of their ranges.
static bool needsItsRow(const Ref<BaseItemInfo>& stack) {
  // A common stack needs the lookup only where GetItemType answers All; the other common ones are
  // taken as they are.
  return cast<SealItemInfo>(stack) || cast<MythEquipItemInfo>(stack) ||
         (cast<CommonItemInfo>(stack) && item_helper::GetItemType(stack->Id()) == BagItemType::All);
}

static Ref<BaseItemInfo> stackOrNone(const Ref<PbCellItem>& cell) {
  try {
    // What the creator or Type() throws ends in the catch below, so one bad item costs its own
    // cell and the rest of a snapshot still loads. Type() is called for that error alone, not for
    // its result.
    const auto stack = ItemInfoCreator::CreateItemInfoByPbCellItem(cell);
    // An item that no table knows would fail in every view and list that meets it.
    if (stack && needsItsRow(stack)) stack->Type();
    return stack;
  } catch (const Error& why) {
    LoggerHelper::Error(fmt("the item in cell {0} is left out: {1}", cell->cell_idx, why.message()));
    return nullptr;
  }
}

static bool isOfSubType(const BaseItemInfo& stack, int32_t subType) {
  // A stack without ItemData counts as subtype 0.
  return (stack.ItemData ? stack.ItemData->SubType() : 0) == subType;
}

// ---- changes

void BagData::Fill(const Ref<PbPkgData>& data) {
  SCRIPTED(Fill, data);
  FillByLua(data);
  // Comes after the fill, so listeners find the new content.
  EventDispatcher::TriggerEvent(BagEvents::Init, bagType_);
}

void BagData::FillByLua(const Ref<PbPkgData>& data) {
  SCRIPTED(FillByLua, data);
  ClearItemInfoDict();
  for (size_t i = 0; i < data->items.size(); i++) {
    const auto cell = data->items[i];
    // A repeated cell throws here, before hasInitial is set.
    cells_.add(int32_t(cell->cell_idx), stackOrNone(cell));
  }
  hasInitial = true;
}

void BagData::UpdateItem(const Ref<PbCellOption>& pbCellOption, int32_t& oldId, int32_t& newId) {
  SCRIPTED(UpdateItem, pbCellOption, oldId, newId);
  const auto position = int32_t(pbCellOption->cell_item->cell_idx);
  // The old id is taken before the stack is disposed of and its cell cleared. This happens for any
  // kind of change, so a delete is finished when the test below returns.
  const auto old = cells_.get(position);
  oldId = old ? old->Id() : 0;
  newId = 0;
  if (old) old->Dispose();
  cells_.remove(position);
  if (!GameData::holds({CellExecType::Add, CellExecType::Modify}, int32_t(pbCellOption->exec_type))) return;
  const auto stack = stackOrNone(pbCellOption->cell_item);
  // A stack that can't be made leaves an empty entry and newId 0, so the ids alone don't tell it
  // from a delete.
  cells_.set(position, stack);
  if (stack) newId = stack->Id();
}

void BagData::UpdateItemByLua(const Ref<PbCellOption>& pbCellOption) {
  SCRIPTED(UpdateItemByLua, pbCellOption);
  int32_t oldId = 0, newId = 0;
  UpdateItem(pbCellOption, oldId, newId);
}

void BagData::ClearItemInfoDict() {
  SCRIPTED(ClearItemInfoDict);
  // The map is emptied before the first Dispose, so whatever that sets off meets an empty bag and
  // not stacks already disposed of.
  for (const auto& [cell, stack] : std::exchange(cells_, {}))
    if (stack) stack->Dispose();
}

// ---- lists

template<class Test> ItemStacks BagData::select(Test test) const {
  const auto found = make<List<Ref<BaseItemInfo>>>();
  for (const auto& entry : cells_)
    if (const auto stack = entry.value; stack && test(*stack)) found->items.push_back(stack);
  return found;
}

Ref<BaseItemInfo> BagData::GetItemInfo(int32_t position) const {
  SCRIPTED(GetItemInfo, position);
  return cells_.get(position);
}

Ref<BaseItemInfo> BagData::GetItemInfoByItemId(int32_t itemId) const {
  SCRIPTED(GetItemInfoByItemId, itemId);
  for (const auto& [cell, stack] : cells_)
    if (stack && stack->Id() == itemId) return stack;
  return nullptr;
}

Ref<ById<Ref<BaseItemInfo>>> BagData::GetAllItemInfo() const {
  SCRIPTED(GetAllItemInfo);
  const auto copy = make<ById<Ref<BaseItemInfo>>>();
  // The map is a copy, but its stacks are the bag's own.
  for (const auto& [cell, stack] : cells_)
    if (stack) copy->entries.add(cell, stack);
  return copy;
}

ItemStacks BagData::GetAllItemList() const {
  SCRIPTED(GetAllItemList);
  return select([](auto&) { return true; });
}

ItemStacks BagData::GetAllItemInfoList() const {
  SCRIPTED(GetAllItemInfoList);
  return GetAllItemList();
}

ItemStacks BagData::GetItemInfoListBySecector(const Selector& selector) const {
  SCRIPTED(GetItemInfoListBySecector, selector);
  return select([&](auto& stack) { return selector(&stack); });
}

ItemStacks BagData::GetItemInfoList(int32_t itemId) const {
  SCRIPTED(GetItemInfoList, itemId);
  return select([&](auto& stack) {
    // A bound stack passes only if it is broken or IsEquipedCombineItem accepts its id; an unbound
    // one passes in any case.
    return stack.Id() == itemId && (item_helper::IsEquipedCombineItem(itemId) || stack.isBroken() || !stack.IsBind());
  });
}

ItemStacks BagData::GetTypeItemInfo(int32_t itemType) const {
  SCRIPTED(GetTypeItemInfo, itemType);
  return select([&](auto& stack) { return stack.Type() == itemType; });
}

ItemStacks BagData::GetTypeItemInfoByItemTypeSet(const std::vector<int32_t>& itemType) const {
  SCRIPTED(GetTypeItemInfoByItemTypeSet, itemType);
  return select([&](auto& stack) { return GameData::holds(itemType, stack.Type()); });
}

ItemStacks BagData::GetSubTypeItems(int32_t subType) const {
  SCRIPTED(GetSubTypeItems, subType);
  return select([&](auto& stack) { return isOfSubType(stack, subType); });
}

ItemStacks BagData::GetSubTypeItemsBySubTypes(const std::vector<int32_t>& subTypes) const {
  SCRIPTED(GetSubTypeItemsBySubTypes, subTypes);
  // A 0 here means no filter, whereas GetSubTypeItems(0) gives just the stacks of subtype 0 or
  // without ItemData.
  if (subTypes.empty() || GameData::holds(subTypes, 0)) return GetAllItemList();
  return select([&](auto& stack) {
    return std::ranges::any_of(subTypes, [&](int32_t subType) { return isOfSubType(stack, subType); });
  });
}

bool BagData::HasSubTypeItems(int32_t subType) const {
  SCRIPTED(HasSubTypeItems, subType);
  return GetSubTypeItems(subType)->size() > 0;
}

// ---- counts

template<class Test> int64_t BagData::count(int32_t itemId, Test test) const {
  // Unsigned, as a sum past the limit then wraps instead of being undefined: the largest int64_t
  // plus 1 comes back as the smallest.
  uint64_t sum = 0;  // the server's counts may be anything
  for (const auto& entry : cells_) {
    // The id is compared first, so the test meets stacks of this id alone.
    if (!entry.value || entry.value->Id() != itemId) continue;
    if (const auto stack = entry.value; test(*stack)) sum += uint64_t(stack->StackCount());
  }
  return int64_t(sum);
}

int32_t BagData::GetAllItemCount() const {
  SCRIPTED(GetAllItemCount);
  // May exceed the size of GetAllItemList: three cells with one failed item give 3 against 2.
  return int32_t(cells_.size());
}

int64_t BagData::GetItemNum(int32_t itemId) const {
  SCRIPTED(GetItemNum, itemId);
  return count(itemId, [](auto&) { return true; });
}

int64_t BagData::GetNoBindItemNum(int32_t itemId) const {
  SCRIPTED(GetNoBindItemNum, itemId);
  return count(itemId, [](auto& stack) { return !stack.IsBind(); });
}

int64_t BagData::GetItemNumWithNotForbid(int32_t itemId) const {
  SCRIPTED(GetItemNumWithNotForbid, itemId);
  return count(itemId, [](auto& stack) { return !stack.IsForbid(); });
}

int64_t BagData::GetNum(int32_t itemId) const {
  SCRIPTED(GetNum, itemId);
  // The ids listed here are balances of the player and not stacks, so they need a player in place;
  // any other id is summed over this bag's cells.
  switch (itemId) {
    case 1: return PlayerAvatar::Player()->money_gold;
    case 2: return PlayerAvatar::Player()->money_diamond();
    case 3: return PlayerAvatar::Player()->money_bind_diamond;
    case 7: return PlayerAvatar::Player()->honor_money();
    case 8: return PlayerAvatar::Player()->domain_money;
    case 11: return PlayerAvatar::Player()->scriptNumber("black_market_money");
    case 17: return PlayerAvatar::Player()->scriptNumber("cross_return_money");
    case 18: return PlayerAvatar::Player()->scriptNumber("token_money");
    case 205: return PlayerAvatar::Player()->cast_soul_jade();
    default: return GetItemNum(itemId);
  }
}

// ---- all bags

void BagDataManager::made() {
  // The later types are the scripts' own.
  for (int32_t type : {BagType::ItemBag,
                       BagType::EquipBag,
                       BagType::DepotBag,
                       BagType::RuneBag,
                       BagType::InlayRuneBag,
                       BagType::LotteryDepot,
                       BagType::MythAnimalEquipBag,
                       BagType::SealBag,
                       BagType::InlaySealBag,
                       BagType::HandBookItemBag,
                       BagType::PetEquipBag,
                       BagType::InlayPetEquipBag,
                       BagType::RideEquipBag,
                       BagType::InlayRideEquipBag,
                       BagType::OrnamentBag,
                       BagType::SacredEquipBag,
                       BagType::SacredEquipDressBag,
                       BagType::HolyScarBag,
                       BagType::HolyScarEquipBag,
                       BagType::SoulEquipBag})
    AddBagData(type);
  // By now the bags above exist, and adding one of their types again would throw.
  SCRIPTED_MADE();
}

void BagDataManager::AddBagData(int32_t type) {
  SCRIPTED(AddBagData, type);
  bags_.add(type, make<BagData>(type));
}

Ref<BagData> BagDataManager::GetBagData(int32_t type) const {
  SCRIPTED(GetBagData, type);
  return bags_[type];
}

Ref<BagData> BagDataManager::GetItemBagData() const {
  SCRIPTED(GetItemBagData);
  return GetBagData(BagType::ItemBag);
}

Ref<BagData> BagDataManager::GetMythEquipBagData() const {
  SCRIPTED(GetMythEquipBagData);
  return GetBagData(BagType::MythAnimalEquipBag);
}

int32_t BagDataManager::MaxItemNum() {
  STATIC_GETTER(BagDataManager, MaxItemNum);
  return parse<int32_t>(GameData::global_params_helper::GetGlobalParam(160));
}

Ref<BagData> BagDataManager::ofPlayer(int32_t type) {
  // The leading :: is needed: inside this class the plain name finds the member and not the free
  // template.
  const auto bags = ::ofPlayer<BagDataManager>();
  // A bag made here is not kept: two calls give two bags, and the manager learns nothing of a
  // change to either.
  return bags && bags->bags_.has(type) ? bags->GetBagData(type) : make<BagData>(type);
}
