#pragma once
#include "items/BaseItemInfo.h"
#include "tables/growth/mythBeastTables.h"

// What a myth beast wears, out of the table mith_animals_equip. Only stacks have this kind.
class MythEquipData : public BaseItemData {
  CLASS(MythEquipData, BaseItemData);
  explicit MythEquipData(int32_t id) : BaseItemData(id) { stackCount_ = 1; }
  Ref<GameData::mith_animals_equip> BaseConfig() const;

  std::string Name() const override;
  int32_t Type() const override;
  int32_t SubType() const override;  // the part of the beast
  int32_t Icon() const override;
  int32_t Quality() const override;
  int32_t StarLevel() const override;
  std::string Description() const override;
  std::string Story() const override;
  std::string GetDesc(int32_t field) const override;
  ItemPrice SellPrice() const override;
  ItemPrice BuyPrice() const override;  // none, like the next
  Ref<IntIntDictionary> UseLimit() const override;
  int64_t MaxStackCount() const override;
  int32_t UsageLevelRequired() const override;
  bool IsBind() const override;
  bool IsForbid() const override;

  int32_t Level() const;
  int32_t BaseAttrId() const;
  int32_t RareAttrId() const;
  Ref<List<int32_t>> GetBasisAttributeIdList() const;
  Ref<List<float>> GetBasisAttributeValueList() const;
  Ref<List<int32_t>> ClientRarityAttributeIdList() const;
  Ref<List<float>> ClientRarityAttributeValueList() const;

 private:
  mutable Ref<GameData::mith_animals_equip> _baseConfig;
};

// An owned piece for a myth beast.
class MythEquipItemInfo : public BaseItemInfo {
  CLASS(MythEquipItemInfo, BaseItemInfo);
  explicit MythEquipItemInfo(const Ref<PbCellItem>& cellItem) : BaseItemInfo(cellItem) {}
  Ref<BaseItemData> CreateItemData() override;
  bool IsForbid() const override;  // its last second has passed
  int64_t Score() const;           // the fight force of its base attributes

  // Of its kind.
  int32_t SubType() const;
  int32_t UsageLevelRequired() const;
  std::string PartName() const;
  int32_t Level() const;
  int32_t BaseAtrrEffectId() const;
  int32_t RareAtrrEffectId() const;
  Ref<List<int32_t>> GetBasisPropertyIdList() const;
  Ref<List<float>> GetBasisPropertyValueList() const;
  Ref<List<int32_t>> GetRarePropertyIdList() const;
  Ref<List<float>> GetRarePropertyValueList() const;
};
