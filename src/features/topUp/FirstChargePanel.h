/*
 * Declares the panel of the first top-up offer, its two views with their list cards, and the
 * pop-up that leads to it. The panel holds no state of its own: its views read tables and player
 * data when they are enabled. Members bind to nodes of the template by path, and a member that
 * names another as its parent is looked up below it, so parents must be declared first.
 */
#pragma once
#include "items/BaseItemInfo.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/effects/KParticle.h"
#include "ui/widgets/effects/ReorderUISortingOrder.h"
#include "ui/widgets/items/ItemGrid.h"

namespace ModuleFirstCharge {

// A highlight of the reward with two captions; the captions are drawn above its effect.
class FirstChargeExhibitionItem : public ItemOf<Ref<List<int32_t>>> {
  CLASS(FirstChargeExhibitionItem, KListItemBase);
  void Refresh() override;

 private:
  View<IconContainer> _icon{this, "Container_icon"};
  View<KParticle> effect_{this, "fx_ui_shouchongli"};
  View<IconContainer> _word01Icon{this, "Container_word01"}, _word02Icon{this, "Container_word02"};
  // Bound to the same nodes as the two captions, which thus carry an icon container and a sorting
  // component each.
  View<ReorderUISortingOrder> above1_{this, "Container_word01"}, above2_{this, "Container_word02"};
};

// The highlights, in one column. They come from a table and are filled again at each enabling.
class FirstChargeExhibitionView : public KContainer {
  CLASS(FirstChargeExhibitionView, KContainer);
  void OnCreate() override;
  void OnEnable() override;

 private:
  Child<KScrollView> _exhibitionScrollView{this, ""};
  Child<KList> _exhibitionList{this, "mask/content", {.columns = 1}};
};

// The first two rewards glow.
class FirstChargeRewardItem : public ItemOf<Ref<BaseItemInfo>> {
  CLASS(FirstChargeRewardItem, KListItemBase);
  void OnCreate() override;
  void Refresh() override;
  // Handed to the mask effect as a callback in OnCreate, and asked again after each Refresh.
  bool RefreshParticle() const;

 private:
  View<ItemGrid> _itemGrid{this, "Container_wupin"};
  View<KParticle> _Particle{_itemGrid, "fx_ui_shouchong_wupin"};
};

// The reward, and the button that is next: to top up, or to draw it.
class FirstChargeRewardView : public KContainer {
  CLASS(FirstChargeRewardView, KContainer);
  void OnCreate() override;
  void OnEnable() override;
  // Touches the buttons alone, so a change of status leaves the list and its scroll position as
  // they are.
  void RefreshStatus();
  void FillReward();
  void OnChargeButtonClick();
  void OnDrawRewardButtonClick();

 private:
  Child<KButton> _chargeButton{this, "Button_chongdianxiaoqian", &FirstChargeRewardView::OnChargeButtonClick};
  Child<KButton> _drawRewardButton{this, "Button_lingqujiangli", &FirstChargeRewardView::OnDrawRewardButtonClick};
  Child<KScrollView> _scrollView{this, "ScrollView_jiangli"};
  Child<KList> _rewardKList{_scrollView, "mask/content", {.gapBeside = 10, .padding = {.right = 5, .left = 5}}};
};

// Who has seen it isn't bothered by the pop-up any more.
class FirstChargePanel : public BasePanel {
  CLASS(FirstChargePanel, BasePanel);
  void OnShow(const Value& data) override;

 private:
  Child<eng::Node> body_{this, "Container_shouchongdalibao"};
  Child<KButton> close_{body_, "Button_shouchongguanbi", &BasePanel::OnCloseBtnClick};
  View<FirstChargeExhibitionView> _exhibitionView{body_, "ScrollView_jiangpin"};
  View<FirstChargeRewardView> _rewardView{body_, "Container_zengsongwupin"};
};

// The pop-up. A tap opens the panel.
class FirstChargeTipsPanel : public BasePanel {
  CLASS(FirstChargeTipsPanel, BasePanel);
  void OnClose() override;
  void OnShowFirstChargePanel();

 private:
  View<KDummyButton> _clickButton{this, "Container_shouchongdalibao", &FirstChargeTipsPanel::OnShowFirstChargePanel};
  // Lies inside the container that opens the panel, but has a handler of its own.
  Child<KButton> close_{_clickButton, "Button_shouchongxiaochuangguanbi", &BasePanel::OnCloseBtnClick};
};

}  // namespace ModuleFirstCharge
