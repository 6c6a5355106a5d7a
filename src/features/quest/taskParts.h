#pragma once
#include "features/quest/TaskInfoData.h"
#include "items/BaseItemInfo.h"
#include "ui/kit/kit.h"
#include "ui/widgets/items/ItemGrid.h"
#include "ui/widgets/items/RewardRow.h"

// What the views of tasks share.
namespace ModuleTask {

using Rewards = Ref<List<Ref<BaseItemInfo>>>;  // may be none

Rewards rewardsOf(const TaskInfoData& task);  // for the player's vocation

// A task's description on a backdrop that is as high as the text needs, and the rewards' block that moves with it.
class TaskDescription {
 public:
  TaskDescription(ChildOrigin around);
  void measure();  // once, while the parts are as the template has them
  void show(const TaskInfoData& task) const;
  float fit() const;  // gives how much lower than in the template the backdrop has become

 private:
  Child<eng::Text> text_;
  Child<eng::Node> backdrop_, below_;
  float firstHeight_ = 0;
  Vec2 firstPlaceBelow_;
};

}  // namespace ModuleTask
