#pragma once
#include "features/activity/Activity.h"
#include "ui/dialogs/hostPanels.h"
#include "ui/widgets/items/IconContainer.h"

namespace ModuleActivity {

// The page of one activity. It brings the host of its function, the strip of tabs (FestivalActivityTabPanel.h), and
// leaves with it. A page names its kind of activity, and shows it in Refresh():
//   class EventActivityPanel : public FestivalPageOf<EventActivity> {
//     CLASS(EventActivityPanel, FestivalActivityBasePanel);
//     void Refresh() override { goals_.show<EventActivityRewardItem>(activity()->ActivityRewardList()); }
class FestivalActivityBasePanel : public TiedPage {
  CLASS(FestivalActivityBasePanel, TiedPage);
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  virtual void ShowStartTimeText();  // its times and its description
  void OnActivityUpdate(int32_t activityId);

 protected:
  virtual void showActivity() = 0;
  virtual void showNews() {}
  void showTimes(Date open, Date end) const;
  void showFinalAward(IconContainer& picture) const;

  Ref<Activity> _activityData;  // none when the panel was opened with something else
  Child<eng::Node> about_{this, "Container_touxuanchuan/Container_huodongshuoming"};
  Child<eng::Text> _activityTimeText{about_, "Label_txthuodongshijian"};
  Child<eng::Text> _activityDescText{about_, "Label_txthuodongshuoming"};
  View<IconContainer> _slotIconContainer{this, "Container_touxuanchuan/Container_xuanchuantu"};
  int32_t host() const override;
};

template<class Kind> class FestivalPageOf : public FestivalActivityBasePanel {
 protected:
  Ref<Kind> activity() const { return cast<Kind>(_activityData); }
  // Only for an activity of the kind:
  virtual void Refresh() = 0;
  virtual void RefreshNews() {}  // after each message about it; the rows of its rewards follow by themselves

 private:
  void showActivity() final {
    if (activity()) Refresh();
  }
  void showNews() final {
    if (activity()) RefreshNews();
  }
};

}  // namespace ModuleActivity
