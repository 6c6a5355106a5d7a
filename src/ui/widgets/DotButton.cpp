/*
 * Rests a button while its feature is closed, and lets a tap then explain why.
 */
#include "ui/widgets/DotButton.h"

#include "features/functions/function_helper.h"
#include "ui/widgets/restingButtons.h"

void DotButton::followFunction(int32_t functionId) {
  setUsable(*button, GameData::isOpen(functionId));
  // Hooked up once, although this runs at each refresh.
  if (!std::exchange(tellsWhyClosed_, true)) whileResting(*button, [=] { GameData::isOpen(functionId, true); });
}
