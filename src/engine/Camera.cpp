/*
 * Keeps the list of enabled cameras and does the geometry of a view. Projecting to the screen,
 * projecting back and the planes all rest on half the size of the view at some distance, whose
 * width comes from the aspect of the camera's part of its target. These results are worked out
 * anew at every call, so a changed field or a moved node counts at once.
 */
#include "engine/Camera.h"

#include "engine/Engine.h"
#include "engine/Node.h"
#include "engine/Screen.h"

DESCRIBE(eng::Camera)

namespace eng {

namespace {
struct ActiveCameras {
  std::vector<Camera*> all;
};
}  // namespace

void Camera::enable() { single<ActiveCameras>().all.push_back(this); }
void Camera::disable() { std::erase(single<ActiveCameras>().all, this); }

std::vector<Camera*> activeCameras() {
  // Sorted as a copy, because mainCamera() goes by the order of enabling. The stable sort keeps
  // that order among cameras of equal `order` too.
  std::vector<Camera*> all = single<ActiveCameras>().all;
  std::ranges::stable_sort(all, {}, &Camera::order);
  return all;
}

Camera* mainCamera() {
  for (Camera* camera : single<ActiveCameras>().all)
    if (camera->node().tag == "MainCamera") return camera;
  return nullptr;
}

bool inView(Vec3 point) {
  const Camera* camera = mainCamera();
  return !camera || camera->sees(point, 5);
}

Vec2 Camera::targetSize() const { return target ? Vec2(target->width(), target->height()) : screen().size(); }

Rect Camera::pixels() const {
  Vec2 all = targetSize();
  // The corners are clamped, not the size: a viewport from -0.5 to 0.5 on a target 800 wide covers
  // pixels 0 to 400.
  auto onTarget = [&](Vec2 corner) { return Vec2(clamp01(corner.x), clamp01(corner.y)) * all; };
  return {onTarget(viewport.min()), onTarget(viewport.max()) - onTarget(viewport.min())};
}

float Camera::aspect() const {
  if (fixedAspect > 0) return fixedAspect;
  Vec2 s = pixels().size();
  return s.y > 0 ? s.x / s.y : 1;
}

Vec2 Camera::halfSizeAt(float distance) const {
  float half = orthographic ? size : std::tan(fieldOfView * kToRadians / 2) * distance;
  return {half * aspect(), half};
}

Mat4 Camera::view() const {
  Mat4 flip;
  // Poses look along +z but camera space along -z, so z is mirrored after the inverse.
  flip.forward.z = -1;
  return flip * Mat4::pose(node().pos(), node().rot()).inverse();
}

Mat4 Camera::projection() const {
  return orthographic ? Mat4::orthographic(size, aspect(), near, far)
                      : Mat4::perspective(fieldOfView, aspect(), near, far);
}

Vec3 Camera::toViewport(Vec3 point) const {
  Vec3 seen = node().rot().inverse() * (point - node().pos());
  // At distance 0 a perspective view has no size, and the division below would be by zero.
  Vec2 half = halfSizeAt(seen.z == 0 ? 1e-6f : seen.z);
  return {seen.x / half.x / 2 + 0.5f, seen.y / half.y / 2 + 0.5f, seen.z};
}

Vec3 Camera::toScreen(Vec3 point) const {
  Vec3 part = toViewport(point);
  Rect area = pixels();
  return Vec3(area.min() + part.xy() * area.size(), part.z);
}

Vec3 Camera::fromScreen(Vec3 point) const {
  Rect area = pixels();
  // With an area 800 wide and half.x 2, a point 200 pixels right of the centre lies 200 / 800 * 2
  // * 2 = 1 to the right. toViewport() turns that 1 back into 1 / 2 / 2 + 0.5 = 0.75.
  Vec2 half = halfSizeAt(point.z), fromCentre = point.xy() - area.centre();
  Vec3 seen(fromCentre.x / area.width * 2 * half.x, fromCentre.y / area.height * 2 * half.y, point.z);
  return node().pos() + node().rot() * seen;
}

Ray Camera::ray(Vec2 point) const {
  Vec3 origin = fromScreen({point.x, point.y, near});
  return {origin, orthographic ? node().forward() : normalise(origin - node().pos())};
}

std::array<Plane, 6> Camera::planes() const {
  Vec2 half = halfSizeAt(1);
  float lean = orthographic ? 0 : 1;  // the sides of an orthographic view are parallel
  auto side = [&](Vec3 outward, float half) {
    // In perspective the normal leans forward and the plane goes through the node: half 1 on the
    // right gives (-1, 0, 1), normalised. With lean 0 it is just the reverse of `outward`, and the
    // plane is moved out by `half` instead.
    Vec3 normal = node().rot() * normalise(Vec3::forward * (half * lean) - outward);
    return Plane{normal, -normal.dot(node().pos() + node().rot() * outward * (half * (1 - lean)))};
  };
  auto across = [&](float direction, float distance) {
    Vec3 normal = node().forward() * direction;
    return Plane{normal, -normal.dot(node().pos() + node().forward() * distance)};
  };
  return {side({-1, 0, 0}, half.x), side({1, 0, 0}, half.x), side({0, -1, 0}, half.y),
          side({0, 1, 0}, half.y),  across(1, near),         across(-1, far)};
}

bool Camera::sees(Vec3 point, float margin) const {
  auto all = planes();
  return std::all_of(all.begin(), all.end(), [&](const Plane& p) { return p.distance(point) >= -margin; });
}

}  // namespace eng
