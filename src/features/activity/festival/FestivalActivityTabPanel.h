#pragma once
#include "features/activity/Activity.h"
#include "ui/kit/lists/LazyItemOf.h"
#include "ui/panels/BasePanel.h"

namespace ModuleActivity {

// The tab of one activity.
class FestivalActivityTabItem : public LazyItemOf<Activity> {
  CLASS(FestivalActivityTabItem, KListItemBase);
  void OnCreate() override { _checkmarkImg.show(IsSelected()); }
  void OnEnable() override;
  void Refresh() override;
  void ShowSelected(bool selected) override { _checkmarkImg.show(selected); }
  void OnActivityUpdate(int32_t activityId);

 private:
  Child<eng::Image> _noticeImg{this, "Image_sharedtishi"}, _checkmarkImg{this, "Image_checkmark"};
  Child<eng::Text> _nameText{this, "Label_label"};
};

// The strip of all running activities of a function. It lies over the page of the selected one, which is a panel of its
// own (FestivalActivityBasePanel.h); they come and go together.
class FestivalActivityTabPanel : public BasePanel {
  CLASS(FestivalActivityTabPanel, BasePanel);
  static int32_t pageOf(int32_t activityType);  // 0: such activities have no page here

  void OnShow(const Value& data) override;  // with an activity, or the row of a function
  void EnableCanvas() override;
  void OnClose() override;
  void RefreshTabList(const Value& data);
  void RereshSelectActivity();

 private:
  void OnSelectedIndexChanged(KList* list, int32_t index);
  void openPage();
  Ref<Activity> selected() const;
  Child<KButton> close_{this, "Container_huodongbiaotizhuangshi/Button_shouchongguanbi", &BasePanel::OnCloseBtnClick};
  Child<KButton> _returnButton{this, "Container_caidan/Button_anniuback", &BasePanel::ClosePanel};
  Child<KScrollView> _scrollView{this, "Container_caidan/ScrollView_scrollView"};
  Child<KList> _list{_scrollView, "mask/content", &FestivalActivityTabPanel::OnSelectedIndexChanged};
};

class TimeLimitFestivalActivityTabPanel : public FestivalActivityTabPanel {
  CLASS(TimeLimitFestivalActivityTabPanel, FestivalActivityTabPanel);
  void OnShow(const Value& data) override;
};

class OpenServerActivityTabPanel : public FestivalActivityTabPanel {
  CLASS(OpenServerActivityTabPanel, FestivalActivityTabPanel);
};

}  // namespace ModuleActivity
