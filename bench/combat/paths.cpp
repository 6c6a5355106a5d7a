/*
 * Compares the game's path search with the A* of Boost.Graph on one random grid and the same 50
 * pairs of ends. RivalPaths turns the BlockMap into a graph once, and its length() then searches
 * with arrays that are kept between calls. The visitor links the two parts: it notes which cells
 * must be cleared next time and ends the search by throwing.
 */
#include <boost/graph/astar_search.hpp>
#include <boost/graph/compressed_sparse_row_graph.hpp>
#include <random>

#include "bench.h"
#include "combat/movement/BlockMap.h"

namespace {

// A cell is numbered x * kSide + z, here and in the graph: cell 1027 is x = 2, z = 3.
constexpr int kSide = 512;
struct Step {
  int cost;
};
using Graph = boost::compressed_sparse_row_graph<boost::directedS, boost::no_property, Step, boost::no_property,
                                                 uint32_t, uint32_t>;

// The library's search over the same cells, costs and estimate. It also ends as soon as the goal is seen. Its graph and
// its maps are made beforehand, and only what a search has touched is cleared for the next.
class RivalPaths {
 public:
  explicit RivalPaths(const BlockMap& grid) : graph_(graphOf(grid)) {}

  // Gives the number of cells on the path with both ends, so 1 when start and goal are the same,
  // and 0 when the goal can't be reached.
  size_t length(uint32_t start, uint32_t goal) {
    // father_ needs no clearing: the way back from the goal passes through cells whose father this
    // search has set.
    for (const uint32_t cell : seen_) {
      cost_[cell] = rank_[cell] = INT_MAX;
      color_[cell] = boost::white_color;
    }
    seen_.clear();
    // Ten for each row and each column between the cells: a goal 2 rows and 1 column away is
    // estimated at 30.
    const auto estimate = [goal](uint32_t cell) {
      return 10 * (abs(int(cell / kSide) - int(goal / kSide)) + abs(int(cell % kSide) - int(goal % kSide)));
    };
    // The no_init variant leaves the maps as they are, so the start's own cost and rank must be
    // set here.
    cost_[start] = 0;
    rank_[start] = estimate(start);
    try {
      boost::astar_search_no_init(graph_, start, estimate, Visitor{{}, goal, &seen_}, father_.data(), rank_.data(),
                                  cost_.data(), get(&Step::cost, graph_), color_.data(),
                                  get(boost::vertex_index, graph_), std::less<int>(), std::plus<int>(), INT_MAX, 0);
      return 0;
    } catch (const Visitor::Found&) {
      size_t cells = 1;
      for (uint32_t cell = goal; cell != start; cell = father_[cell]) cells++;
      return cells;
    }
  }

 private:
  struct Visitor : boost::default_astar_visitor {
    struct Found {};
    uint32_t goal;
    // A pointer, because the library passes visitors by value and the copies must write into one
    // list.
    std::vector<uint32_t>* seen;
    // Called when a cell is first reached, after its father has been set. The goal is noted before
    // the throw, so that it is cleared too.
    void discover_vertex(uint32_t cell, const Graph&) const {
      seen->push_back(cell);
      if (cell == goal) throw Found();
    }
  };

  static Graph graphOf(const BlockMap& grid) {
    std::vector<std::pair<uint32_t, uint32_t>> edges;
    std::vector<Step> steps;
    for (int cell = 0; cell < kSide * kSide; cell++) {
      for (int i = 0; i < 9; i++) {
        // i runs over the 3 x 3 square around the cell: 0 is (-1, -1), 4 the cell itself and 8 (1,
        // 1).
        const int dx = i / 3 - 1, dz = i % 3 - 1, x = cell / kSide + dx, z = cell % kSide + dz;
        if (i == 4 || !grid.IsWay(x, z)) continue;
        edges.emplace_back(cell, x * kSide + z);
        steps.push_back({dx && dz ? 14 : 10});
      }
    }
    // The edges must be sorted by their source, which the outer loop ensures. Steps and edges are
    // appended together, so the costs match by position.
    return {boost::edges_are_sorted, edges.begin(), edges.end(), steps.begin(), kSide * kSide};
  }

  Graph graph_;
  std::vector<uint32_t> seen_, father_ = std::vector<uint32_t>(kSide * kSide);
  // rank_ copies cost_ and must therefore be declared after it.
  std::vector<int> cost_ = std::vector<int>(kSide * kSide, INT_MAX), rank_ = cost_;
  std::vector<boost::default_color_type> color_ = std::vector(kSide * kSide, boost::white_color);
};

}  // namespace

BENCH("paths: 50 on 512 x 512 cells, a fifth blocked, against Boost.Graph") {
  // The fixed seed gives the same grid and the same ends in every run.
  std::mt19937 random(1);
  std::string file("\0\2\0\2", 4);
  for (int cell = 0; cell < kSide * kSide; cell++) file += char(random() % 5 == 0);
  const auto grid = make<BlockMap>(file);
  // Open cells, taken in pairs: each even place holds a start and the next one its goal.
  std::vector<int32_t> ends;
  while (ends.size() < 100)
    if (const int32_t cell = random() % (kSide * kSide); grid->IsWay(cell / kSide, cell % kSide)) ends.push_back(cell);
  RivalPaths rival(*grid);
  const auto path = make<List<float>>();
  compare(
      1.0,
      [&] {
        for (size_t i = 0; i < ends.size(); i += 2) {
          path->items.clear();
          grid->findpath(path, ends[i] / kSide, ends[i] % kSide, ends[i + 1] / kSide, ends[i + 1] % kSide);
          keep(path->size());
        }
      },
      [&] {
        for (size_t i = 0; i < ends.size(); i += 2) keep(rival.length(ends[i], ends[i + 1]));
      });
}
