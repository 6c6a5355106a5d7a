#pragma once
#include "ui/dialogs/CommonPanel.h"
#include "ui/hud/buttons/FunctionButton.h"

namespace ModuleMainUI {

// Presents the functions that have just opened, one after the other: an icon pops up on a turning light, holds, and is
// handed to the bar that flies it into its slot. Takes a list of functions, which it empties. It blocks no tap.
class FunctionOpenEffectPanel : public ModuleCommonUI::CommonPanel {
  CLASS(FunctionOpenEffectPanel, ModuleCommonUI::CommonPanel);
  void OnCreate() override;
  void OnEnable() override;
  void SetData(const Value& data) override;
  void OnClose() override;
  void update() override;

  void ShowFunctionOpenEffect(const FunctionRow& function);
  void OnTweenEnd(eng::Tween* tween);
  void Fly(eng::Tween* tween);
  void OnFunctionOpenEffectEnd();
  void OnClosePanel();

 private:
  void showNext();
  void landWithoutBar();

  View<PointerBlocker> content_{this, "Container_middleCenter"};
  View<IconContainer> icon_{content_, "Container_stateIcon"};
  Child<eng::Node> light_{content_, "Container_content/Container_jinengguang"};
  Child<eng::Node> iconBackdrop_{content_, "Container_content/Container_tubiaobg"};
  Child<eng::Text> name_{iconBackdrop_, "Label_txtName", kOptional};  // for icons that don't carry the name themselves
  FunctionRows waiting_;
  FunctionRow function_;
  Ref<eng::Tween> popUp_;
  Vec3 iconStart_;
  float lightAngle_ = 0;
  bool isPresenting_ = false;
};

}  // namespace ModuleMainUI
