/*
 * Sends the player's item requests to the server and works out which stacks qualify for bulk sale,
 * devouring or resolving. Most requests pass their arguments straight to RpcCall and change no bag
 * here. A use can pass through two questions first: RequestUseItem may offer to buy what is
 * missing, then ConfirmUse may ask about the cost of the use, and the request goes out after that.
 * The list methods each run a source list through the matching Can... test, so the list and the
 * test for a single stack agree.
 */
#include "items/BagManager.h"

#include "core/action_config.h"
#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "core/LuaTable.h"
#include "events/BagEvents.h"
#include "events/EventDispatcher.h"
#include "features/mall/MallDataManager.h"
#include "features/pet/PetDataManager.h"
#include "features/seals/SealDataManager.h"
#include "items/itemRules.h"
#include "items/kinds/EquipItemInfo.h"
#include "items/kinds/seals.h"
#include "script/callOn.h"
#include "script/ScriptTable.h"
#include "tables/item/item_helper.h"
#include "tables/rules.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/questions.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Mgr {
using GameData::global_params_helper;
using GameData::item_helper;

DESCRIBE(BagManager)

float BagManager::LastArrangeTime() const {
  GETTER(LastArrangeTime);
  return lastArrangeTime_;
}

// The time is stored before the event goes out, because listeners such as ArrangeButton::CheckInCd
// read it back at once. In the other order they would still see the old time and not begin to cool
// down.
void BagManager::LastArrangeTime(float time) {
  SETTER(LastArrangeTime, time);
  lastArrangeTime_ = time;
  EventDispatcher::TriggerEvent(BagEvents::BagArrangeEnterCd);
}

// ---- requests

void BagManager::RequestInitPkgData() {
  SCRIPTED(RequestInitPkgData);
  const auto scripts = newScriptObject("LuaBagManager");
  // Without the script object or its function nothing is requested.
  if (const auto ask = scripts ? scripts->function("S_RequestInitPkgData") : nullptr) ask->call({});
}

void BagManager::RequireBagData(int32_t bagType) {
  SCRIPTED(RequireBagData, bagType);
  RpcCall(ACTION_PKG_DATAS_REQ, {bagType});
}

void BagManager::RequestArrangeBag(int32_t bagType) {
  SCRIPTED(RequestArrangeBag, bagType);
  RpcCall(ACTION_SORT_PKG_REQ, {bagType});
}

void BagManager::RequestSellItem(int32_t gridPosition, int32_t itemId, int64_t sellCount) {
  SCRIPTED(RequestSellItem, gridPosition, itemId, sellCount);
  RpcCall(ACTION_SELL_ITEMS_REQ, {gridPosition, itemId, sellCount});
}

void BagManager::RequestSplitItem(int32_t gridPosition, int32_t itemId, int64_t splitCount) {
  SCRIPTED(RequestSplitItem, gridPosition, itemId, splitCount);
  RpcCall(ACTION_SPLIT_ITEMS_REQ, {gridPosition, itemId, splitCount});
}

// Unlike a sale or a split, a move names the bag, since it can start from the item bag or from the
// depot.
void BagManager::RequestMoveItem(int32_t bagType, int32_t gridPosition, int32_t itemId, int64_t moveCount) {
  SCRIPTED(RequestMoveItem, bagType, gridPosition, itemId, moveCount);
  RpcCall(ACTION_MOVE_ITEMS_REQ, {bagType, gridPosition, itemId, moveCount});
}

void BagManager::RequestUnlockGrid(int32_t bagType, int32_t gridPosition) {
  SCRIPTED(RequestUnlockGrid, bagType, gridPosition);
  RpcCall(ACTION_UNLOCK_CELL_REQ, {bagType, gridPosition});
}

// The server gets a table from cell to item id and no counts. An empty list, or one with nothing
// but null entries, sends no request.
void BagManager::RequestOneKeySell(const std::vector<Ref<BaseItemInfo>>& sellItemList) {
  SCRIPTED(RequestOneKeySell, sellItemList);
  const auto itemsByCell = make<LuaTable>();
  for (const auto& stack : sellItemList)
    if (stack) itemsByCell->Add(stack->GridPosition(), stack->Id());
  if (itemsByCell->Count() > 0) RpcCall(ACTION_ONEKEY_SELL_REQ, {itemsByCell});
}

void BagManager::RequestOneKeyMove() {
  SCRIPTED(RequestOneKeyMove);
  RpcCall(ACTION_ONEKEY_TEMP_REQ, {});
}

// The first argument must be the new name. An empty list throws before anything is sent; otherwise
// the whole list goes out, not just the name.
void BagManager::UseChangeNameCardReq(const std::vector<Value>& args) {
  SCRIPTED_STATIC(BagManager, UseChangeNameCardReq, args);
  if (args.empty()) throw IndexError("the new name is missing");
  LoggerHelper::Error("新名字:" + args[0].to<std::string>());
  Requests("change_name_action_req").send(ACTION_CHANGE_NAME, args);
}

// ---- using an item

static void askBeforeSpending(const std::string& question, const BagManager::Action& onYes,
                              const BagManager::Action& onNo) {
  // The cancel handler holds its own copy of onNo, so it does not depend on the caller's reference
  // still being there when the player answers.
  ask({.text = question, .onSure = onYes, .onCancel = [onNo] { onNo.callIfAlive(); }});
}

// The stack is made with count 0 just to read the price of its kind. The result is the amount of
// the first price entry, or 0 when there is no price.
static int64_t buyPriceOf(int32_t itemId) {
  const ItemPrice price = ItemInfoCreator::CreateItemInfo(itemId, 0)->BuyPrice();
  return price && price->size() > 0 ? price->begin()->value : 0;
}

// The price may be null or empty, and both mean that the item can't be bought. Otherwise the first
// entry gives currency and unit price: 4 missing at 250 each are shown as a total of 1000. The
// product is taken unsigned, so an overflow wraps around instead of being undefined.
bool BagManager::offersToBuy(const BaseItemInfo& item, int64_t missing, const Action& onYes, const Action& onNo) {
  constexpr int32_t kBuyMissingText = 3009;
  const ItemPrice price = item.BuyPrice();
  if (!price || price->size() == 0) return false;
  const auto [currency, each] = *price->begin();
  const std::string total = ExtensionUtil::ToShort(int64_t(uint64_t(each) * uint64_t(missing)));
  ofPlayer<MallDataManager>()->UpdateMallData(false);  // it sells at the price that the question names
  // The price lookup captures the id and not the item, which may be a temporary, as it is when
  // RequestUseItem calls. atThisPrice gets both the price named in the question and this way to
  // read it anew.
  askBeforeSpending(ExtensionUtil::ToLanguage(kBuyMissingText, item.Name(), total, item_helper::GetItemName(currency)),
                    atThisPrice(each, [id = item.Id()] { return buyPriceOf(id); }, onYes, onNo), onNo);
  return true;
}

void BagManager::RequestUseItem(int32_t gridPosition, int32_t itemId, int64_t useCount, int32_t bind,
                                const Action& callback, int32_t rewardItemId) {
  SCRIPTED(RequestUseItem, gridPosition, itemId, useCount, bind, callback, rewardItemId);
  // Everything is captured by value and the manager is fetched through Instance(), so this action
  // can run after the method has returned.
  const Action use = [=] { Instance()->ConfirmUse(gridPosition, itemId, useCount, bind, callback, rewardItemId); };
  if (gridPosition != 0 || bind != kAnyOrBought) return use();
  const int64_t owned = itemRules::heldByPlayer(itemId);
  // With 3 owned and 5 wanted, 2 are offered. A negative holding counts as 0, so -1 owned and 5
  // wanted makes 5 missing, not 6. When the item has no price, offersToBuy returns false and the
  // use goes on with the full count.
  if (owned < useCount && offersToBuy(*ItemInfoCreator::CreateItemInfo(itemId, owned),
                                      useCount - std::max<int64_t>(owned, 0), use, callback))
    return;
  use();
}

void BagManager::ConfirmUse(int32_t gridPosition, int32_t itemId, int64_t useCount, int32_t bind,
                            const Action& callback, int32_t rewardItemId) {
  SCRIPTED(ConfirmUse, gridPosition, itemId, useCount, bind, callback, rewardItemId);
  constexpr int32_t kUseCostText = 3031;
  // The callback runs right after the request is sent, without waiting for the server's answer.
  // The reward table always gets one entry, also when rewardItemId is 0.
  const Action use = [=, this] {
    const auto chosenReward = make<LuaTable>();
    chosenReward->Add(rewardItemId, 1);
    RpcCall(ACTION_USE_ITEMS_REQ, {gridPosition, itemId, useCount, bind, chosenReward});
    callback.callIfAlive();
  };
  const auto cost = item_helper::GetUseCost(itemId);
  // No cost entry means no question. Otherwise only the first pair counts: 3 uses at 20 each ask
  // for 60 of keys[0].
  if (!cost || cost->Count() == 0) return use();
  const int64_t total = useCount * cost->values[0];
  askBeforeSpending(ExtensionUtil::ToLanguage(kUseCostText, item_helper::GetItemName(cost->keys[0]), total), use,
                    callback);
}

// ---- questions

static int32_t unlockedCells(int32_t most, int32_t given, uint32_t bought) {
  // The sum is made in 64 bits, since an int32_t plus a uint32_t could leave the 32-bit range, and
  // the cap then brings it back. With at most 200 cells and 50 given, 30 bought make 80 and 180
  // bought make 200.
  return int32_t(std::min<int64_t>(most, int64_t(given) + bought));
}

// The helper's function of the same name gives only the cells that come without buying; the
// player's own unlock count is added to it here.
int32_t BagManager::GetBagFreeCellCount() const {
  SCRIPTED(GetBagFreeCellCount);
  return unlockedCells(global_params_helper::GetBagMaxCellCount(), global_params_helper::GetBagFreeCellCount(),
                       PlayerAvatar::Player()->common_unlock_count);
}

int32_t BagManager::GetDepotFreeCellCount() const {
  SCRIPTED(GetDepotFreeCellCount);
  return unlockedCells(global_params_helper::GetDepotMaxCellCount(), global_params_helper::GetDepotFreeCellCount(),
                       PlayerAvatar::Player()->warehouse_unlock_count);
}

ItemStacks BagManager::GetSellEquipList() const {
  SCRIPTED(GetSellEquipList);
  return GameData::filtered(BagDataManager::ofPlayer(BagType::ItemBag)->GetAllItemList(),
                            [this](const auto& stack) { return CanOneKeySell(stack); });
}

ItemStacks BagManager::GetAutoDevourEquipList() const {
  SCRIPTED(GetAutoDevourEquipList);
  return GameData::filtered(ofPlayer<PetDataManager>()->GetDevourEquipList(),
                            [this](const auto& stack) { return CanAutoDevour(stack); });
}

ItemStacks BagManager::GetAutoResolveSealList() const {
  SCRIPTED(GetAutoResolveSealList);
  return GameData::filtered(ofPlayer<SealDataManager>()->GetResolveSealList(),
                            [this](const auto& stack) { return CanAutoResolve(stack); });
}

// All three conditions must hold: equipment, quality 2 or lower, and a subtype on the configured
// list. Quality 3 is refused whatever its subtype. The subtype comes from ItemData because
// BaseItemInfo has no method for it. The stack must not be null.
bool BagManager::CanOneKeySell(const Ref<BaseItemInfo>& itemInfo) const {
  SCRIPTED(CanOneKeySell, itemInfo);
  constexpr int32_t kBestQuality = 2;
  return itemInfo->Type() == BagItemType::Equip && itemInfo->Quality() <= kBestQuality &&
         GameData::holds(global_params_helper::GetOneKeySellSubtypeList()->items, itemInfo->ItemData->SubType());
}

// The limits of quality and stairs are read from the pet manager at each call, so a changed
// default counts from the next call on.
bool BagManager::CanAutoDevour(const Ref<BaseItemInfo>& itemInfo) const {
  SCRIPTED(CanAutoDevour, itemInfo);
  const auto pets = ofPlayer<PetDataManager>();
  return pets->CanSelectDevour(cast<EquipItemInfo>(itemInfo), pets->DefaultSelectedDevourEquipmentQuality(),
                               pets->DefaultSelectedDevourEquipmentStairs(), 0);
}

// Here the limits are fixed instead: quality 3, and -1 to leave the stair open.
bool BagManager::CanAutoResolve(const Ref<BaseItemInfo>& itemInfo) const {
  SCRIPTED(CanAutoResolve, itemInfo);
  constexpr int32_t kQuality = 3, kAnyStair = -1;
  return ofPlayer<SealDataManager>()->CanSelectResolve(cast<SealItemInfo>(itemInfo), kQuality, kAnyStair);
}

}  // namespace Modules::Mgr
