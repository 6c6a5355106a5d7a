/*
 * Sends the lottery requests and hands the answers to the player's data. A request returns nothing
 * itself; its answer arrives later in OnLotteryResp, which picks a handler by action id. A draw
 * brings the state of one lottery and a query the whole list, and both end in LotteryDataManager.
 * The board of prizes is not stored here but goes out with an event.
 */
#include "features/welfare/LotteryManager.h"

#include "core/action_config.h"
#include "events/EventDispatcher.h"
#include "events/LotteryEvents.h"
#include "features/welfare/LotteryDataManager.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "world/player/ofPlayer.h"

namespace Modules::Mgr {

DESCRIBE(LotteryManager)

void LotteryManager::Rpc(action_config actionId, const std::vector<Value>& param) {
  SCRIPTED(Rpc, actionId, param);
  request.send(actionId, param);
}
void LotteryManager::QueryLotteryInfo() {
  SCRIPTED(QueryLotteryInfo);
  Rpc(ACTION_LOTTERY_QUERY, {});
}
void LotteryManager::QueryLotteryBoard() {
  SCRIPTED(QueryLotteryBoard);
  Rpc(ACTION_LOTTERY_QUERY_BOARD, {});
}
void LotteryManager::RequestRunLottery(int32_t lotteryId, int32_t runCount) {
  SCRIPTED(RequestRunLottery, lotteryId, runCount);
  Rpc(paid(ACTION_LOTTERY_RUN), {lotteryId, runCount});
}
void LotteryManager::RequestRunLotteryWithFreeState(int32_t lotteryId, int32_t runCount, int32_t isFree) {
  SCRIPTED(RequestRunLotteryWithFreeState, lotteryId, runCount, isFree);
  // Any nonzero isFree picks Differs; the number itself is sent on as it came.
  const Next next = isFree != 0 ? Next::Differs : Next::IsTheSame;
  Rpc(paid(ACTION_LOTTERY_RUN, next), {lotteryId, runCount, isFree});
}

ANSWER(OnLotteryResp, LotteryManager, OnLotteryResp)
void LotteryManager::OnLotteryResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnLotteryResp, actionId, errorId, bytes);
  // The lucky notice has no matching request in this class, yet it shares this table with the real
  // answers.
  answer(
      actionId, errorId, bytes,
      {{ACTION_LOTTERY_RUN,
        [](const Ref<PbLotteryInfo>& state) { ofPlayer<LotteryDataManager>()->UpdateServerData(state); }},
       {ACTION_LOTTERY_QUERY,
        [](const Ref<PbLotteryList>& all) { ofPlayer<LotteryDataManager>()->UpdateServerDataByLotteryList(all); }},
       {ACTION_LOTTERY_QUERY_BOARD,
        [](const Ref<PbLotteryBoardList>& wins) { EventDispatcher::TriggerEvent(LotteryEvents::RECORD_RESP, wins); }},
       {ACTION_LOTTERY_LUCKY_NOTIFY,
        [](const Ref<PbLuckyNotify>& change) { ofPlayer<LotteryDataManager>()->UpdateLuckyValue(change); }}});
}

}  // namespace Modules::Mgr
