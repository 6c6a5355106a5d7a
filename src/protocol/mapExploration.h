#pragma once
#include "kernel/wire/Message.h"

// One find of the map exploration.
struct PbEMHistoryInfo : Message {
  RECORD(PbEMHistoryInfo);
  FIELD(1, Bytes, name);
  FIELD(2, uint32_t, item_id);
  FIELD(3, uint32_t, item_num);
};

// The player's state of one map group.
struct PbMapGropInfo : Message {
  RECORD(PbMapGropInfo);
  FIELD(1, uint32_t, map_group);
  FIELD(2, uint32_t, state);
  FIELD(3, std::vector<uint32_t>, sub_maps);
};

// The player's state of every group of one exploration activity.
struct PbExploreMapAllInfos : Message {
  RECORD(PbExploreMapAllInfos);
  FIELD(1, uint32_t, avctivity_id);
  FIELD(2, std::vector<Ref<PbMapGropInfo>>, groups);
};

// The answer to the exploration of one map.
struct PbExploreMapResp : Message {
  RECORD(PbExploreMapResp);
  FIELD(1, uint32_t, avctivity_id);
  FIELD(2, Ref<PbMapGropInfo>, group);
  FIELD(3, uint32_t, map_id);
};

// The answer to claiming the final reward of a group.
struct PbGetMapGroupRewardResp : Message {
  RECORD(PbGetMapGroupRewardResp);
  FIELD(1, uint32_t, avctivity_id);
  FIELD(2, uint32_t, group_id);
};

struct PbExploreMapHistoryResp : Message {
  RECORD(PbExploreMapHistoryResp);
  FIELD(1, uint32_t, avctivity_id);
  FIELD(2, std::vector<Ref<PbEMHistoryInfo>>, his_info);
};
