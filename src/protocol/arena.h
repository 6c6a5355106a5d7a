#pragma once
#include "kernel/wire/Message.h"

// One opponent.
struct PbArenaInfo : Message {
  RECORD(PbArenaInfo);
  FIELD(1, uint32_t, ranking);
  FIELD(2, uint64_t, dbid);
  FIELD(3, uint32_t, mode_id);
  FIELD(4, Bytes, name);
  FIELD(5, uint32_t, fight_force);
  FIELD(6, uint32_t, vocation);
  FIELD(7, uint32_t, wing_id);
  FIELD(8, uint32_t, cloth_force);
  FIELD(9, uint32_t, weapon_force);
  FIELD(10, uint32_t, create_weapon);
};

// The arena overview.
struct PbArenaInfoResp : Message {
  RECORD(PbArenaInfoResp);
  FIELD(1, uint32_t, times);
  FIELD(2, uint32_t, ranking);
  FIELD(3, uint32_t, buy_times);
  FIELD(4, std::vector<Ref<PbArenaInfo>>, rank_info);
};

// A new set of opponents.
struct PbArenaFreshResp : Message {
  RECORD(PbArenaFreshResp);
  FIELD(1, uint32_t, ranking);
  FIELD(2, std::vector<Ref<PbArenaInfo>>, rank_info);
};

struct PbArenaItem : Message {
  RECORD(PbArenaItem);
  FIELD(1, uint32_t, item_id);
  FIELD(2, uint32_t, item_cnt);
};

// The result of a challenge.
struct PbArenaChallengeResp : Message {
  RECORD(PbArenaChallengeResp);
  FIELD(1, uint32_t, is_win);
  FIELD(2, uint32_t, old_ranking);
  FIELD(3, uint32_t, ranking);
  FIELD(4, std::vector<Ref<PbArenaItem>>, reward);
};

// The result of buying challenges.
struct PbArenaBuyTimesResp : Message {
  RECORD(PbArenaBuyTimesResp);
  FIELD(1, uint32_t, times);
  FIELD(2, uint32_t, buy_times);
};

// The escort overview.
struct PbEscortBaseInfo : Message {
  RECORD(PbEscortBaseInfo);
  FIELD(1, uint32_t, remainder_num);
  FIELD(2, uint32_t, escort_status);
};

// The escort that has just started.
struct PbEscortProcessInfo : Message {
  RECORD(PbEscortProcessInfo);
  FIELD(1, uint32_t, escort_type);
  FIELD(2, uint32_t, remainder_time);
};

// The result of a finished escort.
struct PbEscortAccomplishInfo : Message {
  RECORD(PbEscortAccomplishInfo);
  FIELD(1, uint32_t, remainder_num);
  FIELD(2, uint32_t, escort_type);
  FIELD(3, uint32_t, escort_status);
};
