#pragma once
#include "core/ExtensionUtil.h"
#include "features/market/selling/MarketOfferForm.h"
#include "ui/panels/BasePanel.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/input/MarketNumberInputView.h"
#include "ui/widgets/items/ItemGrid.h"

namespace ModuleMarket {

// A stack that the player puts on sale. The two buttons below and what they check are up to the scripts, but for the
// bounds of the price.
class MarketOnSaleEditView : public MarketOfferForm {
  CLASS(MarketOnSaleEditView, MarketOfferForm);
  MarketOnSaleEditView() : MarketOfferForm("Container_mima", "Container_jiage") {}
  FIELD(0, Ref<BaseItemInfo>, _itemInfo);
  FIELD(0, int32_t, price);             // of one, after the player's last total
  FIELD(0, std::string, _password);     // that a buyer must know; may be empty
  FIELD(0, int32_t, _leftOnSaleCount);  // listings that the player may still make
  void SetItemInfo(const Ref<BaseItemInfo>& itemInfo);
  void UpdateLeftCount();
  void OnTradePassword();
  void OnPasswordChange(const std::string& password);
  void OnClickOnSell();

  void UpdateBtns() override;
  void OnTotalPriceChange(int32_t value) override;
  void ResetPriceLabel() override;
  void OnCreate() override;
  void OnEnable() override;

 private:
  int32_t itemId() const override { return _itemInfo ? _itemInfo->Id() : 0; }
  int32_t priceOfEach() const;
  Ref<BaseItemInfo> stackInBag() const;
  void followStack();
  void sell();
  bool isInBag_ = false;  // else there is nothing to follow
  Caption _titleTxt{this, "Label_txtpiliangshiyong", 20019};
  Child<KButton> _closeBtn{this, "Button_gunbitanchuang", [] { ExtensionUtil::Close(PanelName::MarketOnSaleEdit); }};
  View<ItemGrid> _item{this, "Container_wupin"};
  Child<eng::Text> _nameText{_item, "Label_txtmingzi"};
  Caption _priceTitleTxt{this, "Label_txtdanjia", 20017};
  View<MarketMoneyItem> _singlePriceItem{this, "Container_jiage"};
  Child<eng::Text> _leftCountTtx{this, "Label_txtshengyushangjia"};
  Child<eng::Text> _taxTxt{body_, "Label_txtdangqiansuilv"};
  Child<KButton> _tradePasswordBtn{body_, "Button_jiaoyimima", &MarketOnSaleEditView::OnTradePassword};
  Caption passwordLabel_{_tradePasswordBtn, "label", 20021};
  Child<eng::Text> passwordLevel_{_tradePasswordBtn, "labeldengji"};
  Child<KButton> _onSellBtn{body_, "Button_shangjia", &MarketOnSaleEditView::sell};
  Caption onSellLabel_{_onSellBtn, "label", 20014};
  Child<eng::Text> _tipsTxt{this, "Label_txttishi"};
};

class MarketOnSaleEditPanel : public BasePanel {
  CLASS(MarketOnSaleEditPanel, BasePanel);
  void SetData(const Value& data) override;  // the stack
  void OnShow(const Value& data) override;
  void Fresh() override;  // the market has answered: what he has typed stays

 private:
  void OnTotalPriceInput(const MarketOfferForm::PriceTaker& callback);
  View<MarketOnSaleEditView> _onSaleEditView{this, "Container_shangjia", &MarketOnSaleEditPanel::OnTotalPriceInput};
  View<MarketNumberInputView> _numberInputView{this, "Container_shuzhijian"};
};

}  // namespace ModuleMarket
