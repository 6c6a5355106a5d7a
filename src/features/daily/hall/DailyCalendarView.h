#pragma once
#include "engine/ui/Text.h"
#include "features/daily/DailyActivityData.h"
#include "ui/kit/kit.h"
#include "ui/kit/lists/KScrollView.h"

namespace ModuleDailyActivity {

// A cell of the week: the day's name, or an activity. Those of today are marked.
class DailyTaskGridView : public KContainer {
  CLASS(DailyTaskGridView, KContainer);
  void SetData(int32_t index, int32_t dailyId, int32_t day, int32_t currDay);
  void ShowGridView(bool visible);
  void SetName(const std::string& name);
  static std::string ShowWeekTxt(int32_t day);

 private:
  Child<eng::Node> mark_{this, "Container_checkmark"};
  Child<eng::Text> name_{this, "Container_image/Label_label"}, markedName_{mark_, "Label_label"};
};

class DailyCalendarItem : public ItemOf<Ref<PbDailyCalendarData>> {
  CLASS(DailyCalendarItem, KListItemBase);
  void OnCreate() override;
  void Refresh() override;

 private:
  int32_t activityAt(int32_t hour) const;
  Child<eng::Node> column_{this, "Container_huodongliebiao"};
  std::vector<Handle<DailyTaskGridView>> cells_;
};

// Which activity runs on which day of the week, at the hours that the game has for them.
class DailyCalendarView : public KContainer {
  CLASS(DailyCalendarView, KContainer);
  void OnCreate() override;
  void OnEnable() override;
  void RefreshContent();
  float GetTargetX() const;  // where the list stands so that today is in sight
  void SetContentX(float x);

 private:
  Child<KScrollView> window_{this, "ScrollView_liebiao"};
  Child<KList> days_{window_, "mask/content", {.columns = 8, .rows = 1, .gapBeside = 3}};
  Caption note_{this, "Label_txttishi", 53373};
  Child<eng::Node> hours_{this, "Container_shijian"};
  Caption hoursCaption_{hours_, "Container_kaiqishijian/Label_label", 53364};
};

}  // namespace ModuleDailyActivity
