/*
 * Looks up a task's rewards and fits its description into the template. The order of calls
 * matters: measure first, then show, then fit, which needs both the stored measures and the height
 * of the new text.
 */
#include "features/quest/taskParts.h"

#include "core/ExtensionUtil.h"
#include "tables/instance/taskHelpers.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleTask {

Rewards rewardsOf(const TaskInfoData& task) {
  return GameData::task_data_helper::GetReward(task.taskData, PlayerAvatar::Player()->vocation);
}

TaskDescription::TaskDescription(ChildOrigin around)
    : text_(around, "Container_renwumiaoshu/Label_txtrenwumiaoshu"),
      backdrop_(around, "Container_renwumiaoshu/ScaleImage_sharedtanchuangerjimianbanbg"),
      below_(around, "Container_renwujiangli") {}

void TaskDescription::measure() {
  firstHeight_ = backdrop_->makeRect().height();
  firstPlaceBelow_ = below_->makeRect().at();
}

void TaskDescription::show(const TaskInfoData& task) const {
  text_->text(ExtensionUtil::ToLanguage(task.taskData->desc()));
}

float TaskDescription::fit() const {
  constexpr float kMargins = 30;
  const float height = text_->naturalHeight() + kMargins;
  backdrop_->makeRect().setHeight(height);
  // Counted from the stored place, so repeated calls do not add up. With a first height of 100 and
  // a text of 90, the backdrop gets 120, and the block moves by -20, which is also the result.
  below_->makeRect().at(firstPlaceBelow_ + Vec2(0, firstHeight_ - height));
  return firstHeight_ - height;
}

}  // namespace ModuleTask
