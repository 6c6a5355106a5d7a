#pragma once
#include "engine/world/bullet.h"
#include "engine/world/Columns.h"
#include "engine/world/physics.h"

namespace eng {

// An active collider as the collision library sees it: a shape in the size of its node, at the place of its node.
class Body {
 public:
  explicit Body(Collider& collider);

  bool follow();  // takes over the pose and the collider's measures; false when nothing has changed
  void reshape() { shaped_ = false; }

  bool hasShape() const { return bool(shape_); }  // not without triangles, nor at a place that is no number
  btDbvtVolume volume() const;
  RayHit ray(Vec3 origin, Vec3 direction, float length);  // the direction has the length 1
  RayHit sweep(const btConvexShape& shape, Vec3 origin, Vec3 direction, float length);

  Collider& collider;
  enum class Form { Box, Capsule, Mesh, Ground };
  const Form form;
  btCollisionObject object;

  // Where the CollisionWorld keeps it.
  int group = 0;
  size_t place = 0;
  bool isHeard = false;  // does its node hear triggers?
  btDbvtNode* leaf = nullptr;

 private:
  void makeShape();
  void makeMeshShape(const Mesh& mesh);
  RayHit rayOnBox(Vec3 origin, Vec3 direction, float length);
  RayHit rayByLibrary(Vec3 origin, Vec3 direction, float length);

  bool shaped_ = false;
  Vec3 pos_, scale_, halfSize_;  // the position is that of the shape's centre
  Quat rot_;
  std::vector<Vec3> corners_;
  std::vector<uint32_t> indices_;
  std::unique_ptr<btTriangleIndexVertexArray> triangles_;
  std::optional<Columns> columns_;
  std::unique_ptr<btCollisionShape> shape_;
};

bool isFinite(Vec3 v);

}  // namespace eng
