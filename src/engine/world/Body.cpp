/*
 * Keeps a Bullet collision object in step with a collider and answers rays and sweeps against it.
 * follow copies the node's pose and rebuilds the shape only when the scale changed or reshape
 * asked for it. Queries use the pose of the last follow and, except for boxes and the ground, need
 * a shape, so follow comes first. Boxes, the ground and upright meshes under vertical rays are
 * computed here, while the remaining rays go to the library.
 */
#include "engine/world/Body.h"

namespace eng {

// One sum tests all three components. It also turns away finite ones whose squares overflow a
// float, such as 1e20.
bool isFinite(Vec3 v) { return std::isfinite(v.lengthSquared()); }

static Body::Form formOf(const Collider& collider) {
  if (cast<const BoxCollider>(&collider)) return Body::Form::Box;
  if (cast<const CapsuleCollider>(&collider)) return Body::Form::Capsule;
  return cast<const MeshCollider>(&collider) ? Body::Form::Mesh : Body::Form::Ground;
}

Body::Body(Collider& collider) : collider(collider), form(formOf(collider)) {}

bool Body::follow() {
  const Node& node = collider.node();
  const bool convex = form == Form::Box || form == Form::Capsule;
  // Boxes and capsules are built around their own centre, so the collider's offset goes into the
  // position. The corners of a mesh already contain theirs.
  const Vec3 pos = convex ? node.toWorld(collider.ownBounds().centre) : node.pos(), scale = node.worldScale();
  const Quat rot = form == Form::Ground ? Quat() : node.rot();
  const bool keepsShape = shaped_ && scale.same(scale_);
  if (keepsShape && pos.same(pos_) && rot.same(rot_)) return false;
  pos_ = pos;
  rot_ = rot;
  scale_ = scale;
  // The squared length of the rotation must be a normal number, which rules out a zero quaternion
  // as well as NaN and infinity.
  shaped_ = isFinite(pos) && isFinite(scale * collider.ownBounds().size) && std::isnormal(rot.dot(rot));
  if (!shaped_ || !keepsShape) shape_ = nullptr;
  // This still reports a change, so that the CollisionWorld takes the body without a shape out of
  // its tree.
  if (!shaped_) return true;
  if (!keepsShape) makeShape();
  object.setWorldTransform(toBullet(pos, rot));
  return true;
}

void Body::makeShape() {
  // Mirrored scales give negative sizes, hence the abs; the minimum gives flat boxes a little
  // thickness.
  auto half = [](float size) { return std::max(std::abs(size) / 2, 1e-3f); };
  const Vec3 size = collider.ownBounds().size * scale_;
  halfSize_ = {half(size.x), half(size.y), half(size.z)};
  const float radius = std::max(halfSize_.x, halfSize_.z);
  switch (form) {
    case Form::Box: shape_ = std::make_unique<btBoxShape>(toBullet(halfSize_)); break;
    case Form::Capsule:
      // Bullet wants the height of the straight part between the caps: radius 0.5 and height 2
      // give 2 * (1 - 0.5) = 1. At 0 a ball remains.
      shape_ = std::make_unique<btCapsuleShape>(radius, 2 * std::max(halfSize_.y - radius, 0.f));
      break;
    case Form::Ground: shape_ = std::make_unique<btStaticPlaneShape>(btVector3(0, 1, 0), 0); break;
    case Form::Mesh:
      if (auto& mesh = static_cast<MeshCollider&>(collider).mesh(); mesh && !mesh->indices.empty())
        makeMeshShape(*mesh);
  }
  object.setCollisionShape(shape_.get());
}

void Body::makeMeshShape(const Mesh& mesh) {
  corners_.clear();
  for (const auto& vertex : mesh.vertices) corners_.push_back(vertex.pos * scale_);
  // Returning here leaves shape_ empty, because follow cleared it before the rebuilding.
  if (!std::ranges::all_of(corners_, isFinite)) return;
  indices_ = mesh.indices;
  // The array only refers to corners_ and indices_, so both must stay in place and unchanged as
  // long as the shape is used.
  triangles_ = std::make_unique<btTriangleIndexVertexArray>(
      int(indices_.size() / 3), reinterpret_cast<int*>(indices_.data()), 3 * sizeof(uint32_t), int(corners_.size()),
      &corners_[0].x, sizeof(Vec3));
  shape_ = std::make_unique<btBvhTriangleMeshShape>(triangles_.get(), true);
  columns_.emplace(corners_, indices_);
}

btDbvtVolume Body::volume() const {
  if (form == Form::Ground) return btDbvtVolume::FromMM({-1e6f, -1e6f, -1e6f}, {1e6f, pos_.y, 1e6f});
  btVector3 min, max;
  shape_->getAabb(object.getWorldTransform(), min, max);
  return btDbvtVolume::FromMM(min, max);
}

RayHit Body::ray(Vec3 origin, Vec3 direction, float length) {
  if (form == Form::Box) return rayOnBox(origin, direction, length);
  if (form == Form::Ground) {
    // A level ray divides by zero here, but the next line turns it away by its direction. From 4
    // above the ground, a direction.y of -0.5 gives 8.
    const float distance = (origin.y - pos_.y) / -direction.y;
    if (direction.y >= 0 || distance < 0 || distance > length) return {};
    return {&collider, (origin + direction * distance).flat() + Vec3::up * pos_.y, Vec3::up, distance};
  }
  // A mesh turned only about the up axis keeps its columns vertical, so a vertical ray can be
  // answered from them by height alone.
  const bool upright = rot_.x == 0 && rot_.z == 0 && direction.x == 0 && direction.z == 0;
  if (form != Form::Mesh || !upright) return rayByLibrary(origin, direction, length);
  const Vec3 from = rot_.inverse() * (origin - pos_);
  const auto crossing = columns_->cross(from, from.y + direction.y * length);
  if (!crossing) return {};
  return {&collider,
          {origin.x, pos_.y + crossing->height, origin.z},
          rot_ * crossing->normal,
          std::abs(crossing->height - from.y)};
}

// The library closes in on a box step by step, and ends up to a centimetre beside it.
RayHit Body::rayOnBox(Vec3 origin, Vec3 direction, float length) {
  const Vec3 from = rot_.inverse() * (origin - pos_), along = rot_.inverse() * direction;
  float enters = -INFINITY, leaves = length;
  Vec3 normal;
  // Each axis narrows the stretch of the ray inside the box. From x = -3 along +x, a half size of
  // 1 is entered at 2 and left at 4.
  for (Vec3 axis : {Vec3::right, Vec3::up, Vec3::forward}) {
    const float at = from.dot(axis), speed = along.dot(axis), half = halfSize_.dot(axis);
    if (speed == 0 && std::abs(at) > half) return {};
    if (speed == 0) continue;
    const float side = speed > 0 ? -1 : 1, arrives = (side * half - at) / speed;
    if (arrives > enters) normal = axis * side;
    enters = std::max(enters, arrives);
    leaves = std::min(leaves, (-side * half - at) / speed);
  }
  // A ray that starts inside the box has entered it before 0, and so meets nothing.
  if (enters < 0 || enters > leaves) return {};
  return {&collider, origin + direction * enters, rot_ * normal, enters};
}

RayHit Body::rayByLibrary(Vec3 origin, Vec3 direction, float length) {
  const btDbvtVolume around = volume();  // a shorter ray gives a finer result
  // The distance to the centre plus the full diagonal reaches past the whole volume, so the cut
  // loses no hit. The fraction below refers to the shortened length.
  length = std::min(length, origin.distance(fromBullet(around.Center())) + around.Lengths().length());
  const btTransform from = toBullet(origin, {}), to = toBullet(origin + direction * length, {});
  btCollisionWorld::ClosestRayResultCallback result(from.getOrigin(), to.getOrigin());
  btCollisionWorld::rayTestSingle(from, to, &object, shape_.get(), object.getWorldTransform(), result);
  if (!result.hasHit()) return {};
  return {&collider, fromBullet(result.m_hitPointWorld), normalise(fromBullet(result.m_hitNormalWorld)),
          result.m_closestHitFraction * length};
}

RayHit Body::sweep(const btConvexShape& shape, Vec3 origin, Vec3 direction, float length) {
  const btTransform from = toBullet(origin, {}), to = toBullet(origin + direction * length, {});
  btCollisionWorld::ClosestConvexResultCallback result(from.getOrigin(), to.getOrigin());
  btCollisionWorld::objectQuerySingle(&shape, from, to, &object, shape_.get(), object.getWorldTransform(), result, 0);
  if (!result.hasHit()) return {};
  return {&collider, fromBullet(result.m_hitPointWorld), normalise(fromBullet(result.m_hitNormalWorld)),
          result.m_closestHitFraction * length};
}

}  // namespace eng
