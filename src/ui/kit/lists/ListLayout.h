#pragma once
#include <cstdint>

// How the items of a list stand, beside the path of the part:
//   Child<KList> ranks_{this, "ScrollView_ranks/mask/content", {.columns = 1, .gapBelow = 5}, &RankPanel::OnPick};
// A list with columns grows downward, one with rows to the right. Both are a block, or a page; further ones follow.
// Without either it is one row.
struct ListLayout {
  int32_t columns = 0, rows = 0;
  int32_t items = 0;  // of a PageableScrollView: two rows more than can be seen
  int32_t gapBelow = 0, gapBeside = 0;
  struct {
    int32_t top = 0, right = 0, bottom = 0, left = 0;
  } padding = {};
};
