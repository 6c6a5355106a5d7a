#pragma once
#include <deque>

#include "ui/widgets/RewardItem.h"

// A fixed number of reward cells, "Container_wupin0", "Container_wupin1" and so on, as a member of a view:
//   RewardRow rewards_{body_, 4};
//   rewards_.show(instance_reward_helper::GetRewardCap(id));
class RewardRow {
 public:
  RewardRow(ChildOrigin from, int32_t cellCount);

  // The cells show the first stacks, and those that are left over hide. None is an empty list.
  void show(const Ref<List<Ref<BaseItemInfo>>>& stacks) const;
  const View<RewardItem>& operator[](size_t index) const { return cells_.at(index); }

 private:
  std::deque<View<RewardItem>> cells_;
};
