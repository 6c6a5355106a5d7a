#pragma once
#include "items/BaseItemInfo.h"
#include "tables/item/itemTables.h"

// An item of the table item_common. Without a row there, whatever needs it throws.
class ItemData : public BaseItemData {
  CLASS(ItemData, BaseItemData);
  explicit ItemData(int32_t id) : BaseItemData(id) {}
  Ref<GameData::item_common> BaseConfig() const;

  std::string Name() const override;
  int32_t Type() const override;
  int32_t Icon() const override;
  int32_t Quality() const override;
  std::string Description() const override;
  std::string Story() const override;
  std::string GetDesc(int32_t field) const override;
  std::string AttriDescription() const override;  // its fight force and its attributes, a line each
  std::string Channel() const override;
  int32_t PreviewFunction() const override;

  ItemPrice SellPrice() const override;
  ItemPrice BuyPrice() const override;  // none unless the mall sells it
  Ref<IntIntDictionary> UseLimit() const override;
  Ref<IntIntDictionary> UseEffect() const override;
  int64_t StackCount() const override;
  void StackCount(int64_t value) override;
  int64_t MaxStackCount() const override;

  // Each of these three is 1 where the row names none.
  int32_t UsageLevelRequired() const override;
  int32_t UsageVipLevelRequired() const override;
  int32_t UsageBagCapacityRequired() const;
  int32_t UseType() const override;
  bool CanBeUsed() const override;
  bool CanBatch() const override;
  bool CanGoonUse() const override;
  bool IsBind() const override;
  bool IsForbid() const override;
  bool IsBroadcast() const override;

 private:
  static constexpr int32_t kLevel = 1, kVipLevel = 3, kBagCapacity = 16;  // conditions of a use
  int32_t useLimitOf(int32_t condition) const;
  Ref<GameData::item_common_extent> seasonRow() const;  // none outside a season

  mutable Ref<GameData::item_common> config_;
  mutable std::string attriDescription_;
};

// A stack of ordinary items.
class CommonItemInfo : public BaseItemInfo {
  CLASS(CommonItemInfo, BaseItemInfo);
  explicit CommonItemInfo(const Ref<PbCellItem>& cellItem) : BaseItemInfo(cellItem) {}
  Ref<BaseItemData> CreateItemData() override;
  Ref<GameData::item_common> BaseConfig() const;
};
