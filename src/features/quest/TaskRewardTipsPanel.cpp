/*
 * Shows a reward message in a pop-up that closes by itself. OnShow takes the message from the
 * panel's data, RefreshContent picks the texts by the task's type, both kinds fill the same row of
 * cells, and the count-down starts last. The timer and both buttons end in ClosePanel.
 */
#include "features/quest/TaskRewardTipsPanel.h"

#include "core/ExtensionUtil.h"
#include "kernel/Method.h"
#include "tables/item/item_reward_helper.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleTask {

DESCRIBE(TaskRewardTipsPanel)

void TaskRewardTipsPanel::OnCreate() {
  const auto& cells = cells_.emplace(_rewardCont, _rewardCont->childCount());
  // Must be read before RefreshRewardList moves the row, as each later shift starts from this
  // place.
  _posRewardOrignal = _rewardCont->makeRect().at();
  // The step is taken from the first two cells. With fewer, _width stays 0 and the row is never
  // shifted.
  if (cells.size() > 1) _width = cells[1].node().makeRect().at().x - cells[0].node().makeRect().at().x;
}

void TaskRewardTipsPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  _data = data.is<PbTaskExtraRewardInfo>() ? data.to<Ref<PbTaskExtraRewardInfo>>() : nullptr;
  // Data of another type ends here, before the content and BasePanel::OnShow.
  if (!_data) return;
  RefreshContent();
  BasePanel::OnShow(data);
}

void TaskRewardTipsPanel::OnClose() {
  SCRIPTED(OnClose);
  // The close button does not stop the clock itself, so it is stopped here.
  untilClosed_.stop();
  BasePanel::OnClose();
}

void TaskRewardTipsPanel::RefreshContent() {
  SCRIPTED(RefreshContent);
  switch (_data->task_type) {
    case TaskType::Bounty: RefreshMoneyRewardTask(); break;
    case TaskType::Alliance: RefreshAllianceTask(); break;
    // Other types only lose the reward row; the count-down still runs for them.
    default: _rewardCont.show(false);
  }
  ConfrimBtnCountDown();
}

void TaskRewardTipsPanel::RefreshMoneyRewardTask() {
  SCRIPTED(RefreshMoneyRewardTask);
  constexpr int32_t kTitle = 53731, kText = 53732;
  _titleLabel->text(ExtensionUtil::ToLanguage(kTitle));
  _bonusDesc.show(false);
  _bonusContent->text(ExtensionUtil::ToLanguage(kText));
  RefreshRewardList();
}

void TaskRewardTipsPanel::RefreshAllianceTask() {
  SCRIPTED(RefreshAllianceTask);
  constexpr int32_t kTitle = 53736, kText = 53737, kRingsText = 53738, kWeeklyText = 53739;
  _titleLabel->text(ExtensionUtil::ToLanguage(kTitle));
  _bonusDesc.show(true);
  _bonusDesc->text(ExtensionUtil::ToLanguage(kWeeklyText));
  _bonusContent->text(ExtensionUtil::ToLanguage(kText) + "\n" +
                      ExtensionUtil::ToLanguage(kRingsText, _data->circle_num));
  RefreshRewardList();
}

void TaskRewardTipsPanel::RefreshRewardList() {
  SCRIPTED(RefreshRewardList);
  using GameData::item_reward_helper;
  constexpr size_t kFullRow = 5;  // the template centres so many
  const auto row = item_reward_helper::GetItemRewardDataCfg(int32_t(_data->reward_id));
  _rewardCont.show(bool(row));
  if (!row) return;
  const Rewards rewards = item_reward_helper::GetItemInfoList(row, PlayerAvatar::Player()->vocation);
  const size_t count = rewards ? rewards->size() : 0;
  // The check on count keeps the unsigned subtraction from wrapping when there are more than five
  // rewards.
  const size_t missing = count > 0 && count < kFullRow ? kFullRow - count : 0;
  // Half a step for each missing cell keeps the row centred: 3 rewards leave 2 missing and shift
  // it by one whole step, 4 shift it by half a step. Starting from the stored place keeps the
  // shifts of several showings from adding up.
  _rewardCont->makeRect().at(_posRewardOrignal + Vec2(float(missing) * _width / 2, 0));
  cells_->show(rewards);
}

// ---- the count-down

void TaskRewardTipsPanel::ConfrimBtnCountDown() {
  SCRIPTED(ConfrimBtnCountDown);
  constexpr int32_t kSecondsShown = 10;
  // A refresh while the clock runs does not start it anew.
  if (!untilClosed_.isRunning()) untilClosed_.start(kSecondsShown, bind(this, &TaskRewardTipsPanel::OnTimer), {});
}

void TaskRewardTipsPanel::OnTimer(int32_t secondsLeft) {
  SCRIPTED(OnTimer, secondsLeft);
  constexpr int32_t kConfirmText = 53740;
  _confirmTxt->text(ExtensionUtil::ToLanguage(kConfirmText, secondsLeft));
  // The last tick still writes its text, then closes the panel.
  if (secondsLeft < 1) DeleteTimer();
}

void TaskRewardTipsPanel::DeleteTimer() {
  SCRIPTED(DeleteTimer);
  untilClosed_.stop();
  ClosePanel();
}

void TaskRewardTipsPanel::OnClickConfirmBtn() {
  SCRIPTED(OnClickConfirmBtn);
  DeleteTimer();
}

void TaskRewardTipsPanel::OnClickCloseBtn() {
  SCRIPTED(OnClickCloseBtn);
  ClosePanel();
}

}  // namespace ModuleTask
