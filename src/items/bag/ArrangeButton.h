#pragma once
#include "items/itemTypes.h"
#include "ui/kit/kit.h"

namespace ModuleBag {

// Arranges the item bag, and then counts down the seconds until it may be pressed again. All such buttons cool down
// together, also while they are hidden.
class ArrangeButton : public KContainer {
  CLASS(ArrangeButton, KContainer);
  CONSTANT(float, ARRAGE_CD, 5.f);
  explicit ArrangeButton(int32_t bagType = BagType::ItemBag) : bagType_(bagType) {}
  virtual void OnArrangeButtonClick();
  void CheckInCd();
  void EnterArrangeCd();
  void StartCountDown();  // one step
  void ExitArrangeCd();

  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override { ExitArrangeCd(); }

 private:
  float secondsLeft() const;

  const int32_t bagType_;
  Child<KButton> button_{this, "", &ArrangeButton::OnArrangeButtonClick};
  Child<eng::Image> shade_{this, "cdbg"};
  Child<eng::Text> seconds_{this, "txtshijian"};
};

// The depot has a cool-down of its own.
class DepotArrangeButton : public ArrangeButton {
  CLASS(DepotArrangeButton, ArrangeButton);
  DepotArrangeButton() : ArrangeButton(BagType::DepotBag) {}
};

}  // namespace ModuleBag
