/*
 * Gives a button its click sound, its pointer events, two pictures and a timed rest. Look and use
 * are separate: showPicture switches the pictures by their alpha and remembers the choice, while
 * interactable decides about presses. A rest is a disabling with a delayed end, and isResting_
 * tells whether that end still applies.
 */
#include "ui/kit/KButton.h"

#include "engine/ui/EventSystem.h"

DESCRIBE(KButton)

void KButton::made() {
  clicked.add(bind(this, &KButton::playClick));
  for (int i = 0; i < node().childCount(); i++)
    if (auto label = node().child(i)->get<eng::Text>()) label->align(4);
}

void KButton::wake() {
  Button::wake();
  const eng::Node* disabledState = node().find("disabledstate");
  // Without a second picture or a target the handles stay as they are, and showPicture merely
  // remembers the look.
  if (!disabledState || !target()) return;
  normalImage_ = target()->node().get<eng::Image>();
  disabledImage_ = disabledState->get<eng::Image>();
  showPicture(looksActive_);  // its view may have disabled it while it was hidden
}

void KButton::enable() {
  Button::enable();
  Initialize();
}

void KButton::playClick() {
  if (EnableAudio) KComponentAudioCollective::PlayClickAudio(node());
}

Found<eng::Text> KButton::Label() const {
  for (int i = 0; i < node().childCount(); i++)
    if (auto label = node().child(i)->get<eng::Text>()) return label;
  return nullptr;
}

void KButton::SetButtonStates(eng::Image* normal, eng::Image* disabled) {
  normalImage_ = normal;
  disabledImage_ = disabled;
  showPicture(true);
}

void KButton::SetButtonActive() {
  // A delayed endRest that is still to come now finds nothing to do.
  isResting_ = false;
  interactable(true);
  showPicture(true);
}

void KButton::SetButtonDisable(bool intera) {
  isResting_ = false;
  showPicture(false);
  interactable(intera);
}

void KButton::rest(double seconds) {
  SetButtonDisable(false);
  // Set after SetButtonDisable, which clears it; the other way round the button would not wake by
  // itself.
  isResting_ = true;
  // After rest(5) and another rest(5) three seconds later, the first end would otherwise cut the
  // rest short at second 5 instead of 8.
  cancel(&KButton::endRest);  // that of an earlier rest
  delay(&KButton::endRest, seconds);
}

void KButton::endRest() {
  if (isResting_) SetButtonActive();
}

void KButton::showPicture(bool looksActive) {
  looksActive_ = looksActive;
  if (!normalImage_ || !disabledImage_) return;
  normalImage_->alpha(looksActive ? 1 : 0);
  disabledImage_->alpha(looksActive ? 0 : 1);
}

void KButton::pointerDown(eng::PointerEvent& event) {
  Button::pointerDown(event);
  eng::select(&node(), &event);
  onPointerDown.Invoke(this, &event);
}

void KButton::pointerUp(eng::PointerEvent& event) {
  Button::pointerUp(event);
  onPointerUp.Invoke(this, &event);
}

void KButton::pointerEnter(eng::PointerEvent& event) {
  Button::pointerEnter(event);
  onPointerEnter.Invoke(this, &event);
}

void KButton::pointerExit(eng::PointerEvent& event) {
  Button::pointerExit(event);
  onPointerExit.Invoke(this, &event);
}
