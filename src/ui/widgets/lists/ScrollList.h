#pragma once
#include "ui/kit/lists/KList.h"

class ScrollListItem : public KListItemBase {
  CLASS(ScrollListItem, KListItemBase);
};

// A column of a fixed number of copies of its child "Container_template". It shows the last records, or after
// SetType(false) the first ones. What drags and clicks do is for the scripts to supply.
class ScrollList : public KContainer {
  CLASS(ScrollList, KContainer);
  FIELD(0, std::vector<Handle<ScrollListItem>>, ItemList);
  FIELD(0, int32_t, poolCount, 15);
  FIELD(0, bool, isItemAddRenderingAgent);
  FIELD(0, int32_t, TopToDownGap);
  FIELD(0, Vec2, _itemSize);
  FIELD(0, Vec2, _centerPos);  // where the template stood
  FIELD(0, Ref<AnyList>, _dataList);
  FIELD(0, int32_t, _currentSelectedIndex);

  template<class Item, class Records> void SetDataList(const Records& dataList) {
    SetDataListByType(&Item::classType(), boxRecords(dataList));
  }
  virtual void SetDataListByType(const Type* itemType, const Ref<AnyList>& dataList);
  virtual void SetPadding(int32_t top, int32_t right, int32_t bottom, int32_t left);
  const KList::KListPadding& Padding() const { return padding_; }
  virtual void SetGap(int32_t topToDownGap);
  virtual void SetType(bool isMax);
  virtual void AddItemAt(const Type* itemType, int32_t index);
  void InitItemSize();
  virtual void UpdateItemListLayout();
  virtual Vec2 CalculateItemPosition(int32_t index, eng::Node* itemRect);

  void OnCreate() override;
  void drag(eng::PointerEvent& event) override { OnDrag(&event); }
  void endDrag(eng::PointerEvent& event) override { OnEndDrag(&event); }

 private:
  void OnDrag(eng::PointerEvent* eventData);
  void OnEndDrag(eng::PointerEvent* eventData);
  void OnItemClicked(KListItemBase* item, int32_t index);

  Child<eng::Node> template_{this, "Container_template"};
  KList::KListPadding padding_;
  bool isMax_ = true;
};
