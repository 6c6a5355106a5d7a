#pragma once
#include "items/BaseItemInfo.h"

// Both factories choose the class by the type of the item. A class of the scripts, registered for a type, wins over the
// client's own; a second one for the same type throws.

class ItemDataCreator : public Object {
  CLASS(ItemDataCreator, Object);
  static Ref<BaseItemData> Create(int32_t id);
  static void RegisterByLua(int32_t itemType, const std::string& ItemDataName);
  static std::string GetItemDataName(int32_t itemType);  // empty: none is registered
};

class ItemInfoCreator : public Object {
  CLASS(ItemInfoCreator, Object);
  // The stack keeps the record. None for an empty cell; equipment without its row throws.
  static Ref<BaseItemInfo> CreateItemInfoByPbCellItem(const Ref<PbCellItem>& cellItem);
  static Ref<BaseItemInfo> CreateItemInfoByPbItem(const Ref<PbItem>& pbItem);
  static Ref<BaseItemInfo> CreateItemInfo(int32_t itemId, int64_t count);
  static Ref<BaseItemInfo> CreateItemInfoWithGridPosition(int32_t itemId, int64_t count, int32_t gridPosition);
  static Ref<BaseItemInfo> CreateItemInfoWithCount(int32_t itemId, int64_t count, int32_t level);
  static Ref<BaseItemInfo> CreateItemInfoWithLevel(int32_t itemId, int32_t level);
  static void RegisterByLua(int32_t itemType, const std::string& itemInfoName);
  static std::string GetItemInfoName(int32_t itemType);
};
