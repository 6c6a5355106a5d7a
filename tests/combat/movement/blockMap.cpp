/*
 * Checks the grid of walkable cells: reading its file, finding paths, moving unusable ends and
 * listing the cells in a circle. gridOf() turns drawn columns into the bytes of a file, and
 * pathOn() turns the points that findpath returns back into cells. plainPath() is a slow search to
 * compare with. The comparison is cell by cell, so both have to agree on the order among equal
 * candidates too, not just on the length of the path.
 */
#include "combat/movement/BlockMap.h"

#include <gtest/gtest.h>

#include <random>

#include "kernel/Error.h"

namespace {

using Cell = std::pair<int, int>;

// One text for each x; '#' blocks.
Ref<BlockMap> gridOf(const std::vector<std::string>& columns) {
  // Two sizes of two bytes each, low byte first, then one byte per cell, column by column. The
  // sizes go into single chars, so the drawing must stay small, and every column must be as long
  // as the first.
  std::string file{char(columns.size()), 0, char(columns[0].size()), 0};
  for (const std::string& column : columns)
    for (const char cell : column) file += char(cell == '#');
  return make<BlockMap>(file);
}

std::vector<Cell> pathOn(BlockMap& grid, float x1, float z1, float x2, float z2) {
  const auto points = make<List<float>>();
  grid.findpath(points, x1, z1, x2, z2, false);
  std::vector<Cell> cells;
  // The points are one flat list x, z, x, z; cutting off the fraction turns the centre 1.5 into
  // cell 1.
  for (size_t i = 0; i < points->size(); i += 2) cells.emplace_back(int((*points)[i]), int((*points)[i + 1]));
  return cells;
}

// The same search with nothing but a list.
std::vector<Cell> plainPath(const BlockMap& grid, Cell start, Cell goal) {
  struct Node {
    Cell cell;
    // father is an index into nodes, -1 at the start; a pointer would dangle when the vector
    // grows.
    int cost, father;
    bool isClosed = false;
  };
  std::vector<Node> nodes{{start, 0, -1}};
  const auto find = [&](Cell cell) { return std::ranges::find(nodes, cell, &Node::cell); };
  // Costs 10 for each straight step still to go. A diagonal step costs 14 but is estimated at 20,
  // so the path found need not be the shortest, and another estimate would give other paths.
  const auto rank = [&](const Node& node) {
    return node.isClosed ? INT_MAX
                         : node.cost + 10 * (abs(goal.first - node.cell.first) + abs(goal.second - node.cell.second));
  };
  while (find(goal) == nodes.end()) {
    // Among equals the first in the list wins, so the order of insertion decides which of several
    // equal paths comes out.
    const auto best = int(std::ranges::min_element(nodes, {}, rank) - nodes.begin());
    // Closed nodes rank last, so if the best one is closed already, all are, and the goal cannot
    // be reached.
    if (std::exchange(nodes[best].isClosed, true)) return {};
    // The order of the neighbours matters for ties: x - 1 first, with z rising inside. At i = 4
    // the step is the cell itself, which is closed by now and changes nothing.
    for (int i = 0; i < 9; i++) {
      const int dx = i / 3 - 1, dz = i % 3 - 1;
      const Node next{
          {nodes[best].cell.first + dx, nodes[best].cell.second + dz}, nodes[best].cost + (dx && dz ? 14 : 10), best};
      if (!grid.IsWay(next.cell.first, next.cell.second)) continue;
      // A cheaper way overwrites the node where it stands, so its place among equals is kept.
      if (const auto known = find(next.cell); known == nodes.end())
        nodes.push_back(next);
      else if (!known->isClosed && next.cost < known->cost)
        *known = next;
    }
  }
  std::vector<Cell> path;
  for (auto at = int(find(goal) - nodes.begin()); at >= 0; at = nodes[at].father)
    path.insert(path.begin(), nodes[at].cell);
  return path;
}

TEST(BlockMap, ReadsItsFileAndRefusesAShortOne) {
  // 2 columns of 3 cells: 4 bytes of sizes, 6 of cells, and 4 more that are ignored.
  const auto grid = make<BlockMap>(std::string_view("\2\0\3\0\0\1\0\0\0\2rest", 14));
  EXPECT_EQ(grid->GetBlockMapData()->items, (std::vector{0, 1, 0, 0, 0, 2}));
  // The fraction is cut off towards zero, so -0.5 still falls into cell 0, while the -1.5 below
  // falls outside.
  EXPECT_TRUE(grid->IsWay(-0.5f, 2.2f, false));
  for (const Vec2 place : {Vec2(0, 1), Vec2(1, 2), Vec2(-1.5f, 0), Vec2(2, 0), Vec2(NAN, 0), Vec2(0, 1e30f)})
    EXPECT_FALSE(grid->IsWay(place.x, place.y, false)) << toText(place);
  for (const std::string_view file : {"", "\2", "\xff\xff\xff\xff cells"}) EXPECT_THROW(make<BlockMap>(file), Error);
}

TEST(BlockMap, FindsThePathsOfThePlainSearch) {
  std::mt19937 random(7);
  int found = 0, unreachable = 0;
  for (int round = 0; round < 30; round++) {
    std::vector<std::string> columns(16, std::string(14, '.'));
    // From 10 % blocked cells in the first round to 53 % in the last, so that both open and closed
    // grids occur.
    for (std::string& column : columns)
      for (char& cell : column) cell = int(random() % 100) < 10 + round * 3 / 2 ? '#' : '.';
    const auto grid = gridOf(columns);
    // Skips shut-in cells, because findpath moves such an end and plainPath does not.
    const auto anyCell = [&] {
      for (;;)
        if (const int x = random() % 16, z = random() % 14; grid->IsWay(x, z) && !grid->IsAroundByBlock(x, z))
          return Cell(x, z);
    };
    for (int i = 0; i < 8; i++) {
      const Cell from = anyCell(), to = anyCell();
      const auto path = pathOn(*grid, from.first, from.second, to.first, to.second);
      ASSERT_EQ(path, plainPath(*grid, from, to));
      (path.empty() ? unreachable : found)++;
    }
  }
  // Guards the test itself: the 240 searches must include both outcomes, or the comparison would
  // prove little.
  EXPECT_GT(found, 100);
  EXPECT_GT(unreachable, 0);
}

TEST(BlockMap, MovesAnEndThatCannotBeWalkedOnOrGivesUp) {
  const auto grid = gridOf({"...###", "......", "...###"});
  EXPECT_EQ(pathOn(*grid, 1.5f, 5.5f, 1.5f, 2.5f), (std::vector<Cell>{{1, 4}, {1, 3}, {1, 2}}));  // out of the dead end
  for (const float far : {40.f, -40.f, NAN, INFINITY}) EXPECT_TRUE(pathOn(*grid, 1, 1, far, far).empty()) << far;
  // The cell 0, 4 is blocked, so the answer is the centre of its free neighbour 1, 4.
  EXPECT_EQ(grid->CheckPointAroundCanMove(0.5f, 4.5f, false, false), Vec3(1.5f, 0, 4.5f));
  EXPECT_EQ(grid->CheckPointAroundCanMove(1, 25, false, false), Vec3());
  // The last argument first pulls the place back to the edge of the grid, from z = 25 to cell 5;
  // without it the answer is the zero vector.
  EXPECT_EQ(grid->CheckPointAroundCanMove(1, 25, false, true), Vec3(1.5f, 0, 5.5f));
}

TEST(BlockMap, ListsTheWalkableCellsOfACircle) {
  const auto grid = gridOf({".#.", "...", "..."});
  // The distance is taken from cell to cell: the centre falls into cell 1, 1, its straight
  // neighbours are 1 away, and the diagonal ones, at 1.41, stay out. Cell 0, 1 is blocked, and the
  // height 7 is passed through.
  EXPECT_EQ(grid->GetAllCanMovePointByCircleRange(1.2f, 7, 1.9f, 1)->items,
            (std::vector<Vec3>{{1.5f, 7, 0.5f}, {1.5f, 7, 1.5f}, {1.5f, 7, 2.5f}, {2.5f, 7, 1.5f}}));
  // An infinite radius gives all 8 free cells of the 9, and one that is not a number gives none.
  EXPECT_EQ(grid->GetAllCanMovePointByCircleRange(1, 0, 1, INFINITY)->size(), 8u);
  EXPECT_EQ(grid->GetAllCanMovePointByCircleRange(1, 0, 1, NAN)->size(), 0u);
}

}  // namespace
