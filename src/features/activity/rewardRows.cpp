/*
 * Draws rows of rewards and holds what several activity panels share: choosing the activity to
 * show, ordering its rewards, and scrolling to the one that is due. A row draws its items and its
 * state on Refresh, but news of its reward redraws the state alone; a press on its button goes to
 * the request that the row was built with. Effects get a test instead of a fixed value, so they
 * follow the record. The column remembers which reward it last scrolled to, and that decides
 * whether it scrolls again.
 */
#include "features/activity/rewardRows.h"

#include "events/ActivityEvents.h"
#include "features/activity/ActivityDataManager.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/topUp/ChargeDataManager.h"
#include "kernel/Method.h"
#include "tables/item/item_helper.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"

namespace ModuleActivity {

DESCRIBE(ShiningItem, ActivityRewardRow, FestivalActivityRewardItem)

void ShiningItem::Refresh() {
  const auto frame = shine_.node().parent();
  grid_->Context = panel_;
  grid_->SetItemDataWithBaseItemInfo(record() ? record()->itemInfo : nullptr);
  // getOrAdd keeps one effect on the frame however often the row is refreshed. The bound test
  // reads the record when it is called, so it answers for the record the row holds then.
  frame->getOrAdd<MaskEffectItem>()->Init(frame, bind(this, &ShiningItem::RefreshParticle), true);
}

bool ShiningItem::RefreshParticle() const {
  SCRIPTED(RefreshParticle);
  return record() && record()->fx == 1;
}

// ---- The row of a reward

void ActivityRewardRow::OnEnable() {
  listen(ActivityEvents::ACTIVITY_REWARD_UPDATE, &ActivityRewardRow::OnActivityRewardUpdate);
  keepCurrent(this, {"level"}, &ActivityRewardRow::Refresh);  // some rewards grow with it
}

void ActivityRewardRow::Refresh() {
  if (!record()) return;
  SetRewardList();
  UpdateState();
}

void ActivityRewardRow::OnActivityRewardUpdate(int32_t activityId, int32_t subId) {
  SCRIPTED(OnActivityRewardUpdate, activityId, subId);
  const auto reward = record();
  // The event reaches every enabled row, so both ids must match: rewards of other activities may
  // have the same SubId. The items stay as they are, hence UpdateState and not Refresh.
  if (reward && reward->ActivityId == activityId && reward->SubId == subId) UpdateState();
}

void ActivityRewardRow::OnDrawButtonClick() {
  SCRIPTED(OnDrawButtonClick);
  const auto reward = record();
  // request_ points to a member of the manager and is called on its single instance. A row built
  // without one does nothing here.
  if (reward && request_) (ActivityManager::Instance()->*request_)(reward->ActivityId, reward->SubId);
}

bool ActivityRewardRow::RefreshParticle() const {
  SCRIPTED(RefreshParticle);
  return record() && record()->status() == public_config::ACTIVITY_STATUS_ACCOMPLISH;
}

void ActivityRewardRow::showGlow(eng::Node& part) {
  part.getOrAdd<MaskEffectItem>()->Init(&part, bind(this, &ActivityRewardRow::RefreshParticle), true);
}

FestivalActivityRewardItem::FestivalActivityRewardItem(const Kind& kind)
    : Base(kind.request),
      panel_(kind.panel),
      _conditionText(this, kind.condition),
      state_(this, {.unfinished = kind.unfinished, .caption = kind.drawText}, &ActivityRewardRow::OnDrawButtonClick) {}

int32_t FestivalActivityRewardItem::Context() const {
  GETTER(Context);
  return panel_;
}

// Relies on a record being there, as UpdateState does. Refresh and OnActivityRewardUpdate check
// for it before they call; a new caller must do so too.
void FestivalActivityRewardItem::SetRewardList() {
  SCRIPTED(SetRewardList);
  items_.show(record()->RewardList(), Context());
}

void FestivalActivityRewardItem::UpdateState() {
  SCRIPTED(UpdateState);
  _conditionText->text(record()->Description());
  state_.show(record()->status());
}

// ---- What the panels share

Ref<Activity> activityOf(int32_t function, const std::function<bool(Activity&)>& isWanted) {
  // Kept in case no activity passes the test, so one pass is enough. It stays empty if the
  // function has no activities, and callers then get a null.
  Ref<Activity> first;
  if (const auto all = ofPlayer<ActivityDataManager>()->GetActivityDicByFunctionId(function))
    for (const auto& [id, activity] : *all) {
      if (isWanted(*activity)) return activity;
      if (!first) first = activity;
    }
  return first;
}

Ref<Activity::Rewards> dueFirst(const Ref<Activity::Rewards>& rewards) {
  // Sorts a copy of the list, so whoever else holds the original sees no change of order; the
  // rewards themselves are shared.
  const auto sorted = make<Activity::Rewards>(rewards->items);
  std::ranges::stable_sort(sorted->items, {}, [](const Ref<ActivityReward>& reward) {
    const int32_t status = reward->status();
    const bool isDue = status == public_config::ACTIVITY_STATUS_ACCOMPLISH;
    const bool isDrawn = status == public_config::ACTIVITY_STATUS_REWARD;
    // Pairs compare by group first, then by SortIndex. A drawn reward with index 1, an unfinished
    // one with 2 and a due one with 3 get (2,1), (1,2) and (0,3), and so appear in reverse: due,
    // unfinished, drawn.
    return std::pair(isDue ? 0 : isDrawn ? 2 : 1, reward->SortIndex());
  });
  return sorted;
}

void goToCharge() {
  if (ofPlayer<ChargeDataManager>()->CheckChargeOpen(true)) GameData::navigate(FunctionIdEnum::Charge);
}

DiamondLine::DiamondLine(ChildOrigin row, std::string_view text, std::string_view icon)
    : text_(row, text), icon_(row, icon), after_(row, "Label_txtkelingqu", 13132) {}

void DiamondLine::show(const std::string& text) const {
  constexpr int32_t kDiamonds = 2;
  text_->text(text);
  icon_->SetIcon(GameData::item_helper::GetIcon(kDiamonds));
  eng::Rectangle &icon = icon_.node().makeRect(), &after = after_.node().makeRect();
  // Needs the new text in place, as its width sets the icon's x, and the caption then builds on
  // the icon's new x. With the text at 10 and 80 wide, the icon goes to 90; if that is 30 wide,
  // the caption goes to 120.
  icon.at({text_.node().makeRect().at().x + text_->naturalWidth(), icon.at().y});
  after.at({icon.at().x + icon.width(), after.at().y});
}

std::optional<int32_t> RewardColumn::firstDue(const Activity::Rewards& rewards) {
  const auto due = std::ranges::find_if(rewards.items, &ActivityReward::IsNotice);
  return due == rewards.items.end() ? std::nullopt : std::optional(int32_t(due - rewards.items.begin()));
}

void RewardColumn::jumpToDue(const Activity::Rewards& rewards) {
  const auto due = firstDue(rewards);
  // The exchange stores the new value even when nothing is due. If 4 is due, the first call
  // scrolls and the second does not; once 6 is due it scrolls again, and so does 4 if nothing was
  // due in between.
  if (std::exchange(shownDue_, due) != due && due) scroll_->JumpToSelectedIndex(*due - 1);  // with the row above it
}

void RewardColumn::clear() {
  list_->RemoveAll();
  // Otherwise a reward due at the same index in the next list would count as shown, and jumpToDue
  // would not scroll to it.
  shownDue_.reset();
}

void RewardColumn::prepare() const {
  scroll_->ScrollRect()->movement = KScrollRect::Movement::Clamped;
  list_->SetColumns(grid_.columns);
  list_->SetGap(grid_.gapBelow, grid_.gapBeside);
}

}  // namespace ModuleActivity
