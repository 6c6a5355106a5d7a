#pragma once
#include "tables/cells.h"

class SkillActionBase;
class SkillSubjectBase;

// How a record changes what it adjusts. Lists go by position, maps by key.
//   ONE replaces      TWO adds      THREE multiplies      NINE clears a number
//   FOUR, FIVE add to all and multiply all, by the first element or the value of key 1
//   SIX appends       SEVEN removes keys                  EIGHT overwrites the values of known keys
CONSTANTS(AdjustType, None = 0, ONE = 1, TWO = 2, THREE = 3, FOUR = 4, FIVE = 5, SIX = 6, SEVEN = 7, EIGHT = 8,
          NINE = 9);

// A buff can switch on a row of the skills or actions whose filled cells change other rows: a shorter cool-down, a
// wider region. Those that match are attached to a cast when it starts; adjusters.h reads the result.
class AdjustTools : public Object {
  CLASS(AdjustTools, Object);
  using Ints = Ref<List<int32_t>>;
  using Floats = Ref<List<float>>;
  STATIC_FIELD(int32_t, CLEAR_FLAG, -99);  // as an adjusting number it gives 0, whatever the type

  static bool CheckSkillCanAdjust(int32_t mainSkillID, int32_t adjustSkillID);
  static bool CheckSkillActionCanAdjust(int32_t mainSkillActionID, int32_t adjustSkillActionID);
  static void AdjustSkill(SkillSubjectBase* skillSubject, const Ints& adjustSkillIDList);
  static void AdjustSkillAction(SkillActionBase* skillAction, const Ints& adjustSkillActionIDList);

  // With 0 or nothing to adjust by, the answer is `src` itself. No argument is changed.
  static int32_t Adjust(int32_t src, int32_t adjustData, int32_t adjustType);
  static float Adjust(float src, float adjustData, int32_t adjustType);
  static Ints Adjust(const Ints& src, const Ints& adjustData, int32_t adjustType);
  static Floats Adjust(const Floats& src, const Floats& adjustData, int32_t adjustType);
  static Ref<IntIntDictionary> Adjust(const Ref<IntIntDictionary>& src, const Ref<IntIntDictionary>& adjustData,
                                      int32_t adjustType);
  static Ref<IntFloatDictionary> Adjust(const Ref<IntFloatDictionary>& src, const Ref<IntFloatDictionary>& adjustData,
                                        int32_t adjustType);
  static Ref<IntArrayDictionary> Adjust(const Ref<IntArrayDictionary>& src, const Ref<IntArrayDictionary>& adjustData,
                                        int32_t adjustType);
  static Ref<FloatArrayDictionary> Adjust(const Ref<FloatArrayDictionary>& src,
                                          const Ref<FloatArrayDictionary>& adjustData, int32_t adjustType);
};
