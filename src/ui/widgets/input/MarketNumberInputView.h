#pragma once
#include "ui/kit/KButton.h"
#include "ui/kit/KContainer.h"

namespace ModuleMarket {

// A keypad inside a panel, for a whole number between two bounds. Its host shows it and says who hears the number:
//   levels_->minValue = 1;
//   levels_->Visible(true);
//   levels_->SetInfo(bind(this, &TeamLevelLimitPanel::onLevelTyped));
// While the player types only the upper bound holds. When the keypad hides, the number is announced once, -1 when
// nothing was typed. For a keypad of its own panel there is `openNumberPad`.
class MarketNumberInputView : public KContainer {
  CLASS(MarketNumberInputView, KContainer);
  using OnNumber = Callback<void(int32_t)>;
  FIELD(0, int32_t, minValue, 2);
  FIELD(0, int32_t, maxValue, 999999);
  void SetInfo(const OnNumber& callback);

  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;
  void OnClickZero() { type(0); }
  void OnClickOne() { type(1); }
  void OnClickTwo() { type(2); }
  void OnClickThree() { type(3); }
  void OnClickFour() { type(4); }
  void OnClickFive() { type(5); }
  void OnClickSix() { type(6); }
  void OnClickSeven() { type(7); }
  void OnClickEight() { type(8); }
  void OnClickNine() { type(9); }
  void OnClickClear();
  void OnClickConfirm();
  void OnClose();
  void CheckValue();
  void OnKeyBoardKeyDown(int32_t keyCode);

 private:
  void type(int32_t digit);
  int32_t number() const;   // 0 when nothing was typed
  int32_t clamped() const;

  Child<eng::Node> _content{this, "Container_content"};
  Child<KButton> _clearBtn{_content, "Button_qingchu", &MarketNumberInputView::OnClickClear};
  Caption clearLabel_{_clearBtn, "label", 20026};
  Child<KButton> _confirmBtn{_content, "Button_queding", &MarketNumberInputView::OnClickConfirm};
  Caption confirmLabel_{_confirmBtn, "label", 20027};
  Child<KButton> _closeBtn{this, "Button_close", &MarketNumberInputView::OnClose};
  std::string _input;  // never with a leading zero
  OnNumber _callback;
};

}  // namespace ModuleMarket
