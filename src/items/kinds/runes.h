#pragma once
#include "items/BaseItemInfo.h"
#include "tables/growth/runeTables.h"

// A kind of rune, out of the table rune_data.
class RuneData : public BaseItemData {
  CLASS(RuneData, BaseItemData);
  explicit RuneData(int32_t id) : BaseItemData(id) {}
  std::string Name() const override;
  int32_t Type() const override;
  int32_t SubType() const override;
  int32_t Icon() const override;
  int32_t Quality() const override;
  std::string Description() const override;
  std::string Story() const override;
  std::string GetDesc(int32_t field) const override;
  std::string Channel() const override;
  ItemPrice SellPrice() const override;  // none
  ItemPrice BuyPrice() const override;
  Ref<IntIntDictionary> UseLimit() const override;   // none
  Ref<IntIntDictionary> UseEffect() const override;  // the attribute effect of each level
  int64_t StackCount() const override;               // always 1
  void StackCount(int64_t value) override;
  int64_t MaxStackCount() const override;
  int32_t UsageLevelRequired() const override;
  bool IsBind() const override;
  bool IsForbid() const override;
  Ref<IntIntDictionary> UpgradeNeedMaterialNum() const;  // essence by level
  Ref<IntIntDictionary> MaterialDecomposedGet() const;   // essence by level
  Ref<IntIntDictionary> ItemDecomposedGet() const;       // counts by item

 private:
  Ref<GameData::rune_data> row() const;
  mutable Ref<GameData::rune_data> row_;
};

// An owned rune with its level. It can't be made when the effect of its next level is inconsistent.
class RuneItemInfo : public BaseItemInfo {
  CLASS(RuneItemInfo, BaseItemInfo);
  // All three are empty for a level without an effect.
  FIELD(0, Ref<List<std::string>>, AttributeDescList, make<List<std::string>>());
  FIELD(0, Ref<List<int32_t>>, AttributeIdList, make<List<int32_t>>());
  FIELD(0, Ref<List<float>>, NextAttributeAddedValueList, make<List<float>>());
  explicit RuneItemInfo(const Ref<PbCellItem>& cellItem) : BaseItemInfo(cellItem) {}
  void made() override;
  Ref<BaseItemData> CreateItemData() override;
  std::string GetDesc(int32_t field) const override;  // its attributes are its description

  int32_t Level() const;
  int32_t UpgradeMaterialId() const;
  bool hasNextLevel() const;
  float UpgradeNeedMatericlNum() const;
  int32_t MaterialsDecomposedGetNum() const;
  int32_t ItemsDecomposedGetId() const;
  int32_t ItemsDecomposedGetNum() const;
  int32_t RuneShopPrior() const;
  int32_t RuneOpenTowerLevel() const;
  bool isSubTypeOwned() const;  // one of its sub-type is inlaid, and not in the selected slot

 private:
  void readAttributes();
  int32_t effectOfNextLevel() const;  // 0: it has the top one
};
