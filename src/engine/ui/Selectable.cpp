/*
 * Turns three marks, pressed, pointer inside and selected, into one tint of the target graphic.
 * The handlers set or clear their mark and call refresh(), which fades to the new state, while
 * enable() and disable() show it at once.
 */
#include "engine/ui/Selectable.h"

#include "engine/ui/EventSystem.h"

DESCRIBE(eng::Selectable)

namespace eng {

void Selectable::wake() {
  if (!target_) target_ = node().get<Graphic>();
}
void Selectable::enable() { showState(true); }
void Selectable::disable() {
  // Nothing may be left of the marks, or it would look pressed when it is enabled again.
  isDown_ = isInside_ = isSelected_ = false;
  showState(true);
}

void Selectable::pointerDown(PointerEvent& event) {
  if (event.button != 0) return;
  if (usable()) eng::select(&node(), &event);
  isDown_ = true;
  refresh();
}
void Selectable::pointerUp(PointerEvent&) {
  isDown_ = false;
  refresh();
}
void Selectable::pointerEnter(PointerEvent&) {
  isInside_ = true;
  refresh();
}
void Selectable::pointerExit(PointerEvent&) {
  isInside_ = false;
  refresh();
}
void Selectable::select(PointerEvent*) {
  isSelected_ = true;
  refresh();
}
void Selectable::deselect(PointerEvent*) {
  isSelected_ = false;
  refresh();
}

void Selectable::showState(bool atOnce) {
  if (transition() == Transition::None || !target()) return;
  // The first that holds wins: one that can't be used looks disabled even while it is pressed.
  Color state = !interactable()            ? disabled()
                : isDown_                  ? pressed()
                : isInside_ || isSelected_ ? highlighted()
                                           : normal();
  target()->tint(state * multiplier(), atOnce ? 0 : fade());
}

}  // namespace eng
