#include "features/quest/TaskRewardTipsPanel.h"

#include "core/ExtensionUtil.h"
#include "kernel/Method.h"
#include "tables/item/item_reward_helper.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleTask {

DESCRIBE(TaskRewardTipsPanel)

void TaskRewardTipsPanel::OnCreate() {
  for (int32_t i = 0; i < int32_t(_rewardCont->childCount()); i++)
    _itmeList.push_back(AddChildComponent<ItemGrid>(fmt("{0}/Container_wupin{1}", _rewardCont.path(), i)));
  _posRewardOrignal = _rewardCont->makeRect().at();
  if (_itmeList.size() > 1) _width = _itmeList[1]->node().makeRect().at().x - _itmeList[0]->node().makeRect().at().x;
}

void TaskRewardTipsPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  _data = data.is<PbTaskExtraRewardInfo>() ? data.to<Ref<PbTaskExtraRewardInfo>>() : nullptr;
  if (!_data) return;
  RefreshContent();
  BasePanel::OnShow(data);
}

void TaskRewardTipsPanel::OnClose() {
  SCRIPTED(OnClose);
  _seconds = 0;
  BasePanel::OnClose();
}

void TaskRewardTipsPanel::RefreshContent() {
  SCRIPTED(RefreshContent);
  switch (_data->task_type) {
    case TaskType::Bounty: RefreshMoneyRewardTask(); break;
    case TaskType::Alliance: RefreshAllianceTask(); break;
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
  const size_t missing = count > 0 && count < kFullRow ? kFullRow - count : 0;
  _rewardCont->makeRect().at(_posRewardOrignal + Vec2(float(missing) * _width / 2, 0));
  showRewards(_itmeList, rewards);
}

// ---- the count-down

void TaskRewardTipsPanel::ConfrimBtnCountDown() {
  SCRIPTED(ConfrimBtnCountDown);
  if (_seconds > 0) return;
  showSeconds(10);
  startTimer(1000, 1000, &TaskRewardTipsPanel::OnTimer);
}

void TaskRewardTipsPanel::OnTimer() {
  SCRIPTED(OnTimer);
  showSeconds(_seconds - 1);
  if (_seconds < 1) DeleteTimer();
}

void TaskRewardTipsPanel::showSeconds(int32_t seconds) {
  constexpr int32_t kConfirmText = 53740;
  _seconds = seconds;
  _confirmTxt->text(ExtensionUtil::ToLanguage(kConfirmText, seconds));
}

void TaskRewardTipsPanel::DeleteTimer() {
  SCRIPTED(DeleteTimer);
  stopTimer(&TaskRewardTipsPanel::OnTimer);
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
