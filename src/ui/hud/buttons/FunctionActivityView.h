#pragma once
#include "ui/hud/buttons/FunctionButton.h"
#include "ui/kit/lists/KPageableList.h"

namespace ModuleMainUI {

// One activity of the list: its name and its red dot. Its record is a function.
class FunctionActivityItem : public KListItemBase {
  CLASS(FunctionActivityItem, KListItemBase);
  void OnCreate() override { dot_.show(false); }
  void Refresh() override;
  void Show() override;
  void Hide() override;

  void OnClickHandler();
  void AddFunctionListener();
  void RemoveFunctionListener();
  void RefreshNotice(int32_t functionId);

 private:
  void keepRecord(const Value& data) override;
  Child<KButton> button_{this, "Button_bianqiangtishi", &Self::OnClickHandler};
  Child<eng::Text> name_{button_, "label"};
  Child<eng::Image> dot_{button_, "tishi"};
  FunctionRow function_;
};

// The list that drops down beside the button of a group of activities. A tap beside it closes it.
class FunctionActivityView : public KContainer {
  CLASS(FunctionActivityView, KContainer);
  void OnEnable() override;
  void SetActivityList(const FunctionRows& activityList, eng::Node* rect, const FunctionRow& func);  // sorts the list
  int32_t SortFunc(const FunctionRow& func1, const FunctionRow& func2) const;
  void OnClose();

 private:
  void placeBeside(eng::Node& button, bool toTheRight);

  View<KDummyButton> beside_{this, "Container_bg", &Self::OnClose};
  Child<eng::Node> frame_{this, "Container_activity/Container_activity"};
  Child<KPageableList> list_{frame_, "List_content", {.columns = 1, .gapBelow = 2}};
  Child<eng::Image> backdrop_{frame_, "ScaleImage_sharedxialaliebiaobg"};
};

}  // namespace ModuleMainUI
