#pragma once
#include "events/ActivityEvents.h"
#include "features/activity/rewardRows.h"
#include "ui/widgets/lists/ListShade.h"

// What the panels of an open server share: they carry the strip of their activities themselves.
namespace ModuleActivity {

class ActivityTabItem : public LazyItemOf<Activity> {
  CLASS(ActivityTabItem, KListItemBase);
  void OnCreate() override;
  void OnEnable() override { listen(ActivityEvents::ACTIVITY_UPDATE, &ActivityTabItem::RefreshNotice); }
  void Refresh() override;
  void RefreshNotice();
  void ShowSelected(bool selected) override { _iconSelected.show(selected); }
  void OnPointerClick(eng::PointerEvent* event) override;

 private:
  View<IconContainer> _iconSelected{this, "Container_xuanzhongIcon"}, _iconBg{this, "Container_weixuanzhongIcon"};
  Child<eng::Image> _noticeImage{this, "Image_tishi"};
};

// The strip of all activities of a function, also of those that have not opened.
//   View<ActivityTabView> _tabView{this, "Container_caidan", &SprintRankActivityPanel::OnSelected};
class ActivityTabView : public KContainer {
  CLASS(ActivityTabView, KContainer);
  KComponentEvent<const Ref<Activity>&> onSelectedActivityChanged;
  void react(Callback<void(const Ref<Activity>&)> onSelected) { onSelectedActivityChanged.AddListener(onSelected); }
  void Show(const Ref<Activity>& activity);  // selects it, and tells so
  static std::vector<Ref<Activity>> GetActivityList(int32_t functionId);

 private:
  void OnSelectedActivityChanged(KList* list, int32_t index);
  Child<KScrollView> _scrollView{this, "ScrollView_liebiao"};
  Child<KList> _list{_scrollView, "mask/content", &ActivityTabView::OnSelectedActivityChanged};
};

// The content below it: a banner, and a column of rewards.
class ActivityView : public KContainer {
  CLASS(ActivityView, KContainer);
  virtual void Show(const Ref<Activity>& activity);

 protected:
  Ref<Activity> activityData;
  View<IconContainer> _slogIconContainer{this, "Container_xuanchuantu"};
  RewardColumn rewards_{this, "ScrollView_liebiao"};
  ListShade shade_{this, "ScaleImage_sharedliebiaozhezao"};
};

}  // namespace ModuleActivity
