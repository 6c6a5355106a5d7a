/*
 * Shows one of two captions over a number that a repeating timer lowers, until the view hides
 * itself.
 */
#include "ui/hud/notices/CopyCountDownView.h"

#include "kernel/Method.h"

namespace ModuleMainUI {

DESCRIBE(CopyCountDownView)

void CopyCountDownView::SetInfo(int32_t type, int32_t time) {
  SCRIPTED(SetInfo, type, time);
  starting_.show(type == 1);
  leaving_.show(type != 1);
  next_ = time;
  startTimer(0, 1000, &CopyCountDownView::tick);
}

void CopyCountDownView::Reset() {
  SCRIPTED(Reset);
  stopTimer(&CopyCountDownView::tick);
  next_ = 0;
}

void CopyCountDownView::tick() {
  if (next_ < 0) return Visible(false);
  // Draws before lowering: a time of 2 shows 2, 1, 0, then hides.
  seconds_->Refresh(next_--);
}

}  // namespace ModuleMainUI
