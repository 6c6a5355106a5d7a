/*
 * Switches renderers off by tests of their boxes against the camera's planes. InvisibleHide tests
 * a shrunken box at intervals. FrustumCullingProxy gives its node a child with an empty mesh, and
 * the FrustumCulling on that child tests the parent's box in each update while the child is
 * visible.
 */
#include "render/objects/culling.h"

#include "engine/Engine.h"
#include "engine/system/Console.h"
#include "engine/time.h"
#include "engine/world/Renderer.h"
#include "render/camera/imageSteps.h"

DESCRIBE(InvisibleHide, FrustumCullingProxy, FrustumCulling)

void InvisibleHide::update() {
  _PassTime += eng::delta();
  if (_PassTime <= _CheckTime) return;
  _PassTime = 0;
  const eng::Camera* camera = viewingCamera();
  eng::Renderer* renderer = node().get<eng::Renderer>();
  if (!camera || !renderer) return;
  const eng::Bounds box = renderer->bounds();
  // With the default scale a box of 10 by 10 by 10 is tested as 5 by 0.5 by 5.
  renderer->enabled(eng::Bounds{box.centre, box.size * _BoundsScale}.reachesInto(camera->planes()));
}

void FrustumCullingProxy::start() {
  const eng::Renderer* renderer = node().get<eng::Renderer>();
  if (!renderer) return;
  proxyGO = eng::create(node().name + "_FCProxy");
  eng::print(proxyGO->name + "is generated!");
  proxyGO->pos(node().pos());
  proxyGO->parent(&node());
  const auto nothing = make<eng::Mesh>();
  // The mesh has bounds but nothing to draw. The child's own renderer stays on, so its visibility
  // doesn't hang on the renderer that is being switched.
  nothing->bounds = {{}, renderer->bounds().size};
  proxyGO->add<eng::MeshRenderer>()->mesh = nothing;
  proxyGO->add<FrustumCulling>();
}

// The box is taken as a rectangle swept along a line, which is cut plane by plane.
bool FrustumCulling::isOutSideFrustum(const eng::Bounds& box, std::span<const eng::Plane> planes) {
  const Vec3 half = box.size / 2;
  // Half sizes (4, 1, 2) give along (4, 0, 0) and across (0, 1, 2). Whichever axis is taken,
  // across holds the other two, so the sweep covers the whole box.
  const Vec3 along = half * (half.x <= half.y  ? Vec3::up
                             : half.x > half.z ? Vec3::right
                                               : Vec3::forward),
             across = half - along;
  Vec3 a = box.centre + along, b = box.centre - along;
  for (const eng::Plane& plane : planes) {
    const Vec3 reach = across * plane.normal;
    // How far the rectangle reaches towards the plane; added to the distance of an end, it tells
    // whether any of the rectangle there is inside.
    const float radius = std::abs(reach.x) + std::abs(reach.y) + std::abs(reach.z);
    const float insideA = plane.distance(a) + radius, insideB = plane.distance(b) + radius;
    if (insideA <= 0 && insideB <= 0) return true;
    // Moves the outer end to where the sweep crosses the plane: insideA -1 and insideB 3 move a by
    // a quarter of the way to b. Later planes test just what is left, which finds boxes that no
    // single plane rules out.
    if (insideA < 0 || insideB < 0) (insideA < 0 ? a : b) = a + (b - a) * (insideA / (insideA - insideB));
  }
  return false;
}

// The first one that asks in a frame decides whose they are.
static const std::array<eng::Plane, 6>& planesOfThisFrame(const eng::Camera& camera) {
  struct Shared {
    std::array<eng::Plane, 6> frustumPlanes;
    int32_t frame = -1;
  };
  Shared& shared = eng::single<Shared>();
  // Stores the new frame number and compares the old one, so the planes are worked out once a
  // frame; -1 makes the first call fill them.
  if (std::exchange(shared.frame, eng::frame()) != eng::frame()) shared.frustumPlanes = camera.planes();
  return shared.frustumPlanes;
}

void FrustumCulling::update() {
  if (!culled_) {
    culled_ = node().parent() ? node().parent()->get<eng::Renderer>() : nullptr;
    if (!culled_) return;
    box_ = culled_->bounds();
  }
  if (!cullingCam) cullingCam = viewingCamera();
  // Without a camera the renderer is switched off.
  culled_->enabled(cullingCam && !isOutSideFrustum(box_, planesOfThisFrame(*cullingCam)));
}
