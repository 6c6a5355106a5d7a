#pragma once
#include "tables/cells.h"

// What can be said about an item without owning it.
class BaseItemData : public Object {
  CLASS(BaseItemData, Object);
  FIELD(0, int32_t, Id);
  FIELD(0, int64_t, StackCount);  // the count to show with it

  int32_t Type() const, Icon() const, Quality() const, StarLevel() const;
  bool IsBind() const { return true; }
  bool IsForbid() const;
  virtual int32_t SubType() const;
  virtual Ref<IntIntDictionary> UseEffect() const;
};

// An item of the table item_common.
class ItemData : public BaseItemData {
  CLASS(ItemData, BaseItemData);
  Ref<IntIntDictionary> UseEffect() const override;
};

class EquipData : public BaseItemData {
  CLASS(EquipData, BaseItemData);
  int32_t SubType() const override;
};

class ItemDataCreator : public Object {
  CLASS(ItemDataCreator, Object);
  static Ref<BaseItemData> Create(int32_t id);
};
