/*
 * Turns the colliders of a map into the text of a navigation mesh, using the Recast library.
 * Collecting walks down the nodes, sorts the triangles into floors and walls by layer and
 * remembers the boxes. Baking then puts both into one field of cells, takes away what a walker
 * can't use, and writes the remaining regions as polygons. All nodes must be collected before
 * baking begins, and a map without floor triangles ends in an error.
 */
#include <recastnavigation/Recast.h>

#include "engine/layers.h"
#include "engine/world/Collider.h"
#include "engine/world/navigation.h"
#include "kernel/Error.h"
#include "kernel/format.h"

namespace eng {

namespace {
// The map is cut into cells; those that a walker fits on are joined to regions, and their outlines become polygons.
class NavBaker {
 public:
  void collect(Node& node) {
    // Returning before the children are visited leaves out everything below an inactive node, even
    // children that are active themselves.
    if (!node.activeSelf()) return;
    for (Collider* collider : node.all<Collider>())
      if (collider->enabled() && !collider->trigger) collect(*collider);
    for (int i = 0; i < node.childCount(); i++) collect(*node.child(i));
  }

  std::string bake() {
    require(!floors_.indices.empty());
    floors_.changed();
    // The floors alone set the extent, with 1 unit added below and 5 above; parts of walls outside
    // it are cut off.
    const Vec3 min = floors_.bounds.min() - Vec3::up, max = floors_.bounds.max() + Vec3::up * 5;
    int width = 0, depth = 0;
    rcCalcGridSize(&min.x, &max.x, kCell, &width, &depth);
    const auto solid = owned(rcAllocHeightfield(), rcFreeHeightField);
    require(rcCreateHeightfield(&context_, *solid, width, depth, &min.x, &max.x, kCell, kCellHeight));
    fill(*solid, floors_, true);
    fill(*solid, walls_, false);
    // With cells 0.1 high, a step of 3 is 0.3 units and a height of 20 is 2 units: places beside a
    // deeper drop go first, then those with less headroom.
    rcFilterLedgeSpans(&context_, kWalkerHeight, kWalkerStep, *solid);
    rcFilterWalkableLowHeightSpans(&context_, kWalkerHeight, *solid);

    const auto open = owned(rcAllocCompactHeightfield(), rcFreeCompactHeightfield);
    require(rcBuildCompactHeightfield(&context_, kWalkerHeight, kWalkerStep, *solid, *open));
    // This must come before the eroding, so that the walker's radius is kept from the closed boxes
    // too.
    for (const Collider* box : boxes_) closeInside(*open, *box);
    // Eroding by 3 cells of 0.25 takes 0.75 units off every edge, so the walker can later be
    // treated as a point. The regions are grown from the distance field, which therefore has to be
    // built first.
    require(rcErodeWalkableArea(&context_, kWalkerRadius, *open) && rcBuildDistanceField(&context_, *open) &&
            rcBuildRegions(&context_, *open, 0, kLeastRegion, kSmallRegion));

    const auto outlines = owned(rcAllocContourSet(), rcFreeContourSet);
    const auto polygons = owned(rcAllocPolyMesh(), rcFreePolyMesh);
    require(rcBuildContours(&context_, *open, kOutlineError, kLongestEdge, *outlines) &&
            rcBuildPolyMesh(&context_, *outlines, kMostCorners, *polygons) && polygons->npolys > 0);
    return fileOf(*polygons);
  }

 private:
  static constexpr float kCell = 0.25f, kCellHeight = 0.1f, kSteepest = 45;
  // In cells.
  static constexpr int kWalkerHeight = 20, kWalkerStep = 3, kWalkerRadius = 3, kLeastRegion = 64, kSmallRegion = 400,
                       kLongestEdge = 48;
  static constexpr float kOutlineError = 1;
  // NavPolygons reads at most DT_VERTS_PER_POLYGON corners for a polygon, so this must not exceed
  // that.
  static constexpr int kMostCorners = 6;

  // Pairs an object of the library with its own freeing function, so that it is also released when
  // a later step throws.
  template<class T> static std::unique_ptr<T, void (*)(T*)> owned(T* thing, void (*drop)(T*)) { return {thing, drop}; }
  static void require(bool done) {
    if (!done) throw Error("the map has no place to walk on");
  }

  void collect(Collider& collider) {
    const Node& node = collider.node();
    const bool isWall = node.layer == layerOf("Wall");
    if (!isWall && node.layer != layerOf("Terrain")) return;
    Mesh& into = isWall ? walls_ : floors_;
    if (auto shaped = cast<MeshCollider>(&collider); shaped && shaped->mesh()) into.add(*shaped->mesh(), node.matrix());
    if (auto box = cast<BoxCollider>(&collider)) {
      into.add(*Mesh::shape("cube"), node.matrix() * Mat4::pose(box->centre(), {}, box->size()));
      // Boxes of both layers are remembered, since a floor box hides ground inside it just as a
      // wall does.
      boxes_.push_back(box);
    }
  }

  void fill(rcHeightfield& solid, const Mesh& mesh, bool walkable) {
    for (size_t i = 0; i < mesh.indices.size(); i += 3) {
      const Vec3 a = mesh.vertices[mesh.indices[i]].pos, b = mesh.vertices[mesh.indices[i + 1]].pos,
                 c = mesh.vertices[mesh.indices[i + 2]].pos;
      // The order of the corners decides which way the face looks. A ramp of 30 degrees counts as
      // level, while the underside of a box, at 180 degrees, doesn't.
      const bool level = (b - a).cross(c - a).angle(Vec3::up) <= kSteepest;
      // Steep and wall triangles still fill cells, and so block the way, but can't be stood on.
      rcRasterizeTriangle(&context_, &a.x, &b.x, &c.x, walkable && level ? RC_WALKABLE_AREA : RC_NULL_AREA, solid,
                          kWalkerStep);
    }
  }

  // Only the faces of a box become solid cells: the ground inside of a tall one would pass for a room.
  void closeInside(rcCompactHeightfield& open, const Collider& box) {
    const Node& node = box.node();
    const Vec3 low = box.ownBounds().min(), high = box.ownBounds().max();
    const Vec3 outline[] = {node.toWorld(low), node.toWorld({low.x, low.y, high.z}),
                            node.toWorld({high.x, low.y, high.z}), node.toWorld({high.x, low.y, low.z})};
    // Closing ends two cells below the lowest top corner, so the top itself stays open to walking:
    // a box standing from 0 to 3 is closed up to 2.8.
    const float lowestTop = std::min({node.toWorld({low.x, high.y, low.z}).y, node.toWorld({low.x, high.y, high.z}).y,
                                      node.toWorld(high).y, node.toWorld({high.x, high.y, low.z}).y});
    rcMarkConvexPolyArea(&context_, &outline[0].x, 4, box.bounds().min().y, lowestTop - 2 * kCellHeight, RC_NULL_AREA,
                         open);
  }

  static std::string fileOf(const rcPolyMesh& mesh) {
    std::string text =
        fmt("nav 1\ngrid {0} {1} {2} {3} {4}\n", mesh.bmin[0], mesh.bmin[1], mesh.bmin[2], mesh.cs, mesh.ch);
    for (const uint16_t* v = mesh.verts; v < mesh.verts + 3 * mesh.nverts; v += 3)
      text += fmt("corner {0} {1} {2}\n", v[0], v[1], v[2]);
    for (int i = 0; i < mesh.npolys; i++) {
      // The library stores six corners and then six neighbours; they are written as pairs, up to
      // the first unused corner, and readPolygon parts them again.
      const uint16_t* polygon = mesh.polys + 2 * kMostCorners * i;
      text += "polygon";
      for (int k = 0; k < kMostCorners && polygon[k] != RC_MESH_NULL_IDX; k++)
        text += fmt(" {0} {1}", polygon[k], polygon[kMostCorners + k]);
      text += "\n";
    }
    return text;
  }

  rcContext context_{false};
  Mesh floors_, walls_;  // in the world
  std::vector<const Collider*> boxes_;
};
}  // namespace

// One baker takes all the roots, so a wall below one root blocks a floor below another.
std::string bakeNavMesh(const std::vector<Ref<Node>>& roots) {
  NavBaker baker;
  for (auto& root : roots) baker.collect(*root);
  return baker.bake();
}

}  // namespace eng
