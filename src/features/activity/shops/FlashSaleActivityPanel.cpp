/*
 * Shows a sale that runs in rounds and lets the player buy from it. The panel looks up the
 * activity, works out which round to show and hands both to a view, one for the round at hand and
 * one for the preview of the next. A view takes the goods of its round, makes a tab for each kind
 * found among them and lists the goods of the selected tab. Events about the round rebuild the
 * view, while activity updates renew the line about time. A row remembers the price it has drawn,
 * and a purchase goes on from there only if that price still holds.
 */
#include "features/activity/shops/FlashSaleActivityPanel.h"

#include "core/action_config.h"
#include "core/error_code.h"
#include "core/ExtensionUtil.h"
#include "events/ActivityEvents.h"
#include "features/activity/ActivityDataManager.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "tables/item/item_helper.h"
#include "ui/dialogs/questions.h"
#include "ui/kit/lists/scrollSideways.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/player/ofPlayer.h"

using GameData::item_helper;

namespace ModuleActivity {

DESCRIBE(FlashSaleTypeItem, FlashSaleGoodItem, FlashSaleCurrentView, FlashSalePreviewView, FlashSaleActivityPanel)

constexpr int32_t kDiamondItem = 2, kBoundDiamondItem = 3;
constexpr int32_t kForDiamonds = 1;  // a kind of goods; the others cost bound diamonds

// ---- The panel

void FlashSaleActivityPanel::OnEnable() {
  listen(ActivityEvents::FLASH_SALE_ROUND_UPDATE, &FlashSaleActivityPanel::RefreshRound);
  listen(ActivityEvents::ACTIVITY_UPDATE, &FlashSaleActivityPanel::takeFirstGoods);
}

// The goods come with the first data of the server, and only they tell which round is open.
void FlashSaleActivityPanel::takeFirstGoods(int32_t activityId) {
  if (_activity && _activity->ActivityId() == activityId && _currentView->isEmpty()) RefreshRound();
}

void FlashSaleActivityPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void FlashSaleActivityPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const auto entry = cast<GameData::function>(data.object());
  // Opened without a function entry, the panel falls back on the id of the flash sale itself.
  _activity = cast<FlashSaleActivity>(activityOf(entry ? entry->id() : FunctionIdEnum::FlashSaleActivity));
  RefreshRound();
  BasePanel::SetData(data);
}

void FlashSaleActivityPanel::RefreshRound() {
  SCRIPTED(RefreshRound);
  // A preview left open would go on showing a round that may just have become the current one.
  hidePreview();
  if (!_activity) return;
  const int32_t round = _activity->GetCurrentRound();
  const bool hasBegun = round != FlashSaleActivity::kNoneHasOpened;
  // Before the first opening, round 1 stands in the main view, so round 2 counts as the next one
  // and is offered if it has goods.
  const bool hasNext = hasBegun ? _activity->GetNextRound() != FlashSaleActivity::kAllHaveOpened
                                : _activity->GetFlashSaleGoodsByRound(2)->size() > 0;
  _currentView->Show(_activity, hasBegun ? round : 1);
  _nextRoundButton.show(hasNext);
  ofPlayer<ActivityDataManager>()->OpenedFlashSaleRound = round;
  GameData::Function::CheckParticleVisible(FunctionIdEnum::FlashSaleActivity);
}

void FlashSaleActivityPanel::showPreview() {
  if (!_activity) return;
  _previewView.show(true);
  // The same choice as in RefreshRound: before the start the round after the shown one is 2, later
  // the activity names it. The button leading here is hidden when RefreshRound finds no next
  // round.
  const bool hasBegun = _activity->GetCurrentRound() != FlashSaleActivity::kNoneHasOpened;
  _previewView->Show(_activity, hasBegun ? _activity->GetNextRound() : 2);
}

void FlashSaleActivityPanel::hidePreview() { _previewView.show(false); }

// ---- The goods of a round

void FlashSaleCurrentView::OnCreate() {
  _bindDiamondItem->SetInfo(kBoundDiamondItem);
  _diamondItem->SetInfo(kDiamondItem);
  scrollSideways(*_flashSaleTypeScrollView);
  _flashSaleTypeScrollView->ScrollRect()->movement = KScrollRect::Movement::Clamped;
}

void FlashSaleCurrentView::OnEnable() {
  listen(ActivityEvents::ACTIVITY_UPDATE, &FlashSaleCurrentView::OnActivityUpdate);
}

void FlashSaleCurrentView::Show(const Ref<FlashSaleActivity>& activity, int32_t round) {
  SCRIPTED(Show, activity, round);
  const bool isSameRound = _activity == activity && _round == round;
  // Read before the list is filled again. A refresh of the same round keeps the player's tab;
  // another round or activity starts at the first one, as does a list with nothing selected, whose
  // negative index becomes 0.
  const int32_t selected = isSameRound ? std::max(_flashSaleTypeList->SelectedIndex(), 0) : 0;
  _activity = activity;
  _round = round;
  // Must be set before RefreshTimeTips, which may read the opening time from the first of these
  // goods.
  _goodList = activity->GetFlashSaleGoodsByRound(round);
  RefreshTimeTips();
  std::vector<int32_t> kinds;
  for (const auto& goods : *_goodList)
    if (std::ranges::find(kinds, goods->Type()) == kinds.end()) kinds.push_back(goods->Type());
  // Goods of kinds 2, 1, 2 give the tabs 1 and 2, whatever their order in the table.
  std::ranges::sort(kinds);
  _flashSaleTypeList->Fill<FlashSaleTypeItem>(kinds);
  _flashSaleTypeList->SelectedIndex(selected);
  refreshGoods();
}

void FlashSaleCurrentView::OnActivityUpdate(int32_t activityId) {
  SCRIPTED(OnActivityUpdate, activityId);
  if (_activity && _activity->ActivityId() == activityId) RefreshTimeTips();
}

void FlashSaleCurrentView::refreshGoods() {
  // With no tab selected the index is negative, tab stays null and the list is filled with
  // nothing.
  const int32_t index = _flashSaleTypeList->SelectedIndex();
  const auto tab = index < 0 ? nullptr : cast<FlashSaleTypeItem>(_flashSaleTypeList->Item(index));
  std::vector<Ref<FlashSaleGood>> shown;
  for (const auto& goods : *_goodList)
    if (tab && goods->Type() == tab->record()) shown.push_back(goods);
  // Stable, so goods with an equal SortId keep the order they have in the round.
  std::ranges::stable_sort(shown, {}, &FlashSaleGood::SortId);
  _flashSaleGoodKList->Fill<FlashSaleGoodItem>(shown);
}

static std::string moment(int32_t text, const Date& date) {
  return ExtensionUtil::ToLanguage(text, date.month(), date.day(), date.hour(), date.minute());
}

void FlashSaleCurrentView::showOpening() {
  constexpr int32_t kOpens = 13138;
  // The first of the goods speaks for the whole round; a round without goods leaves the text
  // blank.
  _countDownText->text(_goodList->size() > 0 ? moment(kOpens, (*_goodList)[0]->OpenTime()) : "");
}

void FlashSaleCurrentView::RefreshTimeTips() {
  SCRIPTED(RefreshTimeTips);
  constexpr int32_t kNextRound = 13149, kLastRound = 13147, kEnded = 13151;
  // Show gets round 1 both while it is open and before anything has opened. If the activity does
  // not call 1 its current round, the sale is still to come and the opening time is shown.
  if (_round == 1 && _activity->GetCurrentRound() != 1) return showOpening();
  // The largest date stands for no further round; then IsOpen tells the last round from a sale
  // that has ended.
  const Date next = _activity->NextRoundStartDateTime();
  _countDownText->text(next == Date::largest()
                           ? ExtensionUtil::ToLanguage(_activity->IsOpen(false) ? kLastRound : kEnded)
                           : moment(kNextRound, next));
}

void FlashSalePreviewView::RefreshTimeTips() {
  SCRIPTED(RefreshTimeTips);
  // The round of a preview has yet to open, so its opening time is shown whatever the current
  // round is.
  showOpening();
}

void FlashSaleTypeItem::OnCreate() {
  // The tab may already be selected when it is created, so the mark is set here as well as in
  // ShowSelected.
  _checkmarkImage.show(IsSelected());
  _particle->Play(false, true);
}

void FlashSaleTypeItem::Refresh() {
  constexpr int32_t kNames = 13142;
  // The names follow one another by kind: kind 1 reads text 13143, kind 2 reads 13144.
  _nameText->text(ExtensionUtil::ToLanguage(kNames + record()));
}

// ---- One of the goods

void FlashSaleGoodItem::OnCreate() {
  // Taken once, before SetRewardList moves the new price. Reading the places later would start
  // from a moved one, and the price would drift with each refresh.
  oldPlace_ = _oldPriceCurrencyItem.node().makeRect().at();
  newPlace_ = _newPriceCurrencyItem.node().makeRect().at();
}

void FlashSaleGoodItem::Refresh() {
  // Keeps the price that is about to be drawn, for OnBuyButtonClick to compare with the price at
  // the time of the click.
  if (const auto goods = as<FlashSaleGood>()) shownPrice_ = goods->newPrice();
  ActivityRewardRow::Refresh();
}

void FlashSaleGoodItem::SetRewardList() {
  SCRIPTED(SetRewardList);
  const auto goods = as<FlashSaleGood>();
  if (!goods) return;
  // An old price of 0 means no reduction. The old price is then hidden and the new one stands
  // midway between the two: places at heights 0 and 40 give 20.
  const bool isReduced = goods->oldPrice() != 0;
  const int32_t currency = goods->Type() == kForDiamonds ? kDiamondItem : kBoundDiamondItem;
  _oldPriceCurrencyItem.show(isReduced);
  _newPriceCurrencyItem.node().makeRect().at(isReduced ? newPlace_ : (newPlace_ + oldPlace_) / 2);
  _oldPriceCurrencyItem->SetInfo(currency);
  _oldPriceCurrencyItem->SetNum(goods->oldPrice());
  _newPriceCurrencyItem->SetInfo(currency);
  _newPriceCurrencyItem->SetNum(goods->newPrice());
  _itemGrid->SetItemDataWithBaseItemInfo(goods->Good());
  _itemNameText->text(goods->Good()->ColorName());
  showGlow(_itemGrid.node());
}

bool FlashSaleGoodItem::RefreshParticle() const {
  SCRIPTED(RefreshParticle);
  const auto goods = as<FlashSaleGood>();
  return goods && goods->FX();
}

void FlashSaleGoodItem::UpdateState() {
  SCRIPTED(UpdateState);
  RefreshNumText();
  RefreshBuyButton();
}

void FlashSaleGoodItem::RefreshNumText() {
  SCRIPTED(RefreshNumText);
  constexpr int32_t kServerStock = 13140, kOwnLimit = 13141;
  const auto goods = as<FlashSaleGood>();
  if (!goods) return;
  // Goods limited for the whole server show the common stock left, others what this player may
  // still buy: a limit of 5 with 2 bought gives 3.
  const bool isForServer = goods->limitType() == FlashSaleGood::kForServer;
  _numText->text(ExtensionUtil::ToLanguage(
      isForServer ? kServerStock : kOwnLimit,
      isForServer ? goods->leftCount() : goods->personalBuyUplimit() - goods->personalBuyCount(), goods->totalCount()));
}

// Who has used up his own limit may press it all the same, and is told so by the server.
void FlashSaleGoodItem::RefreshBuyButton() {
  SCRIPTED(RefreshBuyButton);
  constexpr int32_t kBuy = 13142, kNotYetOpen = 13146;
  const auto goods = as<FlashSaleGood>();
  if (!goods) return;
  const bool isForServer = goods->limitType() == FlashSaleGood::kForServer;
  const bool isStockGone = isForServer && goods->leftCount() < 1;
  const bool isLimitReached = goods->personalBuyCount() >= goods->personalBuyUplimit();
  if (const auto label = _buyButton->Label())
    label->text(ExtensionUtil::ToLanguage(goods->IsOpen() ? kBuy : kNotYetOpen));
  // The image belongs to the limit that the goods are sold under. Server goods with 4 left do not
  // get it when the player has reached his own limit, though his button is disabled below.
  _soldOutImage.show(goods->IsOpen() && (isStockGone || (!isForServer && isLimitReached)));
  // Goods not yet open are settled first, so neither stock nor limit can change their button.
  if (!goods->IsOpen()) return _buyButton->SetButtonDisable(false);
  if (isStockGone || isLimitReached)
    _buyButton->SetButtonDisable(!isStockGone);
  else
    _buyButton->SetButtonActive();
}

void FlashSaleGoodItem::OnBuyButtonClick() {
  SCRIPTED(OnBuyButtonClick);
  constexpr int32_t kBuyText = 66007, kTooFewText = 13150;
  const auto goods = as<FlashSaleGood>();
  if (!goods) return;
  // What is missing will be paid in diamonds, so he must be asked.
  if (goods->Type() != kForDiamonds && isStillPaying(ACTION_ACTIVITY_BUY_FLASH_SALE_REQ)) return;
  const int32_t price = goods->newPrice();
  // The goods may have got a new price since the row was drawn. Nothing is bought then: the row is
  // drawn again with the new price and the player has to press once more.
  if (shownPrice_ != price) {  // the table was renewed
    Refresh();
    return SystemInfoManager::Instance()->Show(error_code::ERR_MARKET_VERSION_ERR);
  }
  // A function and not a number, so that the price can be read again after the player has answered
  // a question.
  const auto priceNow = [goods] { return int64_t(goods->newPrice()); };
  const auto request = [activity = goods->ActivityId, id = goods->flashSaleId()] {
    ActivityManager::Instance()->RequestBuyFlashSaleItem(activity, id);
  };
  const auto buy = atThisPrice(price, priceNow, request, bind(this, &FlashSaleGoodItem::Refresh));
  // Counts for goods sold for bound diamonds: a price of 100 with 70 owned leaves 30 missing, and
  // the question names the 30. With enough of them the purchase goes ahead unasked, whereas a
  // price in diamonds is confirmed whatever the player owns.
  const int64_t missing = price - item_helper::GetMyMoneyCountByItemId(kBoundDiamondItem);
  if (goods->Type() == kForDiamonds)
    askIfSure({.text = ExtensionUtil::ToLanguage(kBuyText, price, item_helper::GetItemName(kDiamondItem),
                                                 goods->Good()->Name()),
               .onSure = buy});
  else if (missing > 0)
    askIfSure({.text = ExtensionUtil::ToLanguage(kTooFewText, missing), .onSure = buy});
  else
    buy();
}

}  // namespace ModuleActivity
