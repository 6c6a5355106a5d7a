/*
 * Fills a row with one dot per page, lights the current one and centres the row under the given
 * rectangle.
 */
#include "ui/kit/lists/ScrollPageDisplay.h"

#include "engine/Rectangle.h"

DESCRIBE(ScrollPageDisplayListItem, ScrollPageDisplay)

void ScrollPageDisplay::SetTotalPage(int32_t total, const eng::Rectangle& anchoredRect, bool createByFrames) {
  constexpr int32_t kGap = 10;
  dots_->SetDirection(KList::LeftToRight, KList::kUnlimited, 1);
  dots_->SetGap(0, kGap);
  // Dots made frame by frame may not exist yet when markCurrent runs below.
  dots_->onAllItemCreated.AddListener(bind(this, &ScrollPageDisplay::markCurrent));
  dots_->Fill<ScrollPageDisplayListItem>(std::vector<Value>(std::max(total, 0)), createByFrames ? 1 : 0);
  markCurrent();
  // Three dots 20 wide take 3 * 20 + 2 * 10 = 80.
  const float rowWidth = total > 0 ? dots_->ItemSize().x * float(total) + float(kGap * (total - 1)) : 0;
  eng::Rectangle& row = node().makeRect();
  row.at({anchoredRect.at().x + (anchoredRect.width() - rowWidth) / 2, row.at().y});
}

void ScrollPageDisplay::SetCurrentPage(int32_t current) {
  if (std::exchange(currentPage_, current) != current) markCurrent();
}
