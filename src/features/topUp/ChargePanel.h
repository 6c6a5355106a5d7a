#pragma once
#include "features/topUp/ChargeData.h"
#include "ui/dialogs/PanelCloseButton.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/IconContainer.h"

namespace ModuleCharge {

bool isSwitchedOn(const char* setting);  // in the web configuration

// A product. A tap buys it, unless the player belongs to a season or is protected from paying.
class ChargeItem : public ItemOf<Ref<ChargeData>> {
  CLASS(ChargeItem, KListItemBase);
  void OnEnable() override;
  void Refresh() override;
  void OnPointerClick(eng::PointerEvent* event) override;
  void OnTryCharge(KListItemBase* item, int32_t index);
  void OnDrawButtonClick();
  void JumpToCharge();  // the store's payment

  // ---- The publisher's payment on the web, in ChargeItem.web.cpp. The service says whether it may be used, or the
  // store takes over.
  void RealOnTryCharge();
  void CheckcxxCjyZshReq2();
  void cxxCjyZshReq();
  void OnChargeHotSwitchSignReq(const std::string& sign);
  void ShowcxxCjyZshPage(const std::string& sign);
  void CheckcxxCjyZshReqOuter();
  void ShowcxxCjyZshPageOuter();
  void CheckcxxCjyZshReqPC();

 private:
  void showPrice();
  void showPackage();
  void showPlain();
  void RefreshExtraShow();
  bool mustBeChecked();  // before he may pay
  void checkPayer();
  std::string title() const;

  Child<eng::Node> _yellowBgObj{this, "Container_yellowbg"}, _blueBgObj{this, "Container_bluebg"};
  View<IconContainer> _iconContainer{this, "Container_icon"};
  Child<eng::Text> _titleText{this, "Label_txtbiaoti"};
  Child<eng::Text> _timeText{this, "Label_txtchixushijian"};
  Child<eng::Image> _tipImage{this, "ScaleImage_jianbianBG"};
  Child<eng::Text> _tipText{this, "Label_txtbujiruhuodong"};
  Child<KButton> _drawButton{this, "Button_lingqu", &ChargeItem::OnDrawButtonClick};
  Child<eng::Text> _priceText{this, "Label_txtjiage"};
  Child<eng::Node> _extraGo{this, "Container_ewaihuode"};
  View<IconContainer> _extraIcon{_extraGo, "Container_icon"};
  Child<eng::Text> _extraLabel{_extraGo, "Label_txtshuzi"};
  std::string checkChargeBody = "0";  // "1": the service wants to know more about the device
  double restsUntil_ = 0;             // by eng::realTimeD()
};

// All products. They are asked for at each opening, and drawn when they come.
class ChargePanel : public BasePanel {
  CLASS(ChargePanel, BasePanel);
  void OnCreate() override;
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void Refresh();
  void OnShowChargeHelperPanel();
  void OnContactCustomer();  // the scripts know whom to call

 private:
  View<PanelCloseButton> _panelCloseButton{this, "Container_top/Button_gunbi"};
  Child<eng::Node> body_{this, "Container_chongzhi"};
  Child<KScrollView> scroll_{body_, "ScrollView_chongzhi"};
  Child<KList> _chargeKList{scroll_, "mask/content", {.columns = 2, .gapBeside = 20}};
  Child<KButton> _chargeHelperButton{body_, "Button_chongzhibangzhu", &ChargePanel::OnShowChargeHelperPanel};
  Caption helperLabel_{_chargeHelperButton, "label", 22096};
  Child<KButton> _contactCustomerButton{body_, "Button_lianxikefu", &ChargePanel::OnContactCustomer};
  Caption contactLabel_{_contactCustomerButton, "label", 42001};
};

// Explains it. The text is the template's.
class ChargeHelperPanel : public BasePanel {
  CLASS(ChargeHelperPanel, BasePanel);

 private:
  Caption title_{this, "Container_bangzhu/Label_txtTitle", 22096};
  Child<KButton> close_{this, "Container_bangzhu/Button_gunbitanchuang", &BasePanel::OnCloseBtnClick};
};

}  // namespace ModuleCharge
