#pragma once
#include "kernel/List.h"
#include "protocol/rankings.h"
#include "protocol/territories.h"

namespace Modules::Data {

// The three territories that the guilds of this server fight for.
class ManorData : public Object {
  CLASS(ManorData, Object);
  using Territories = ById<Ref<PbTerritory>>;
  using Scores = ById<Ref<PbTerritoryScore>>;
  using Ranking = List<Ref<PbFightRankItem>>;
  STATIC_FIELD(bool, IsComeFromTab);  // the strip of the bosses must still open the page of its selected tab

  FIELD(0, Ref<Territories>, territoryDict, make<Territories>());  // 1, 2 and 3; none for one that nobody holds
  FIELD(0, Ref<Scores>, territoryScoreDict, make<Scores>());       // those that were asked for
  FIELD(0, int32_t, myAllianceRank);                               // 0: none
  FIELD(0, int32_t, myFightRank);
  FIELD(0, int32_t, myTerritoryId);  // 0: the player's guild has none
  FIELD(0, int32_t, myTerritoryScore);
  FIELD(0, Ref<Ranking>, fightRankList);  // the best fighters of the territory that was asked for last; by their rank

  // The server's first day is 1.
  int32_t manorBossOpenDay() const;
  int32_t manorTreasureOpenDay() const;
  int32_t manorHegemonyOpenDay() const;
  bool IsOpenManorBoss() const;  // at this time of day

  // The red dots of the two fights. Each goes when its page is seen.
  FIELD(0, bool, isShowTipsManorTreasure);
  FIELD(0, bool, isShowTipsManorHegemony);
  void CheckHegemonyOpenTips();
  void CheckTreasureOpenTips();

  void UpdateTerritoryDatas(const Ref<PbTerritoryAreas>& data);
  void UpdateSelfTerritoryScore(const Ref<PbTerritoryScore>& data);
  void UpdateTerritoryScore(const Ref<PbTerritoryScore>& data);
  void UpdateTerritoryFightRank(const Ref<PbFightRankDatas>& fightRankDatas);
};

}  // namespace Modules::Data

using Modules::Data::ManorData;
