/*
 * Makes the activities of the table, files them by belong_to and then by id, and answers questions
 * about them. Init walks the table and hands each row to add, which chooses between the scripts'
 * class and the kinds of CreateActivityData. That choice rests on the types given to
 * RegisterByLua, so the scripts must register before Init. Most questions go to a group by its
 * function, and the activities themselves decide whether they are open or have news.
 */
#include "features/activity/ActivityDataManager.h"

#include "core/attempt.h"
#include "engine/Engine.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "features/activity/kinds/chargeActivities.h"
#include "features/activity/kinds/EventActivity.h"
#include "features/activity/kinds/ExploreMapActivity.h"
#include "features/activity/kinds/festival/festivalGoals.h"
#include "features/activity/kinds/festival/FestivalTreasureActivity.h"
#include "features/activity/kinds/festival/InstanceRewardDoublingFestivalActivity.h"
#include "features/activity/kinds/FreeBuyActivity.h"
#include "features/activity/kinds/FunctionFollowActivity.h"
#include "features/activity/kinds/HotActivity.h"
#include "features/activity/kinds/LoginWeekActivity.h"
#include "features/activity/kinds/lotteries/CloudBuyActivity.h"
#include "features/activity/kinds/lotteries/EggHittingActivity.h"
#include "features/activity/kinds/lotteries/FireworksActivity.h"
#include "features/activity/kinds/lotteries/lotteryActivities.h"
#include "features/activity/kinds/lotteries/MagicrollActivity.h"
#include "features/activity/kinds/SprintRankActivity.h"
#include "kernel/Method.h"
#include "script/callOn.h"
#include "tables/activity/activityHelpers.h"
#include "ui/tips/SystemInfoManager.h"

namespace Modules::Data {
using GameData::activities_function;

DESCRIBE(ActivityDataManager)

// ---- making them

namespace {
// Held by eng::single, because the static RegisterByLua fills it without a manager at hand. Making
// and leaving only ask whether a type is present; the name is read by GetActivityName alone.
struct ActivityScripts {
  OrderedMap<int32_t, std::string> byActivityType;
};
// Gives the constructors of all kinds one signature, so that kKinds can hold them as plain
// function pointers.
template<class Kind> Ref<Activity> one(const Activity::Row& row) { return make<Kind>(row); }
}  // namespace

// Comes too late for activities that exist already: their class was settled when add made them.
void ActivityDataManager::RegisterByLua(int32_t activities_type, const std::string& activityName) {
  SCRIPTED_STATIC(ActivityDataManager, RegisterByLua, activities_type, activityName);
  eng::single<ActivityScripts>().byActivityType.add(activities_type, activityName);
}

// Types with a class of their own aren't registered here, so they get the fallback name, too.
std::string ActivityDataManager::GetActivityName(int32_t activities_type) {
  SCRIPTED_STATIC(ActivityDataManager, GetActivityName, activities_type);
  return eng::single<ActivityScripts>().byActivityType.get(activities_type, "UndefinedActivity");
}

// Chooses the class by activities_type. A type without an entry in kKinds becomes a
// SprintRankActivity without any message, so a new kind needs its entry here, unless the scripts
// have registered its type.
Ref<Activity> ActivityDataManager::CreateActivityData(const Activity::Row& function) {
  SCRIPTED(CreateActivityData, function);
  using Type = public_config;
  static constexpr struct {
    int32_t type;
    Ref<Activity> (*make)(const Activity::Row& row);
  } kKinds[] = {{Type::ACTIVITY_TYPE_DAY_LOGIN, one<LoginWeekActivity>},
                {Type::ACTIVITY_TYPE_LIMIT_LOGIN, one<LoginWeekActivity>},
                {Type::ACTIVITY_TYPE_MAGICROLL, one<MagicrollActivity>},
                {Type::ACTIVITY_TYPE_OPEN_CHARGE, one<OpenServerAccumulateChargeActivity>},
                {Type::ACTIVITY_TYPE_DAILY_CHARGE, one<ChargeEverydayActivity>},
                {Type::ACTIVITY_TYPE_DAILY_ACC_CHARGE, one<ChargeAccumulateDayActivity>},
                {Type::ACTIVITY_TYPE_FLASH_SALE, one<FlashSaleActivity>},
                {Type::ACTIVITY_TYPE_BUILD_GUILD, one<CreateAllianceFestivalActivity>},
                {Type::ACTIVITY_TYPE_HEGEMONY, one<GuildHegemonyFestivalActivity>},
                {Type::ACTIVITY_TYPE_MARRIED, one<MarryFestivalActivity>},
                {Type::ACTIVITY_TYPE_EXTRA_DROP, one<DropItemFestivalActivity>},
                {Type::ACTIVITY_TYPE_INST_DOUBLE, one<InstanceRewardDoublingFestivalActivity>},
                {Type::ACTIVITY_TYPE_COLLECTION, one<CollectionFestivalActivity>},
                {Type::ACTIVITY_TYPE_EXCHANGE, one<ExchangeFestivalActivity>},
                {Type::ACTIVITY_TYPE_CLOUD_BUY, one<CloudBuyActivity>},
                {Type::ACTIVITY_TYPE_FIREWORK, one<FireworksActivity>},
                {Type::ACTIVITY_TYPE_ONLINE_LOTTERY, one<LotteryOnlineActivity>},
                {Type::ACTIVITY_TYPE_LUCK_LOTTERY, one<LuckyLotteryActivity>},
                {Type::ACTIVITY_TYPE_SKIP, one<FunctionFollowActivity>},
                {Type::ACTIVITY_TYPE_LUCK_EGG, one<EggHittingActivity>},
                {Type::ACTIVITY_TYPE_FREE_BUY, one<FreeBuyActivity>},
                {Type::ACTIVITY_TYPE_FESTIVAL_TREASURE, one<FestivalTreasureActivity>},
                {Type::ACTIVITY_TYPE_HOT_EVENT, one<HotEventActivity>},
                {Type::ACTIVITY_TYPE_HOT_REWARD, one<HotActivity>},
                {Type::ACTIVITY_TYPE_EVENT_ACTIVITY, one<EventActivity>},
                {Type::ACTIVITY_TYPE_LUCKY_SHOP, one<LuckyTreasureActivity>},
                {Type::ACTIVITY_TYPE_EXPLORE_MAP, one<ExploreMapActivity>}};
  // In this loop `make` is the pointer from the entry and hides the function template, which is
  // meant again after the loop.
  for (const auto& [type, make] : kKinds)
    if (type == function->activities_type()) return make(function);
  return make<SprintRankActivity>(function);
}

// One that fails, or that the scripts can't take, leaves the others.
void ActivityDataManager::Init() {
  SCRIPTED(Init);
  Ref<script::ScriptTable> ofScripts;  // their list of activities by type, if they keep one
  attempt("the scripts' activities", [&] { ofScripts = newScriptData("ActivityData"); });
  // Walks a copy of the ids, so that code run while activities are made can't disturb the loop.
  for (const int32_t id : std::vector(activities_function::table->GetIndexList()->items)) {
    const std::string name = fmt("activity {0}", id);
    Ref<Activity> activity;
    // Null also for rows that aren't needed or were made by an earlier call. This is why a second
    // Init adds just the missing ones and doesn't initialise the others again.
    attempt(name, [&] { activity = add(activities_function::table[id]); });
    if (!activity) continue;
    // The scripts hear of the activity before its Init, and a failure here doesn't keep Init from
    // running.
    attempt(name, [&] { scriptRuns(ofScripts, "S_UpdateActivityType2Activities", activity); });
    attempt(name, [&] { activity->Init(); });
  }
  // Told once, after the loop, so that listeners find the whole set.
  EventDispatcher::TriggerEvent(MainUIEvents::NEW_FUNCTION_OPEN);
}

Ref<Activity> ActivityDataManager::add(const Activity::Row& row) {
  if (!GameData::openserver_activity_helper::IsNeedActivity(row)) return nullptr;
  // A reference into the map, so the new group below is stored by the assignment. The group stays
  // even if making the activity then fails, which leaves an empty one.
  Ref<Activities>& group = _activityDic.entries.getOrAdd(row->belong_to());
  if (!group) group = make<Activities>();
  // An existing activity is kept rather than replaced, and with it the server data and dates it
  // has gathered.
  if (group->entries.has(row->id())) return nullptr;
  const bool isOfScripts = eng::single<ActivityScripts>().byActivityType.has(row->activities_type());
  const Ref<Activity> activity = isOfScripts ? make<Activity>(row, true) : CreateActivityData(row);
  // Stored only once it is made: if the constructor throws, nothing is left under this id and the
  // next Init tries again.
  group->entries.add(row->id(), activity);
  return activity;
}

void ActivityDataManager::Destory() {
  SCRIPTED(Destory);
  for (const auto& [function, group] : _activityDic)
    for (const auto& [id, activity] : *group) {
      // Leaving comes before DestoryLuaFunc, so that the activity can finish while its scripts are
      // still in place. The activities themselves stay in the map.
      activity->OnLeaveWorld();
      if (eng::single<ActivityScripts>().byActivityType.has(activity->ActivityType())) activity->DestoryLuaFunc();
    }
}

// ---- questions

Ref<Activity> ActivityDataManager::GetActivity(int32_t activityId) {
  SCRIPTED(GetActivity, activityId);
  // The row is needed only for belong_to, which names the group. The season isn't looked at,
  // unlike in GetActivityDicByFunctionId.
  const auto row = activities_function::table[activityId];
  const auto group = row ? _activityDic.entries.get(row->belong_to()) : nullptr;
  return group ? group->entries.get(activityId) : nullptr;
}

Ref<ActivityDataManager::Activities> ActivityDataManager::GetActivityDicByFunctionId(int32_t functionId) {
  SCRIPTED(GetActivityDicByFunctionId, functionId);
  const auto group = _activityDic.entries.get(functionId);
  if (!group) return nullptr;
  // A new map at each call, though its activities are shared. If none fits the season it is empty
  // and not null, so callers have to expect both.
  const auto ofSeason = make<Activities>();
  for (const auto& [id, activity] : *group)
    if (activity->IsSeasonStatisfied()) ofSeason->entries.add(id, activity);
  return ofSeason;
}

Ref<ActivityDataManager::Activities> ActivityDataManager::GetActivityDic(int32_t functionId) {
  SCRIPTED(GetActivityDic, functionId);
  return GetActivityDicByFunctionId(functionId);
}

bool ActivityDataManager::CheckActivityOpen(int32_t activityId) {
  SCRIPTED(CheckActivityOpen, activityId);
  // Searches the groups one by one and needs no row of the table. An unknown id counts as closed.
  for (const auto& [function, group] : _activityDic)
    if (const auto activity = group->entries.get(activityId)) return activity->IsOpen(false);
  return false;
}

bool ActivityDataManager::CheckActivityFunctionAllClose(int32_t functionId, bool isTip) {
  SCRIPTED(CheckActivityFunctionAllClose, functionId, isTip);
  constexpr int32_t kNotOpen = 33794;
  // Passes on the whole group, not the season's selection. The tip appears only when the answer is
  // true.
  if (firstOpenOf(_activityDic.entries.get(functionId))) return false;
  if (isTip) SystemInfoManager::Instance()->Show(kNotOpen);
  return true;
}

bool ActivityDataManager::CheckActivityFunctionNotice(int32_t functionId) {
  SCRIPTED(CheckActivityFunctionNotice, functionId);
  bool hasNotice = false;
  // The |= asks each activity even after one has said yes, so IsNotice() runs for all of the
  // group. A return at the first yes would leave the rest unasked.
  if (const auto group = _activityDic.entries.get(functionId))
    for (const auto& [id, activity] : *group) hasNotice |= activity->IsNotice();
  return hasNotice;
}

std::string ActivityDataManager::describeWorldLevels() const {
  std::string text;
  // A level of 0 means unknown and is left out. Activity 12 at level 80 adds "活动id: 12 等级：80,"
  // with a line break and a space.
  for (const auto& [id, level] : _activityWorldLvDict)
    if (level != 0) text += fmt("活动id: {0} 等级：{1},\n ", id, level);
  return text;
}

int32_t ActivityDataManager::GetActivityWorldLv(int32_t activityId) {
  SCRIPTED(GetActivityWorldLv, activityId);
  // The level stays as the last list that named this activity set it.
  return _activityWorldLvDict.entries.get(activityId);
}

}  // namespace Modules::Data
