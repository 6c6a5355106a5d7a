/*
 * Declares the panel, its two views and the rows of their lists, and ties each to its nodes by
 * name. Clicks on a tab or on the button for drawing go to the view for today, which keeps its
 * activity in _data and works from the selected goal. The rows for accumulated days send their own
 * requests through ActivityRewardRow. The names must match the layout, since the members are bound
 * by them.
 */
#pragma once
#include "features/activity/kinds/chargeActivities.h"
#include "features/activity/rewardRows.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/widgets.h"

// The rewards for topping up today, and on so many days, side by side.
namespace ModuleActivity {

// An item whose frame shines by itself: this list has no window.
class ChargeEverydayRewardItem : public ItemOf<Ref<ActivityBaseItemInfo>> {
  CLASS(ChargeEverydayRewardItem, KListItemBase);
  void Refresh() override;

 private:
  View<ItemGrid> _itemGrid{this, "Container_wupin"};
  // Looked up inside _itemGrid, which must therefore be declared first: members are built in the
  // order of their declaration.
  View<KParticle> _particle{_itemGrid, "fx_ui_chongzhihuodong_kuang_02_03"};
};

// A tab for each goal of today, and what the selected one brings.
class ChargeEverydayActivityView : public KContainer {
  CLASS(ChargeEverydayActivityView, KContainer);
  void OnEnable() override;
  void Refresh();
  void RefreshRewardList();
  void RefreshDrawState();
  void RefreshToggles();
  void OnActivityUpdate(int32_t activityId);

 private:
  void onTab();
  void draw();
  bool selectDue();
  Ref<ChargeEverydayReward> selected();
  // None while no activity of this kind is open; the methods that a refresh or an update starts
  // from check this first.
  Ref<ChargeEverydayActivity> _data;
  // Has no handler, as it only shows that the reward was taken.
  Child<KButton> _alreadyDrawButton{this, "Button_yilingqu"};
  Child<KButton> _drawButton{this, "Button_lingqu", &ChargeEverydayActivityView::draw};
  Child<KButton> _chargeButton{this, "Button_chongdianxiaoqian", [] { goToCharge(); }};
  Child<KToggleGroup> _toggleGroup{this, "ToggleGroup_chongzhishu", &ChargeEverydayActivityView::onTab};
  Child<KList> _rewardList{this, "List_jiangli"};
};

// A row for one goal of accumulated days. It hands the base the request to send, and the base
// handles the click on the button.
class ChargeAccumulateDayRewardItem : public ActivityRewardRow {
  CLASS(ChargeAccumulateDayRewardItem, ActivityRewardRow);
  ChargeAccumulateDayRewardItem() : Base(&ActivityManager::RequestDrawChargeAccumulateDayReward) {}
  void SetRewardList() override;
  void UpdateState() override;

 private:
  bool waitsToBeSeen() const override { return false; }  // this list has no window that would ask for the drawing
  View<ItemGrid> _itemGrid{this, "Container_wupin"};
  View<KParticle> _particle{_itemGrid, "fx_ui_chongzhihuodong_kuang_02_04"};
  Child<KButton> _drawButton{this, "Button_lingqu", &ActivityRewardRow::OnDrawButtonClick};
  Child<eng::Image> _noticeImage{this, "Image_Spotlight"};
  Child<eng::Text> _dayText{this, "Label_txtleijitianshu"}, _diamondText{this, "Label_txtchongzhizhuanshi"};
};
// Keeps no activity and listens to no event itself: it looks the activity up whenever it is
// filled.
class ChargeAccumulateDayActivityView : public KContainer {
  CLASS(ChargeAccumulateDayActivityView, KContainer);
  void OnEnable() override { RefreshRewardList(); }
  void RefreshRewardList();

 private:
  Child<KList> _rewardList{this, "Container_leijijiangli/List_leijijiangli"};
};

class ChargeEverydayActivityPanel : public BasePanel {
  CLASS(ChargeEverydayActivityPanel, BasePanel);
  void OnShow(const Value& data) override;

 private:
  // Two buttons close the panel by different ways: this one through the base's click handler, the
  // one inside the container for today through ClosePanel.
  Child<KButton> close_{this, "Button_fanhuianniu", &BasePanel::OnCloseBtnClick};
  Child<KButton> _closeButton{this, "Container_meirichongzhi/Button_gunbitanchuang", &BasePanel::ClosePanel};
  View<ChargeEverydayActivityView> _chargeEveryDayActivityView{this, "Container_meirichongzhi"};
  View<ChargeAccumulateDayActivityView> _chargeAccumulateActivityDayView{this, "Container_leijichongzhitianshu"};
};

}  // namespace ModuleActivity
