#pragma once
#include "items/kinds/EquipItemInfo.h"

// What the tooltip of an item is opened with.
class ItemToolTipsDataWrapper : public Object {
  CLASS(ItemToolTipsDataWrapper, Object);
  FIELD(0, Ref<::BaseItemInfo>, BaseItemInfo);
  FIELD(0, int32_t, Context);  // the panel that opens it
  FIELD(0, int32_t, fixedBound, FixedBound::Default);
  FIELD(0, float, position);
  FIELD(0, Value, Param);
};

class EquipToolTipsDataWrapper : public ItemToolTipsDataWrapper {
  CLASS(EquipToolTipsDataWrapper, ItemToolTipsDataWrapper);
  FIELD(0, int32_t, EquipTipShowType);
  explicit EquipToolTipsDataWrapper(const Ref<::BaseItemInfo>& baseItemInfo, int32_t equipState = 0,
                                    int32_t context = 0, const Value& param = {});
  explicit EquipToolTipsDataWrapper(int32_t itemId, int32_t itemCount = 0, int32_t context = 0,
                                    const Value& param = {});
  explicit EquipToolTipsDataWrapper(const Ref<BaseItemData>& baseItemData, int32_t context = 0,
                                    const Value& param = {});
  Ref<::EquipItemInfo> EquipItemInfo() const;  // none for another stack
};
