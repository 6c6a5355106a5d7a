#pragma once
#include "kernel/wire/Message.h"

// One held guild territory.
struct PbTerritory : Message {
  RECORD(PbTerritory);
  FIELD(1, uint32_t, territory_id);
  FIELD(2, uint64_t, alliance_dbid);
  FIELD(3, Bytes, alliance_name);
};

// The holders of the guild territories and the player's standing.
struct PbTerritoryAreas : Message {
  RECORD(PbTerritoryAreas);
  FIELD(1, std::vector<Ref<PbTerritory>>, areas);
  FIELD(2, uint32_t, alliance_rank);
  FIELD(3, uint32_t, fight_rank);
};

// The score of one guild territory.
struct PbTerritoryScore : Message {
  RECORD(PbTerritoryScore);
  FIELD(1, uint32_t, territory_id);
  FIELD(2, uint32_t, territory_score);
  FIELD(3, Bytes, alliance_name);
};

// One server's score in the contest for one territory.
struct PbFightingData : Message {
  RECORD(PbFightingData);
  FIELD(1, uint32_t, server_id);
  FIELD(2, uint32_t, occ_score);
  FIELD(3, uint32_t, territory_id);
};

// The occupation reward of one territory.
struct PbOccupyReward : Message {
  RECORD(PbOccupyReward);
  FIELD(1, uint32_t, server_id);
  FIELD(2, uint32_t, reward_id);
  FIELD(3, uint32_t, territory_id);
};

// The occupier of one territory.
struct PbOccupyData : Message {
  RECORD(PbOccupyData);
  FIELD(1, uint32_t, territory_id);
  FIELD(2, uint32_t, server_id);
};

// The territory through which a server enters the map.
struct PbInitOccupy : Message {
  RECORD(PbInitOccupy);
  FIELD(1, uint32_t, territory_id);
  FIELD(2, uint32_t, server_id);
};

// The whole state of the cross-server territory map.
struct PbCrossTerritoryData : Message {
  RECORD(PbCrossTerritoryData);
  FIELD(1, std::vector<Ref<PbFightingData>>, fight_datas);
  FIELD(2, std::vector<Ref<PbOccupyReward>>, occupy_reward);
  FIELD(3, std::vector<Ref<PbOccupyData>>, occupy_data);
  FIELD(4, std::vector<Ref<PbInitOccupy>>, init_occupy);
};

// The player's cross-server kill score.
struct PbSelfKillData : Message {
  RECORD(PbSelfKillData);
  FIELD(1, uint32_t, kill_score);
  FIELD(2, std::vector<uint32_t>, gain_scores);
};

// One ranked player.
struct PbCrossRankRoleData : Message {
  RECORD(PbCrossRankRoleData);
  FIELD(1, uint32_t, rank_index);
  FIELD(2, uint64_t, role_dbid);
  FIELD(3, Bytes, role_name);
  FIELD(4, uint32_t, server_id);
  FIELD(5, uint32_t, show_value);
  FIELD(6, uint32_t, role_realm);
  FIELD(7, uint32_t, role_vip);
};

// One cross-server territory ranking.
struct PbCrossRankDatas : Message {
  RECORD(PbCrossRankDatas);
  FIELD(1, uint32_t, rank_type);
  FIELD(2, std::vector<Ref<PbCrossRankRoleData>>, rank_datas);
  FIELD(3, Ref<PbCrossRankRoleData>, self_datas);
};

// The settlement notice of one cross-server territory.
struct PbCrossTerritoryReward : Message {
  RECORD(PbCrossTerritoryReward);
  FIELD(1, uint32_t, territory_id);
  FIELD(2, std::vector<Ref<PbCrossRankRoleData>>, score_datas);
  FIELD(3, std::vector<Ref<PbCrossRankRoleData>>, kills_datas);
};

// The state of one territory, asked for when its field panel opens.
struct PbFixTerritoryData : Message {
  RECORD(PbFixTerritoryData);
  FIELD(1, uint32_t, server_id);
  FIELD(2, uint32_t, self_score);
  FIELD(3, uint32_t, territory_id);
};
