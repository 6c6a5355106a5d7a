/*
 * Registers the pointer relays and lets DeselectButton finish its base class's deselection before
 * its own listeners are told.
 */
#include "ui/widgets/input/pointerRelays.h"

DESCRIBE(ClickableComponent, PointerClickComponent, PointerDownComponent, PointerUpComponent, LongClickComponent,
         MouseOverComponent, DeselectButton, RaycastComponent)

void DeselectButton::deselect(eng::PointerEvent* cause) {
  KButton::deselect(cause);
  onDeselect.Invoke(this, cause);
}
