/*
 * Declares a panel with a single view of top-up rewards, without tabs, since one open activity is
 * shown at a time. The panel finds the activity, the view lists its rewards and counts down to its
 * end, and the rows send the draw requests. The function for the draw button stands outside the
 * classes because it needs nothing but a button and a status.
 */
#pragma once
#include "features/activity/kinds/chargeActivities.h"
#include "features/activity/openServer/activityViews.h"
#include "ui/dialogs/PanelCloseButton.h"
#include "ui/panels/BasePanel.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/TimeUntil.h"

// The rewards for all top-ups of an open server together.
namespace ModuleActivity {

class OpenServerAccumulateChargeRewardItemItem : public ShiningItem {
  CLASS(OpenServerAccumulateChargeRewardItemItem, ShiningItem);
  OpenServerAccumulateChargeRewardItemItem()
      : ShiningItem(PanelName::OpenServerAccumulateCharge, "fx_ui_chongzhihuodong_kuang_02_02") {}
};

class OpenServerAccumulateChargeRewardItem : public ActivityRewardRow {
  CLASS(OpenServerAccumulateChargeRewardItem, ActivityRewardRow);
  // The base class sends this request when the row's button is clicked, so the row needs no click
  // handler of its own.
  OpenServerAccumulateChargeRewardItem() : Base(&ActivityManager::RequestDrawOpenChargeReward) {}
  void SetRewardList() override;
  void UpdateState() override;

 private:
  // Parent of the caption and the particle below, so it has to be initialised before them.
  Child<KButton> _drawButton{this, "Button_lingqu", &ActivityRewardRow::OnDrawButtonClick};
  Caption drawText_{_drawButton, "label", 13299};
  View<KParticle> _drawParticle{_drawButton, "fx_ui_fuli_kaifuleichong"};
  DiamondLine diamonds_{this, "Label_txtzuanshishu", "Container_zuanshi"};
  ItemStrip items_{this, "ScrollView_wupin"};
};

class OpenServerAccumulateChargeView : public ActivityView {
  CLASS(OpenServerAccumulateChargeView, ActivityView);
  void Show(const Ref<Activity>& activity) override;

 private:
  TimeUntil end_{this, "Container_huodongdaojishi/Label_txthuodongdaojishi"};
};

// Stores no activity: if none is open when data arrives, the view keeps what it showed before.
class OpenServerAccumulateChargePanel : public BasePanel {
  CLASS(OpenServerAccumulateChargePanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;

 private:
  View<PanelCloseButton> _panelCloseButton{this, "Container_top/Button_gunbi"};
  View<OpenServerAccumulateChargeView> _openServerAccumulateChargeView{this, "Container_kaifuleiji"};
};

// A button of a reward's row: it draws, looks disabled before that is possible, and tells that it is drawn.
void showDrawButton(KButton& button, int32_t status);

}  // namespace ModuleActivity
