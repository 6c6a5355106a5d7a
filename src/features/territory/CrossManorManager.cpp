/*
 * Sends the requests about the territories and hands the answers on. OnCrossTerritoryResp picks a
 * handler by the action id, which is the one that the request was sent with. Most handlers store
 * the message in CrossManorData and then trigger an event, in this order, so that listeners find
 * the new data there.
 */
#include "features/territory/CrossManorManager.h"

#include "core/action_config.h"
#include "events/CrossManorEvents.h"
#include "events/EventDispatcher.h"
#include "features/territory/CrossManorData.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "world/player/ofPlayer.h"

namespace Modules::Mgr {

DESCRIBE(CrossManorManager)

void CrossManorManager::CrossTerritoryInfoReq() {
  SCRIPTED(CrossTerritoryInfoReq);
  request(ACTION_CROSS_TERRITORY_INFO_REQ);
}

void CrossManorManager::CrossTerritoryDataReq(int32_t territoryId) {
  SCRIPTED(CrossTerritoryDataReq, territoryId);
  request(ACTION_CROSS_TERRITORY_DATA_REQ, territoryId);
}

void CrossManorManager::CrossTerritoryShowReq(int32_t territoryId) {
  SCRIPTED(CrossTerritoryShowReq, territoryId);
  request(ACTION_CROSS_TERRITORY_SHOW_REQ, territoryId);
}

void CrossManorManager::CrossTerritoryRewardReq(int32_t territoryId) {
  SCRIPTED(CrossTerritoryRewardReq, territoryId);
  // The two requests that draw something pass their action through `once`; those that only ask do
  // not.
  request(once(ACTION_CROSS_TERRITORY_REWARD_REQ), territoryId);
}

void CrossManorManager::CrossTerritoryScoreReq() {
  SCRIPTED(CrossTerritoryScoreReq);
  request(ACTION_CROSS_TERRITORY_SCORE_REQ);
}

void CrossManorManager::CrossTerritoryScoreBoxReq(int32_t rewardScore) {
  SCRIPTED(CrossTerritoryScoreBoxReq, rewardScore);
  request(once(ACTION_CROSS_TERRITORY_SCORE_BOX_REQ), rewardScore);
}

void CrossManorManager::CrossTerritoryRankReq(int32_t rankType) {
  SCRIPTED(CrossTerritoryRankReq, rankType);
  request(ACTION_CROSS_TERRITORY_RANK_REQ, rankType);
}

// ---- answers

static CrossManorData& ofServers() { return *ofPlayer<CrossManorData>(); }

static void onMap(const Ref<PbCrossTerritoryData>& map) {
  ofServers().UpdateCrossTerritoryData(map);
  // The event carries no data; listeners read the map from CrossManorData.
  EventDispatcher::TriggerEvent(CrossManorEvents::ACTION_CROSS_TERRITORY_INFO_REQ);
}

static void onTerritory(const Ref<PbFixTerritoryData>& territory) {
  ofServers().UpdateFixTerritoryData(territory);
  EventDispatcher::TriggerEvent(CrossManorEvents::ACTION_CROSS_TERRITORY_DATA_REQ);
}

// The reward travels with the event, since nothing is stored here.
static void onDrawn(const Ref<PbOccupyReward>& reward) {
  EventDispatcher::TriggerEvent(CrossManorEvents::ACTION_CROSS_TERRITORY_REWARD_REQ, reward);
}

static void onPoints(const Ref<PbSelfKillData>& score) {
  ofServers().UpdateSelfKillData(score);
  EventDispatcher::TriggerEvent(CrossManorEvents::ACTION_CROSS_TERRITORY_SCORE_REQ);
}

// A drawn chest is answered with the same message as a question for the score, so score and drawn
// chests are renewed together. The event of its own lets listeners tell the two apart.
static void onChestDrawn(const Ref<PbSelfKillData>& score) {
  ofServers().UpdateSelfKillData(score);
  EventDispatcher::TriggerEvent(CrossManorEvents::ACTION_CROSS_TERRITORY_SCORE_BOX_REQ);
}

static void onRanking(const Ref<PbCrossRankDatas>& ranking) {
  // One ranking is kept at a time: that of another type takes its place.
  ofServers().pbCrossRankDatas = ranking;
  EventDispatcher::TriggerEvent(CrossManorEvents::ACTION_CROSS_TERRITORY_RANK_REQ);
}

// Triggers no event, because UpdateCrossTerritoryReward itself opens the panel or puts the reward
// in the queue.
static void onReward(const Ref<PbCrossTerritoryReward>& reward) { ofServers().UpdateCrossTerritoryReward(reward); }

ANSWER(OnCrossTerritoryResp, CrossManorManager, OnCrossTerritoryResp)
void CrossManorManager::OnCrossTerritoryResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnCrossTerritoryResp, actionId, errorId, bytes);
  // Each action stands beside the handler that takes its type of message, so a new request with an
  // answer needs a handler and a row here.
  answer(actionId, errorId, bytes,
         {{ACTION_CROSS_TERRITORY_INFO_REQ, &onMap},
          {ACTION_CROSS_TERRITORY_DATA_REQ, &onTerritory},
          {ACTION_CROSS_TERRITORY_REWARD_REQ, &onDrawn},
          {ACTION_CROSS_TERRITORY_SCORE_REQ, &onPoints},
          {ACTION_CROSS_TERRITORY_SCORE_BOX_REQ, &onChestDrawn},
          {ACTION_CROSS_TERRITORY_RANK_REQ, &onRanking},
          {ACTION_CROSS_TERRITORY_SHOW_REQ, &onReward}});
}

}  // namespace Modules::Mgr
