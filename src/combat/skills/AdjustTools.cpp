/*
 * Decides which adjusting rows apply to a skill or action, attaches them, and computes adjusted
 * values. AdjustSkill and AdjustSkillAction filter a list of ids through the matching checks; the
 * Adjust overloads hand numbers, lists and maps to one template each, which share combined for
 * sums and products. A result can be the very object passed as src or adjustData, so a caller must
 * not write into it.
 */
#include "combat/skills/AdjustTools.h"

#include "combat/skills/CombatLogicObjectPool.h"
#include "combat/skills/SkillActionBase.h"
#include "combat/skills/SkillSubjectBase.h"
#include "core/log/LoggerHelper.h"
#include "kernel/Method.h"

DESCRIBE(AdjustTools)

namespace {

// A null list matches nothing.
bool listsId(const AdjustTools::Ints& ids, int32_t id) { return ids && std::ranges::count(ids->items, id) > 0; }

// The sum for the types that add, else the product. Whole numbers wrap.
template<class T> T combined(T a, T b, int32_t type) {
  using Wrapping = std::conditional_t<std::is_integral_v<T>, uint32_t, T>;
  const bool adds = type == AdjustType::TWO || type == AdjustType::FOUR;
  // Unsigned arithmetic keeps overflow defined: 2147483647 + 1 comes out as -2147483648, where a
  // signed sum would be undefined behaviour.
  return T(adds ? Wrapping(a) + Wrapping(b) : Wrapping(a) * Wrapping(b));
}

template<class T> T adjustNumber(T src, T by, int32_t type) {
  // 0 means there is nothing to adjust, so it is tested before the type: ONE with 0 keeps src
  // rather than replacing it. To get a 0, pass CLEAR_FLAG. From src 10, a 5 gives 5 with ONE, 15
  // with TWO, 50 with THREE, 0 with NINE, and 10 with FOUR, which is not for single numbers.
  if (by == 0) return src;
  if (by == T(AdjustTools::CLEAR_FLAG)) return 0;
  if (type == AdjustType::ONE) return by;
  if (type == AdjustType::TWO || type == AdjustType::THREE) return combined(src, by, type);
  return type == AdjustType::NINE && by > 0 ? 0 : src;
}

template<class T> Ref<List<T>> adjustList(const Ref<List<T>>& src, const Ref<List<T>>& by, int32_t type) {
  if (!by || by->items.empty() || type < AdjustType::ONE || type > AdjustType::SIX) return src;
  if (type == AdjustType::ONE) return by;
  // Works on a copy, so src must not be null from here on. Elements go to combined directly, which
  // makes 0 and CLEAR_FLAG plain operands. With src {10, 20, 30} and by {2, 3}, TWO gives {12, 23,
  // 30}, FOUR {12, 22, 32} and SIX {10, 20, 30, 2, 3}.
  std::vector<T> items = src->items;
  if (type == AdjustType::SIX) {
    items.insert(items.end(), by->begin(), by->end());
  } else if (type == AdjustType::FOUR || type == AdjustType::FIVE) {
    for (T& item : items) item = combined(item, by->items[0], type);
  } else {
    for (size_t i = 0; i < std::min(items.size(), by->size()); i++) items[i] = combined(items[i], by->items[i], type);
  }
  return make<List<T>>(std::move(items));
}

// Lets adjustMap treat a list as a map's value: TWO and THREE then work by position within the
// list of one key.
template<class T> Ref<List<T>> combined(const Ref<List<T>>& a, const Ref<List<T>>& b, int32_t type) {
  return adjustList(a, b, type);
}

template<class Cell> Ref<Cell> adjustMap(const Ref<Cell>& src, const Ref<Cell>& by, int32_t type) {
  if (!by || by->Count() == 0 || type < AdjustType::ONE || type > AdjustType::EIGHT) return src;
  if (type == AdjustType::ONE) return by;
  const bool changesAll = type == AdjustType::FOUR || type == AdjustType::FIVE;
  constexpr bool holdsNumbers = std::is_arithmetic_v<typename decltype(Cell::values)::value_type>;
  // The one value for all sits under key 1; without it, or with lists as values, src stays as it
  // is.
  if (changesAll && (!holdsNumbers || by->IndexOf(1) < 0)) return src;

  const auto result = make<Cell>();
  const auto append = [&](int32_t key, const auto& value) {
    result->keys.push_back(key);
    result->values.push_back(value);
  };
  for (const auto& [key, value] : *src) {
    // For SIX nothing is looked up, so all of src is carried over. With src {1: 10, 2: 20} and by
    // {2: 5}, TWO gives {1: 10, 2: 25}, SEVEN {1: 10} and EIGHT {1: 10, 2: 5}; FOUR with by {1: 5}
    // gives {1: 15, 2: 25}.
    const int32_t at = type == AdjustType::SIX ? -1 : by->IndexOf(changesAll ? 1 : key);
    if (at < 0)
      append(key, value);
    else if (type == AdjustType::EIGHT)
      append(key, by->values[at]);
    else if (type != AdjustType::SEVEN)
      append(key, combined(value, by->values[at], type));
  }
  if (type != AdjustType::SIX) return result;
  for (const auto& [key, value] : *by) {
    // A repeated key is logged but not merged: both entries end up in the result, that of src
    // first.
    if (const int32_t at = result->IndexOf(key); at >= 0)
      LoggerHelper::Info(fmt("GetFireCosts调整技能key重复。key = {0}, src = {1}, new = {2}.", key,
                             Value(result->values[at]), Value(value)));
    append(key, value);
  }
  return result;
}

}  // namespace

// An adjusting skill names its targets by group or by single id; one match is enough.
bool AdjustTools::CheckSkillCanAdjust(int32_t mainSkillID, int32_t adjustSkillID) {
  SCRIPTED_STATIC(AdjustTools, CheckSkillCanAdjust, mainSkillID, adjustSkillID);
  const auto adjusting = CombatLogicObjectPool::GetSkillData(adjustSkillID);
  return listsId(adjusting->adjustSPGroup, CombatLogicObjectPool::GetSkillData(mainSkillID)->group) ||
         listsId(adjusting->adjustSpell, mainSkillID);
}

bool AdjustTools::CheckSkillActionCanAdjust(int32_t mainSkillActionID, int32_t adjustSkillActionID) {
  SCRIPTED_STATIC(AdjustTools, CheckSkillActionCanAdjust, mainSkillActionID, adjustSkillActionID);
  return listsId(CombatLogicObjectPool::GetSkillActionData(adjustSkillActionID)->adjustActionSet, mainSkillActionID);
}

void AdjustTools::AdjustSkill(SkillSubjectBase* skillSubject, const Ints& adjustSkillIDList) {
  SCRIPTED_STATIC(AdjustTools, AdjustSkill, skillSubject, adjustSkillIDList);
  // The list must not be null. A matching id that appears twice is handed over twice.
  for (const int32_t id : *adjustSkillIDList)
    if (CheckSkillCanAdjust(skillSubject->skillID, id))
      skillSubject->AddAdjustSkillData(CombatLogicObjectPool::GetSkillData(id).get());
}

void AdjustTools::AdjustSkillAction(SkillActionBase* skillAction, const Ints& adjustSkillActionIDList) {
  SCRIPTED_STATIC(AdjustTools, AdjustSkillAction, skillAction, adjustSkillActionIDList);
  for (const int32_t id : *adjustSkillActionIDList)
    if (CheckSkillActionCanAdjust(skillAction->actionID, id))
      skillAction->AddAdjustSkillActionData(CombatLogicObjectPool::GetSkillActionData(id).get());
}

int32_t AdjustTools::Adjust(int32_t src, int32_t adjustData, int32_t adjustType) {
  SCRIPTED_STATIC(AdjustTools, Adjust, src, adjustData, adjustType);
  return adjustNumber(src, adjustData, adjustType);
}
float AdjustTools::Adjust(float src, float adjustData, int32_t adjustType) {
  SCRIPTED_STATIC(AdjustTools, Adjust, src, adjustData, adjustType);
  return adjustNumber(src, adjustData, adjustType);
}
AdjustTools::Ints AdjustTools::Adjust(const Ints& src, const Ints& adjustData, int32_t adjustType) {
  SCRIPTED_STATIC(AdjustTools, Adjust, src, adjustData, adjustType);
  return adjustList(src, adjustData, adjustType);
}
AdjustTools::Floats AdjustTools::Adjust(const Floats& src, const Floats& adjustData, int32_t adjustType) {
  SCRIPTED_STATIC(AdjustTools, Adjust, src, adjustData, adjustType);
  return adjustList(src, adjustData, adjustType);
}
Ref<IntIntDictionary> AdjustTools::Adjust(const Ref<IntIntDictionary>& src, const Ref<IntIntDictionary>& adjustData,
                                          int32_t adjustType) {
  SCRIPTED_STATIC(AdjustTools, Adjust, src, adjustData, adjustType);
  return adjustMap(src, adjustData, adjustType);
}
Ref<IntFloatDictionary> AdjustTools::Adjust(const Ref<IntFloatDictionary>& src,
                                            const Ref<IntFloatDictionary>& adjustData, int32_t adjustType) {
  SCRIPTED_STATIC(AdjustTools, Adjust, src, adjustData, adjustType);
  return adjustMap(src, adjustData, adjustType);
}
Ref<IntArrayDictionary> AdjustTools::Adjust(const Ref<IntArrayDictionary>& src,
                                            const Ref<IntArrayDictionary>& adjustData, int32_t adjustType) {
  SCRIPTED_STATIC(AdjustTools, Adjust, src, adjustData, adjustType);
  return adjustMap(src, adjustData, adjustType);
}
Ref<FloatArrayDictionary> AdjustTools::Adjust(const Ref<FloatArrayDictionary>& src,
                                              const Ref<FloatArrayDictionary>& adjustData, int32_t adjustType) {
  SCRIPTED_STATIC(AdjustTools, Adjust, src, adjustData, adjustType);
  return adjustMap(src, adjustData, adjustType);
}
