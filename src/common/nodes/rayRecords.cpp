/*
 * Copies rays and hits member by member between the engine's structs and the script records. Each
 * box makes a fresh record, so later changes to it don't reach the struct it came from.
 */
#include "common/nodes/rayRecords.h"

DESCRIBE(RayRecord, RayHitRecord)

Ref<RayRecord> Crossing<eng::Ray>::box(const eng::Ray& ray) {
  auto record = make<RayRecord>();
  record->origin = ray.origin;
  record->direction = ray.direction;
  return record;
}

eng::Ray Crossing<eng::Ray>::unbox(const Value& value) {
  const auto record = value.to<Ref<RayRecord>>();
  return {record->origin, record->direction};
}

Ref<RayHitRecord> Crossing<eng::RayHit>::box(const eng::RayHit& hit) {
  auto record = make<RayHitRecord>();
  record->collider = hit.collider;
  record->point = hit.point;
  record->normal = hit.normal;
  record->distance = hit.distance;
  return record;
}

eng::RayHit Crossing<eng::RayHit>::unbox(const Value& value) {
  const auto record = value.to<Ref<RayHitRecord>>();
  // Values go by position here, so their order must match eng::RayHit.
  return {record->collider.get(), record->point, record->normal, record->distance};
}
