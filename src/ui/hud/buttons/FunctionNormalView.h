#pragma once
#include "ui/hud/buttons/FunctionBar.h"
#include "ui/hud/buttons/FunctionNormalItem.h"
#include "ui/kit/KProgressBar.h"
#include "ui/kit/KToggle.h"
#include "ui/widgets/effects/KParticleExtend.h"

namespace ModuleMainUI {

// The bar along the bottom: the functions of location 1 on two pages of five, and the player's experience. The toggle
// that turns the page has a red dot when a function of the other page has one.
class FunctionNormalView : public FunctionBar {
  CLASS(FunctionNormalView, FunctionBar);
  FIELD(0, int32_t, _page);

  void OnCreate() override;
  void OnEnable() override;
  void OnDestroy() override;

  void SetFunctionList(const FunctionRows& functionList);
  void UpdateFunctions(bool isTween);
  void OnClickBtn(KToggle* toggle, bool isOn);
  void OnCheckShowGuide(int32_t funcId);
  void OnFunctionOpenEffect(const FunctionRow& function, const FunctionRow& parent, eng::Node* rect);
  void UpdateNotice(int32_t location);
  bool HasNotice() const;
  void UpdateExp();

 private:
  static constexpr int32_t kSlots = 5;
  void onToggle(bool isOn) { OnClickBtn(toggle_.get(), isOn); }
  void turnTo(int32_t page);
  void showBackdrop(bool isSecond);
  void enableToggle(bool isEnabled);

  View<FunctionNormalItem> slots_[kSlots]{{this, "Button_beibao"},
                                          {this, "Button_zhuangbei"},
                                          {this, "Button_zuoqi"},
                                          {this, "Button_fuwen"},
                                          {this, "Button_lianmeng"}};
  Child<KToggle> toggle_{this, "Toggle_qiehuananniu", &Self::onToggle};
  Child<eng::Node> firstPageMark_{toggle_, "image"};
  Child<eng::Image> arrows_[2]{{toggle_, "image/image"}, {toggle_, "checkmark/image"}};
  Child<eng::Image> greyArrows_[2]{{toggle_, "image/disabledstate"}, {toggle_, "checkmark/disabledstate"}};
  Child<eng::Image> toggleDot_{toggle_, "sharedtishi"};
  Child<eng::Image> backdrop_{this, "ScaleImage_zhujiemianxiapaibg"};
  Child<eng::Node> firstBackdrop_{this, "Container_lansetexiaodi"};
  Child<eng::Node> secondBackdrop_{this, "Container_hongsetexiaodi"};
  Child<KProgressBar> experience_{this, "ProgressBar_exp"};
  Ref<KParticleExtend> glow_ = make<KParticleExtend>();  // rides on the end of the experience
};

}  // namespace ModuleMainUI
