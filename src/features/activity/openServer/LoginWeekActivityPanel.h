/*
 * Declares a panel made of a strip of days and a view of one day's rewards, which know nothing of
 * each other. The strip reports an index, the panel turns it into a day of its activity, and the
 * reward view keeps that day for the draw request. Indexes count from 0 throughout, while the day
 * number inside a reward counts from 1.
 */
#pragma once
#include <deque>

#include "features/activity/kinds/LoginWeekActivity.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/RewardState.h"
#include "ui/widgets/widgets.h"

// The rewards for the first days on which the player logs in.
namespace ModuleActivity {

class LoginWeekActivityExhibitionItem : public KContainer {
  CLASS(LoginWeekActivityExhibitionItem, KContainer);
  // Takes a reference, so the caller must rule out a null day first, as RefreshExhibitionInfo
  // does.
  void Show(LoginWeekDailyReward& day);

 private:
  Child<eng::Node> _finishObj{this, "Container_yilingqu"};
  View<IconContainer> _iconContainer{this, "Container_icon"};
  View<KParticle> _particle{this, "fx_ui_denglu_seven"};
};

// The strip of the days. The template has a tab for each.
class LoginWeekActivityExhibitionView : public KContainer {
  CLASS(LoginWeekActivityExhibitionView, KContainer);
  KComponentEvent<int32_t> onSelectedChanged;
  void react(Callback<void(int32_t)> onSelected) { onSelectedChanged.AddListener(onSelected); }
  void RefreshExhibitionInfo(const Ref<Activity::Rewards>& rewards);
  void SelectDay(int32_t index);

 private:
  // Passes the group's index on unchanged; the panel checks it against the list.
  void onTab(int32_t index) { onSelectedChanged.Invoke(index); }
  Child<KToggleGroup> _dailyRewardExhibitionToggleGroup{this, "ToggleGroup_jiangli",
                                                        &LoginWeekActivityExhibitionView::onTab};
};

// What the selected day brings.
class LoginWeekActivityRewardView : public KContainer {
  CLASS(LoginWeekActivityRewardView, KContainer);
  void Show(const Ref<LoginWeekDailyReward>& day);

 private:
  void draw();
  // The day on display, null before the first Show. draw() takes its ids from here.
  Ref<LoginWeekDailyReward> _dailyRewardData;
  Caption title_{this, "Label_txtleijijiangli", 200025};
  Child<eng::Node> dayNumbers_{this, "Container_tianshu"};  // a picture for each day, in their order
  View<IconContainer> _iconContainer{this, "Container_leijixuanchuan"};
  ItemStrip items_{this, "ScrollView_jiangli"};
  Child<KButton> _drawButton{this, "Button_lingqujiangli", &LoginWeekActivityRewardView::draw};
};

class LoginWeekActivityPanel : public BasePanel {
  CLASS(LoginWeekActivityPanel, BasePanel);
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void Refresh();
  void OnActivityUpdate(int32_t activityId);

 private:
  void showDay(int32_t index);
  Ref<LoginWeekActivity> _data;
  // Must stay above the members that name it as their parent, because C++ initialises members in
  // the order of their declaration.
  Child<eng::Node> body_{this, "Container_dengluqitian"};
  Child<KButton> close_{body_, "Button_guanbi", &BasePanel::OnCloseBtnClick};
  View<LoginWeekActivityExhibitionView> _exhibitionView{body_, "Container_meitianjiangli",
                                                        &LoginWeekActivityPanel::showDay};
  View<LoginWeekActivityRewardView> _rewardView{body_, "Container_leijijiangli"};
};

}  // namespace ModuleActivity
