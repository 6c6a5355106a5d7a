#pragma once
#include "tables/growth/runeTables.h"

class BaseItemInfo;

// Slots and types of runes open with the floors of the tower, here called its levels. A row that is not there is none.
namespace GameData {

class rune_data_helper : public Object {
  CLASS(rune_data_helper, Object);
  STATIC_FIELD(Ref<ById<Ref<BaseItemInfo>>>, runeItemDic);
  static Ref<rune_data> GetCfgData(int32_t id);
  static std::string GetRuneName(int32_t id);  // without a name or a row: the id
  // An empty stack to show, which everybody shares. Without a row both throw.
  static Ref<BaseItemInfo> GetRuneItemInfoById(int32_t id);
  static Ref<BaseItemInfo> GetRuneItemInfo(const Ref<rune_data>& cfg);
};

class rune_slot_helper : public Object {
  CLASS(rune_slot_helper, Object);
  STATIC_FIELD(Ref<ById<Ref<rune_slot>>>, _towerLevelDict);
  static Ref<rune_slot> GetCfgData(int32_t id);
  static Ref<rune_slot> GetNearRuneSlot(int32_t towerLevel);  // the next to open above it

 private:
  static void InitTowerLevelDict();
};

class rune_unlock_helper : public Object {
  CLASS(rune_unlock_helper, Object);
  STATIC_FIELD(Ref<ById<Ref<rune_unlock>>>, _towerLevelDict);
  STATIC_FIELD(Ref<ById<Ref<AnyList>>>, _runeSubTypeList);  // for the scripts
  static Ref<rune_unlock> GetCfgData(int32_t id);
  static Ref<rune_unlock> GetNearRuneUnlock(int32_t towerLevel);  // the next to open above it
  static RowList<rune_unlock> GetRuneTypeList();                  // by id
  static Ref<AnyList> GetRuneSubTypeList(int32_t type);           // of RuneSubTypeIdSet; none unless the scripts answer
  static int32_t GetRuneOpenTowerLevel(int32_t subType);          // 0 when no type has it

 private:
  static void InitTowerLevelDict();
};

class rune_shop_helper : public Object {
  CLASS(rune_shop_helper, Object);
  static Ref<rune_shop> GetCfgData(int32_t id);
};

}  // namespace GameData
