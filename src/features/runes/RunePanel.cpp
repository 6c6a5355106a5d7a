/*
 * Runs the rune panel and two of its tabs: breaking runes up for essence and buying them with
 * fragments. RunePanel picks the tab and shows that view alone. In the decompose view the quality
 * filters raise an event that the list entries answer by selecting themselves, and the picked
 * entries are then summed into the preview. The request goes out through RuneManager, and its
 * success event refreshes the list.
 */
#include "features/runes/RunePanel.h"

#include "core/ExtensionUtil.h"
#include "events/BagEvents.h"
#include "events/RuneEvent.h"
#include "features/runes/RuneDataManager.h"
#include "features/runes/RuneManager.h"
#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "tables/system/functionTables.h"
#include "ui/dialogs/questions.h"
#include "ui/widgets/restingButtons.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleRune {

DESCRIBE(RuneDecomposeView, RuneExchangeView, RunePanel)

// ---- Breaking up

RuneDecomposeView::QualityFilter::QualityFilter(RuneDecomposeView* view, int32_t index)
    : label(view->info_, "Label_txtyanse" + toText(index), 8518 - index),
      toggle(view->info_, "Toggle_shaixuan" + toText(index),
             [view, index](bool isOn) { view->OnSelectToggleSelected(index, isOn); }) {}

void RuneDecomposeView::OnCreate() {
  _decomposeParticle->Stop();
  // The list is made over several frames, so the first selection has to wait until all entries
  // exist.
  _runeList.list()->onAllItemCreated.AddListener(bind(this, &RuneDecomposeView::OnAllItemCreated));
}

void RuneDecomposeView::OnEnable() {
  listen(RuneEvent::DECOMPOSE_RUNE_SUCCESS, &RuneDecomposeView::RuneDecomposeSuccess);
  listen(BagEvents::Update, &RuneDecomposeView::onBagChanged);
  watchPlayer(*this, "rune_essence", bind(this, &RuneDecomposeView::UpdataEssenceNum));
  SetData();
}

void RuneDecomposeView::OnDisable() {
  // The next opening builds the list from the start and ends in OnAllItemCreated, which sets the
  // filters again.
  isFilled_ = false;
  for (const auto& filter : filters_) filter.toggle->on(false);
  _decomposeParticle->Stop();
}

void RuneDecomposeView::SetData() {
  SCRIPTED(SetData);
  UpdateRuneList();
  UpdataEssenceNum();
}

// Once for all cells that change together.
void RuneDecomposeView::onBagChanged(int32_t bagType) {
  if (bagType == BagType::RuneBag) startTimer(0, 0, &RuneDecomposeView::UpdateRuneList);
}

// A rune that he has left out stays so while others come and go: the next tap would break it up.
void RuneDecomposeView::UpdateRuneList() {
  SCRIPTED(UpdateRuneList);
  constexpr int32_t kMadeInAFrame = 16;
  const ItemStacks owned = ofPlayer<RuneDataManager>()->GetDecomposeRuneList();
  // Until the first fill is complete the list is built anew, 16 entries a frame. After that it is
  // updated in place, and the function given here decides whether a rune is picked without a tap.
  if (isFilled_)
    _runeList.update<RuneListItem>(owned->items, [this](const auto& rune) { return isPickedByItself(*rune); });
  else
    _runeList.show<RuneListItem>(owned->items, kMadeInAFrame);
  _noRuneTips.show(owned->size() == 0);
}

bool RuneDecomposeView::isPickedByItself(const BaseItemInfo& rune) const {
  // Quality 1 belongs to filter 0. Quality 0 wraps to a huge index and, like a quality above the
  // last filter, fails the range check, so such a rune is not picked by itself.
  const auto filter = size_t(rune.Quality()) - 1;
  return rune.ItemData->SubType() == RuneDataManager::ESSENCE_RUN_ID ||
         (filter < std::size(filters_) && filters_[filter].toggle->on());
}

void RuneDecomposeView::OnAllItemCreated() {
  SCRIPTED(OnAllItemCreated);
  isFilled_ = true;
  // Qualities 1 and 2 start out picked. The event behind these calls reaches only entries that
  // already exist, hence the wait for the whole list.
  OnSelectToggleSelected(0, true);
  OnSelectToggleSelected(1, true);
}

void RuneDecomposeView::OnSelectToggleSelected(int32_t filter, bool selected) {
  SCRIPTED(OnSelectToggleSelected, filter, selected);
  // Brings the toggle into line when the call comes from code and not from a tap.
  itemAt(filters_, filter).toggle->on(selected);
  // This must come before the sum below, because the entries change their selection in answer to
  // it. Filter 0 stands for quality 1.
  EventDispatcher::TriggerEvent(RuneEvent::SELECT_RUNE_QUALITY, filter + 1, selected);
  UpdateMaterialValue();
}

void RuneDecomposeView::UpdateMaterialValue() {
  SCRIPTED(UpdateMaterialValue);
  const auto picked = _runeList.picked();
  int64_t essence = 0;
  int32_t shownItem = 0;  // there is room for one kind: the last
  // The entry for 0 is there from the start, so the lookup at the end finds a count even when no
  // rune returns an item.
  OrderedMap<int32_t, int64_t> returned{{0, 0}};
  for (const auto& stack : picked) {
    const auto rune = cast<RuneItemInfo>(stack);
    const int32_t item = rune->ItemsDecomposedGetId();
    essence += rune->MaterialsDecomposedGetNum();
    returned.getOrAdd(item) += rune->ItemsDecomposedGetNum();
    // If the picked runes return item 7 twice and then item 9 once, item 9 is shown with a count
    // of 1. The essence is summed over all of them.
    if (item > 0) shownItem = item;
  }
  setUsable(*_decomposeBtn, !picked.empty());
  _materialDecomposedGetIcon->SetItemData(RuneDataManager::RUNE_ESSENCE_ID, 0);
  _materialDecomposeGetValueLabel->text("+" + toText(essence));
  showReturnedItem(shownItem, returned[shownItem]);
}

void RuneDecomposeView::showReturnedItem(int32_t itemId, int64_t count) {
  _itemDecomposedGetCon.show(itemId > 0);
  // The tip takes the place of the item when nothing but essence comes back.
  _itemTipsLabel.show(itemId < 1);
  if (itemId < 1) return;
  // The icon wants an item info, so one is made from a message for a single piece; the real total
  // goes into the label.
  const auto item = make<PbItem>();
  item->item_id = uint32_t(itemId);
  item->item_cnt = 1;
  item->is_bind = 1;
  _itemDecomposedGetIcon->SetItemDataWithBaseItemInfo(ItemInfoCreator::CreateItemInfoByPbItem(item));
  _itemDecomposedValueLabel->text(toText(count));
}

void RuneDecomposeView::UpdataEssenceNum() {
  SCRIPTED(UpdataEssenceNum);
  _materialValueLabel->text(toText(PlayerAvatar::Player()->rune_essence()));
}

void RuneDecomposeView::RuneDecomposeSuccess() {
  SCRIPTED(RuneDecomposeSuccess);
  UpdateRuneList();
  _decomposeParticle->Play(true, true);
}

void RuneDecomposeView::OnClickDecomposeBtn() {
  SCRIPTED(OnClickDecomposeBtn);
  constexpr int32_t kTitle = 8503, kValuable = 8523, kValuableQuality = 3;
  // A copy of the choice at the time of the tap. The question may be answered later, and the
  // captured list still holds the runes it was asked about.
  const auto picked = make<List<Ref<BaseItemInfo>>>(_runeList.picked());
  if (picked->size() == 0) return;
  const auto decompose = [picked] { RuneManager::Instance()->RequireRuneDecompose(picked); };
  // A rune of quality 3 or higher calls for the question, while essence of any quality does not. A
  // choice of qualities 1 and 2 is sent at once.
  const bool isValuableThere = std::ranges::any_of(*picked, [](const Ref<BaseItemInfo>& rune) {
    return rune->Quality() >= kValuableQuality && rune->ItemData->SubType() != RuneDataManager::ESSENCE_RUN_ID;
  });
  if (!isValuableThere) return decompose();
  ask({.title = kTitle, .text = kValuable, .onSure = decompose});
}

// ---- Buying

void RuneExchangeView::OnEnable() {
  watchPlayer(*this, "rune_fragment", bind(this, &RuneExchangeView::UpdataMaterialNum));
  SetData();
}

void RuneExchangeView::SetData() {
  SCRIPTED(SetData);
  _upgradeMaterialIcon->SetItemData(RuneDataManager::RUNE_FRAGMENT_ID, 0);
  // The offers come already sorted and as a list of their own.
  _runeList->Fill<RuneListItem>(ofPlayer<RuneDataManager>()->ExchangeRuneList());
  UpdataMaterialNum();
}

void RuneExchangeView::UpdataMaterialNum() {
  SCRIPTED(UpdataMaterialNum);
  _chipNumLabel->text(toText(PlayerAvatar::Player()->rune_fragment));
}

// ---- The panel

void RunePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void RunePanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const auto page = cast<GameData::function>(data.object());
  // The panel can be opened with a function entry, which names its tab, or with a plain tab
  // number. Anything else leads to the inlay tab.
  OnRuneViewTabChange(page ? page->tab() : data.isNumber() ? data.to<int32_t>() : RuneViewType::RuneInlay);
  BasePanel::SetData(data);
}

void RunePanel::OnRuneViewTabChange(int32_t tabIndex) {
  SCRIPTED(OnRuneViewTabChange, tabIndex);
  // A tab outside the range, such as -1, falls back to the inlay tab, so one of the three views is
  // always shown.
  const int32_t tab = tabIndex > RuneViewType::RuneExchange || tabIndex < 0 ? RuneViewType::RuneInlay : tabIndex;
  // The title images must stand in the same order as the tab numbers, since the child's index is
  // compared to the tab.
  for (int32_t i = 0; i < _tabNameImage->childCount(); i++) _tabNameImage->child(i)->active(i == tab);
  _runeInlayView.show(tab == RuneViewType::RuneInlay);
  _runeDecomposeView.show(tab == RuneViewType::RuneDecompose);
  _runeExchangeView.show(tab == RuneViewType::RuneExchange);
}

}  // namespace ModuleRune
