#pragma once
#include "engine/ChildOf.h"
#include "engine/templates/Template.h"
#include "ui/kit/lists/KListItemBase.h"

// A mark on a cell, such as an arrow. It is a copy of what lies below "template" in the cell's list, made when it is
// first needed.
class CellMark {
 public:
  CellMark(const char* original, Vec2 place) : original_(original), place_(place) {}
  void show(KListItemBase& cell, bool visible) {
    if (visible && !mark_) {
      mark_ = eng::spawn(eng::findOrGrow(*cell.node().parent(), original_), &cell.node());
      mark_->localScale(Vec3::one);
      mark_->localPos({place_.x, place_.y, 0});
    }
    if (mark_) mark_->active(visible);
  }

 private:
  const char* const original_;
  const Vec2 place_;
  Handle<eng::Node> mark_;
};
