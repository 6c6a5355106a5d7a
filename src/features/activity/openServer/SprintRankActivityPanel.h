/*
 * Declares a panel with tabs for races, a view for the chosen race and rows for the rewards of its
 * places. The tabs call back into the panel, which passes the race to the view. The view keeps the
 * race for the refreshes that come from events and from its countdown, and for the two panels that
 * its buttons open. Each row works out for itself whether the race is over, from the rank type in
 * its own record.
 */
#pragma once
#include "features/activity/kinds/SprintRankActivity.h"
#include "features/activity/openServer/activityViews.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/panels/BasePanel.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/TimeUntil.h"

// The races of a new server for the first places of a ranking.
namespace ModuleActivity {

std::string scoreText(int32_t rankType, uint32_t score);  // a level, a stage with stars, or a number

class SprintRankActivityRewardItemItem : public ShiningItem {
  CLASS(SprintRankActivityRewardItemItem, ShiningItem);
  SprintRankActivityRewardItemItem() : ShiningItem(PanelName::SprintRankActivity, "fx_ui_chongzhihuodong_kuang_02") {}
};

// What some places bring. Until the race ends nothing tells whether it can be drawn.
class SprintRankActivityRewardItem : public ActivityRewardRow {
  CLASS(SprintRankActivityRewardItem, ActivityRewardRow);
  SprintRankActivityRewardItem() : Base(&ActivityManager::RequestDrawSprintRankReward) {}
  void SetRewardList() override;
  void UpdateState() override;
  // Adds the end of the race as a condition to the base class's own test.
  bool RefreshParticle() const override;

 private:
  // Asked by both UpdateState and RefreshParticle, so that button and effect switch at the same
  // moment.
  bool isEnd() const;
  Child<eng::Text> _conditionText{this, "Label_txtwenzi"};
  Child<KList> _rewardKList{this, "List_wupin"};
  // Has to stand above the particle, which is attached to its button.
  RewardState state_{this, {.unfinished = "Image_weidachengicon"}, &ActivityRewardRow::OnDrawButtonClick};
  View<KParticle> _drawParticle{state_.button(), "fx_ui_fuli_lingqu"};
};

// One race. Its two buttons open the ranking and the features that help.
class SprintRankActivityView : public ActivityView {
  CLASS(SprintRankActivityView, ActivityView);
  void OnEnable() override;
  void Show(const Ref<Activity>& activity) override;
  // Fills in all that depends on the race, then ends with RefreshWhenEnd.
  void RefreshRankInfo();
  // Redraws the place, score and rewards alone. It may be called at any time, as it returns at
  // once without a race.
  void RefreshWhenEnd();
  void OnActivityUpdate(int32_t activityId);

 private:
  void showRanking();
  void showFeatures();
  // Null until Show receives a race of this type; also handed to the ranking and feature panels as
  // their data.
  Ref<SprintRankActivity> _data;
  Child<KButton> _showRankButton{this, "Button_chakanpaihang", &SprintRankActivityView::showRanking};
  Caption showRankText_{_showRankButton, "label", 13235};
  Child<KButton> _sprintRankButton{this, "Button_woyaochongbang", &SprintRankActivityView::showFeatures};
  // The text id given here is a starting value; OnEnable sets it again according to the season.
  RulesButton rules_{this, "Button_sharedwenhao", 13076, TipsDirection::TopRight};
  Child<eng::Text> _rankText{this, "Label_txtgerenpaihang"}, _levelText{this, "Label_txtdengji"};
  Caption _myRankLanguageDescTex{this, "Label_txtwodepaihang", 13025};
  Child<eng::Text> _myRankDescText{this, "Label_txtwodedengji"}, _tipsText{this, "Label_txttishi"};
  TimeUntil end_{this, "Label_txtdaojishi", kAllHours};
};

class SprintRankActivityPanel : public BasePanel {
  CLASS(SprintRankActivityPanel, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;

 private:
  // The one way a race reaches the view, so a race picked by SetData and one tapped by the player
  // are handled alike.
  void showRace(const Ref<Activity>& activity) { _sprintRankActivityView->Show(activity); }
  Child<KButton> close_{this, "Container_huodongbiaotizhuangshi/Button_shouchongguanbi", &BasePanel::OnCloseBtnClick};
  Child<KButton> _returnButton{this, "Button_fanhuianniu", &BasePanel::ClosePanel};
  View<ActivityTabView> _tabView{this, "Container_caidan", &SprintRankActivityPanel::showRace};
  View<SprintRankActivityView> _sprintRankActivityView{this, "Container_kaifuchongbang"};
};

}  // namespace ModuleActivity
