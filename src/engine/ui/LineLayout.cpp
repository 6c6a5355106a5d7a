/*
 * Places children in a row or a column with the same code: turn() swaps the axes of a column, so
 * that x runs along the line, and swaps them back for results. apply() builds on naturalSize().
 */
#include "engine/ui/LineLayout.h"

#include "engine/Node.h"

DESCRIBE(eng::LineLayout, eng::HorizontalLayout, eng::VerticalLayout)

namespace eng {

Vec2 LineLayout::sizeOf(const Rectangle& child) const {
  return turn(resize() ? eng::naturalSize(child.node()) : child.size());
}

Vec2 LineLayout::naturalSize() {
  Vec2 all;
  auto line = children();
  for (Rectangle* child : line) {
    Vec2 size = sizeOf(*child);
    all = {all.x + size.x, std::max(all.y, size.y)};
  }
  // Two children of 10 by 5 and 20 by 8 with spacing 4 make 34 by 8 in a row.
  if (!line.empty()) all.x += spacing() * float(line.size() - 1);
  return turn(all) + paddingSize();
}

void LineLayout::apply() {
  auto line = children();
  if (line.empty()) return;
  // The height of a text follows from its width, so that one goes first.
  if (vertical_ && resize() && stretch())
    for (Rectangle* child : line) child->setWidth(room().x);
  Vec2 wanted = turn(naturalSize() - paddingSize()), free = turn(room());
  // Never negative: 100 of room for 3 children that want 70 gives each 10 more, while too little
  // room lets them overflow.
  float more = stretch() ? std::max(0.f, free.x - wanted.x) / float(line.size()) : 0;
  Vec2 start = turn(startFor(turn(stretch() ? Vec2(std::max(free.x, wanted.x), free.y) : wanted)));
  for (Rectangle* child : line) {
    Vec2 size = sizeOf(*child);
    if (stretch()) size = {size.x + more, free.y};
    // Half the spare room across, times 0, 1 or 2: in a column, align() 4 gives 4 % 3 = 1, the
    // middle.
    float aside = stretch() ? 0 : (wanted.y - size.y) * (vertical_ ? align() % 3 : align() / 3) / 2;
    child->hang(turn({start.x, start.y + aside}), turn(size));
    start.x += size.x + spacing();
  }
}

}  // namespace eng
