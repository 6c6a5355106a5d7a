#pragma once
#include "engine/ui/Selectable.h"

namespace eng {

// A click is a press and a release on the same usable button.
class Button : public Selectable {
  CLASS(Button, Selectable);
  CallbackList<> clicked;  // code may run it, too

  void pointerClick(PointerEvent& event) override;
  void submit() override;
};

}  // namespace eng
