#pragma once
#include "kernel/List.h"
#include "kernel/Matrix4x4.h"

// The shapes on the ground in which a skill acts. Their numbers in a row: of a sector the radius in cm and the whole
// opening in degrees, of a circle the radius, of a rectangle length and width. The fourth is neither searched nor
// drawn.
CONSTANTS(TargetRangeType, SectorRange = 1, CircleRange = 2, ForwardRectangleRange = 3, ForwardAndBackSectorRange = 4);
// Which of the world's lists a search walks. Those without a list of their own walk all creatures.
CONSTANTS(SearchTargetType, ALL = 0, AVATAR = 1, MONSTER = 3, PUPPET = 8, MAIN_AVATAR = 21);
// Who searches; it only gives the developers' drawing its colour.
CONSTANTS(EntityFilterType, SKILL_SUBJECT_FILTER = 1, SKILL_ACTION_FILTER = 2);
// Whether a skill searches again for each of its actions.
CONSTANTS(SearchTargetRepeatType, Default = 0, ForEveryAction = 1, ForEveryActionUnique = 2);

// How a shape is moved and turned from the place that a skill judges from.
struct OriginAdjust {
  float ahead = 0, right = 0;  // metres
  float turn = 0;              // degrees about the vertical

  // From a row: cm ahead, cm to the right, degrees. What is missing is 0.
  static OriginAdjust of(const Ref<List<int32_t>>& cell);
  Vec3 point(const Mat4& judge) const { return judge.point({right, 0, ahead}); }
  Vec3 turned(Vec3 axis) const { return normalise(Quat::euler(0, turn, 0) * axis); }
};

// The shape of a row in metres and degrees: what is searched, and what the warning paints.
struct Region {
  int32_t type = 0;  // 0: the row has no usable shape
  float reach = 0;   // radius, or length
  float spread = 0;  // opening of a sector, width of a rectangle
  OriginAdjust adjust;

  static Region of(int32_t rangeType, const Ref<List<int32_t>>& rangeParam, const Ref<List<int32_t>>& originAdjust);
};
