#pragma once
#include "items/BaseItemData.h"
#include "protocol/items.h"

// A stack of items as the server tells it.
class BaseItemInfo : public Object {
  CLASS(BaseItemInfo, Object);
  FIELD(0, Ref<PbCellItem>, CellItem);
  FIELD(0, Ref<BaseItemData>, ItemData);

  int32_t Id() const { return int32_t(CellItem->item_data->item_id); }
  bool IsBind() const { return CellItem->item_data->is_bind == 1; }
  int32_t Type() const;  // a BagItemType
  int32_t GridPosition() const { return int32_t(CellItem->cell_idx); }
  std::string Name() const;
  int32_t Icon() const { return ItemData->Icon(); }
  int32_t StarLevel() const { return ItemData->StarLevel(); }
  bool IsForbid() const { return ItemData->IsForbid(); }
  int32_t Quality() const;
  int64_t StackCount() const;  // experience and gold that grow with the level: what they are worth to the player
  Ref<IntIntDictionary> UseEffect() const { return ItemData->UseEffect(); }
};

class EquipItemInfo : public BaseItemInfo {
  CLASS(EquipItemInfo, BaseItemInfo);
  int32_t SubType() const { return ItemData->SubType(); }
  int32_t StarLevel() const;
  int32_t Stairs() const;
  int32_t SuitId() const;  // 0: of no suit
  // Both are 0 until its soul is cast.
  int32_t SoulStair() const { return IsSoulOpen() ? int32_t(CellItem->item_data->cast_soul->cur_stair) : 0; }
  int32_t SoulLevel() const { return IsSoulOpen() ? int32_t(CellItem->item_data->cast_soul->cur_level) : 0; }
  bool IsSoulOpen() const;
};

// Equipment of a myth beast.
class MythEquipItemInfo : public BaseItemInfo {
  CLASS(MythEquipItemInfo, BaseItemInfo);
  int32_t SubType() const;  // the part that wears it
};

class ItemInfoCreator : public Object {
  CLASS(ItemInfoCreator, Object);
  static Ref<BaseItemInfo> CreateItemInfoByPbCellItem(const Ref<PbCellItem>& cellItem);  // none for an empty cell
  static Ref<BaseItemInfo> CreateItemInfoByPbItem(const Ref<PbItem>& pbItem);
  static Ref<BaseItemInfo> CreateItemInfo(int32_t itemId, int64_t count);
  static Ref<BaseItemInfo> CreateItemInfoWithCount(int32_t itemId, int64_t count, int32_t level);
};
