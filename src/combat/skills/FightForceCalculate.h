#pragma once
#include "kernel/List.h"

// The one number by which characters, items, pets and titles are compared.
class FightForceCalculate : public Object {
  CLASS(FightForceCalculate, Object);
  static int32_t fight_cal_value();  // what a point of an attribute counts

  static int64_t HarmGradeCalculate(double attack, double penetration, double crit_dodge, double crit);
  static int64_t SurvivalGradeCalculate(double health, double defense, double dodge, double anti_crti);
  static int64_t FightForceCalculateFunction(double attack, double penetration, double crit_dodge, double crit,
                                             double health, double defense, double dodge, double anti_crti);
  // The eight attributes in that order. None, or fewer, give 0.
  static int64_t FightForceCalculateFunctionByDoubleList(const Ref<List<double>>& values);
  static int64_t FightForceCalculateFunctionByFloatList(const Ref<List<float>>& values);
  static int64_t FightForceCalculateFunctionByFloatArray(const Ref<List<double>>& values);
};
