/*
 * Sends the ranking requests and passes the answers on to the player's RankDataManager. onChecked
 * compares the stamp that comes with a place to the one kept for that ranking, and requests the
 * whole list only if they differ. Lists end in UpdateRankType, places in UpdateRankSelf.
 */
#include "features/rankings/RankManager.h"

#include "core/action_config.h"
#include "core/GameOfTheSeasonManager.h"
#include "features/rankings/RankDataManager.h"
#include "kernel/Method.h"
#include "world/player/ofPlayer.h"

namespace Modules::Mgr {

DESCRIBE(RankManager)

void RankManager::RequestRankPlayerByRankType(int32_t rankType) {
  SCRIPTED(RequestRankPlayerByRankType, rankType);
  RPC(ACTION_GET_TNE_MIN_RANK_LIST, {rankType});
}

void RankManager::RequestCheckByRankType(int32_t rankType) {
  SCRIPTED(RequestCheckByRankType, rankType);
  const bool isInSeason = GameOfTheSeasonManager::IsInSeason();
  RPC(isInSeason ? ACTION_GET_SEASON_SELF_RANK : ACTION_GET_TNE_MIN_RANKING, {rankType});
}

ANSWER(OnRankResp, RankManager, OnRankResp)
void RankManager::OnRankResp(uint32_t actionId, uint32_t errorId, const Bytes& byteArr) {
  SCRIPTED(OnRankResp, actionId, errorId, byteArr);
  // The stamp moved on when the list was requested, so after a refusal the old list would
  // otherwise pass for the new one.
  if (errorId != 0 && actionId == uint32_t(ACTION_GET_TNE_MIN_RANK_LIST)) ofPlayer<RankDataManager>()->forgetDueLists();
  answer(actionId, errorId, byteArr,
         {{ACTION_GET_TNE_MIN_RANK_LIST, &RankManager::onList}, {ACTION_GET_TNE_MIN_RANKING, &RankManager::onChecked}});
}

void RankManager::onList(const Ref<PbRankInfoList>& list) { ofPlayer<RankDataManager>()->UpdateRankType(list); }

void RankManager::onChecked(const Ref<PbRankInfo>& place) {
  const auto ranking = ofPlayer<RankDataManager>()->GetRankDataByRankType(int32_t(place->type));
  // With 100 kept and 160 in the answer, the list is requested and 160 is kept at once, so a
  // second check that brings 160 before the list arrives requests nothing.
  if (ranking && ranking->LastUpdateTime != place->last_update_time) {
    RequestRankPlayerByRankType(ranking->RankType());
    ranking->LastUpdateTime = place->last_update_time;
    ranking->isListDue = true;
  }
  ofPlayer<RankDataManager>()->UpdateRankSelf(place);
}

}  // namespace Modules::Mgr
