#pragma once
#include <deque>

#include "items/BaseItemInfo.h"
#include "kernel/text.h"
#include "ui/widgets/items/RewardItem.h"

// A fixed number of reward cells, "Container_wupin0", "Container_wupin1" and so on, as a member of a view:
//   RewardRow rewards_{body_, 4};                of RewardItem
//   RewardRowOf<ItemGrid> rewards_{body_, 4};
//   rewards_.show(instance_reward_helper::GetRewardCap(id));
template<class Cell> class RewardRowOf {
 public:
  RewardRowOf(ChildOrigin from, int32_t cellCount) {
    for (int32_t i = 0; i < cellCount; i++) cells_.emplace_back(from, "Container_wupin" + toText(i));
  }

  // The cells show the first stacks, and those that are left over hide. None is an empty list.
  void show(const Ref<List<Ref<BaseItemInfo>>>& stacks) const {
    for (size_t i = 0; i < cells_.size(); i++) {
      const Ref<BaseItemInfo> stack = stacks && i < stacks->size() ? (*stacks)[i] : nullptr;
      cells_[i].show(bool(stack));
      if (stack) cells_[i]->SetItemDataWithBaseItemInfo(stack.get());
    }
  }
  size_t size() const { return cells_.size(); }
  const View<Cell>& operator[](size_t index) const { return cells_.at(index); }

 private:
  std::deque<View<Cell>> cells_;
};

using RewardRow = RewardRowOf<RewardItem>;
