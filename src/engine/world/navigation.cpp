/*
 * Reads the text of a navigation mesh and answers questions about near places and paths with the
 * Detour library. NavPolygons parses and checks the text, and Search builds the library's mesh
 * from it and holds what a query needs. NavMesh passes its questions on to its Search and finds
 * nothing without one. Surfaces enter a shared list while enabled, and the functions in nav ask
 * the mesh of the last.
 */
#include "engine/world/navigation.h"

#include <recastnavigation/DetourNavMeshBuilder.h>
#include <recastnavigation/DetourNavMeshQuery.h>

#include "engine/Engine.h"
#include "engine/templates/wordLines.h"
#include "kernel/Error.h"
#include "kernel/numbers.h"

DESCRIBE(eng::NavMesh, eng::NavSurface)

namespace eng {

namespace {
// The file has these lines below "nav 1":
//   grid X Y Z WIDTH HEIGHT         where the cells begin, and the size of one
//   corner X Y Z                    in cells
//   polygon CORNER NEIGHBOUR ...    the neighbour lies behind the edge that begins at that corner; 65535: none
struct NavPolygons {
  static constexpr size_t kCorners = DT_VERTS_PER_POLYGON;
  static constexpr uint16_t kNone = 65535;

  explicit NavPolygons(std::string_view text) {
    for (const WordLine& line : readWordLines(text)) {
      // A polygon is made of pairs, so its line has 6 to 12 words, for three to six corners.
      const size_t count = line.words.size();
      if (line.name == "grid" && count == grid.size())
        for (size_t i = 0; i < count; i++) grid[i] = parse<float>(line.words[i].value);
      else if (line.name == "corner" && count == 3)
        for (const Word& word : line.words) corners.push_back(parse<uint16_t>(word.value));
      else if (line.name == "polygon" && count % 2 == 0 && count >= 6 && count <= 2 * kCorners)
        readPolygon(line);
      else
        throw FormatError("a line of a navigation mesh is damaged: " + line.name);
    }
    if (!fitTogether()) throw FormatError("the polygons of a navigation mesh don't fit together");
  }

  // The library wants the corners first, then the neighbours.
  void readPolygon(const WordLine& line) {
    const size_t first = polygons.size();
    // Slots that the line doesn't fill keep kNone, which marks the end of a shorter polygon.
    polygons.resize(first + 2 * kCorners, kNone);
    // Even words are corners and odd ones neighbours: word 4 goes to slot 2, the third corner, and
    // word 3 to slot 6 + 1 = 7, the neighbour of the second.
    for (size_t i = 0; i < line.words.size(); i++)
      polygons[first + i % 2 * kCorners + i / 2] = parse<uint16_t>(line.words[i].value);
  }

  size_t count() const { return polygons.size() / (2 * kCorners); }

  bool fitTogether() const {
    for (size_t i = 0; i < polygons.size(); i++) {
      // The first six slots of a polygon count corners and the other six count polygons, so each
      // half has its own limit.
      const size_t place = i % (2 * kCorners), limit = place < kCorners ? corners.size() / 3 : count();
      // kNone may stand for an absent neighbour or an unused corner, but not for one of the first
      // three corners, without which there is no area.
      if (polygons[i] >= limit && (polygons[i] != kNone || place < 3)) return false;
    }
    // A value that is no number fails these comparisons and is refused as well.
    const bool measured =
        std::ranges::all_of(grid, [](float f) { return std::abs(f) < 1e5f; }) && grid[3] > 0.001f && grid[4] > 0.001f;
    // Detour takes the top bit of a neighbour as the mark of an outer edge, so the numbers of
    // polygons must stay below 32768.
    return measured && count() > 0 && count() < 32768;
  }

  // Without a grid line this stays zero, and fitTogether refuses the file for its cell size.
  std::array<float, 5> grid{};
  std::vector<uint16_t> corners, polygons;
};

struct NavSurfaces {
  // If the last surface has no mesh, there is none; earlier surfaces aren't asked instead.
  NavMesh* mesh() const { return active.empty() ? nullptr : active.back()->mesh.get(); }
  std::vector<NavSurface*> active;
};
}  // namespace

struct NavMesh::Search {
  static constexpr int kMostPolygons = 4096;

  explicit Search(const NavPolygons& source) {
    // The default filter passes over polygons that have no flag set, so each one gets a flag.
    const std::vector<uint16_t> flags(source.count(), 1);
    const std::vector<uint8_t> areas(source.count(), 0);
    dtNavMeshCreateParams p{};
    p.verts = source.corners.data();
    p.vertCount = int(source.corners.size() / 3);
    p.polys = source.polygons.data();
    p.polyCount = int(source.count());
    p.polyFlags = flags.data();
    p.polyAreas = areas.data();
    p.nvp = NavPolygons::kCorners;
    p.cs = source.grid[3];
    p.ch = source.grid[4];
    p.walkableClimb = 0.5f;
    for (int i = 0; i < 3; i++) {
      p.bmin[i] = source.grid[i];
      // The bounds reach as far as a 16-bit corner can: with cells of 0.25 that is 65535 * 0.25 =
      // 16383.75 units from the start.
      p.bmax[i] = source.grid[i] + NavPolygons::kNone * (i == 1 ? p.ch : p.cs);
    }
    unsigned char* data = nullptr;
    int size = 0;
    // DT_TILE_FREE_DATA hands the data over to the mesh, which frees it at its own end.
    if (!dtCreateNavMeshData(&p, &data, &size) || dtStatusFailed(mesh.init(data, size, DT_TILE_FREE_DATA)) ||
        dtStatusFailed(query.init(&mesh, kMostPolygons)))
      throw FormatError("a navigation mesh is too large");
  }

  struct Place {
    dtPolyRef polygon = 0;  // 0: there is none
    Vec3 point;
  };
  Place locate(Vec3 point, float within) const {
    // Written as a negation, so that a point that is no number is turned away too.
    if (!(point.length() < 1e6f && within >= 0)) return {};
    const Vec3 reach = Vec3::one * std::min(within, 1e6f);
    Place found;
    query.findNearestPoly(&point.x, &reach.x, &filter, &found.polygon, &found.point.x);
    // The library searches a box, whose corners lie farther off than its sides: with 1 as the
    // limit, up to about 1.73. The true distance is therefore checked again.
    return found.point.distance(point) <= within ? found : Place();
  }

  // The query points to the mesh, so it is declared after it and destroyed before it.
  dtNavMesh mesh;
  dtNavMeshQuery query;
  dtQueryFilter filter;
};

// These stand here because the unique_ptr needs the whole of Search to delete it, and the header
// only names it.
NavMesh::NavMesh() = default;
NavMesh::~NavMesh() = default;

Ref<NavMesh> NavMesh::read(std::string_view text) {
  auto mesh = make<NavMesh>();
  mesh->search_ = std::make_unique<Search>(NavPolygons(text));
  return mesh;
}

std::optional<Vec3> NavMesh::nearest(Vec3 point, float within) const {
  const Search::Place found = search_ ? search_->locate(point, within) : Search::Place();
  return found.polygon ? std::optional(found.point) : std::nullopt;
}

std::vector<Vec3> NavMesh::path(Vec3 from, Vec3 to) const {
  constexpr float kReach = 7;
  if (!search_) return {};
  const Search::Place start = search_->locate(from, kReach), goal = search_->locate(to, kReach);
  if (!start.polygon || !goal.polygon) return {};
  std::vector<dtPolyRef> polygons(Search::kMostPolygons);
  int count = 0;
  search_->query.findPath(start.polygon, goal.polygon, &start.point.x, &goal.point.x, &search_->filter, polygons.data(),
                          &count, Search::kMostPolygons);
  if (count == 0) return {};
  Vec3 end = goal.point;
  // When the goal can't be reached, the library's path ends in the polygon nearest to it, and the
  // end is moved to the point of that polygon closest to the goal.
  if (polygons[count - 1] != goal.polygon)
    search_->query.closestPointOnPoly(polygons[count - 1], &goal.point.x, &end.x, nullptr);
  // Room for the start, the end and a corner at each crossing between polygons; the rest is cut
  // off below.
  std::vector<Vec3> corners(count + 2);
  int found = 0;
  search_->query.findStraightPath(&start.point.x, &end.x, polygons.data(), count, &corners[0].x, nullptr, nullptr,
                                  &found, int(corners.size()));
  corners.resize(found);
  return corners;
}

void NavSurface::enable() { single<NavSurfaces>().active.push_back(this); }
// Erasing keeps the order of the others, so the surface enabled before takes over when the last
// one goes.
void NavSurface::disable() { std::erase(single<NavSurfaces>().active, this); }

std::optional<Vec3> nav::nearest(Vec3 point, float within) {
  const NavMesh* mesh = single<NavSurfaces>().mesh();
  return mesh ? mesh->nearest(point, within) : std::nullopt;
}

std::vector<Vec3> nav::path(Vec3 from, Vec3 to) {
  const NavMesh* mesh = single<NavSurfaces>().mesh();
  return mesh ? mesh->path(from, to) : std::vector<Vec3>();
}

}  // namespace eng
