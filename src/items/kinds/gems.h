#pragma once
#include "items/BaseItemInfo.h"
#include "tables/item/itemTables.h"

// A gem, which is inlaid into equipment. It has a row in item_gem and one in item_common.
class GemData : public BaseItemData {
  CLASS(GemData, BaseItemData);
  explicit GemData(int32_t id) : BaseItemData(id) {}
  std::string Name() const override;
  int32_t Type() const override;
  int32_t Icon() const override;
  int32_t Quality() const override;
  std::string Description() const override;
  std::string Story() const override;
  // The description names its effects, the story the parts that take it.
  std::string GetDesc(int32_t field) const override;
  std::string Channel() const override;
  ItemPrice BuyPrice() const override;
  int64_t StackCount() const override;  // always 1
  void StackCount(int64_t value) override;
  int64_t MaxStackCount() const override;
  int32_t UsageLevelRequired() const override;
  bool CanInlay() const override;
  bool IsBind() const override;
  bool IsForbid() const override;
  Ref<List<std::string>> GetEffectList() const;
  std::string GetInlayParts() const;

  // All of these are none; the last two are for the scripts to replace.
  ItemPrice SellPrice() const override;
  Ref<IntIntDictionary> UseLimit() const override;
  Ref<IntIntDictionary> UseEffect() const override;
  Ref<IntIntDictionary> UpgradeNeedMaterialNum() const;
  Ref<IntIntDictionary> DecomposeMaterialValue() const;

 private:
  Ref<GameData::item_gem> gemRow() const;
  Ref<GameData::item_common> commonRow() const;
  mutable Ref<GameData::item_gem> gemRow_;
};

// A stack of gems.
class GemItemInfo : public BaseItemInfo {
  CLASS(GemItemInfo, BaseItemInfo);
  explicit GemItemInfo(const Ref<PbCellItem>& cellItem) : BaseItemInfo(cellItem) {}
  Ref<BaseItemData> CreateItemData() override;
  int32_t SubType() const;  // the type of gem
  int32_t Level() const;
  Ref<List<std::string>> effectList() const;

 private:
  Ref<GameData::item_gem> gemRow() const;
};
