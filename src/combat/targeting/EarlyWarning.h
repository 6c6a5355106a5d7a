#pragma once
#include "combat/targeting/Region.h"

// Who sees the warning of a skill action: nobody, everybody, or only its caster.
CONSTANTS(EarlyWarningType, None = 0, All = 1, Self = 2);

// Paints the area of a skill on the ground before it lands, red for the player's enemies and blue for others. Each
// warning is two objects: the whole shape, and one that grows to it until the moment of the hit. It can't be withdrawn.
class EarlyWarning : public Object {
  CLASS(EarlyWarning, Object);
  using Ints = Ref<List<int32_t>>;
  STATIC_FIELD(std::string, _earlyWarningCirclePathRed, "Fx/EarlyWarning/fx_yujing_circle.prefab");
  STATIC_FIELD(std::string, _earlyWarningCirclePathBlue, "Fx/EarlyWarning/fx_yujing_circle_blue.prefab");
  STATIC_FIELD(std::string, _earlyWarningsSpotPathRed, "Fx/EarlyWarning/fx_yujing_Spot.prefab");
  STATIC_FIELD(std::string, _earlyWarningsSpotPathBlue, "Fx/EarlyWarning/fx_yujing_Spot_blue.prefab");
  STATIC_FIELD(std::string, _earlyWarningsStraightPathRed, "Fx/EarlyWarning/fx_yujing_straight.prefab");
  STATIC_FIELD(std::string, _earlyWarningsStraightPathBlue, "Fx/EarlyWarning/fx_yujing_straight_blue.prefab");

  // With the cells of a row, for so many seconds. An unknown shape, or one that lacks numbers, paints nothing.
  static void DrawEarlyWarningByRangeType(const Mat4& srcWorldMatrix, int32_t targetRangeType,
                                          const Ints& targetRangeParam, const Ints& originAdjust, float duration,
                                          bool isRedColor);
  static void DrawEarlyWarningByRangeType(const Mat4& srcWorldMatrix, int32_t targetRangeType,
                                          const Ints& targetRangeParam, float duration, bool isRedColor);

  // In metres and degrees; offsetX is ahead, offsetY to the right.
  static void DrawEarlyWarningInCircleRange(const Mat4& srcWorldMatrix, float radius, float offsetX, float offsetY,
                                            float angleOffset, float duration, bool isRedColor);
  static void DrawEarlyWarningInSectorRange(const Mat4& srcWorldMatrix, float radius, float angle, float offsetX,
                                            float offsetY, float angleOffset, float duration, bool isRedColor);
  static void DrawEarlyWarningInRectangleRange(const Mat4& srcWorldMatrix, float length, float width, float offsetX,
                                               float offsetY, float angleOffset, float duration, bool isRedColor);

  // One object each.
  static void DrawCircleStatic(const std::string& path, Vec3 position, float radius, float duration);
  static void DrawCircleDynamic(const std::string& path, Vec3 position, float radius, float duration);
  static void DrawSectorStatic(const std::string& path, Vec3 position, Vec3 forward, float radius, float angle,
                               float duration);
  static void DrawSectorDynamic(const std::string& path, Vec3 position, Vec3 forward, float radius, float angle,
                                float duration);
  static void DrawRectangleStatic(const std::string& path, Vec3 position, Vec3 forward, float width, float length,
                                  float duration);
  static void DrawRectangleDynamic(const std::string& path, Vec3 position, Vec3 forward, float width, float length,
                                   float duration);
};
