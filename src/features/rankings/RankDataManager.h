#pragma once
#include "features/rankings/RankPlayer.h"
#include "tables/social/rankTables.h"

namespace Modules::Data {

// One ranking: its row of the table, the best players, and the player's own place.
class RankData : public Object {
  CLASS(RankData, Object);
  using Players = List<Ref<RankPlayer>>;
  RankData() = default;
  explicit RankData(const Ref<GameData::rank_list>& row) : _rankConfig(row) {}
  FIELD(0, Ref<GameData::rank_list>, _rankConfig);
  FIELD(0, Ref<PbRankInfoList>, _serverData);  // none until the list has come
  FIELD(0, Ref<RankPlayer>, rankPlayerSelf);   // none until he has asked for his place
  FIELD(0, int64_t, LastUpdateTime);           // the stamp of the list that he has, or has asked for
  bool isListDue = false;                      // he has asked for it

  int32_t RankType() const;
  int32_t Sort() const;
  // of it and of its two last columns
  std::string Name() const;
  std::string SortAttriName() const;
  std::string ExtraName() const;
  bool IsOpen() const;
  Ref<Players> GetRankPlayerList() const;  // in the server's order
  void UpdateServerData(const Ref<PbRankInfoList>& rankInfoList);
  void UpdateSelfData(const Ref<PbRankInfo>& rankAvatar);  // all but the place is what the client knows of him

 private:
  Ref<Players> _rankPlayerList = make<Players>();
};

// The rankings that there are for the player: in a season, others than outside. Views listen to RankEvents.
class RankDataManager : public Object {
  CLASS(RankDataManager, Object);
  void made() override;

  Ref<RankData> GetRankDataByRankType(int32_t rankType) const;  // none: there is no such ranking
  Ref<List<Ref<RankData>>> GetOpenedRankDataList() const;       // those of the menu, in its order
  void UpdateRankType(const Ref<PbRankInfoList>& rankInfoList);
  void UpdateRankSelf(const Ref<PbRankInfo>& rankInfo);
  void RegisterRankPlayer();    // the rows of the season's rankings are classes of the scripts
  void Fill(const Value& obj);  // for scripts
  void forgetDueLists();        // a list was refused: the next look asks again

 private:
  const std::vector<Ref<RankData>>& rankings() const;  // in the order of the menu
  bool isInSeason_ = false;                            // when he entered the world; it counts until he leaves
  mutable std::vector<Ref<RankData>> _rankDataList;    // read when first asked for
};

}  // namespace Modules::Data

using Modules::Data::RankData;
using Modules::Data::RankDataManager;
