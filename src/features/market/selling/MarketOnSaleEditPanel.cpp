/*
 * Prepares the sale of one stack of items. SetItemInfo() loads the stack into the inherited offer
 * form and shows the tax and how many offers are left. While the view is open it follows the stack
 * in the bag, adjusting the count limit or closing the panel once the stack is gone. The panel
 * around it unpacks the item and lends its keypad to the form's price, and sell() checks the
 * bounds before it calls OnClickOnSell().
 */
#include "features/market/selling/MarketOnSaleEditPanel.h"

#include "core/ExtensionUtil.h"
#include "events/MarketEvents.h"
#include "features/market/MarketData.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "tables/shop/vipHelpers.h"
#include "tables/system/ParamCells.h"
#include "ui/panels/BasePanelLuaExtend.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMarket {

using GameData::ParamCells;
using GameData::vip_sys_helper;

DESCRIBE(MarketOnSaleEditView, MarketOnSaleEditPanel)

void MarketOnSaleEditView::OnCreate() {
  constexpr int32_t kFromVipText = 20022, kDaysText = 20023, kDaysParam = 1075;
  _totalPriceItem->SetInfo(kDiamonds);
  _singlePriceItem->SetInfo(kDiamonds);
  passwordLevel_->text(ExtensionUtil::ToLanguage(kFromVipText, vip_sys_helper::GetMarketCanUsePasswordMinLevel()));
  _tipsTxt->text(ExtensionUtil::ToLanguage(kDaysText, ParamCells::text(kDaysParam)));
}

void MarketOnSaleEditView::OnEnable() {
  MarketOfferForm::OnEnable();
  // A change in the player's offers changes how many more he may place.
  listen(MarketEvents::ON_SALE_UPDATE, &MarketOnSaleEditView::UpdateLeftCount);
  keepCurrent(this, {kHisThings}, &MarketOnSaleEditView::followStack);
}

// The stack's count is capped at INT32_MAX, so that the narrowing cannot turn it negative.
static int32_t countOf(const BaseItemInfo& stack) { return int32_t(std::min<int64_t>(stack.StackCount(), INT32_MAX)); }

void MarketOnSaleEditView::SetItemInfo(const Ref<BaseItemInfo>& itemInfo) {
  SCRIPTED(SetItemInfo, itemInfo);
  constexpr int32_t kTaxText = 20049;
  _itemInfo = itemInfo;
  // Needs _itemInfo to be set already. It records whether the stack lay in the bag at the start;
  // one that did not is never followed, and so its absence does not close the panel.
  isInBag_ = bool(stackInBag());
  _password = "";
  ResetPriceLabel();
  // The new limit and a count of 1 must be in place before UpdateBtns() at the end, which draws
  // the count and works out the suggested price from it.
  limitCount(countOf(*itemInfo));
  UpdateLeftCount();
  _nameText->text(itemInfo->ColorName());
  const int32_t vipLevel = PlayerAvatar::Player()->vip_right_level();
  _taxTxt->text(ExtensionUtil::ToLanguage(kTaxText, vipLevel, vip_sys_helper::GetMarketTaxRate(vipLevel)));
  UpdateBtns();
}

Ref<BaseItemInfo> MarketOnSaleEditView::stackInBag() const {
  const auto stack = BagDataManager::ofPlayer(bagOf(itemId()))->GetItemInfo(_itemInfo->GridPosition());
  // The place alone is not enough: another item may have moved into it, and that counts as the
  // stack being gone.
  return stack && stack->Id() == itemId() ? stack : nullptr;
}

// He may use some of it meanwhile, or all.
void MarketOnSaleEditView::followStack() {
  if (!isInBag_) return;
  const auto stack = stackInBag();
  if (!stack) return ExtensionUtil::Close(PanelName::MarketOnSaleEdit);
  // The same stack object needs no update, which spares the form a new suggestion.
  if (stack == _itemInfo) return;
  _itemInfo = stack;
  // If 10 pieces shrink to 4 while 6 are chosen, the count becomes 4; a total price that he has
  // typed stays.
  followStock(countOf(*stack));
}

void MarketOnSaleEditView::UpdateLeftCount() {
  SCRIPTED(UpdateLeftCount);
  constexpr int32_t kOffersLeftText = 20020, kMostListingsParam = 1074;
  const auto used = int32_t(ofPlayer<MarketData>()->GetMyOnSaleInfo().size());
  // Never below 0: with 8 allowed, both 8 and 9 used leave 0.
  _leftOnSaleCount = std::max(0, ParamCells::number(kMostListingsParam) - used);
  _leftCountTtx->text(ExtensionUtil::ToLanguage(kOffersLeftText, _leftOnSaleCount));
}

int32_t MarketOnSaleEditView::priceOfEach() const { return int32_t(priceOfOne(uint32_t(_totalPrice), _count)); }

void MarketOnSaleEditView::UpdateBtns() {
  SCRIPTED(UpdateBtns);
  // Comes first, since it may suggest a new total, from which the price of each is worked out
  // below.
  MarketOfferForm::UpdateBtns();
  _item->SetItemData(itemId(), _count);
  _singlePriceItem->SetNum(priceOfEach());
}

void MarketOnSaleEditView::OnTotalPriceChange(int32_t value) {
  SCRIPTED(OnTotalPriceChange, value);
  // Taken as it stands, as this form counts in diamonds and converts nothing.
  _totalPrice = value;
  price = priceOfEach();
  _totalPriceItem->SetNum(value);
  _singlePriceItem->SetNum(price);
}

void MarketOnSaleEditView::ResetPriceLabel() {
  SCRIPTED(ResetPriceLabel);
  MarketOfferForm::ResetPriceLabel();
  // The price of each derives from the total, so it is cleared along with it.
  _singlePriceItem->SetNum(0);
}

void MarketOnSaleEditView::sell() {
  // A refused price ends the attempt here: the form has shown its tip and cleared the price, and
  // the player can enter another.
  if (keepsLimits()) OnClickOnSell();
}

void MarketOnSaleEditView::OnTradePassword() { SCRIPTED(OnTradePassword); }
void MarketOnSaleEditView::OnPasswordChange(const std::string& password) { SCRIPTED(OnPasswordChange, password); }
// The native body holds nothing but the SCRIPTED hook, as do the two password methods above.
void MarketOnSaleEditView::OnClickOnSell() { SCRIPTED(OnClickOnSell); }

// ---- The panel

void MarketOnSaleEditPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void MarketOnSaleEditPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  // The data has to hold an item, not null, because SetItemInfo() dereferences it without a check.
  _onSaleEditView->SetItemInfo(data.to<Ref<BaseItemInfo>>());
  // Hides a keypad left open for the previous item, until the price is tapped again.
  _numberInputView.show(false);
  BasePanel::SetData(data);
}

void MarketOnSaleEditPanel::Fresh() {
  SCRIPTED(Fresh);
  _onSaleEditView->UpdateLeftCount();
  // The extension may be absent, so it is tested before use.
  if (luaExtend()) luaExtend()->Fresh();
}

void MarketOnSaleEditPanel::OnTotalPriceInput(const MarketOfferForm::PriceTaker& callback) {
  SCRIPTED(OnTotalPriceInput, callback);
  _numberInputView.show(true);
  // The callback is the form's OnTotalPriceChange(), so what the keypad reports goes straight into
  // the total and the price of each.
  _numberInputView->SetInfo(callback);
}

}  // namespace ModuleMarket
