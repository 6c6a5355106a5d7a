/*
 * Copies a Mat4 column by column into a new Matrix4x4 for the scripts, and back.
 */
#include "kernel/Matrix4x4.h"

#include "kernel/Method.h"

DESCRIBE(Matrix4x4)

static Mat4 poseMatrix(Vec3 position, Quat rotation, Vec3 scale) { return Mat4::pose(position, rotation, scale); }
OPEN_STATIC(Matrix4x4, TRS, &poseMatrix);

Ref<Matrix4x4> Crossing<Mat4>::box(const Mat4& matrix) {
  const auto boxed = make<Matrix4x4>();
  boxed->right = matrix.right;
  boxed->up = matrix.up;
  boxed->forward = matrix.forward;
  boxed->position = matrix.position;
  return boxed;
}

Mat4 Crossing<Mat4>::unbox(const Value& value) {
  const auto boxed = value.to<Ref<Matrix4x4>>();
  // The braces fill the Mat4 by position, so the columns must keep this order.
  return {boxed->right, boxed->up, boxed->forward, boxed->position};
}
