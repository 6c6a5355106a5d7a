#pragma once
#include "tables/combat/attributeTables.h"

namespace GameData {

// The attributes of creatures: their slots, their names, and how some are derived from others. Ids come from the server
// and may be anything: one without a row is logged and answers none, 0 or "".
class battle_attrs_config_helper : public Object {
  CLASS(battle_attrs_config_helper, Object);
  using Ints = Ref<List<int32_t>>;
  using Floats = Ref<List<float>>;

  // ---- slots. Creatures keep their values in arrays: avatars have a slot for each attribute, the extended ones last;
  // monsters have fewer.
  CONSTANT(int32_t, nullValue, -1);  // no slot
  STATIC_FIELD(Ints, attrIDArr);     // by id
  STATIC_FIELD(Ints, indexToAttrId);
  STATIC_FIELD(int32_t, AVATAR_ATTR_MAX_COUNT);
  STATIC_FIELD(int32_t, AVATAR_MAX_ATTR_ID_VALUE);
  STATIC_FIELD(Ints, monsterAttrIDAttr);
  STATIC_FIELD(Ints, indexToAttrIdMonster);
  STATIC_FIELD(int32_t, MONSTER_ATTR_MAX_COUNT);
  STATIC_FIELD(int32_t, MONSTER_MAX_ATTR_ID_VALUE);
  STATIC_FIELD(RowList<battle_attrs_config>, _attrsArr);  // by the avatars' slot
  static void InitailGlobalID2IndexArray();               // at the start, before the first creature
  static bool IsContain(int32_t attributeId, bool isMonster);
  static int32_t GetAttriIndexWithJudge(int32_t attributeId, bool isMonster);
  static int32_t GetAttriIndexDirect(int32_t attributeId, bool isMonster);
  static int32_t GetAttrIdFromIndex(int32_t index, bool isMonster, bool isPlayerAvatarPet);

  // ---- rows
  STATIC_FIELD(Ref<ById<float>>, _defaultValueDict);
  STATIC_FIELD(Ref<Groups<int32_t>>, sysAttrDict);
  static bool HasAttri(int32_t attributeId);  // only that it is no extended one
  static Ref<battle_attrs_config> GetAttri(int32_t attributeId);
  static std::string GetAttributeName(int32_t attributeId);    // for players
  static std::string GetAttributeName_S(int32_t attributeId);  // for programs
  static std::string GetAttrNameSuffix(int32_t id);            // that of its base attribute
  static bool IsAttrNameWithRate(int32_t id);
  static bool IsFloatType(int32_t id);
  static bool OnlyAvatarUse(int32_t attributeId);
  static int32_t GetAttributeTargetId(int32_t attributeId);
  static float GetDefaultVaule(int32_t attributeId);
  static Ints GetSysAttrIds(int32_t system);  // of a growth system, from 1000 on; may be none

  // ---- derived attributes
  STATIC_FIELD(Ref<Groups<int32_t>>, targetIdToIdDic);          // the sources of each
  STATIC_FIELD(Ref<Groups<int32_t>>, addRateIdToTargetIdList);  // those that depend on a rate
  STATIC_FIELD(Ints, list);
  static void Init();
  static void Calculate(int32_t id, uint32_t entityId);  // with all that it is derived from
  static int32_t GetInfluenceTargetId(int32_t id);       // where its chain of targets ends
  // What to calculate after this one has changed. The next call reuses the list, and calculating may lead to one.
  static Ints GetInfluenceAttriList(const Ref<battle_attrs_config>& cfg);

  // ---- the eight base attributes that fight power is made of
  STATIC_FIELD(std::vector<int32_t>, attrIdList, 1, 2, 3, 4, 5, 6, 7, 8);
  STATIC_FIELD(std::vector<std::string>, attrNameList, "attack", "penetration", "anti_dodge", "crit", "health",
               "defense", "dodge", "anti_crit");
  STATIC_FIELD(std::vector<std::string>, suffixList, "_atk", "_pen", "_anti_dodge", "_crit", "_hp", "_def", "_dodge",
               "_anti_crit");
  STATIC_FIELD(Ref<ById<float>>, attrValueDic);  // of the last call
  // Their values in these lists; where the lists have none of them, those of their sources. None for unequal lists.
  static Floats GetFullAttrValueList(const Ints& attriIdList, const Floats& attriValueList);
  static Floats GetFullAttrValueListByArray(const Ints& attriIdList, const Floats& attriValueList);

  // ---- only for the scripts
  STATIC_FIELD(std::vector<int32_t>, needCheckAttrIdSet, 21, 22, 23, 24, 25, 26, 27, 28, 51, 52, 53, 54, 55, 56, 57, 58,
               71, 81, 101, 111);
  STATIC_FIELD(bool, Optimized, true);
  STATIC_FIELD(int32_t, MaxCachedAttributes, 10000);
  STATIC_FIELD(Ref<List<Value>>, _hasAttriChecked);  // both begin as so many times false, with the slots
  STATIC_FIELD(Ref<List<Value>>, _hasAttri);
};

// The attributes from 10001 on.
class extend_attrs_helper : public Object {
  CLASS(extend_attrs_helper, Object);
  static bool HasAttri(int32_t attributeId);
  static Ref<extend_attrs> GetAttri(int32_t attributeId);  // may be none
  static std::string GetAttributeName_S(int32_t attributeId);
  static float GetDefaultVaule(int32_t attributeId);
};

// Either kind.
class attrs_helper : public Object {
  CLASS(attrs_helper, Object);
  static std::string GetAttrName_S(int32_t attributeId);
  static float GetDefaultVaule(int32_t attributeId);
};

}  // namespace GameData
