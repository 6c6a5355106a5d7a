/*
 * Static readers of a matrix that return their results by value, so none refers to it afterwards.
 */
#pragma once
#include "kernel/Matrix4x4.h"

// The parts of a world matrix.
class MatrixTools : public Object {
  CLASS(MatrixTools, Object);
  static Vec3 forward(const Mat4& matrix);
  static Vec3 upwards(const Mat4& matrix);
  static Vec3 right(const Mat4& matrix);
  static Quat rotation(const Mat4& matrix);
  static Vec3 position(const Mat4& matrix);
};
