/*
 * Declares the purchase call for VIP cards and the widgets around it: a plain card display, a list
 * row with a buy button, and the popup that lists such rows. Members bind to layout nodes by name,
 * so each string must match the layout exactly. A row takes its card from the list through
 * record(), while the plain display is handed an item by its caller.
 */
#pragma once
#include "tables/shop/vipTables.h"
#include "ui/dialogs/PopupView.h"
#include "ui/kit/kit.h"
#include "ui/widgets/items/ItemGrid.h"

// VIP rights are bought as cards, which the mall sells.
namespace ModuleVip {

using VipCard = Ref<GameData::vip_card>;

// Buys one, or offers the way to the top-up panel where money is short.
void buyCard(const VipCard& card);

class VipCardItem : public KContainer {
  CLASS(VipCardItem, KContainer);
  // Dereferences the item without a test, so the caller must pass one.
  void SetData(const Ref<BaseItemInfo>& cardItemInfo);

 private:
  View<ItemGrid> _itemGrid{this, "Container_wupin"};
  Child<eng::Text> _cardNameText{this, "Label_txtbiaoti"};
  View<IconContainer> _currencyIcon{this, "Container_huobi/Container_icon"};
  Child<eng::Text> _currencyNumText{this, "Container_huobi/Label_txtshuliang"};
};

class VipRechargeCardItem : public ItemOf<VipCard> {
  CLASS(VipRechargeCardItem, KListItemBase);
  void Refresh() override;
  void OnBuyButtonClick();

 private:
  View<ItemGrid> _itemGrid{this, "Container_wupin"};
  Child<eng::Text> _cardNameText{this, "Label_txtxinxi"};
  View<IconContainer> _currencyIcon{this, "Container_huobi/Container_icon"};
  Child<eng::Text> _currencyNumText{this, "Container_huobi/Label_txtGold"};
  Child<KButton> _buyButton{this, "Button_goumai", &VipRechargeCardItem::OnBuyButtonClick};
  Caption buyLabel_{_buyButton, "label", 13142};
};

// The cards that prolong the rights.
class VipRechargeTipView : public PopupView {
  CLASS(VipRechargeTipView, PopupView);
  void OnEnable() override;
  void RefreshCardMenu();
  void OnClose();

 private:
  View<KDummyButton> _bgCloseButton{this, "ScaleImage_sharedZhezhao", &VipRechargeTipView::OnClose};
  // Must stay above the button, list and caption, which take it as their parent: C++ builds
  // members in the order of declaration.
  Child<eng::Node> content_{this, "Container_content"};
  Child<KButton> _closeButton{content_, "Button_gunbitanchuang", &VipRechargeTipView::OnClose};
  Child<KList> _vipCardList{content_, "ScrollView_wupinliebiao/mask/content", {.columns = 1, .gapBelow = 12}};
  Caption title_{content_, "Label_txtpiliangshiyong", 22036};
};

}  // namespace ModuleVip
