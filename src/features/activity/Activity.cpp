/*
 * Works out whether one configured activity is open, what its rewards and notices amount to, and
 * tells the interface when that changes. made() arms the timers and the level watch,
 * UpdateServerData brings in the server's state, and IsOpen combines the table row, CheckOpen and
 * CheckEnd. A Lua script in luaScritp can answer or take over many of these steps, with the C++
 * after its call as the fallback. OnLeaveWorld undoes timers and listeners, and DestoryLuaFunc
 * lets go of the scripts.
 */
#include "features/activity/Activity.h"

#include "common/TessikUtils.h"
#include "core/ExtensionUtil.h"
#include "core/fight_attri_config.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "core/time/TessikTimeUtil.h"
#include "core/time/TimerHeap.h"
#include "events/ActivityEvents.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "features/activity/ActivityDataManager.h"
#include "features/functions/Function.h"
#include "kernel/Method.h"
#include "net/entities/EntityPropertyManager.h"
#include "script/callOn.h"
#include "tables/activity/activityHelpers.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "tables/instance/event_cnds_helper.h"
#include "tables/rules.h"
#include "tables/system/special_platform_helper.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Data {
using GameData::Function;

DESCRIBE(Activity)
OPEN_NEW(Activity, const Activity::Row&, bool);

// Stores its arguments and no more; the work that hands out references to this object is left to
// made().
Activity::Activity(const Row& row, bool runLua) : _activityConfig(row), _runLua(runLua) {}

// S_Assignment gives the script this object before S_Construct runs, so the script can already use
// it there. A script that handles S_Construct takes over the start: no timer is armed and no level
// watched here.
void Activity::made() {
  if (_runLua) luaScritp = newScriptObject(ActivityDataManager::GetActivityName(ActivityType()));
  scriptRuns(luaScritp, "S_Assignment", Ref<Activity>(this));
  if (scriptRuns(luaScritp, "S_Construct")) return;
  end_.set(EndTimeStamp(), bind(this, &Self::ActivityEnd));
  open_.set(OpenTimeStamp(), bind(this, &Self::ActivityOpen));
  watchLevel();
}

// ---- its row

int32_t Activity::ActivityId() const {
  GETTER(ActivityId);
  return _activityConfig->id();
}
int32_t Activity::ActivityType() const {
  GETTER(ActivityType);
  return _activityConfig->activities_type();
}
int32_t Activity::BelongToFunction() const {
  GETTER(BelongToFunction);
  return _activityConfig->belong_to();
}
int32_t Activity::SortId() const {
  GETTER(SortId);
  return _activityConfig->sort();
}
int32_t Activity::Icon() const {
  GETTER(Icon);
  return _activityConfig->icon();
}
int32_t Activity::SelectedIcon() const {
  GETTER(SelectedIcon);
  return _activityConfig->icon_selected();
}
int32_t Activity::SlogIcon() const {
  GETTER(SlogIcon);
  // The helper expects a list, so each platform is wrapped in a list of one. The first entry that
  // fits the device wins, and the general icon serves when none does.
  for (const auto& [platform, icon] : *_activityConfig->special_slog_icon())
    if (GameData::special_platform_helper::IsInDeviceReq(make<List<int32_t>>(std::vector{platform}))) return icon;
  return _activityConfig->slog_icon();
}
int32_t Activity::Description() const {
  GETTER(Description);
  return _activityConfig->describe();
}
std::string Activity::Name() const {
  GETTER(Name);
  return ExtensionUtil::ToLanguage(_activityConfig->name());
}
Ref<List<int32_t>> Activity::ActivityIdList() const {
  GETTER(ActivityIdList);
  return _activityConfig->activities_id();
}
int32_t Activity::worldLevel() const { return ofPlayer<ActivityDataManager>()->GetActivityWorldLv(ActivityId()); }

// Asks the Lua manager and not this activity's own script; without an answer the level is 0.
int32_t Activity::crossServerLevel() const {
  return scriptAnswer<int32_t>(newScriptObject("LuaActivityManager"), "S_GetActivityCrossServerLvById", ActivityId())
      .value_or(0);
}

// The cross-server level needs both a fix type of 2 and a player whose cross_server_ready is 1.
// Type 2 with the attribute at 0 still gives the world level, as does another type, for which the
// player is not even looked up.
int32_t Activity::levelFor(int32_t auto_fix_type) const {
  constexpr int32_t kByCrossLevel = 2;
  const bool isAcross = auto_fix_type == kByCrossLevel &&
                        PlayerAvatar::Player()->GetAttribute(fight_attri_config::cross_server_ready) == 1;
  return isAcross ? crossServerLevel() : worldLevel();
}

// ---- rewards

void Activity::addReward(int32_t key, const Ref<ActivityReward>& reward) {
  // The dictionary serves lookup and counting, the list keeps the order of adding, and both hold
  // the same object. A key should be added once, since a second call appends to the list again.
  _activityRewardDic.set(key, reward);
  _activityRewardList->items.push_back(reward);
}

Ref<Activity::Rewards> Activity::ActivityRewardList() {
  GETTER(ActivityRewardList);
  return _activityRewardList;
}

// With no script answer the whole counts as in progress, so the checks below then rest on the
// single rewards.
int32_t Activity::TotalRewardStatus() {
  GETTER(TotalRewardStatus);
  return scriptAnswer<int32_t>(luaScritp, "S_TotalRewardStatus").value_or(public_config::ACTIVITY_STATUS_PROCESS);
}

// The season is tested before the script is asked, so a script cannot raise a notice out of
// season. A script answer then replaces both the open check and CheckNotice.
bool Activity::IsNotice() {
  SCRIPTED(IsNotice);
  if (!IsSeasonStatisfied()) return false;
  if (const auto answer = scriptAnswer<int32_t>(luaScritp, "S_IsNotice")) return *answer > 0;
  return IsOpen(false) && CheckNotice();
}

// Tests IsOpen itself because it can be called without IsNotice. One reward ready to claim is
// enough; failing that, the reward for the whole decides.
bool Activity::CheckNotice() {
  SCRIPTED(CheckNotice);
  if (!IsOpen(false)) return false;
  for (const auto& [key, reward] : _activityRewardDic)
    if (reward->status() == public_config::ACTIVITY_STATUS_ACCOMPLISH) return true;
  return TotalRewardStatus() == public_config::ACTIVITY_STATUS_ACCOMPLISH;
}

// Unlike CheckNotice this does not ask whether the activity is open, and it goes by each reward's
// own IsNotice instead of its status.
bool Activity::HasReward() {
  SCRIPTED(HasReward);
  if (const auto answer = scriptAnswer<int32_t>(luaScritp, "S_HasReward")) return *answer > 0;
  for (const auto& [key, reward] : _activityRewardDic)
    if (reward->IsNotice()) return true;
  return TotalRewardStatus() == public_config::ACTIVITY_STATUS_ACCOMPLISH;
}

// With no rewards the loop finds nothing unclaimed and the answer is true; CheckEnd treats that
// case the other way.
bool Activity::FinishAllReward() {
  SCRIPTED(FinishAllReward);
  if (const auto answer = scriptAnswer<int32_t>(luaScritp, "S_FinishAllReward")) return *answer > 0;
  for (const auto& [key, reward] : _activityRewardDic)
    if (reward->status() != public_config::ACTIVITY_STATUS_REWARD) return false;
  return true;
}

int32_t Activity::FinishedCount() const {
  GETTER(FinishedCount);
  int32_t count = 0;
  for (const auto& [key, reward] : _activityRewardDic)
    count += reward->status() >= public_config::ACTIVITY_STATUS_REWARD;
  return count;
}
int32_t Activity::TotalCount() const {
  GETTER(TotalCount);
  return int32_t(_activityRewardDic.size());
}

// ---- what it gives in the end

int32_t Activity::GetFinalAward(int32_t awardType) {
  SCRIPTED(GetFinalAward, awardType);
  if (const auto answer = scriptAnswer<int32_t>(luaScritp, "S_GetFinalAward", awardType)) return *answer;
  return _activityConfig->the_final_award()->TryGetValue(awardType);
}

// Just the first attribute of the final award is described, and an award without attributes gives
// an empty text.
std::string Activity::GetFinalDesc() {
  SCRIPTED(GetFinalDesc);
  if (const auto answer = scriptAnswer<std::string>(luaScritp, "S_GetFinalDesc")) return *answer;
  const int32_t effect = GetFinalAward(public_config::ACTIVITY_AWARD_TYPE_ATTR);
  const auto lines = GameData::attri_effect_helper::GetAttributeDescList(effect, "{0}+{1}");
  return lines->size() > 0 ? (*lines)[0] : "";
}

static std::string firstAttributeOf(int32_t effect) {
  const auto ids = GameData::attri_effect_helper::GetAttributeIdList(effect);
  return ids->size() > 0 ? GameData::battle_attrs_config_helper::GetAttributeName((*ids)[0]) : "";
}

// Built from the first attribute's name and the claimed share: with a name of "Attack" and 2 of 5
// rewards claimed it gives "Attack:2/5". Without a name the whole text stays empty.
std::string Activity::GetFinalProgressDesc() {
  SCRIPTED(GetFinalProgressDesc);
  if (const auto answer = scriptAnswer<std::string>(luaScritp, "S_GetFinalProgressDesc")) return *answer;
  const std::string name = firstAttributeOf(GetFinalAward(public_config::ACTIVITY_AWARD_TYPE_ATTR));
  return name.empty() ? "" : fmt("{0}:{1}/{2}", name, FinishedCount(), TotalCount());
}

Ref<List<int32_t>> Activity::GetFinalAwardIconList() const {
  SCRIPTED(GetFinalAwardIconList);
  return _activityConfig->the_final_award_icon();
}

// ---- is it open?

bool Activity::IsSeasonStatisfied() const {
  SCRIPTED(IsSeasonStatisfied);
  return GameData::activities_function_helper::IsStatisedSeasonOrCommon(_activityConfig,
                                                                        GameOfTheSeasonManager::IsInSeason());
}

bool Activity::IsOpen(bool isTip) {
  SCRIPTED(IsOpen, isTip);
  constexpr int32_t kNotOpen = 33794;
  const int32_t mode = _activityConfig->lingdi_mode(), series = _activityConfig->series(),
                totalSeries = _activityConfig->total_series();
  // These two come before the script, which therefore cannot open an activity out of season or in
  // the wrong mode. A mode of 0 fits every mode.
  if (!IsSeasonStatisfied() || (mode != 0 && mode != Global::GetCurManorMode())) return false;
  if (const auto answer = scriptAnswer<int32_t>(luaScritp, "S_IsOpen", int32_t(isTip))) return *answer > 0;
  // A series below 1 sets no demand. CheckOpen stands first, so when it fails CheckEnd is not
  // evaluated and shows no tip.
  const bool isOpen = CheckOpen(isTip) && !CheckEnd(isTip) &&
                      (series < 1 || Global::IsStatisfyLordActivityStage(series)) &&
                      (totalSeries < 1 || Global::GetSyncSystemSeriesId() == totalSeries);
  if (!isOpen && isTip) SystemInfoManager::Instance()->Show(kNotOpen);
  return isOpen;
}

// Tells the largest unit that reaches one, rounded down: 26 hours are told as 1 day, 50 minutes as
// 50 minutes. Under a minute it still says 1, so that no one reads a wait of 0.
static void tellWait(const Duration& wait) {
  constexpr int32_t kDays = 13083, kHours = 300524, kMinutes = 300525;
  if (wait.days() >= 1) return TessikUtils::FloatTips(kDays, wait.days());
  if (wait.hours() >= 1) return TessikUtils::FloatTips(kHours, wait.hours());
  TessikUtils::FloatTips(kMinutes, std::max(1, wait.minutes()));
}

// The activity that must be finished before; none when no condition names one.
static std::optional<int32_t> activityBefore(const GameData::activities_function& row) {
  constexpr int32_t kFinishedActivity = 33;
  // The loop does not stop at a match, so if several conditions carry the key the last one visited
  // gives the id.
  std::optional<int32_t> id;
  for (const auto& [event, count] : *row.condition_event())
    if (const auto values = GameData::event_cnds_helper::GetEventCnds(event)->entries.get(kFinishedActivity))
      id = (*values)[0];
  return id;
}

// An earlier activity that is missing or out of season counts as unfinished, and no tip explains
// it. Otherwise its total status must be claimed; the default of TotalRewardStatus, in progress,
// does not pass.
static bool isFinished(int32_t activityId, bool isTip) {
  constexpr int32_t kNeedsAttribute = 13084;
  const Ref<Activity> before = ofPlayer<ActivityDataManager>()->GetActivity(activityId);
  if (!before || !before->IsSeasonStatisfied()) return false;
  if (before->TotalRewardStatus() == public_config::ACTIVITY_STATUS_REWARD) return true;
  // The attribute name is worked out just for a tip; an empty name means there is nothing to tell.
  const std::string award =
      isTip ? firstAttributeOf(before->GetFinalAward(public_config::ACTIVITY_AWARD_TYPE_ATTR)) : "";
  if (!award.empty()) TessikUtils::FloatTips(kNeedsAttribute, award);
  return false;
}

bool Activity::CheckOpen(bool isTips) {
  SCRIPTED(CheckOpen, isTips);
  if (const auto answer = scriptAnswer<int32_t>(luaScritp, "S_CheckOpen", int32_t(isTips))) return *answer > 0;
  const Date now = TessikTimeUtil::GetServerDateTime(), open = OpenTimeStamp();
  // A result of 0 means that the conditions are met. The tests run in order and stop at the first
  // failure, so the player hears of unmet conditions before the waiting time, and of the waiting
  // time before the earlier activity.
  if (PlayerAvatar::Player()->CheckLimitWithIntIntDictionary(_activityConfig->condition(), isTips) != 0) return false;
  if (TessikTimeUtil::GetServerOpenDate() > now) return false;
  if (open > now) {
    if (isTips) tellWait(open - now);
    return false;
  }
  const auto before = activityBefore(*_activityConfig);
  return !before || isFinished(*before, isTips);
}

// One without an end ends when all its rewards are claimed.
bool Activity::CheckEnd(bool isTips) {
  SCRIPTED(CheckEnd, isTips);
  if (const auto answer = scriptAnswer<int32_t>(luaScritp, "S_CheckEnd", int32_t(isTips))) return *answer > 0;
  const Date end = EndTimeStamp();
  // With a set end the clock alone decides, and the end moment itself already counts as over.
  // Unclaimed rewards do not prolong it.
  if (end != Date::largest()) return TessikTimeUtil::GetServerDateTime() >= end;
  // Until the server has sent data the rewards say nothing, so the activity counts as ended and
  // IsOpen stays false unless a script answers.
  if (!_serverData) return true;
  for (const auto& [key, reward] : _activityRewardDic)
    if (reward->status() != public_config::ACTIVITY_STATUS_REWARD) return false;
  // No rewards at all means not ended. With three rewards claimed it has ended if the total is in
  // progress or claimed, but stays open while the total reward can still be claimed.
  return !_activityRewardDic.empty() && TotalRewardStatus() != public_config::ACTIVITY_STATUS_ACCOMPLISH;
}

// ---- what happens to it

void Activity::Init() {
  SCRIPTED(Init);
  scriptRuns(luaScritp, "S_Init");
}

void Activity::UpdateServerData(const Ref<Object>& data) {
  SCRIPTED(UpdateServerData, data);
  // Stored before the script runs, because CheckEnd needs it even when the script handles the
  // rest. In that case the hook, the notices and the particles below are left to the script, and
  // just the delayed refresh is done here.
  _serverData = data;
  if (scriptRuns(luaScritp, "S_UpdateServerData", data)) return refreshSoon();
  // Must come before the notice check, which reads the reward states that this hook may change.
  OnUpdateServerData(data);
  refreshSoon();
  TriggerCheckNotice();
  Function::CheckParticleVisible(BelongToFunction());
}

void Activity::OnUpdateServerData(const Ref<Object>& data) {
  SCRIPTED(OnUpdateServerData, data);
  scriptRuns(luaScritp, "S_OnUpdateServerData", data);
}

// Returns false for a key without a reward and changes nothing. The error is logged just for a
// nonzero key and a named table, so a key of 0 passes in silence.
bool Activity::update(int32_t key, const Ref<Object>& entry) {
  const Ref<ActivityReward> goal = reward(key);
  if (goal)
    goal->UpdateServerData(entry);
  else if (key != 0 && !rewardTable_.empty())
    LoggerHelper::Error(fmt("活动{0}配置了{1}.xml中不包含的配置项{2}", ActivityId(), rewardTable_, key));
  return bool(goal);
}

// The event goes out after the reward holds its new entry, so listeners read the new state; an
// unknown key raises none.
void Activity::handOne(int32_t key, const Ref<Object>& entry) {
  if (update(key, entry)) EventDispatcher::TriggerEvent(ActivityEvents::ACTIVITY_REWARD_UPDATE, ActivityId(), key);
}

// An activity without an end may have closed or opened its button. However many change, the main interface looks once.
void Activity::refreshSoon() {
  // The order matters: an activity with an end returns before the exchange and so does not set the
  // flag. The exchange sets it and yields the old value, so while one refresh is pending later
  // calls return. The flag is shared by all activities.
  if (EndTimeStamp() != Date::largest() || std::exchange(HadDelayRefreshEvent, true)) return;
  TimerHeap::AddTimer(3000, 0, [] {
    // Cleared before the event, so that a change made while the event is handled can schedule
    // another refresh. The player is tested because he may have left during the delay.
    HadDelayRefreshEvent = false;
    if (PlayerAvatar::Player()) EventDispatcher::TriggerEvent(MainUIEvents::NEW_FUNCTION_OPEN);
  });
}

void Activity::TriggerCheckNotice() {
  SCRIPTED(TriggerCheckNotice);
  if (scriptRuns(luaScritp, "S_TriggerCheckNotice")) return;
  Function::CheckNotice(BelongToFunction());
  // Walks a copy of the list, so a function registered while CheckNotice runs cannot upset the
  // loop; it gets its check at the next call.
  for (const int32_t id : std::vector(relationFunctionIdList->items)) Function::CheckNotice(id);
}

void Activity::RegisterFunction(int32_t functionId) {
  SCRIPTED(RegisterFunction, functionId);
  // A script that takes the registration leaves this list untouched, so the loop in
  // TriggerCheckNotice does not reach that function.
  if (!scriptRuns(luaScritp, "S_RegisterFunction", functionId))
    GameData::addOnce(relationFunctionIdList->items, functionId);
}

// Reached from the open timer and from LevelChange. Someone who gains the level after the timer
// has fired gets here twice, so OnActivityOpen has to bear a repeated call.
void Activity::ActivityOpen() {
  SCRIPTED(ActivityOpen);
  TriggerCheckNotice();
  Function::CheckParticleVisible(BelongToFunction());
  EventDispatcher::TriggerEvent(MainUIEvents::NEW_FUNCTION_OPEN);
  OnActivityOpen();
}
void Activity::OnActivityOpen() { SCRIPTED(OnActivityOpen); }

void Activity::ActivityEnd() {
  SCRIPTED(ActivityEnd);
  // The hook comes first, unlike in ActivityOpen, so what it clears away is gone before notices
  // are checked and listeners told.
  OnActivitiyEnd();
  TriggerCheckNotice();
  EventDispatcher::TriggerEvent(MainUIEvents::NEW_FUNCTION_OPEN);
  EventDispatcher::TriggerEvent(ActivityEvents::ACTIVITY_UPDATE, ActivityId());
}
void Activity::OnActivitiyEnd() { SCRIPTED(OnActivitiyEnd); }

// ---- the levels of the player and of the world

void Activity::watchLevel() {
  // The level listener is added just when the player is still too low. With a required level of 30
  // and a player at 28, LevelChange returns at 29, and at 30 it removes the listener and tests
  // IsOpen.
  constexpr int32_t kLevel = 1;
  openLevel = _activityConfig->condition()->TryGetValue(kLevel);
  const Ref<PlayerAvatar> player = PlayerAvatar::Player();
  if (player->level() < openLevel)
    EntityPropertyManager::Instance()->AddEventListener(player.get(), "level", bind(this, &Self::LevelChange));
}

void Activity::LevelChange() {
  SCRIPTED(LevelChange);
  const Ref<PlayerAvatar> player = PlayerAvatar::Player();
  if (player->level() < openLevel) return;
  // Removed before the opening, since the level is reached for good. The event name and handler
  // must match those in watchLevel. Time or another condition may still keep the activity shut, in
  // which case the open timer is left to announce it.
  EntityPropertyManager::Instance()->RemoveEventListener(player.get(), "level", bind(this, &Self::LevelChange));
  if (IsOpen(false)) ActivityOpen();
}

// made() does not call this. Whoever registers must also supply a handler of its own, because
// OnActivityWorldLevelChange here does nothing but log an error. OnLeaveWorld removes the
// listener.
void Activity::RegisterActivityWorldChange() {
  SCRIPTED(RegisterActivityWorldChange);
  EventDispatcher::AddEventListener(ActivityEvents::ACTIVITY_WORLD_LEVEL_CHANGE,
                                    bind(this, &Self::OnActivityWorldLevelChange));
}
void Activity::OnActivityWorldLevelChange() {
  SCRIPTED(OnActivityWorldLevelChange);
  LoggerHelper::Error("需要重写OnActivityWorldLevelChange");
}

// ---- the end of his stay

void Activity::RemoveTimer() {
  // Stops the end timer alone; the open timer keeps running until OnLeaveWorld.
  SCRIPTED(RemoveTimer);
  end_.stop();
}

// Removes the listeners without asking whether they were added. They and the timers are bound to
// this object, so left in place they would still call it after the player has gone. The player may
// already be null here, and then the level listener is skipped.
void Activity::OnLeaveWorld() {
  end_.stop();
  open_.stop();
  EventDispatcher::RemoveEventListener(ActivityEvents::ACTIVITY_WORLD_LEVEL_CHANGE,
                                       bind(this, &Self::OnActivityWorldLevelChange));
  if (const Ref<PlayerAvatar> player = PlayerAvatar::Player())
    EntityPropertyManager::Instance()->RemoveEventListener(player.get(), "level", bind(this, &Self::LevelChange));
}

void Activity::DestoryLuaFunc() {
  SCRIPTED(DestoryLuaFunc);
  // Lets go of this activity's script references first and then has each reward do the same. It
  // goes through the list, which also holds a reward whose key was used again.
  luaScritp = luaBackMgr_ = nullptr;
  for (const auto& reward : *_activityRewardList) reward->DestoryLuaFunc();
}

// Asks with isTip false, so the search shows no messages for the closed ones it passes. The map's
// order decides among several open ones; a null map or none open gives null.
Ref<Activity> firstOpenOf(const Ref<ById<Ref<Activity>>>& activities) {
  if (!activities) return nullptr;
  for (const auto& [id, activity] : *activities)
    if (activity->IsOpen(false)) return activity;
  return nullptr;
}

}  // namespace Modules::Data
