/*
 * Sets a list's direction and gaps, then gives its content at least the size of the room and has a
 * grid layout group centre the items in it.
 */
#include "ui/kit/lists/centredLists.h"

#include "engine/Rectangle.h"
#include "ui/kit/lists/scrollSideways.h"

static Vec2 sizeOf(KScrollView& window) { return window.ScrollRect()->node().makeRect().size(); }

static void centreIn(KList& list, Vec2 room) {
  constexpr int32_t kMiddleCentre = 4;
  list.SetContentMinSize(room);
  // The group has to be enabled before its alignment is set.
  list.EnableGridLayoutGroup();
  list.GridLayoutGroup()->align(kMiddleCentre);
}

void layOutCentredRow(KList& list, KScrollView& window, int32_t gap) {
  scrollSideways(window);
  list.SetDirection(KList::LeftToRight, KList::kUnlimited, 1);
  list.SetGap(0, gap);
  centreIn(list, sizeOf(window));
  // This relies on the group that centreIn has enabled.
  list.GridLayoutGroup()->rows(1);
}

void layOutCentredGrid(KList& list, Vec2 room, int32_t columns, int32_t gap) {
  list.SetColumns(columns);
  list.SetGap(gap, gap);
  centreIn(list, room);
  list.GridLayoutGroup()->columns(columns);
}

void layOutCentredGrid(KList& list, KScrollView& window, int32_t columns, int32_t gap) {
  layOutCentredGrid(list, sizeOf(window), columns, gap);
}
