#pragma once
#include "tables/growth/sealTables.h"

// An unknown id is told on the console and answers 0, the empty text or none.
namespace GameData {

class shengyin_reinforced_helper : public Object {
  CLASS(shengyin_reinforced_helper, Object);
  using Levels = ById<Ref<shengyin_reinforced>>;
  STATIC_FIELD(Ref<ById<Ref<Levels>>>, _sealTypeLevelDict);
  static Ref<shengyin_reinforced> GetCfgData(int32_t id);
  // The cost of the next level and the effect of this one. An unknown type or level is not told.
  static Ref<IntIntDictionary> GetSealIntensifyMaterial(int32_t sealType, int32_t strengthenLevel);
  static int32_t GetSealIntensifyEffectId(int32_t sealType, int32_t strengthenLevel);

 private:
  static void InitSealTypeLevelDict();
  static Ref<shengyin_reinforced> rowAt(int32_t sealType, int32_t strengthenLevel);
};

class shengyin_soul_helper : public Object {
  CLASS(shengyin_soul_helper, Object);
  STATIC_FIELD(RowList<shengyin_soul>, _soulList);
  static Ref<shengyin_soul> GetCfgData(int32_t id);
  static RowList<shengyin_soul> GetSoulList();
  static int32_t GetCurLevelCanUseMaxSoulNum(int32_t soulId);
  static int32_t GetAddUseSoulNumLevel(int32_t soulId);  // the player's next level that allows more; 0: none will
};

// A suit without a name is called by its id. Some have another name in a season.
class shengyin_suit_helper : public Object {
  CLASS(shengyin_suit_helper, Object);
  static Ref<shengyin_suit> GetCfgData(int32_t id);
  static int32_t GetSuitNum(int32_t id);
  static std::string GetSuitNameById(int32_t id);
  static std::string GetColorSuitNameById(int32_t id);
  static std::string GetSuitName(const Ref<List<int32_t>>& nameList, int32_t suitId);  // knows no season
  static std::string GetColorSuitName(const Ref<List<int32_t>>& nameList, int32_t suitId, int32_t nameColor);
};

}  // namespace GameData
