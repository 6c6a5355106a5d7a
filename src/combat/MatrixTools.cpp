/*
 * Reads directions, rotation and position out of a matrix, for scripts as well.
 */
#include "combat/MatrixTools.h"

#include "kernel/Method.h"

DESCRIBE(MatrixTools)

Vec3 MatrixTools::forward(const Mat4& matrix) {
  SCRIPTED_STATIC(MatrixTools, forward, matrix);
  // Taken as it stands and not normalised here: in a matrix that scales by 2, the direction has
  // length 2. The same goes for upwards and right.
  return matrix.forward.xyz();
}
Vec3 MatrixTools::upwards(const Mat4& matrix) {
  SCRIPTED_STATIC(MatrixTools, upwards, matrix);
  return matrix.up.xyz();
}
Vec3 MatrixTools::right(const Mat4& matrix) {
  SCRIPTED_STATIC(MatrixTools, right, matrix);
  return matrix.right.xyz();
}
Quat MatrixTools::rotation(const Mat4& matrix) {
  SCRIPTED_STATIC(MatrixTools, rotation, matrix);
  return matrix.rotation();
}
Vec3 MatrixTools::position(const Mat4& matrix) {
  SCRIPTED_STATIC(MatrixTools, position, matrix);
  return matrix.position.xyz();
}
