/*
 * Runs the selling side of the market, with its three tabs for the listings of others, the
 * player's own goods and his history. MarketSellView shows one tab's page at a time and tells its
 * listeners by two events whether the classes and the search box are wanted. The tab of his own
 * goods draws his listings beside a grid of all the stacks in seven bags, and redraws on events of
 * the market and the bags. Taps in either list lead to a tooltip, which gets the panel name that
 * fits the list.
 */
#include "features/market/selling/MarketSellView.h"

#include "common/TessikUtils.h"
#include "core/ExtensionUtil.h"
#include "events/BagEvents.h"
#include "events/MarketEvents.h"
#include "events/MythEvent.h"
#include "features/market/MarketData.h"
#include "features/market/MarketManager.h"
#include "items/BagData.h"
#include "items/BagManager.h"
#include "items/kinds/EquipItemInfo.h"
#include "kernel/Method.h"
#include "tables/shop/market_helper.h"
#include "ui/kit/eventRows.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/ToolTipsManager.h"
#include "world/player/ofPlayer.h"

namespace ModuleMarket {

DESCRIBE(MarketBagItem, MarketMyOnSaleItem, MarketSortBagView, MarketIWantSellView, MarketSellView)
OPEN_EVENT(MarketSellView, onFirstClassChange);
OPEN_EVENT(MarketSellView, onSearchBoxChange);

// Empty cells and whatever is not equipment get no arrow. Seals are left out here too, though
// UpgradeArrow::compare could judge them and the page of others' listings lets it.
static void compareEquipment(const UpgradeArrow& arrow, const Ref<BaseItemInfo>& stack) {
  if (stack && stack->Type() == BagItemType::Equip)
    arrow.compare(stack);
  else
    arrow.hide();
}

// ---- A stack of the bags

void MarketBagItem::Refresh() {
  _itemGrid.show(bool(record()));
  if (record()) _itemGrid->SetItemDataWithBaseItemInfo(record(), IsItemCanSell() ? 0 : 1);
  UpdateArrowState();
}

void MarketBagItem::UpdateArrowState() {
  SCRIPTED(UpdateArrowState);
  compareEquipment(arrow_, record());
}

// Refuses an empty cell, a bound stack, equipment that has been strengthened or holds gems, and an
// item with no trade id. Both the look of the cell and the tap ask here, so the two agree.
bool MarketBagItem::IsItemCanSell() const {
  SCRIPTED(IsItemCanSell);
  const auto piece = cast<EquipItemInfo>(record());
  if (!record() || record()->IsBind()) return false;
  if (piece && (piece->StrengthenLevel() != 0 || !piece->AttatchGemList().empty())) return false;
  return GameData::market_helper::GetTradeIdByItemId(record()->Id()) != 0;
}

void MarketBagItem::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  constexpr int32_t kCannotBeSoldTip = 20077;
  // The grid is padded with empty cells, and a tap on one does nothing.
  if (!record()) return;
  if (!IsItemCanSell()) return TessikUtils::FloatTips(kCannotBeSoldTip);
  ToolTipsManager::Instance()->ShowItemTip(record(), PanelName::Market, EquipTipShowType::Have);
}

// ---- A listing of the player's

void MarketMyOnSaleItem::Refresh() {
  Visible(bool(record()));
  if (!record()) return;
  const PbTradeBuyInfo& listing = *record();
  const auto itemId = int32_t(listing.item_id);
  // Kept for the tooltip of a later tap as well as for the arrow.
  _info = tradedStack(listing.item_id, listing.item_count, listing.equip_info);
  _item->SetItemData(itemId, int64_t(listing.item_count));
  _nameTxt->text(nameOf(itemId));
  _moneyItem->showPrice(listing.total_price);
  _passLabel.show(listing.has_password);
  UpdateArrowState(_info);
}

void MarketMyOnSaleItem::UpdateArrowState(const Ref<BaseItemInfo>& _data) {
  SCRIPTED(UpdateArrowState, _data);
  compareEquipment(arrow_, _data);
}

void MarketMyOnSaleItem::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  KListItemBase::OnPointerClick(event);
  if (record())
    ToolTipsManager::Instance()->ShowItemTip(_info, PanelName::MarketOutOfStock, EquipTipShowType::Have, record());
}

// ---- Both

void MarketSortBagView::OnArrangeButtonClick() {
  SCRIPTED(OnArrangeButtonClick);
  ArrangeButton::OnArrangeButtonClick();
  BagManager::Instance()->RequestArrangeBag(BagType::SealBag);
}

void MarketIWantSellView::OnEnable() {
  listen(MarketEvents::ON_SALE_UPDATE, &MarketIWantSellView::OnSaleUpdate);
  listen(MarketEvents::QUERY_INFO_CHANGE, &MarketIWantSellView::OnQueryInfoChange);
  listen(BagEvents::Update, &MarketIWantSellView::UpdateBag);
  // Goes through onArranged because a pointer to UpdateBag would not carry its default arguments.
  listen(MythEvent::ARRANGE_BAG, &MarketIWantSellView::onArranged);
}

// Draws what is known already, so the page is not blank while the market is asked. Later
// ON_SALE_UPDATE and QUERY_INFO_CHANGE events draw it again.
void MarketIWantSellView::Show() {
  SCRIPTED(Show);
  OnSaleUpdate();
  MarketManager::Instance()->QueryMyOnSale();
}

void MarketIWantSellView::OnSaleUpdate() {
  UpdateOnSaleRecords();
  UpdateBag();
}

void MarketIWantSellView::OnQueryInfoChange(int32_t firstClassId, int32_t secondClassId) {
  // The pair 0, 0 stands for the player's own listings; changes to other classes do not concern
  // this page. The bag is left alone here.
  if (firstClassId == 0 && secondClassId == 0) UpdateOnSaleRecords();
}

void MarketIWantSellView::UpdateOnSaleRecords() {
  SCRIPTED(UpdateOnSaleRecords);
  constexpr int32_t kNothingText = 20013;
  const auto& listings = ofPlayer<MarketData>()->GetMyOnSaleInfo();
  // The list with its shade and the speaking figure exclude each other: exactly one side is
  // visible.
  _scrollView.show(!listings.empty());
  _listBottomBg.show(!listings.empty());
  _npcTips.show(listings.empty());
  if (listings.empty()) _npcTips->say(ExtensionUtil::ToLanguage(kNothingText));
  _list->Fill<MarketMyOnSaleItem>(listings);
}

// Whole rows, and never less than the page holds.
void MarketIWantSellView::UpdateBag(int32_t bagType, uint32_t cell) {
  // The arguments do not narrow the work: whichever bag changed, the whole grid is built again
  // from all seven.
  SCRIPTED(UpdateBag, bagType, cell);
  // Must match the columns and items given to _bagScrollView in the header: 7 rows of 6 make a
  // page of 42.
  constexpr size_t kColumns = 6, kCellsOfPage = 42;
  std::vector<Ref<BaseItemInfo>> cells;
  for (const int32_t bag : {BagType::ItemBag, BagType::SealBag, BagType::SacredEquipBag, BagType::OrnamentBag,
                            BagType::HolyScarBag, BagType::StarVeinBag, BagType::BattleSoulBag}) {
    const auto all = BagDataManager::ofPlayer(bag)->GetAllItemList();
    cells.insert(cells.end(), all->items.begin(), all->items.end());
  }
  // Rounds up to whole rows and pads with null stacks. 43 stacks give (43 + 5) / 6 * 6 = 48 cells;
  // 10 stacks give 12, which is raised to 42.
  cells.resize(std::max((cells.size() + kColumns - 1) / kColumns * kColumns, kCellsOfPage));
  _bagScrollView->SetDataList<MarketBagItem>(cells, true);
}

// ---- The side

enum SellTab : int32_t { kListings, kMine, kHistory };

void MarketSellView::OnCreate() {
  constexpr int32_t kFirstTabText = 20004;
  _toggleGroup->SetLabels({ExtensionUtil::ToLanguage(kFirstTabText), ExtensionUtil::ToLanguage(kFirstTabText + 1),
                           ExtensionUtil::ToLanguage(kFirstTabText + 2)});
}

void MarketSellView::Show(const MarketNotice& callback) {
  SCRIPTED(Show, callback);
  // Stored before the first tab is set up, since the listings and the history receive it from
  // here. OnDisable drops it, so Show is needed after each disabling.
  _callback = callback;
  _toggleGroup->SelectIndex(0);
  // Called directly, so that setting up the first page does not depend on SelectIndex reporting a
  // change.
  OnSelectedIndexChanged(_toggleGroup.get(), 0);
}

void MarketSellView::OnSelectedIndexChanged(KToggleGroup* group, int32_t index) {
  SCRIPTED(OnSelectedIndexChanged, group, index);
  // Hidden even when the listings tab is chosen; ShowSellInfo brings it back once a class is
  // given. This has to precede the events below, or a listener that answered at once with
  // ShowSellInfo would have its page hidden again.
  HideOnSellInfoView();
  _iWantToSellView.show(index == kMine);
  _historyView.show(index == kHistory);
  if (index == kMine) _iWantToSellView->Show();
  // Only the listings tab has classes to choose from; the other two send None.
  onFirstClassChange.Invoke(index == kListings ? MarketPage::OnSale : MarketPage::None);
  onSearchBoxChange.Invoke(index == kListings);
  if (index == kHistory) _historyView->Show(_callback);
}

void MarketSellView::Search(const std::string& searchContent, const FirstClass& sort,
                            const Callback<void()>& callback) {
  SCRIPTED(Search, searchContent, sort, callback);
  // The tab of the player's own goods has no search, so nothing happens there. The history takes
  // the text alone, without the sort or the callback.
  switch (_toggleGroup->SelectIndex()) {
    case kListings: return _onSellInfoView->searchFor(searchContent, sort, _callback, callback);
    case kHistory: return _historyView->Search(searchContent);
  }
}

void MarketSellView::ShowSellInfo(const FirstClass& firstClass, const SecondClass& secondClass,
                                  const MarketFilter& queryDict) {
  SCRIPTED(ShowSellInfo, firstClass, secondClass, queryDict);
  _onSellInfoView.show(true);
  _onSellInfoView->ShowInfoList(firstClass, secondClass, _callback, queryDict);
}

void MarketSellView::HideOnSellInfoView() {
  SCRIPTED(HideOnSellInfoView);
  _onSellInfoView.show(false);
}

}  // namespace ModuleMarket
