/*
 * Declares the pieces of a page of daily activities: a list entry, a popup about one activity, and
 * the view that holds both. DailyTaskView takes a page through SetData, keeps it beside a vector
 * of its tasks and owns the paged list and the popup. OnShowTaskTips takes one activity for the
 * popup, and disabling the view hides it again. The child members bind to nodes by path, often
 * below another member, so their order of declaration counts.
 */
#pragma once
#include "features/daily/DailyActivityData.h"
#include "tables/activity/daily_helper.h"
#include "ui/dialogs/PopupView.h"
#include "ui/kit/KDummyButton.h"
#include "ui/kit/kit.h"
#include "ui/widgets/items/IconContainer.h"
#include "ui/widgets/lists/ItemListGrid.h"
#include "ui/widgets/lists/PageableScrollView.h"

namespace ModuleDailyActivity {

// An activity of the day: how far the player is, and the way there, or what keeps it closed.
class DailyTaskItem : public ItemOf<Ref<DailyTaskData>> {
  CLASS(DailyTaskItem, KListItemBase);
  void OnEnable() override;
  void Refresh() override;
  void RefreshContent();
  void adoptUpdate();
  std::string GetActiveTxt() const;    // "2/3  20/30"
  std::string GetOpenTimeTxt() const;  // the days and hours

 private:
  // An entry is in one of these states at a time; showState takes it as a whole, so a new state
  // needs its look there.
  enum class State { Locked, NotToday, ToCome, Open, Over };
  void showState(State state);
  void showHours();
  void showNewHour();
  void showFinished(int32_t text);
  void tellTap();

  Ref<PbDailyActivityData> _activityData;
  Ref<GameData::daily> _daily;
  int32_t status_ = 0;  // of its hours; 0: they don't count
  View<IconContainer> icon_{this, "Container_icon"};
  Child<eng::Text> name_{this, "Label_txtrenwumingzi"};
  Child<eng::Text> progress_{this, "Label_txthuoyuedu"};
  Child<eng::Text> openDays_{this, "Label_txtkaifangshijian"};
  // The lambda reads _daily at the tap, not when the entry is built, so the button leads to
  // whichever activity the entry holds by then.
  Child<KButton> follow_{this, "Button_qianwang", [this] { GameData::daily_helper::ClickFollowBtn(_daily); }};
  // Built from follow_, so it must stay below it: C++ initialises members in the order of their
  // declaration.
  Caption followCaption_{follow_, "label", 53202};
  Child<eng::Text> openLevel_{this, "Label_txtkaifangdengji"};
  Child<eng::Node> opensAt_{this, "Container_kaiqishijian"};
  Child<eng::Text> openingTime_{opensAt_, "Label_txtkaiqishijian"};
  Child<KButton> ended_{this, "Button_yijiesu"};
  Child<eng::Text> endedLabel_{ended_, "label"};
  Child<eng::Image> lock_{this, "Image_suo"};
  View<KDummyButton> row_{this, "ScaleImage_sharedZhezhao", [this] { tellTap(); }};
};

// What an activity is about.
class DailyTaskTipsView : public PopupView {
  CLASS(DailyTaskTipsView, PopupView);
  void OnEnable() override;
  void SetData(const Ref<PbDailyActivityData>& data);

 private:
  void adoptUpdate();
  void showProgress(const PbDailyActivityData& data);
  uint32_t about_ = 0;  // an activity
  Child<KButton> close_{this, "Button_gunbitanchuang", &PopupView::OnClickCloseBtn};
  View<KDummyButton> backdrop_{this, "ScaleImage_sharedZhezhao", &PopupView::OnClickCloseBtn};
  // Parent of the four members after it, which would bind to an unbuilt node if they stood above
  // it.
  Child<eng::Node> head_{this, "Container_jiben"};
  Child<eng::Text> name_{head_, "Label_txtrenwumingzi"};
  View<IconContainer> icon_{head_, "Container_icon"};
  Child<eng::Text> progress_{head_, "Label_txtleixing"};
  Child<KList> rewards_{head_, "List_jiangli", {.columns = 3, .rows = 1, .gapBeside = 5}};
  Child<eng::Node> body_{this, "Container_daoju"};
  Child<eng::Text> description_{body_, "Container_miaoshu/Container_content/Label_txtmiaoshu"};
  Caption rewardCaption_{body_, "Container_other/Label_txthuodongjiangli", 53226};
  Child<eng::Text> vitality_{body_, "Container_other/Label_txthuoyuedujiangli"};
};

// The activities of a page of the hall: first those that run just now, last those that are done.
class DailyTaskView : public KContainer {
  CLASS(DailyTaskView, KContainer);
  using Tasks = std::vector<Ref<DailyTaskData>>;
  void OnCreate() override;
  void OnEnable() override;
  // The popup lies inside this view; left open, it could come back with the old activity when the
  // view is enabled again.
  void OnDisable() override { OnHideTaskTips(); }
  void SetData(const Ref<PbDailyBaseInfo>& baseInfo);
  void follow(const Ref<PbDailyBaseInfo>& page);  // the same one, some time later
  void CheckNotice();
  void OnShowTaskTips(const Ref<PbDailyActivityData>& task);
  void OnHideTaskTips();

 private:
  // Takes the page as const and returns a vector of its own, so sorting leaves the order inside
  // the page untouched.
  static Tasks TaskSort(const PbDailyBaseInfo& page);
  void listTasks();
  Ref<PbDailyBaseInfo> _pbDailyBaseInfo;
  Tasks tasks_;
  // Twenty items in two columns make ten rows.
  View<PageableScrollView> list_{
      this, "ScrollView_liebiao", {.columns = 2, .items = 20, .gapBelow = 10, .gapBeside = 10}};
  View<DailyTaskTipsView> tips_{this, "Container_tips"};
};

}  // namespace ModuleDailyActivity
