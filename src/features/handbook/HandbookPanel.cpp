/*
 * Draws the panels of the handbook and turns taps into requests. The views read levels, item
 * counts and notices from HandbookDataManager and the rest from the tables; a tap that passes its
 * checks goes to HandbookManager. Sending a request redraws nothing: the views wait for events
 * such as REFRESH_CARD or ITEM_NUM_CHANGE and then read the data again. Panels open each other by
 * name, and a card's panel gets the id of the card as its data.
 */
#include "features/handbook/HandbookPanel.h"

#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "events/HandbookEvent.h"
#include "events/MarketEvents.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/handbook/HandbookManager.h"
#include "kernel/Method.h"
#include "tables/growth/handbookHelpers.h"
#include "tables/rules.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/questions.h"
#include "ui/kit/lists/scrollSideways.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/tips/ToolTipsManager.h"
#include "ui/widgets/restingButtons.h"
#include "world/player/ofPlayer.h"

namespace ModuleHandbook {

using GameData::global_params_helper;
using GameData::handbook_cards;
using GameData::handbook_combine;
using GameData::handbook_combine_helper;
using GameData::handbook_combine_tabs;
using GameData::handbook_tabs;

DESCRIBE(LvCardListItem, HandbookMainView, SumAttrStringItem, HandbookPropertyView, HandbookPanel, ConvertibleLvItem,
         CardConvertView, HandbookCardPanel, HandbookCombineItem, HandbookCombinePanel, HandbookItemGrid,
         HandbookBagPanel)

static Ref<HandbookDataManager> handbook() { return ofPlayer<HandbookDataManager>(); }

// What an effect turns into with the next level.
static std::vector<Ref<GameData::AttriChangeInfo>> changesOf(const Ref<IntIntDictionary>& effects, int32_t level) {
  // For level 2 this compares the entries 2 and 3; for level 0, a card not yet active, 0 and 1, so
  // the list shows what activation brings. A null result becomes an empty vector, which spares the
  // callers a check.
  const auto changes = GameData::attri_effect_helper::GetAttributeChangeList(effects->TryGetValue(level),
                                                                             effects->TryGetValue(level + 1));
  return changes ? changes->items : std::vector<Ref<GameData::AttriChangeInfo>>();
}

// ---- The cards

void LvCardListItem::OnCreate() { scroll_->ScrollRect()->enabled(false); }

// The cards of one row share their player level, so the first one supplies the title. A row
// therefore needs at least one card.
void LvCardListItem::Refresh() {
  SCRIPTED(Refresh);
  title_->text(ExtensionUtil::ToTopLevelString((*record())[0]->active_level()));
  cards_->Refill<CardListItem>(record());
}

// A card that IsLvCanActiveCard refuses does nothing. Otherwise the flag decides: without it the
// card's panel opens, with it the request goes out at once, to raise an enabled card or to
// activate one that is not.
void LvCardListItem::OnClickCard(int32_t index) {
  SCRIPTED(OnClickCard, index);
  const int32_t card = (*record())[index]->id();
  const auto requests = HandbookManager::Instance();
  cards_->SelectedIndex(-1);  // the next tap on it counts, too
  if (!handbook()->IsLvCanActiveCard(card)) return;
  if (!requests->IsQuicklyLvUp)
    ExtensionUtil::Show(PanelName::HandbookCard, card);
  else if (handbook()->IsCardEnable(card))
    requests->StarUpCardReq(card);
  else
    requests->EnableCardReq(card);
}

void HandbookMainView::OnCreate() {
  constexpr int32_t kGrowth = 170;
  close_->setFeature(kGrowth);
  scrollSideways(*tabsView_);
}

void HandbookMainView::OnEnable() {
  listen(HandbookEvent::COMBINE_TAB_RED_POINT, &HandbookMainView::refreshDots);
  listen(HandbookEvent::CARD_RED_POINT, &HandbookMainView::refreshDots);
  listen(HandbookEvent::REFRESH_BAG, &HandbookMainView::refreshCards);
  listen(MarketEvents::ON_SALE_UPDATE, &HandbookMainView::refreshCards);
  // The flag lives in the manager, a singleton, and would outlast this view. It is cleared
  // together with the toggle, without relying on on(false) to call onQuick.
  quick_->on(false);
  onQuick(false);

  const auto all = GameData::handbook_tabs_helper::GetAllTabs();
  const auto first =
      std::ranges::find_if(all->items, [](const auto& tab) { return handbook()->CardTabNoticeList->has(tab->id()); });
  // The first tab with a notice opens; if there is none, find_if returns end() and the index falls
  // back to 0.
  const auto index = first == all->items.end() ? 0 : int32_t(first - all->items.begin());
  tabs_->Fill<CardButtonItem>(all);
  refreshDots();
  // Without tabs there is no items[index] to read, and the division below would be by zero.
  if (all->size() == 0) return;
  tabs_->SelectedIndex(index);
  // The position is a share of the whole row: index 3 of 6 tabs gives 0.5, and the last one 5/6,
  // so it stays below 1.
  tabsView_->ScrollRect()->horizontalPosition(float(index) / float(all->size()));
  RefreshCardData(all->items[index]->id());
}

// After news about the cards of the same tab his finger may lie on one: they stay.
void HandbookMainView::RefreshCardData(int32_t tabId) {
  SCRIPTED(RefreshCardData, tabId);
  // exchange stores the new tab and returns the old one. Going from tab 2 to 3 gives false and a
  // fresh Fill; 3 once more gives true and a Refill.
  const bool isSame = std::exchange(_selectKindTab, tabId) == tabId;
  std::vector<Ref<List<Ref<handbook_cards>>>> levels;
  // One row for each player level. Only the cards are handed on, since the row reads the level
  // back from them.
  for (const auto groups = GameData::handbook_cards_helper::GetCardByType(tabId); const auto& [level, cards] : *groups)
    levels.push_back(cards);
  if (isSame)
    levels_->Refill<LvCardListItem>(levels);
  else
    levels_->Fill<LvCardListItem>(levels);
}

// Passing the tab already shown makes this a refill, so news about the bag or the sales does not
// disturb the list.
void HandbookMainView::refreshCards() {
  RefreshCardData(_selectKindTab);
  GameData::Function::CheckNotice(FunctionIdEnum::Handbook);
}

void HandbookMainView::refreshDots() {
  bagDot_.show(handbook()->ItemNoticeList->size() > 0);
  combinationsDot_.show(handbook()->CombineTabNoticeList->size() > 0);
}

// A newly chosen tab starts at the top. News goes through refreshCards instead, which leaves the
// scroll position alone.
void HandbookMainView::onTab(int32_t index) {
  RefreshCardData(GameData::handbook_tabs_helper::GetAllTabs()->items.at(index)->id());
  levelsView_->ResetContentPosition();
}
// LvCardListItem reads the flag from the manager at each tap, as the rows have no link to this
// view.
void HandbookMainView::onQuick(bool isOn) { HandbookManager::Instance()->IsQuicklyLvUp = isOn; }
// The view of the sums belongs to HandbookPanel, which listens for this event; so this page needs
// no pointer to its parent.
void HandbookMainView::onAttributes() { EventDispatcher::TriggerEvent(HandbookEvent::SHOW_PROPERTY_VIEW); }
void HandbookMainView::onCombinations() { ExtensionUtil::Show(PanelName::HandbookCombine); }
void HandbookMainView::onBag() { ExtensionUtil::Show(PanelName::HandbookBag); }

// The lines are gathered at each enabling and do not follow changes while the view stays open.
void HandbookPropertyView::OnEnable() { lines_->Fill<SumAttrStringItem>(handbook()->GetSumAttr()); }

void HandbookPanel::OnEnable() {
  listen(HandbookEvent::SHOW_PROPERTY_VIEW, &HandbookPanel::showAttributes);
  // Hidden at every enabling, so a sum view left open does not greet the player when the panel
  // returns.
  attributes_->Visible(false);
}

// ---- One card

void ConvertibleLvItem::Refresh() {
  SCRIPTED(Refresh);
  // The level was taken from this same map in RefreshConvertibleLVs, so its icon is found there.
  icon_->SetIcon(global_params_helper::GetHandbookTradeIcon()->entries.get(record()));
}

void CardConvertView::OnCreate() { scrollSideways(*levelsView_); }

// The last choice is dropped, so that a trade always needs a level picked since the view was
// opened.
void CardConvertView::OnEnable() {
  listen(HandbookEvent::ITEM_NUM_CHANGE, &CardConvertView::refreshCount);
  _selectedLv = -1;
  if (_cardCfg) RefreshConvertibleLVs(_cardCfg);
}

// Only keeps the card; nothing is drawn until the view is enabled the next time.
void CardConvertView::SetCardCfg(const Ref<handbook_cards>& card) {
  SCRIPTED(SetCardCfg, card);
  _cardCfg = card;
}

void CardConvertView::RefreshConvertibleLVs(const Ref<handbook_cards>& card) {
  SCRIPTED(RefreshConvertibleLVs, card);
  handbook()->RefreshItemNoticeCache(card->item(), 1);
  cost_->SetItemData(card->item());
  // The vector is reused, so without clearing, the levels of the card before would remain. Only
  // levels strictly below the card's own qualify: from 40, 50 and 60, a card of level 60 leaves 40
  // and 50.
  ConvertibleLVs.clear();
  for (const auto icons = global_params_helper::GetHandbookTradeIcon(); const auto& [level, icon] : *icons)
    if (level < card->active_level()) ConvertibleLVs.push_back(level);
  levels_->Fill<ConvertibleLvItem>(ConvertibleLVs);
  levelsView_->ScrollRect()->horizontal = !ConvertibleLVs.empty();
  refreshCount();
}

// ITEM_NUM_CHANGE can bring control here before a card is set, hence the 0. The button needs both
// an item and a level: 2 items with _selectedLv at -1 leave it unusable.
void CardConvertView::refreshCount() {
  constexpr int32_t kOwned = 65150;
  const int64_t owned = _cardCfg ? handbook()->GetItemNumById(_cardCfg->item()) : 0;
  owned_->text(ExtensionUtil::ToLanguage(kOwned, owned));
  setUsable(*convert_, owned > 0 && _selectedLv >= 0);
}

void CardConvertView::onLevel(int32_t index) {
  _selectedLv = ConvertibleLVs.at(index);
  refreshCount();
}

void CardConvertView::convert() {
  constexpr int32_t kQuestion = 65152;
  // The same conditions as on the button, tested again at the tap. The level comes first: one can
  // be chosen only from a list that a card has filled, so _cardCfg is read after that.
  if (_selectedLv < 0 || handbook()->GetItemNumById(_cardCfg->item()) <= 0) return;
  // Card and level are copied into the lambda, because the answer comes later, when the view may
  // hold another choice.
  askIfSure({.text = kQuestion, .onSure = [card = _cardCfg->id(), level = _selectedLv] {
               HandbookManager::Instance()->ConvertCardReq(card, level);
             }});
}

void HandbookCardPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  const auto panels = PanelManager::Instance();
  // A card can be opened from the combinations, which lie on the same layer. If that panel or the
  // bag is above this one, they swap places, or the card would open behind it.
  for (int32_t below : {PanelName::HandbookCombine, PanelName::HandbookBag})
    if (panels->IsUpper(below, Id())) panels->SwapPanel(Id(), below);
  listen(HandbookEvent::REFRESH_CARD, &HandbookCardPanel::onCardChanged);
  listen(HandbookEvent::ITEM_NUM_CHANGE, &HandbookCardPanel::OnItemNumChange);
  exchangeView_->Visible(false);
  _cardCfg = handbook_cards::table[data.to<int32_t>()];
  // An id that the table does not know closes the panel here, as all the steps below read
  // _cardCfg.
  if (!_cardCfg) return ClosePanel();
  // The id given as context lets CardInfoView keep the frame in colour here, even for a card not
  // owned.
  face_->SetCardView(_cardCfg, Id());
  ShowOtherDetail();
  BasePanel::OnShow(data);
}

// The event names any card that changed, so others are passed over. The face has a listener of its
// own and is not redrawn from here.
void HandbookCardPanel::onCardChanged(int32_t cardId) {
  if (cardId == _cardCfg->id()) ShowOtherDetail();
}

void HandbookCardPanel::ShowOtherDetail() {
  SCRIPTED(ShowOtherDetail);
  constexpr int32_t kRaise = 65052, kActivate = 65053;
  const int32_t level = handbook()->GetCardLevel(_cardCfg->id());
  title_->text(ExtensionUtil::ToLanguage(level > 0 ? kRaise : kActivate));
  enable_.show(level < 1);
  starUp_.show(level > 0);
  // The exchange is offered unless the card's player level is on the list of levels that cannot be
  // traded.
  exchange_.show(!GameData::holds(global_params_helper::GetNonTradeLevelCard()->items, _cardCfg->active_level()));
  item_->SetItemDataWithGrey(_cardCfg->item(), 0, 0);
  attributes_->Fill<ChangeAttrItem>(changesOf(_cardCfg->attri(), level));
  OnItemNumChange();
}

void HandbookCardPanel::OnItemNumChange() {
  SCRIPTED(OnItemNumChange);
  constexpr int32_t kHighest = 65081;
  // The cost is that of the next level: at level 2, entry 3 is read. A cost of 0 stands for no
  // further level; it selects the other text and must be caught before the division. 5 items at a
  // cost of 10 fill the bar to 0.5.
  const int32_t cost = _cardCfg->star_cost()->TryGetValue(handbook()->GetCardLevel(_cardCfg->id()) + 1);
  const int64_t owned = handbook()->GetItemNumById(_cardCfg->item());
  progress_->Value(cost == 0 ? 0 : float(owned) / float(cost));
  count_->text(cost == 0 ? ExtensionUtil::ToLanguage(kHighest) : fmt("{0}/{1}", owned, cost));
}

// This and starUp only send; the panel stays open and is redrawn when REFRESH_CARD names its card.
void HandbookCardPanel::activate() { HandbookManager::Instance()->EnableCardReq(_cardCfg->id()); }
void HandbookCardPanel::starUp() { HandbookManager::Instance()->StarUpCardReq(_cardCfg->id()); }
void HandbookCardPanel::openExchange() {
  // The card has to be set first, since showing the view runs its OnEnable, which draws from the
  // stored card.
  exchangeView_->SetCardCfg(_cardCfg);
  exchangeView_->Visible(true);
}

// ---- Combinations

void HandbookCombineItem::OnCreate() { cardsView_->ScrollRect()->enabled(false); }

// REFRESH_COMBINE redraws the level and attributes of the row it names; COMBINE_RED_POINT only
// touches the dots.
void HandbookCombineItem::Show() {
  SCRIPTED(Show);
  listen(HandbookEvent::REFRESH_COMBINE, &HandbookCombineItem::onChanged);
  listen(HandbookEvent::COMBINE_RED_POINT, &HandbookCombineItem::refreshDots);
}

void HandbookCombineItem::Refresh() {
  SCRIPTED(Refresh);
  std::string name;
  // The name consists of several texts, joined in table order with nothing between them.
  for (int32_t text : *record()->name()) name += ExtensionUtil::ToLanguage(text);
  name_->text(name);
  cards_->Fill<CardListItem>(handbook_combine_helper::GetCardsByCombineId(record()->id()));
  ChangeableView();
}

void HandbookCombineItem::onChanged(int32_t combineId) {
  // The row can be listening before it holds a record, so that is tested before the id.
  if (record() && combineId == record()->id()) ChangeableView();
}

void HandbookCombineItem::ChangeableView() {
  SCRIPTED(ChangeableView);
  constexpr size_t kLinesThatFit = 4;
  const int32_t level = handbook()->GetCombinationLevel(record()->id());
  const auto changes = changesOf(record()->attri(), level);
  level_->text(fmt("LV {0}", level));
  enable_.show(level == 0);
  levelUp_.show(level > 0);
  attributes_->Fill<ChangeAttrItem>(changes);
  // Four lines stay fixed; from the fifth on the list can be scrolled.
  attributesView_->ScrollRect()->enabled(changes.size() > kLinesThatFit);
  refreshDots();
}

// Not by the list of dots, which is renewed some frames after a card.
static bool canRise(const Ref<handbook_combine>& one) { return one && handbook()->canRaise(*one); }

// Both dots get the same state. Which one is seen depends on the button that ChangeableView shows.
void HandbookCombineItem::refreshDots() {
  enableDot_.show(canRise(record()));
  levelUpDot_.show(canRise(record()));
}

void HandbookCombineItem::onEnable() {
  constexpr int32_t kCardsMissing = 39409;
  if (canRise(record()))
    HandbookManager::Instance()->EnableCombineCardReq(record()->id());
  else
    SystemInfoManager::Instance()->Show(kCardsMissing);
}

void HandbookCombineItem::onLevelUp() {
  constexpr int32_t kHighest = 39412, kStarsMissing = 39413;
  // The current level is also the index of the next condition: at level 2 of 5 that is steps[2],
  // the third. The comparison with size() has to come first, as at the highest level the index
  // lies past the end.
  const auto steps = record()->upgrade_condition();
  const auto level = size_t(handbook()->GetCombinationLevel(record()->id()));
  LoggerHelper::Info(fmt("combineLevel: {0},maxLevel: {1}", level, steps->size()));
  if (level >= steps->size())
    SystemInfoManager::Instance()->Show(kHighest);
  else if (canRise(record()))
    HandbookManager::Instance()->StarUpCombineCardReq(record()->id());
  else
    SystemInfoManager::Instance()->Show(kStarsMissing, {(*steps)[level]});
}

void HandbookCombineItem::onCard(int32_t index) {
  // The index came from cells filled by GetCardsByCombineId, so active_condition must list the
  // cards in the same order.
  const int32_t card = (*record()->active_condition())[index];
  cards_->SelectedIndex(-1);
  // The flag for quick raising does not count here; the card's panel opens in either case.
  if (handbook()->IsLvCanActiveCard(card)) ExtensionUtil::Show(PanelName::HandbookCard, card);
}

void HandbookCombinePanel::OnCreate() {
  // The layout may lack the veil. Where it exists it must let taps through to the list.
  if (veil_) veil_->hit = false;
  scrollSideways(*tabsView_);
}

// Each showing starts over at the first tab, whatever was chosen before. The data is not read
// here, only handed to the base.
void HandbookCombinePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  const auto all = GameData::handbook_combine_tabs_helper::GetAllTabs();
  tabs_->Fill<CardButtonItem>(all);
  if (all->size() > 0) {
    tabs_->SelectedIndex(0);
    ShowCombineView(all->items[0]->id());
  }
  tabsView_->ResetContentPosition();
  listView_->ResetContentPosition();
  BasePanel::OnShow(data);
}

void HandbookCombinePanel::onTab(int32_t index) {
  ShowCombineView(GameData::handbook_combine_tabs_helper::GetAllTabs()->items.at(index)->id());
  listView_->ResetContentPosition();
}

// What can rise comes first.
void HandbookCombinePanel::ShowCombineView(int32_t combineTab) {
  SCRIPTED(ShowCombineView, combineTab);
  const auto ofTab = handbook_combine_helper::GetCombineByTab(combineTab);
  auto rows = ofTab ? ofTab->items : std::vector<Ref<handbook_combine>>();
  // false sorts before true, so rows that can rise lead and the id orders the rest: 3, 5 and 7
  // with only 7 ready give 7, 3, 5. The rows are a copy, which leaves the table's list as it was.
  // A rise while the tab is open redraws its row but does not sort again.
  std::ranges::sort(rows, {}, [](const auto& row) { return std::pair(!canRise(row), row->id()); });
  list_->Fill<HandbookCombineItem>(rows);
}

// ---- The bag of card items

void HandbookItemGrid::Show() {
  SCRIPTED(Show);
  listen(HandbookEvent::CARD_RED_POINT, &HandbookItemGrid::refreshDot);
}

// A free cell of the bag has a null record: its content is hidden and its dot stays off.
void HandbookItemGrid::Refresh() {
  SCRIPTED(Refresh);
  cell_->Visible(bool(record()));
  cell_->SetItemDataWithBaseItemInfo(record());
  mark_.show(false);
  refreshDot();
}

void HandbookItemGrid::refreshDot() { dot_.show(record() && handbook()->ItemNoticeList->has(record()->Id())); }

void HandbookItemGrid::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  // The base handles the tap first, even on a free cell; only the tip needs a record.
  Click();
  if (!record()) return;
  handbook()->RefreshItemNoticeCache(record()->Id(), 2);
  ToolTipsManager::Instance()->ShowItemTip(record(), PanelName::HandbookBag);
}

void HandbookBagPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  constexpr int32_t kAll = 65091, kChoose = 20073;
  for (const auto& event : {HandbookEvent::REFRESH_BAG, HandbookEvent::ITEM_NUM_CHANGE})
    listen(event, &HandbookBagPanel::refresh);
  listen(MarketEvents::ON_SALE_UPDATE, &HandbookBagPanel::refresh);

  std::vector<std::string> names{ExtensionUtil::ToLanguage(kAll)};
  // names and qualities_ grow in step, for onQuality finds the quality by the index of the name.
  // Assigning here, not appending, keeps a second showing from doubling the entries.
  qualities_ = {0};
  for (const auto texts = global_params_helper::map(GlobalParamId::handbook_chinese_m);
       const auto& [quality, text] : *texts) {
    names.push_back(ExtensionUtil::ToLanguage(text));
    qualities_.push_back(quality);
  }
  // No entry is chosen at first, hence -1 and a text that asks for a choice, while the grid
  // already shows everything.
  choice_->SetNames(names, -1, ExtensionUtil::ToLanguage(kChoose));
  RefreshBagView(0);
  BasePanel::OnShow(data);
}

void HandbookBagPanel::RefreshBagView(int32_t quality) {
  SCRIPTED(RefreshBagView, quality);
  // Kept for refresh, which news about items or sales calls without a quality.
  _curQuality = quality;
  const auto cells = GetBagDataInfoList();
  cells_->Visible(cells->size() > 0);
  cells_->SetDataList<HandbookItemGrid>(cells->items, true, 6);
}

ItemStacks HandbookBagPanel::GetBagDataInfoList() const {
  SCRIPTED(GetBagDataInfoList);
  const auto stacks = handbook()->GetItemInfoByQuality(_curQuality);
  const auto cells = make<List<Ref<BaseItemInfo>>>();
  // The stacks are copied into a new list, so that the padding below does not reach the list the
  // data manager returned.
  if (stacks) cells->items = stacks->items;
  // resize adds null records, one for each free cell, and max prevents it from cutting stacks off:
  // with room for 90, 20 stacks give 70 free cells, and 95 stacks all stay.
  cells->items.resize(size_t(std::max(global_params_helper::GetHandbookBagGridMaxNum(), int32_t(cells->size()))));
  return cells;
}

}  // namespace ModuleHandbook
