#include "ui/widgets/DotButton.h"

#include "tables/function/function_helper.h"

void DotButton::rest(bool isResting) const {
  if (isResting)
    button->SetButtonDisable(false);
  else
    button->SetButtonActive();
}

void DotButton::followFunction(int32_t functionId) const { rest(!GameData::isOpen(functionId)); }
