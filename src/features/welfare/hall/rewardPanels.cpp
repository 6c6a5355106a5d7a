/*
 * Fills the sign-in tab and the level tab, keeps their cells up to date and sends the requests to
 * draw a reward. A panel hands the player's data to its lists; the Refresh of a cell paints the
 * fixed parts and ends in UpdateState, which paints what changes. Later an event brings a day or
 * an id, and the cell whose record matches repaints itself without a refill. A tap merely sends a
 * request through WelfareManager: the cell changes when an update event comes, not at the tap.
 */
#include "features/welfare/hall/rewardPanels.h"

#include "core/ExtensionUtil.h"
#include "core/public_config.h"
#include "core/time/TessikTimeUtil.h"
#include "events/SignInEvents.h"
#include "events/WelfareEvent.h"
#include "features/welfare/WelfareManager.h"
#include "kernel/Method.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

namespace ModuleWelfare {

DESCRIBE(SignInRewardItem, SignInDailyRewardItem, SignInCumulativeRewardItem, SignInPanel, LevelRewardItem,
         LevelRewardPanel)

// ---- Signing in

void SignInRewardItem::showReward(const Ref<BaseItemInfo>& stack) {
  cell_->Context = PanelName::SignIn;
  cell_->SetItemDataWithBaseItemInfo(stack);
}

// Cells are repainted in place, so both branches matter: a cell that shone a moment ago must be
// stopped once its reward is drawn.
void SignInRewardItem::showState(bool canDraw, bool isShaded, bool isDrawn) {
  drawButton_.show(canDraw);
  if (canDraw)
    shine_->Play(true, true);
  else
    shine_->Stop();
  // Neither picture is a hit target, so they don't catch the taps meant for what lies under them.
  shade_->hit = drawn_->hit = false;
  shade_.show(isShaded);
  drawn_.show(isDrawn);
}

void SignInDailyRewardItem::OnCreate() {  // its badge has a ribbon across a corner
  constexpr int32_t kSize = 16;
  vipShape_->hit = _vipText->hit = false;
  eng::Rectangle& ribbon = _vipText.node().makeRect();
  // The pivot is the centre because both the offset and the turn of 45 degrees refer to it. With
  // another pivot the text would swing away from the middle of the ribbon.
  ribbon.pivot({0.5f, 0.5f});
  ribbon.at({28, -28});
  _vipText.node().localEuler({0, 0, 45});
  _vipText->size(kSize);
}

void SignInDailyRewardItem::OnEnable() {
  listen(SignInEvents::SignInDailyRewardUpdate, &SignInDailyRewardItem::OnDayUpdate);
}
// A cell can listen before it has a record. UpdateState reads _data unchecked, so its callers test
// it first.
void SignInDailyRewardItem::OnDayUpdate(int32_t day) {
  if (_data && _data->Day() == day) UpdateState();
}

// Keeps the record under its own type as well, so that the other methods needn't cast it.
void SignInDailyRewardItem::keepRecord(const Value& data) {
  KListItemBase::keepRecord(data);
  _data = cast<SignInDailyReward>(data.object());
}

void SignInDailyRewardItem::Refresh() {
  if (!_data) return;
  showReward(_data->Reward());
  vip_.show(_data->HasVipReward());
  // Without a VIP reward the old text stays, but it is hidden along with the badge that holds it.
  if (_data->HasVipReward()) _vipText->text(_data->VipTips());
  UpdateState();
}

// The day comes from the server's time, not from the device's clock. On the 12th, an undrawn day
// 12 shines, an undrawn day 11 is shaded and can't be drawn any more, and day 13 is plain. A past
// day that was drawn has both the shade and the mark.
void SignInDailyRewardItem::UpdateState() {
  SCRIPTED(UpdateState);
  const int32_t today = TessikTimeUtil::GetServerDateTime().day();
  const bool isDrawn = _data->State() == SignInReward::kDrawn;
  showState(!isDrawn && _data->Day() == today, _data->Day() < today, isDrawn);
}

// The request names no day: the button shows on today's cell alone.
void SignInDailyRewardItem::draw() { WelfareManager::Instance()->RequestDrawSignInDaily(); }

// The first event concerns one reward, by its day. The second says that the count of signed days
// has changed, which can make several rewards due at once, so it names no day and the cells with a
// record all repaint.
void SignInCumulativeRewardItem::OnEnable() {
  listen(SignInEvents::SignInCumulativeRewardUpate, &SignInCumulativeRewardItem::OnDayUpdate);
  listen(SignInEvents::SignInCumulativeDaysUpdate, &SignInCumulativeRewardItem::OnCountUpdate);
}
void SignInCumulativeRewardItem::OnDayUpdate(int32_t day) {
  if (_data && _data->Day() == day) UpdateState();
}
void SignInCumulativeRewardItem::OnCountUpdate() {
  if (_data) UpdateState();
}

void SignInCumulativeRewardItem::keepRecord(const Value& data) {
  KListItemBase::keepRecord(data);
  _data = cast<SignInCumulativeReward>(data.object());
}

void SignInCumulativeRewardItem::Refresh() {
  if (!_data) return;
  showReward(_data->Reward());
  UpdateState();
}

// The test is "at least", so a reward isn't lost when the count passes it. For a reward of 7 days,
// a count of 5 shows it plain and a count of 9 lets it be drawn. Here the shade means drawn, not
// missed as in the daily cells.
void SignInCumulativeRewardItem::UpdateState() {
  SCRIPTED(UpdateState);
  constexpr int32_t kNeeded = 13008;
  const bool isDrawn = _data->State() == SignInReward::kDrawn;
  showState(!isDrawn && ofPlayer<SignInData>()->SignInCumulativeDays() >= _data->Day(), isDrawn, isDrawn);
  _unlockText->text(ExtensionUtil::ToLanguage(kNeeded, _data->Day()));
}

// Several of these can be due together, so the request has to say which one.
void SignInCumulativeRewardItem::draw() { WelfareManager::Instance()->RequestDrawSignInCumulative(_data->Day()); }

// The list stops dead at its ends instead of springing back.
void SignInPanel::OnCreate() { _scrollView->ScrollRect()->movement = KScrollRect::Movement::Clamped; }

void SignInPanel::OnEnable() {
  listen(SignInEvents::SignInRewardUpdate, &SignInPanel::UpdateSignInInfo);
  listen(SignInEvents::SignInCumulativeDaysUpdate, &SignInPanel::UpdateSignInCumulativeDaysCount);
}

void SignInPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  WelfareBasePanel::SetData(data);
  UpdateSignInInfo();
}

void SignInPanel::UpdateSignInInfo() {
  SCRIPTED(UpdateSignInInfo);
  // The cells are made in portions, so that opening the tab doesn't stall a frame: a month of 31
  // days takes four portions of ten.
  constexpr int32_t kDaysInFrame = 10, kRewardsInFrame = 2;
  _dailyKList->Fill<SignInDailyRewardItem>(
      ofPlayer<SignInData>()->SignInDailyRewardDicValueList(ofPlayer<SignInData>()->TotalDayNum()), kDaysInFrame);
  _cumulativeKList->Fill<SignInCumulativeRewardItem>(ofPlayer<SignInData>()->SignInCumulativeRewardDicValueList(),
                                                     kRewardsInFrame);
  // SetData comes through here too, with no count event before it, so the count is written here as
  // well.
  UpdateSignInCumulativeDaysCount();
}

void SignInPanel::UpdateSignInCumulativeDaysCount() {
  SCRIPTED(UpdateSignInCumulativeDaysCount);
  constexpr int32_t kSignedDays = 13007;
  _cumulativeDaysText->text(ExtensionUtil::ToLanguage(kSignedDays, ofPlayer<SignInData>()->SignInCumulativeDays()));
}

// ---- Levels

void LevelRewardItem::OnEnable() { listen(WelfareEvent::LEVEL_REWARD_UPDATE, &LevelRewardItem::OnRewardUpdate); }
void LevelRewardItem::OnRewardUpdate(int32_t id) {
  if (record() && record()->Id() == id) UpdateState();
}
// False without a record, since the mask effect may ask at a time when the cell has none.
bool LevelRewardItem::isDue() const {
  return record() && record()->State() == public_config::ACTIVITY_STATUS_ACCOMPLISH;
}

void LevelRewardItem::Refresh() {
  if (!record()) return;
  _rewardNameText->text(record()->Name());
  items_.show(record()->Rewards(), PanelName::LevelReward);
  UpdateState();
  eng::Node& button = state_.button().node();
  // Refresh runs again for each new record, so the effect is fetched if the button has it already;
  // adding it each time would pile them up. It gets the question isDue and not its answer, which
  // may change later.
  button.getOrAdd<MaskEffectItem>()->Init(&button, bind(this, &LevelRewardItem::isDue), true);
}

// With a limit and none left, a reward still in PROCESS is shown as PASS with the missed picture.
// One that is already ACCOMPLISH stays as it is, and can be drawn even at 0 left. The record
// itself isn't changed.
void LevelRewardItem::UpdateState() {
  SCRIPTED(UpdateState);
  constexpr int32_t kLeft = 13107;
  const auto reward = record();
  const auto state = int32_t(reward->State());
  const bool isLimited = reward->HaveUpLimit(), areGone = isLimited && reward->LeftNum() == 0;
  const bool isMissed = areGone && state == public_config::ACTIVITY_STATUS_PROCESS;
  // The count shows just for limited rewards with some left; at 0 the line is blank.
  _leftNumText->text(isLimited && !areGone ? ExtensionUtil::ToLanguage(kLeft, reward->LeftNum()) : "");
  _passImage.show(isMissed);
  state_.show(isMissed ? public_config::ACTIVITY_STATUS_PASS : state);
}

void LevelRewardItem::draw() { WelfareManager::Instance()->RequestDrawLevelReward(record()->Id()); }

void LevelRewardPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  WelfareBasePanel::OnShow(data);
  // The list doesn't wait for the answer: it is filled at once with the data at hand, and its
  // cells repaint on LEVEL_REWARD_UPDATE.
  WelfareManager::Instance()->RequestLevelNumInfo();
  RefreshLevelReward();
}

// The first reward to draw comes into view, with the row above it.
void LevelRewardPanel::RefreshLevelReward() {
  SCRIPTED(RefreshLevelReward);
  const auto rewards = ofPlayer<LevelRewardData>()->GetLevelRewardDicValueList();
  // One column makes a record's index its row as well, which the jump below counts on.
  _list->SetColumns(1);
  _list->Fill<LevelRewardItem>(rewards);
  // This searches the same list that filled the cells, so the places agree. A due reward at index
  // 5 makes the view jump to 4; with none due the scroll stays put.
  const auto due =
      std::ranges::find(rewards->items, uint32_t(public_config::ACTIVITY_STATUS_ACCOMPLISH), &LevelReward::State);
  if (due != rewards->items.end()) _scrollView->JumpToSelectedIndex(int32_t(due - rewards->items.begin()) - 1);
}

}  // namespace ModuleWelfare
