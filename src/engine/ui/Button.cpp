/*
 * Runs the clicked callbacks on a submit or a click of button 0, while usable.
 */
#include "engine/ui/Button.h"

#include "engine/ui/PointerEvent.h"

DESCRIBE(eng::Button)

namespace eng {

void Button::pointerClick(PointerEvent& event) {
  if (event.button == 0) submit();
}
void Button::submit() {
  if (usable()) clicked.run();
}

}  // namespace eng
