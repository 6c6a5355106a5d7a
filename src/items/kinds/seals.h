#pragma once
#include "items/BaseItemInfo.h"
#include "tables/item/itemTables.h"

// A kind of seal, out of the table item_shengyin. A season gives it another name and icon.
class SealData : public BaseItemData {
  CLASS(SealData, BaseItemData);
  explicit SealData(int32_t id) : BaseItemData(id) {}
  Ref<GameData::item_shengyin> baseConfig() const;

  std::string Name() const override;
  int32_t Icon() const override;
  int32_t Type() const override;
  int32_t SubType() const override;  // its slot
  int32_t Quality() const override;
  ItemPrice SellPrice() const override;
  ItemPrice BuyPrice() const override;  // none, like the next two
  Ref<IntIntDictionary> UseLimit() const override;
  Ref<IntIntDictionary> UseEffect() const override;
  int64_t StackCount() const override;  // always 1
  void StackCount(int64_t value) override;
  int64_t MaxStackCount() const override;
  int32_t UsageLevelRequired() const override;
  bool IsBind() const override;
  bool IsForbid() const override;

  int32_t Stairs() const;
  int32_t BasisPropertyEffectId() const;
  int32_t SeniorPropertyEffectId() const;
  int32_t SpecialPropertyEffectId() const;
  int32_t SuitId() const;
  int32_t StrengthenMax() const;
  int32_t ResolveGetSoul() const;

 private:
  Ref<GameData::item_shengyin_extent> seasonRow() const;
  mutable Ref<GameData::item_shengyin> _baseConfig;
};

// An owned seal.
class SealItemInfo : public BaseItemInfo {
  CLASS(SealItemInfo, BaseItemInfo);
  explicit SealItemInfo(const Ref<PbCellItem>& cellItem) : BaseItemInfo(cellItem) {}
  Ref<BaseItemData> CreateItemData() override;
  int32_t StrengthenLevel() const;
  std::string StrengthenLevelText() const;  // "+0" too
  int64_t Score() const;                    // the fight force of its base attributes
  int64_t SynthesizedScore() const;         // with its strengthening

  // Of its kind.
  int32_t SubType() const;
  int32_t UsageLevelRequired() const;
  int32_t Stairs() const;
  int32_t BasisPropertyEffectId() const;
  int32_t SeniorPropertyEffectId() const;
  int32_t SpecialPropertyEffectId() const;
  int32_t SuitId() const;
  int32_t StrengthenMax() const;
  int32_t ResolveGetSoul() const;

 private:
  mutable int64_t _score = -1;  // not computed yet
};
