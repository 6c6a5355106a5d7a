/*
 * Decides what a cell of the bag or the depot shows and what a click on it does. The state is
 * derived on each call from the cell's place in its list, the count of unlocked cells and the
 * stack at that place, and is not stored. Refresh draws it, and a click works it out again to
 * choose between the unlock offer, the item's tip and nothing. Cells on the bag panel act on a
 * click at once, while those on the depot panel hold it back on a timer, so that a second click
 * can move the stack instead.
 */
#include "items/bag/bagCells.h"

#include "core/attempt.h"
#include "core/ExtensionUtil.h"
#include "items/bag/BagUnlockPopupPanel.h"
#include "items/BagManager.h"
#include "items/kinds/EquipItemInfo.h"
#include "kernel/Method.h"
#include "tables/shop/market_helper.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/ToolTipsManager.h"

namespace ModuleBag {

DESCRIBE(BagCell, BagItemGrid, DepotCell, DepotBagGrid, DepotGrid)

void BagCell::OnCreate() {
  itemGrid_->IsClickable(false);
  itemGrid_->Context = side_.tipContext;
}

int32_t BagCell::unlockedCount() const {
  const auto bags = BagManager::Instance();
  if (side_.bagType == BagType::ItemBag) return bags->GetBagFreeCellCount();
  if (side_.bagType == BagType::DepotBag) return bags->GetDepotFreeCellCount();
  return std::numeric_limits<int32_t>::max();  // no other bag has locked cells
}

int32_t BagCell::GetGridPosition() const {
  SCRIPTED(GetGridPosition);
  return Index + 1;
}

int32_t BagCell::GetGridState() const {
  SCRIPTED(GetGridState);
  // The lock is tested before the stack, so a stack beyond the unlocked count still reads as
  // Locked. With 30 unlocked cells, position 30 is open and 31 is locked.
  if (GetGridPosition() > unlockedCount()) return BagGridState::Locked;
  return record() ? BagGridState::Occupied : BagGridState::Empty;
}

void BagCell::Refresh() {
  SCRIPTED(Refresh);
  using enum EquipItemInfo::Comparison;
  const bool isLocked = GetGridState() == BagGridState::Locked;
  const Ref<BaseItemInfo> stack = isLocked ? nullptr : record();
  // Neither is also what remains if the attempt fails before the comparison is made, so such a
  // cell shows no arrow and does not glow.
  auto comparison = Neither;
  itemGrid_.show(!isLocked);
  // An item with a fault in its rows must not keep the later cells from showing.
  attempt("a cell of the bag", [&] {
    if (!isLocked) itemGrid_->SetItemDataWithBaseItemInfo(stack);
    comparison = EquipItemInfo::compareWithWorn(stack);
  });
  isBetter_ = comparison == Better;
  lock_.show(*this, isLocked);
  increaseArrow_.show(*this, comparison == Better);
  reduceArrow_.show(*this, comparison == Worse);
}

void BagCell::OnGridClick() {
  SCRIPTED(OnGridClick);
  const int32_t state = GetGridState();
  if (state == BagGridState::Locked) UnlockGrid();
  if (state == BagGridState::Occupied) ShowItemTip();
}

void BagCell::ShowItemTip() {
  SCRIPTED(ShowItemTip);
  ToolTipsManager::Instance()->ShowItemTip(record(), side_.tipContext, side_.tipShowType, {});
}

void BagCell::UnlockGrid() {
  SCRIPTED(UnlockGrid);
  const int32_t unlocked = unlockedCount();
  // The last argument counts from the first locked cell up to this one: with 30 unlocked, a click
  // on position 33 asks for 3. Without an offer no popup opens.
  if (const auto offer = BagUnlockPopupWrapper::of(side_.bagType, unlocked, GetGridPosition() - unlocked))
    ExtensionUtil::Show(PanelName::BagUnlockPopup, offer);
}

// ---- on the bag panel

BagItemGrid::BagItemGrid() : BagCell({BagType::ItemBag, PanelName::Bag, EquipTipShowType::HaveAndCompare}) {}

void BagItemGrid::OnCreate() {
  BagCell::OnCreate();
  glowMask_->Init(&itemGrid_.node(), bind(this, &BagItemGrid::RefreshParticle), true);
}

void BagItemGrid::Refresh() {
  SCRIPTED(Refresh);
  // RefreshParticle answers from isBetter_, which the base sets here, so the mask is updated only
  // afterwards.
  BagCell::Refresh();
  glowMask_->UpdateMaskEffect();
}

bool BagItemGrid::RefreshParticle() const {
  SCRIPTED(RefreshParticle);
  return isBetter_;
}

bool BagItemGrid::IsItemCanSell() const {
  SCRIPTED(IsItemCanSell);
  if (!record() || record()->IsBind()) return false;
  const auto piece = cast<EquipItemInfo>(record());
  // Strengthened pieces and pieces with gems are refused. Other items skip this test and need only
  // be unbound and have a trade id.
  if (piece && (piece->StrengthenLevel() != 0 || !piece->AttatchGemList().empty())) return false;
  return GameData::market_helper::GetTradeIdByItemId(record()->Id()) != 0;
}

void BagItemGrid::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  OnGridClick();
}

// ---- on the depot panel

DepotBagGrid::DepotBagGrid() : DepotCell({BagType::ItemBag, PanelName::DepotBag, EquipTipShowType::Have}) {}
DepotGrid::DepotGrid() : DepotCell({BagType::DepotBag, PanelName::Depot, EquipTipShowType::Have}) {}

void DepotCell::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  // The exchange sets the flag and tells whether it was set before. The first click therefore only
  // starts the timer, and a second one that comes before it fires goes on to the move.
  if (!std::exchange(isWaiting_, true)) return startTimer(delayTime, 0, &DepotCell::onSingleClick);
  CancelClickDelayTimer();
  // A double click on a locked or empty cell does nothing; the unlock offer comes only from a
  // single click.
  if (GetGridState() != BagGridState::Occupied) return;
  BagManager::Instance()->RequestMoveItem(side_.bagType, record()->GridPosition(), record()->Id(),
                                          record()->StackCount());
}

void DepotCell::onSingleClick() {
  isWaiting_ = false;
  OnGridClick();
}

void DepotCell::CancelClickDelayTimer() {
  SCRIPTED(CancelClickDelayTimer);
  // Cleared together with the timer, or the next click would count as the second of a pair.
  // OnDisable relies on this too, so that a hidden cell opens no tip later.
  isWaiting_ = false;
  stopTimer(&DepotCell::onSingleClick);
}

}  // namespace ModuleBag
