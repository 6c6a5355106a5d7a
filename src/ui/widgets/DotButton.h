#pragma once
#include "ui/kit/KButton.h"
#include "ui/kit/KContainer.h"

// A button with a red dot, as a member of its view. It may belong to a feature, and rests while that is closed; a tap
// then tells why:
//   DotButton titles_{this, "Button_chenghao", &RoleInfoView::OnClickTitleBtn};
//   titles_.followFunction(FunctionIdEnum::Title);
//   titles_.dot.show(data->CheckNotice());
struct DotButton {
  template<class F> DotButton(ChildOrigin from, std::string_view path, F onClick)
      : button(from, path, onClick), dot(button, "sharedtishi") {}
  void followFunction(int32_t functionId);  // at each refresh, the same one

  Child<KButton> button;
  Child<eng::Node> dot;

 private:
  bool tellsWhyClosed_ = false;
};
