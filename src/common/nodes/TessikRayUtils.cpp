/*
 * Turns a point of the screen into a ray of the main camera and asks the physics what it meets.
 * The mouse methods only fetch the pointer's position and pass it to the touch methods, which do
 * the work. A single hit is returned as it is, while a list of hits is boxed one by one into
 * records. The camera is looked up anew for each cast.
 */
#include "common/nodes/TessikRayUtils.h"

#include "engine/Input.h"
#include "kernel/Method.h"

DESCRIBE(TessikRayUtils)

static eng::Ray sightThrough(Vec2 pixels) {
  const eng::Camera* camera = eng::mainCamera();
  // The default ray stands in for a missing camera, so the callers need no check of their own.
  return camera ? camera->ray(pixels) : eng::Ray();
}

eng::RayHit TessikRayUtils::MouseRaycastFromCamera(int32_t rayLenght, int32_t layerMask) {
  SCRIPTED_STATIC(TessikRayUtils, MouseRaycastFromCamera, rayLenght, layerMask);
  return TouchRaycastFromCamera(eng::input().mouse(), rayLenght, layerMask);
}

eng::RayHit TessikRayUtils::TouchRaycastFromCamera(Vec2 position, int32_t rayLenght, int32_t layerMask) {
  SCRIPTED_STATIC(TessikRayUtils, TouchRaycastFromCamera, position, rayLenght, layerMask);
  const eng::Ray sight = sightThrough(position);
  // The mask keeps its bits in the conversion: -1 becomes 32 set bits, which is every layer.
  return eng::ray(sight.origin, sight.direction, float(rayLenght), uint32_t(layerMask));
}

std::vector<Ref<RayHitRecord>> TessikRayUtils::MouseRaycastAllFromCamera(int32_t rayLenght, int32_t layerMask) {
  SCRIPTED_STATIC(TessikRayUtils, MouseRaycastAllFromCamera, rayLenght, layerMask);
  return TouchRaycastAllFromCamera(eng::input().mouse(), rayLenght, layerMask);
}

std::vector<Ref<RayHitRecord>> TessikRayUtils::TouchRaycastAllFromCamera(Vec2 position, int32_t rayLenght,
                                                                         int32_t layerMask) {
  SCRIPTED_STATIC(TessikRayUtils, TouchRaycastAllFromCamera, position, rayLenght, layerMask);
  const eng::Ray sight = sightThrough(position);
  std::vector<Ref<RayHitRecord>> hits;
  for (const eng::RayHit& hit : eng::rayAll(sight.origin, sight.direction, float(rayLenght), uint32_t(layerMask)))
    hits.push_back(Crossing<eng::RayHit>::box(hit));
  return hits;
}

Vec3 TessikRayUtils::CalcReflectionDirection(Vec3 incidentDirection, eng::RayHit raycastHit) {
  SCRIPTED_STATIC(TessikRayUtils, CalcReflectionDirection, incidentDirection, raycastHit);
  // Takes away twice the part that runs along the normal, which must have length 1: (1, -1, 0)
  // against (0, 1, 0) gives (1, 1, 0), then shortened to length 1.
  return normalise(incidentDirection - raycastHit.normal * (2 * raycastHit.normal.dot(incidentDirection)));
}
