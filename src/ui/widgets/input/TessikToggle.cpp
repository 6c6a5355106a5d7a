/*
 * Switches a label between two colours and two sizes by the state of the toggle passed in; `text`
 * must be set before.
 */
#include "ui/widgets/input/TessikToggle.h"

#include "kernel/Method.h"

DESCRIBE(TessikToggle)
OPEN_METHOD(TessikToggle, OnToggle, &TessikToggle::OnToggle);

void TessikToggle::OnToggle(eng::Toggle* toggle) {
  text->color(toggle->on() ? txtColorOn : txtColorOff);
  text->size(toggle->on() ? txtSizeOn : txtSizeOff);
}
