#pragma once
#include "tables/combat/levelTables.h"

namespace GameData {

// What each tier of a vocation brings. Of two rows for one tier the first counts.
class vocation_level_helper : public Object {
  CLASS(vocation_level_helper, Object);
  using Ints = Ref<List<int32_t>>;
  template<class V> using ByTier = Ref<ById<Ref<ById<V>>>>;  // by vocation, then by its level
  STATIC_FIELD(ByTier<Ints>, dic);
  STATIC_FIELD(ByTier<Ref<vocation_level>>, dicData);
  STATIC_FIELD(ByTier<Ref<vocation_level>>, vocationLevelDict);
  STATIC_FIELD(ByTier<Ints>, passiveSpellDic);
  STATIC_FIELD(bool, passiveSpellSeasonState);  // those are the skills of a season
  static void Init();
  static void InitData();
  static void InitVocationLeveDict();
  static void InitPassiveSpellDict();

  static Ref<vocation_level> GetInstanceCfg(int32_t id);  // may be none
  // Level 0 counts as 1. For an unknown tier the first is empty, the others none or 0.
  static Ints GetSpellList(int32_t vocation, int32_t level);
  static Ints GetCommonSpellList(int32_t vocation, int32_t level);
  static Ints GetChangeAttackSpellList(int32_t vocation, int32_t level);
  static int32_t GetActiveSpellList(int32_t vocation, int32_t level);
  // Empty for an unknown tier; the lists say what is new since the tier before.
  static std::string GetVocationName(int32_t vocation, int32_t curVocationLevel);
  static Ints GetNewOpenPassiveSpellList(int32_t vocation, int32_t curVocationLevel);
  static Ref<List<std::string>> GetAddedAttributeList(int32_t vocation, int32_t curVocationLevel);
};

// The step that leads to a level of vocation. An unknown one is empty.
class vocation_change_helper : public Object {
  CLASS(vocation_change_helper, Object);
  using Ints = Ref<List<int32_t>>;
  static Ref<vocation_change> GetConfig(int32_t vovationLevel);
  static Ints GetNewEquipNameId(int32_t vovationLevel);
  static Ints GetNewSwitchEquipId(int32_t vovationLevel);
  static Ints GetVocationChangeTask(int32_t vovationLevel);
  static int32_t GetVocationChangeCost(int32_t vovationLevel);
  static int32_t GetVocationChangeLevelLimit(int32_t vovationLevel);
};

}  // namespace GameData
