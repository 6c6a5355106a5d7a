/*
 * Fills a scrolling grid with an entry for each cell that the bag or the depot can have, and fills
 * it again when the bag or the player's unlocked count changes. The three views share this code
 * and differ only in the bag type, cell class and capacity that their constructors pass. Enabling
 * a view subscribes it and then makes the first fill, which resets the list as OnBagInit does;
 * later changes refresh it without a reset.
 */
#include "items/bag/bagGridViews.h"

#include "events/BagEvents.h"
#include "items/bag/bagCells.h"
#include "kernel/Method.h"
#include "tables/system/global_params_helper.h"
#include "ui/widgets/watchPlayer.h"

namespace ModuleBag {

using GameData::global_params_helper;

DESCRIBE(BagGridView, DepotBagView, DepotGridView)

BagGridView::BagGridView() : BagGridView(BagType::ItemBag, typeOf<BagItemGrid>(), 42) {}
DepotBagView::DepotBagView() : BagGridView(BagType::ItemBag, typeOf<DepotBagGrid>(), 42) {}
DepotGridView::DepotGridView() : BagGridView(BagType::DepotBag, typeOf<DepotGrid>(), 48) {}

void BagGridView::OnCreate() {
  // With six columns, a capacity of 42 makes seven rows and one of 48 makes eight.
  cells_->LayOut({.columns = LEFT_TO_RIGHT_COUNT, .items = capacity_, .gapBelow = 5, .gapBeside = 5});
}

void BagGridView::OnEnable() {
  watchPlayer(*this, bagType_ == BagType::DepotBag ? "warehouse_unlock_count" : "common_unlock_count",
              bind(this, &BagGridView::UnlockGridNumChange));
  listen(BagEvents::Init, &BagGridView::OnBagInit);
  listen(BagEvents::Update, &BagGridView::OnBagItemUpdate);
  RefreshGrid(true);
}

void BagGridView::OnBagInit(int32_t bagType) {
  SCRIPTED(OnBagInit, bagType);
  if (bagType == bagType_) RefreshGrid(true);
}

void BagGridView::OnBagItemUpdate(int32_t bagType, uint32_t gridPosition) {
  SCRIPTED(OnBagItemUpdate, bagType, gridPosition);
  // The two sides of the depot panel hear the same events, so each drops those of the other bag.
  // The position is not used: the whole list is set again.
  if (bagType == bagType_) RefreshGrid(false);
}

void BagGridView::UnlockGridNumChange() {
  SCRIPTED(UnlockGridNumChange);
  RefreshGrid(false);
}

void BagGridView::RefreshGrid(bool isReset) {
  SCRIPTED(RefreshGrid, isReset);
  constexpr int32_t kCellsMadeInAFrame = 6;
  cells_->SetDataListByType(&cellClass_, GetItemBagAllItemInfoArray(), isReset, kCellsMadeInAFrame);
}

ItemStacks BagGridView::GetItemBagAllItemInfoArray() const {
  SCRIPTED(GetItemBagAllItemInfoArray);
  const int32_t count = bagType_ == BagType::DepotBag ? global_params_helper::GetDepotMaxCellCount()
                                                      : global_params_helper::GetBagMaxCellCount();
  const auto bag = BagDataManager::ofPlayer(bagType_);
  const auto cells = make<List<Ref<BaseItemInfo>>>();
  // Empty positions are pushed as null and must stay in the list: entry 0 is position 1, and
  // BagCell::GetGridPosition derives the position from the index in the same way.
  for (int32_t position = 1; position <= count; position++) cells->items.push_back(bag->GetItemInfo(position));
  return cells;
}

}  // namespace ModuleBag
