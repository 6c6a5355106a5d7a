#include "src/ui/tips/toolTipsData.h"

#include "items/itemCreators.h"
#include "kernel/Method.h"

DESCRIBE(ItemToolTipsDataWrapper, EquipToolTipsDataWrapper)

EquipToolTipsDataWrapper::EquipToolTipsDataWrapper(const Ref<::BaseItemInfo>& baseItemInfo, int32_t equipState,
                                                   int32_t context, const Value& param)
    : EquipTipShowType(equipState) {
  BaseItemInfo = baseItemInfo;
  Context = context;
  Param = param;
}

EquipToolTipsDataWrapper::EquipToolTipsDataWrapper(int32_t itemId, int32_t itemCount, int32_t context,
                                                   const Value& param)
    : EquipToolTipsDataWrapper(ItemInfoCreator::CreateItemInfo(itemId, itemCount), 0, context, param) {}

EquipToolTipsDataWrapper::EquipToolTipsDataWrapper(const Ref<BaseItemData>& baseItemData, int32_t context,
                                                   const Value& param)
    : EquipToolTipsDataWrapper(ItemInfoCreator::CreateItemInfo(baseItemData->Id(), baseItemData->StackCount()), 0,
                               context, param) {}

Ref<EquipItemInfo> EquipToolTipsDataWrapper::EquipItemInfo() const {
  GETTER(EquipItemInfo);
  return BaseItemInfo ? cast<::EquipItemInfo>(BaseItemInfo->GetItemInfo()) : nullptr;
}
