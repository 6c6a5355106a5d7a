/*
 * Draws the slots for worn seals, lights the effects for filled ranges of slots, and lists the
 * bag's seals for one part. Nothing about the seals is stored here: each redraw reads the player's
 * bags again, so the bag events only have to ask for a redraw. A click on an empty slot with a red
 * dot goes from the icon through SealInlayView to its listeners, with the part as its argument. An
 * icon needs SetData before it follows the bags; one that only gets SetDataWithSuitId stays as
 * that call drew it.
 */
#include "features/seals/SealInlayView.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "events/BagEvents.h"
#include "features/seals/sealCells.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "tables/item/item_helper.h"
#include "ui/kit/eventRows.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/effects/ReorderUISortingOrder.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleSeals {

DESCRIBE(SealInlayIcon, SealInlayView, SealSmallBagView)
OPEN_EVENT(SealInlayIcon, onGridClick);
OPEN_EVENT(SealInlayView, onGridClick);

// ---- A slot

void SealInlayIcon::OnCreate() {
  node().getOrAdd<ReorderUISortingOrder>();  // it lies above the effects that come before it
  _tipImage.show(false);
}

void SealInlayIcon::OnEnable() {
  listen(BagEvents::Init, &SealInlayIcon::OnBagInit);
  listen(BagEvents::Update, &SealInlayIcon::OnBagItemUpdate);
  // The level matters for empty slots: a seal that was too high for the player may become
  // wearable, and then the dot has to appear.
  keepCurrent(this, {"level"}, &SealInlayIcon::UpdataData);
  UpdataData();
}

void SealInlayIcon::SetData(int32_t type) {
  SCRIPTED(SetData, type);
  _itemIcon->Context = PanelName::SealToolTips;
  _sealType = type;
  UpdataData();
}

static Ref<SealItemInfo> wornOn(int32_t part) {
  return cast<SealItemInfo>(BagDataManager::ofPlayer(BagType::InlaySealBag)->GetItemInfo(part));
}

// Does a better one wait in the bag? For an empty slot: one that he may wear.
static bool isOneWaiting(int32_t part, const Ref<SealItemInfo>& worn) {
  const auto seals = BagDataManager::ofPlayer(BagType::SealBag)->GetSubTypeItems(part);
  const int32_t level = PlayerAvatar::Player()->level();
  return std::ranges::any_of(seals->items, [&](const Ref<BaseItemInfo>& stack) {
    const auto seal = cast<SealItemInfo>(stack);
    // An equal score is not better: with 500 worn, another 500 in the bag gives no dot, 501 does.
    return worn ? seal->Score() > worn->Score() : seal->UsageLevelRequired() <= level;
  });
}

void SealInlayIcon::UpdataData() {
  SCRIPTED(UpdataData);
  // Part 0 means that the icon shows a suit. Without this return, a bag event or a new level would
  // replace the suit's seal with a worn one.
  if (_sealType < 1) return;
  const auto seal = wornOn(_sealType);
  if (seal)
    _itemIcon->SetItemDataWithBaseItemInfo(seal);
  else
    _itemIcon->Clear();
  _itemIcon->IsClickable(bool(seal));
  _tipImage.show(isOneWaiting(_sealType, seal));
  burn(seal && _sealType == SPECIAL_POSITION);
}

// Leaves _sealType alone, so an icon that never got SetData keeps part 0, and UpdataData and
// OnGridClick pass it by.
void SealInlayIcon::SetDataWithSuitId(int32_t type, int32_t suitId) {
  SCRIPTED(SetDataWithSuitId, type, suitId);
  const auto row = type < 1 ? nullptr : GameData::item_shengyin_helper::GetCfgData(type, suitId);
  _itemIcon->Context = 0;
  if (row)
    _itemIcon->SetItemData(row->id(), 0);
  else
    _itemIcon->Clear();
  _itemIcon->IsClickable(bool(row));
  burn(type == SPECIAL_POSITION);
}

void SealInlayIcon::burn(bool burns) const {
  // The flame is an optional child, so a slot without one skips this.
  if (!flame_) return;
  const auto flame = flame_->getOrAdd<KParticle>();
  if (burns)
    flame->Play(false, true);
  else
    flame->Stop();
}

void SealInlayIcon::OnBagInit(int32_t bagType) {
  SCRIPTED(OnBagInit, bagType);
  if (isOfSeals(bagType)) UpdataData();
}

void SealInlayIcon::OnBagItemUpdate(int32_t bagType, uint32_t cell) {
  SCRIPTED(OnBagItemUpdate, bagType, cell);
  if (isOfSeals(bagType)) UpdataData();
}

void SealInlayIcon::OnGridClick() {
  SCRIPTED(OnGridClick);
  // The dot's visibility serves as the result of the last search in UpdataData, so the bag isn't
  // searched again. A filled slot or an empty one without a dot sends nothing.
  if (_sealType >= 1 && !wornOn(_sealType) && _tipImage.node().activeSelf()) onGridClick.Invoke(_sealType);
}

std::vector<Handle<SealInlayIcon>> slotsBelow(eng::Node& holder) {
  std::vector<Handle<SealInlayIcon>> slots;
  // Names are tried from 1 up to the number of children, and a missing one is skipped. The numbers
  // must therefore have no gap: with slots 1, 2 and 4 among four children, slot 4 would come third
  // in the result and SealInlayView would give it part 3.
  for (int32_t i = 1; i <= holder.childCount(); i++)
    if (eng::Node* slot = holder.find("Container_shengyinkong" + toText(i)))
      slots.emplace_back(slot->getOrAdd<SealInlayIcon>());
  return slots;
}

// ---- All slots

void SealInlayView::OnCreate() {
  int32_t part = 0;
  for (const auto& slot : slotsBelow(*_sealIconContainer)) {
    slot->SetData(++part);
    slot->onGridClick.AddListener([this](int32_t type) { onGridClick.Invoke(type); });
  }
}

void SealInlayView::OnEnable() {
  listen(BagEvents::Update, &SealInlayView::OnBagItemUpdate);
  UpdateParticle();
}

void SealInlayView::OnBagItemUpdate(int32_t bagType, uint32_t cell) {
  SCRIPTED(OnBagItemUpdate, bagType, cell);
  if (isOfSeals(bagType)) UpdateParticle();
}

void SealInlayView::UpdateParticle() {
  SCRIPTED(UpdateParticle);
  // Cells of the worn bag are parts: 1 to 6 form the outer ring, 7 to 10 the inner one, and 11
  // counts only towards the total. With cells 1 to 9 filled, the outer ring has 6 of 6 and lights
  // up, the inner has 3 of the 4 it needs (10 - 6), and the total of 9 misses 11.
  constexpr int32_t kOuterRing = 6, kLastOfInnerRing = 10, kAll = 11;
  const auto worn = BagDataManager::ofPlayer(BagType::InlaySealBag)->GetAllItemList();
  const auto between = [&](int32_t first, int32_t last) {
    return std::ranges::count_if(worn->items, [=](const Ref<BaseItemInfo>& seal) {
      return first <= seal->GridPosition() && seal->GridPosition() <= last;
    });
  };
  const bool isSeason = GameOfTheSeasonManager::IsInSeason();
  const auto light = [&](const View<KParticle>& effect, bool isFull) {
    // During a season even a full ring stays dark; Stop also ends an effect that was playing
    // before a seal was taken off.
    if (isFull && !isSeason)
      effect->Play(false, true);
    else
      effect->Stop();
  };
  light(_outParticle, between(1, kOuterRing) >= kOuterRing);
  light(_innerParticle, between(kOuterRing + 1, kLastOfInnerRing) >= kLastOfInnerRing - kOuterRing);
  light(_finalParticle, worn->size() == kAll);
}

// ---- The seals for a slot

void SealSmallBagView::OnCreate() {
  constexpr int32_t kTitle = 63168, kSeasonTitle = 63568;
  _titleLabel->text(ExtensionUtil::ToLanguage(GameOfTheSeasonManager::IsInSeason() ? kSeasonTitle : kTitle));
}

void SealSmallBagView::OnEnable() {
  listen(BagEvents::Init, &SealSmallBagView::OnBagInit);
  listen(BagEvents::Update, &SealSmallBagView::OnBagItemUpdate);
}

void SealSmallBagView::SetData(int32_t sealType) {
  SCRIPTED(SetData, sealType);
  _sealType = sealType;
  // A new part brings another list, so the grid is reset, as it is when the bag is filled anew. A
  // change of a single cell refreshes it without a reset.
  RefreshGrid(true);
}

void SealSmallBagView::OnBagInit(int32_t bagType) {
  SCRIPTED(OnBagInit, bagType);
  if (bagType == BagType::SealBag) RefreshGrid(true);
}

void SealSmallBagView::OnBagItemUpdate(int32_t bagType, uint32_t cell) {
  SCRIPTED(OnBagItemUpdate, bagType, cell);
  if (isOfSeals(bagType)) RefreshGrid(false);
}

void SealSmallBagView::RefreshGrid(bool isReset) {
  SCRIPTED(RefreshGrid, isReset);
  constexpr int32_t kCellsMadeInAFrame = 3;
  _gridScrollView->SetDataList<SealGridItem>(GetSealItemInfoArray(), isReset, kCellsMadeInAFrame);
}

ItemStacks SealSmallBagView::GetSealItemInfoArray() const {
  SCRIPTED(GetSealItemInfoArray);
  return cellsOf(BagDataManager::ofPlayer(BagType::SealBag)->GetSubTypeItems(_sealType), MAX_GRID_COUNT, INT32_MAX);
}

}  // namespace ModuleSeals
