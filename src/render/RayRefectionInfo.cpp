/*
 * Keeps the ray given to SetInfo(); CalcReflectPosition() reads its origin, so SetInfo() has to be
 * called first.
 */
#include "render/RayRefectionInfo.h"

#include "kernel/notYet.h"

DESCRIBE(RayRefectionInfo)

void RayRefectionInfo::SetInfo(eng::Ray ray, const eng::RayHit&, Vec3) { castRay = ray; }

Vec3 RayRefectionInfo::CalcReflectPosition() {
  NOT_YET();
  return castRay.origin;
}

bool RayRefectionInfo::IsChangeAvatarModel() const {
  NOT_YET();
  return false;
}
