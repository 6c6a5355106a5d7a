/*
 * Sets whether a button can be used, and lets a tap on a resting one explain itself.
 */
#include "ui/widgets/restingButtons.h"

void setUsable(KButton& button, bool isUsable) {
  if (isUsable)
    button.SetButtonActive();
  else
    button.SetButtonDisable(false);
}

void restUntilNoticed(KButton& button) {
  constexpr double kSeconds = 2;
  if (button.interactable()) button.rest(kSeconds);
}

// Each call adds one more listener, so a second call for the same button would say why twice.
void whileResting(KButton& button, std::function<void()> sayWhy) {
  button.onPointerUp.AddListener([sayWhy = std::move(sayWhy)](KButton* tapped, eng::PointerEvent* event) {
    if (!tapped->interactable() && event->clickable) sayWhy();  // a drag of its list is no tap
  });
}
