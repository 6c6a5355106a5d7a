/*
 * Makes the random calls of both RandomHelper classes available to scripts and defines the
 * loader's separately named forms. Each named form asks for a script under its own name and then
 * forwards to the overload in RandomCalls, which asks again under the shared name. A replaced
 * GetRandomFloat therefore also changes GetRandomFloatWithMax.
 */
#include "core/random/RandomHelper.h"

DESCRIBE(Tessik::Util::RandomHelper, GameLoader::Utils::RandomHelper)

// Here for the scripts, whoever else draws.
template class RandomCalls<Tessik::Util::RandomHelper>;
// Members of a template are otherwise compiled only where they are used. Naming the whole class
// here compiles each of its plain members, also those that no C++ code calls.
template class RandomCalls<GameLoader::Utils::RandomHelper>;

namespace GameLoader::Utils {

Color RandomHelper::GetRandomColorWithAlpha(int32_t alpha) {
  SCRIPTED_STATIC(RandomHelper, GetRandomColorWithAlpha, alpha);
  // The int picks the overload with a fixed alpha, which limits it to 0 to 255.
  return GetRandomColor(alpha);
}
float RandomHelper::GetRandomFloatWithMax(float max) {
  SCRIPTED_STATIC(RandomHelper, GetRandomFloatWithMax, max);
  return GetRandomFloat(max);
}
float RandomHelper::GetRandomFloatWithMinAndMax(float min, float max) {
  SCRIPTED_STATIC(RandomHelper, GetRandomFloatWithMinAndMax, min, max);
  return GetRandomFloat(min, max);
}
int32_t RandomHelper::GetRandomIntWithMax(int32_t max) {
  SCRIPTED_STATIC(RandomHelper, GetRandomIntWithMax, max);
  // A max of 0 gives 0, and a negative one counts downwards: -3 gives 0, -1 or -2.
  return GetRandomInt(max);
}
int32_t RandomHelper::GetRandomIntWithMinAndMax(int32_t min, int32_t max) {
  SCRIPTED_STATIC(RandomHelper, GetRandomIntWithMinAndMax, min, max);
  // With min at or above max the result is max, without a draw.
  return GetRandomInt(min, max);
}
Vec2 RandomHelper::GetRandomVector2WithMax(float xMax, float yMax) {
  SCRIPTED_STATIC(RandomHelper, GetRandomVector2WithMax, xMax, yMax);
  return GetRandomVector2(xMax, yMax);
}
Vec2 RandomHelper::GetRandomVector2WithMinAndMax(float xMin, float xMax, float yMin, float yMax) {
  SCRIPTED_STATIC(RandomHelper, GetRandomVector2WithMinAndMax, xMin, xMax, yMin, yMax);
  return GetRandomVector2(xMin, xMax, yMin, yMax);
}
Vec3 RandomHelper::GetRandomVector3WithMax(float xMax, float yMax, float zMax) {
  SCRIPTED_STATIC(RandomHelper, GetRandomVector3WithMax, xMax, yMax, zMax);
  return GetRandomVector3(xMax, yMax, zMax);
}
Vec3 RandomHelper::GetRandomVector3WithMinAndMax(float xMin, float xMax, float yMin, float yMax, float zMin,
                                                 float zMax) {
  SCRIPTED_STATIC(RandomHelper, GetRandomVector3WithMinAndMax, xMin, xMax, yMin, yMax, zMin, zMax);
  return GetRandomVector3(xMin, xMax, yMin, yMax, zMin, zMax);
}

}  // namespace GameLoader::Utils
