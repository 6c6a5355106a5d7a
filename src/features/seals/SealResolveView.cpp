/*
 * Lets the player pick seals from his bag and break them up for souls. SetData fills the list and
 * then the two filters, whose limits decide what is picked at first. A change of the picked seals
 * runs UpdateResolveExp, which shows the souls to be gained and frees or locks the button. The
 * button sends the picked seals through SealManager, after a question if some of them are of high
 * quality.
 */
#include "features/seals/SealResolveView.h"

#include "core/ExtensionUtil.h"
#include "events/SealEvent.h"
#include "features/seals/SealManager.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "ui/dialogs/questions.h"
#include "ui/widgets/restingButtons.h"
#include "world/player/ofPlayer.h"

namespace ModuleSeals {

DESCRIBE(SealResolveItem, SealResolveView)

void SealResolveItem::Refresh() {
  // The base draws the cell first; a seal that can't be broken up is then drawn again with the
  // grey setting.
  PickedStackItem::Refresh();
  constexpr int32_t kGrey = 1;
  if (!SealDataManager::CanResolve(record())) cell().SetItemDataWithBaseItemInfo(record(), kGrey);
}

void SealResolveItem::ShowSelected(bool selected) {
  // Only selecting is refused. Deselecting still reaches the base, so the call with false can't be
  // turned back here.
  if (selected && !SealDataManager::CanResolve(record())) return IsSelected(false);
  PickedStackItem::ShowSelected(selected);
}

void SealResolveView::SetData() {
  SCRIPTED(SetData);
  _resolveGetsItem->IsClickable(false);
  // The count is 0 because the souls to be gained stand in a text of their own, _resolveGetsValue.
  _resolveGetsItem->SetItemData(SealDataManager::SEAL_SOUL_ID, 0);
  _filterToggle->on(ofPlayer<SealDataManager>()->IsAutoResolveSeal);
  // The list comes before the filters, since InitFilterData ends by picking from it.
  UpdateEquipmentList();
  InitFilterData();
}

void SealResolveView::UpdateEquipmentList() {
  SCRIPTED(UpdateEquipmentList);
  const ItemStacks owned = BagDataManager::ofPlayer(BagType::SealBag)->GetAllItemList();
  Modules::Data::sortByStairs(owned);
  _sealsList.show<SealResolveItem>(owned->items);
  _noItemTips.show(owned->size() == 0);
}

// ---- Picking

void SealResolveView::InitFilterData() {
  SCRIPTED(InitFilterData);
  _qualityList = ofPlayer<SealDataManager>()->SealQualityFilterList();
  _stairsList = ofPlayer<SealDataManager>()->SealStairsFilterList();
  quality = showFilters(quality_, _qualityList);
  stairs = showFilters(stairs_, _stairsList);
  pickByFilters();
}

int32_t SealResolveView::showFilters(FilterChoice& choice, const Filters& filters) {
  std::vector<std::string> names;
  for (const auto& filter : *filters) names.push_back(ExtensionUtil::ToLanguage(filter->name()));
  // Without filters there is nothing to choose, and the limit becomes 0.
  if (names.empty()) {
    choice.show(names, "");
    return 0;
  }
  // default_select is a key of the whole table, not an index into filters, so the usual choice may
  // be one that the list lacks. If the table has no such row, the first filter is taken.
  const auto usual = GameData::shengyin_filtrate::table[(*filters)[0]->default_select()];  // also above his level
  const auto& chosen = usual ? usual : (*filters)[0];
  choice.show(names, ExtensionUtil::ToLanguage(chosen->name()));
  return chosen->level();
}

void SealResolveView::OnQualityFilterChange(KList* list, KListItemBase* item) {
  SCRIPTED(OnQualityFilterChange, list, item);
  // The names were shown in the order of the filters, so the row's index is also the filter's
  // index.
  quality = (*_qualityList)[size_t(item->Index)]->level();
  pickByFilters();
}

void SealResolveView::OnStairsFilterChange(KList* list, KListItemBase* item) {
  SCRIPTED(OnStairsFilterChange, list, item);
  stairs = (*_stairsList)[size_t(item->Index)]->level();
  pickByFilters();
}

void SealResolveView::pickByFilters() {
  // Both events go out before the picking, each with the limit now in force.
  EventDispatcher::TriggerEvent(SealEvent::SELECT_SEAL_QUALITY, quality);
  EventDispatcher::TriggerEvent(SealEvent::SELECT_SEAL_STAIRS, stairs);
  _sealsList.pick([this](const Ref<BaseItemInfo>& stack) {
    return ofPlayer<SealDataManager>()->CanSelectResolve(cast<SealItemInfo>(stack), quality, stairs);
  });
}

void SealResolveView::OnToggleFilterChanged(KToggle* toggle, bool isOn) {
  SCRIPTED(OnToggleFilterChanged, toggle, isOn);
  // This only keeps the setting; the seals picked now stay as they are.
  ofPlayer<SealDataManager>()->IsAutoResolveSeal = isOn;
}

// ---- Breaking up

void SealResolveView::UpdateResolveExp() {
  SCRIPTED(UpdateResolveExp);
  const auto picked = _sealsList.picked();
  int64_t souls = 0;
  // Each stack counts with all its pieces: one seal worth 10 and a stack of three worth 20 each
  // give 10 + 60 = 70.
  for (const auto& stack : picked) souls += stack->StackCount() * cast<SealItemInfo>(stack)->ResolveGetSoul();
  setUsable(*_resolveBtn, !picked.empty());
  _resolveGetsValue->text(toText(souls));
}

void SealResolveView::OnClickResolveBtn() {
  SCRIPTED(OnClickResolveBtn);
  constexpr int32_t kValuable = 63087, kMostValuable = 63186, kValuableQuality = 4, kMostValuableQuality = 6;
  // A list of its own, shared with the answer to the question: what is broken up is what was
  // picked at the click, even if the picks change while the question is open.
  const auto picked = make<List<Ref<BaseItemInfo>>>(_sealsList.picked());
  if (picked->size() == 0) return;
  // The question may outlive the view, so the view is hidden only if its handle still holds. The
  // request is sent either way.
  const auto resolve = [this, picked, self = Handle(this)] {
    SealManager::Instance()->RequireSealResolve(picked);
    if (self) Visible(false);
  };
  const auto holdsQuality = [&](int32_t least) {
    return std::ranges::any_of(picked->items, [=](const auto& seal) { return seal->Quality() >= least; });
  };
  // Qualities 2 and 3 go without a question, 3 and 5 ask kValuable, and 3 and 6 ask kMostValuable.
  // The higher question wins when both fit.
  if (!holdsQuality(kValuableQuality)) return resolve();
  const int32_t question = holdsQuality(kMostValuableQuality) ? kMostValuable : kValuable;
  ask({.title = kUsualTitle, .text = question, .onSure = resolve, .isModal = false});
}

}  // namespace ModuleSeals
