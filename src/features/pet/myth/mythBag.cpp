/*
 * Shows the beasts' equipment bag as a grid and keeps it current. A bag event for this bag leads
 * to RefreshGrid, which reads all positions anew and hands the list to the scroll view. A cell
 * then draws its own record and asks the virtual comparison() and isGrey() for the arrow and the
 * tint, so a subclass can change the look without touching the drawing.
 */
#include "features/pet/myth/mythBag.h"

#include "events/BagEvents.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "tables/system/global_params_helper.h"
#include "ui/tips/ToolTipsManager.h"

namespace ModuleMythAnimal {

DESCRIBE(MythBagCell, MythBagView, MythArrangeButton)

void MythBagCell::OnCreate() {
  itemGrid_->IsClickable(false);
  itemGrid_->Context = tipContext_;
}

void MythBagCell::Refresh() {
  itemGrid_.show(bool(record()));
  if (record()) itemGrid_->SetItemDataWithBaseItemInfo(record(), isGrey());
  // An empty cell counts as 0, which hides both arrows, so comparison() can rely on a record. A
  // result of 5 shows the increase arrow alone, -5 the reduce arrow alone.
  const int32_t better = record() ? comparison() : 0;
  increaseArrow_.show(*this, better > 0);
  reduceArrow_.show(*this, better < 0);
}

void MythBagCell::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  if (record()) ToolTipsManager::Instance()->ShowItemTip(record(), tipContext_, EquipTipShowType::HaveAndCompare, {});
}

// ---- The bag

void MythBagView::OnCreate() {
  cells_->LayOut(
      {.columns = LEFT_TO_RIGHT_COUNT, .items = BAG_GRID_MAX_COUT, .gapBelow = gapDown_, .gapBeside = gapRight_});
}

void MythBagView::OnEnable() {
  listen(BagEvents::Init, &MythBagView::OnBagInit);
  listen(BagEvents::Update, &MythBagView::OnBagItemUpdate);
}

void MythBagView::OnBagInit(int32_t bagType) {
  SCRIPTED(OnBagInit, bagType);
  if (bagType == BagType::MythAnimalEquipBag) RefreshGrid(true);
}

void MythBagView::OnBagItemUpdate(int32_t bagType, uint32_t gridPosition) {
  SCRIPTED(OnBagItemUpdate, bagType, gridPosition);
  if (bagType == BagType::MythAnimalEquipBag) RefreshGrid(false);
}

void MythBagView::RefreshGrid(bool isReset) {
  SCRIPTED(RefreshGrid, isReset);
  constexpr int32_t kCellsMadeInAFrame = 6;
  const int32_t count = GameData::global_params_helper::GetMaxMythBagCount();
  const auto bag = BagDataManager::ofPlayer(BagType::MythAnimalEquipBag);
  const auto stacks = make<List<Ref<BaseItemInfo>>>();
  // Positions count from 1, so position p lands at index p - 1. The list is as long as the bag's
  // limit, whatever the positions hold.
  for (int32_t position = 1; position <= count; position++) stacks->items.push_back(bag->GetItemInfo(position));
  cells_->SetDataListByType(&cellClass_, stacks, isReset, kCellsMadeInAFrame);
}

}  // namespace ModuleMythAnimal
