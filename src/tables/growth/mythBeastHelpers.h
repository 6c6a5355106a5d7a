#pragma once
#include "tables/growth/mythBeastTables.h"

class BaseItemInfo;
class MythEquipItemInfo;

namespace GameData {

// An unknown beast is logged: GetConfig gives none, and all other questions throw.
class mith_animals_helper : public Object {
  CLASS(mith_animals_helper, Object);
  STATIC_FIELD(RowList<mith_animals>, _animalList);
  static Ref<mith_animals> GetConfig(int32_t id);
  static RowList<mith_animals> GetMythAnimalList();
  int32_t GetIcon(int32_t id) const;
  static std::string GetAnimalName(int32_t id);
  static int32_t GetAnimalBaseEffectId(int32_t id);
  static int32_t GetAnimalRareEffectId(int32_t id);

  // The lowest quality that a beast wears on each part. A part that it doesn't name is shown with the quality of its
  // first one, but takes any piece.
  static Ref<ById<int32_t>> GetMythEquipQualityRequireDict(int32_t id);
  static int32_t GetRequireQuality(int32_t id, int32_t part_id);
  static bool CheckEquipQuality(const Ref<MythEquipItemInfo>& equipItem, int32_t animal_id);
};

class mith_animals_equip_helper : public Object {
  CLASS(mith_animals_equip_helper, Object);
  STATIC_FIELD(Ref<ById<Ref<BaseItemInfo>>>, mythEquipItemDic);
  STATIC_FIELD(RowList<mith_animals_equip>, partOneList);
  STATIC_FIELD(int32_t, maxLevel);
  static Ref<mith_animals_equip> GetCfgData(int32_t id);  // may be none
  static std::string GetMythEquipName(int32_t id);        // without a name or a row: the id

  // An empty stack to show, which everybody shares. Without a row both throw.
  static Ref<BaseItemInfo> GetMythEquipItemInfoById(int32_t id);
  static Ref<BaseItemInfo> GetMythEquipItemInfo(const Ref<mith_animals_equip>& cfg);

  // Casting shows its result as the piece for the first part.
  static RowList<mith_animals_equip> PartOneList();
  static int32_t GetMaxLevel();                   // of all parts
  static int32_t GetResultItemId(int32_t level);  // 0 when there is none
};

}  // namespace GameData
