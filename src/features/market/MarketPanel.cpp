/*
 * Joins the two sides of the market to one chooser of classes. The side that is shown reports
 * through onFirstClassChange which kind of first classes it needs; the list is filled for that
 * kind, and a choice runs through showClass, either to the second classes or straight to a query.
 * OnQuery brings the chosen pair and the filter together and hands them to the view that fits the
 * first class's apply(). The panel's state between these steps is _firstClass and _secondClass;
 * while either is null, OnQuery does nothing.
 */
#include "features/market/MarketPanel.h"

#include "core/ExtensionUtil.h"
#include "events/MarketEvents.h"
#include "features/market/MarketManager.h"
#include "kernel/Method.h"
#include "tables/system/functionTables.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMarket {

DESCRIBE(MarketPanel)

static std::string searchHint() {
  constexpr int32_t kSearchText = 20008;
  return ExtensionUtil::ToLanguage(kSearchText);
}

void MarketPanel::OnCreate() {
  _moneyItem->SetInfo(kDiamonds);
  _firstClassList->onItemClicked.AddListener(bind(this, &MarketPanel::OnItemClicked));
  _input->react(bind(this, &MarketPanel::shadeHint));
  // The hint is ordinary text in the field, so code that reads the field must compare it with
  // searchHint() first, as OnSearch does.
  _input->text(searchHint());
  _input->onSelect.AddListener([](KInputField* input) {
    if (input->text() == searchHint()) input->text("");
  });
  _input->onDeSelect.AddListener([](KInputField* input) {
    if (input->text().empty()) input->text(searchHint());
  });
  _input->onSubmit.AddListener([this](KInputField*) { OnSearch(); });
  _sellView->onFirstClassChange.AddListener(bind(this, &MarketPanel::OnFirstClassChange));
  _buyView->onFirstClassChange.AddListener(bind(this, &MarketPanel::OnFirstClassChange));
  _sellView->onSearchBoxChange.AddListener(bind(this, &MarketPanel::OnSearchBoxChange));
  _buyView->onSearchBoxChange.AddListener(bind(this, &MarketPanel::OnSearchBoxChange));
  _buyView->onClick.AddListener(bind(this, &MarketPanel::OnTotalPriceInput));
}

void MarketPanel::shadeHint(const std::string& text) const {
  // Half transparent for the hint, opaque for anything else. Typing the hint's own words would
  // look like the hint and search for nothing.
  _input->label()->color(Color::white.withAlpha(text == searchHint() ? 0.5f : 1));
}

void MarketPanel::OnEnable() {
  watchPlayer(*this, "money_diamond", bind(this, &MarketPanel::OnDiamondChange));
  listen(MarketEvents::SELL_OTHERS_WANT_TO_BUY, &MarketPanel::OnShowBuyConfirm);
}

void MarketPanel::OnDiamondChange() {
  SCRIPTED(OnDiamondChange);
  _moneyItem->SetNum(int32_t(PlayerAvatar::Player()->money_diamond()));
}

void MarketPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void MarketPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  constexpr int32_t kSellingSide = 1;
  // Fills in the amount at opening; the watcher set in OnEnable covers later changes.
  OnDiamondChange();
  const auto function = cast<GameData::function>(data.object());
  // Data that holds no function, or a function with a tab other than 1, opens the buying side.
  const bool sells = function && function->tab() == kSellingSide;
  const auto notice = bind(this, &MarketPanel::SetNpcContainer);
  // Exactly one side is shown. OnSearch relies on that: it takes the buying side whenever
  // _sellView isn't active.
  _buyView.show(!sells);
  _sellView.show(sells);
  sells ? _sellView->Show(notice) : _buyView->Show(notice);
  BasePanel::SetData(data);
}

void MarketPanel::OnClose() {
  SCRIPTED(OnClose);
  // With both records gone, OnQuery and RecoverSecondClassView return at once until a class is
  // chosen again.
  _firstClass = nullptr;
  _secondClass = nullptr;
  BasePanel::OnClose();
}

void MarketPanel::SetNpcContainer(bool isVisible, const std::string& content) {
  _npcTips.show(isVisible);
  if (isVisible) _npcTips->say(content);
}

// ---- Choosing a class

void MarketPanel::OnFirstClassChange(int32_t applyType) {
  SCRIPTED(OnFirstClassChange, applyType);
  // The keypad and the sale confirmation would otherwise stay open over the classes of the new
  // page.
  _numberInputView.show(false);
  _sellConfirmView.show(false);
  _firstClass = nullptr;
  _secondClass = nullptr;
  const auto classes = GameData::market_helper::GetFirstClassSortByType(applyType);
  // MarketPage::None, a null list and an empty list all end in hideClasses(), with both records
  // already null.
  const bool hasClasses = applyType != MarketPage::None && classes && classes->size() > 0;
  _firstClassScrollView.show(hasClasses);
  if (!hasClasses) return hideClasses();
  _firstClassList->Fill<MarketFirstClassItem>(classes);
  _firstClassList->SelectedIndex(0);
  // Sets _firstClass from the freshly filled list and opens it, so that the page starts with a
  // class chosen.
  OnSelectedIndexChanged(_firstClassList.get(), 0);
}

void MarketPanel::hideClasses() {
  _secondClassView.show(false);
  _dropDownListView.show(false);
  _npcTips.show(false);
}

void MarketPanel::OnSelectedIndexChanged(KList* list, int32_t index) {
  SCRIPTED(OnSelectedIndexChanged, list, index);
  // The cast holds because OnFirstClassChange fills this list with MarketFirstClassItem and
  // nothing else. The index must belong to an existing item.
  _firstClass = static_cast<MarketFirstClassItem*>(_firstClassList->Item(index))->record();
  showClass();
}

// A second tap on the class leads back from its list.
void MarketPanel::OnItemClicked(KList* list, KListItemBase* item) {
  SCRIPTED(OnItemClicked, list, item);
  if (item->Index == list->SelectedIndex()) showClass();
}

// Opens the chosen first class from its beginning, dropping the second class chosen before. It
// dereferences _firstClass unchecked, so that must be set.
void MarketPanel::showClass() {
  _secondClass = nullptr;
  if (_firstClass->secondclass_id()->size() == 0) {  // its offers stand in one list
    _secondClassView.show(false);
    // OnQuery returns early without a second class, so record 1 of the table fills the place here.
    // It must be set before the call below.
    _secondClass = GameData::secondclass_sort::table[1];
    OnQuery(nullptr);
    return showFilter();
  }
  // The list of offers on this class's page has to go before the second classes are shown in its
  // place.
  switch (_firstClass->apply()) {
    case MarketPage::OnSale: _sellView->HideOnSellInfoView(); break;
    case MarketPage::Wanted: _buyView->HideBuyInfoView(); break;
    case MarketPage::Ordering: _buyView->HideIWantBuyView(); break;
  }
  // Asked again whenever the class is opened. The second classes are shown right away, without
  // waiting for the answer.
  MarketManager::Instance()->QueryFirstClassInfo(_firstClass->id());
  showSecondClasses();
}

void MarketPanel::showSecondClasses() {
  hideClasses();
  _secondClassView.show(true);
  _secondClassView->SetSecondClassList(_firstClass);
}

void MarketPanel::showFilter() {
  _dropDownListView.show(true);
  _dropDownListView->SetDropDownList(_firstClass);
}

void MarketPanel::OnClickSecondClassItem(const FirstClass& firstClass, const SecondClass& secondClass) {
  SCRIPTED(OnClickSecondClassItem, firstClass, secondClass);
  // Must come before OnQuery, which reads the pair from the members and not from these arguments.
  _secondClass = secondClass;
  _secondClassView.show(false);
  showFilter();
  OnQuery(nullptr);
}

// The filter is null when a class has just been opened; otherwise it comes from the dropdown,
// which calls this method directly.
void MarketPanel::OnQuery(const MarketFilter& queryDict) {
  SCRIPTED(OnQuery, queryDict);
  if (!_firstClass || !_secondClass) return;
  switch (_firstClass->apply()) {
    case MarketPage::OnSale: return _sellView->ShowSellInfo(_firstClass, _secondClass, queryDict);
    case MarketPage::Wanted: return _buyView->ShowMarketBuyInfo(_firstClass, _secondClass, queryDict);
    case MarketPage::Ordering: return _buyView->ShowIWantBuyInfo(_firstClass, _secondClass, queryDict);
  }
}

// ---- Searching

void MarketPanel::OnSearch() {
  SCRIPTED(OnSearch);
  // An untouched field holds the hint, which counts as an empty search.
  const std::string text = _input->text() == searchHint() ? "" : _input->text();
  const auto restore = bind(this, &MarketPanel::RecoverSecondClassView);
  _secondClassView.show(false);
  if (_firstClass && _dropDownListView->IsActive()) _dropDownListView->SetDropDownList(_firstClass);
  if (_sellView->IsActive())
    _sellView->Search(text, _firstClass, restore);
  else
    _buyView->Search(text, _firstClass, restore);
  if (text.empty() && !_input->editing()) _input->text(searchHint());  // else he goes on writing
}

// Both sides get this with a search, as the way back to the classes. Without a first class there
// is nothing to go back to.
void MarketPanel::RecoverSecondClassView() {
  if (!_firstClass) return;
  // Such a class has no second classes to show, so showClass queries its offers again.
  if (_firstClass->secondclass_id()->size() == 0) return showClass();
  // Until a second class is picked again, OnQuery ignores the dropdown.
  _secondClass = nullptr;
  _buyView->HideBuyInfoView();
  showSecondClasses();
}

// ---- Typing a price, selling into an order

void MarketPanel::OnTotalPriceInput(const MarketOfferForm::PriceTaker& callback) {
  SCRIPTED(OnTotalPriceInput, callback);
  _numberInputView.show(true);
  _numberInputView->SetInfo(callback);
}

// Reached by the event that an order's sell button raises; the item in the list needs no link to
// the confirmation view.
void MarketPanel::OnShowBuyConfirm(const Ref<PbTradeWishInfo>& wishInfo) {
  SCRIPTED(OnShowBuyConfirm, wishInfo);
  _sellConfirmView.show(true);
  _sellConfirmView->Show(wishInfo);
}

void MarketPanel::OnSearchBoxChange(bool visible) {
  SCRIPTED(OnSearchBoxChange, visible);
  _searchContainer.show(visible);
}

}  // namespace ModuleMarket
