// A* over the cells, with steps to all eight neighbours. Of equally good cells the one that was found first is taken.
#include <algorithm>

#include "combat/movement/BlockMap.h"
#include "kernel/Method.h"

// The ratio approximates the square root of 2 in whole numbers: two straight steps cost 20, one
// diagonal 14.
static constexpr int32_t kStraightCost = 10, kDiagonalCost = 14;

void BlockMap::findpath(const Path& pathList, float x1, float z1, float x2, float z2, bool bFly) {
  SCRIPTED(findpath, pathList, x1, z1, x2, z2, bFly);
  const point start = cellAt(x1, z1), goal = cellAt(x2, z2);
  findpath(pathList, start.x, start.z, goal.x, goal.z);
}

void BlockMap::findpath(const Path& pathList, int32_t x1, int32_t z1, int32_t x2, int32_t z2) {
  SCRIPTED(findpath, pathList, x1, z1, x2, z2);
  const auto start = FixPointToCanMove({x1, z1}), goal = FixPointToCanMove({x2, z2});
  const auto end = start && goal ? search(*start, *goal) : std::nullopt;
  if (!end) return;
  std::vector<float> backwards;
  // Goes from goal to start and stores each centre as z, x, so that reading it in reverse gives x,
  // z from the start on: 0.5, 1.5, 0.5, 0.5 becomes 0.5, 0.5, 1.5, 0.5.
  for (uint32_t node = *end;; node = reached_[node].father) {
    const Vec3 centre = centreOf(reached_[node].cell);
    backwards.insert(backwards.end(), {centre.z, centre.x});
    if (node == 0) break;
  }
  pathList->items.insert(pathList->items.end(), backwards.rbegin(), backwards.rend());
}

// Gives the node of the goal, as soon as that has been seen.
std::optional<uint32_t> BlockMap::search(point start, point goal) {
  nodeOfCell_.resize(_mapData.size());
  // Resets only the cells touched last time, not the whole map. It must come before reached_ is
  // overwritten, as that lists them.
  for (const Reached& old : reached_) nodeOfCell_[indexOf(old.cell)] = 0;
  _openlist.clear();
  reached_.assign(1, {start, 0, 0});
  nodeOfCell_[indexOf(start)] = 1;
  enqueue(0, goal);
  // Stops when the goal is first seen, not when it leaves the heap, so the way need not be the
  // cheapest. If start and goal are one cell, the loop is skipped and the path is a single centre.
  while (nodeOfCell_[indexOf(goal)] == 0) {
    if (_openlist.empty()) return std::nullopt;
    std::ranges::pop_heap(_openlist, std::greater());
    const auto best = uint32_t(_openlist.back());
    _openlist.pop_back();
    // A node that has become cheaper is in the heap twice.
    if (!std::exchange(reached_[best].isClosed, true)) check(best, goal);
  }
  return nodeOfCell_[indexOf(goal)] - 1;
}

void BlockMap::check(uint32_t node, point goal) {
  // A copy, because push_back below may move the elements of reached_. The node's own cell comes
  // up in the loop too, but is already closed and so skipped.
  const Reached from = reached_[node];
  for (int32_t x = from.cell.x - 1; x <= from.cell.x + 1; x++) {
    for (int32_t z = from.cell.z - 1; z <= from.cell.z + 1; z++) {
      if (!isOpen({x, z})) continue;
      const Reached next{{x, z}, from.G + (x == from.cell.x || z == from.cell.z ? kStraightCost : kDiagonalCost), node};
      uint32_t& number = nodeOfCell_[indexOf(next.cell)];
      if (number == 0) {
        reached_.push_back(next);
        number = uint32_t(reached_.size());
      } else if (Reached& known = reached_[number - 1]; !known.isClosed && next.G < known.G) {
        known = next;
      } else {
        continue;
      }
      enqueue(number - 1, goal);
    }
  }
}

void BlockMap::enqueue(uint32_t node, point goal) {
  const Reached& at = reached_[node];
  // A diagonal neighbour counts as 20 although the step costs 14, so the estimate can be too high.
  const int32_t H = (std::abs(goal.x - at.cell.x) + std::abs(goal.z - at.cell.z)) * kStraightCost;
  // Orders by estimate, then by node number. std::greater puts the smallest on top, and pop_heap
  // must use it too.
  _openlist.push_back(uint64_t(at.G + H) << 32 | node);
  std::ranges::push_heap(_openlist, std::greater());
}
