/*
 * Declares the inventory panel and two small views that it is built with, one for currencies and
 * one for buttons. The members are tied to nodes of the layout by path, and many hang from body_
 * or bonds_, so the order of declaration matters. The panel itself drives the grid, the figure and
 * the worn pieces, while the two small views look after themselves once created or enabled.
 */
#pragma once
#include "items/bag/ArrangeButton.h"
#include "items/bag/avatarViews.h"
#include "items/bag/bagGridViews.h"
#include "ui/dialogs/PanelCloseButton.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/CurrencyItem.h"

namespace ModuleBag {

class BagCurrencyView : public KContainer {
  CLASS(BagCurrencyView, KContainer);
  void RefreshContent();
  void OnCreate() override { RefreshContent(); }

 private:
  View<AutoUpdateCurrencyItem> gold_{this, "Container_buyBtn1"};
  View<AutoUpdateCurrencyItem> boundDiamonds_{this, "Container_buyBtn2"};
  View<AutoUpdateCurrencyItem> diamonds_{this, "Container_buyBtn3"};
};

class BagButtonView : public KContainer {
  CLASS(BagButtonView, KContainer);
  void UpdateOneKeyDevourButtonVisible();
  void OneKeyDevourClick();  // lets the pet devour spare equipment
  void OnEnable() override;

 private:
  Child<KButton> devour_{this, "Button_yijianchushou", &BagButtonView::OneKeyDevourClick};
  View<ArrangeButton> arrange_{this, "Button_zhenglibeibao"};
};

// The inventory: the player with what he wears, his money, and the cells of his item bag.
class BagPanel : public BasePanel {
  CLASS(BagPanel, BasePanel);
  void freshRoleName();
  void OnShowAttriTip(const Ref<BagAttriTipsWrapper>& wrapper);
  void RefreshAllianceInfo();
  void RefreshFereInfo();

  void OnCreate() override;
  void OnShow(const Value& data) override;
  void EnableCanvas() override;
  void DisableCanvas() override;

 private:
  // Stays above the members that take it as parent: C++ builds members in order of declaration,
  // and a later body_ would be handed over before it exists.
  Child<eng::Node> body_{this, "Container_beibao"};
  View<PanelCloseButton> close_{body_, "Container_top/Button_gunbi"};
  View<BagCurrencyView> currencies_{body_, "Container_currency"};
  View<BagAvatarInfoView> info_{body_, "Container_info"};
  View<BagAvatarModelView> figure_{body_, "Container_zhujue"};
  // Parent of the two texts below, so it too must come before them.
  View<ReorderUISortingOrder> bonds_{body_, "Container_zhujuexinxi"};
  Child<eng::Text> alliance_{bonds_, "Label_txtlianmengmingzi"};
  Child<eng::Text> spouse_{bonds_, "Label_txtqinglvmingzi"};
  View<BagEquipBagView> worn_{body_, "Container_zhuangbeikuang"};
  View<BagGridView> grid_{body_, "Container_content/ScrollView_beibao"};
  View<BagButtonView> buttons_{body_, "Container_button"};
  // Hangs from the panel itself and not from body_.
  View<BagAttriTips> bonusTip_{this, "Container_beibaotips"};
};

}  // namespace ModuleBag
