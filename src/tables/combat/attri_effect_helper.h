#pragma once
#include "tables/combat/attributeTables.h"

namespace GameData {

// One line of a comparison. A value that one side lacks is empty.
class AttriChangeInfo : public Object {
  CLASS(AttriChangeInfo, Object);
  FIELD(0, std::string, Name);
  FIELD(0, std::string, CurValue);
  FIELD(0, std::string, ChangedValue);
};

// The attributes of an effect with their values.
struct Bonuses {
  int32_t effectId;
  Ref<List<int32_t>> ids;
  Ref<List<float>> values;

  static Bonuses of(int32_t effectId);
  float valueOf(int32_t attributeId) const;  // 0 where it lacks the attribute
  bool isEven() const { return ids->size() == values->size(); }
  const Bonuses& checked() const;  // throws unless it is even
  void addTo(OrderedMap<int32_t, float>& sums) const;
};

// A value as players read it: a plain number would have an exponent from ten millions on.
std::string amountText(float value);
float percentOf(float rate);  // as a float, 0.3 * 100 is 30.000002

// Attribute effects and the lines that describe them: `format` gets the name as {0} and the value as {1}, or the other
// way round with `reverse`. Effect 0 and unknown ones are empty; unequal numbers of ids and values throw.
class attri_effect_helper : public Object {
  CLASS(attri_effect_helper, Object);
  using Ints = Ref<List<int32_t>>;
  using Floats = Ref<List<float>>;
  using Lines = Ref<List<std::string>>;
  CONSTANT(int32_t, threshold, 100000);  // the last id of the first table
  TEXT_CONSTANT(RATE_SUFFIX, "%");
  TEXT_CONSTANT(NONE_SUFFIX, "");

  static Ints GetAttributeIdList(int32_t effectId);
  static Floats GetAttributeValueList(int32_t effectId);
  static Ints GetAttributeIdListByEffectList(const Ints& effectIdList);  // one effect after the other
  static Floats GetAttributeValueListByEffectList(const Ints& effectIdList);

  static Lines GetAttributeDescList(int32_t effectId, const std::string& format);
  static Lines GetAttributeDescList(const Ints& attriIdList, const Floats& attriValueList, const std::string& format,
                                    bool reverse);
  static Lines GetAttributeDescListWithBroken(int32_t effectId, int32_t broken, const std::string& format);  // per cent
  // Equal attributes are added.
  static Lines GetAttributeDescListByEffectList(const Ints& effectIds, const std::string& format);
  static Lines CombineAttributeDesc(int32_t effectId1, int32_t effectId2, const std::string& format, bool reverse);
  static Ref<List<Ref<AttriChangeInfo>>> GetAttributeChangeList(int32_t curEffectId, int32_t nextEffectId);  // or none
  // Where both are there, the second goes.
  static void RemoveSameAttribute(const Ints& attriIdList, const Ints& attriValueList, int32_t attri1, int32_t attri2);
};

// The same out of one table.
template<class Row> struct EffectTable {
  using Ints = attri_effect_helper::Ints;
  using Floats = attri_effect_helper::Floats;
  using Lines = attri_effect_helper::Lines;
  static Ref<Row> GetAttriEffect(int32_t effectId);
  static Ints GetAttributeIdList(int32_t effectId);
  static Ints GetAttributeIdListByEffectList(const Ints& effectIds);
  static Floats GetAttributeValueList(int32_t effectId);
  static Floats GetAttributeValueListByEffectList(const Ints& effectIds);
  static Lines GetAttributeDescList(int32_t effectId, const std::string& format);
  static Lines GetAttributeDescListWithBorken(int32_t effectId, int32_t broken, const std::string& format);
};
class attri_effect_helper1 : public Object, public EffectTable<attri_effect> {
  CLASS(attri_effect_helper1, Object);
  CONSTANT(int32_t, BUFF_SWITCH_FLAG, 1000);
  STATIC_FIELD(int32_t, DAMAGE_LANG_ID, 4318);
};
class attri_effect_helper2 : public Object, public EffectTable<attri_effect2> {
  CLASS(attri_effect_helper2, Object);
};

}  // namespace GameData
