/*
 * Routes the server's replies and updates to whoever needs them. Each handler method passes the
 * action id, error id and raw bytes to answer() with a table that pairs ids with functions. The
 * small templates cover the usual routes: into the activity's data, into it and then out as an
 * event, or out as an event alone. World levels have to come first, since their answer sets up the
 * activities and then asks for the data that fills them. What is kept lies in the player's
 * ActivityDataManager; the functions here hold no state of their own.
 */
#include "features/activity/ActivityManager.h"
#include "core/action_config.h"
#include "events/ActivityEvents.h"
#include "events/EventDispatcher.h"
#include "kernel/Method.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

// What the server answers.
namespace Modules::Mgr {
using TessikEngine::Events::Event;

// The answer concerns one activity, which takes it.
template<class Info> static void toActivity(const Ref<Info>& info) {
  // The data manager picks the activity from the message itself, so no id is passed along. A new
  // message type can be listed in the tables below with this route only if toItsActivity accepts
  // it.
  ofPlayer<ActivityDataManager>()->toItsActivity(info);
}
// The same, and its panel hears of it.
template<class Info, const Event<>& event> static void toActivityAndPanel(const Ref<Info>& info) {
  // The data goes in before the event goes out: the event has no payload, so a panel that hears it
  // has to read the new state from the activity.
  toActivity(info);
  EventDispatcher::TriggerEvent(event);
}
// The answer is for a panel only.
template<class Info, const Event<Ref<Info>>& event> static void toPanel(const Ref<Info>& info) {
  // Nothing is stored on this route, so the panel must be listening when the answer comes. The
  // event is a template argument, which lets the compiler check that its payload is the very
  // message of the table row.
  EventDispatcher::TriggerEvent(event, info);
}

// A claim doesn't say how many are left.
static void onGuildRewardClaimed(const Ref<PbActBuildGuildInfo>& info) {
  // The mark has to be set before the activity takes the message. ~0u has all 32 bits set,
  // 4294967295 when read unsigned, and so can't be mistaken for a real remainder such as 0. The
  // update that comes under ACTION_ACTIVITY_UPDATE_BUILD_GUILD_RESP skips this function and keeps
  // the count it brings.
  for (const auto& goal : info->actBuildGuildData) goal->server_remainder_num = ~0u;
  toActivity(info);
}

// Unlike toActivityAndPanel, this event carries the whole message, so the panel can show this one
// result and need not look for it in the activity's state.
static void onEggOpened(const Ref<PbLEOpenEggBackResp>& egg) {
  toActivity(egg);
  EventDispatcher::TriggerEvent(ActivityEvents::EGG_HITTING_HITTING_EGG, egg);
}

static void onMapExplored(const Ref<PbExploreMapResp>& explored) {
  toActivity(explored);
  // Only the id of the map goes out; whatever else the answer holds is read from the activity,
  // which has taken it by now. The cast gives the argument the type int32_t.
  EventDispatcher::TriggerEvent(ActivityEvents::Explore_Map_Success, int32_t(explored->map_id));
}

// The second step of the start, after ReqActivityWorldLevel. The levels are stored before Init so
// that it can work with them, and the data is requested last because its answers need activities
// to go to.
static void onWorldLevels(const Ref<PbActivityWorldLevelList>& levels) {
  ofPlayer<ActivityDataManager>()->UpdateActivityWorldLv(levels);
  ofPlayer<ActivityDataManager>()->Init();
  ActivityManager::Instance()->RequestActivityData();
}

// Takes the replies to what RpcCall sends. The wait for a cloud purchase is cleared before the
// error id is handed on, so a refused purchase frees the next one just as a successful one does.
ANSWER(ActivityResp, ActivityManager, ActivityResp)
void ActivityManager::ActivityResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(ActivityResp, actionId, errorId, bytes);
  // A share is answered under another id than it was asked for. Now he may buy the next one.
  if (actionId == uint32_t(ACTION_CLOUD_BUY_RESP)) PlayerAvatar::Player()->ClearWait(int32_t(ACTION_CLOUD_BUY_REQ));
  // The parameter type of each function is the message its action brings. A reward's claim and its
  // later update bring the same message, so both rows lead to the same activity. A spin of the
  // lucky lottery returns just the item won, which is why that row goes to the panel while the
  // lottery's own numbers come with its update. Cloud buying is listed under _RESP ids, as its
  // answers don't reuse the ids of the requests.
  answer(actionId, errorId, bytes,
         {{ACTION_ACTIVITY_OPEN_WORLD_LEVEL_INFO_REQ, onWorldLevels},
          {ACTION_ACTIVITY_UPDATE_OPEN_WORLD_LEVEL_RESP,
           [](const Ref<PbActivityWorldLevelList>& levels) {
             // A later change of level only replaces the stored levels. It doesn't run Init or ask
             // for everything again, as the first answer does in onWorldLevels.
             ofPlayer<ActivityDataManager>()->UpdateActivityWorldLv(levels);
             EventDispatcher::TriggerEvent(ActivityEvents::ACTIVITY_WORLD_LEVEL_CHANGE);  // prices may follow it
           }},
          {ACTION_ACTIVITY_ALL_REQ,
           [](const Ref<PbActivitiesInfo>& info) { ofPlayer<ActivityDataManager>()->UpdateActivityInfo(info); }},
          {ACTION_ACTIVITY_ALL_REQ2,
           [](const Ref<PbActivitiesInfo2>& info) { ofPlayer<ActivityDataManager>()->Update(info); }},

          // Rewards.
          {ACTION_ACTIVITY_AWARD_DAY_LOGIN_REQ, toActivity<PbDayLoginInfo>},
          {ACTION_ACTIVITY_UPDATE_DAY_LOGIN_RESP, toActivity<PbDayLoginInfo>},
          {ACTION_ACTIVITY_AWARD_LIMIT_LOGIN_REQ, toActivity<PbDayLoginInfo>},
          {ACTION_ACTIVITY_UPDATE_LIMIT_LOGIN_RESP, toActivity<PbDayLoginInfo>},
          {ACTION_ACTIVITY_AWARD_MAGICROLL_REQ, toActivity<PbMagicrollInfo>},
          {ACTION_ACTIVITY_UPDATE_MAGICROLL_RESP, toActivity<PbMagicrollInfo>},
          {ACTION_ACTIVITY_AWARD_RANK_REQ, toActivity<PbOpenRankInfo>},
          {ACTION_ACTIVITY_UPDATE_RANK_RESP, toActivity<PbOpenRankInfo>},
          {ACTION_ACTIVITY_AWARD_ACCUMULATE_CHARGE_REQ, toActivity<PbOpenChargeInfo>},
          {ACTION_ACTIVITY_UPDATE_ACCUMULATE_CHARGE_RESP, toActivity<PbOpenChargeInfo>},
          {ACTION_ACTIVITY_AWARD_DAILY_CHARGE_REQ, toActivity<PbDailyChargeInfo>},
          {ACTION_ACTIVITY_UPDATE_DAILY_CHARGE_RESP, toActivity<PbDailyChargeInfo>},
          {ACTION_ACTIVITY_AWARD_ACC_DAILY_CHARGE_REQ, toActivity<PbDailyAccChargeInfo>},
          {ACTION_ACTIVITY_UPDATE_ACC_DAILY_CHARGE_RESP, toActivity<PbDailyAccChargeInfo>},
          {ACTION_ACTIVITY_AWARD_BUILD_GUILD_REQ, onGuildRewardClaimed},
          {ACTION_ACTIVITY_UPDATE_BUILD_GUILD_RESP, toActivity<PbActBuildGuildInfo>},
          {ACTION_ACTIVITY_AWARD_HEGEMONY_REQ, toActivity<PbActHegemonyInfo>},
          {ACTION_ACTIVITY_UPDATE_HEGEMONY_RESP, toActivity<PbActHegemonyInfo>},
          {ACTION_ACTIVITY_UPDATE_PREF_MARRY_RESP, toActivity<PbActPrefectMarryInfo>},
          {ACTION_ACTIVITY_AWARD_PREF_MARRY_REQ, toActivity<PbActPrefectMarryInfo>},
          {ACTION_ACTIVITY_UPDATE_HOT_EVENT_RESP, toActivity<PbHotEventInfo>},
          {ACTION_ACTIVITY_AWARD_HOT_EVENT_REQ, toActivity<PbHotEventInfo>},
          {ACTION_ACTIVITY_UPDATE_HOT_REWARD_RESP, toActivity<PbHotRewardInfo>},
          {ACTION_ACTIVITY_AWARD_HOT_REWARD_REQ, toActivity<PbHotRewardInfo>},
          {ACTION_ACTIVITY_UPDATE_EVENT_ACTIVITY_RESP, toActivity<PbEventActivityInfo>},
          {ACTION_ACTIVITY_AWARD_EVENT_ACTIVITY_REQ, toActivity<PbEventActivityInfo>},

          // Trades.
          {ACTION_ACTIVITY_BUY_FLASH_SALE_REQ, toActivity<PbFlashSaleInfo>},
          {ACTION_ACTIVITY_UPDATE_FLASH_SALE_RESP, toActivity<PbFlashSaleInfo>},
          {ACTION_ACTIVITY_BUY_LUCKY_SHOP_REQ, toActivity<PbFlashSaleInfo>},
          {ACTION_ACTIVITY_BUY_COLLECT_REQ, toActivity<PbActCollectInfo>},
          {ACTION_ACTIVITY_UPDATE_COLLECT_RESP, toActivity<PbActCollectInfo>},
          {ACTION_ACTIVITY_BUY_EXCHANGE_REQ, toActivity<PbActExchangeInfo>},
          {ACTION_ACTIVITY_LUCKY_SHOP_COUPON_REQ,
           [](const Ref<PbLuckyShopCoupon>& coupon) {
             // The activity's data is left alone here. Listeners get the activity id first and the
             // saved coupon second, and can tell by the id whether the news is theirs.
             EventDispatcher::TriggerEvent(ActivityEvents::LUCKY_TREASURE_COUPON_UPDATE, int32_t(coupon->activity_id),
                                           int32_t(coupon->coupon_saved));
           }},

          // Games.
          {ACTION_ACTIVITY_UPDATE_ONLINE_LOTTERY_RESP, toActivity<PbOnlineLotteryInfo>},
          {ACTION_ACTIVITY_AWARD_ONLINE_LOTTERY_REQ, toActivity<PbOnlineLotteryInfo>},
          {ACTION_ACTIVITY_UPDATE_LUCK_LOTTERY_RESP, toActivity<PbLuckLotteryInfo>},
          {ACTION_ACTIVITY_AWARD_LUCK_LOTTERY_REQ, toPanel<PbItem, ActivityEvents::LUCKY_LOTTERY_REWARD_RESP>},
          {ACTION_CLOUD_BUY_INFO_RESP, toActivity<PbCloudBuyInfo>},
          {ACTION_CLOUD_BUY_RESP, toActivity<PbCloudBuyResultInfo>},
          {ACTION_CLOUD_BUY_RECORD_RESP, toActivity<PbCloudBuyRecordInfo>},
          {ACTION_CLOUD_BUY_BROADCAST_RECORD_RESP, toActivity<PbCloudBuyBroadcastInfo>},
          {ACTION_ACTIVITY_OPEN_LUCK_EGG_REQ, onEggOpened},
          {ACTION_ACTIVITY_FRESH_LUCK_EGG_REQ,
           toActivityAndPanel<PbLEFreshEggBackResp, ActivityEvents::EGG_HITTING_REFRESH_EGG>},
          {ACTION_ACTIVITY_GET_STAGE_REWARD_REQ,
           toActivityAndPanel<PbLEGetStageResp, ActivityEvents::EGG_HITTING_WELFARE_UPDATE>},
          {ACTION_ACTIVITY_NOTICE_FREE_NUM,
           toActivityAndPanel<PbLEFreeTimesResp, ActivityEvents::EGG_HITTING_FREE_REFRESH_UPDATE>},
          {ACTION_ACTIVITY_EXPLORE_MAP_REQ, onMapExplored},
          {ACTION_ACTIVITY_EXPLORE_MAP_REWARD_REQ, toActivity<PbGetMapGroupRewardResp>},

          // Rankings and other players' wins.
          {ACTION_ACTIVITY_RANK_INFO_REQ, toPanel<PbActivitiesRankInfo, ActivityEvents::SPRINT_RANK_RESP>},
          {ACTION_ACTIVITY_RANK_RANK_REQ,
           [](const Ref<PbOpenRankRankList>& places) {
             // These places belong to no single activity, so they are kept in the data manager
             // itself. The event is bare and must follow the update, or its listeners would read
             // the old places.
             ofPlayer<ActivityDataManager>()->UpdateSprintRankRankInfo(places);
             EventDispatcher::TriggerEvent(ActivityEvents::SPRINT_RANK_RANK_RESP);
           }},
          {ACTION_ACTIVITY_GET_LUCK_LOTTERY_INFO_REQ,
           toPanel<PbLuckLotteryRecordInfo, ActivityEvents::LUCKY_LOTTERY_BOARD_RECORD_RESP>},
          {ACTION_ACTIVITY_GET_HISTORY_REQ,
           toPanel<PbLERewardHistoryBackResp, ActivityEvents::EGG_HITTING_BOARD_RECORD_RESP>},
          {ACTION_ACTIVITY_EXPLORE_MAP_HISTORY_REQ,
           toPanel<PbExploreMapHistoryResp, ActivityEvents::EXPLORE_MAP_RECORD_UPDATE>}});
}

// Takes the replies to what requestFreeBuy sends. A deposit or a draw brings the state of one
// offer, which goes to its activity; the query brings a list, which the data manager takes as a
// whole.
void ActivityManager::OnFreeBuyResp(uint16_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnFreeBuyResp, actionId, errorId, bytes);
  answer(actionId, errorId, bytes,
         {{ACTION_FREE_BUY_DEPOSIT, toActivity<PbFreeBuyInfo>},
          {ACTION_FREE_BUY_DRAW, toActivity<PbFreeBuyInfo>},
          {ACTION_FREE_BUY_QUERY_INFO,
           [](const Ref<PbFreeBuyList>& list) { ofPlayer<ActivityDataManager>()->UpdateFreeBuy(list->free_buys); }}});
}

// The board of records is the one answer expected here. It goes straight to the panel and isn't
// kept, so it has to be asked for again when it is needed again.
ANSWER(OnFireworkResp, ActivityManager, OnFireworkResp)
void ActivityManager::OnFireworkResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnFireworkResp, actionId, errorId, bytes);
  answer(actionId, errorId, bytes,
         {{ACTION_FIREWORK_QUERY_BOARD, toPanel<PbFireworkBoardList, ActivityEvents::FIREWORKS_RECORD_UPDATE>}});
}

}  // namespace Modules::Mgr
