/*
 * Declares the dialog that asks for a last yes before the player's goods go to a buyer's order. It
 * is opened with Show, which fills the labels, and ends either with its close button or with a
 * confirmation that passes the order's id to the market.
 */
#pragma once
#include "features/market/selling/traded.h"
#include "ui/dialogs/PopupView.h"
#include "ui/widgets/items/ItemGrid.h"

struct PbTradeWishInfo;

namespace ModuleMarket {

// Asks whether the player sells into an order, and says what he gets after the tax.
class MarketSellConfirmView : public PopupView {
  CLASS(MarketSellConfirmView, PopupView);
  void Show(const Ref<PbTradeWishInfo>& wishInfo);
  void OnClickConfirm();

 private:
  Caption _titleTxt{this, "Label_txtpiliangshiyong", 20019};
  Child<KButton> _closeBtn{this, "Button_gunbitanchuang", &PopupView::OnClickCloseBtn};
  View<ItemGrid> _item{this, "Container_wupin"};
  Child<eng::Text> _nameTxt{_item, "Label_txtmingzi"};
  Caption _priceTitleTxt{this, "Label_txtdanjia", 20017};
  View<MarketMoneyItem> _moneyItem{this, "Container_jiage"};
  Child<eng::Text> _contentTxt{this, "Label_txtquerencaozuo"};
  Child<eng::Text> _taxTxt{this, "Label_txtdangqiansuilv"};
  Child<KButton> _confirmBtn{this, "Button_queding", &MarketSellConfirmView::OnClickConfirm};
  Caption confirmLabel_{_confirmBtn, "label", 17761};
  // Set by Show and read on confirmation, for the item, the count and the id of the order.
  Ref<PbTradeWishInfo> _wishInfo;
};

}  // namespace ModuleMarket
