/*
 * Casts rays against a single layer, either to read the height of the ground or to tell whether
 * something is hit.
 */
#include "world/ground/TessikSceneUtils.h"

#include "engine/layers.h"
#include "engine/world/physics.h"
#include "kernel/Method.h"

DESCRIBE(TessikSceneUtils)

float TessikSceneUtils::GetGoundYPosition(Vec3 position) {
  SCRIPTED_STATIC(TessikSceneUtils, GetGoundYPosition, position);
  constexpr float kHighest = 130;
  static const uint32_t terrain = eng::maskOf({"Terrain"});
  // The ray starts at 130 whatever position.y is, so terrain above the position is found before
  // any below it.
  return eng::ray({position.x, kHighest, position.z}, -Vec3::up, kHighest, terrain).point.y;
}

bool TessikSceneUtils::IsHit(Vec3 position, const std::string& layerName) {
  SCRIPTED_STATIC(TessikSceneUtils, IsHit, position, layerName);
  // For y = 20 the ray runs from 820 down to -180.
  return IsHitWithDirection(position + Vec3::up * 800, -Vec3::up, 1000, layerName);
}

bool TessikSceneUtils::IsHitWithDirection(Vec3 position, Vec3 direction, float dis, const std::string& layerName) {
  SCRIPTED_STATIC(TessikSceneUtils, IsHitWithDirection, position, direction, dis, layerName);
  return bool(eng::ray(position, direction, dis, eng::bit(eng::layerOf(layerName))));
}
