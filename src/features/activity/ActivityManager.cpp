/*
 * Sends the client's wishes to the server, each as an action id with a few integers, and returns
 * without a result. The outcome comes later through ActivityResp, OnFreeBuyResp or OnFireworkResp,
 * depending on which sender was used. Plain questions send their id bare, while claims wrap it in
 * once() and purchases in paid(). The arguments are told apart only by their place, so their order
 * is part of the agreement with the server. Apart from the egg refresh, which reads the player's
 * activity first, the methods pass on what they are given without checking it.
 */
#include "features/activity/ActivityManager.h"

#include "core/action_config.h"
#include "core/log/LoggerHelper.h"
#include "features/activity/kinds/lotteries/EggHittingActivity.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "world/player/ofPlayer.h"

// What the client asks. The answers stand in ActivityManager.answers.cpp.
namespace Modules::Mgr {

DESCRIBE(ActivityManager)

void ActivityManager::ReqActivityWorldLevel() {
  SCRIPTED(ReqActivityWorldLevel);
  // Starts the whole chain: the answer reaches onWorldLevels, which sets up the activities and
  // then calls RequestActivityData. No other request about an activity makes sense before that.
  RpcCall(ACTION_ACTIVITY_OPEN_WORLD_LEVEL_INFO_REQ, {});
}

// Fills activities that exist already, so it belongs after Init of the data manager. The three
// requests are sent without waiting for each other, and each answer updates its own part of the
// data.
void ActivityManager::RequestActivityData() {
  SCRIPTED(RequestActivityData);
  RpcCall(ACTION_ACTIVITY_ALL_REQ, {});
  RpcCall(ACTION_ACTIVITY_ALL_REQ2, {});
  QueryFreeBuyInfo();
}

// ---- rewards

void ActivityManager::RequestDrawLoginWeekReward(int32_t activityId, int32_t loginweekId, int32_t day) {
  SCRIPTED(RequestDrawLoginWeekReward, activityId, loginweekId, day);
  // The day goes along because one login week has a reward for each day: activity 7, week 2, day 3
  // is sent as {7, 2, 3}.
  RpcCall(once(ACTION_ACTIVITY_AWARD_DAY_LOGIN_REQ), {activityId, loginweekId, day});
}

// Takes the same three numbers as the login week and is answered with the same message type,
// PbDayLoginInfo. Only the action id tells the two apart, so it must not be swapped.
void ActivityManager::RequestDrawSignInFestivalActivityReward(int32_t activityId, int32_t loginweekId, int32_t day) {
  SCRIPTED(RequestDrawSignInFestivalActivityReward, activityId, loginweekId, day);
  RpcCall(once(ACTION_ACTIVITY_AWARD_LIMIT_LOGIN_REQ), {activityId, loginweekId, day});
}

void ActivityManager::RequestDrawMagicrollReward(int32_t activityId, int32_t magicrollId) {
  SCRIPTED(RequestDrawMagicrollReward, activityId, magicrollId);
  RpcCall(once(ACTION_ACTIVITY_AWARD_MAGICROLL_REQ), {activityId, magicrollId});
}

// Claims a reward and changes the activity. To look at the rankings without claiming, there are
// RequestSprinkRankInfo and RequestSprintRankRankInfo.
void ActivityManager::RequestDrawSprintRankReward(int32_t activityId, int32_t sprintRankId) {
  SCRIPTED(RequestDrawSprintRankReward, activityId, sprintRankId);
  RpcCall(once(ACTION_ACTIVITY_AWARD_RANK_REQ), {activityId, sprintRankId});
}

void ActivityManager::RequestDrawOpenChargeReward(int32_t activityId, int32_t openChargeId) {
  SCRIPTED(RequestDrawOpenChargeReward, activityId, openChargeId);
  RpcCall(once(ACTION_ACTIVITY_AWARD_ACCUMULATE_CHARGE_REQ), {activityId, openChargeId});
}

void ActivityManager::RequestDrawChargeEverydayReward(int32_t activityId, int32_t chargeEverydayId) {
  SCRIPTED(RequestDrawChargeEverydayReward, activityId, chargeEverydayId);
  RpcCall(once(ACTION_ACTIVITY_AWARD_DAILY_CHARGE_REQ), {activityId, chargeEverydayId});
}

// Not to be confused with the daily charge above: this claim has its own action and is answered
// with PbDailyAccChargeInfo instead of PbDailyChargeInfo.
void ActivityManager::RequestDrawChargeAccumulateDayReward(int32_t activityId, int32_t chargeAccumulateDayId) {
  SCRIPTED(RequestDrawChargeAccumulateDayReward, activityId, chargeAccumulateDayId);
  RpcCall(once(ACTION_ACTIVITY_AWARD_ACC_DAILY_CHARGE_REQ), {activityId, chargeAccumulateDayId});
}

// The answer to this claim has no remainder, so onGuildRewardClaimed marks the count as unknown
// before the activity takes it.
void ActivityManager::RequestDrawCreateAllianceReward(int32_t activityId, int32_t createAllianceId) {
  SCRIPTED(RequestDrawCreateAllianceReward, activityId, createAllianceId);
  RpcCall(once(ACTION_ACTIVITY_AWARD_BUILD_GUILD_REQ), {activityId, createAllianceId});
}

void ActivityManager::RequestDrawGuildHegemonyReward(int32_t activityId, int32_t guildHegemonyId) {
  SCRIPTED(RequestDrawGuildHegemonyReward, activityId, guildHegemonyId);
  RpcCall(once(ACTION_ACTIVITY_AWARD_HEGEMONY_REQ), {activityId, guildHegemonyId});
}

void ActivityManager::RequestDrawMarryFestivalReward(int32_t activityId, int32_t prefectMarryId) {
  SCRIPTED(RequestDrawMarryFestivalReward, activityId, prefectMarryId);
  RpcCall(once(ACTION_ACTIVITY_AWARD_PREF_MARRY_REQ), {activityId, prefectMarryId});
}

void ActivityManager::RequestDrawHotReward(int32_t activityId, int32_t hotRewardId) {
  SCRIPTED(RequestDrawHotReward, activityId, hotRewardId);
  RpcCall(once(ACTION_ACTIVITY_AWARD_HOT_REWARD_REQ), {activityId, hotRewardId});
}

void ActivityManager::RequestDrawEventActivityReward(int32_t activityId, int32_t eventActivityId) {
  SCRIPTED(RequestDrawEventActivityReward, activityId, eventActivityId);
  RpcCall(once(ACTION_ACTIVITY_AWARD_EVENT_ACTIVITY_REQ), {activityId, eventActivityId});
}

// ---- trades

void ActivityManager::RequestBuyFlashSaleItem(int32_t activityId, int32_t flashSaleId) {
  SCRIPTED(RequestBuyFlashSaleItem, activityId, flashSaleId);
  // Sent through paid(), as are the other requests that give something away for the goods. The
  // answer brings the new state of the sale, so nothing is deducted here in advance.
  RpcCall(paid(ACTION_ACTIVITY_BUY_FLASH_SALE_REQ), {activityId, flashSaleId});
}

// The lucky shop has its own action but is answered with PbFlashSaleInfo, like a flash sale. A
// change to how that message is taken in touches both.
void ActivityManager::RequestBuyLuckyTreasureItem(int32_t activityId, int32_t itemId) {
  SCRIPTED(RequestBuyLuckyTreasureItem, activityId, itemId);
  RpcCall(paid(ACTION_ACTIVITY_BUY_LUCKY_SHOP_REQ), {activityId, itemId});
}

// Only a question, so the id goes bare. The answer comes as LUCKY_TREASURE_COUPON_UPDATE and not
// as a change to the activity.
void ActivityManager::RequestLuckyTreasureSaveInfo(int32_t activityId) {
  SCRIPTED(RequestLuckyTreasureSaveInfo, activityId);
  RpcCall(ACTION_ACTIVITY_LUCKY_SHOP_COUPON_REQ, {activityId});
}

// Called a reward, but the server treats it as a purchase: the action is a BUY one and goes
// through paid(), not once().
void ActivityManager::RequestDrawCollectionReward(int32_t activityId, int32_t collectionId) {
  SCRIPTED(RequestDrawCollectionReward, activityId, collectionId);
  RpcCall(paid(ACTION_ACTIVITY_BUY_COLLECT_REQ), {activityId, collectionId});
}

void ActivityManager::RequestDrawExchangeFestivalActivityReward(int32_t activityId, int32_t exchangeConfigId,
                                                                int32_t num) {
  SCRIPTED(RequestDrawExchangeFestivalActivityReward, activityId, exchangeConfigId, num);
  // One request covers the whole amount: activity 7, exchange 3, taken twice, is sent as {7, 3,
  // 2}. The amount goes out as it comes, so the caller has to keep it within what is allowed.
  RpcCall(paid(ACTION_ACTIVITY_BUY_EXCHANGE_REQ), {activityId, exchangeConfigId, num});
}

// ---- games

// A new board is free while free ones are left.
void ActivityManager::RequestRefresgEggs(int32_t activityId) {
  SCRIPTED(RequestRefresgEggs, activityId);
  const Ref<EggHittingActivity> eggs =
      cast<EggHittingActivity>(ofPlayer<ActivityDataManager>()->GetActivity(activityId));
  // The number of free boards is known only to an egg activity. For an id of another kind the
  // mistake is logged and nothing is sent.
  if (!eggs) return LoggerHelper::Error(fmt("活动id为{0}的活动不是砸蛋活动", activityId));
  // The server is told whether this board is meant to be free: with FreeRefreshNums at 1 the
  // request is {activityId, 1}, and once the number is down to 0 it is {activityId, 0}. The same
  // test chooses the hint for paid(), since after a free board the next request may not be free
  // any more, while after a paid one it costs again.
  const bool isFree = eggs->FreeRefreshNums > 0;
  const Next next = isFree ? Next::Differs : Next::IsTheSame;
  RpcCall(paid(ACTION_ACTIVITY_FRESH_LUCK_EGG_REQ, next), {activityId, int32_t(isFree)});
}

void ActivityManager::RequestOnlineLottery(int32_t activityId, int32_t onlineLotteryId) {
  SCRIPTED(RequestOnlineLottery, activityId, onlineLotteryId);
  // The id goes bare here, unlike that of the turntable below, which costs something and goes
  // through paid().
  RpcCall(ACTION_ACTIVITY_AWARD_ONLINE_LOTTERY_REQ, {activityId, onlineLotteryId});
}

// The answer is only the item won, fired as LUCKY_LOTTERY_REWARD_RESP. The activity's own numbers
// change with a separate update.
void ActivityManager::RequestRotateLuckyLotteryTurntable(int32_t activityId, int32_t LuckyLotteryId) {
  SCRIPTED(RequestRotateLuckyLotteryTurntable, activityId, LuckyLotteryId);
  RpcCall(paid(ACTION_ACTIVITY_AWARD_LUCK_LOTTERY_REQ), {activityId, LuckyLotteryId});
}

void ActivityManager::RequestCloudBuyNumInfo(int32_t activityId) {
  SCRIPTED(RequestCloudBuyNumInfo, activityId);
  // Answered under ACTION_CLOUD_BUY_INFO_RESP. As the question leaves its id bare, no wait has to
  // be cleared for it.
  RpcCall(ACTION_CLOUD_BUY_INFO_REQ, {activityId});
}

// Buys one share. Since the answer has another id, it can't end the wait for this request by
// itself; ActivityResp clears that wait by hand, and without it the next purchase would be held
// up.
void ActivityManager::RequestCloudBuy(int32_t activityId) {
  SCRIPTED(RequestCloudBuy, activityId);
  RpcCall(paid(ACTION_CLOUD_BUY_REQ), {activityId});
}

// As 0 stands for all the eggs that are left, it can't name a single one. A caller that counts
// from 0 must shift its index before it gets here.
void ActivityManager::RequestHittingEgg(int32_t activityId, int32_t eggIndex) {
  SCRIPTED(RequestHittingEgg, activityId, eggIndex);
  RpcCall(once(ACTION_ACTIVITY_OPEN_LUCK_EGG_REQ), {activityId, eggIndex});
}

// The stage is named by the number of hits it needs, not by an id of its own.
void ActivityManager::RequestEggHittingWelfare(int32_t activityId, int32_t needHitNums) {
  SCRIPTED(RequestEggHittingWelfare, activityId, needHitNums);
  RpcCall(once(ACTION_ACTIVITY_GET_STAGE_REWARD_REQ), {activityId, needHitNums});
}

// The answer updates the activity and then fires Explore_Map_Success with the map's id.
void ActivityManager::RequestExploreMap(int32_t activityId, int32_t groupId, int32_t mapId) {
  SCRIPTED(RequestExploreMap, activityId, groupId, mapId);
  RpcCall(paid(ACTION_ACTIVITY_EXPLORE_MAP_REQ), {activityId, groupId, mapId});
}

// Claims what a whole group of maps gives, hence no map id. Unlike an explored map, its answer
// goes to the activity without an event from the handler.
void ActivityManager::RequestGetFinalReward(int32_t activityId, int32_t groupId) {
  SCRIPTED(RequestGetFinalReward, activityId, groupId);
  RpcCall(once(ACTION_ACTIVITY_EXPLORE_MAP_REWARD_REQ), {activityId, groupId});
}

// ---- rankings and other players' wins

void ActivityManager::RequestSprinkRankInfo(int32_t rankType) {
  SCRIPTED(RequestSprinkRankInfo, rankType);
  // Rankings are asked for by type and not by activity. The list is handed to the panel with
  // SPRINT_RANK_RESP and isn't stored.
  RpcCall(ACTION_ACTIVITY_RANK_INFO_REQ, {rankType});
}

// Its answer, other than that of RequestSprinkRankInfo, is kept in the data manager, and the event
// that follows carries nothing.
void ActivityManager::RequestSprintRankRankInfo() {
  SCRIPTED(RequestSprintRankRankInfo);
  RpcCall(ACTION_ACTIVITY_RANK_RANK_REQ, {});
}

void ActivityManager::RequestLuckLotteryBoard(int32_t activityId, int32_t LuckyLotteryId) {
  SCRIPTED(RequestLuckLotteryBoard, activityId, LuckyLotteryId);
  RpcCall(ACTION_ACTIVITY_GET_LUCK_LOTTERY_INFO_REQ, {activityId, LuckyLotteryId});
}

// This and the broadcast records below are stored in the activity, under answer ids that differ
// from those of the requests. The boards of the lucky lottery, the eggs and the explored maps go
// to their panels instead.
void ActivityManager::RequestCloudBuyRecordInfo(int32_t activityId) {
  SCRIPTED(RequestCloudBuyRecordInfo, activityId);
  RpcCall(ACTION_CLOUD_BUY_RECORD_REQ, {activityId});
}

void ActivityManager::RequestCloudBuyBroadCastRecordInfo(int32_t activityId) {
  SCRIPTED(RequestCloudBuyBroadCastRecordInfo, activityId);
  RpcCall(ACTION_CLOUD_BUY_BROADCAST_RECORD_REQ, {activityId});
}

void ActivityManager::RequestEggHittingBroadCastRecordInfo(int32_t activityId) {
  SCRIPTED(RequestEggHittingBroadCastRecordInfo, activityId);
  RpcCall(ACTION_ACTIVITY_GET_HISTORY_REQ, {activityId});
}

void ActivityManager::RequestGetExploreHistory(int32_t activityId) {
  SCRIPTED(RequestGetExploreHistory, activityId);
  RpcCall(ACTION_ACTIVITY_EXPLORE_MAP_HISTORY_REQ, {activityId});
}

// Fireworks have a sender of their own, so the answer comes to OnFireworkResp and not to
// ActivityResp.
void ActivityManager::RequestFireworksRecord() {
  SCRIPTED(RequestFireworksRecord);
  requestFirework(ACTION_FIREWORK_QUERY_BOARD);
}

// ---- goods whose price comes back

void ActivityManager::QueryFreeBuyInfo() {
  // Also runs as part of RequestActivityData, so a caller that has just asked for everything
  // needn't ask again.
  SCRIPTED(QueryFreeBuyInfo);
  requestFreeBuy(ACTION_FREE_BUY_QUERY_INFO);
}

// Pays for the goods. This sender takes its numbers one by one, not as a list in braces.
void ActivityManager::RequestFreeBuyDeposit(int32_t activityId, int32_t freeBuyId) {
  SCRIPTED(RequestFreeBuyDeposit, activityId, freeBuyId);
  requestFreeBuy(paid(ACTION_FREE_BUY_DEPOSIT), activityId, freeBuyId);
}

// Takes back what was deposited and so costs nothing, which is why it goes through once() and not
// paid(). Both answers bring PbFreeBuyInfo.
void ActivityManager::RequestFreeBuyDraw(int32_t activityId, int32_t freeBuyId) {
  SCRIPTED(RequestFreeBuyDraw, activityId, freeBuyId);
  requestFreeBuy(once(ACTION_FREE_BUY_DRAW), activityId, freeBuyId);
}

}  // namespace Modules::Mgr
