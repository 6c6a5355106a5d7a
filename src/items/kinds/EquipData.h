#pragma once
#include "items/BaseItemData.h"
#include "tables/item/forgeTables.h"
#include "tables/item/itemTables.h"

// A kind of equipment, out of the tables item_equipment and equip_random. Without its row there, whatever needs it
// throws. The lists that it hands out are its own: don't change them.
class EquipData : public BaseItemData {
  CLASS(EquipData, BaseItemData);
  explicit EquipData(int32_t id) : BaseItemData(id) { stackCount_ = 1; }
  Ref<GameData::item_equipment> BaseConfig() const;
  Ref<GameData::equip_random> ValueConfig() const;

  std::string Name() const override;
  int32_t Type() const override;
  int32_t SubType() const override;  // an EquipType
  int32_t Icon() const override;
  int32_t Quality() const override;
  int32_t StarLevel() const override;
  std::string Description() const override;
  std::string Story() const override;
  std::string GetDesc(int32_t field) const override;
  ItemPrice SellPrice() const override;
  ItemPrice BuyPrice() const override;
  Ref<IntIntDictionary> UseLimit() const override;  // none
  int64_t MaxStackCount() const override;
  int32_t UsageLevelRequired() const override;
  int32_t UsageVocationRequired() const;  // 0: any
  bool IsBind() const override;
  bool IsForbid() const override;  // it is for another vocation than the player's
  // What its row says. Asked as any kind, by IsBroadcast, equipment is never broadcast.
  bool isEquipBroadcast() const;

  int32_t Stairs() const;
  int32_t StrengthenMax() const;
  Ref<List<int32_t>> SlotList() const;      // for gems
  Ref<ById<int32_t>> VipSlotDic() const;    // the VIP level that opens a slot
  Ref<ById<int32_t>> SuitTypeDict() const;  // the scroll of each suit level
  int32_t MaxSuitLevel() const;

  virtual Ref<List<int32_t>> GetBasisPropertyEffectIdList() const;
  virtual Ref<List<int32_t>> GetBasisPropertyBrokenList() const;  // the per cent that a broken piece keeps
  virtual Ref<List<int32_t>> GetBasisAttributeIdList() const;
  virtual Ref<List<float>> GetBasisAttributeValueList() const;

  // The rare attributes to show for a piece that nobody owns.
  Ref<List<int32_t>> ClientRarityAttributeIdList() const;
  Ref<List<float>> ClientRarityAttributeValueList() const;
  Ref<List<int32_t>> ClientRarityAttributeQualityList() const;

 private:
  struct Preview {
    Ref<List<int32_t>> ids = make<List<int32_t>>(), qualities = make<List<int32_t>>();
    Ref<List<float>> values = make<List<float>>();
  };
  const Preview& preview() const;

  // Each is read when it is first needed.
  mutable Ref<GameData::item_equipment> baseConfig_;
  mutable Ref<GameData::equip_random> valueConfig_;
  mutable Ref<List<int32_t>> broken_, basisIds_;
  mutable Ref<List<float>> basisValues_;
  mutable Ref<ById<int32_t>> suits_;
  mutable std::optional<Preview> preview_;
};
