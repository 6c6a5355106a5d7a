/*
 * Gives a button without a picture a graphic that can be hit, and selects its node when pressed.
 */
#include "ui/kit/KDummyButton.h"

#include "engine/ui/EventSystem.h"

DESCRIBE(KButtonHitArea, KDummyButton, PointerBlocker)

void KDummyButton::wake() {
  Button::wake();
  if (!node().get<eng::Graphic>()) node().add<KButtonHitArea>();
}

void KDummyButton::pointerDown(eng::PointerEvent& event) {
  Button::pointerDown(event);
  eng::select(&node(), &event);
}
