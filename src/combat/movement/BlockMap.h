#pragma once
#include "kernel/List.h"
#include "kernel/maths.h"

// Where a map can be walked, in square cells from the origin of the world on. Its file holds the numbers of cells along
// x and along z (16 bits each, low byte first), then a byte for each cell: all those of x = 0 first.
// Operations on floats take metres, those on whole numbers take cells. Flying makes no difference.
class BlockMap : public Object {
  CLASS(BlockMap, Object);
  CONSTANT(uint8_t, BLOCK_TYPE_NORMAL, 0);  // all others block
  CONSTANT(uint8_t, BLOCK_TYPE_BLOCK, 1);
  CONSTANT(uint8_t, BLOCK_TYPE_WALL, 2);
  CONSTANT(float, cell_size, 1);
  using Path = Ref<List<float>>;  // x, z, x, z ...

  explicit BlockMap(std::string_view file);  // a short one throws
  int32_t cell_x_max_num() const;
  int32_t cell_z_max_num() const;
  Ref<List<int32_t>> GetBlockMapData() const;  // a copy, in the order of the file

  bool OutOfRange(int32_t x, int32_t z) const;
  bool IsWay(int32_t x, int32_t z) const;
  bool IsWay(float posx, float posz, bool bFly) const;
  bool IsAroundByBlock(int32_t x, int32_t z) const;  // at most one of its eight neighbours can be walked on
  // The nearest walkable centre on the eight rays from a point, within 10 m or 30 m; zero when there is none.
  Vec3 CheckPointAroundCanMove(float posx, float posz, bool bFly, bool largeRangeSearch) const;
  Ref<List<Vec3>> GetAllCanMovePointByCircleRange(float posx, float posy, float posz, float radius) const;

  // Adds the centres of the cells from the start to the goal, or nothing. An end that can't be walked on is first moved
  // to a cell near it.
  void findpath(const Path& pathList, float x1, float z1, float x2, float z2, bool bFly);
  void findpath(const Path& pathList, int32_t x1, int32_t z1, int32_t x2, int32_t z2);

 private:
  struct point {
    int32_t x, z;
    bool operator==(const point&) const = default;
  };
  static constexpr point roundPointOffsets[] = {{0, 1}, {0, -1}, {1, 0}, {1, 1}, {1, -1}, {-1, 0}, {-1, 1}, {-1, -1}};
  static point cellAt(float x, float z);
  static Vec3 centreOf(point cell, float height = 0);
  bool holds(point cell) const { return uint32_t(cell.x) < uint32_t(_xMax) && uint32_t(cell.z) < uint32_t(_zMax); }
  size_t indexOf(point cell) const { return size_t(cell.x) * _zMax + cell.z; }
  bool isOpen(point cell) const { return holds(cell) && _mapData[indexOf(cell)] == BLOCK_TYPE_NORMAL; }
  std::optional<point> openCellNear(point cell, int32_t reach) const;
  std::optional<point> FixPointToCanMove(point cell) const;

  int32_t _xMax = 0, _zMax = 0;
  std::vector<uint8_t> _mapData;

  // ---- The search (BlockMap.search.cpp). Its lists are kept for the next one.
  struct Reached {
    point cell;
    int32_t G;        // the cost from the start
    uint32_t father;  // the start is its own
    bool isClosed = false;
  };
  std::optional<uint32_t> search(point start, point goal);
  void check(uint32_t node, point goal);
  void enqueue(uint32_t node, point goal);

  std::vector<Reached> reached_;      // in the order in which they were found
  std::vector<uint32_t> nodeOfCell_;  // 1 + the place in that list; 0 for none
  std::vector<uint64_t> _openlist;    // a heap: the estimate of the whole way in the high half, the node in the low
};
