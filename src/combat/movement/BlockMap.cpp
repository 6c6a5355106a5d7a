/*
 * Reads a walkability grid and answers questions about its cells. Positions in metres go through
 * cellAt first, and the tests then meet in isOpen, which treats cells outside the map as blocked,
 * so callers may pass cells beyond the edge. FixPointToCanMove builds on these tests to choose
 * usable ends for the path search.
 */
#include "combat/movement/BlockMap.h"

#include "kernel/Error.h"
#include "kernel/Method.h"

DESCRIBE(BlockMap)

BlockMap::BlockMap(std::string_view file) {
  constexpr size_t kHead = 4;
  if (file.size() < kHead) throw Error("The block map has no head");
  // The cast to uint8_t keeps bytes above 127 from turning negative: 0x2C, 0x01 gives 44 + 256 =
  // 300.
  const auto count = [&](size_t at) { return uint8_t(file[at]) | uint8_t(file[at + 1]) << 8; };
  _xMax = count(0);
  _zMax = count(2);
  const size_t cells = size_t(_xMax) * _zMax;
  if (file.size() - kHead < cells) throw Error("The block map ends before its last cell");
  _mapData.assign(file.begin() + kHead, file.begin() + kHead + cells);
}

int32_t BlockMap::cell_x_max_num() const {
  GETTER(cell_x_max_num);
  return _xMax;
}

int32_t BlockMap::cell_z_max_num() const {
  GETTER(cell_z_max_num);
  return _zMax;
}

Ref<List<int32_t>> BlockMap::GetBlockMapData() const {
  SCRIPTED(GetBlockMapData);
  return make<List<int32_t>>(std::vector<int32_t>(_mapData.begin(), _mapData.end()));
}

// Cut toward zero. What is huge, or no number, lies far outside.
BlockMap::point BlockMap::cellAt(float x, float z) {
  constexpr int32_t kFar = 1'000'000;
  // Tested before the cast, since converting a float that is too large or NaN to an integer is
  // undefined. NaN fails the comparison too.
  const auto index = [](float metres) { return std::abs(metres) < kFar ? int32_t(metres / cell_size) : -kFar; };
  return {index(x), index(z)};
}

Vec3 BlockMap::centreOf(point cell, float height) {
  return {float(cell.x) * cell_size + cell_size / 2, height, float(cell.z) * cell_size + cell_size / 2};
}

bool BlockMap::OutOfRange(int32_t x, int32_t z) const {
  SCRIPTED(OutOfRange, x, z);
  return !holds({x, z});
}

bool BlockMap::IsWay(int32_t x, int32_t z) const {
  SCRIPTED(IsWay, x, z);
  return isOpen({x, z});
}

bool BlockMap::IsWay(float posx, float posz, bool bFly) const {
  SCRIPTED(IsWay, posx, posz, bFly);
  return isOpen(cellAt(posx, posz));
}

bool BlockMap::IsAroundByBlock(int32_t x, int32_t z) const {
  SCRIPTED(IsAroundByBlock, x, z);
  // Cells beyond the edge count as blocked: a corner cell has five of them, so two more blocked
  // neighbours are enough.
  return std::ranges::count_if(roundPointOffsets, [&](point by) { return !isOpen({x + by.x, z + by.z}); }) > 6;
}

std::optional<BlockMap::point> BlockMap::openCellNear(point cell, int32_t reach) const {
  // Shorter moves win; at equal length the order of roundPointOffsets decides. The cell itself is
  // not tried, nor one off the rays, such as 1 along x and 2 along z.
  for (int32_t i = 1; i <= reach; i++)
    for (const point by : roundPointOffsets)
      if (const point near{cell.x + i * by.x, cell.z + i * by.z}; isOpen(near)) return near;
  return std::nullopt;
}

Vec3 BlockMap::CheckPointAroundCanMove(float posx, float posz, bool bFly, bool largeRangeSearch) const {
  SCRIPTED(CheckPointAroundCanMove, posx, posz, bFly, largeRangeSearch);
  const auto near = openCellNear(cellAt(posx, posz), largeRangeSearch ? 30 : 10);
  // Zero can't be mistaken for a hit, because the lowest centre has x and z of 0.5.
  return near ? centreOf(*near) : Vec3();
}

std::optional<BlockMap::point> BlockMap::FixPointToCanMove(point cell) const {
  std::optional<point> tried = cell;
  // The limit matters because two hemmed-in neighbours can send the search back and forth. At most
  // five cells are tested.
  for (int moves = 0; tried && moves <= 4; moves++) {
    if (isOpen(*tried) && !IsAroundByBlock(tried->x, tried->z)) return tried;
    tried = openCellNear(*tried, 10);
  }
  return std::nullopt;
}

Ref<List<Vec3>> BlockMap::GetAllCanMovePointByCircleRange(float posx, float posy, float posz, float radius) const {
  SCRIPTED(GetAllCanMovePointByCircleRange, posx, posy, posz, radius);
  const auto found = make<List<Vec3>>();
  // Written this way round to turn away NaN as well as negative radii.
  if (!(radius >= 0)) return found;
  const point middle = cellAt(posx, posz);
  // The cap keeps the cast and the sums below within int32_t. This only sets the box to scan: a
  // radius of 2.6 scans 3 cells out, but the distance test drops those beyond 2.6.
  const auto reach = int32_t(std::nearbyint(std::min(radius / cell_size, 1e5f)));
  for (int32_t x = std::max(0, middle.x - reach); x <= std::min(_xMax - 1, middle.x + reach); x++)
    for (int32_t z = std::max(0, middle.z - reach); z <= std::min(_zMax - 1, middle.z + reach); z++)
      if (isOpen({x, z}) && centreOf({x, z}).distance(centreOf(middle)) <= radius)
        found->items.push_back(centreOf({x, z}, posy));
  return found;
}
