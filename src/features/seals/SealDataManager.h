#pragma once
#include "items/kinds/seals.h"
#include "kernel/List.h"
#include "protocol/forge.h"
#include "tables/growth/sealTables.h"

namespace Modules::Data {

// The parts of the body that take a seal. A part is the slot of its seal, too; crystals have none.
CONSTANTS(SealType, helmet = 1, shoe = 2, trouser = 3, handguard = 4, jacket = 5, weapon = 6, earring = 7, necklace = 8,
          ring = 9, bracelet = 10, wing = 11, crystal = 12);

// One step of a suit: what so many of its pieces give.
class SuitAttrData : public Object {
  CLASS(SuitAttrData, Object);
  SuitAttrData() = default;
  SuitAttrData(int32_t suitNum, int32_t suitEffectId);
  FIELD(0, int32_t, suitNum);
  FIELD(0, int64_t, Score);
  FIELD(0, Ref<List<std::string>>, attrDes);
  FIELD(0, int32_t, suitEffectId);
};

// An attribute that many seals add to.
class SealAttrData : public Object {
  CLASS(SealAttrData, Object);
  SealAttrData() = default;
  SealAttrData(int32_t attrId, float attrValue);
  FIELD(0, int32_t, attrId);
  FIELD(0, float, attrValue);
  FIELD(0, std::string, name);
  std::string attrValueStr() const;
};

// The player's seal suits and divine souls. The seals themselves lie in two bags: those that he owns, and those worn.
class SealDataManager : public Object {
  CLASS(SealDataManager, Object);
  CONSTANT(int32_t, MAX_SEAL_GRID_COUNT, 90);
  CONSTANT(int32_t, SEAL_SOUL_ID, 200);  // the item that strengthens seals
  void made() override;

  // ---- Suits
  using Steps = Ref<List<Ref<SuitAttrData>>>;
  FIELD(0, Ref<Groups<Ref<SuitAttrData>>>, suitAttrListDict, make<Groups<Ref<SuitAttrData>>>());  // most pieces first
  FIELD(0, Ref<ById<Ref<ById<Ref<SuitAttrData>>>>>, suitAttrDictDict, make<ById<Ref<ById<Ref<SuitAttrData>>>>>());
  FIELD(0, GameData::RowList<GameData::shengyin_suit>, suitCfgList, make<List<Ref<GameData::shengyin_suit>>>());
  FIELD(0, Ref<Groups<int32_t>>, suitInfoDict, make<Groups<int32_t>>());  // the steps that the player has reached
  void InitSealSuitInfo();
  void UpdateSealSuitInfo(const Ref<PbSignetSuitInfo>& soulList);
  Steps reachedSteps() const;  // of all suits

  // ---- Divine souls, by their item
  FIELD(0, Ref<ById<Ref<PbSignetSoul>>>, soulInfoDict, make<ById<Ref<PbSignetSoul>>>());
  void UpdateSealSoulInfo(const Ref<PbSignetSoulList>& soulList);

  // ---- Breaking up. Quality and stairs are the highest that may go; -1: any.
  using Filters = GameData::RowList<GameData::shengyin_filtrate>;
  FIELD(0, bool, IsAutoResolveSeal);
  Filters SealQualityFilterList() const;
  Filters SealStairsFilterList() const;
  static int32_t SealFilterSortFun(const Ref<GameData::shengyin_filtrate>& filter1,
                                   const Ref<GameData::shengyin_filtrate>& filter2);
  ItemStacks GetResolveSealList() const;
  static bool CanResolve(const Ref<BaseItemInfo>& itemInfo);  // ever
  bool CanSelectResolve(const Ref<SealItemInfo>& sealItemInfo, int32_t selectQuality, int32_t selectStairs) const;

  // ---- Red dots
  bool CheckSealNotice();
  bool CheckSealSoulNotice() const;
  bool CheckSealCrystalNotice() const;
  bool CheckSealIntensifyNotice() const;
  static bool canIntensify(const SealItemInfo& seal);  // it has a next level, and the player its price
  FIELD(0, Ref<script::ScriptTable>, luaPlayerDataManagerScript);
  FIELD(0, Ref<script::ScriptTable>, luaSealDataManagerScript);

 private:
  bool canCombineSeals() const;
};

// By the stairs, the highest first.
void sortByStairs(const ItemStacks& seals);

}  // namespace Modules::Data

using Modules::Data::SealDataManager;
