/*
 * Shows lines as one text and scrolls to its end, unless the reader has scrolled up.
 */
#include "ui/widgets/NewsBoard.h"

#include "common/nodes/ExtendTools.h"
#include "kernel/text.h"

NewsBoard::NewsBoard(ChildOrigin from, std::string_view path) : scroll_(from, path), text_(scroll_, "mask/content") {}

void NewsBoard::show(const std::vector<std::string>& lines) {
  constexpr float kNearEnd = 0.1f;
  KScrollRect& window = *scroll_->ScrollRect();
  // Must be read before the text changes, since a new height shifts the relative position.
  const bool followsNews = std::exchange(isNew_, false) || window.position().y < kNearEnd;
  text_->wrap(true);
  text_->text(join(lines, "\n"));
  ExtendTools::RecalculateStateHeight(&*text_);
  if (followsNews) window.verticalPosition(0);
}
