#pragma once
#include "features/daily/hall/DailyCalendarView.h"
#include "features/daily/hall/DailyTaskView.h"
#include "features/daily/hall/RewardFindbackView.h"
#include "features/daily/hall/vitalityViews.h"
#include "ui/dialogs/PanelCloseButton.h"
#include "ui/panels/BasePanel.h"

namespace ModuleDailyActivity {

// The hall of the day's activities. The function that opens it says which page: 1 and 2 are activities, 3 the rewards
// to find back.
class DailyActivityPanel : public BasePanel {
  CLASS(DailyActivityPanel, BasePanel);
  void OnCreate() override;
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnClose() override;
  void CheckNotice();
  void RefreshContent();
  void RefreshHangTxt();
  void OnAppearancePromoteResp();
  void OnClickCalendarBtn();
  void OnClickAppearanceBtn();
  void OnClickHangAddBtn();
  void UseItem(const Ref<BaseItemInfo>& itemInfo);
  void RequestUseItem(const Ref<BaseItemInfo>& itemInfo);
  void OnCloseDailyPanel();

 private:
  void showCalendar(bool visible);
  void onProgress();
  void askForVitality();

  int32_t _curType = 1;
  OrderedMap<uint32_t, uint32_t> earned_;  // the vitality of each activity, as progress has told it last
  bool hasEarned_ = false;                 // more than the bar shows
  bool isCounting_ = false;                // the next page is wanted for its vitality: the list stays as it is
  View<PanelCloseButton> close_{this, "Container_top/Button_gunbi"};
  Child<eng::Node> daily_{this, "Container_richanghuodong"};
  Child<KButton> calendarButton_{daily_, "Container_huodongzhouli/Button_huodongzhouli",
                                 &DailyActivityPanel::OnClickCalendarBtn};
  Child<KButton> levelButton_{daily_, "Container_waixingshengji/Button_waixingshengji",
                              &DailyActivityPanel::OnClickAppearanceBtn};
  Child<eng::Image> levelNews_{levelButton_, "tishi"};
  Child<eng::Text> offlineTime_{daily_, "Container_guaji/Label_txtlixianguaji"};
  Child<KButton> addTime_{daily_, "Container_guaji/Button_sharedjia", &DailyActivityPanel::OnClickHangAddBtn};
  View<DailyActiveView> vitality_{daily_, "Container_huoyue"};
  View<DailyTaskView> tasks_{daily_, "Container_renwu"};
  View<DailyCalendarView> calendar_{daily_, "Container_rili"};
  View<DailyActiveLevelView> level_{daily_, "Container_huoyuedengji"};
  View<RewardFindbackView> findBack_{this, "Container_ziyuanzhaohui"};
};

}  // namespace ModuleDailyActivity
