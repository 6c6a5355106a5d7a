/*
 * Turns the shape cells of a skill into marks on the ground. The general entry reads them through
 * Region and picks the circle, sector or rectangle function, which chooses the prefab by colour,
 * works out place and direction, and calls a static and a dynamic draw with the same values. Each
 * draw hands showFor a function that lays the mark out. For sectors and rectangles both draws
 * share one layout helper and differ only in whether the gradient is animated.
 */
#include "combat/targeting/EarlyWarning.h"

#include "combat/targeting/groundMarks.h"
#include "kernel/Method.h"
#include "render/objects/SpotGradientViaParams.h"

DESCRIBE(EarlyWarning)

void EarlyWarning::DrawEarlyWarningByRangeType(const Mat4& srcWorldMatrix, int32_t targetRangeType,
                                               const Ints& targetRangeParam, const Ints& originAdjust, float duration,
                                               bool isRedColor) {
  SCRIPTED_STATIC(EarlyWarning, DrawEarlyWarningByRangeType, srcWorldMatrix, targetRangeType, targetRangeParam,
                  originAdjust, duration, isRedColor);
  const Region region = Region::of(targetRangeType, targetRangeParam, originAdjust);
  // Unpacked in the order that the shape functions take as offsetX, offsetY and angleOffset.
  const auto [ahead, right, turn] = region.adjust;
  // There is no default case: a type that matches none of the three falls through and nothing is
  // painted.
  switch (region.type) {
    // reach and spread change their meaning with the shape: here they are the radius and the
    // opening angle, for a rectangle the length and the width. A circle uses reach alone.
    case TargetRangeType::SectorRange:
      return DrawEarlyWarningInSectorRange(srcWorldMatrix, region.reach, region.spread, ahead, right, turn, duration,
                                           isRedColor);
    case TargetRangeType::CircleRange:
      return DrawEarlyWarningInCircleRange(srcWorldMatrix, region.reach, ahead, right, turn, duration, isRedColor);
    case TargetRangeType::ForwardRectangleRange:
      return DrawEarlyWarningInRectangleRange(srcWorldMatrix, region.reach, region.spread, ahead, right, turn, duration,
                                              isRedColor);
  }
}

void EarlyWarning::DrawEarlyWarningByRangeType(const Mat4& srcWorldMatrix, int32_t targetRangeType,
                                               const Ints& targetRangeParam, float duration, bool isRedColor) {
  SCRIPTED_STATIC(EarlyWarning, DrawEarlyWarningByRangeType, srcWorldMatrix, targetRangeType, targetRangeParam,
                  duration, isRedColor);
  // Null stands for a row without adjust cells.
  DrawEarlyWarningByRangeType(srcWorldMatrix, targetRangeType, targetRangeParam, nullptr, duration, isRedColor);
}

// ---- circles

void EarlyWarning::DrawEarlyWarningInCircleRange(const Mat4& srcWorldMatrix, float radius, float offsetX, float offsetY,
                                                 float angleOffset, float duration, bool isRedColor) {
  SCRIPTED_STATIC(EarlyWarning, DrawEarlyWarningInCircleRange, srcWorldMatrix, radius, offsetX, offsetY, angleOffset,
                  duration, isRedColor);
  const std::string path = isRedColor ? _earlyWarningCirclePathRed : _earlyWarningCirclePathBlue;
  // The offsets are applied in the frame of the source matrix, so "ahead" follows the way it
  // faces. The lift by kAboveGround keeps the mark from lying in the ground surface itself.
  const Vec3 centre = OriginAdjust{offsetX, offsetY}.point(srcWorldMatrix) + kAboveGround;
  // Both draws need the same centre and radius, or the growing circle would not end up on the
  // whole one.
  DrawCircleStatic(path, centre, radius, duration);
  DrawCircleDynamic(path, centre, radius, duration);
}

void EarlyWarning::DrawCircleStatic(const std::string& path, Vec3 position, float radius, float duration) {
  SCRIPTED_STATIC(EarlyWarning, DrawCircleStatic, path, position, radius, duration);
  // Captures by value, so the function doesn't depend on this call's arguments still existing when
  // showFor runs it. The other draws do the same.
  showFor(duration, path, [=](eng::Node& mark) { layWholeCircle(mark, position, radius); });
}

void EarlyWarning::DrawCircleDynamic(const std::string& path, Vec3 position, float radius, float duration) {
  SCRIPTED_STATIC(EarlyWarning, DrawCircleDynamic, path, position, radius, duration);
  // duration serves twice: as the life of the object and as the time of its growth, so the circle
  // is full just as its time runs out.
  showFor(duration, path, [=](eng::Node& mark) { layGrowingCircle(mark, position, radius, duration); });
}

// ---- sectors

void EarlyWarning::DrawEarlyWarningInSectorRange(const Mat4& srcWorldMatrix, float radius, float angle, float offsetX,
                                                 float offsetY, float angleOffset, float duration, bool isRedColor) {
  SCRIPTED_STATIC(EarlyWarning, DrawEarlyWarningInSectorRange, srcWorldMatrix, radius, angle, offsetX, offsetY,
                  angleOffset, duration, isRedColor);
  const std::string path = isRedColor ? _earlyWarningsSpotPathRed : _earlyWarningsSpotPathBlue;
  const OriginAdjust adjust{offsetX, offsetY, angleOffset};
  // The tip is the moved origin, and angleOffset turns only the direction, not the matrix itself.
  // Both draws get the same pair, so the growing sector opens within the whole one.
  const Vec3 tip = adjust.point(srcWorldMatrix) + kAboveGround, forward = adjust.turned(srcWorldMatrix.forward.xyz());
  DrawSectorStatic(path, tip, forward, radius, angle, duration);
  DrawSectorDynamic(path, tip, forward, radius, angle, duration);
}

static ShapeGradient& laySector(eng::Node& mark, Vec3 tip, Vec3 forward, float radius, float angle) {
  mark.pos(tip);
  mark.forward(forward);
  // Only the z scale carries the radius: with radius 6 the mark is scaled to (1, 1, 6). The
  // opening doesn't come from the scale but from maxAngle below.
  mark.localScale({1, 1, radius});
  // getOrAdd takes the component if the object already has one, so laying out the same object
  // again doesn't pile up a second. The node keeps it, so the returned reference is good for as
  // long as the node holds the component.
  const auto opening = mark.getOrAdd<SpotGradientViaParams>();
  opening->maxAngle = angle;
  return *opening;
}

void EarlyWarning::DrawSectorStatic(const std::string& path, Vec3 position, Vec3 forward, float radius, float angle,
                                    float duration) {
  SCRIPTED_STATIC(EarlyWarning, DrawSectorStatic, path, position, forward, radius, angle, duration);
  // Without animation the mark shows the full opening from the start.
  showFor(duration, path,
          [=](eng::Node& mark) { laySector(mark, position, forward, radius, angle).hasAnimation = false; });
}

void EarlyWarning::DrawSectorDynamic(const std::string& path, Vec3 position, Vec3 forward, float radius, float angle,
                                     float duration) {
  SCRIPTED_STATIC(EarlyWarning, DrawSectorDynamic, path, position, forward, radius, angle, duration);
  // The same layout, but the opening grows once to maxAngle over the life of the mark.
  showFor(duration, path,
          [=](eng::Node& mark) { laySector(mark, position, forward, radius, angle).growOnce(duration); });
}

// ---- rectangles

void EarlyWarning::DrawEarlyWarningInRectangleRange(const Mat4& srcWorldMatrix, float length, float width,
                                                    float offsetX, float offsetY, float angleOffset, float duration,
                                                    bool isRedColor) {
  SCRIPTED_STATIC(EarlyWarning, DrawEarlyWarningInRectangleRange, srcWorldMatrix, length, width, offsetX, offsetY,
                  angleOffset, duration, isRedColor);
  const std::string path = isRedColor ? _earlyWarningsStraightPathRed : _earlyWarningsStraightPathBlue;
  const OriginAdjust adjust{offsetX, offsetY, angleOffset};
  const Vec3 start = adjust.point(srcWorldMatrix) + kAboveGround, forward = adjust.turned(srcWorldMatrix.forward.xyz());
  // The order of the sizes changes here: this function takes length before width, the draws take
  // width before length. All are floats, so the compiler wouldn't notice a swap.
  DrawRectangleStatic(path, start, forward, width, length, duration);
  DrawRectangleDynamic(path, start, forward, width, length, duration);
}

static ShapeGradient& layRectangle(eng::Node& mark, Vec3 start, Vec3 forward, float width, float length) {
  mark.pos(start);
  // The first rotation faces forward, and the quarter turn about x then tips the mark over, so
  // that its y axis lies along the line of forward. That is why the length goes into the y scale
  // below: width 3 and length 10 give (3, 10, 1).
  mark.rot(lookRotation(forward) * Quat::euler(270, 0, 0));
  mark.localScale({width, length, 1});
  const auto widening = mark.getOrAdd<EdgeGradientViaScaleX>();
  // The gradient works through the x scale, so it has to know the full width as its limit.
  widening->maxScaleX = width;
  return *widening;
}

void EarlyWarning::DrawRectangleStatic(const std::string& path, Vec3 position, Vec3 forward, float width, float length,
                                       float duration) {
  SCRIPTED_STATIC(EarlyWarning, DrawRectangleStatic, path, position, forward, width, length, duration);
  // Switching the animation off leaves the rectangle at the full width that the layout has set.
  showFor(duration, path,
          [=](eng::Node& mark) { layRectangle(mark, position, forward, width, length).hasAnimation = false; });
}

void EarlyWarning::DrawRectangleDynamic(const std::string& path, Vec3 position, Vec3 forward, float width, float length,
                                        float duration) {
  SCRIPTED_STATIC(EarlyWarning, DrawRectangleDynamic, path, position, forward, width, length, duration);
  // Grows across, not along: the length is there from the first moment and the width reaches its
  // limit when duration is over.
  showFor(duration, path,
          [=](eng::Node& mark) { layRectangle(mark, position, forward, width, length).growOnce(duration); });
}
