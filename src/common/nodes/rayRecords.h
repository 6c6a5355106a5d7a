/*
 * Declares the records for rays and hits together with their conversions: box makes a record from
 * an engine struct, and unbox builds the struct again.
 */
#pragma once
#include "engine/world/physics.h"
#include "kernel/List.h"

// Rays and their hits reach the scripts as copies in these records.
struct RayRecord : Object {
  CLASS(RayRecord, Object);
  FIELD(0, Vec3, origin);
  FIELD(0, Vec3, direction);
};

struct RayHitRecord : Object {
  CLASS(RayHitRecord, Object);
  FIELD(0, Handle<eng::Collider>, collider);
  FIELD(0, Vec3, point);
  FIELD(0, Vec3, normal);
  FIELD(0, float, distance);
};

// Must be declared before any use that would instantiate Crossing for this type.
template<> struct Crossing<eng::Ray> {
  static Ref<RayRecord> box(const eng::Ray& ray);
  static eng::Ray unbox(const Value& value);
};

template<> struct Crossing<eng::RayHit> {
  static Ref<RayHitRecord> box(const eng::RayHit& hit);
  static eng::RayHit unbox(const Value& value);
};
