/*
 * Fills the festival pages that list goals with their rewards. A panel's Refresh hands the
 * activity's reward list to a column of rows and, where the page has a countdown, passes on the
 * end time. The rows then work from their own record: SetRewardList writes what stays the same,
 * UpdateState what changes with progress or status. Row classes that extend
 * FestivalActivityRewardItem::UpdateState call it first and adjust its result afterwards. Records
 * are cast to the kind a row expects, and a row skips the specific part when the cast yields null.
 */
#include "features/activity/festival/rewardPages.h"

#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "features/activity/openServer/OpenServerAccumulateChargePanel.h"
#include "features/functions/function_helper.h"
#include "kernel/Method.h"
#include "tables/activity/activityHelpers.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/restingButtons.h"

namespace ModuleActivity {

DESCRIBE(EventActivityRewardItem, EventActivityPanel, HotActivityRewardItem, HotEventActivityRewardItem,
         HotActivityPanel, SignInFestivalActivityItem, SignInFestivalActivityPanel)
DESCRIBE(ChargeEverydayFestivalActivityRewardItemItem, ChargeEverydayFestivalActivityRewardItem,
         ChargeEverydayFestivalActivityPanel, ChargeAccumulateDayFestivalActivityRewardItemItem,
         ChargeAccumulateDayFestivalActivityRewardItem, ChargeAccumulateDayFestivalActivityPanel,
         AccumulateChargeFestivalActivityPanel)
DESCRIBE(CreateAllianceFestivalActivityRewardItem, CreateAllianceFestivalActivityPanel,
         GuildHegemonyFestivalActivityRewardItem, GuildHegemonyFestivalActivityPanel)

// ---- Deeds

void EventActivityPanel::Refresh() {
  goals_.show<EventActivityRewardItem>(activity()->ActivityRewardList());
  end_.show(activity()->EndTimeStamp());
}

// ---- Hot points

void HotActivityPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  FestivalActivityBasePanel::OnShow(data);
  // Runs after the base class has handled the data, and does nothing when there is no activity.
  if (activity()) activity()->Look();
}

// Both Refresh and RefreshNews end here, so the goals, the companion's events and the points are
// redrawn together. The goals go through dueFirst; the events keep the order of their own list.
void HotActivityPanel::RefreshHotRewardList() {
  SCRIPTED(RefreshHotRewardList);
  constexpr int32_t kPoints = 13310, kColumns = 2, kGapBelow = 2, kGapBeside = 15;
  goals_.update<HotActivityRewardItem>(dueFirst(activity()->ActivityRewardList()));

  _hotEventKList->SetColumns(kColumns);
  _hotEventKList->SetGap(kGapBelow, kGapBeside);
  const auto companion = activity()->HotEventActivity();
  // Refill runs even without a companion activity, then with a null list.
  _hotEventKList->Refill<HotEventActivityRewardItem>(companion ? companion->ActivityRewardList() : nullptr);
  _hotNumText->text(ExtensionUtil::ToLanguage(kPoints) + toText(activity()->HotPoint()));
}

// Gives null for a null event, so callers can pass the result of a cast unchecked. They test the
// result in turn: the icon falls back to kNoIcon, and OnFollow does nothing.
static Ref<GameData::function> featureOf(const Ref<HotEventActivityReward>& event) {
  return event ? GameData::function_helper::GetFunction(event->functionId()) : nullptr;
}

void HotEventActivityRewardItem::SetRewardList() {
  SCRIPTED(SetRewardList);
  const auto feature = featureOf(as<HotEventActivityReward>());
  // The description is read from the plain record, so it needs neither the cast nor the feature to
  // succeed.
  _descText->text(record()->Description());
  _functionIcon->SetIcon(feature ? feature->icon() : IconContainer::kNoIcon);
}

// Progress 3 of a limit of 5 reads "3/5". The follow button and the finished image exclude each
// other, since both hang on isDone().
void HotEventActivityRewardItem::UpdateState() {
  SCRIPTED(UpdateState);
  const auto event = as<HotEventActivityReward>();
  if (!event) return;
  _progressText->text(fmt("{0}/{1}", event->Progress(), event->LimitNum()));
  _followButton.show(!event->isDone());
  _finishImage.show(event->isDone());
}

void HotEventActivityRewardItem::OnFollow() {
  SCRIPTED(OnFollow);
  using GameData::function_helper;
  const auto feature = featureOf(as<HotEventActivityReward>());
  // The null test has to come first, because IsOpen and Navigate are both given the feature.
  if (feature && function_helper::IsOpen(feature, true, true)) function_helper::Navigate(feature, nullptr);
}

// ---- Days of logging in

// The table may hold more days than the activity has.
void SignInFestivalActivityPanel::Refresh() {
  // Both ends count, hence the 1: an activity from the 1st to the 7th has 6 days between the dates
  // and lasts 7. Only dates are compared, so the hours of opening and closing don't matter. A
  // reward with SortIndex 8 would then be left out.
  const int32_t length = (activity()->EndTimeStamp().date() - activity()->OpenTimeStamp().date()).days() + 1;
  const auto days = make<Activity::Rewards>();
  for (const auto& day : *activity()->ActivityRewardList())
    if (day->SortIndex() <= length) days->add(day);
  // The filtered days sit in a list of their own, so the activity's list keeps the surplus ones.
  days_.show<SignInFestivalActivityItem>(dueFirst(days));
  end_.show(activity()->EndTimeStamp());
}

void SignInFestivalActivityItem::SetRewardList() {
  SCRIPTED(SetRewardList);
  if (const auto day = cast<LoginWeekDailyReward>(record())) items_.show(day->Rewards(), Context());
}

// Adjusts the draw button the base class also handles, so the base has to run first or its state
// could replace this one.
void SignInFestivalActivityItem::UpdateState() {
  SCRIPTED(UpdateState);
  constexpr int32_t kDraw = 13160, kPassed = 13213;
  FestivalActivityRewardItem::UpdateState();
  const bool hasPassed = record()->status() == public_config::ACTIVITY_STATUS_PASS;
  KButton& button = *state_.button();
  button.Label()->text(ExtensionUtil::ToLanguage(hasPassed ? kPassed : kDraw));
  setUsable(button, !hasPassed);
  // A missed day still shows its button, unusable and with the kPassed label. For other days the
  // visibility stays as the base class left it.
  if (hasPassed) state_.button().show(true);
}

// Replaces the inherited draw request, because the same row serves two kinds of activity whose
// rewards are requested differently.
void SignInFestivalActivityItem::OnDrawButtonClick() {
  SCRIPTED(OnDrawButtonClick);
  const auto day = cast<LoginWeekDailyReward>(record());
  if (!day) return;
  const auto row = GameData::activities_function_helper::GetActivityConfig(day->ActivityId);
  // An activity without a config row counts as not being a week, and so takes the festival
  // request.
  const bool isWeek = row && row->activities_type() == public_config::ACTIVITY_TYPE_DAY_LOGIN;
  // Both requests take the same three arguments, so one call through the member pointer serves
  // either.
  const auto request =
      isWeek ? &ActivityManager::RequestDrawLoginWeekReward : &ActivityManager::RequestDrawSignInFestivalActivityReward;
  (ActivityManager::Instance()->*request)(day->ActivityId, day->LoginWeekConfigId(), day->day());
}

// ---- Topping up

void ChargeEverydayFestivalActivityPanel::Refresh() {
  goals_.show<ChargeEverydayFestivalActivityRewardItem>(activity()->ActivityRewardList());
  end_.show(activity()->EndTimeStamp());
}

// The name under .unfinished is the node that _chargeButton is bound to as well; the two have to
// stay equal.
ChargeEverydayFestivalActivityRewardItem::ChargeEverydayFestivalActivityRewardItem()
    : Base({.panel = PanelName::ChargeEverydayFestivalActivity,
            .request = &ActivityManager::RequestDrawChargeEverydayReward,
            .unfinished = "Button_chongzhi"}) {}

void ChargeEverydayFestivalActivityRewardItem::SetRewardList() {
  SCRIPTED(SetRewardList);
  if (const auto goal = cast<ChargeEverydayReward>(record()))
    items_.showAs<ChargeEverydayFestivalActivityRewardItemItem>(goal->rewards());
}

void ChargeEverydayFestivalActivityRewardItem::UpdateState() {
  SCRIPTED(UpdateState);
  FestivalActivityRewardItem::UpdateState();
  diamonds_.show(record()->Description());
}

void ChargeEverydayFestivalActivityRewardItem::OnChargeButtonClick() {
  SCRIPTED(OnChargeButtonClick);
  goToCharge();
}

// Ends with RefreshNews so that the day count is filled on a full refresh too, and not just when
// news arrive.
void ChargeAccumulateDayFestivalActivityPanel::Refresh() {
  goals_.show<ChargeAccumulateDayFestivalActivityRewardItem>(activity()->ActivityRewardList());
  end_.show(activity()->EndTimeStamp());
  RefreshNews();
}

// Takes the count of days from the first goal and shows it for the whole page. An empty list, or a
// first record of another kind, clears the text.
void ChargeAccumulateDayFestivalActivityPanel::RefreshNews() {
  constexpr int32_t kDays = 13180;
  const auto goals = activity()->ActivityRewardList();
  const auto first = goals->size() > 0 ? cast<ChargeAccumulateDayReward>((*goals)[0]) : nullptr;
  _chargeDayText->text(first ? ExtensionUtil::ToLanguage(kDays, first->process()) : "");
}

void ChargeAccumulateDayFestivalActivityRewardItem::SetRewardList() {
  SCRIPTED(SetRewardList);
  if (const auto goal = cast<ChargeAccumulateDayReward>(record()))
    items_.showAs<ChargeAccumulateDayFestivalActivityRewardItemItem>(goal->rewards());
}

void ChargeAccumulateDayFestivalActivityRewardItem::UpdateState() {
  SCRIPTED(UpdateState);
  FestivalActivityRewardItem::UpdateState();
  // Written after the base class's update, so that the goal's composed description is what remains
  // in the label.
  if (const auto goal = cast<ChargeAccumulateDayReward>(record())) _conditionText->text(goal->SynthesizedDescription());
}

// Borrows its row class from the open server panel, so a change to that row shows on this page
// too.
void AccumulateChargeFestivalActivityPanel::Refresh() {
  goals_.show<OpenServerAccumulateChargeRewardItem>(activity()->ActivityRewardList());
  end_.show(activity()->EndTimeStamp());
}

// ---- Guilds

void CreateAllianceFestivalActivityPanel::Refresh() {
  goals_.show<CreateAllianceFestivalActivityRewardItem>(activity()->ActivityRewardList());
}

void CreateAllianceFestivalActivityRewardItem::UpdateState() {
  SCRIPTED(UpdateState);
  constexpr int32_t kNoLimit = 13185;
  FestivalActivityRewardItem::UpdateState();
  const auto goal = cast<CreateAllianceFestivalActivityReward>(record());
  if (!goal) return;
  // A limit of 0 means there is none, so LeftCount is shown just for limited goals.
  _leftCountText->text(goal->NumLimit() == 0 ? ExtensionUtil::ToLanguage(kNoLimit) : toText(goal->LeftCount()));
}

void GuildHegemonyFestivalActivityPanel::Refresh() {
  goals_.show<GuildHegemonyFestivalActivityRewardItem>(activity()->ActivityRewardList());
}

// The hegemony is fought on the server's first Sunday, or on its fourth day if that leaves too little time.
void GuildHegemonyFestivalActivityPanel::ShowStartTimeText() {
  SCRIPTED(ShowStartTimeText);
  constexpr int32_t kTimes = 13167, kThursday = 4, kFewDays = 4;
  const Date open = TessikTimeUtil::ServerTimeStamp2UtcTime(Global::openServerTimeStampSecond);
  const Date now = TessikTimeUtil::ServerTimeStamp2UtcTime(Global::serverTimeStampSecond());
  const int32_t weekDay = open.dayOfWeek();  // Sunday is 0
  // Days count from 1, the opening day. Opened on Monday (1), the battle is on day 8 - 1 = 7, a
  // Sunday; opened on Thursday (4), on day 4, again a Sunday. Friday, Saturday and Sunday openings
  // all give day 4, so a Friday opening leads to Monday.
  const int32_t battleDay = weekDay >= 1 && weekDay <= kThursday ? 8 - weekDay : kFewDays;
  _activityDescText->text(ExtensionUtil::ToLanguage(_activityData->Description(), battleDay));
  // The 1 makes today's number follow the same count as battleDay. Whole dates are subtracted, so
  // a server opened at 23:00 is on day 2 an hour later.
  _activityTimeText->text(ExtensionUtil::ToLanguage(kTimes, battleDay, (now.date() - open.date()).days() + 1));
}

}  // namespace ModuleActivity
