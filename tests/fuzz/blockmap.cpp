#include "combat/movement/BlockMap.h"

#include "kernel/Error.h"

// Four floats, the ends of a path, and then the file. A path is made of walkable cells, each beside the last.
extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  float ends[4];
  if (size < sizeof ends) return 0;
  std::memcpy(ends, data, sizeof ends);
  try {
    const auto grid = make<BlockMap>(std::string_view(data, size).substr(sizeof ends));
    grid->CheckPointAroundCanMove(ends[0], ends[1], false, true);
    grid->GetAllCanMovePointByCircleRange(ends[0], 0, ends[1], ends[2]);
    const auto points = make<List<float>>();
    grid->findpath(points, ends[0], ends[1], ends[2], ends[3], false);
    const std::vector<float>& path = points->items;
    for (size_t i = 0; i < path.size(); i++) {
      if (i % 2 == 0 && !grid->IsWay(path[i], path[i + 1], false)) abort();
      if (i >= 2 && std::abs(path[i] - path[i - 2]) > 1) abort();
    }
  } catch (const Error&) {}
  return 0;
}
