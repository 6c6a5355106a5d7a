/*
 * Picks the children that a layout places and finds where the block they form begins.
 */
#include "engine/ui/ChildLayout.h"

#include "engine/Node.h"
#include "engine/ui/ElementSize.h"

DESCRIBE(eng::ChildLayout)

namespace eng {

std::vector<Rectangle*> ChildLayout::children() const {
  std::vector<Rectangle*> all;
  for (int i = 0; i < node().childCount(); i++) {
    Node& child = *node().child(i);
    if (!child.activeSelf() || !child.rect()) continue;
    auto asked = child.get<ElementSize>();
    if (!asked || !asked->ignored()) all.push_back(child.rect());
  }
  return all;
}

Vec2 ChildLayout::room() const { return node().rect() ? node().rect()->size() - paddingSize() : Vec2(); }

// Align 5 gives 5 % 3 = 2 and 5 / 3 = 1: all the free width and half the free height go before the
// block.
Vec2 ChildLayout::startFor(Vec2 size) const {
  Vec2 free = room() - size;
  return {padding().x + free.x * (align() % 3) / 2, padding().w + free.y * (align() / 3) / 2};
}

}  // namespace eng
