/*
 * Lists the top-up rewards of an open activity and the time until it ends. The panel looks the
 * activity up each time it gets data and passes it to its view, which builds a row for each
 * reward. A row sets its items and its state in separate methods, so a change of status need not
 * rebuild the items. The look of the draw button is decided by one free function from the status
 * alone.
 */
#include "features/activity/openServer/OpenServerAccumulateChargePanel.h"

#include "core/ExtensionUtil.h"
#include "features/activity/ActivityDataManager.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Method.h"
#include "world/player/ofPlayer.h"

namespace ModuleActivity {

DESCRIBE(OpenServerAccumulateChargeRewardItemItem, OpenServerAccumulateChargeRewardItem, OpenServerAccumulateChargeView,
         OpenServerAccumulateChargePanel)

void OpenServerAccumulateChargePanel::OnCreate() { _panelCloseButton->setFeature(FunctionIdEnum::ChargeEntry); }

void OpenServerAccumulateChargePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void OpenServerAccumulateChargePanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const auto& activities = ofPlayer<ActivityDataManager>();
  const int32_t function = FunctionIdEnum::OpenServerAccumulateChargeActivity;
  if (const auto activity = firstOpenOf(activities->GetActivityDicByFunctionId(function)))
    _openServerAccumulateChargeView->Show(activity);
  BasePanel::SetData(data);
}

void OpenServerAccumulateChargeView::Show(const Ref<Activity>& activity) {
  SCRIPTED(Show, activity);
  ActivityView::Show(activity);
  // The activity must not be null here; SetData calls Show only after it has found one.
  rewards_.show<OpenServerAccumulateChargeRewardItem>(dueFirst(activity->ActivityRewardList()));
  end_.show(activity->EndTimeStamp());
}

void OpenServerAccumulateChargeRewardItem::SetRewardList() {
  SCRIPTED(SetRewardList);
  if (const auto goal = as<OpenServerAccumulateChargeReward>())
    items_.showAs<OpenServerAccumulateChargeRewardItemItem>(goal->Rewards());
}

void OpenServerAccumulateChargeRewardItem::UpdateState() {
  SCRIPTED(UpdateState);
  diamonds_.show(record()->Description());
  showDrawButton(*_drawButton, record()->status());
  showGlow(_drawButton.node());
}

void showDrawButton(KButton& button, int32_t status) {
  constexpr int32_t kDraw = 50006, kDrawn = 53227;
  const bool isDue = status == public_config::ACTIVITY_STATUS_ACCOMPLISH;
  // Every status except ACCOMPLISH and PROCESS counts as drawn, so a new status would get the
  // drawn label too.
  const bool isDrawn = !isDue && status != public_config::ACTIVITY_STATUS_PROCESS;
  if (const auto label = button.Label()) label->text(ExtensionUtil::ToLanguage(isDrawn ? kDrawn : kDraw));
  // PROCESS passes true and a drawn reward passes false: both look disabled, but they differ in
  // this flag.
  isDue ? button.SetButtonActive() : button.SetButtonDisable(!isDrawn);  // the server explains why not
}

}  // namespace ModuleActivity
