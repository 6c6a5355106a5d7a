#pragma once
#include <deque>

#include "kernel/List.h"
#include "protocol/territories.h"
#include "tables/territory/territoryTables.h"

// What stands on the map. The first two are types of `cross_territory`.
CONSTANTS(CrossManorItemType, entry = 1, manor = 2, arrow = 3);

namespace Modules::Data {

// A server and its place on the map: where it begins, what it holds, or what it fights for.
class TerritoryData : public Object {
  CLASS(TerritoryData, Object);
  FIELD(0, int32_t, serverId);
  FIELD(0, int32_t, territoryId);
  FIELD(0, int32_t, score);
  FIELD(0, Ref<GameData::cross_territory>, territoryCfg);  // none of one that fights
  FIELD(0, std::string, serverName);
  TerritoryData() = default;
  TerritoryData(int32_t serverId, int32_t territoryId);
  explicit TerritoryData(const PbFightingData& fight);
  void UpdateDataByServerId(int32_t serverId);
};

// Who holds a territory, and what the player has done there.
class FixTerritoryData : public Object {
  CLASS(FixTerritoryData, Object);
  FIELD(0, Ref<PbFixTerritoryData>, territoryData);
  FIELD(0, Ref<GameData::cross_territory>, territoryCfg);
  FIELD(0, std::string, serverName);  // empty: nobody
  void UpdateData(const Ref<PbFixTerritoryData>& data);
};

class CrossManorArrowData : public Object {
  CLASS(CrossManorArrowData, Object);
  FIELD(0, int32_t, start);
  FIELD(0, int32_t, end);
  CrossManorArrowData(int32_t start = 0, int32_t end = 0) : start(start), end(end) {}
};

class HighestPeopleCntTer : public Object {
  CLASS(HighestPeopleCntTer, Object);
  FIELD(0, int32_t, terId);
  FIELD(0, int32_t, peopleCount);
  void UpdateInfo(int32_t terId, int32_t peopleCount);
};

// The map of territories that servers fight for. A server begins at an entry point, and goes on along the roads of the
// table `cross_territory` as far as it holds the territories between.
class CrossManorData : public Object {
  CLASS(CrossManorData, Object);
  using Place = Ref<TerritoryData>;
  using Places = List<Place>;
  using Arrows = List<Ref<CrossManorArrowData>>;
  using Reward = Ref<PbCrossTerritoryReward>;
  STATIC_FIELD(bool, IsComeFromTab);  // the strip of the bosses must still open the page of its selected tab
  void made() override;

  // ---- The map
  FIELD(0, Ref<ById<Place>>, entryDict, make<ById<Place>>());           // the servers that begin at the entry points
  FIELD(0, Ref<ById<Place>>, manorOccupyDict, make<ById<Place>>());     // and those that hold territories
  FIELD(0, Ref<Groups<Place>>, manorFightDict, make<Groups<Place>>());  // that fight for one, the best first
  FIELD(0, Ref<ById<Ref<PbOccupyReward>>>, manorOccupyRewardDict, make<ById<Ref<PbOccupyReward>>>());
  FIELD(0, int32_t, myEntryId);  // 0: not known yet
  FIELD(0, Ref<List<int32_t>>, myServerOccupyList, make<List<int32_t>>());
  FIELD(0, Ref<List<int32_t>>, myCanEnterTerSet, make<List<int32_t>>());  // what an arrow touches, each once
  FIELD(0, Ref<ById<Ref<FixTerritoryData>>>, fixTerritoryDataDict, make<ById<Ref<FixTerritoryData>>>());
  void UpdateCrossTerritoryData(const Ref<PbCrossTerritoryData>& message);
  void UpdateFixTerritoryData(const Ref<PbFixTerritoryData>& message);
  Place GetEntryData(int32_t territoryId) const;
  Place GetOccupyData(int32_t territoryId) const;
  Place GetMyEntryData() const;
  Ref<Places> GetFightDataList(int32_t territoryId) const;
  Ref<PbOccupyReward> GetOccupyRewardData(int32_t territoryId) const;

  FIELD(0, Ref<ById<int32_t>>, territoryFuncMap, make<ById<int32_t>>());  // the function of each territory's bosses
  FIELD(0, Ref<ById<std::string>>, manorMistyMap, make<ById<std::string>>());  // the piece of fog that covers each
  int32_t GetFuncIdByTerId(int32_t terId) const;

  // ---- The roads that the player's server can take
  using ArrowsByEnds = Map<std::string, Ref<CrossManorArrowData>>;
  FIELD(0, Ref<ArrowsByEnds>, manorArrowDict, make<ArrowsByEnds>());
  void CreateMyManorArrowList(int32_t entryId);
  Ref<Arrows> GetMyManorArrowList() const;
  std::string GetArrowDataKey(int32_t sId, int32_t eId) const;  // the same from either end

  // ---- Where most people are; of equals the highest id
  Ref<HighestPeopleCntTer> GetManorHighestPeopelCount() const;
  void SetManorHighestPeopelCount(int32_t terId, int32_t peopleCount);
  void ResetManorHighestPeopelCount();

  // ---- The player's score
  FIELD(0, int32_t, SelfKillScore);
  bool IsGetReward(int32_t needScore) const;  // has he drawn the chest of this score?
  void UpdateSelfKillData(const Ref<PbSelfKillData>& message);
  FIELD(0, Ref<PbCrossRankDatas>, pbCrossRankDatas);  // the ranking that was asked for last

  // ---- Rewards of territories. They are shown one after the other.
  FIELD(0, bool, IsShowCrossTerritoryReward);
  void UpdateCrossTerritoryReward(const Reward& reward);  // none: only shows the next one

  bool IsOpenCrossManorBoss() const;  // at this time of day

 private:
  void AddManorArrowData(int32_t id, OrderedSet<int32_t>& visited);
  void takeEntries(const PbCrossTerritoryData& message);
  void takeHolders(const PbCrossTerritoryData& message);
  void takeFights(const PbCrossTerritoryData& message);

  Ref<HighestPeopleCntTer> _peopleCntTer = make<HighestPeopleCntTer>();
  std::vector<uint32_t> _gainScoreList;
  std::deque<Reward> _crossTerritoryRewardList;
  Reward shownReward_;
};

}  // namespace Modules::Data

using Modules::Data::CrossManorArrowData;
using Modules::Data::CrossManorData;
using Modules::Data::FixTerritoryData;
using Modules::Data::HighestPeopleCntTer;
using Modules::Data::TerritoryData;
