/*
 * Keeps the map of territories as the server reports it, and works out which of them the player's
 * server can reach. A map message is taken in a fixed order: the entry points, then the holders,
 * from which the arrows and the reachable territories are made anew, then the fights and the
 * rewards. The getters read what these steps have stored. Beside the map it keeps the most crowded
 * territory, the player's kill score, and a queue that lets reward panels open one at a time.
 */
#include "features/territory/CrossManorData.h"

#include "core/ExtensionUtil.h"
#include "features/boss/BossDataManager.h"
#include "features/territory/territoryRules.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "login/servers/ServerListManager.h"
#include "tables/rules.h"
#include "tables/system/global_params_helper.h"
#include "tables/territory/territoryHelpers.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Data {
using GameData::cross_territory_helper;
using GameData::global_params_helper;
using GameData::holds;
using territories::toInt;

DESCRIBE(TerritoryData, FixTerritoryData, CrossManorArrowData, HighestPeopleCntTer, CrossManorData)

static int32_t ownServer() { return int32_t(PlayerAvatar::Player()->server_id); }

// ---- Places

TerritoryData::TerritoryData(int32_t serverId, int32_t territoryId)
    : territoryId(territoryId), territoryCfg(cross_territory_helper::GetCfgData(territoryId)) {
  UpdateDataByServerId(serverId);
}

TerritoryData::TerritoryData(const PbFightingData& fight)
    : territoryId(toInt(fight.territory_id)), score(toInt(fight.occ_score)) {
  UpdateDataByServerId(toInt(fight.server_id));
}

void TerritoryData::UpdateDataByServerId(int32_t server) {
  SCRIPTED(UpdateDataByServerId, server);
  serverId = server;
  serverName = ServerListManager::GetServerName(server);
}

void FixTerritoryData::UpdateData(const Ref<PbFixTerritoryData>& data) {
  SCRIPTED(UpdateData, data);
  territoryData = data;
  // Server 0 is not looked up, as it stands for nobody.
  serverName = data->server_id == 0 ? "" : ServerListManager::GetServerName(toInt(data->server_id));
}

void HighestPeopleCntTer::UpdateInfo(int32_t territory, int32_t people) {
  SCRIPTED(UpdateInfo, territory, people);
  terId = territory;
  peopleCount = people;
}

// ---- What never changes

void CrossManorData::made() {
  territoryFuncMap->entries = {{11, 212},  {12, 213},  {13, 214},  {14, 215},  {15, 216},  {16, 217},  {17, 218},
                               {18, 219},  {21, 220},  {22, 221},  {23, 222},  {24, 223},  {31, 224},  {111, 307},
                               {112, 308}, {121, 309}, {211, 310}, {212, 311}, {221, 312}, {311, 313}, {312, 314},
                               {321, 315}, {411, 316}, {412, 317}, {421, 318}, {511, 319}, {512, 320}, {513, 321},
                               {514, 322}, {521, 323}, {611, 324}, {612, 325}, {613, 326}, {614, 327}, {621, 328}};
  manorMistyMap->entries = {{11, "yingyin01"}, {12, "yingyin02"}, {13, "yingyin03"}, {14, "yingyin04"},
                            {15, "yingyin12"}, {16, "yingyin10"}, {17, "yingyin09"}, {18, "yingyin08"},
                            {21, "yingyin05"}, {22, "yingyin06"}, {23, "yingyin11"}, {24, "yingyin07"},
                            {31, "yingyin13"}};
}

int32_t CrossManorData::GetFuncIdByTerId(int32_t terId) const {
  SCRIPTED(GetFuncIdByTerId, terId);
  constexpr int32_t kLastOne = 224;
  // A territory that the table lacks gets the same function as territory 31: 11 gives 212, but 99
  // gives 224.
  return territoryFuncMap->entries.get(terId, kLastOne);
}

bool CrossManorData::IsOpenCrossManorBoss() const {
  SCRIPTED(IsOpenCrossManorBoss);
  return territories::isOpenNow(global_params_helper::GetCrossManorBossOpenTimeList());
}

// ---- The map

// The roads begin at the entry point, so that comes first.
void CrossManorData::UpdateCrossTerritoryData(const Ref<PbCrossTerritoryData>& message) {
  SCRIPTED(UpdateCrossTerritoryData, message);
  takeEntries(*message);
  takeHolders(*message);
  takeFights(*message);
  manorOccupyRewardDict->entries.clear();
  for (const auto& reward : message->occupy_reward)
    GameData::addFirst(*manorOccupyRewardDict, toInt(reward->territory_id), reward);
}

// A known territory keeps its object and only changes its server, so whoever holds a Ref to it
// sees the new one. This matters for entryDict, which is not cleared between messages. In
// manorOccupyDict, which is cleared, it only happens if a message names a territory twice, and
// then the last server wins. Mind the order of the arguments: the territory comes first here, the
// server first in the constructor.
static void place(ById<Ref<TerritoryData>>& places, int32_t territory, int32_t server) {
  if (const auto known = places.entries.get(territory))
    known->UpdateDataByServerId(server);
  else
    places.entries.set(territory, make<TerritoryData>(server, territory));
}

void CrossManorData::takeEntries(const PbCrossTerritoryData& message) {
  for (const auto& entry : message.init_occupy) {
    const int32_t territory = toInt(entry->territory_id), server = toInt(entry->server_id);
    // If the message has no entry for the player's server, the former id stays.
    if (server == ownServer()) myEntryId = territory;
    place(*entryDict, territory, server);
  }
}

void CrossManorData::takeHolders(const PbCrossTerritoryData& message) {
  // Both start empty, so a territory that the message no longer lists counts as held no longer.
  myServerOccupyList->items.clear();
  manorOccupyDict->entries.clear();
  for (const auto& held : message.occupy_data) {
    const int32_t territory = toInt(held->territory_id), server = toInt(held->server_id);
    if (server == ownServer()) myServerOccupyList->items.push_back(territory);
    place(*manorOccupyDict, territory, server);
  }
  // Needs the complete myServerOccupyList, because the walk only goes on through territories that
  // are in it.
  CreateMyManorArrowList(myEntryId);
  // Comes after the walk, which has just filled this list. While the entry is 0 the walk changes
  // nothing, and the list goes out as it was.
  ofPlayer<BossDataManager>()->SetCrossManorBossCareDefault(myCanEnterTerSet);
}

void CrossManorData::takeFights(const PbCrossTerritoryData& message) {
  manorFightDict->entries.clear();
  for (const auto& fight : message.fight_datas)
    groupOf(*manorFightDict, toInt(fight->territory_id)).push_back(make<TerritoryData>(*fight));
  // Several servers can fight for one territory. Those with equal scores keep the order of the
  // message: of 50, 80 and 50 the 80 moves to the front, and the first 50 stays ahead of the
  // second.
  for (auto& [territory, servers] : *manorFightDict)
    sortStable(servers->items, [](const auto& a, const auto& b) { return a->score > b->score; });
}

void CrossManorData::UpdateFixTerritoryData(const Ref<PbFixTerritoryData>& message) {
  SCRIPTED(UpdateFixTerritoryData, message);
  const int32_t territory = toInt(message->territory_id);
  // This is a reference into the dictionary, so the assignment below fills the entry itself. The
  // table row is looked up only for a new entry; later messages renew the data and the server
  // name.
  Ref<FixTerritoryData>& known = fixTerritoryDataDict->entries.getOrAdd(territory);
  if (!known) {
    known = make<FixTerritoryData>();
    known->territoryCfg = cross_territory_helper::GetCfgData(territory);
  }
  known->UpdateData(message);
}

CrossManorData::Place CrossManorData::GetEntryData(int32_t territoryId) const {
  SCRIPTED(GetEntryData, territoryId);
  return entryDict->entries.get(territoryId);
}

CrossManorData::Place CrossManorData::GetOccupyData(int32_t territoryId) const {
  SCRIPTED(GetOccupyData, territoryId);
  return manorOccupyDict->entries.get(territoryId);
}

Ref<CrossManorData::Places> CrossManorData::GetFightDataList(int32_t territoryId) const {
  SCRIPTED(GetFightDataList, territoryId);
  return manorFightDict->entries.get(territoryId);
}

Ref<PbOccupyReward> CrossManorData::GetOccupyRewardData(int32_t territoryId) const {
  SCRIPTED(GetOccupyRewardData, territoryId);
  return manorOccupyRewardDict->entries.get(territoryId);
}

CrossManorData::Place CrossManorData::GetMyEntryData() const {
  SCRIPTED(GetMyEntryData);
  const auto entries = cross_territory_helper::GetTerritoryList(CrossManorItemType::entry);
  // Goes by the rows of the table and asks entryDict for each. The result is null as long as no
  // map message has placed the player's server.
  for (const auto& row : *entries)
    if (const auto entry = GetEntryData(row->id()); entry && entry->serverId == ownServer()) return entry;
  return nullptr;
}

// ---- The roads

void CrossManorData::CreateMyManorArrowList(int32_t entryId) {
  SCRIPTED(CreateMyManorArrowList, entryId);
  // Without an entry point the former arrows and reachable territories stay as they are.
  if (entryId == 0) return;
  manorArrowDict->entries.clear();
  myCanEnterTerSet->items.clear();
  OrderedSet<int32_t> visited;
  AddManorArrowData(entryId, visited);
}

// A station without a row gets its arrow, and leads nowhere.
void CrossManorData::AddManorArrowData(int32_t id, OrderedSet<int32_t>& visited) {
  // Walks the roads depth first. Every neighbour gets an arrow, but the walk only goes on through
  // those that the player's server holds. Say entry 1 leads to 11 and 12, and 11 leads to 21, and
  // only 11 is held: the arrows are 1-11, 11-21 and 1-12, the reachable territories 1, 11, 21 and
  // 12, and nothing beyond 21 or 12 is looked at. `visited` ends the recursion where roads form a
  // circle.
  if (!visited.add(id)) return;
  const auto stations = cross_territory_helper::GetNextTerritory(id);
  for (const int32_t next : *stations) {
    const std::string key = GetArrowDataKey(id, next);
    // When two rows name each other, the road is met twice but has one key. The arrow keeps the
    // direction in which it was first walked, away from the entry point.
    if (!manorArrowDict->entries.has(key)) {
      manorArrowDict->entries.add(key, make<CrossManorArrowData>(id, next));
      for (const int32_t end : {id, next}) GameData::addOnce(myCanEnterTerSet->items, end);
    }
    if (holds(myServerOccupyList->items, next)) AddManorArrowData(next, visited);
  }
}

Ref<CrossManorData::Arrows> CrossManorData::GetMyManorArrowList() const {
  SCRIPTED(GetMyManorArrowList);
  // The list is new for each call, so changing it leaves the dictionary alone; the arrows in it
  // are shared.
  const auto arrows = make<Arrows>();
  for (const auto& [ends, arrow] : *manorArrowDict) arrows->items.push_back(arrow);
  return arrows;
}

std::string CrossManorData::GetArrowDataKey(int32_t sId, int32_t eId) const {
  SCRIPTED(GetArrowDataKey, sId, eId);
  // The smaller id goes first: (21, 11) and (11, 21) both give "11-21".
  return fmt("{0}-{1}", std::min(sId, eId), std::max(sId, eId));
}

// ---- Where most people are

Ref<HighestPeopleCntTer> CrossManorData::GetManorHighestPeopelCount() const {
  SCRIPTED(GetManorHighestPeopelCount);
  return _peopleCntTer;
}

void CrossManorData::SetManorHighestPeopelCount(int32_t terId, int32_t peopleCount) {
  SCRIPTED(SetManorHighestPeopelCount, terId, peopleCount);
  // Pairs compare by people first and by id second. If 30 people in territory 12 are known, 30 in
  // 14 replace them, while 30 in 11 or 29 in 31 do not. The count therefore only rises until
  // ResetManorHighestPeopelCount sets it back to 0, and a report of 0 people never counts.
  const std::pair known(_peopleCntTer->peopleCount, _peopleCntTer->terId);
  if (peopleCount != 0 && std::pair(peopleCount, terId) > known) _peopleCntTer->UpdateInfo(terId, peopleCount);
}

void CrossManorData::ResetManorHighestPeopelCount() {
  SCRIPTED(ResetManorHighestPeopelCount);
  _peopleCntTer->UpdateInfo(0, 0);
}

// ---- The player's score, and rewards

void CrossManorData::UpdateSelfKillData(const Ref<PbSelfKillData>& message) {
  SCRIPTED(UpdateSelfKillData, message);
  SelfKillScore = toInt(message->kill_score);
  // Replaces the whole list, so the message has to name all chests drawn so far, not only the
  // newest.
  _gainScoreList = message->gain_scores;
}

bool CrossManorData::IsGetReward(int32_t needScore) const {
  SCRIPTED(IsGetReward, needScore);
  return holds(_gainScoreList, uint32_t(needScore));
}

void CrossManorData::UpdateCrossTerritoryReward(const Reward& reward) {
  SCRIPTED(UpdateCrossTerritoryReward, reward);
  // A change of maps cancels a panel that is still loading, and nobody tells this.
  const bool isBusy =
      IsShowCrossTerritoryReward && PanelManager::Instance()->isShownOrAwaited(PanelName::CrossManorRewardTips);
  // Once its panel is gone the reward is forgotten, so another one of the same territory can be
  // shown again.
  if (!isBusy) shownReward_ = nullptr;
  // Who taps a territory twice is told twice.
  const auto isSame = [&](const Reward& other) { return other && other->territory_id == reward->territory_id; };
  // `reward` is tested first because isSame reads it. Say 11 is on show: a second 11 is dropped,
  // and 12 waits in the queue. When the panel has closed, a call with null adds nothing and shows
  // 12.
  if (reward && !isSame(shownReward_) && std::ranges::none_of(_crossTerritoryRewardList, isSame))
    _crossTerritoryRewardList.push_back(reward);
  if (_crossTerritoryRewardList.empty() || isBusy) return;
  shownReward_ = _crossTerritoryRewardList.front();
  _crossTerritoryRewardList.pop_front();
  IsShowCrossTerritoryReward = true;
  ExtensionUtil::Show(PanelName::CrossManorRewardTips, shownReward_);
}

}  // namespace Modules::Data
