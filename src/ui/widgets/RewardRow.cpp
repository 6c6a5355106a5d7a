/*
 * Spreads a list of item stacks over a fixed number of cells.
 */
#include "ui/widgets/RewardRow.h"

#include "items/BaseItemInfo.h"
#include "kernel/text.h"

RewardRow::RewardRow(ChildOrigin from, int32_t cellCount) {
  for (int32_t i = 0; i < cellCount; i++) cells_.emplace_back(from, "Container_wupin" + toText(i));
}

void RewardRow::show(const Ref<List<Ref<BaseItemInfo>>>& stacks) const {
  for (size_t i = 0; i < cells_.size(); i++) {
    // With two stacks and four cells, cells 2 and 3 hide; stacks beyond the last cell are left
    // out.
    const Ref<BaseItemInfo> stack = stacks && i < stacks->size() ? (*stacks)[i] : nullptr;
    cells_[i].show(bool(stack));
    if (stack) cells_[i]->SetItemDataWithBaseItemInfo(stack.get());
  }
}
