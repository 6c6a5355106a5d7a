#pragma once
#include "ui/hud/buttons/FunctionButton.h"

namespace ModuleMainUI {

// One of the five buttons of the bottom bar.
class FunctionNormalItem : public FunctionButton {
  CLASS(FunctionNormalItem, FunctionButton);
  FIELD(0, Vec3, OrignalPos);  // its slot

  FunctionNormalItem() : FunctionButton("", "icon", "sharedtishi") {}
  void OnCreate() override;
  void SetFunction(const FunctionRow& function);
  void OnClickBtn();
  Found<eng::Node> Rect() const;

 private:
  void onTap() override { OnClickBtn(); }
  void placeEntryEffect(eng::Node& effect) override;
};

// The buttons of the bottom bar without any behaviour, for templates and scripts that want them by name.
class FunctionView : public KContainer {
  CLASS(FunctionView, KContainer);
  Child<KButton> _bagBtn{this, "Button_beibao"};
  Child<KButton> _equipBtn{this, "Button_zhuangbei"};
  Child<KButton> _rideBtn{this, "Button_zuoqi"};
  Child<KButton> _runeBtn{this, "Button_fuwen"};
  Child<KButton> _allianceBtn{this, "Button_lianmeng"};
  Child<KButton> _changeBtn{this, "Button_qiehuan"};
};

}  // namespace ModuleMainUI
