#pragma once
#include "ui/widgets/items/CurrencyItem.h"

namespace ModuleMall {

// The head of a shop: its currencies, when its limits begin anew, and the way to top up. The shops of the territories
// have it, too.
class MallBaseInfoView : public KContainer {
  CLASS(MallBaseInfoView, KContainer);
  CONSTANT(int32_t, MAX_CURRENCY_NUM, 2);
  void OnEnable() override;
  void SetData(int32_t mallType);

 private:
  void showMoney();
  void OnChargeBtnClick();
  Child<KButton> _chargeBtn{this, "Button_chongzhi", &MallBaseInfoView::OnChargeBtnClick};
  View<AutoUpdateCurrencyItem> money_[MAX_CURRENCY_NUM]{{this, "Container_huobi0"}, {this, "Container_huobi1"}};
  Child<eng::Node> _conditionContainer{this, "Container_shuoming"};
  Child<eng::Text> _conditionLabel{_conditionContainer, "Label_txtshuoming"};
  int32_t currencies_[MAX_CURRENCY_NUM]{};  // 0: none
};

}  // namespace ModuleMall
