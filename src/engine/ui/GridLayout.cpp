/*
 * Works out how many columns and rows the children need and hangs each in its cell. Natural size
 * and placing share counts(), so they agree for the same room.
 */
#include "engine/ui/GridLayout.h"

#include "engine/Node.h"

DESCRIBE(eng::GridLayout)

namespace eng {

std::pair<int, int> GridLayout::counts(int children, Vec2 room) const {
  // The last cell has no gap after it, so the room gets one more: 320 with cells of 100 and gaps
  // of 10 gives 330 / 110 = 3. The small addition guards against rounding down.
  auto fitting = [](float room, float cell, float gap) {
    return cell + gap > 0 ? int(std::max(1.f, std::min(1e6f, (room + gap + 0.001f) / (cell + gap)))) : 1;
  };
  auto needed = [&](int across) { return std::max(1, (children - 1) / across + 1); };
  if (columns() > 0) return {columns(), needed(columns())};
  if (rows() > 0) return {needed(rows()), rows()};
  if (downFirst()) {
    int down = std::min(fitting(room.y, cell().y, spacing().y), std::max(1, children));
    return {needed(down), down};
  }
  int across = std::min(fitting(room.x, cell().x, spacing().x), std::max(1, children));
  return {across, needed(across)};
}

Vec2 GridLayout::sizeOf(std::pair<int, int> counts) const {
  return (cell() + spacing()) * Vec2(float(counts.first), float(counts.second)) - spacing();
}

Vec2 GridLayout::naturalSize() {
  int count = int(children().size());
  return (count ? sizeOf(counts(count, room())) : Vec2()) + paddingSize();
}

void GridLayout::apply() {
  auto all = children();
  auto [across, down] = counts(int(all.size()), room());
  // Children that don't fill the first line are aligned as what they are.
  int count = int(all.size());
  // Two children in a grid four across use 2 by 1, and that is what gets aligned.
  std::pair used{std::min(across, downFirst() ? (count + down - 1) / down : count),
                 std::min(down, downFirst() ? count : (count + across - 1) / across)};
  Vec2 start = startFor(sizeOf(used));
  for (int i = 0; i < count; i++) {
    int column = downFirst() ? i / down : i % across, row = downFirst() ? i % down : i / across;
    // Bit 1 mirrors the columns and bit 2 the rows, within the used part only.
    if (corner() & 1) column = used.first - 1 - column;
    if (corner() & 2) row = used.second - 1 - row;
    all[i]->hang(start + (cell() + spacing()) * Vec2(float(column), float(row)), cell());
  }
}

}  // namespace eng
