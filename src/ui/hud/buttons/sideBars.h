#pragma once
#include "ui/hud/buttons/FunctionBar.h"
#include "ui/hud/buttons/FunctionItem.h"

// The three bars at the sides of the main interface.
namespace ModuleMainUI {

// A bar that copies its buttons from a hidden template and computes their slots, counted from the template's place.
// Buttons are kept; those that it doesn't need are hidden.
class FunctionItemBar : public FunctionBar {
  CLASS(FunctionItemBar, FunctionBar);
  FIELD(0, Vec3, OrignalPos);
  FIELD(0, std::vector<Handle<FunctionItem>>, _itemList);

  void OnCreate() override;
  virtual Vec3 GetPosition(int32_t index) const = 0;
  Found<FunctionItem> GetFunctionItem(int32_t index);  // shown
  virtual void AddToHierarchy(eng::Node* itemGo);

 protected:
  static constexpr float kGap = 100;
  FunctionItemBar(std::string_view model, const char* itemPrefix) : model_(this, model), itemPrefix_(itemPrefix) {}
  virtual int32_t slotCount() const { return std::numeric_limits<int32_t>::max(); }
  void finishLayout();
  void makeRoomAndFly(const FunctionRow& function, const FunctionRow& parent, eng::Node& icon);

 private:
  Child<eng::Node> model_;
  std::string itemPrefix_;
};

// A bar that can fold some of its buttons away. It unfolds for a guide that names one of them, and for a new function.
class FunctionFoldingBar : public FunctionItemBar {
  CLASS(FunctionFoldingBar, FunctionItemBar);
  FIELD(0, bool, _showShrink, true);  // it is unfolded

  void OnEnable() override;
  virtual void UpdateFunctions(bool isTween) = 0;
  void OnClickShrinkBtn();
  void OnClickExpandBtn();
  void OnCheckShowGuide(int32_t funcId);
  void OnFunctionOpenEffect(const FunctionRow& function, const FunctionRow& parent, eng::Node* rect);

 protected:
  FunctionFoldingBar() : FunctionItemBar("Container_function", "item_") {}

 private:
  void unfold(bool isUnfolded);
  bool isFoldedAway(int32_t functionId) const;
};

// Location 2, at the top left. Its last three slots fold away while a health bar needs their room.
//   0 1 6 7
//   2 3 8
//   4 5
class FunctionHorizontalView : public FunctionFoldingBar {
  CLASS(FunctionHorizontalView, FunctionFoldingBar);
  void OnEnable() override;
  Vec3 GetPosition(int32_t index) const override;
  void SetFunctionList(const FunctionRows& functionList, bool isForceShrink);  // the flag means nothing here
  void UpdateFunctions(bool isTween) override;
  void OnShowBossHp();

 private:
  int32_t slotCount() const override { return 9; }
  void awaitRoom();
  void takeRoomBack();
};

// Location 4: columns of three, upward and then to the left. The vertical bar puts it above its own buttons.
class FunctionActivityFunctionView : public FunctionItemBar {
  CLASS(FunctionActivityFunctionView, FunctionItemBar);
  CONSTANT(float, gapY, 110);

  FunctionActivityFunctionView() : FunctionItemBar("Container_function2", "item2_") {}
  Vec3 GetPosition(int32_t index) const override;
  void AddToHierarchy(eng::Node* itemGo) override;
  void SetFunctionList(const FunctionRows& functionList);
  void UpdateFunctions();
  void UpdateFunctionsPosition();
  void OnFunctionOpenEffect(const FunctionRow& function, const FunctionRow& parent, eng::Node* rect);
  void StopTween() override;  // leaves the panel of the show open
};

// Location 3: columns of four, upward and then to the left. The player can fold away all but the first two.
class FunctionVerticalView : public FunctionFoldingBar {
  CLASS(FunctionVerticalView, FunctionFoldingBar);
  void OnCreate() override;
  void OnEnable() override;
  Vec3 GetPosition(int32_t index) const override;
  void SetFunctionList(const FunctionRows& functionList, bool isForceShrink);
  void SetActivityFunctionList();
  void UpdateFunctions(bool isTween) override;
  void UpdateNotice(int32_t location);
  void OnActivityFunctionOpenEffect(const FunctionRow& function, const FunctionRow& parent, eng::Node* rect);

 private:
  static constexpr int32_t kLocation = 3, kNeverFolded = 2, kPerColumn = 4;

  Child<KButton> unfoldButton_{this, "Button_suoqi", &Self::OnClickExpandBtn};
  Child<eng::Image> unfoldDot_{unfoldButton_, "sharedtishi"};
  Child<KButton> foldButton_{this, "Button_zhankai", &Self::OnClickShrinkBtn};
  Child<eng::Image> foldDot_{foldButton_, "sharedtishi"};
  View<FunctionActivityFunctionView> activities_{this, ""};
};

}  // namespace ModuleMainUI
