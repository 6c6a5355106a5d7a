#pragma once
#include "items/BaseItemInfo.h"
#include "ui/kit/lists/KScrollView.h"
#include "ui/widgets/items/ItemGrid.h"

// One stack in the grid of a StackPicker. A tap picks it, or leaves it out again.
class PickedStackItem : public ItemOf<Ref<BaseItemInfo>> {
  CLASS(PickedStackItem, KListItemBase);
  void Refresh() override;
  void ShowSelected(bool selected) override { frame_.show(selected); }

 protected:
  ItemGrid& cell();  // on "Container_wupin", else on the item itself

 private:
  Child<eng::Node> frame_{this, "ScaleImage_sharedxuanzhongkuang"};
};

// The grid in which the player picks stacks to break them up, devour or sell them together. It is a member of its view,
// which is told each change:
//   StackPicker seals_{this, "Container_yijianfenjie/ScrollView_beibao", {BagType::SealBag, .columns = 6},
//                      &SealResolveView::UpdateResolveExp};
//   seals_.show<SealResolveItem>(stacks);
//   seals_.pick([this](const Ref<BaseItemInfo>& seal) { return passesFilters(seal); });
//   seals_.update<SealResolveItem>(stacks, [](const Ref<BaseItemInfo>& seal) { return false; });
//   send(seals_.picked());
class StackPicker {
 public:
  using Stacks = std::vector<Ref<BaseItemInfo>>;
  using Test = std::function<bool(const Ref<BaseItemInfo>&)>;
  struct Grid {
    int32_t bagType;
    int32_t columns = 6;
    int32_t gapRight = 0;
    bool keepsOrder = false;  // a stack that is new in an update comes in its place, else last, where it moves no other
  };
  template<class F> StackPicker(ChildOrigin from, std::string_view path, const Grid& grid, F onChanged)
      : scroll_(from, path), list_(scroll_, "mask/content"), grid_(grid), onChanged_(reactionOf(from.view, onChanged)) {}

  // Nothing is picked at first. A `batch` is that of KList::Fill.
  template<class Item = PickedStackItem> void show(const Stacks& stacks, int32_t batch = 0) {
    prepare();
    list_->Fill<Item>(stacks, batch);
  }
  // Some time later. The stacks that are still there stay picked or left out, and their items stay, too: his finger may
  // lie on one. Of the new ones those are picked that are wanted.
  template<class Item = PickedStackItem> void update(const Stacks& stacks, const Test& isWanted) {
    update(Item::classType(), stacks, isWanted);
  }
  void pick(const Test& isWanted);  // just these
  Stacks picked() const;            // in the order of the grid; what has left the bag meanwhile is left out
  bool isEmpty() const { return list_->Count() == 0; }
  const Child<KList>& list() const { return list_; }

 private:
  void prepare();
  void update(const Type& itemType, const Stacks& stacks, const Test& isWanted);
  Ref<BaseItemInfo> present(const KListItemBase& item) const;  // its stack as it is now; none: it has left the bag
  Child<KScrollView> scroll_;
  Child<KList> list_;
  const Grid grid_;
  const Callback<void()> onChanged_;
  bool isPrepared_ = false;
};
