/*
 * Runs the blessing page: two PrayViews, one for gold and one for experience, under a PrayPanel
 * that plays the tips for good outcomes. Showing the panel requests the current state;
 * PRAY_INFO_UPDATE then makes each view copy its numbers from PrayData and redraw price, button
 * and countdown. A click ends in RequirePray, directly or after a question about the price.
 * PRAY_AWARD_UPDATE brings the outcome to the panel, which queues its tip and lets one rise at a
 * time.
 */
#include "features/welfare/hall/PrayPanel.h"

#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "engine/ui/Tween.h"
#include "events/WelfareEvent.h"
#include "features/welfare/PrayData.h"
#include "features/welfare/WelfareManager.h"
#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "storage/remembered/LocalName.h"
#include "tables/item/item_helper.h"
#include "tables/item/item_reward_helper.h"
#include "tables/shop/vipHelpers.h"
#include "ui/dialogs/questions.h"
#include "ui/dialogs/UIUtils.h"
#include "ui/widgets/restingButtons.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleWelfare {

DESCRIBE(PrayView, PrayPanel)

constexpr int32_t kDiamonds = 2, kTipCount = 8;

// ---- One kind

void PrayView::OnEnable() {
  constexpr int32_t kTickMs = 200;
  // Clearing isFree_ keeps the first UpdateBtnState from taking a paid state for a change from
  // free to paid. Clearing isPausing_ lets the button answer even if the last pause was never
  // ended.
  isFree_ = isPausing_ = false;
  listen(WelfareEvent::PRAY_INFO_UPDATE, &PrayView::UpdatePrayInfo);
  watchPlayer(*this, "vip_right_level", bind(this, &PrayView::UpdateVipLevel));
  keepCurrent(this, {"level"}, &PrayView::showRewards);  // some grow with it
  startTimer(0, kTickMs, &PrayView::showTimeLeft);
}

void PrayView::SetData(int32_t prayType) {
  SCRIPTED(SetData, prayType);
  // The kind has to be set first, as both showRewards and UpdatePrayInfo look up their rows by it.
  _prayType = prayType;
  currency_->SetIcon(GameData::item_helper::GetIcon(kDiamonds));
  showRewards();
  UpdatePrayInfo();
}

void PrayView::showRewards() {
  const auto row = PrayData::config();
  if (!row) return;
  const auto usual = GameData::item_reward_helper::ofPlayer(row->bless_reward()->TryGetValue(_prayType));
  // The loop below reads the first element, so an empty reward ends here.
  if (usual->size() == 0) return;
  const auto factors =
      _prayType == Blessing::kGold ? row->gold_bless_critical_strike() : row->exp_bless_critical_strike();
  const auto outcomes = make<List<Ref<BaseItemInfo>>>();
  // Each factor gives one outcome of the same item: a usual count of 100 with factors 1, 1.5 and 2
  // shows 100, 150 and 200. A negative product is raised to 0, since it could not be turned into
  // an unsigned count.
  for (const float factor : *factors) {
    const auto item = make<PbItem>();
    item->item_id = uint32_t((*usual)[0]->Id());
    item->item_cnt = uint64_t(std::max(0.0f, float((*usual)[0]->StackCount()) * factor));
    item->is_bind = (*usual)[0]->IsBind();
    const auto outcome = ItemInfoCreator::CreateItemInfoByPbItem(item);
    outcome->StackCount(int64_t(item->item_cnt));  // what grows with the level has grown in the usual one
    outcomes->items.push_back(outcome);
  }
  rewards_.show(outcomes);
}

void PrayView::UpdatePrayInfo() {
  SCRIPTED(UpdatePrayInfo);
  const auto state = ofPlayer<PrayData>()->GetPrayData(_prayType);
  // Before the state or the table row is there, the view keeps what it shows.
  if (!state || !PrayData::config()) return;
  timesToday_ = state->less_times;
  freeToday_ = state->free_times;
  freeFrom_ = state->free_time_cd;
  const auto price = ofPlayer<PrayData>()->priceOf(_prayType);
  // Without a price the old text stays in place, but hasPrice_ makes UpdateBtnState hide the box
  // around it. These fields are set before the three calls below because those read them.
  hasPrice_ = price.has_value();
  if (price) price_->text(toText(*price));
  UpdateBtnState();
  showTimeLeft();
  UpdateVipLevel();
}

void PrayView::UpdateBtnState() {
  SCRIPTED(UpdateBtnState);
  constexpr int32_t kPaid = 24500, kFree = 24501;
  // With 2 free times, 1 used and freeFrom_ at 1000, the server second 940 means waiting: the paid
  // label and a countdown of 60. From 1000 on it is free, as 1 is below 2. With both used, it is
  // paid once the wait is over.
  const bool isWaiting = PrayData::freeTimesOf(_prayType) > 0 && Global::serverTimeStampSecond() < freeFrom_;
  const bool isFree = !isWaiting && int64_t(freeToday_) < PrayData::freeTimesOf(_prayType);
  prayLabel_->text(ExtensionUtil::ToLanguage(isFree ? kFree : kPaid));
  priceBox_.show(!isFree && hasPrice_);
  freeIn_.show(isWaiting);
  freeDot_.show(isFree);
  // True just on the step from free to paid, because exchange returns the former state while
  // storing the new one.
  const bool becomesPaid = std::exchange(isFree_, isFree) && !isFree;
  if (becomesPaid && TodayMark{silence()}.isSet()) restUntilNoticed(*pray_);  // else a question names the price
}

int32_t PrayView::silence() const {
  return _prayType == Blessing::kGold ? LocalName::ParyDiamondCostGold : LocalName::ParyDiamondCostExp;
}

void PrayView::UpdateVipLevel() {
  SCRIPTED(UpdateVipLevel);
  constexpr int32_t kLeft = 24502;
  const int64_t limit = GameData::vip_sys_helper::GetPrayTimesLimitByVipLevel(
      int32_t(PlayerAvatar::Player()->vip_right_level()), _prayType);
  // The subtraction is done in 64 signed bits, so a limit of 3 with 5 used gives -2, shown as 0,
  // and does not wrap round.
  timesLeft_->text(ExtensionUtil::ToLanguage(kLeft, std::max<int64_t>(0, limit - timesToday_), limit));
}

void PrayView::showTimeLeft() {
  constexpr int32_t kFreeIn = 24504, kHour = 3600;
  // The timer runs on while no countdown is shown, and this ends such a tick early.
  if (!freeIn_.node().activeSelf()) return;
  const int64_t left = int64_t(freeFrom_) - Global::serverTimeStampSecond();
  // The wait is over: UpdateBtnState hides the countdown and offers the free blessing without
  // waiting for a new answer from the server.
  if (left <= 0) return UpdateBtnState();
  // 3599 seconds are formatted without hours, 3600 with them.
  freeIn_->text(
      ExtensionUtil::ToLanguage(kFreeIn, TessikTimeUtil::ToUniversalTime(left, left < kHour ? "mm:ss" : "hh:mm:ss")));
}

void PrayView::OnClickPrayBtn() {
  SCRIPTED(OnClickPrayBtn);
  constexpr int32_t kPauseMs = 300, kQuestion = 13773, kDiamondWord = 15;
  // The first click sets the flag, and further ones are dropped until ResetClickTime clears it 300
  // ms later.
  if (std::exchange(isPausing_, true)) return;
  startTimer(kPauseMs, 0, &PrayView::ResetClickTime);
  // A hidden price box means that it is free or that no price is known; neither leaves a price to
  // ask about.
  if (!priceBox_.node().activeSelf()) return Pray();
  // The price goes along twice, as the number of this moment and as a function that reads it
  // again. The function holds the kind by value and so does not need the view.
  const auto priceNow = [type = _prayType] { return ofPlayer<PrayData>()->priceOf(type).value_or(0); };
  UIUtils::CheckTodayAgain(
      silence(), ExtensionUtil::ToLanguageNew(kQuestion, price_->text(), ExtensionUtil::ToLanguageNew(kDiamondWord)),
      atThisPrice(priceNow(), priceNow, bind(this, &PrayView::Pray)));
}

void PrayView::Pray() {
  SCRIPTED(Pray);
  WelfareManager::Instance()->RequirePray(_prayType);
}

void PrayView::ResetClickTime() {
  SCRIPTED(ResetClickTime);
  isPausing_ = false;
}

// ---- Both

void PrayPanel::OnEnable() {
  for (int32_t i = 0; i < kTipCount; i++)
    if (eng::Node* tip = tips_->find("Container_tbaoji" + toText(i))) {
      // The resting place is taken from the first tip, but not while a tip is rising, since that
      // one may be the first and already on its way.
      if (i == 0 && !rising_) tipStart_ = tip->localPos();
      tip->active(false);
    }
  listen(WelfareEvent::PRAY_AWARD_UPDATE, &PrayPanel::UpdatePrayInfo);
}

void PrayPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  WelfareBasePanel::OnShow(data);
  WelfareManager::Instance()->RequirePrayInfo();
}

void PrayPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  gold_->SetData(Blessing::kGold);
  experience_->SetData(Blessing::kExperience);
  WelfareBasePanel::SetData(data);
}

void PrayPanel::OnClose() {
  SCRIPTED(OnClose);
  // Tips still waiting are dropped with the page; one that is already rising is left to its tween.
  _awardTipsPool.clear();
  WelfareBasePanel::OnClose();
}

void PrayPanel::UpdatePrayInfo(int32_t outcome) {
  SCRIPTED(UpdatePrayInfo, outcome);
  constexpr int32_t kFirstWithTip = 2;
  // Outcomes 0 and 1 have no tip; 2 uses Container_tbaoji0, 3 uses Container_tbaoji1, and so on.
  if (outcome < kFirstWithTip) return;
  _awardTipsPool.push_back(outcome - kFirstWithTip);
  ShowPrayAwardTips();
}

void PrayPanel::ShowPrayAwardTips() {
  SCRIPTED(ShowPrayAwardTips);
  constexpr Vec3 kWay{0, 156, 0};
  // rising_ doubles as the lock: the loop stops as soon as one tip is found, and the end of its
  // tween calls this method for the next. A number without a node is skipped, so it cannot block
  // the queue.
  while (!rising_ && !_awardTipsPool.empty()) {
    rising_ = tips_->find("Container_tbaoji" + toText(_awardTipsPool.front()));
    _awardTipsPool.pop_front();
    if (!rising_) continue;
    rising_->active(true);
    rising_->localPos(tipStart_);
    // The tween may outlast the panel, so the callback holds a handle and checks it. rising_ has
    // to be cleared before the next call, or the loop would not start.
    const auto onEnd = [panel = Handle<PrayPanel>(this)](eng::Tween*) {
      if (!panel) return;
      panel->rising_->active(false);
      panel->rising_ = nullptr;
      panel->ShowPrayAwardTips();
    };
    eng::tweenLocalPos(*rising_, tipStart_ + kWay, 1, {.ease = eng::Ease::Out, .ended = onEnd});
  }
}

}  // namespace ModuleWelfare
