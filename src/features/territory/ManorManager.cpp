/*
 * Sends the requests about the territories of guilds and routes the answers into the player's
 * ManorData. A request method sends one action with its arguments and returns nothing.
 * OnTerritoryResp picks a handler by the action id. The handlers that take a message store it
 * first and then trigger the event of that action, so a panel learns from the event that it may
 * read ManorData. The hegemony and treasure answers trigger nothing here and only run the check
 * for their tips.
 */
#include "features/territory/ManorManager.h"

#include "core/action_config.h"
#include "events/EventDispatcher.h"
#include "events/ManorEvents.h"
#include "features/territory/ManorData.h"
#include "kernel/Method.h"
#include "world/player/ofPlayer.h"

namespace Modules::Mgr {

DESCRIBE(ManorManager)

void ManorManager::TerritoryDatasReq() {
  SCRIPTED(TerritoryDatasReq);
  request(ACTION_TERRITORY_DATAS_REQ);
}

void ManorManager::TerritoryScoreReq() {
  SCRIPTED(TerritoryScoreReq);
  request(ACTION_TERRITORY_SCORE_REQ);
}

void ManorManager::TerritoryScoreByIdReq(int32_t territoryId) {
  SCRIPTED(TerritoryScoreByIdReq, territoryId);
  request(ACTION_TERRITORY_SCORE_BY_ID_REQ, territoryId);
}

void ManorManager::TerritoryHegemonyOpenReq() {
  SCRIPTED(TerritoryHegemonyOpenReq);
  request(ACTION_TERRITORY_HEGEMONY_REQ);
}

void ManorManager::TerritoryTreasureOpenReq() {
  SCRIPTED(TerritoryTreasureOpenReq);
  request(ACTION_TERRITORY_TREASURE_REQ);
}

void ManorManager::TerritoryFightRankReq(int32_t territoryId, int32_t count) {
  SCRIPTED(TerritoryFightRankReq, territoryId, count);
  request(ACTION_TERRITORY_FIGHT_RANK_REQ, territoryId, count);
}

// ---- answers

static ManorData& ofGuilds() { return *ofPlayer<ManorData>(); }

static void onTerritories(const Ref<PbTerritoryAreas>& territories) {
  ofGuilds().UpdateTerritoryDatas(territories);
  EventDispatcher::TriggerEvent(ManorEvents::ACTION_TERRITORY_DATAS_REQ);
}

static void onOwnScore(const Ref<PbTerritoryScore>& score) {
  ofGuilds().UpdateSelfTerritoryScore(score);
  EventDispatcher::TriggerEvent(ManorEvents::ACTION_TERRITORY_SCORE_REQ);
}

// The event does not say which territory the score belongs to, so a listener has to look up its
// own one in ManorData. That is why the update comes before the event.
static void onScore(const Ref<PbTerritoryScore>& score) {
  ofGuilds().UpdateTerritoryScore(score);
  EventDispatcher::TriggerEvent(ManorEvents::ACTION_TERRITORY_SCORE_BY_ID_REQ);
}

static void onFightRanks(const Ref<PbFightRankDatas>& ranks) {
  ofGuilds().UpdateTerritoryFightRank(ranks);
  EventDispatcher::TriggerEvent(ManorEvents::ACTION_TERRITORY_FIGHT_RANK_REQ);
}

ANSWER(OnTerritoryResp, ManorManager, OnTerritoryResp)
void ManorManager::OnTerritoryResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnTerritoryResp, actionId, errorId, bytes);
  // Both score actions bring a PbTerritoryScore, so only the action id tells the player's own
  // score from that of a territory asked for by id.
  answer(actionId, errorId, bytes,
         {{ACTION_TERRITORY_DATAS_REQ, &onTerritories},
          {ACTION_TERRITORY_SCORE_REQ, &onOwnScore},
          {ACTION_TERRITORY_SCORE_BY_ID_REQ, &onScore},
          {ACTION_TERRITORY_HEGEMONY_REQ, [] { ofGuilds().CheckHegemonyOpenTips(); }},
          {ACTION_TERRITORY_TREASURE_REQ, [] { ofGuilds().CheckTreasureOpenTips(); }},
          {ACTION_TERRITORY_FIGHT_RANK_REQ, &onFightRanks}});
}

}  // namespace Modules::Mgr
