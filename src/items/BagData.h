#pragma once
#include "items/itemCreators.h"
#include "kernel/Callback.h"

// One of the player's bags: its stacks by their cells, in the order in which they came. A cell whose stack can't be
// made costs a line in the log; it counts in GetAllItemCount, and is empty to everything else. All lists are new.
class BagData : public Object {
  CLASS(BagData, Object);
  using Selector = Callback<bool(Ref<BaseItemInfo>)>;
  FIELD(0, bool, hasInitial);  // the first snapshot has come
  explicit BagData(int32_t bagType = BagType::Undefined) : bagType_(bagType) {}

  // A cell that comes twice throws, and those before it stay.
  void Fill(const Ref<PbPkgData>& data);
  void FillByLua(const Ref<PbPkgData>& data);                                              // tells nobody
  void UpdateItem(const Ref<PbCellOption>& pbCellOption, int32_t& oldId, int32_t& newId);  // 0: no item
  void UpdateItemByLua(const Ref<PbCellOption>& pbCellOption);
  void ClearItemInfoDict();

  Ref<BaseItemInfo> GetItemInfo(int32_t position) const;
  Ref<BaseItemInfo> GetItemInfoByItemId(int32_t itemId) const;  // the first one
  Ref<ById<Ref<BaseItemInfo>>> GetAllItemInfo() const;
  ItemStacks GetAllItemList() const;
  ItemStacks GetAllItemInfoList() const;
  ItemStacks GetItemInfoListBySecector(const Selector& selector) const;
  ItemStacks GetItemInfoList(int32_t itemId) const;  // those that may be spent as free material
  ItemStacks GetTypeItemInfo(int32_t itemType) const;
  ItemStacks GetTypeItemInfoByItemTypeSet(const std::vector<int32_t>& itemType) const;
  ItemStacks GetSubTypeItems(int32_t subType) const;
  ItemStacks GetSubTypeItemsBySubTypes(const std::vector<int32_t>& subTypes) const;  // none, or a 0, stands for all
  bool HasSubTypeItems(int32_t subType) const;

  int32_t GetAllItemCount() const;  // of occupied cells
  int64_t GetItemNum(int32_t itemId) const;
  int64_t GetNoBindItemNum(int32_t itemId) const;
  int64_t GetItemNumWithNotForbid(int32_t itemId) const;
  int64_t GetNum(int32_t itemId) const;  // of a currency: what the player has

 private:
  template<class Test> ItemStacks select(Test test) const;
  template<class Test> int64_t count(int32_t itemId, Test test) const;

  int32_t bagType_;
  OrderedMap<int32_t, Ref<BaseItemInfo>> cells_;
};

// The bags of one stay in the world.
class BagDataManager : public Object {
  CLASS(BagDataManager, Object);
  FIELD(0, Ref<List<int32_t>>, ShowRedPointPoses, make<List<int32_t>>());  // cells; for the scripts
  FIELD(0, bool, hasCheckNotice);  // the red dots of the synthesis have had their first check
  void made() override;

  void AddBagData(int32_t type);                // one that is there throws
  Ref<BagData> GetBagData(int32_t type) const;  // one that isn't throws
  Ref<BagData> GetItemBagData() const;
  Ref<BagData> GetMythEquipBagData() const;
  static int32_t MaxItemNum();

  // A bag of the local player. Before he has entered the world, or the scripts have added that bag, it is empty.
  static Ref<BagData> ofPlayer(int32_t type);

 private:
  OrderedMap<int32_t, Ref<BagData>> bags_;
};
