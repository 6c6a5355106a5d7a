/*
 * Runs a board of eggs that the player opens for an item, singly or all at once. SetData finds the
 * activity and draws everything; later, events redraw the parts they concern, while two timers ask
 * for others' wins and move the clocks. Hitting, refreshing and drawing a reward merely send
 * requests, and the display follows when the answer comes as an event. Rows for eggs and stages
 * listen for hits themselves, so a hit needs no refill of the lists. Both ways of hitting share
 * one function for the price, the question and the check of the bag.
 */
#include "features/activity/games/EggHittingActivityPanel.h"

#include "common/TessikUtils.h"
#include "core/action_config.h"
#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "events/ActivityEvents.h"
#include "features/character/playerNames.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "login/servers/ServerListManager.h"
#include "net/paid.h"
#include "storage/remembered/LocalName.h"
#include "tables/item/item_helper.h"
#include "tables/system/functionTables.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/questions.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/tips/SystemInfoUtil.h"
#include "ui/widgets/restingButtons.h"

using GameData::global_params_helper;
using GameData::item_helper;

namespace ModuleActivity {

DESCRIBE(EggHittingEggItem, EggHittingWelfareItem, EggHittingRewardsItem, EggHittingRewardsView,
         EggHittingActivityPanel)

// Opens an egg, or with index 0 all, if the player has what it costs. He is asked, unless he has silenced that for
// today.
static void hitEggs(int32_t activityId, int32_t index, int32_t costItem, const Callback<int64_t()>& costNow) {
  constexpr int32_t kQuestion = 66026, kNotAgain = 66027, kTooFew = 66029;
  // A hit names its egg by index, so one sent now could meet whichever egg comes to that place.
  if (isStillPaying(ACTION_ACTIVITY_FRESH_LUCK_EGG_REQ)) return;  // soon there are other eggs
  // Single hits and hitting all share this mark, so a tick given at one question also covers the
  // other.
  constexpr TodayMark kSilent{LocalName::NoEggHitCostNoticeData, TodayMark::Form::Second};
  const std::string item = item_helper::GetItemName(costItem).str();
  // The price as the question will name it. costNow goes along with it to atThisPrice, so that the
  // price at the time of the answer can be held against the one he has read.
  const int64_t cost = costNow();
  const Callback<void()> hit = [=] {
    // Counted when the hit is carried out and not when the question opens, since the bag may have
    // changed in between. With too few he gets a tip and no request is sent.
    if (BagDataManager::ofPlayer(BagType::ItemBag)->GetNum(costItem) < cost)
      return TessikUtils::FloatTips(kTooFew, item);
    ActivityManager::Instance()->RequestHittingEgg(activityId, index);
  };
  askUnlessSilent(kSilent,
                  {.text = ExtensionUtil::ToLanguage(kQuestion, item, cost),
                   .onSure = atThisPrice(cost, costNow, hit),  // meanwhile there may be another board
                   .tick = kNotAgain},
                  TickCounts::WhenAnswered);
}

// ---- The panel

void EggHittingActivityPanel::OnCreate() {
  // The strip cannot be dragged. The button beside it opens poolView_, which is filled from the
  // same list of rewards.
  poolStrip_->ScrollRect()->horizontal = poolStrip_->ScrollRect()->vertical = false;
  poolView_.show(false);
  refreshEffect_->Stop();
}

void EggHittingActivityPanel::OnEnable() {
  // The gap is given in seconds and the timer takes milliseconds: 3 * 1000 = 3000.
  constexpr int32_t kClockMs = 1000, kRecordsMs = int32_t(BOARD_REFRESH_TIME_GAP * 1000);
  listen(ActivityEvents::ACTIVITY_UPDATE, &EggHittingActivityPanel::followBoard);
  listen(ActivityEvents::EGG_HITTING_BOARD_RECORD_RESP, &EggHittingActivityPanel::UpdateRecordInfo);
  listen(ActivityEvents::EGG_HITTING_REFRESH_EGG, &EggHittingActivityPanel::RefreshEggInfo);
  listen(ActivityEvents::EGG_HITTING_WELFARE_UPDATE, &EggHittingActivityPanel::UpdateWelfareInfo);
  // The rows get this event too and redraw themselves; here it changes the total, the wait and the
  // button for all.
  listen(ActivityEvents::EGG_HITTING_HITTING_EGG, &EggHittingActivityPanel::UpdateTotalCostInfo);
  listen(ActivityEvents::EGG_HITTING_FREE_REFRESH_UPDATE, &EggHittingActivityPanel::UpdateRefreshInfo);
  listen(ActivityEvents::EGG_HIT_INFO_CHANGE, &EggHittingActivityPanel::OnActivityWorldLevelChange);
  startTimer(0, kRecordsMs, &EggHittingActivityPanel::askForRecords);
  startTimer(0, kClockMs, &EggHittingActivityPanel::showClocks);
}

void EggHittingActivityPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  wins_.reset();
  // Has to come before SetData, whose UpdateRefreshInfo compares with it. A true left over from
  // the last showing would make the refresh button rest although he has not seen a free one this
  // time.
  isNextFree_ = false;
  SetData(data);
  BasePanel::OnShow(data);
}

void EggHittingActivityPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const auto entry = cast<GameData::function>(data.object());
  // With data that is no function entry there is no activity: nothing is drawn, and the timers
  // return without doing anything.
  _activity = entry ? cast<EggHittingActivity>(activityOf(entry->id())) : nullptr;
  if (_activity) {
    EggLotteryId = _activity->EggLotteryId;
    UpdateWelfareInfo();
    UpdateRewardsList();
    UpdateEggInfo();
    UpdateCostInfo();
    // Comes after UpdateEggInfo, which sets RefreshCdTime by way of UpdateTotalCostInfo. Called
    // earlier, it would show the old wait until the timer's next round.
    showClocks();
    end_.show(_activity->EndTimeStamp());
  }
  BasePanel::SetData(data);
}

// Takes over the lottery id, the stages, the possible rewards and the prices, but leaves the egg
// rows as they are.
void EggHittingActivityPanel::OnActivityWorldLevelChange() {
  SCRIPTED(OnActivityWorldLevelChange);
  if (!_activity) return;
  EggLotteryId = _activity->EggLotteryId;
  UpdateWelfareInfo();
  UpdateRewardsList();
  UpdateTotalCostInfo();
  UpdateCostInfo();
}

// ---- the eggs

void EggHittingActivityPanel::RefreshEggInfo() {
  SCRIPTED(RefreshEggInfo);
  // The effect belongs to a refresh. SetData and followBoard also fill the board, but without it.
  refreshEffect_->Play(false, true);
  UpdateEggInfo();
}

// At midnight the server tells everything anew: these are other eggs then.
void EggHittingActivityPanel::followBoard(int32_t activityId) {
  if (!_activity || _activity->ActivityId() != activityId) return;
  const auto& board = _activity->eggInfoList->items;
  const auto shown = eggs_->Items<EggHittingEggItem>();
  // Compares row by row and in order; a different number of eggs counts as different too. Without
  // this check each update of the activity would refill the list, and every open egg would play
  // its opening effect again, as UpdateState does that whenever it draws one.
  if (std::ranges::equal(shown, board, {}, &EggHittingEggItem::record)) return;
  UpdateWelfareInfo();
  UpdateEggInfo();
}

// The full redraw of the board. The total depends on the closed eggs and the refresh line on the
// activity, so both follow the fill.
void EggHittingActivityPanel::UpdateEggInfo() {
  SCRIPTED(UpdateEggInfo);
  if (!_activity) return;
  eggs_->Fill<EggHittingEggItem>(_activity->eggInfoList);
  UpdateTotalCostInfo();
  UpdateRefreshInfo();
}

// Like UpdateRewardsList, this has no check of its own for the activity. SetData and
// OnActivityWorldLevelChange call both after making sure that there is one.
void EggHittingActivityPanel::UpdateCostInfo() {
  SCRIPTED(UpdateCostInfo);
  constexpr int32_t kPrice = 13302;
  price_->text(ExtensionUtil::ToLanguage(kPrice, _activity->OpenEggPrice));
  cost_->SetItemData(_activity->OpenEggCostId);
  totalCost_->SetItemData(_activity->OpenEggCostId);
}

// Once all eggs are open, a new board comes after a while.
void EggHittingActivityPanel::UpdateTotalCostInfo() {
  SCRIPTED(UpdateTotalCostInfo);
  if (!_activity) return;
  const int32_t closed = _activity->UnOpenEggNum();
  // Widened before the multiplication, so that the product is not held to 32 bits. With 7 closed
  // eggs at 50 each it shows 350.
  totalPrice_->text(toText(int64_t(closed) * _activity->OpenEggPrice));
  // A moment in server seconds, not a span. While an egg is closed it is 0, which lies in the
  // past, so showClocks hides the wait. With none left at second 1000 and a wait of 60 it becomes
  // 1060, and the clock counts down from 60.
  _activity->RefreshCdTime =
      closed > 0 ? 0 : int64_t(Global::serverTimeStampSecond()) + global_params_helper::GetRefreshEggCDTime();
  setUsable(*hitAll_, closed > 0);
}

void EggHittingActivityPanel::OnClickHitAllEggBtn() {
  SCRIPTED(OnClickHitAllEggBtn);
  constexpr int32_t kAll = 0;
  if (!_activity) return;
  // Counts anew at each call: 8 closed eggs at 20 cost 160, and after three more hits it gives
  // 100. It holds its own reference to the activity, so it still speaks of the same board if the
  // panel gets other data meanwhile.
  const auto costOfAll = [eggs = _activity] { return int64_t(eggs->OpenEggPrice) * eggs->UnOpenEggNum(); };
  hitEggs(_activity->ActivityId(), kAll, _activity->OpenEggCostId, costOfAll);
}

// ---- a new board

void EggHittingActivityPanel::UpdateRefreshInfo() {
  SCRIPTED(UpdateRefreshInfo);
  constexpr int32_t kFree = 13306, kPaid = 13305, kPrice = 13308, kFreeLeft = 66009;
  if (!_activity) return;
  const int32_t free = _activity->FreeRefreshNums;
  if (const auto label = refresh_->Label()) label->text(ExtensionUtil::ToLanguage(free > 0 ? kFree : kPaid));
  refreshPrice_->text(free > 0 ? ExtensionUtil::ToLanguage(kFreeLeft, free)
                               : ExtensionUtil::ToLanguage(kPrice, _activity->RefreshPrice,
                                                           item_helper::GetItemName(_activity->RefreshCost)));
  // exchange stores the new state and gives back the old one, so this is true just at the step
  // from free to paid. If he last saw 1 free refresh and now has 0, the button rests, lest a click
  // meant for the free one should cost him. At the next call the old value is false and nothing
  // happens.
  if (std::exchange(isNextFree_, free > 0) && free <= 0) restUntilNoticed(*refresh_);
}

// The wait for a new board, and the time until the next free one.
void EggHittingActivityPanel::showClocks() {
  constexpr int32_t kWait = 66025, kNextFree = 13304, kNoneToday = 66010;
  if (!_activity) return;
  // Zero or less when no wait is running, which hides the whole notice.
  const int64_t wait = secondsUntil(_activity->RefreshCdTime);
  wait_.show(wait > 0);
  waitText_->text(ExtensionUtil::ToLanguage(kWait, wait));
  // At the daily limit there is no further free refresh to count down to, so a fixed text replaces
  // the clock.
  if (_activity->TodayFreeRefreshNums >= global_params_helper::GetTodayFreeRefreshEggTime())
    return nextFree_->text(ExtensionUtil::ToLanguage(kNoneToday));
  // At least 1, because the remainder below would otherwise divide by zero.
  const int64_t round = std::max(_activity->FreeRefreshCd, 1);
  // secondsUntil is negative for a past moment, so the minus sign gives the seconds since the
  // opening. The rounds are counted from there: with a round of 3600 and 8000 seconds passed, 8000
  // % 3600 = 800, which leaves 2800, or 46 minutes and 40 seconds. Exactly at the end of a round
  // the full 3600 appears, not 0.
  const int64_t passed = -secondsUntil(TessikTimeUtil::UtcTime2ServerTimeStamp(_activity->OpenTimeStamp()));
  nextFree_->text(
      ExtensionUtil::ToLanguage(kNextFree, TessikTimeUtil::ToUniversalTime(round - passed % round, "hh:mm:ss")));
}

// Who would lose a better egg is asked first.
void EggHittingActivityPanel::OnClickRefreshBtn() {
  SCRIPTED(OnClickRefreshBtn);
  constexpr int32_t kQuestion = 66033;
  if (!_activity || isStillPaying(ACTION_ACTIVITY_FRESH_LUCK_EGG_REQ)) return;  // the next board may not be free
  Ref<EggHittingEggData> best;
  // Finds the highest kind among the closed eggs from Senior upwards. Opened eggs are passed over,
  // as a refresh loses nothing in them. The comparison is strict, so of two equal eggs the first
  // one is named in the question.
  for (const auto& egg : *_activity->eggInfoList)
    if (!egg->IsOpen && egg->EggType >= LuckyEggType::Senior && (!best || egg->EggType > best->EggType)) best = egg;
  // Captures the id alone and not the panel, so the answer to the question does not depend on what
  // the panel shows by then.
  const auto refresh = [id = _activity->ActivityId()] { ActivityManager::Instance()->RequestRefresgEggs(id); };
  if (!best) return refresh();
  ask({.text = ExtensionUtil::ToLanguage(kQuestion, best->EggName), .onSure = refresh, .hasCross = false});
}

// ---- rewards, and others' wins

void EggHittingActivityPanel::UpdateWelfareInfo() {
  SCRIPTED(UpdateWelfareInfo);
  if (_activity) stages_->Fill<EggHittingWelfareItem>(_activity->ActivityRewardList());
}

void EggHittingActivityPanel::UpdateRewardsList() {
  SCRIPTED(UpdateRewardsList);
  pool_->Fill<EggHittingRewardsItem>(_activity->GetRewardsList());
}

void EggHittingActivityPanel::OnClickShowRewardsBtn() {
  SCRIPTED(OnClickShowRewardsBtn);
  if (_activity) poolView_->Show(_activity->GetRewardsList());
}

void EggHittingActivityPanel::askForRecords() {
  // Runs every three seconds, so a server that has gone silent is not sent more and more requests.
  if (!_activity || server_.isSilent()) return;
  ActivityManager::Instance()->RequestEggHittingBroadCastRecordInfo(_activity->ActivityId());
}

void EggHittingActivityPanel::UpdateRecordInfo(const Ref<PbLERewardHistoryBackResp>& info) {
  SCRIPTED(UpdateRecordInfo, info);
  constexpr uint32_t kFromOtherServer = 39302;  // such a notice ends with the server's id
  // An answer may arrive after the panel has turned to another activity; its lines would not
  // belong here.
  if (!_activity || int32_t(info->activity_id) != _activity->ActivityId()) return;
  std::vector<std::string> lines;
  for (const auto& notice : info->noticeInfos) {
    // The order matters, as the values fill the places of the notice's text: first the name, then
    // the parameters as they came.
    std::vector<Value> values{plainName(notice->name)};
    for (const uint32_t value : notice->notice_para) values.push_back(value);
    // With parameters 501, 2 and 17 the values are the name, 501, 2 and 17, and the 17 is replaced
    // by that server's name. If no name is found the number stays. The check for empty is needed
    // because back() on an empty list is undefined.
    if (notice->notice_id == kFromOtherServer && !notice->notice_para.empty()) {
      const std::string server = ServerListManager::GetServerName(int32_t(notice->notice_para.back()));
      if (!server.empty()) values.back() = server;
    }
    lines.push_back(SystemInfoUtil::GenerateContentBySystemInfoId(int32_t(notice->notice_id), values).str());
  }
  wins_.show(lines);
}

// ---- An egg

void EggHittingEggItem::OnCreate() {
  // Both effects stay still until a hit or an open egg plays them.
  hitEffect_->Stop();
  openEffect_->Stop();
}

void EggHittingEggItem::OnEnable() {
  listen(ActivityEvents::EGG_HITTING_HITTING_EGG, &EggHittingEggItem::UpdateEggState);
}

static void showPictureOf(const eng::Node& pictures, int32_t eggType) {
  // Child 0 is the picture for type 1, child 1 for type 2, and so on. A type outside that range
  // hides them all. Since every child is switched, the node passed in may hold nothing but
  // pictures in the order of the types.
  for (int32_t i = 0; i < pictures.childCount(); i++) pictures.child(i)->active(i + 1 == eggType);
}

void EggHittingEggItem::UpdateState() {
  SCRIPTED(UpdateState);
  const auto egg = record();
  if (!egg) return;
  name_->text(egg->EggName);
  open_.show(egg->IsOpen);
  closed_.show(!egg->IsOpen);
  showPictureOf(egg->IsOpen ? *openPictures_ : *closed_, egg->EggType);
  // A closed egg ends here: its reward is not put into the grid.
  if (!egg->IsOpen) return;
  reward_->SetItemData(egg->RewardId, egg->RewardNum);
  openEffect_->Play(false, true);
}

void EggHittingEggItem::UpdateEggState(const Ref<PbLEOpenEggBackResp>& egg) {
  SCRIPTED(UpdateEggState, egg);
  const auto own = record();
  // Each egg row hears of each hit and picks out its own by activity and index.
  if (!own || int32_t(egg->activity_id) != own->ActivityId || int32_t(egg->egg_index) != own->Index) return;
  // The message just tells which egg is meant. What is drawn comes from the row's record, which
  // must therefore have been updated before the event is sent.
  UpdateState();
  hitEffect_->Play(false, true);
}

void EggHittingEggItem::OnClickEggBtn() {
  SCRIPTED(OnClickEggBtn);
  // The price function keeps the clicked egg itself, so it holds on to that egg even if the row is
  // given another one while the question is open.
  if (const auto egg = record())
    hitEggs(egg->ActivityId, egg->Index, egg->OpenCostId, [egg] { return egg->OpenCostNum; });
}

// ---- A stage

void EggHittingWelfareItem::OnCreate() {
  // UpdateStatus lets the button rest unless the reward is due. While it rests, a tap brings up
  // the progress line as a tip, so that he learns how many hits are still needed.
  whileResting(*draw_, [this] {
    if (record()->status() == public_config::ACTIVITY_STATUS_REWARD) return;  // its label says so
    SystemInfoManager::Instance()->ShowInfo(SystemInfoType::FLOAT_TIPS, progress_->text());
  });
}

void EggHittingWelfareItem::OnEnable() {
  listen(ActivityEvents::EGG_HITTING_HITTING_EGG, &EggHittingWelfareItem::UpdateEggState);
}

void EggHittingWelfareItem::Refresh() {
  if (!record()) return;
  rewards_.show(record()->RewardList());
  UpdateStatus();
}

void EggHittingWelfareItem::UpdateEggState(const Ref<PbLEOpenEggBackResp>& egg) {
  SCRIPTED(UpdateEggState, egg);
  // Unlike an egg row, this does not compare the index: a hit on any egg of the activity counts
  // towards the stage.
  if (record() && int32_t(egg->activity_id) == record()->ActivityId) UpdateStatus();
}

void EggHittingWelfareItem::UpdateStatus() {
  SCRIPTED(UpdateStatus);
  constexpr int32_t kProgress = 13298, kDraw = 13299, kDrawn = 13300;
  const int32_t status = record()->status();
  // ACCOMPLISH means that the reward waits to be drawn, REWARD that it has been drawn. In any
  // other state the button has the same label as when due, but rests and shows no notice.
  const bool isDue = status == public_config::ACTIVITY_STATUS_ACCOMPLISH;
  const bool isDrawn = status == public_config::ACTIVITY_STATUS_REWARD;
  progress_->text(ExtensionUtil::ToLanguage(kProgress, record()->curHitNums, record()->needHitNums));
  if (const auto label = draw_->Label()) label->text(ExtensionUtil::ToLanguage(isDrawn ? kDrawn : kDraw));
  setUsable(*draw_, isDue);
  notice_.show(isDue);
}

void EggHittingWelfareItem::OnClickGetRewardBtn() {
  SCRIPTED(OnClickGetRewardBtn);
  // The stage is named to the server by the number of hits it needs, not by its place in the list.
  if (const auto stage = record())
    ActivityManager::Instance()->RequestEggHittingWelfare(stage->ActivityId, stage->needHitNums);
}

// ---- What may be in an egg

void EggHittingRewardsItem::Refresh() {
  if (!record()) return;
  item_->SetItemData(record()->rewardId);
  // Refresh runs again when the row gets another record, so the component is reused if the node
  // already has one. It is given RefreshParticle to ask whether the shine is wanted.
  node().getOrAdd<MaskEffectItem>()->Init(&node(), bind(this, &EggHittingRewardsItem::RefreshParticle), true);
}

bool EggHittingRewardsItem::RefreshParticle() const {
  SCRIPTED(RefreshParticle);
  // A row without a record gets no shine.
  return record() && record()->isShowPartical;
}

void EggHittingRewardsView::Show(const Ref<List<Ref<EggHittingRewardData>>>& rewards) {
  SCRIPTED(Show, rewards);
  constexpr int32_t kColumns = 7, kGap = -7;
  Visible(true);
  list_->SetColumns(kColumns);
  list_->SetGap(0, kGap);
  list_->Fill<EggHittingRewardsItem>(rewards);
}

}  // namespace ModuleActivity
