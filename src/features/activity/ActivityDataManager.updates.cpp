/*
 * Takes the server's messages about activities and passes each to the activity it names. The two
 * large messages are split by kind; for nearly all kinds the path is updateAll, toItsActivity,
 * UpdateActivity and then the activity's own UpdateServerData, followed by an event for the
 * panels. Cloud buying, world levels and the places of races go their own ways. Activities must
 * have been made by Init before, as a message doesn't create one.
 */
#include "core/attempt.h"
#include "core/log/LoggerHelper.h"
#include "events/ActivityEvents.h"
#include "events/EventDispatcher.h"
#include "events/MallEvents.h"
#include "features/activity/ActivityDataManager.h"
#include "features/activity/kinds/SprintRankActivity.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/mall/MallDataManager.h"
#include "kernel/Method.h"
#include "tables/activity/activityHelpers.h"
#include "world/player/ofPlayer.h"

// What the server says of the activities.
namespace Modules::Data {

// Each list goes through the method of its kind, so that SCRIPTED sees every kind under its own
// name. The message itself must not be null.
void ActivityDataManager::UpdateActivityInfo(const Ref<PbActivitiesInfo>& info) {
  SCRIPTED(UpdateActivityInfo, info);
  UpdateLoginWeek(info->dayLoginInfo);
  UpdateMagicroll(info->magicrollInfo);
  UpdateSprintRank(info->openRankInfo);
  UpdateOpenServerAccumulateCharge(info->openChargeInfo);
  UpdateChargeEveryday(info->dailyChargeInfo);
  UpdateAccumulateCharge(info->dailyAccChargeInfo);
  UpdateFlashSale(info->flashSaleInfo);
  UpdateCreateAlliance(info->actBuildGuildInfo);
  UpdateGuildHegemony(info->actHegemonyInfo);
  UpdateMarrry(info->actPrefMarryInfo);
  UpdateCollection(info->actCollectInfo);
  UpdateExchange(info->actExchangeInfo);
  UpdateCloudBuy(info->cloudBuyInfo);
  UpdateLuckyTreasure(info->luckyShopInfo);
}

// The same for the second message. Free buying is in neither of the two and comes in through
// UpdateFreeBuy alone.
void ActivityDataManager::Update(const Ref<PbActivitiesInfo2>& info) {
  SCRIPTED(Update, info);
  UpdateLotteryOnline(info->onlineLotteryInfo);
  UpdateLuckyLottery(info->luckLotteryInfo);
  UpdateEggHitting(info->luckyEggInfo);
  UpdateHotReward(info->hotRewardInfo);
  UpdateHotEvent(info->hotEventInfo);
  UpdateEventActivity(info->eventActivityInfo);
  UpdateExploreMap(info->exploreMapInfo);
}

// Tells an id that the table lacks, which is logged, from an activity that merely wasn't made,
// which callers pass over in silence.
static Activity::Row rowOf(int32_t activityId) {
  const auto row = GameData::activities_function_helper::GetActivityConfig(activityId);
  if (!row) LoggerHelper::Error(fmt("activities_function.xml不包含此配置项{0}", activityId));
  return row;
}

// One activity that can't take its message leaves the others theirs.
static bool takes(const Ref<Activity>& activity, const Ref<Object>& data) {
  // The test for null comes first because the label already asks the activity for its id. False
  // stands for no activity as well as for a failed update, and callers then trigger no event.
  return activity && attempt(fmt("activity {0}", activity->ActivityId()), [&] { activity->UpdateServerData(data); });
}

void ActivityDataManager::UpdateActivity(const Ref<Object>& activityData, int32_t activityId) {
  SCRIPTED(UpdateActivity, activityData, activityId);
  // The event follows the update, so panels that read the activity in answer to it find the new
  // data.
  if (rowOf(activityId) && takes(GetActivity(activityId), activityData))
    EventDispatcher::TriggerEvent(ActivityEvents::ACTIVITY_UPDATE, activityId);
}

void ActivityDataManager::UpdateCloudBuy(const std::vector<Ref<PbCloudBuyInfo>>& list) {
  SCRIPTED(UpdateCloudBuy, list);
  // The event goes out for each entry that is taken, in the order of the list: with 11 and 12,
  // listeners hear 11, then 12, and end on 12. The order must therefore be kept.
  for (const Ref<PbCloudBuyInfo>& info : std::vector(list)) {
    const auto id = int32_t(info->activity_id);
    // An id without a row ends the whole list here, while the lists that go through updateAll skip
    // only that entry.
    if (!rowOf(id)) return;
    if (takes(GetActivity(id), info)) EventDispatcher::TriggerEvent(ActivityEvents::CLOUD_SHOPPING_CHANGE_ID, id);
  }
}

void ActivityDataManager::UpdateActivityWorldLv(const Ref<PbActivityWorldLevelList>& list) {
  SCRIPTED(UpdateActivityWorldLv, list);
  // Levels are merged into the known ones: an activity that the list doesn't name keeps its level,
  // and one named twice gets the later value.
  for (const auto& one : list->activityWorldLevel)
    _activityWorldLvDict.entries.set(int32_t(one->activity_id), int32_t(one->world_level));
  // Runs after the loop, since the goods are chosen by the levels just stored. The attempt keeps a
  // failure in the mall from reaching the caller, to whom the levels matter more.
  attempt("listing the goods that go by these levels", [] {
    ofPlayer<MallDataManager>()->UpdateMallData(false);
    EventDispatcher::TriggerEvent(MallEvents::MALL_INFO_UPDATE);  // open shops have others to sell
  });
}

void ActivityDataManager::UpdateSprintRankRankInfo(const Ref<PbOpenRankRankList>& list) {
  SCRIPTED(UpdateSprintRankRankInfo, list);
  // Places carry a rank_id and no activity id, so the races are found through their function and
  // compared by RankType. Without a group there is nothing to do.
  const auto races = _activityDic.entries.get(FunctionIdEnum::SprintRankActivity);
  if (!races) return;
  for (const auto& [id, activity] : *races) {
    // Null for an activity of another class under the same function; the test of race below passes
    // over it.
    const Ref<SprintRankActivity> race = cast<SprintRankActivity>(activity);
    // Each race looks through the whole list, so one place can reach several races of the same
    // type. With races of types 1 and 2 and a single place of rank_id 2, only the second race is
    // updated.
    for (const auto& place : list->openRankRank)
      if (race && int32_t(place->rank_id) == race->RankType()) race->UpdateRankInfo(place);
  }
}

// ---- the kinds

void ActivityDataManager::UpdateLoginWeek(const Infos<PbDayLoginInfo>& list) {
  SCRIPTED(UpdateLoginWeek, list);
  updateAll(list);
}
void ActivityDataManager::UpdateMagicroll(const Infos<PbMagicrollInfo>& list) {
  SCRIPTED(UpdateMagicroll, list);
  updateAll(list);
}
// Goes by activity id, as the other kinds do; the places of a race arrive apart from this, through
// UpdateSprintRankRankInfo.
void ActivityDataManager::UpdateSprintRank(const Infos<PbOpenRankInfo>& list) {
  SCRIPTED(UpdateSprintRank, list);
  updateAll(list);
}
void ActivityDataManager::UpdateOpenServerAccumulateCharge(const Infos<PbOpenChargeInfo>& list) {
  SCRIPTED(UpdateOpenServerAccumulateCharge, list);
  updateAll(list);
}
void ActivityDataManager::UpdateChargeEveryday(const Infos<PbDailyChargeInfo>& list) {
  SCRIPTED(UpdateChargeEveryday, list);
  updateAll(list);
}
void ActivityDataManager::UpdateAccumulateCharge(const Infos<PbDailyAccChargeInfo>& list) {
  SCRIPTED(UpdateAccumulateCharge, list);
  updateAll(list);
}
void ActivityDataManager::UpdateFlashSale(const Infos<PbFlashSaleInfo>& list) {
  SCRIPTED(UpdateFlashSale, list);
  updateAll(list);
}
void ActivityDataManager::UpdateCreateAlliance(const Infos<PbActBuildGuildInfo>& list) {
  SCRIPTED(UpdateCreateAlliance, list);
  updateAll(list);
}
void ActivityDataManager::UpdateGuildHegemony(const Infos<PbActHegemonyInfo>& list) {
  SCRIPTED(UpdateGuildHegemony, list);
  updateAll(list);
}
void ActivityDataManager::UpdateMarrry(const Infos<PbActPrefectMarryInfo>& list) {
  SCRIPTED(UpdateMarrry, list);
  updateAll(list);
}
void ActivityDataManager::UpdateCollection(const Infos<PbActCollectInfo>& list) {
  SCRIPTED(UpdateCollection, list);
  updateAll(list);
}
void ActivityDataManager::UpdateExchange(const Infos<PbActExchangeInfo>& list) {
  SCRIPTED(UpdateExchange, list);
  updateAll(list);
}
// Shares its message type with UpdateFlashSale. Only the activity id decides who gets an entry,
// and the class of that activity isn't checked on the way.
void ActivityDataManager::UpdateLuckyTreasure(const Infos<PbFlashSaleInfo>& list) {
  SCRIPTED(UpdateLuckyTreasure, list);
  updateAll(list);
}
void ActivityDataManager::UpdateLotteryOnline(const Infos<PbOnlineLotteryInfo>& list) {
  SCRIPTED(UpdateLotteryOnline, list);
  updateAll(list);
}
void ActivityDataManager::UpdateLuckyLottery(const Infos<PbLuckLotteryInfo>& list) {
  SCRIPTED(UpdateLuckyLottery, list);
  updateAll(list);
}
void ActivityDataManager::UpdateEggHitting(const Infos<PbLuckEggRecord>& list) {
  SCRIPTED(UpdateEggHitting, list);
  updateAll(list);
}
void ActivityDataManager::UpdateHotReward(const Infos<PbHotRewardInfo>& list) {
  SCRIPTED(UpdateHotReward, list);
  updateAll(list);
}
void ActivityDataManager::UpdateHotEvent(const Infos<PbHotEventInfo>& list) {
  SCRIPTED(UpdateHotEvent, list);
  updateAll(list);
}
void ActivityDataManager::UpdateEventActivity(const Infos<PbEventActivityInfo>& list) {
  SCRIPTED(UpdateEventActivity, list);
  updateAll(list);
}
// The id of these messages sits in a field spelled differently; toItsActivity picks it at compile
// time, so nothing special is needed here.
void ActivityDataManager::UpdateExploreMap(const Infos<PbExploreMapAllInfos>& list) {
  SCRIPTED(UpdateExploreMap, list);
  updateAll(list);
}
// Has no caller among the methods above, since the list belongs to neither large message.
void ActivityDataManager::UpdateFreeBuy(const Infos<PbFreeBuyInfo>& list) {
  SCRIPTED(UpdateFreeBuy, list);
  updateAll(list);
}

}  // namespace Modules::Data
