/*
 * Keeps an egg lottery's board, its hit counters and the rewards for reaching a number of hits.
 * UpdateInfo() picks a config row by world level and rebuilds prices, shown prizes and stages from
 * it, both on creation and when that level changes. Server messages then set the counters, the
 * claimed stages and the eggs. Hit total and claimed set live in the activity, not in the stages,
 * so rebuilt stages can be brought up to date by UpdateWelfareRewardData(), which also sorts them.
 */
#include "features/activity/kinds/lotteries/EggHittingActivity.h"

#include "core/attempt.h"
#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "events/ActivityEvents.h"
#include "events/EventDispatcher.h"
#include "features/activity/ActivityDataManager.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "script/callOn.h"
#include "tables/item/item_reward_helper.h"
#include "tables/rules.h"
#include "world/player/ofPlayer.h"

namespace Modules::Data {
using GameData::egg_lottery;

DESCRIBE(EggHittingEggData, EggHittingRewardData, EggHittingWelfareData, EggHittingActivity)

void EggHittingEggData::UpdateReward(int32_t rewardId, int32_t rewardNum) {
  SCRIPTED(UpdateReward, rewardId, rewardNum);
  RewardId = rewardId;
  RewardNum = rewardNum;
}

// ---- a stage

EggHittingWelfareData::EggHittingWelfareData(int32_t activityId, int32_t subId, int32_t rewardId, int32_t needHitNums)
    : needHitNums(needHitNums) {
  ActivityId = activityId;
  SubId = subId;
  // With Global::isDevado set, the stage gets an empty list and its reward id is not looked up.
  _rewardList = Global::isDevado ? make<List<Ref<BaseItemInfo>>>() : GameData::item_reward_helper::ofPlayer(rewardId);
}

int32_t EggHittingWelfareData::status() {
  GETTER(status);
  // Tested first, because a claimed stage normally has enough hits too and would otherwise show as
  // ready again. A stage of 10 is in process at 7 hits and accomplished at 10.
  if (isClaimed) return public_config::ACTIVITY_STATUS_REWARD;
  return curHitNums >= needHitNums ? public_config::ACTIVITY_STATUS_ACCOMPLISH : public_config::ACTIVITY_STATUS_PROCESS;
}

// ---- which eggs

void EggHittingActivity::made() {
  Activity::made();
  UpdateInfo();
  RegisterActivityWorldChange();
}

void EggHittingActivity::OnActivityWorldLevelChange() {
  SCRIPTED(OnActivityWorldLevelChange);
  // Done before the event, so that listeners already read the new row.
  UpdateInfo();
  EventDispatcher::TriggerEvent(ActivityEvents::EGG_HIT_INFO_CHANGE);
}

static std::pair<int32_t, int32_t> priceOf(const IntIntDictionary& cell) {
  // Only the first pair, item and count, is used; an empty cell means item 0 at price 0.
  return cell.Count() == 0 ? std::pair(0, 0) : *cell.begin();
}

void EggHittingActivity::UpdateInfo() {
  SCRIPTED(UpdateInfo);
  // Throws if the row is absent, so the code below can use it without a check.
  _eggLotteryConfig = egg_lottery::table.orThrow(GetEggLotteryId(), "egg_lottery has no row {0}");
  EggLotteryId = _eggLotteryConfig->id();
  FreeRefreshCd = _eggLotteryConfig->refresh_time();
  std::tie(OpenEggCostId, OpenEggPrice) = priceOf(*_eggLotteryConfig->price());
  std::tie(RefreshCost, RefreshPrice) = priceOf(*_eggLotteryConfig->refresh_price());
  InitRewardList();
  InitWelfareList();
}

int32_t EggHittingActivity::GetEggLotteryId() {
  SCRIPTED(GetEggLotteryId);
  constexpr int32_t kBeforeTheLevelIsKnown = 1;
  // Level 0 means not known yet; a fixed row serves until OnActivityWorldLevelChange() chooses
  // again.
  if (worldLevel() == 0) return kBeforeTheLevelIsKnown;
  const auto ids = ActivityIdList();
  const auto first = egg_lottery::table[(*ids)[0]];
  // The first row's auto_fix_type decides which level is compared for all ids, so the list must
  // not be empty.
  const int32_t level = levelFor(first->auto_fix_type());
  CheckWorldLv(first, worldLevel(), crossServerLevel(), level);
  for (const int32_t id : *ids)
    if (GameData::isWithin(*egg_lottery::table[id]->function_worldlevel_reward(), level)) return id;
  // The first row whose range holds the level wins; if none does, the first id is used.
  return (*ids)[0];
}

void EggHittingActivity::CheckWorldLv(const EggLottery& row, int32_t activityWorldLv, int32_t crossWorldLv,
                                      int32_t level) const {
  SCRIPTED(CheckWorldLv, row, activityWorldLv, crossWorldLv, level);
  // This method only writes diagnostics for a level of 0 and has no influence on the row chosen.
  if (level != 0) return;
  attempt("ex", [&] {
    LoggerHelper::Debug(fmt("auto_fix_type: {0},activity_world_level: {1}crossWorldLv:{2}", row->auto_fix_type(),
                            activityWorldLv, crossWorldLv));
    LoggerHelper::Debug("砸蛋log本服：\n" + ofPlayer<ActivityDataManager>()->describeWorldLevels());
    scriptRuns(newScriptObject("LuaActivityManager"), "S_PrintAllCrossWorldLv");
  });
}

void EggHittingActivity::InitRewardList() {
  SCRIPTED(InitRewardList);
  _rewardList = make<List<Ref<EggHittingRewardData>>>();
  for (const int32_t item : *_eggLotteryConfig->show())
    _rewardList->items.emplace_back(make<EggHittingRewardData>())->rewardId = item;
  // Places count from 1, so 3 marks index 2. Zero, negative and too large places are skipped, and
  // testing for 1 first keeps a negative one from being cast to size_t.
  for (const int32_t place : *_eggLotteryConfig->effect_item())
    if (place >= 1 && size_t(place) <= _rewardList->size()) (*_rewardList)[place - 1]->isShowPartical = true;
}

void EggHittingActivity::InitWelfareList() {
  SCRIPTED(InitWelfareList);
  // List and dictionary are emptied together, or stages of the former row would remain beside the
  // new ones.
  _activityRewardList->items.clear();
  _activityRewardDic.clear();
  // The hits needed serve both as the key of the reward and as the stage's threshold.
  for (const auto& [hits, reward] : *_eggLotteryConfig->target_reward())
    addReward(hits, make<EggHittingWelfareData>(ActivityId(), EggLotteryId, reward, hits));
  // New stages start without hits or claims; this copies both in from the activity.
  UpdateWelfareRewardData();
}

Ref<List<Ref<EggHittingRewardData>>> EggHittingActivity::GetRewardsList() {
  SCRIPTED(GetRewardsList);
  return _rewardList;
}

// ---- what the server says

void EggHittingActivity::OnUpdateServerData(const Ref<Object>& data) {
  SCRIPTED(OnUpdateServerData, data);
  if (const Ref<PbLuckEggRecord> all = cast<PbLuckEggRecord>(data)) {
    TotalHitNums = int32_t(all->total_open_num);
    FreeRefreshNums = int32_t(all->leave_free_num);
    TodayFreeRefreshNums = int32_t(all->today_free_num);
    // The full record replaces the claimed set, whereas a PbLEGetStageResp below only adds to it.
    claimed_.clear();
    for (const uint32_t hits : all->stage_reward) claimed_.add(int32_t(hits));
    UpdateWelfareRewardData();
    onBoard(all->egg_infos);
  } else if (const Ref<PbLEOpenEggBackResp> opened = cast<PbLEOpenEggBackResp>(data)) {
    onOpened(*opened);
  } else if (const Ref<PbLEFreshEggBackResp> fresh = cast<PbLEFreshEggBackResp>(data)) {
    // This reply changes the remaining free refreshes but leaves today's number as it was.
    FreeRefreshNums = int32_t(fresh->leave_num);
    onBoard(fresh->egg_infos);
  } else if (const Ref<PbLEGetStageResp> stages = cast<PbLEGetStageResp>(data)) {
    for (const uint32_t hits : stages->stage_reward) UpdateWelfareRewardData(int32_t(hits));
  } else if (const Ref<PbLEFreeTimesResp> free = cast<PbLEFreeTimesResp>(data)) {
    FreeRefreshNums = int32_t(free->leave_free_num);
    TodayFreeRefreshNums = int32_t(free->today_free_num);
  }
}

void EggHittingActivity::onBoard(const std::vector<Ref<PbEggInfo>>& eggs) {
  constexpr size_t kName = 2;  // among the numbers of an egg type
  // The board is replaced as a whole, so egg objects handed out earlier no longer belong to it.
  eggInfoList->items.clear();
  for (const auto& info : eggs) {
    const auto kind = _eggLotteryConfig->reward()->TryGetValue(int32_t(info->type));
    const auto egg = eggInfoList->items.emplace_back(make<EggHittingEggData>());
    egg->ActivityId = ActivityId();
    egg->Index = int32_t(info->index);
    egg->IsOpen = info->is_open != 0;
    egg->EggType = int32_t(info->type);
    egg->OpenCostId = OpenEggCostId;
    egg->OpenCostNum = OpenEggPrice;
    // A type the row does not list gets an empty name. A listed one must have at least three
    // numbers, the third being the text id.
    egg->EggName = kind ? ExtensionUtil::ToLanguage((*kind)[kName]) : "";
    egg->UpdateReward(int32_t(info->item_id), int32_t(info->item_num));
  }
}

void EggHittingActivity::onOpened(const PbLEOpenEggBackResp& opened) {
  // The new total has to be set first, as the stages copy it in the next call.
  TotalHitNums = int32_t(opened.count);
  UpdateWelfareRewardData();
  for (const auto& egg : *eggInfoList) {
    // Eggs are matched by the server's index, not by their position in the list; with no match the
    // board stays unchanged.
    if (egg->Index != int32_t(opened.egg_index)) continue;
    egg->IsOpen = true;
    egg->UpdateReward(int32_t(opened.item_id), int32_t(opened.item_num));
  }
}

int32_t EggHittingActivity::UnOpenEggNum() const {
  GETTER(UnOpenEggNum);
  return int32_t(std::ranges::count_if(*eggInfoList, [](const auto& egg) { return !egg->IsOpen; }));
}

// ---- the stages

void EggHittingActivity::UpdateWelfareRewardData(int32_t key) {
  SCRIPTED(UpdateWelfareRewardData, key);
  claimed_.add(key);
  UpdateWelfareRewardData();
}

void EggHittingActivity::UpdateWelfareRewardData() {
  SCRIPTED(UpdateWelfareRewardData);
  for (const auto& reward : *_activityRewardList) {
    const Ref<EggHittingWelfareData> stage = cast<EggHittingWelfareData>(reward);
    stage->curHitNums = TotalHitNums;
    stage->isClaimed = claimed_.has(stage->needHitNums);
  }
  // Sorted only after all stages are refreshed, since the order depends on their status. Positions
  // in the list can therefore change with any update.
  sortStable(_activityRewardList->items,
             [this](const auto& a, const auto& b) { return ActivityWelfareSortFunc(a, b); });
}

int32_t EggHittingActivity::ActivityWelfareSortFunc(const Ref<ActivityReward>& a, const Ref<ActivityReward>& b) const {
  SCRIPTED(ActivityWelfareSortFunc, a, b);
  // Ready stages come first, then those in process, then claimed ones, each group by hits needed.
  // With 12 hits and stages 5 (claimed), 10, 20 and 30, the order is 10, 20, 30, 5.
  const auto placeOf = [](int32_t status) {
    if (status == public_config::ACTIVITY_STATUS_ACCOMPLISH) return 0;
    return status == public_config::ACTIVITY_STATUS_REWARD ? 2 : 1;
  };
  const int32_t first = placeOf(a->status()), second = placeOf(b->status());
  return first != second ? first - second
                         : cast<EggHittingWelfareData>(a)->needHitNums - cast<EggHittingWelfareData>(b)->needHitNums;
}

}  // namespace Modules::Data
