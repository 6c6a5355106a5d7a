#pragma once
#include "kernel/maths.h"
#include "kernel/Type.h"

// A Mat4 as the scripts hold it, column by column. With this header a Mat4 crosses to them and back, as a copy.
struct Matrix4x4 : Object {
  CLASS(Matrix4x4, Object);
  FIELD(0, Vec4, right, 1, 0, 0, 0);
  FIELD(0, Vec4, up, 0, 1, 0, 0);
  FIELD(0, Vec4, forward, 0, 0, 1, 0);
  FIELD(0, Vec4, position, 0, 0, 0, 1);
};

template<> struct Crossing<Mat4> {
  static Ref<Matrix4x4> box(const Mat4& matrix);
  static Mat4 unbox(const Value& value);  // none throws
};
