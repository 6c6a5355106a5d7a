#pragma once
#include "items/BagData.h"
#include "ui/widgets/widgets.h"

namespace ModuleBag {

inline constexpr int32_t kInventoryFunction = 1;  // the bag and the depot are its tabs

// The scrolling cells of the item bag, six in a row. It follows the bag for as long as it is shown.
class BagGridView : public KContainer {
  CLASS(BagGridView, KContainer);
  CONSTANT(int32_t, LEFT_TO_RIGHT_COUNT, 6);
  BagGridView();
  void RefreshGrid(bool isReset);                 // a reset scrolls to the top
  ItemStacks GetItemBagAllItemInfoArray() const;  // an entry for each cell, locked or not; none where it is empty
  void OnBagInit(int32_t bagType);
  void OnBagItemUpdate(int32_t bagType, uint32_t gridPosition);
  void UnlockGridNumChange();

  void OnCreate() override;
  void OnEnable() override;

 protected:
  BagGridView(int32_t bagType, const Type& cellClass, int32_t capacity)
      : bagType_(bagType), cellClass_(cellClass), capacity_(capacity) {}

 private:
  const int32_t bagType_;
  const Type& cellClass_;
  const int32_t capacity_;  // the cells that exist at a time
  View<PageableScrollView> cells_{this, ""};
};

// The two sides of the depot panel.
class DepotBagView : public BagGridView {
  CLASS(DepotBagView, BagGridView);
  DepotBagView();
};

class DepotGridView : public BagGridView {
  CLASS(DepotGridView, BagGridView);
  DepotGridView();
};

}  // namespace ModuleBag
