/*
 * Fills the two views of the panel, each from the first open activity of its kind. In the view for
 * today, the selected tab decides everything: selected() turns its index into a goal, from which
 * the item list and the three buttons are drawn. Opening the view or an update of its activity
 * moves the selection to a goal that can be claimed, if there is one. The view for accumulated
 * days is simply filled anew each time it is enabled.
 */
#include "features/activity/openServer/ChargeEverydayActivityPanel.h"

#include "events/ActivityEvents.h"
#include "features/activity/ActivityDataManager.h"
#include "features/activity/openServer/OpenServerAccumulateChargePanel.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Method.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"

namespace ModuleActivity {

DESCRIBE(ChargeEverydayRewardItem, ChargeEverydayActivityView, ChargeAccumulateDayRewardItem,
         ChargeAccumulateDayActivityView, ChargeEverydayActivityPanel)

template<class Kind> static Ref<Kind> openActivityOf() {
  const int32_t function = FunctionIdEnum::ChargeEverydayActivity;
  if (const auto all = ofPlayer<ActivityDataManager>()->GetActivityDicByFunctionId(function))
    for (const auto& [id, activity] : *all)
      if (const auto found = cast<Kind>(activity); found && found->IsOpen(false)) return found;
  return nullptr;
}

void ChargeEverydayActivityPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // Set before the particle check and SetData(), so that both already find the panel marked as
  // opened.
  ofPlayer<ActivityDataManager>()->IsOpenedChargeEverydayActivityPanel = true;
  GameData::Function::CheckParticleVisible(FunctionIdEnum::ChargeEverydayActivity);
  SetData(data);
  BasePanel::OnShow(data);
}

// ---- Today

void ChargeEverydayRewardItem::Refresh() {
  _itemGrid->Context = PanelName::ChargeEverydayActivity;
  _itemGrid->SetItemDataWithBaseItemInfo(record() ? record()->itemInfo : nullptr);
  if (record() && record()->fx == 1)
    _particle->Play(true, true);
  else
    _particle->Stop();
}

void ChargeEverydayActivityView::OnEnable() {
  listen(ActivityEvents::ACTIVITY_UPDATE, &ChargeEverydayActivityView::OnActivityUpdate);
  // What a goal brings is read again when the player's level changes. This may happen without an
  // activity, which selected() allows for.
  keepCurrent(this, {"level"}, &ChargeEverydayActivityView::RefreshRewardList);
  _data = openActivityOf<ChargeEverydayActivity>();
  Refresh();
}

Ref<ChargeEverydayReward> ChargeEverydayActivityView::selected() {
  const auto goals = _data ? _data->ActivityRewardList() : nullptr;
  const int32_t index = _toggleGroup->SelectIndex();
  // The range check covers a tab without a goal and a list that has become shorter.
  return goals && index >= 0 && index < int32_t(goals->size()) ? cast<ChargeEverydayReward>((*goals)[index]) : nullptr;
}

// Selects the first goal that can be claimed and tells whether it did; otherwise the selection
// stays. With goals claimed, claimable and claimable, it selects index 1. Callers must have
// checked _data.
bool ChargeEverydayActivityView::selectDue() {
  const auto goals = _data->ActivityRewardList();
  const auto due = std::ranges::find(goals->items, public_config::ACTIVITY_STATUS_ACCOMPLISH, &ActivityReward::status);
  if (!_data->IsNotice() || due == goals->end()) return false;
  _toggleGroup->SelectIndex(int32_t(due - goals->begin()));
  return true;
}

void ChargeEverydayActivityView::Refresh() {
  SCRIPTED(Refresh);
  if (!_data) return;
  // With nothing to claim, the view opens on the last goal: index 2 of three.
  if (!selectDue()) _toggleGroup->SelectIndex(int32_t(_data->ActivityRewardList()->size()) - 1);
  RefreshRewardList();
  RefreshDrawState();
  RefreshToggles();
}

void ChargeEverydayActivityView::OnActivityUpdate(int32_t activityId) {
  SCRIPTED(OnActivityUpdate, activityId);
  if (!_data || _data->ActivityId() != activityId) return;
  // The items are filled again only if a goal was selected here. The buttons and tabs follow in
  // either case, as a claim changes them while the tab stays.
  if (selectDue()) RefreshRewardList();
  RefreshDrawState();
  RefreshToggles();
}

void ChargeEverydayActivityView::onTab() {
  RefreshRewardList();
  RefreshDrawState();
}

void ChargeEverydayActivityView::RefreshRewardList() {
  SCRIPTED(RefreshRewardList);
  constexpr int32_t kColumns = 3, kGap = 36;
  _rewardList->SetColumns(kColumns);
  _rewardList->SetGap(kGap, kGap);
  if (const auto goal = selected()) _rewardList->Refill<ChargeEverydayRewardItem>(goal->rewards());
}

void ChargeEverydayActivityView::RefreshDrawState() {
  SCRIPTED(RefreshDrawState);
  const auto goal = selected();
  // Without a goal the status is 0, and the same three comparisons decide the buttons.
  const int32_t status = goal ? goal->status() : 0;
  _chargeButton.show(status == public_config::ACTIVITY_STATUS_PROCESS);
  _drawButton.show(status == public_config::ACTIVITY_STATUS_ACCOMPLISH);
  _alreadyDrawButton.show(status == public_config::ACTIVITY_STATUS_REWARD);
}

void ChargeEverydayActivityView::RefreshToggles() {
  SCRIPTED(RefreshToggles);
  const auto goals = _data->ActivityRewardList();
  const auto& tabs = _toggleGroup->GetToggleList();
  // The tabs are fixed in the layout and the goals are not: with 5 tabs and 3 goals, the last two
  // tabs are hidden and skipped before their goal is read.
  for (size_t i = 0; i < tabs.size(); i++) {
    tabs[i]->node().active(i < goals->size());
    if (i >= goals->size()) continue;
    tabs[i]->SetLabel((*goals)[i]->Description());
    tabs[i]->SetGreenPoint((*goals)[i]->status() == public_config::ACTIVITY_STATUS_ACCOMPLISH);
  }
}

void ChargeEverydayActivityView::draw() {
  // Only sends the request; the view changes when the activity's update arrives.
  if (const auto goal = selected())
    ActivityManager::Instance()->RequestDrawChargeEverydayReward(goal->ActivityId, goal->ChargeEverydayId());
}

// ---- So many days

void ChargeAccumulateDayActivityView::RefreshRewardList() {
  SCRIPTED(RefreshRewardList);
  constexpr int32_t kGap = 5;
  _rewardList->SetGap(0, kGap);
  if (const auto activity = openActivityOf<ChargeAccumulateDayActivity>())
    _rewardList->Fill<ChargeAccumulateDayRewardItem>(activity->ActivityRewardList());
}

void ChargeAccumulateDayRewardItem::SetRewardList() {
  SCRIPTED(SetRewardList);
  const auto goal = as<ChargeAccumulateDayReward>();
  const auto items = goal ? goal->rewards() : nullptr;
  // A row has room for one item, the first. Without any, the row is left as it was.
  if (!items || items->size() == 0) return;
  _itemGrid->Context = PanelName::ChargeEverydayActivity;
  _itemGrid->SetItemDataWithBaseItemInfo((*items)[0]->itemInfo);
  _diamondText->text(goal->DiamondDescription());
  _particle->Play((*items)[0]->fx == 1, true);
}

// Needs a record, as it reads the goal's text and status without a check.
void ChargeAccumulateDayRewardItem::UpdateState() {
  SCRIPTED(UpdateState);
  _dayText->text(record()->Description());
  _noticeImage.show(record()->status() == public_config::ACTIVITY_STATUS_ACCOMPLISH);
  showDrawButton(*_drawButton, record()->status());
}

}  // namespace ModuleActivity
