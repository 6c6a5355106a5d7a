/*
 * Declares the window of a treasure hunt and the window of the depot where its prizes lie. The
 * hunt's panel holds the lottery and three views: the draw itself, a mall and a popup with the
 * great prizes; a toggle group reports the chosen tab to OnSelectedIndexChanged. The depot's panel
 * shows its bag in a scrolling grid of cells and has two buttons for the whole depot. Widgets bind
 * themselves to template nodes by path when the object is built.
 */
#pragma once
#include "features/welfare/hunt/LotteryMallView.h"
#include "features/welfare/hunt/LotteryRunView.h"
#include "items/bag/bagCells.h"
#include "ui/dialogs/PopupView.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/lists/PageableScrollView.h"

namespace ModuleLottery {

class LotteryGreateItem : public ItemOf<Ref<BaseItemInfo>> {
  CLASS(LotteryGreateItem, KListItemBase);
  void Refresh() override;

 private:
  View<ItemGrid> cell_{this, "Container_wupin"};
  Child<eng::Text> name_{this, "Label_txtshenbingmingzi"};
};

// The great prizes, in up to four rows; more of them scroll.
class LotteryGreateView : public PopupView {
  CLASS(LotteryGreateView, PopupView);
  void OnCreate() override;
  void Show(const Ref<Lottery>& lottery);
  void OnClose();

 private:
  Child<KButton> close_{this, "Button_gunbitanchuang", &LotteryGreateView::OnClose};
  // Members are built in the order of their declaration, and each of the next two takes the one
  // before it as its parent, so scroll_, window_ and list_ must keep this order.
  Child<KScrollView> scroll_{this, "ScrollView_shenbing"};
  Child<eng::Node> window_{scroll_, "mask"};
  Child<KList> list_{window_, "content"};
  Child<eng::Node> back_{this, "Container_beijing"};
  Caption title_{this, "Label_txtshenbingchi", 200029}, basic_{this, "Label_txtjichushenbing", 76514};
  float width_ = 0, backHeight_ = 0;
};

// A treasure hunt, opened with the row of its feature.
class LotteryPanel : public BasePanel {
  CLASS(LotteryPanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnClose() override;
  void DisableCanvas() override;
  void OnSelectedIndexChanged(KToggleGroup* group, int32_t index);

 private:
  void OnShowGreateButtonClick();
  Ref<Lottery> _lotteryData;
  Child<KButton> close_{this, "Container_top/Button_gunbi", &BasePanel::OnCloseBtnClick};
  View<LotteryRunView> _runView{this, "Container_xunbao"};
  View<LotteryMallView> _mallView{this, "Container_xunbaoshangcheng"};
  View<LotteryGreateView> _greateView{this, "Container_xunbaoshenbingchi"};
  Child<KToggleGroup> tabs_{this, "ToggleGroup_fenye", &LotteryPanel::OnSelectedIndexChanged};
};

class LotteryDepotGrid : public ModuleBag::DepotCell {
  CLASS(LotteryDepotGrid, ModuleBag::DepotCell);
  LotteryDepotGrid();
  void Refresh() override;
};

// The prizes, until the player takes them out.
class LotteryDepotPanel : public BasePanel {
  CLASS(LotteryDepotPanel, BasePanel);
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void RefreshGrid(bool isReset);

 private:
  void OnBagInit(int32_t bagType);
  // The number of the changed cell is dropped: one changed cell is handled like a newly filled
  // bag.
  void OnBagUpdate(int32_t bagType, uint32_t) { OnBagInit(bagType); }
  static void OnOneKeyMoveButton();
  static void OnArrangeButton();
  // Has to stay ahead of the widgets below, which look for their nodes under it.
  Child<eng::Node> body_{this, "Container_lingshicangku"};
  Child<KButton> close_{body_, "Button_gunbitanchuang", &BasePanel::OnCloseBtnClick};
  Child<KButton> takeAll_{body_, "Button_yijianquchu", &LotteryDepotPanel::OnOneKeyMoveButton};
  Child<KButton> arrange_{body_, "Button_zhengli", &LotteryDepotPanel::OnArrangeButton};
  Caption takeAllLabel_{takeAll_, "label", 200027}, arrangeLabel_{arrange_, "label", 200028};
  // The 42 cells fill seven rows of six; the negative gaps move neighbours 2 units closer
  // together.
  View<PageableScrollView> cells_{
      body_, "ScrollView_zhuangbeiliebiao", {.columns = 6, .items = 42, .gapBelow = -2, .gapBeside = -2}};
  Caption title_{body_, "Label_txtjichushuxing", 25687};
};

}  // namespace ModuleLottery
