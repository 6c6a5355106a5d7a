/*
 * Draws the market's two levels of classes, its filter and the notice for an empty list. A first
 * class is handed to SetSecondClassList, which lists its second classes, and to SetDropDownList,
 * which sets up the filters it allows. A tap on a second class leaves through onClick with both
 * table rows, and a filter choice leaves through onQuery with all the filters in force.
 */
#include "features/market/MarketClassViews.h"

#include "core/ExtensionUtil.h"
#include "core/texts/TessikStringUtils.h"
#include "events/MarketEvents.h"
#include "features/market/MarketData.h"
#include "kernel/Method.h"
#include "tables/shop/market_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/kit/eventRows.h"
#include "world/player/ofPlayer.h"

namespace ModuleMarket {

DESCRIBE(MarketFirstClassItem, MarketSecondClassData, MarketSecondClassItem, MarketSecondClassView,
         MarketDropDownListView, MarketEmptyListView)
OPEN_EVENT(MarketSecondClassView, onClick);
OPEN_EVENT(MarketDropDownListView, onQuery);

// ---- First classes

void MarketFirstClassItem::Refresh() {
  Visible(bool(record()));
  if (!record()) return;
  const std::string name = ExtensionUtil::ToLanguage(record()->name_id());
  // Both looks get the name, because ShowSelected merely swaps which of them is visible.
  _selectedNameTxt->text(name);
  _notSelectedNameTxt->text(name);
}

void MarketFirstClassItem::ShowSelected(bool selected) {
  _selected.show(selected);
  _notSelected.show(!selected);
}

// ---- Second classes

void MarketSecondClassItem::OnEnable() {
  listen(MarketEvents::QUERY_COUNT_INFO_CHANGE, &MarketSecondClassItem::OnQueryCountInfoChange);
}

void MarketSecondClassItem::Refresh() {
  Visible(bool(record()));
  if (!record()) return;
  const SecondClass row = GameData::secondclass_sort::table[record()->secondClassId];
  _nameTxt->text(ExtensionUtil::ToLanguage(row->name()));
  _icon->SetIcon(row->icon());
  UpdateCount();
}

void MarketSecondClassItem::UpdateCount() {
  SCRIPTED(UpdateCount);
  constexpr int32_t kOnSale = 20045, kWatched = 59162, kWanted = 20046;
  const int32_t page = GameData::firstclass_sort::table[record()->firstClassId]->apply();
  // The page of the first class picks the wording of the count; a page other than OnSale and
  // Watched gets the kWanted text.
  const int32_t text = page == MarketPage::OnSale ? kOnSale : page == MarketPage::Watched ? kWatched : kWanted;
  const Ref market = ofPlayer<MarketData>();
  _numTxt->text(ExtensionUtil::ToLanguage(
      text, market->GetMarketSecondClassCount(record()->firstClassId, record()->secondClassId)));
}

void MarketSecondClassItem::OnQueryCountInfoChange(int32_t firstClassId, int32_t secondClassId) {
  SCRIPTED(OnQueryCountInfoChange, firstClassId, secondClassId);
  // Every cell hears of each changed count, so both ids must match. The same second class id under
  // another first class is a different entry.
  if (record() && record()->firstClassId == firstClassId && record()->secondClassId == secondClassId) UpdateCount();
}

void MarketSecondClassView::OnCreate() {
  _list->onItemClicked.AddListener(bind(this, &MarketSecondClassView::OnItemClicked));
}

void MarketSecondClassView::SetSecondClassList(const FirstClass& firstClass) {
  SCRIPTED(SetSecondClassList, firstClass);
  _bg.show(firstClass->apply() != MarketPage::Wanted && firstClass->apply() != MarketPage::Ordering);
  std::vector<Ref<MarketSecondClassData>> classes;
  for (const int32_t id : *firstClass->secondclass_id())
    classes.push_back(make<MarketSecondClassData>(firstClass->id(), id));
  // Without second classes the scroll view and its lower background are hidden, but the list is
  // still filled, with nothing.
  _scrollView.show(!classes.empty());
  _listBottomBg.show(!classes.empty());
  _list->Fill<MarketSecondClassItem>(classes);
}

void MarketSecondClassView::OnItemClicked(KList* list, KListItemBase* item) {
  SCRIPTED(OnItemClicked, list, item);
  // The cast holds because SetSecondClassList fills this list with MarketSecondClassItem cells;
  // another cell type there would break it.
  const auto chosen = static_cast<MarketSecondClassItem*>(item)->record();
  onClick.Invoke(GameData::firstclass_sort::table[chosen->firstClassId],
                 GameData::secondclass_sort::table[chosen->secondClassId]);
}

// ---- The filter

namespace {
// Must differ from every real option value. 0 would not do, since the star filter uses it.
constexpr int32_t kNoFilter = -1;
enum FilterType : int32_t { kStage = 1, kQuality = 2, kPassword = 3, kStar = 4 };

using Options = std::vector<Ref<DropDownItemData>>;

// "1:20100,2:20101": a value and its name.
void addNamed(Options& options, int32_t type, int32_t param) {
  const auto names = TessikStringUtils::Convert2Dic(GameData::global_params_helper::GetGlobalParam(param));
  for (const auto& [value, name] : *names)
    options.push_back(make<DropDownItemData>(ExtensionUtil::ToLanguage(name), value, type));
}

// Types 1 to 4 give the texts 20073 to 20076.
std::string titleOf(int32_t type) { return ExtensionUtil::ToLanguage(20072 + type); }

Options optionsOf(int32_t type) {
  // The first option bears the title of the filter and the value kNoFilter, so choosing it takes
  // the filter off again.
  Options options{make<DropDownItemData>(titleOf(type), kNoFilter, type)};
  const auto add = [&](int32_t value, int32_t name) {
    options.push_back(make<DropDownItemData>(ExtensionUtil::ToLanguage(name), value, type));
  };
  switch (type) {
    case kStage: addNamed(options, type, GlobalParamId::stairs_word_m); break;
    case kQuality: addNamed(options, type, GlobalParamId::item_quality_color_name_m); break;
    case kPassword:
      add(1, 20068);
      add(2, 20069);
      break;
    case kStar:
      add(0, 0);
      // One star takes text 20070, three stars take 20072.
      for (int32_t star = 1; star <= 3; star++) add(star, 20069 + star);
      break;
  }
  return options;
}
}  // namespace

void MarketDropDownListView::OnCreate() {
  // Listeners are added once, at creation. SetDropDownList can run many times and would add them
  // again each time.
  for (const auto* choice : _dropDownListList) {
    (*choice)->SetGap(2, 0);
    (*choice)->onClick.AddListener(bind(this, &MarketDropDownListView::OnClicked));
    (*choice)->onShowClose.AddListener(bind(this, &MarketDropDownListView::OnShowClose));
  }
}

// The choices stand at the right.
void MarketDropDownListView::SetDropDownList(const FirstClass& firstClass) {
  SCRIPTED(SetDropDownList, firstClass);
  // Filters chosen under the former first class must not reach the queries of the new one.
  _queryDict->entries.clear();
  _closeBtn.show(false);
  const auto types = firstClass->sacreening_item();
  // With four choices and two filter types, unused is 2: choices 0 and 1 are hidden, and choices 2
  // and 3 take types 0 and 1. Types beyond the number of choices are left out.
  const size_t used = std::min(types->size(), _dropDownListList.size()), unused = _dropDownListList.size() - used;
  for (size_t i = 0; i < _dropDownListList.size(); i++) {
    const View<DropDownList>& choice = *_dropDownListList[i];
    choice.show(i >= unused);
    if (i < unused) continue;
    const int32_t type = (*types)[i - unused];
    choice->SetDataList(optionsOf(type), -1, titleOf(type));
  }
}

void MarketDropDownListView::OnClicked(DropDownItem* item) {
  SCRIPTED(OnClicked, item);
  const auto option = item->Data().to<Ref<DropDownItemData>>();
  // The filter type is the key, so a new choice replaces the earlier one of its type and leaves
  // the other types in force.
  if (option->index == kNoFilter)
    _queryDict->entries.remove(option->type);
  else
    _queryDict->entries.set(option->type, option->index);
  onQuery.Invoke(_queryDict);
}

void MarketDropDownListView::OnClickClose() {
  SCRIPTED(OnClickClose);
  for (const auto* choice : _dropDownListList) (*choice)->OnClickClose();
  // Comes last on purpose: should closing a choice raise onShowClose, OnShowClose would show the
  // button again.
  _closeBtn.show(false);
}

void MarketDropDownListView::OnShowClose() {
  SCRIPTED(OnShowClose);
  _closeBtn.show(true);
}

// Also makes the view visible; it does not hide itself again.
void MarketEmptyListView::say(const std::string& content) {
  constexpr int32_t kTownswoman = 3000;
  _icon->SetIcon(kTownswoman);
  _contentTxt->text(content);
  Visible(true);
}

}  // namespace ModuleMarket
