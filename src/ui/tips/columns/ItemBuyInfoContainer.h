#pragma once
#include "engine/Node.h"
#include "engine/ui/Text.h"
#include "features/mall/MallItemData.h"
#include "ui/tips/columns/sections.h"
#include "ui/widgets/items/IconContainer.h"

namespace ModuleCommonUI {

// How many to buy and what they cost: in the mall, the guild's depot and the exchange of a festival; elsewhere it is
// hidden. The count is left in the data of that feature, where the tooltip's button finds it.
class ItemBuyInfoContainer : public BasePropertyContainer {
  CLASS(ItemBuyInfoContainer, BasePropertyContainer);
  void OnCreate() override;
  void OnEnable() override;
  void fill() override;
  void FillMallContent();
  void RecalculatePropertySize() override;
  void OnClickAddBtn();
  void OnClickSubBtn();
  void OnClickMaxBtn();
  void OnClickNumInputBtn();
  void UpdateInputValue(double value);
  void ConfirmInputValue(double value);

 private:
  Ref<MallItemData> offer() const;
  void onNewPrices();
  void setPrice(int32_t titleId, int32_t currency, int64_t price);
  double affordable() const;
  void choose(double count);
  void showCount(double count);
  Child<eng::Text> condition_{this, "Label_txtxiangou"};
  Child<eng::Node> countRow_{this, "Container_shuliang"};
  Caption countTitle_{countRow_, "Label_txtshuliang", 17217};
  Child<KButton> minus_{countRow_, "Button_jian", &ItemBuyInfoContainer::OnClickSubBtn};
  Child<eng::Text> count_{countRow_, "Label_txtgoumaishuliang"};
  View<KDummyButton> type_{countRow_, "Label_txtgoumaishuliang", &ItemBuyInfoContainer::OnClickNumInputBtn};
  Child<KButton> plus_{countRow_, "Button_jia", &ItemBuyInfoContainer::OnClickAddBtn};
  Child<KButton> most_{countRow_, "Button_max", &ItemBuyInfoContainer::OnClickMaxBtn};
  Child<eng::Node> priceRow_{this, "Container_jiage"};
  Child<eng::Text> priceTitle_{priceRow_, "Label_txtjiage"};
  View<IconContainer> currency_{priceRow_, "Container_icon"};
  Child<eng::Text> amount_{priceRow_, "Label_txtjinbishuliang"};
  double _buyNum = 1, shownNum_ = 1;  // the latter also while he is typing
  int64_t _price = 0;  // of one
  int32_t _costItemId = 0;
  Ref<MallItemData> _mallData;
};

}  // namespace ModuleCommonUI
