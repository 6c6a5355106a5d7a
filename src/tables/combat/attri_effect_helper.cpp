/*
 * Turns effect ids into lists of attributes and values, and those into lines of text. EffectTable
 * reads one table, while attri_effect_helper picks the table by the id and hands the work on.
 * Where effects are merged, Bonuses carries the paired lists and an ordered map holds the sums.
 * The description methods end in the GetAttributeDescList that takes two lists, so names, percent
 * signs and skipped entries are handled there once. Ids and values are matched by position alone,
 * which is why their counts are checked.
 */
#include "tables/combat/attri_effect_helper.h"

#include "core/ExtensionUtil.h"
#include "engine/system/Console.h"
#include "kernel/format.h"
#include "kernel/numbers.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "tables/rules.h"

namespace GameData {

DESCRIBE(AttriChangeInfo, attri_effect_helper, attri_effect_helper1, attri_effect_helper2)

using Effects = attri_effect_helper;
using Battle = battle_attrs_config_helper;

// Goes through the helper that chooses between the tables, so any effect id will do. EffectTable
// fills a Bonuses by hand instead, to stay within its own table.
Bonuses Bonuses::of(int32_t effectId) {
  return {effectId, Effects::GetAttributeIdList(effectId), Effects::GetAttributeValueList(effectId)};
}
float Bonuses::valueOf(int32_t attributeId) const {
  // An id that is not found gives the place ids->size(), which in even lists lies past the values
  // as well. With ids {1, 4} and values {10, 20}, asking for 4 gives place 1 and 20, and asking
  // for 9 gives place 2 and so 0.
  const auto place = size_t(std::ranges::find(ids->items, attributeId) - ids->begin());
  return place < values->size() ? (*values)[place] : 0;
}
const Bonuses& Bonuses::checked() const {
  if (!isEven()) throw Error(fmt("特效 {0} 配置项的id和value数量不一致", effectId));
  return *this;
}
void Bonuses::addTo(OrderedMap<int32_t, float>& sums) const {
  // The loop is bounded by ids, so values must be at least as long. An id that occurs twice within
  // one effect is summed too.
  for (size_t i = 0; i < ids->size(); i++) sums.getOrAdd((*ids)[i]) += (*values)[i];
}

// The absolute value sends large negative numbers to the integer form as well. Cutting off the
// fraction loses nothing there, because a float of 1e7 or more has no fraction bits left.
std::string amountText(float value) { return std::abs(value) < 1e7f ? toTextG(value) : toText(trunc64(value)); }
// Multiplying as a double and rounding to three decimals removes the float noise: 0.3f gives about
// 30.0000012, which becomes 30.
float percentOf(float rate) { return float(roundDecimals(double(rate) * 100, 3)); }

namespace {
// Rates are stored as fractions, so 0.25 reads as 25%, while a plain 250 stays 250.
std::string valueText(int32_t attribute, float value) {
  return Battle::IsAttrNameWithRate(attribute) ? toTextG(value * 100) + Effects::RATE_SUFFIX : amountText(value);
}

// Splits the sums back into two parallel lists, so that merged effects are formatted by the same
// code as single ones.
Effects::Lines linesOf(const OrderedMap<int32_t, float>& sums, const std::string& format, bool reverse) {
  const auto ids = make<List<int32_t>>();
  const auto values = make<List<float>>();
  for (const auto& [id, value] : sums) {
    ids->items.push_back(id);
    values->items.push_back(value);
  }
  return Effects::GetAttributeDescList(ids, values, format, reverse);
}

// Appends to a new list and leaves duplicates in. Id and value lists are joined by separate calls,
// so they line up only if the order of effects is the same and each effect is even; one extra
// value would shift the pairs after it.
template<class T> Ref<List<T>> joined(const Effects::Ints& effectIds, Ref<List<T>> (*listOf)(int32_t)) {
  const auto all = make<List<T>>();
  for (size_t i = 0; i < effectIds->size(); i++) append(*all, *listOf((*effectIds)[i]));
  return all;
}
}  // namespace

// ---- out of one table

template<class Row> Ref<Row> EffectTable<Row>::GetAttriEffect(int32_t effectId) {
  const auto row = Row::table[effectId];
  // Effect 0 means no effect, so its missing row is not reported; other unknown ids are printed
  // with the name of the table.
  if (!row && effectId != 0) eng::print(fmt("配置表 {0} 未找到配置项: {1}", Row::FileName, effectId));
  return row;
}
template<class Row> Effects::Ints EffectTable<Row>::GetAttributeIdList(int32_t effectId) {
  const auto row = GetAttriEffect(effectId);
  // An unknown effect gives a new empty list rather than none, so callers can loop without a
  // check.
  return row ? row->attri_ids() : make<List<int32_t>>();
}
template<class Row> Effects::Floats EffectTable<Row>::GetAttributeValueList(int32_t effectId) {
  const auto row = GetAttriEffect(effectId);
  return row ? row->attri_values() : make<List<float>>();
}
template<class Row> Effects::Ints EffectTable<Row>::GetAttributeIdListByEffectList(const Ints& effectIds) {
  return joined(effectIds, GetAttributeIdList);
}
template<class Row> Effects::Floats EffectTable<Row>::GetAttributeValueListByEffectList(const Ints& effectIds) {
  return joined(effectIds, GetAttributeValueList);
}

template<class Row> Effects::Lines EffectTable<Row>::GetAttributeDescList(int32_t effectId, const std::string& format) {
  // This has to be a copy. checked returns a reference to the temporary, which is gone once the
  // statement ends.
  const Bonuses bonuses = Bonuses{effectId, GetAttributeIdList(effectId), GetAttributeValueList(effectId)}.checked();
  return Effects::GetAttributeDescList(bonuses.ids, bonuses.values, format, false);
}

template<class Row> Effects::Lines EffectTable<Row>::GetAttributeDescListWithBorken(int32_t effectId, int32_t broken,
                                                                                    const std::string& format) {
  const Bonuses whole = Bonuses{effectId, GetAttributeIdList(effectId), GetAttributeValueList(effectId)}.checked();
  const auto values = make<List<float>>();
  for (size_t i = 0; i < whole.ids->size(); i++) {
    const int32_t id = (*whole.ids)[i];
    // The conversion to float comes before the division, since an integer division would turn 30 /
    // 100 into 0. With broken 30, a plain 11 becomes 3.3 and is rounded to 3, while a rate of 0.5
    // stays 0.15.
    const float value = float(broken) / 100 * (*whole.values)[i];
    // Id 0 is tested first, so it is not looked up as an attribute. Its value is still added to
    // keep the lists parallel; the entry is dropped when the lines are made.
    values->items.push_back(id == 0 || Battle::IsAttrNameWithRate(id) ? value : roundEven<float>(value));
  }
  return Effects::GetAttributeDescList(whole.ids, values, format, false);
}

// The template bodies are in this file, so other files can link only to the rows instantiated
// here. A further table needs a line of its own.
template struct EffectTable<attri_effect>;
template struct EffectTable<attri_effect2>;
OPEN_STATIC(attri_effect_helper1, GetAttriEffect, &attri_effect_helper1::GetAttriEffect);
OPEN_STATIC(attri_effect_helper2, GetAttriEffect, &attri_effect_helper2::GetAttriEffect);
OPEN_STATIC(attri_effect_helper1, GetAttributeIdList, &attri_effect_helper1::GetAttributeIdList);
OPEN_STATIC(attri_effect_helper2, GetAttributeIdList, &attri_effect_helper2::GetAttributeIdList);
OPEN_STATIC(attri_effect_helper1, GetAttributeValueList, &attri_effect_helper1::GetAttributeValueList);
OPEN_STATIC(attri_effect_helper2, GetAttributeValueList, &attri_effect_helper2::GetAttributeValueList);
OPEN_STATIC(attri_effect_helper1, GetAttributeIdListByEffectList,
            &attri_effect_helper1::GetAttributeIdListByEffectList);
OPEN_STATIC(attri_effect_helper2, GetAttributeIdListByEffectList,
            &attri_effect_helper2::GetAttributeIdListByEffectList);
OPEN_STATIC(attri_effect_helper1, GetAttributeValueListByEffectList,
            &attri_effect_helper1::GetAttributeValueListByEffectList);
OPEN_STATIC(attri_effect_helper2, GetAttributeValueListByEffectList,
            &attri_effect_helper2::GetAttributeValueListByEffectList);
OPEN_STATIC(attri_effect_helper1, GetAttributeDescList, &attri_effect_helper1::GetAttributeDescList);
OPEN_STATIC(attri_effect_helper2, GetAttributeDescList, &attri_effect_helper2::GetAttributeDescList);
// The name to call by is spelled Borken for both tables, while attri_effect_helper has it as
// Broken.
OPEN_STATIC(attri_effect_helper1, GetAttributeDescListWithBorken,
            &attri_effect_helper1::GetAttributeDescListWithBorken);
OPEN_STATIC(attri_effect_helper2, GetAttributeDescListWithBorken,
            &attri_effect_helper2::GetAttributeDescListWithBorken);

// ---- out of either

BY_ID(Effects, GetAttributeIdList,
      (id <= threshold ? attri_effect_helper1::GetAttributeIdList : attri_effect_helper2::GetAttributeIdList)(id))
BY_ID(Effects, GetAttributeValueList,
      (id <= threshold ? attri_effect_helper1::GetAttributeValueList : attri_effect_helper2::GetAttributeValueList)(id))

Effects::Lines Effects::GetAttributeDescList(int32_t effectId, const std::string& format) {
  SCRIPTED_STATIC(Effects, GetAttributeDescList, effectId, format);
  // The threshold itself belongs to the first table: 100000 is read there and 100001 in the
  // second.
  return (effectId <= threshold ? attri_effect_helper1::GetAttributeDescList
                                : attri_effect_helper2::GetAttributeDescList)(effectId, format);
}
Effects::Lines Effects::GetAttributeDescListWithBroken(int32_t effectId, int32_t broken, const std::string& format) {
  SCRIPTED_STATIC(Effects, GetAttributeDescListWithBroken, effectId, broken, format);
  return (effectId <= threshold ? attri_effect_helper1::GetAttributeDescListWithBorken
                                : attri_effect_helper2::GetAttributeDescListWithBorken)(effectId, broken, format);
}

Effects::Ints Effects::GetAttributeIdListByEffectList(const Ints& effectIdList) {
  SCRIPTED_STATIC(Effects, GetAttributeIdListByEffectList, effectIdList);
  // The table is chosen anew for each effect, so one list may mix ids from both tables.
  return joined(effectIdList, GetAttributeIdList);
}
Effects::Floats Effects::GetAttributeValueListByEffectList(const Ints& effectIdList) {
  SCRIPTED_STATIC(Effects, GetAttributeValueListByEffectList, effectIdList);
  return joined(effectIdList, GetAttributeValueList);
}

Effects::Lines Effects::GetAttributeDescList(const Ints& attriIdList, const Floats& attriValueList,
                                             const std::string& format, bool reverse) {
  SCRIPTED_STATIC(Effects, GetAttributeDescList, attriIdList, attriValueList, format, reverse);
  // Checked before any line is made, so the caller gets either the whole list or an error.
  if (attriIdList->size() != attriValueList->size()) throw Error("GetAttributeDescList的参数id和value数量不一致");
  const auto lines = make<List<std::string>>();
  for (size_t i = 0; i < attriIdList->size(); i++) {
    const int32_t id = (*attriIdList)[i];
    // Id 0 is an empty slot and gets no line, so the result can be shorter than the input.
    if (id == 0) continue;
    const std::string name = Battle::GetAttributeName(id), value = valueText(id, (*attriValueList)[i]);
    // reverse swaps the arguments and leaves the format alone: with {0}: {1}, a name N and the
    // value 25% give N: 25%, or 25%: N when reversed.
    lines->items.push_back(reverse ? fmt(format, value, name) : fmt(format, name, value));
  }
  return lines;
}

Effects::Lines Effects::GetAttributeDescListByEffectList(const Ints& effectIds, const std::string& format) {
  SCRIPTED_STATIC(Effects, GetAttributeDescListByEffectList, effectIds, format);
  // Values are summed as numbers before formatting, so 10 and 5 of one attribute make a single
  // line with 15.
  OrderedMap<int32_t, float> sums;
  for (size_t i = 0; i < effectIds->size(); i++) Bonuses::of((*effectIds)[i]).addTo(sums);
  return linesOf(sums, format, false);
}

Effects::Lines Effects::CombineAttributeDesc(int32_t effectId1, int32_t effectId2, const std::string& format,
                                             bool reverse) {
  SCRIPTED_STATIC(Effects, CombineAttributeDesc, effectId1, effectId2, format, reverse);
  OrderedMap<int32_t, float> sums;
  const Bonuses first = Bonuses::of(effectId1);
  // set replaces where addTo adds. If effect 1 lists an id twice, with 10 and 20, and effect 2
  // gives it 3, the sum is 23.
  for (size_t i = 0; i < first.ids->size(); i++) sums.set((*first.ids)[i], (*first.values)[i]);
  Bonuses::of(effectId2).addTo(sums);
  return linesOf(sums, format, reverse);
}

Ref<List<Ref<AttriChangeInfo>>> Effects::GetAttributeChangeList(int32_t curEffectId, int32_t nextEffectId) {
  SCRIPTED_STATIC(Effects, GetAttributeChangeList, curEffectId, nextEffectId);
  const Bonuses now = Bonuses::of(curEffectId), next = Bonuses::of(nextEffectId);
  // Uneven lists are logged and give none instead of an error, so callers must check the result.
  if (!now.isEven() || !next.isEven()) {
    eng::error(now.isEven() ? "changedAttriIds属性数与属性值数量不匹配" : "curAttriIds属性数与属性值数量不匹配");
    return nullptr;
  }
  const auto lines = make<List<Ref<AttriChangeInfo>>>();
  const auto lineOf = [&](int32_t id) {
    // This is a Ref of its own, not a reference into the vector, so it stays valid when further
    // lines make the vector grow.
    const auto line = lines->items.emplace_back(make<AttriChangeInfo>());
    line->Name = Battle::GetAttributeName(id);
    return line;
  };
  const auto nextText = [&](size_t i) { return valueText((*next.ids)[i], (*next.values)[i]); };
  // Marks the attributes of the next effect that already share a line with the current one. With
  // {1: 10, 2: 20} now and {2: 25, 3: 5} next, the lines are 1 with 10 and nothing, 2 with 20 and
  // 25, then 3 with nothing and 5.
  std::vector<bool> isShown(next.ids->size());
  for (size_t i = 0; i < now.ids->size(); i++) {
    const int32_t id = (*now.ids)[i];
    const auto line = lineOf(id);
    line->CurValue = valueText(id, (*now.values)[i]);
    if (const int32_t same = ExtensionUtil::IndexOf(next.ids, id); same >= 0) {
      line->ChangedValue = nextText(same);
      isShown[same] = true;
    }
  }
  // Attributes that are new in the next effect come last, in its order, with CurValue left empty.
  for (size_t i = 0; i < isShown.size(); i++)
    if (!isShown[i]) lineOf((*next.ids)[i])->ChangedValue = nextText(i);
  return lines;
}

void Effects::RemoveSameAttribute(const Ints& attriIdList, const Ints& attriValueList, int32_t attri1, int32_t attri2) {
  SCRIPTED_STATIC(Effects, RemoveSameAttribute, attriIdList, attriValueList, attri1, attri2);
  const int32_t second = ExtensionUtil::IndexOf(attriIdList, attri2);
  // Nothing changes unless both attributes are there.
  if (second < 0 || !holds(attriIdList->items, attri1)) return;
  // The place was found before any removal, and both lists are cut at it, so they stay parallel.
  // Ids {3, 7} with values {10, 20} become {3} and {10} when 7 is the second. The caller's own
  // lists are changed.
  attriValueList->removeAt(second);
  attriIdList->removeAt(second);
}

}  // namespace GameData
