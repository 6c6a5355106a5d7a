/*
 * Runs the sale pop-up: OnShow takes the list of stacks, pads it to a full set of cells and adds
 * up the price. entries_ is the shared state, with one entry for each cell and null for an empty
 * one. A tap empties its entry and asks for the sale of that stack; the confirm button sends the
 * whole list and closes the panel.
 */
#include "items/bag/BagSellPopupPanel.h"

#include "features/functions/function_helper.h"
#include "items/BagManager.h"
#include "kernel/Method.h"
#include "ui/panels/PanelName.h"

namespace ModuleBag {

DESCRIBE(BagSellItemGrid, BagSellPopupPanel)

void BagSellItemGrid::OnCreate() {
  node().isFinal = true;
  itemGrid_->IsClickable(false);
  itemGrid_->Context = PanelName::BagSellPopup;
}

void BagSellPopupPanel::OnCreate() {
  cancelAutoSell_.show(false);
  list_->onItemClicked.AddListener(bind(this, &BagSellPopupPanel::OnItemClick));
}

void BagSellPopupPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  entries_ = data.to<std::vector<Ref<BaseItemInfo>>>();
  SetScollEnable(entries_.size() > SHOW_FIXED_GRID);
  RefreshGridData();
  RefreshSellPrice();
  BasePanel::OnShow(data);
}

void BagSellPopupPanel::SetScollEnable(bool enable) {
  SCRIPTED(SetScollEnable, enable);
  scrollView_->ScrollRect()->vertical = enable;
}

void BagSellPopupPanel::RefreshGridData() {
  SCRIPTED(RefreshGridData);
  constexpr int32_t kCellsMadeInAFrame = 6;
  // Short lists are padded with nulls, so 12 stacks give 30 cells, 18 of them empty; 31 stay 31
  // and scroll.
  if (entries_.size() < SHOW_FIXED_GRID) entries_.resize(SHOW_FIXED_GRID);
  list_->Fill<BagSellItemGrid>(entries_, kCellsMadeInAFrame);
}

void BagSellPopupPanel::RefreshSellPrice() {
  SCRIPTED(RefreshSellPrice);
  int64_t total = 0;
  for (const auto& stack : std::vector(entries_)) {
    const ItemPrice price = stack ? stack->SellPrice() : nullptr;
    // Padding, sold stacks and stacks without a price add nothing.
    if (!price || price->size() == 0) continue;
    const auto [currency, amount] = *price->begin();
    if (!std::exchange(hasCurrency_, true)) price_->SetInfo(currency);
    total += amount;
  }
  price_->SetNum(total);
}

void BagSellPopupPanel::OnItemClick(KList* list, KListItemBase* item) {
  SCRIPTED(OnItemClick, list, item);
  if (size_t(item->Index) >= entries_.size()) return;
  // The entry is emptied as it is read, so a second tap on the cell finds null and requests
  // nothing, and the total below leaves the stack out.
  if (const auto stack = std::exchange(entries_[item->Index], nullptr))
    BagManager::Instance()->RequestSellItem(stack->GridPosition(), stack->Id(), stack->StackCount());
  item->Data({});
  RefreshSellPrice();
}

void BagSellPopupPanel::OnConfirmSellButtonClick() {
  SCRIPTED(OnConfirmSellButtonClick);
  // The list still holds the nulls of empty and sold cells.
  BagManager::Instance()->RequestOneKeySell(entries_);
  ClosePanel();
}

void BagSellPopupPanel::ShowSetting() {
  SCRIPTED(ShowSetting);
  constexpr int32_t kAutoSellSettings = 159;
  ClosePanel();
  GameData::navigate(kAutoSellSettings);
}

}  // namespace ModuleBag
