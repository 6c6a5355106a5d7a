#pragma once
#include "kernel/wire/Message.h"

// The state of one reward of a sprint ranking.
struct PbOpenRankData : Message {
  RECORD(PbOpenRankData);
  FIELD(1, uint32_t, rank_id);
  FIELD(2, uint32_t, status);
};

// The state of one sprint-ranking activity.
struct PbOpenRankInfo : Message {
  RECORD(PbOpenRankInfo);
  FIELD(1, uint32_t, activity_id);
  FIELD(2, std::vector<Ref<PbOpenRankData>>, openRankData);
  FIELD(3, uint32_t, status);
};

// The player's place in one ranking.
struct PbOpenRankRank : Message {
  RECORD(PbOpenRankRank);
  FIELD(1, uint32_t, rank_id);
  FIELD(2, uint32_t, rank);
  FIELD(3, uint32_t, arg);
};

struct PbOpenRankRankList : Message {
  RECORD(PbOpenRankRankList);
  FIELD(1, std::vector<Ref<PbOpenRankRank>>, openRankRank);
};

// The state of one reward of an open-server top-up activity.
struct PbOpenChargeData : Message {
  RECORD(PbOpenChargeData);
  FIELD(1, uint32_t, open_charge_id);
  FIELD(2, uint32_t, status);
  FIELD(3, uint32_t, process);
};

// The state of one open-server top-up activity.
struct PbOpenChargeInfo : Message {
  RECORD(PbOpenChargeInfo);
  FIELD(1, uint32_t, activity_id);
  FIELD(2, std::vector<Ref<PbOpenChargeData>>, openChargeData);
};
