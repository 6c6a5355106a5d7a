/*
 * Turns notices of gained items into tips, popups and panels, and keeps a list of items the player
 * should be reminded to use. A gain enters through ItemGainResp or ItemGainResp2; gains from using
 * an item go to ItemUseResp, the others to present, which picks the form by the style of the
 * reason. Reminders enter through CacheNoticeItem, wait in _noticeDic and are counted afresh from
 * the bag by GetFirstNoticeItem. OnLeaveWorld drops the queue, the reminders and the list of muted
 * items held in memory.
 */
#include "ui/tips/ItemGainNoticeManager.h"

#include "common/TessikUtils.h"
#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "core/reason_config.h"
#include "items/BagData.h"
#include "items/BaseItemInfo.h"
#include "items/gain/ItemGainUseContinueDataWrapper.h"
#include "items/itemCreators.h"
#include "items/itemTypes.h"
#include "kernel/Method.h"
#include "protocol/TessikProtoUtils.h"
#include "script/KCompUtil.h"
#include "script/lua/Lua.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "storage/remembered/LocalName.h"
#include "tables/basic/iconTables.h"
#include "tables/item/itemTables.h"
#include "tables/system/global_params_helper.h"
#include "tables/system/platformTables.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoUtil.h"

DESCRIBE(ItemGainNoticeManager)

namespace {

// The last decimal digit holds the binding: item 5001 gives 50010 unbound and 50011 bound, so both
// can wait side by side.
int64_t reminderKeyOf(int64_t itemId, bool isBound) { return itemId * 10 + isBound; }

// Experience and gold are worth what they were when he gained them: some panels show them later, at another level.
ItemStacks rewardsOf(const PbItemNotice& notice) {
  const auto stacks = make<ItemStacks::Target>();
  for (const auto& item : notice.rwd_items) {
    const auto stack = ItemInfoCreator::CreateItemInfoByPbItem(item);
    if (!stack) continue;
    // Not idle: it writes the count as read now back into the stack, so that later reads don't
    // work it out anew.
    stack->StackCount(stack->StackCount());
    stacks->items.push_back(stack);
  }
  return stacks;
}

// 0 for a reason without one.
int32_t popupStyleOf(const PbItemNotice& notice) {
  // A missing row is logged and becomes 0, for which present shows nothing.
  const auto row = GameData::channel::table[int32_t(notice.reason)];
  if (!row) LoggerHelper::Error(fmt("获得物品提示方式配置表(channel.xml)未配置{0}渠道的提示方式", notice.reason));
  return row ? row->item_popupstyle() : 0;
}

int32_t reminderTypeOf(const BaseItemInfo& stack) {
  const auto row = GameData::item_use_notice::table[stack.Id()];
  return row ? row->type() : 0;
}
}  // namespace

// ---- Gains

void ItemGainNoticeManager::ItemGainResp(const Ref<PbItemNotice>& notice) {
  SCRIPTED(ItemGainResp, notice);
  if (notice->reason == reason_config::USE_ITEM_GAIN) return ItemUseResp(notice);
  ProcessNotice(notice);
  // Reasons named in the global parameters get no popup for rare items; a gain from using an item
  // has already left above.
  if (GameData::global_params_helper::GetRareNotReason(int32_t(notice->reason))) return;
  for (const auto& item : std::vector<Ref<PbItem>>(notice->rwd_items))
    if (const auto rare = SystemInfoUtil::RareNoticeOf(int32_t(item->item_id)))
      ExtensionUtil::Show(PanelName::ItemGetPopUps, std::vector<int32_t>{*rare, int32_t(item->item_id)});
}

void ItemGainNoticeManager::ItemGainResp2(const std::string& className, const Bytes& bytes) {
  SCRIPTED(ItemGainResp2, className, bytes);
  if (!KCompUtil::GetType(className)) return LoggerHelper::Error("className:" + className);
  const auto notice = TessikProtoUtils::ParseProto<PbItemNotice>(bytes);
  if (notice->reason == reason_config::USE_ITEM_GAIN) return ItemUseResp(notice);
  // On this path the styles 6 and 7 show nothing, and rare items get no popup of their own.
  if (const int32_t style = popupStyleOf(*notice); style <= 5) present(style, notice);
}

void ItemGainNoticeManager::ProcessNotice(const Ref<PbItemNotice>& notice) {
  SCRIPTED(ProcessNotice, notice);
  present(popupStyleOf(*notice), notice);
}

void ItemGainNoticeManager::present(int32_t style, const Ref<PbItemNotice>& notice) {
  switch (style) {
    case 1: return PopupItemGainFloatTips(notice);
    case 2: return ExtensionUtil::Show(PanelName::ItemGainCurrency, rewardsOf(*notice));
    case 3:
    // Queued before the panel is shown, so the notice is there when the panel opens.
    case 5: ItemGainSingleCacheQueue.push_back(notice); return ExtensionUtil::Show(PanelName::ItemGainSingle);
    case 4: return PopupItemGainPanel(notice);
    case 6: return PopupItemGainFloat(notice);
    case 7: return ExtensionUtil::Show(PanelName::ItemGainMultipleFast, notice);
  }
}

void ItemGainNoticeManager::PopupItemGainFloatTips(const Ref<PbItemNotice>& notice) {
  SCRIPTED(PopupItemGainFloatTips, notice);
  constexpr int32_t kGainTip = 3029;
  const ItemStacks rewards = rewardsOf(*notice);
  // Only an is_show of 1 silences an item; one without a row in the table is shown.
  for (const auto& stack : *rewards)
    if (const auto row = GameData::item_common_extent::table[stack->Id()]; !row || row->is_show() != 1)
      TessikUtils::FloatTips(kGainTip, stack->ColorName(), stack->StackCount());
}

// The scripts may supply it.
void ItemGainNoticeManager::PopupItemGainPanel(const Ref<PbItemNotice>& notice) {
  SCRIPTED(PopupItemGainPanel, notice);
}

// Experience and gold that monsters drop are left out.
void ItemGainNoticeManager::PopupItemGainFloat(const Ref<PbItemNotice>& notice) {
  SCRIPTED(PopupItemGainFloat, notice);
  const ItemStacks rewards = rewardsOf(*notice);
  if (notice->reason == reason_config::COPY_MONSTER_DROP_GAIN)
    std::erase_if(rewards->items, [](const auto& stack) { return stack->Id() == 61 || stack->Id() == 1; });
  ExtensionUtil::Show(PanelName::ItemGainFloat, rewards);
}

void ItemGainNoticeManager::ItemUseResp(const Ref<PbItemNotice>& notice) {
  SCRIPTED(ItemUseResp, notice);
  auto canGoOn = [](const Ref<BaseItemInfo>& stack) {
    return stack && stack->CanGoonUse() && stack->StackCount() >= 1;
  };
  auto next = BagDataManager::ofPlayer(BagType::ItemBag)->GetItemInfo(int32_t(notice->cell_idx));
  // If cell 0 holds nothing to go on with, org_item is looked up in the whole bag. Any other index
  // gets no second try, and ItemGainMultiple shows the gain instead.
  if (!canGoOn(next) && notice->cell_idx == 0 && notice->org_item) next = GetItemInfoByBind(notice->org_item);
  if (!canGoOn(next)) return ExtensionUtil::Show(PanelName::ItemGainMultiple, notice);
  const auto offer = make<ItemGainUseContinueDataWrapper>();
  offer->itemUseData = next;
  offer->rewardList = rewardsOf(*notice)->items;
  ExtensionUtil::Show(PanelName::ItemGainUseContinue, offer);
}

// All of that item in the bag that are bound like it, as one stack.
Ref<BaseItemInfo> ItemGainNoticeManager::GetItemInfoByBind(const Ref<PbItem>& item) const {
  SCRIPTED(GetItemInfoByBind, item);
  const auto merged = make<PbItem>();
  merged->item_id = item->item_id;
  merged->is_bind = item->is_bind;
  const ItemStacks stacks = BagDataManager::ofPlayer(BagType::ItemBag)->GetAllItemInfoList();
  // Any is_bind other than 1 counts as unbound. Without a match the count stays 0, by which the
  // callers see that the item is gone.
  for (const auto& stack : *stacks)
    if (stack->Id() == int32_t(item->item_id) && stack->IsBind() == (item->is_bind == 1))
      merged->item_cnt += stack->StackCount();
  return ItemInfoCreator::CreateItemInfoByPbItem(merged);
}

void ItemGainNoticeManager::CloseItemGainCurrency() {
  SCRIPTED(CloseItemGainCurrency);
  ExtensionUtil::Close(PanelName::ItemGainCurrency);
}

bool ItemGainNoticeManager::OnlyContainOneCurrency(const std::vector<Ref<BaseItemInfo>>& list) const {
  SCRIPTED(OnlyContainOneCurrency, list);
  // An empty list gives false and a single entry true, whatever its type. Longer lists need the
  // same currency throughout: two stacks of one currency pass, two different currencies do not.
  if (list.size() < 2) return list.size() == 1;
  return std::ranges::all_of(
      list, [&](const auto& stack) { return stack->Type() == BagItemType::Currency && stack->Id() == list[0]->Id(); });
}

// ---- Reminders

void ItemGainNoticeManager::AddToItemBag(const Ref<PbItem>& item) {
  SCRIPTED(AddToItemBag, item);
  CacheNoticeItem(item);
}

void ItemGainNoticeManager::CacheNoticeItem(const Ref<PbItem>& item) {
  SCRIPTED(CacheNoticeItem, item);
  const Callback<bool(int32_t)> mayUse(script::lua().globals().function("item_helper.IsMeetUseLimit"));
  const auto stack = ItemInfoCreator::CreateItemInfoByPbItem(item);
  // Without the script function no reminder is added. Added or not, the panel is then set to the
  // first reminder that still holds, or closed, so a call also refreshes what is shown.
  if (stack && stack->UseType() == ItemUseType::NoticeUse && mayUse && mayUse(stack->Id()))
    _noticeDic.set(reminderKeyOf(stack->Id(), stack->IsBind()), item);
  if (const auto first = GetFirstNoticeItem())
    ExtensionUtil::Show(PanelName::ItemUse, first);
  else
    ExtensionUtil::Close(PanelName::ItemUse);
}

Ref<BaseItemInfo> ItemGainNoticeManager::GetFirstNoticeItem() {
  SCRIPTED(GetFirstNoticeItem);
  while (_noticeDic.size() > 0) {
    // The entry is copied out, so key and item outlive the removal below. An item that has left
    // the bag is dropped here and the next is tried; the count returned is the one in the bag now,
    // not the one of the reminder.
    const auto [key, item] = *_noticeDic.begin();
    if (const auto merged = GetItemInfoByBind(item); merged->StackCount() > 0) return merged;
    _noticeDic.remove(key);
  }

  return nullptr;
}

void ItemGainNoticeManager::RemoveNoticeItem(const Ref<BaseItemInfo>& item) {
  SCRIPTED(RemoveNoticeItem, item);
  _noticeDic.remove(reminderKeyOf(item->Id(), item->IsBind()));
}

void ItemGainNoticeManager::CheckUseNotice() {
  SCRIPTED(CheckUseNotice);
  constexpr int32_t kOneByOne = 1, kTogether = 2;
  const ItemStacks stacks = BagDataManager::ofPlayer(BagType::ItemBag)->GetAllItemInfoList();
  std::vector<Ref<BaseItemInfo>> together;
  // Items of type 1 are fed one by one into the ItemUse reminders, where the list of muted items
  // is not asked; those of type 2 are gathered for one panel, without the muted ones.
  for (const auto& stack : *stacks) {
    const int32_t type = reminderTypeOf(*stack);
    if (type == kOneByOne) CacheNoticeItem(stack->CellItem->item_data);
    if (type == kTogether && !ExtensionUtil::Contains(NoUseNoticeItemIdList(), stack->Id())) together.push_back(stack);
  }

  if (!together.empty()) ExtensionUtil::Show(PanelName::ItemUseMulti, together);
}

Ref<List<int32_t>> ItemGainNoticeManager::NoUseNoticeItemIdList() {
  GETTER(NoUseNoticeItemIdList);
  // Read from the cache on first use; if nothing is stored there, an empty list takes its place,
  // so that the callers need no null check.
  if (!_noUseNoticeItemIdList)
    _noUseNoticeItemIdList = LocalCacheHelper::Read<List<int32_t>>(LocalName::ItemUseMultiNotice);
  if (!_noUseNoticeItemIdList) _noUseNoticeItemIdList = make<List<int32_t>>();
  return _noUseNoticeItemIdList;
}

void ItemGainNoticeManager::AddNoUseNoticeItem(int32_t itemId) {
  SCRIPTED(AddNoUseNoticeItem, itemId);
  NoUseNoticeItemIdList()->items.push_back(itemId);
  // Saved at once, so the choice outlasts OnLeaveWorld, which clears only the copy in memory.
  LocalCacheHelper::Write(LocalName::ItemUseMultiNotice, _noUseNoticeItemIdList, 0, 0);
}

void ItemGainNoticeManager::RemoveNoUseNoticeItem(int32_t itemId) {
  SCRIPTED(RemoveNoUseNoticeItem, itemId);
  if (const int32_t at = ExtensionUtil::IndexOf(NoUseNoticeItemIdList(), itemId); at >= 0)
    _noUseNoticeItemIdList->removeAt(at);
  LocalCacheHelper::Write(LocalName::ItemUseMultiNotice, _noUseNoticeItemIdList, 0, 0);
}

void ItemGainNoticeManager::OnLeaveWorld() {
  SCRIPTED(OnLeaveWorld);
  ItemGainSingleCacheQueue.clear();
  _noticeDic.clear();
  // Null, not empty: the next use then reads the saved list again.
  _noUseNoticeItemIdList = nullptr;
}
