/*
 * Makes the records of an item list and shows their stacks in the cells.
 */
#include "ui/widgets/lists/ItemListGrid.h"

#include "items/BaseItemInfo.h"
#include "kernel/Method.h"

DESCRIBE(ItemListData, ItemListGrid)

Ref<ItemListData> ItemListData::GetItemListData(const Ref<BaseItemInfo>& itemInfo, int32_t context) {
  SCRIPTED_STATIC(ItemListData, GetItemListData, itemInfo, context);
  const auto data = make<ItemListData>();
  data->itemInfo = itemInfo;
  data->context = context;
  return data;
}

void ItemListGrid::Refresh() {
  const auto record = cast<ItemListData>(Data().object());
  // A record that is an ItemListData is not tried as a stack, even if its itemInfo is null.
  grid_->SetItemDataWithBaseItemInfo(record ? record->itemInfo : cast<BaseItemInfo>(Data().object()));
}
