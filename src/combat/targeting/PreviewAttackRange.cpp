/*
 * Warns of a circular attack with two marks of the same prefab, one laid at full size and one that
 * grows over the same centre. The cells of a row pass through Region to become metres, then
 * through the caster's matrix to become a point in the world, from which both marks are laid. Each
 * mark then gets its colour and its fade from SetMaterialProp. Scripts may enter at any of these
 * stages, since no state is kept here between calls.
 */
#include "combat/targeting/PreviewAttackRange.h"

#include "combat/targeting/groundMarks.h"
#include "engine/world/Renderer.h"
#include "kernel/Method.h"
#include "render/objects/TessikTweenUtils.h"

DESCRIBE(PreviewAttackRange)

void PreviewAttackRange::DrawEarlyWarningByRangeType(const Mat4& srcWorldMatrix, const Ints& targetRangeParam,
                                                     const Ints& originAdjust, float duration, Color useCustomColor,
                                                     float dynamicTime) {
  SCRIPTED_STATIC(PreviewAttackRange, DrawEarlyWarningByRangeType, srcWorldMatrix, targetRangeParam, originAdjust,
                  duration, useCustomColor, dynamicTime);
  // The row is read as a circle whatever shape its skill has, so only its first number counts: 300
  // gives a radius of 3 m.
  const Region circle = Region::of(TargetRangeType::CircleRange, targetRangeParam, originAdjust);
  // An absent or empty cell leaves the type at 0, and then nothing is painted.
  if (circle.type == 0) return;
  DrawEarlyWarningInCircleRange(srcWorldMatrix, circle.reach, useCustomColor, circle.adjust.ahead, circle.adjust.right,
                                0, duration, dynamicTime, EntityFilterType::SKILL_SUBJECT_FILTER);
}

void PreviewAttackRange::DrawEarlyWarningInCircleRange(const Mat4& srcWorldMatrix, float radius, Color useCustomColor,
                                                       float offsetX, float offsetY, float angleOffset, float duration,
                                                       float dynamicTime, int32_t filterType) {
  SCRIPTED_STATIC(PreviewAttackRange, DrawEarlyWarningInCircleRange, srcWorldMatrix, radius, useCustomColor, offsetX,
                  offsetY, angleOffset, duration, dynamicTime, filterType);
  // Only the two offsets move the circle; angleOffset and filterType have no part in the drawing.
  const Vec3 centre = OriginAdjust{offsetX, offsetY}.point(srcWorldMatrix);
  DrawCircleStatic(centre, radius, duration, useCustomColor, dynamicTime);
  DrawCircleDynamic(centre, radius, duration, useCustomColor, dynamicTime);
}

void PreviewAttackRange::DrawCircleStatic(Vec3 position, float radius, float duration, Color useCustomColor,
                                          float dynamicTime) {
  SCRIPTED_STATIC(PreviewAttackRange, DrawCircleStatic, position, radius, duration, useCustomColor, dynamicTime);
  showFor(duration, _earlyWarningCirclePath, [=](eng::Node& mark) {
    layWholeCircle(mark, position, radius);
    SetMaterialProp(&mark, duration, useCustomColor, dynamicTime);
  });
}

void PreviewAttackRange::DrawCircleDynamic(Vec3 position, float radius, float duration, Color useCustomColor,
                                           float dynamicTime) {
  SCRIPTED_STATIC(PreviewAttackRange, DrawCircleDynamic, position, radius, duration, useCustomColor, dynamicTime);
  showFor(duration, _earlyWarningCirclePath, [=](eng::Node& mark) {
    // Growth ends where the fade begins: a duration of 3 s with a dynamicTime of 0.5 s leaves 2.5
    // s to grow. A fade longer than the whole duration gives 0 instead of a negative time.
    layGrowingCircle(mark, position, radius, std::max(duration - dynamicTime, 0.f));
    SetMaterialProp(&mark, duration, useCustomColor, dynamicTime);
  });
}

void PreviewAttackRange::SetMaterialProp(eng::Node* alertObject, float duration, Color useCustomColor,
                                         float dynamicTime) {
  SCRIPTED_STATIC(PreviewAttackRange, SetMaterialProp, alertObject, duration, useCustomColor, dynamicTime);
  constexpr int32_t kFadeOut = 0;
  const Ref<eng::Material> material = Handle<eng::MeshRenderer>(alertObject->get<eng::MeshRenderer>())->own();
  // The colour is replaced but the alphas are multiplied, so a script's 0.5 over a material's 0.8
  // gives 0.4. Both this and the next line start from the current values, so a second call on the
  // same material would thin it further.
  material->set("_BaseColor", useCustomColor.withAlpha(useCustomColor.a * material->color("_BaseColor").a));
  material->set("_InternalAlpha", material->number("_InternalAlpha") * useCustomColor.a);
  // With 3 s and 0.5 s the tween gets 2.5 and 0.5, so that the fade fills the end of the mark's
  // time.
  TessikTweenUtils::instance().AddTween(alertObject, 0, duration - dynamicTime, dynamicTime, useCustomColor, kFadeOut);
}
