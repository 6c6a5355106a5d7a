#pragma once
#include "ui/kit/lists/KListItemBase.h"
#include "ui/widgets/items/ItemGrid.h"

class ItemListData : public Object {
  CLASS(ItemListData, Object);
  FIELD(0, Ref<BaseItemInfo>, itemInfo);
  FIELD(0, int32_t, context);  // free for whoever fills the list
  static Ref<ItemListData> GetItemListData(const Ref<BaseItemInfo>& itemInfo, int32_t context);
};

// The cell of a list that shows one stack. Its record is an ItemListData, or the bare stack; anything else empties it.
//   rewards_->Fill<ItemListGrid>(stacks);
class ItemListGrid : public KListItemBase {
  CLASS(ItemListGrid, KListItemBase);
  void Refresh() override;
  ItemGrid& grid() const { return *grid_; }

 private:
  View<ItemGrid> grid_{this, "Container_wupin"};
};
