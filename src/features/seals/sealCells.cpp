/*
 * Draws the bag of seals cell by cell and marks the seals worth wearing. SealGridView turns the
 * bag into a list with one entry per cell, through cellsOf, and fills it again on bag events. Each
 * SealGridItem then compares its seal with the worn one and with its rivals in the bag, to decide
 * on the arrow and the glow. A change of level refreshes the items as well, since it changes what
 * may be worn.
 */
#include "features/seals/sealCells.h"

#include "events/BagEvents.h"
#include "features/seals/SealDataManager.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "tables/system/global_params_helper.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/ToolTipsManager.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleSeals {

using Modules::Data::SealType;

DESCRIBE(SealGridItem, SealGridView)

// ---- A cell

void SealGridItem::OnCreate() {
  // The grid inside takes no clicks, so that the cell handles them itself in OnPointerClick.
  _itemGrid->IsClickable(false);
  _itemGrid->Context = PanelName::Seals;
  // RefreshParticle is handed over as the callback that plays or stops the glow and tells whether
  // it is on.
  _maskEffectItem->Init(&node(), bind(this, &SealGridItem::RefreshParticle), true);
}

void SealGridItem::OnEnable() { keepCurrent(this, {"level"}, &SealGridItem::Refresh); }

// A seal that requires exactly the player's level may be worn.
static bool mayWear(const SealItemInfo& seal) { return seal.UsageLevelRequired() <= PlayerAvatar::Player()->level(); }

// Would it better its slot?
static bool isBetterThanWorn(const SealItemInfo& seal) {
  if (seal.IsForbid() || seal.SubType() == SealType::crystal || !mayWear(seal)) return false;
  // The worn bag is looked up by subtype, as each slot holds one kind of seal.
  const auto worn = cast<SealItemInfo>(BagDataManager::ofPlayer(BagType::InlaySealBag)->GetItemInfo(seal.SubType()));
  // An empty slot is bettered by any seal that got this far. Otherwise the score must be higher;
  // an equal one earns no arrow.
  return !worn || worn->Score() < seal.Score();
}

static bool isBestOfBag(const SealItemInfo& seal) {
  const auto rivals = BagDataManager::ofPlayer(BagType::SealBag)->GetSubTypeItems(seal.SubType());
  return std::ranges::none_of(rivals->items, [&](const Ref<BaseItemInfo>& stack) {
    const auto rival = cast<SealItemInfo>(stack);
    // Rivals that he can't wear yet don't count. Of scores 100, 100 and 120, with the last above
    // his level, both of 100 are best, as a tie beats neither.
    return rival->Score() > seal.Score() && mayWear(*rival);
  });
}

void SealGridItem::Refresh() {
  SCRIPTED(Refresh);
  const auto seal = cast<SealItemInfo>(record());
  // An empty cell has no record, so the seal is tested before it is compared.
  const bool isBetter = seal && isBetterThanWorn(*seal);
  _itemGrid.show(bool(seal));
  if (seal) _itemGrid->SetItemDataWithBaseItemInfo(seal);
  _increaseArrow.show(isBetter);
  _reduceArrow.show(false);
  // isBetter already means that there is a seal, so it may be dereferenced here.
  _isShowPartical = isBetter && isBestOfBag(*seal);
  // Comes last, because RefreshParticle reads _isShowPartical.
  _maskEffectItem->UpdateMaskEffect();
}

bool SealGridItem::RefreshParticle() {
  SCRIPTED(RefreshParticle);
  if (_isShowPartical)
    _increaseParticle->Play(true, true);
  else
    _increaseParticle->Stop();
  return _isShowPartical;
}

void SealGridItem::OnGridClick() {
  SCRIPTED(OnGridClick);
  // A click on an empty cell shows nothing.
  if (record()) ToolTipsManager::Instance()->ShowItemTip(record(), PanelName::Seals);
}

void SealGridItem::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  OnGridClick();
}

// ---- The bag

bool isOfSeals(int32_t bagType) { return bagType == BagType::SealBag || bagType == BagType::InlaySealBag; }

ItemStacks cellsOf(const ItemStacks& seals, int32_t count, int32_t lastCell) {
  // Works on the list it is given and returns that same list. Sorting comes first, before any
  // entry is set to null.
  Modules::Data::sortByStairs(seals);
  // Cells count from 1. A seal outside 1 to lastCell becomes null at its sorted place, and the
  // others don't move up. With seals in cells 2, 5 and 1, a lastCell of 3 and a count of 4, the
  // one from cell 5 turns null and one more null is added at the end.
  for (auto& seal : *seals)
    if (seal->GridPosition() < 1 || seal->GridPosition() > lastCell) seal = nullptr;
  // Fills up with nulls or cuts off at count. A negative count becomes 0, as it would turn into a
  // huge size_t.
  seals->items.resize(size_t(std::max(count, 0)));
  return seals;
}

void SealGridView::OnEnable() {
  listen(BagEvents::Init, &SealGridView::OnBagInit);
  listen(BagEvents::Update, &SealGridView::OnBagItemUpdate);
  RefreshGrid(true);
}

void SealGridView::OnBagInit(int32_t bagType) {
  SCRIPTED(OnBagInit, bagType);
  // A bag that is loaded anew starts from the top, while the updates below keep the place.
  if (bagType == BagType::SealBag) RefreshGrid(true);
}

void SealGridView::OnBagItemUpdate(int32_t bagType) {
  SCRIPTED(OnBagItemUpdate, bagType);
  if (isOfSeals(bagType)) RefreshGrid(false);  // what he wears decides which arrows are shown
}

void SealGridView::RefreshGrid(bool isReset) {
  SCRIPTED(RefreshGrid, isReset);
  constexpr int32_t kCellsMadeInAFrame = 6;
  _gridScrollView->SetDataList<SealGridItem>(GetSealItemInfoArray(), isReset, kCellsMadeInAFrame);
}

ItemStacks SealGridView::GetSealItemInfoArray() const {
  SCRIPTED(GetSealItemInfoArray);
  const int32_t size = GameData::global_params_helper::GetMaxSealGridNum();
  // The size of the bag serves twice: as the number of entries and as the last cell that is valid.
  return cellsOf(BagDataManager::ofPlayer(BagType::SealBag)->GetAllItemList(), size, size);
}

}  // namespace ModuleSeals
