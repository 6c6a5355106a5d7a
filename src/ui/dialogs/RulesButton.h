#pragma once
#include "ui/kit/KButton.h"
#include "ui/kit/KContainer.h"
#include "ui/tips/toolTipsData.h"

// The button with the question mark, which shows the rules of a feature beside itself. It is a member of its view:
//   RulesButton rules_{this, "Button_guize", 67027, TipsDirection::BottomLeft};
class RulesButton {
 public:
  RulesButton(ChildOrigin from, std::string_view path, int32_t languageId, int32_t direction = TipsDirection::TopLeft);
  void setText(int32_t languageId) { languageId_ = languageId; }
  const Child<KButton>& button() const { return button_; }

 private:
  void open() const;
  int32_t languageId_;
  const int32_t direction_;
  Child<KButton> button_;
};

// The same for a view that has its own button or text.
void showRules(const Handle<eng::Node>& beside, const std::string& text, int32_t direction);
