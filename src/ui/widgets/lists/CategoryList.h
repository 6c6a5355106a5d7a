#pragma once
#include "engine/ui/Image.h"
#include "ui/builders/ComponentBuilder.h"
#include "ui/kit/KButton.h"
#include "ui/kit/lists/KList.h"
#include "ui/widgets/items/IconContainer.h"

class CategoryItemData : public Object {
  CLASS(CategoryItemData, Object);
  FIELD(0, std::string, name);
  FIELD(0, int32_t, iconId);
  static Ref<CategoryItemData> GetCategoryItemData(const std::string& name, int32_t iconId);
};

// A name on the drum, with its icon while it is the selected one.
class CategoryListItem : public KListItemBase {
  CLASS(CategoryListItem, KListItemBase);
  void Refresh() override;
  void SetPoint(bool isShow);  // the red dot

  void OnCreate() override;
  void ShowSelected(bool selected) override;

 private:
  Child<KButton> selected_{this, "Button_checkmark", &KListItemBase::Click},
      unselected_{this, "Button_back", &KListItemBase::Click};
  View<IconContainer> icon_{selected_, "icon"};
  Child<eng::Node> selectedDot_{selected_, "xiaodian", kOptional}, unselectedDot_{unselected_, "xiaodian", kOptional};
};

// A drum of entries on the right half of an ellipse; the one in the middle is selected. The player drags it, or taps an
// entry, which then glides there. Only that raises the event. Its node should be about as high as the screen. A
// template calls it List_categoryList, and may hold entries Container_categoryListItem, whose distance is then kept.
class CategoryList : public KList {
  CLASS(CategoryList, KList);
  CONSTANT(float, SemimajorAxisLength, 247);
  CONSTANT(float, SemiminorAxisLength, 120);
  CONSTANT(int32_t, TOTAL_FRAME, 5);  // steps of a glide for each entry
  STATIC_FIELD(float, _centerPositionX, -81);
  FIELD(0, float, gap, -72);

  using KList::SetDataList;
  void SetDataList(const std::vector<std::string>& labels, const std::vector<int32_t>& iconIds, int32_t batch);
  void SetDataList2(const Type& itemType, const Ref<AnyList>& dataList, int32_t batch) override;  // replaces
  void SetHiddenList(const std::vector<int32_t>& indexList);                                      // these take no place
  int32_t SelectedIndex() const;
  void SelectedIndex(int32_t value);
  void UpdateItemListLayout() override;

  void OnCreate() override;
  void OnDisable() override;
  void drag(eng::PointerEvent& event) override;
  void endDrag(eng::PointerEvent& event) override;

 protected:
  void OnItemClicked(KListItemBase* item, int32_t index) override;

 private:
  bool isHidden(int32_t index) const { return std::ranges::count(hidden_, index) > 0; }
  std::vector<int32_t> shownIndexes() const;
  int32_t stepsTo(int32_t index) const;  // from the selected one; below 0 for those above it
  float heightOf(int32_t index) const { return dragged_ + gap * float(stepsTo(index)); }  // above the middle
  void OnItemDrag(float delta);
  void OnItemDragEnd(bool dispatchEvent);
  void SelectedItem(int32_t index);
  void glide();
  void stopGliding();

  std::vector<int32_t> hidden_;
  int32_t selectIndex_ = -1, centreIndex_ = 0, glideTarget_ = -1, glideStepsLeft_ = 0;
  float centreY_ = 0, dragged_ = 0, glideStep_ = 0;
  bool isDragging_ = false;
};

class CategoryListBuilder : public ContainerBuilder {
 public:
  CategoryListBuilder() : ContainerBuilder(TYPE_LIST, "categoryList") {}
  void Build(eng::Node& node, bool interactable) override;
};

class CategoryListItemBuilder : public ContainerBuilder {
 public:
  static constexpr std::string_view NAME = "categoryListItem";
  CategoryListItemBuilder() : ContainerBuilder(TYPE_CONTAINER, NAME) {}
  void Build(eng::Node& node, bool interactable) override;
};
