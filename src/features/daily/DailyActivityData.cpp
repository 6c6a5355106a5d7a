/*
 * Keeps the player's daily activity state and the flags behind its red dots. Progress messages
 * fill DailyVitalityFullDict, from which isDailyAllFull and then the activity tip are worked out.
 * Methods that change a hint set the flag first and call checkNotices afterwards, because the
 * notice conditions at the end read those flags. What the player has looked at today is kept in
 * the local cache and judged by the device's clock. The calendar works by server time and
 * rearranges the received message in place.
 */
#include "features/daily/DailyActivityData.h"

#include "core/EntityPropertyDefine.h"
#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "engine/time.h"
#include "events/DailyActivityEvents.h"
#include "events/EventDispatcher.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/functions/kinds.h"
#include "features/guild/GuildDataManager.h"
#include "kernel/Method.h"
#include "net/entities/EntityPropertyManager.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "tables/activity/daily_helper.h"
#include "tables/system/global_params_helper.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Data {
using GameData::daily_helper;
using GameData::global_params_helper;
using Id = FunctionIdEnum;

DESCRIBE(DaliyLimitActivityCache, RewardFindbackCache, DailyTaskData, DailyActivityData)

void DailyActivityData::made() {
  EntityPropertyManager::Instance()->AddEventListener(
      PlayerAvatar::Player().get(), EntityPropertyDefine::total_vitality, bind(this, &Self::OnTotalVitalityChanged));
  try {
    // The reads stop at the first one that throws: those before it keep the table's values, those
    // after it their defaults.
    monyeRewardDailyId = global_params_helper::GetMoneyRewardDailyId();
    allianceDailyId = global_params_helper::GetAllianceDailyId();
    dailyNoticeLevelLimit = global_params_helper::GetDailyNoticeLevelLimit();
  } catch (const Error&) {
    // Without the parameters the usual rows and the usual level count.
  }
}

// ---- vitality

constexpr uint32_t kDailyPage = 1;  // the type of the messages that count

// An activity without a table row is left out, so it can't hold back isDailyAllFull.
void DailyActivityData::note(const ::PbDailyActivityData& progress) {
  const auto row = daily_helper::GetCfgData(int32_t(progress.daily_id));
  if (row) DailyVitalityFullDict->entries.set(row->id(), daily_helper::IsFullVitality(row, int32_t(progress.vitality)));
}

void DailyActivityData::CheckDailyVitalityfullWithDailyBaseInfo(const Ref<PbDailyBaseInfo>& baseInfo) {
  SCRIPTED(CheckDailyVitalityfullWithDailyBaseInfo, baseInfo);
  if (baseInfo->type != kDailyPage) return;
  // This message replaces the whole page. Without the clearing, an unfinished activity that is no
  // longer listed would keep the tip alight.
  DailyVitalityFullDict->entries.clear();
  for (const auto& progress : std::vector(baseInfo->dailyActivityData)) note(*progress);
  isDailyAllFull = CheckDailyAllFull(DailyVitalityFullDict);
  UpdateDailyActivityTips();
}

// Changes a single entry and keeps the others. If 1 is full and 2 is not, a message that fills 2
// makes everything full.
void DailyActivityData::CheckDailyVitalityfull(const Ref<::PbDailyActivityData>& data) {
  SCRIPTED(CheckDailyVitalityfull, data);
  if (data->type != kDailyPage) return;
  note(*data);
  isDailyAllFull = CheckDailyAllFull(DailyVitalityFullDict);
  UpdateDailyActivityTips();
}

// An empty dictionary counts as all full, so a page without known activities shows no tip.
bool DailyActivityData::CheckDailyAllFull(const Ref<ById<bool>>& fullById) const {
  SCRIPTED(CheckDailyAllFull, fullById);
  for (const auto& [id, isFull] : *fullById)
    if (!isFull) return false;
  return true;
}

// Beginners are reminded until all is done, others until they have looked.
void DailyActivityData::UpdateDailyActivityTips() {
  SCRIPTED(UpdateDailyActivityTips);
  // With a limit of 30, a player of level 29 keeps the tip after looking, while at level 30 a look
  // puts it out.
  const bool isBeginner = PlayerAvatar::Player()->level() < dailyNoticeLevelLimit;
  isShowDailyActivityTips = !isDailyAllFull && (isBeginner || !hasClickDailyActivity);
  GameData::Function::checkNotices({Id::Daily, Id::DailyActivity});
}

void DailyActivityData::UpdateAppearanceUpTips(const Ref<PbDailyAppearanceInfo>& appearanceInfo) {
  SCRIPTED(UpdateAppearanceUpTips, appearanceInfo);
  updateVitalityHint(*appearanceInfo, appearanceInfo->exp);
}

void DailyActivityData::OnTotalVitalityChanged() {
  SCRIPTED(OnTotalVitalityChanged);
  // Until an appearance message is held there is no level to compare with, and the hint stays as
  // it is.
  if (pbDailyAppearanceInfo) updateVitalityHint(*pbDailyAppearanceInfo, PlayerAvatar::Player()->total_vitality);
}

void DailyActivityData::updateVitalityHint(const PbDailyAppearanceInfo& reached, uint32_t vitality) {
  const auto level = GameData::daily_vitality_level_helper::GetCfgData(int32_t(reached.level));
  // Reaching the mark is enough: with 100 required, 99 gives no hint and 100 does. A level without
  // a row turns the hint off. The 64-bit comparison keeps a large unsigned vitality from turning
  // negative.
  isDailyHintAppearanceUp = level && int64_t(vitality) >= level->exp();
  GameData::Function::checkNotices({Id::Daily});
}

// ---- hints

void DailyActivityData::UpdateLimitOpenTips(const Ref<PbDailyLimitInfo>& limitInfo) {
  SCRIPTED(UpdateLimitOpenTips, limitInfo);
  // Any limited activity lights the general hint; the guild's dinner and hegemony also set a flag
  // of their own in the guild's data.
  isDailyHintLimitOpen = true;
  GameData::Function::checkNotices({Id::Daily, Id::DailyLimit});
  const auto guild = ofPlayer<GuildDataManager>();
  if (int32_t(limitInfo->daily_id) == guildDinnerDailyId) {
    guild->isAllianceDinnerOpen = true;
    GameData::Function::checkNotices({Id::Guild, Id::GuildActivity, Id::GuildEveningDinner});
  } else if (int32_t(limitInfo->daily_id) == guildHegemonyDailyId) {
    guild->isAllianceHegemonyOpen = true;
    GameData::Function::checkNotices({Id::Guild, Id::GuildActivity, Id::GuildHegemony});
  }
}

void DailyActivityData::UpdateDailyHint() {
  SCRIPTED(UpdateDailyHint);
  // The order is part of the protocol: hint n sets entry n - 1, so 4 sets isDailyHintLimitOpen.
  // Numbers outside 1 to 6 are passed over. Flags are turned on here, not off, so an absent hint
  // leaves its flag alone.
  bool* const hints[] = {&isDailyHintFirstOpen, &isDailyHintLogin,        &isDailyHintAnotherDay,
                         &isDailyHintLimitOpen, &isDailyHintAppearanceUp, &isDailyHintFirstLogin};
  for (const uint32_t hint : pbDailyHintInfo->hint_list)
    if (hint >= 1 && hint <= std::size(hints)) *hints[hint - 1] = true;
  GameData::Function::checkNotices({Id::Daily, Id::DailyActivity, Id::DailyLimit});
}

// ---- the calendar, in which the guild's hegemony may have moved from Sunday to another day

void DailyActivityData::UpdateDailyCalendarInfo(const Ref<PbDailyCalendarInfo>& calendarInfo) {
  SCRIPTED(UpdateDailyCalendarInfo, calendarInfo);
  const auto guild = ofPlayer<GuildDataManager>();
  if (!guild->IsDelayHegemony()) return;
  constexpr int32_t kSunday = 7;
  const auto dayOf = [&](int32_t weekday) {
    const auto& days = calendarInfo->dailyCalendarData;
    const auto day = std::ranges::find_if(days, [&](const auto& one) { return int32_t(one->wday) == weekday; });
    // A day missing from the message gives null, and the calendar is then left as it came.
    return day == days.end() ? nullptr : *day;
  };
  const auto usual = dayOf(kSunday), moved = dayOf(guild->GetHegemonyOpenWeekDay());
  if (!usual || !moved) return;
  const auto entry = std::ranges::find_if(
      usual->dailyCalendar, [&](const auto& one) { return int32_t(one->daily_id) == guild->hegemonyDailyId(); });
  if (entry == usual->dailyCalendar.end()) return;

  // Holds its own reference, because erasing below invalidates the iterator and takes the entry
  // out of Sunday's list.
  const Ref<PbDailyCalendar> hegemony = *entry;
  // Weekday numbers are compared, not dates. If the server opened on day 3, the Sunday entry goes
  // when today is day 3 or later in the week; on day 2 it stays, and the hegemony stands on both
  // days.
  if (TessikTimeUtil::GetDayOfWeek(Global::serverTimeStampSecond()) >=
      TessikTimeUtil::GetDayOfWeek(int64_t(Global::openServerTimeStampSecond)))
    usual->dailyCalendar.erase(entry);
  // An entry with the same id is removed before the insertion, so handling the same calendar twice
  // doesn't list the hegemony twice on its new day.
  std::erase_if(moved->dailyCalendar, [&](const auto& one) { return one->id == hegemony->id; });
  moved->dailyCalendar.push_back(hegemony);
}

// ---- fighting while away

void DailyActivityData::RefreshPbhangUpGetResp(const Ref<PbHangUpGetBackResp>& pb) {
  SCRIPTED(RefreshPbhangUpGetResp, pb);
  // With no earlier answer to update, the reply is dropped and no event is sent. Otherwise these
  // fields are overwritten and the rest of the held answer stays.
  if (!pbhangUpGetResp) return;
  pbhangUpGetResp->old_level = pb->old_level;
  pbhangUpGetResp->new_level = pb->new_level;
  pbhangUpGetResp->get_back = pb->get_back;
  extraTotleExp = pb->total_exp;
  EventDispatcher::TriggerEvent(DailyActivityEvents::REFRESH_OFFLINE_INFO);
}

// ---- seen today, by the device's clock

static bool isTodayHere(int64_t ticks) {
  constexpr int64_t kDay = 86400 * Duration::kSecond;
  return ticks / kDay == eng::localNow().ticks() / kDay;
}

bool DailyActivityData::CheckRewardFindback() {
  SCRIPTED(CheckRewardFindback);
  return !hasOpenRewardFindbackView() && RewardFindbackList->size() > 0;
}

bool DailyActivityData::hasOpenRewardFindbackView() const {
  GETTER(hasOpenRewardFindbackView);
  const auto seen = LocalCacheHelper::Read<RewardFindbackCache>(LocalName::RewardFindback);
  return seen && isTodayHere(seen->cacheTime);
}

void DailyActivityData::hasOpenRewardFindbackView(bool value) {
  SETTER(hasOpenRewardFindbackView, value);
  // Only true is ever stored, and once a day at most. Nothing has to reset it, since the stamp
  // stops counting when the date changes.
  if (!value || hasOpenRewardFindbackView()) return;
  const auto seen = make<RewardFindbackCache>();
  seen->cacheTime = eng::localNow().ticks();
  LocalCacheHelper::Write(LocalName::RewardFindback, seen, 0, 0);
}

// Reads the cache on first use and keeps the object; with nothing stored it starts an empty one.
// The two lists run in parallel, so the times are brought to the length of the ids: three ids with
// two times get a third, default time.
DaliyLimitActivityCache& DailyActivityData::taps() {
  if (!_daliyLimitActivityCache)
    _daliyLimitActivityCache = LocalCacheHelper::Read<DaliyLimitActivityCache>(LocalName::DaliyLimitActivity);
  if (!_daliyLimitActivityCache) _daliyLimitActivityCache = make<DaliyLimitActivityCache>();
  DaliyLimitActivityCache& taps = *_daliyLimitActivityCache;
  taps.cacheTimeList.resize(taps.activityIdList.size());
  return taps;
}

// True means that the activity has not been marked today: its id is 0 or less, it is unknown, or
// its stamp is from another day. The test for unknown ids must come before the stamp is read, as
// the place would lie past the end.
bool DailyActivityData::IsDaliyLimitActivityOpened(int32_t activityId) {
  SCRIPTED(IsDaliyLimitActivityOpened, activityId);
  const DaliyLimitActivityCache& known = taps();
  const auto place = std::ranges::find(known.activityIdList, activityId) - known.activityIdList.begin();
  return activityId <= 0 || size_t(place) == known.activityIdList.size() || !isTodayHere(known.cacheTimeList[place]);
}

void DailyActivityData::SetDaliyLimitActivityOpened(int32_t activityId) {
  SCRIPTED(SetDaliyLimitActivityOpened, activityId);
  DaliyLimitActivityCache& known = taps();
  if (activityId > 0) {
    // For a new id the place equals the old length, which is where both push-backs put it: with
    // two ids known, place is 2 and the new pair sits at index 2. A known id just gets a fresh
    // stamp.
    const size_t place = std::ranges::find(known.activityIdList, activityId) - known.activityIdList.begin();
    if (place == known.activityIdList.size()) {
      known.activityIdList.push_back(activityId);
      known.cacheTimeList.emplace_back();
    }
    known.cacheTimeList[place] = eng::localNow().ticks();
  }
  LocalCacheHelper::Write(LocalName::DaliyLimitActivity, _daliyLimitActivityCache, 0, 0);
}

}  // namespace Modules::Data

// ---- red dots

static bool hasDailyNotice() {
  const DailyActivityData& daily = *ofPlayer<DailyActivityData>();
  // The conditions of DailyActivity and DailyLimit are both included, so the Daily dot is lit
  // whenever one of theirs is. That is why changes to their flags also have Daily checked.
  return daily.isDailyHintFirstOpen || daily.isDailyHintLogin || daily.isDailyHintAnotherDay ||
         daily.isDailyHintLimitOpen || daily.isDailyHintAppearanceUp || daily.isShowDailyActivityTips;
}

DATA_NOTICE(DailyActivity, DailyActivityFunction, ofPlayer<DailyActivityData>()->isShowDailyActivityTips)
DATA_NOTICE(Daily, DailyFunction, hasDailyNotice())
DATA_NOTICE(DailyLimit, DailyLimitFunction, ofPlayer<DailyActivityData>()->isDailyHintLimitOpen)
DATA_NOTICE(RewardFindback, RewardFindbackFunction, ofPlayer<DailyActivityData>()->CheckRewardFindback())
