/*
 * Holds the static ToGround(), which goes through SCRIPTED_STATIC first.
 */
#include "render/PathUtils.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(PathUtils)

Vec3 PathUtils::ToGround(Vec3 source) {
  SCRIPTED_STATIC(PathUtils, ToGround, source);
  NOT_YET();
  return source;
}
