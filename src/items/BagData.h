#pragma once
#include "items/BaseItemInfo.h"
#include "items/itemTypes.h"
#include "kernel/List.h"

// One of the player's bags: its stacks by their cells.
class BagData : public Object {
  CLASS(BagData, Object);
  using Stacks = Ref<List<Ref<BaseItemInfo>>>;

  void FillByLua(const Ref<PbPkgData>& data);  // tells nobody
  Ref<BaseItemInfo> GetItemInfo(int32_t position) const { return cells_.has(position) ? cells_[position] : nullptr; }
  Stacks GetAllItemList() const;
  int64_t GetItemNum(int32_t itemId) const;
  int64_t GetNoBindItemNum(int32_t itemId) const;
  int32_t GetAllItemCount() const;

 private:
  OrderedMap<int32_t, Ref<BaseItemInfo>> cells_;
};

class BagDataManager : public Object {
  CLASS(BagDataManager, Object);
  void AddBagData(int32_t type);
  Ref<BagData> GetBagData(int32_t type) const;  // one that was not added throws

  // A bag of the local player. Before he has entered the world, or the scripts have added that bag, it is empty.
  static Ref<BagData> ofPlayer(int32_t type);

 private:
  OrderedMap<int32_t, Ref<BagData>> bags_;
};
