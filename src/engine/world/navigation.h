#pragma once
#include "engine/assets/Asset.h"
#include "engine/Node.h"

namespace eng {

// Where a map can be walked, as polygons. Its file is made by bakeNavMesh.
class NavMesh : public Asset {
  CLASS(NavMesh, Asset);
  static Ref<NavMesh> read(std::string_view text);  // damage throws
  NavMesh();
  ~NavMesh() override;

  std::optional<Vec3> nearest(Vec3 point, float within) const;
  std::vector<Vec3> path(Vec3 from, Vec3 to) const;

 private:
  struct Search;
  std::unique_ptr<Search> search_;
};

// Brings a mesh into the world while it is active. The last one that was switched on counts.
class NavSurface : public Component {
  CLASS(NavSurface, Component);
  FIELD(0, Ref<NavMesh>, mesh);
  void enable() override;
  void disable() override;
};

// Without a mesh in the world they answer none and empty.
namespace nav {
std::optional<Vec3> nearest(Vec3 point, float within);  // the nearest place that can be walked
// The corners of the shortest way, the start first. Where the goal can't be reached it ends as near to it as it can.
std::vector<Vec3> path(Vec3 from, Vec3 to);
}  // namespace nav

// The file of a NavMesh for a map: its boxes and mesh colliders on the layer Terrain are walked on, those on Wall are
// in the way. A map without any place to walk throws.
std::string bakeNavMesh(const std::vector<Ref<Node>>& roots);

}  // namespace eng
