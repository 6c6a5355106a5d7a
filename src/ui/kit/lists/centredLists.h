#pragma once
#include "ui/kit/lists/KList.h"
#include "ui/kit/lists/KScrollView.h"

// Layouts for rewards and the like: items that don't fill the window of their scroll view stand in its middle.
void layOutCentredRow(KList& list, KScrollView& window, int32_t gap);  // it scrolls sideways
void layOutCentredGrid(KList& list, KScrollView& window, int32_t columns, int32_t gap);
void layOutCentredGrid(KList& list, Vec2 room, int32_t columns, int32_t gap);  // without a scroll view
