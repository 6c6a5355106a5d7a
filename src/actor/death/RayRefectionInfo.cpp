/*
 * Works out where a body lands after it hits a wall and which way it then faces. SetInfo stores
 * the hit and reads two tuning values. CalcReflectPosition needs allDistance to be set by then,
 * and it must run before IsChangeAvatarModel and avatarRotation, which report what it has
 * computed.
 */
#include "actor/death/RayRefectionInfo.h"

#include "common/nodes/TessikRayUtils.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"
#include "tables/system/global_params_helper.h"

DESCRIBE(RayRefectionInfo)

static float hundredthsOf(int32_t parameter, float otherwise) {
  const auto number = tryParse<int32_t>(GameData::global_params_helper::GetGlobalParam(parameter));
  return number ? float(*number) / 100 : otherwise;
}

void RayRefectionInfo::SetInfo(eng::Ray ray, eng::RayHit hit, Vec3 target) {
  SCRIPTED(SetInfo, ray, hit, target);
  castRay = ray;
  raycastHit = {nullptr, hit.point, hit.normal, hit.distance};
  oldTargetPosition = target;
  // A parameter of 50 gives 0.5; one that isn't a whole number leaves the present value in place.
  _reboundRatio = hundredthsOf(89, _reboundRatio);
  _criticalDistance = hundredthsOf(90, _criticalDistance);
}

Vec3 RayRefectionInfo::GetRayDirection() const {
  SCRIPTED(GetRayDirection);
  return normalise(castRay.direction);
}

Vec3 RayRefectionInfo::GetReflectionDirection() const {
  SCRIPTED(GetReflectionDirection);
  return TessikRayUtils::CalcReflectionDirection(GetRayDirection(), raycastHit);
}

// The mirrored landing point, drawn back toward the wall by what the bounce swallows.
Vec3 RayRefectionInfo::CalcReflectPosition() {
  SCRIPTED(CalcReflectPosition);
  const Vec3 mirrored = raycastHit.point + GetReflectionDirection() * (allDistance - raycastHit.distance);
  const float fromWall = mirrored.distance(oldTargetPosition) / 2;
  // Head-on from 0 toward 6 with a wall at 4, mirrored is 2 and fromWall is 2. A ratio of 0.5
  // keeps a quarter of that, so landing is 3.5 and _boundDistance 0.5. A ratio of 1 would land at
  // the mirrored point, and 0 at the wall.
  const Vec3 landing = mirrored - raycastHit.normal * fromWall * (1 - _reboundRatio * _reboundRatio);
  _boundDistance = fromWall - landing.distance(mirrored);
  _avatarRotation = normalise(raycastHit.point - landing);
  return landing;
}

bool RayRefectionInfo::IsChangeAvatarModel() const {
  SCRIPTED(IsChangeAvatarModel);
  return _criticalDistance < _boundDistance;
}

Vec3 RayRefectionInfo::avatarRotation() const {
  GETTER(avatarRotation);
  return _avatarRotation;
}
