#pragma once
#include "combat/targeting/Region.h"
#include "engine/Node.h"

// For the scripts: a circle like that of EarlyWarning in a colour of their choice. It grows until the last
// `dynamicTime` seconds of its `duration`, and fades during those.
class PreviewAttackRange : public Object {
  CLASS(PreviewAttackRange, Object);
  using Ints = Ref<List<int32_t>>;
  STATIC_FIELD(std::string, _earlyWarningCirclePath, "Fx/EarlyWarning/fx_yujing_circle.prefab");

  static void DrawEarlyWarningByRangeType(const Mat4& srcWorldMatrix, const Ints& targetRangeParam,
                                          const Ints& originAdjust, float duration, Color useCustomColor,
                                          float dynamicTime);
  static void DrawEarlyWarningInCircleRange(const Mat4& srcWorldMatrix, float radius, Color useCustomColor,
                                            float offsetX, float offsetY, float angleOffset, float duration,
                                            float dynamicTime, int32_t filterType);
  static void DrawCircleStatic(Vec3 position, float radius, float duration, Color useCustomColor, float dynamicTime);
  static void DrawCircleDynamic(Vec3 position, float radius, float duration, Color useCustomColor, float dynamicTime);
  static void SetMaterialProp(eng::Node* alertObject, float duration, Color useCustomColor, float dynamicTime);
};
