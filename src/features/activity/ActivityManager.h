/*
 * Declares the one object through which panels ask about activities and through which the server's
 * answers come back. A request method only sends; its result shows later in ActivityDataManager or
 * as an event, so a caller can't read it right after the call. The start has a fixed order: world
 * levels, then the activities they make, then their data. The three handlers at the end each
 * belong to one of the three senders at the top.
 */
#pragma once
#include "features/activity/ActivityDataManager.h"
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Asks the server about the activities that run for a time, and claims what they give. An answer goes to its activity;
// what only a panel wants to know is fired as an event of ActivityEvents.
class ActivityManager : public FeatureManager, public Singleton<ActivityManager> {
  CLASS(ActivityManager, FeatureManager);
  // The string is the name under which the server takes the request; the action id inside it then
  // chooses what is meant. An id sent through the wrong sender would reach the wrong handler on
  // the server.
  SENDER(RpcCall, "activity_req");
  // These two are constants without state, so one of each serves the whole class.
  static constexpr Requests requestFreeBuy{"free_buy_req"};
  static constexpr Requests requestFirework{"firework_req"};

  void ReqActivityWorldLevel();  // first of all: its answer makes the activities and asks for their data
  // May be called again to refresh everything, but only after the activities have been made.
  void RequestActivityData();

  // ---- rewards
  void RequestDrawLoginWeekReward(int32_t activityId, int32_t loginweekId, int32_t day);
  void RequestDrawSignInFestivalActivityReward(int32_t activityId, int32_t loginweekId, int32_t day);
  void RequestDrawMagicrollReward(int32_t activityId, int32_t magicrollId);
  void RequestDrawSprintRankReward(int32_t activityId, int32_t sprintRankId);
  void RequestDrawOpenChargeReward(int32_t activityId, int32_t openChargeId);
  void RequestDrawChargeEverydayReward(int32_t activityId, int32_t chargeEverydayId);
  void RequestDrawChargeAccumulateDayReward(int32_t activityId, int32_t chargeAccumulateDayId);
  // The answer leaves the remaining number unknown until the next update tells it.
  void RequestDrawCreateAllianceReward(int32_t activityId, int32_t createAllianceId);
  void RequestDrawGuildHegemonyReward(int32_t activityId, int32_t guildHegemonyId);
  void RequestDrawMarryFestivalReward(int32_t activityId, int32_t prefectMarryId);
  void RequestDrawHotReward(int32_t activityId, int32_t hotRewardId);
  void RequestDrawEventActivityReward(int32_t activityId, int32_t eventActivityId);

  // ---- trades
  void RequestBuyFlashSaleItem(int32_t activityId, int32_t flashSaleId);
  void RequestBuyLuckyTreasureItem(int32_t activityId, int32_t itemId);
  // Spends nothing; it only asks for the saved coupon.
  void RequestLuckyTreasureSaveInfo(int32_t activityId);
  void RequestDrawCollectionReward(int32_t activityId, int32_t collectionId);
  void RequestDrawExchangeFestivalActivityReward(int32_t activityId, int32_t exchangeConfigId, int32_t num);
  void QueryFreeBuyInfo();
  void RequestFreeBuyDeposit(int32_t activityId, int32_t freeBuyId);
  // The second half of RequestFreeBuyDeposit, with the same two ids.
  void RequestFreeBuyDraw(int32_t activityId, int32_t freeBuyId);

  // ---- games
  void RequestOnlineLottery(int32_t activityId, int32_t onlineLotteryId);
  void RequestRotateLuckyLotteryTurntable(int32_t activityId, int32_t LuckyLotteryId);
  void RequestCloudBuyNumInfo(int32_t activityId);
  void RequestCloudBuy(int32_t activityId);
  void RequestHittingEgg(int32_t activityId, int32_t eggIndex);  // 0: all that are left
  // Needs the egg activity to be present in the player's data, as it decides from there whether
  // the new board is free.
  void RequestRefresgEggs(int32_t activityId);
  void RequestEggHittingWelfare(int32_t activityId, int32_t needHitNums);
  void RequestExploreMap(int32_t activityId, int32_t groupId, int32_t mapId);
  void RequestGetFinalReward(int32_t activityId, int32_t groupId);

  // ---- rankings and other players' wins
  void RequestSprinkRankInfo(int32_t rankType);
  void RequestSprintRankRankInfo();
  void RequestLuckLotteryBoard(int32_t activityId, int32_t LuckyLotteryId);
  void RequestCloudBuyRecordInfo(int32_t activityId);
  void RequestCloudBuyBroadCastRecordInfo(int32_t activityId);
  void RequestEggHittingBroadCastRecordInfo(int32_t activityId);
  void RequestGetExploreHistory(int32_t activityId);
  void RequestFireworksRecord();

  // Called with the server's answers, not by panels. The bytes hold a message whose type depends
  // on the action id.
  void ActivityResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void OnFireworkResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void OnFreeBuyResp(uint16_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::ActivityManager;
