#pragma once
#include "kernel/wire/Message.h"
#include "protocol/items.h"

// One boss of a boss map.
struct PbBossInfo : Message {
  RECORD(PbBossInfo);
  FIELD(1, uint32_t, boss_id);
  FIELD(2, uint32_t, revive_time);
  FIELD(3, uint32_t, boss_level);
};

// The law-enforcer count of one level in an ancient forbidden field.
struct PbLawLevelNum : Message {
  RECORD(PbLawLevelNum);
  FIELD(1, uint32_t, level);
  FIELD(2, uint32_t, level_time);
};

// The bosses of one boss map (one instance).
struct PbAllBossInfosResp : Message {
  RECORD(PbAllBossInfosResp);
  FIELD(1, uint32_t, mission_id);
  FIELD(2, std::vector<Ref<PbBossInfo>>, all_boss);
  FIELD(3, uint32_t, people_count);
  FIELD(4, std::vector<Ref<PbLawLevelNum>>, law_infos);
};

// The bosses of one boss kind.
struct PbMapTypeBossResp : Message {
  RECORD(PbMapTypeBossResp);
  FIELD(1, uint32_t, map_type);
  FIELD(2, std::vector<Ref<PbBossInfo>>, all_boss);
};

// The notice that a boss has revived or is under attack.
struct PbFreshBossResp : Message {
  RECORD(PbFreshBossResp);
  FIELD(1, uint32_t, mission_id);
  FIELD(2, uint32_t, boss_id);
  FIELD(3, uint32_t, fresh_type);
  FIELD(4, uint32_t, boss_level);
};

// One drop record.
struct PbBossDropInfo : Message {
  RECORD(PbBossDropInfo);
  FIELD(1, uint64_t, time);
  FIELD(2, Bytes, name);
  FIELD(3, uint32_t, inst_id);
  FIELD(4, uint32_t, monster_id);
  FIELD(5, uint32_t, item_id);
};

// The drop records of a boss area.
struct PbBossDropsResp : Message {
  RECORD(PbBossDropsResp);
  FIELD(1, std::vector<Ref<PbBossDropInfo>>, all_drops);
  FIELD(2, std::vector<Ref<PbBossDropInfo>>, all_rare_drops);
};

// One kill record.
struct PbBossKillerInfo : Message {
  RECORD(PbBossKillerInfo);
  FIELD(1, uint64_t, time);
  FIELD(2, Bytes, name);
  FIELD(3, uint32_t, deduct_score);
};

// The kill records of one boss.
struct PbBossKillerResp : Message {
  RECORD(PbBossKillerResp);
  FIELD(1, uint32_t, map_type);
  FIELD(2, uint32_t, boss_id);
  FIELD(3, std::vector<Ref<PbBossKillerInfo>>, all_drops);
};

// Only the scripts read it.
struct PbWildBossIdsResp : Message {
  RECORD(PbWildBossIdsResp);
  FIELD(1, std::vector<uint32_t>, id);
};

// Only the scripts read it.
struct PbWorldBossInfo : Message {
  RECORD(PbWorldBossInfo);
  FIELD(1, Bytes, mvp_name_bytes);
  FIELD(2, uint32_t, mvp_level);
  FIELD(3, uint32_t, mvp_vocation);
  FIELD(4, uint32_t, mvp_damage);
  FIELD(5, std::vector<Ref<PbSimpleItem>>, mvp_item_list);
  FIELD(6, Bytes, name_bytes);
  FIELD(7, uint32_t, level);
  FIELD(8, uint32_t, vocation);
  FIELD(9, std::vector<Ref<PbSimpleItem>>, item_list);
  FIELD(10, std::vector<Ref<PbSimpleItem>>, my_item_list);
  FIELD(11, uint32_t, monster_id);
  FIELD(20, Text, mvp_name);
  FIELD(21, Text, name);
};
