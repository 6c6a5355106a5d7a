#include "ui/kit/lists/centredLists.h"

#include "engine/Rectangle.h"
#include "ui/kit/lists/scrollSideways.h"

static void centreInWindow(KList& list, KScrollView& window) {
  constexpr int32_t kMiddleCentre = 4;
  list.SetContentMinSize(window.ScrollRect()->node().makeRect().size());
  list.EnableGridLayoutGroup();
  list.GridLayoutGroup()->align(kMiddleCentre);
}

void layOutCentredRow(KList& list, KScrollView& window, int32_t gap) {
  scrollSideways(window);
  list.SetDirection(KList::LeftToRight, KList::kUnlimited, 1);
  list.SetGap(0, gap);
  centreInWindow(list, window);
  list.GridLayoutGroup()->rows(1);
}

void layOutCentredGrid(KList& list, KScrollView& window, int32_t columns, int32_t gap) {
  list.SetColumns(columns);
  list.SetGap(gap, gap);
  centreInWindow(list, window);
  list.GridLayoutGroup()->columns(columns);
}
