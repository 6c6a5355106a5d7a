/*
 * Sends the player's handbook requests to the server and passes the answers on. Each answer is
 * matched by its action id to a setter that writes into HandbookDataManager, so no levels are kept
 * here. After a successful answer the notices are checked against the new levels.
 */
#include "features/handbook/HandbookManager.h"

#include "core/action_config.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/handbook/HandbookDataManager.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "world/player/ofPlayer.h"

namespace Modules::Mgr {

DESCRIBE(HandbookManager)

void HandbookManager::RequireHandbookInfo() {
  SCRIPTED(RequireHandbookInfo);
  RpcCall(ACTION_HANDBOOK_QUERY_INFO, {});
}
void HandbookManager::EnableCardReq(int32_t cardId) {
  SCRIPTED(EnableCardReq, cardId);
  // The guard cards_ decides whether the request goes out, and OnHandbookResp tells it of a
  // refusal. The two belong together: a change to one needs a look at the other.
  if (cards_.mayAsk(cardId)) RpcCall(ACTION_HANDBOOK_ACTIVE, {cardId});
}
void HandbookManager::StarUpCardReq(int32_t cardId) {
  SCRIPTED(StarUpCardReq, cardId);
  RpcCall(ACTION_HANDBOOK_STAR_UP, {cardId});
}
void HandbookManager::EnableCombineCardReq(int32_t combineId) {
  SCRIPTED(EnableCombineCardReq, combineId);
  RpcCall(once(ACTION_HANDBOOK_COMBINE_ACTIVE), {combineId});
}
void HandbookManager::StarUpCombineCardReq(int32_t combineId) {
  SCRIPTED(StarUpCombineCardReq, combineId);
  RpcCall(once(ACTION_HANDBOOK_COMBINE_STAR_UP), {combineId});
}
void HandbookManager::ConvertCardReq(int32_t cardId, int32_t convertLv) {
  SCRIPTED(ConvertCardReq, cardId, convertLv);
  RpcCall(paid(ACTION_HANDBOOK_EXCHANGE), {cardId, convertLv});
}

// Serves activation and rising alike, since both answers carry the card with its new level.
static void setCard(const Ref<PbHandbookInfo>& card) { ofPlayer<HandbookDataManager>()->RefreshCardInfo(card); }
static void setCombination(const Ref<PbHandbookCombineInfo>& one) {
  ofPlayer<HandbookDataManager>()->RefreshCombineInfo(one);
}
static void setAll(const Ref<PbHandbookList>& all) { ofPlayer<HandbookDataManager>()->InitHandbookList(all); }

ANSWER(OnHandbookResp, HandbookManager, OnHandbookResp)
void HandbookManager::OnHandbookResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnHandbookResp, actionId, errorId, bytes);
  // Only activation passes through the guard, so errors of other actions must not reach it.
  if (errorId != 0 && actionId == uint32_t(ACTION_HANDBOOK_ACTIVE)) cards_.onRefused();
  answer(actionId, errorId, bytes,
         {{ACTION_HANDBOOK_ACTIVE, &setCard},
          {ACTION_HANDBOOK_STAR_UP, &setCard},
          {ACTION_HANDBOOK_COMBINE_ACTIVE, &setCombination},
          {ACTION_HANDBOOK_COMBINE_STAR_UP, &setCombination},
          {ACTION_HANDBOOK_QUERY_INFO, &setAll}});
  // Has to follow answer(), which stores the levels that the check reads. It also covers
  // combinations and the full list, whose setters ask for no check themselves.
  if (errorId == 0) GameData::Function::CheckNotice(FunctionIdEnum::Handbook);
}

}  // namespace Modules::Mgr
