#pragma once
#include "engine/ui/ChildLayout.h"

namespace eng {

// Children in equal cells.
class GridLayout : public ChildLayout {
  CLASS(GridLayout, ChildLayout);
  PROPERTY(Vec2, cell, change, 100, 100);
  PROPERTY(Vec2, spacing, change);
  PROPERTY(int32_t, columns, change, 0);     // 0: as many as fit
  PROPERTY(int32_t, rows, change, 0);        // fixes the rows in place of the columns
  PROPERTY(bool, downFirst, change, false);  // fills columns, not rows
  PROPERTY(int32_t, corner, change, 0);  // where it starts: 0 upper left, 1 upper right, 2 lower left, 3 lower right

  Vec2 naturalSize() override;

 protected:
  void apply() override;

 private:
  std::pair<int, int> counts(int children, Vec2 room) const;  // columns and rows
  Vec2 sizeOf(std::pair<int, int> counts) const;
};

}  // namespace eng
