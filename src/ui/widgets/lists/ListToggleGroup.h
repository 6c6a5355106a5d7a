#pragma once
#include "engine/ui/ToggleGroup.h"
#include "ui/kit/KToggle.h"
#include "ui/kit/lists/KList.h"

// An item of a ListToggleGroup. Its class sets the toggle in OnCreate; else it is the first one in the item.
class ListToggleItem : public KListItemBase {
  CLASS(ListToggleItem, KListItemBase);
  FIELD(0, Handle<KToggle>, m_toggle);
  Found<KToggle> toggle();
};

// Makes tabs of the items of the list on its node. The chosen index outlasts new records. Its event tells of a toggle
// that was turned on, not of an index that was set.
//   View<ListToggleGroup> kinds_{this, "List_kinds", &TitleView::OnKind};
//   kinds_->SetDataList<KindItem>(kinds);
class ListToggleGroup : public KContainer {
  CLASS(ListToggleGroup, KContainer);
  static constexpr std::string_view kRole = KList::kRole;
  KComponentEvent<ListToggleGroup*, int32_t> onSelectedIndexChanged;
  void react(Callback<void(ListToggleGroup*, int32_t index)> onSelected);

  template<class Item, class Records> void SetDataList(const Records& dataList) {
    SetDataListByType(&Item::classType(), boxRecords(dataList));
  }
  void SetDataListByType(const Type* itemType, const Ref<AnyList>& dataList);
  int32_t SelectIndex() const;  // -1: none
  void SelectIndex(int32_t value);
  void SetDefaultToggleOff();  // new records turn none on, and the player may turn all off

  void SetDirection(KList::KListDirection direction, int32_t leftToRightCount, int32_t topToDownCount);
  void SetGap(int32_t topToDownGap, int32_t leftToRightGap);
  void SetPadding(int32_t top, int32_t right, int32_t bottom, int32_t left);
  void DoLayout();
  std::vector<Handle<KListItemBase>> ItemList() const;
  std::vector<Handle<KToggle>> GetToggleList() const;
  void RegisterToggle(ListToggleItem* item);
  void UpdateSelectIndex();
  void TriggerChangeEvent();

 private:
  eng::ToggleGroup& group() const { return *node().getOrAdd<eng::ToggleGroup>(); }
  bool hasToggle(int32_t index) const { return size_t(index) < toggles_.size(); }
  void onToggled(bool isOn);

  Child<KList> list_{this, ""};
  std::vector<Handle<KToggle>> toggles_;
  int32_t selectedIndex_ = -1;
  bool defaultToggleOn_ = true;
};

// Toggles on an ellipse; the scripts place them.
class ScrollToggleGroup : public eng::Component {
  CLASS(ScrollToggleGroup, eng::Component);
  STATIC_FIELD(float, shortRadius, 14400);  // squared
  void UpdatePosition();
  float GetX(float y) const;  // at a height from -1 to 1
};
