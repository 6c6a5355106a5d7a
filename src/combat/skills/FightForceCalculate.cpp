/*
 * Turns eight combat attributes into one number. Four offensive and four defensive ones are summed
 * apart, scaled by the global value of a point and made whole; the two grades are then added and
 * halved. The list forms check the length, unpack the values by position and end in the same
 * function.
 */
#include "combat/skills/FightForceCalculate.h"

#include "common/TessikUtils.h"
#include "kernel/Method.h"
#include "tables/system/global_params_helper.h"

DESCRIBE(FightForceCalculate)

int32_t FightForceCalculate::fight_cal_value() {
  STATIC_GETTER(FightForceCalculate, fight_cal_value);
  return GameData::global_params_helper::GetFightCalValue();
}

int64_t FightForceCalculate::HarmGradeCalculate(double attack, double penetration, double crit_dodge, double crit) {
  SCRIPTED_STATIC(FightForceCalculate, HarmGradeCalculate, attack, penetration, crit_dodge, crit);
  return TessikUtils::DoubleCeilToLong((attack + penetration + crit_dodge + crit) * fight_cal_value());
}

// Health is divided by 20 in floating point before the sum, so 1000 health weigh as much as 50
// defense.
int64_t FightForceCalculate::SurvivalGradeCalculate(double health, double defense, double dodge, double anti_crti) {
  SCRIPTED_STATIC(FightForceCalculate, SurvivalGradeCalculate, health, defense, dodge, anti_crti);
  return TessikUtils::DoubleCeilToLong((health / 20 + defense + dodge + anti_crti) * fight_cal_value());
}

int64_t FightForceCalculate::FightForceCalculateFunction(double attack, double penetration, double crit_dodge,
                                                         double crit, double health, double defense, double dodge,
                                                         double anti_crti) {
  SCRIPTED_STATIC(FightForceCalculate, FightForceCalculateFunction, attack, penetration, crit_dodge, crit, health,
                  defense, dodge, anti_crti);
  int64_t sum = 0;
  // Both grades are already whole here. A sum beyond 64 bits throws instead of wrapping round to a
  // negative force.
  if (__builtin_add_overflow(HarmGradeCalculate(attack, penetration, crit_dodge, crit),
                             SurvivalGradeCalculate(health, defense, dodge, anti_crti), &sum))
    throw Overflow();
  // From 2^24 on a float can't hold each whole number: a sum of 16,777,217 is halved as
  // 16,777,216.
  return TessikUtils::CeilToLong(float(sum) * 0.5f);  // single precision: large forces lose their last digits
}

// The length is checked before an element is read. Values past the eighth are ignored, and floats
// widen to double.
template<class T> static int64_t fightForceOf(const Ref<List<T>>& values) {
  if (!values || values->size() < 8) return 0;
  const std::vector<T>& v = values->items;
  return FightForceCalculate::FightForceCalculateFunction(v[0], v[1], v[2], v[3], v[4], v[5], v[6], v[7]);
}
int64_t FightForceCalculate::FightForceCalculateFunctionByDoubleList(const Ref<List<double>>& values) {
  SCRIPTED_STATIC(FightForceCalculate, FightForceCalculateFunctionByDoubleList, values);
  return fightForceOf(values);
}
int64_t FightForceCalculate::FightForceCalculateFunctionByFloatList(const Ref<List<float>>& values) {
  SCRIPTED_STATIC(FightForceCalculate, FightForceCalculateFunctionByFloatList, values);
  return fightForceOf(values);
}
int64_t FightForceCalculate::FightForceCalculateFunctionByFloatArray(const Ref<List<double>>& values) {
  SCRIPTED_STATIC(FightForceCalculate, FightForceCalculateFunctionByFloatArray, values);
  return fightForceOf(values);
}
