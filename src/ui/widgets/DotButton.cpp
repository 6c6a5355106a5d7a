#include "ui/widgets/DotButton.h"

#include "features/functions/function_helper.h"
#include "ui/widgets/whileResting.h"

void DotButton::rest(bool isResting) const {
  if (isResting)
    button->SetButtonDisable(false);
  else
    button->SetButtonActive();
}

void DotButton::followFunction(int32_t functionId) {
  rest(!GameData::isOpen(functionId));
  if (!std::exchange(tellsWhyClosed_, true)) whileResting(*button, [=] { GameData::isOpen(functionId, true); });
}
