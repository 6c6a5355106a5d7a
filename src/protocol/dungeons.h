#pragma once
#include "kernel/wire/Message.h"
#include "protocol/items.h"
#include "protocol/missions.h"

// One collectable drop on the ground.
struct PbFreshItemInfo : Message {
  RECORD(PbFreshItemInfo);
  FIELD(1, uint32_t, eid);
  FIELD(2, uint32_t, item_id);
  FIELD(3, uint32_t, x);
  FIELD(4, uint32_t, y);
};

// Every collectable drop of the current map.
struct PbAllCollectDrops : Message {
  RECORD(PbAllCollectDrops);
  FIELD(1, std::vector<Ref<PbFreshItemInfo>>, all_drops);
};

// The players who may pick up one drop.
struct PbDropItemOwnerList : Message {
  RECORD(PbDropItemOwnerList);
  FIELD(1, uint32_t, item_eid);
  FIELD(2, std::vector<uint32_t>, owner_list);
};

// The owners of one boss monster.
struct PbBossMonsterOwnerList : Message {
  RECORD(PbBossMonsterOwnerList);
  FIELD(1, uint32_t, item_eid);
  FIELD(2, std::vector<uint32_t>, owner_list);
};

// How many of each limited item the player has picked in the current map.
struct PbLimitItemsPickInfo : Message {
  RECORD(PbLimitItemsPickInfo);
  FIELD(1, std::vector<Ref<PbSimpleItem>>, items);
};

// What the player has picked at the guild evening dinner.
struct PbAllianceDinnerPickInfo : Message {
  RECORD(PbAllianceDinnerPickInfo);
  FIELD(1, std::vector<Ref<PbSimpleItem>>, normal_bag);
  FIELD(2, std::vector<Ref<PbSimpleItem>>, super_bag);
};

// The player's anger in the fields that put angry players out.
struct PbAngerValueResp : Message {
  RECORD(PbAngerValueResp);
  FIELD(1, uint32_t, anger_value);
};

// How often the player bought inspiration.
struct PbInspireInfosResp : Message {
  RECORD(PbInspireInfosResp);
  FIELD(1, uint32_t, gold_times);
  FIELD(2, uint32_t, diamond_times);
};

// Kills and the experience they brought.
struct PbKillMonEffectInfo : Message {
  RECORD(PbKillMonEffectInfo);
  FIELD(1, uint32_t, mon_num);
  FIELD(2, uint64_t, mon_exp);
};

// Kills and experience of the whole stay.
struct PbMonExpResp : Message {
  RECORD(PbMonExpResp);
  FIELD(1, uint32_t, mon_nums);
  FIELD(2, uint64_t, exp_account);
};

// Monsters left.
struct PbMonsterNums : Message {
  RECORD(PbMonsterNums);
  FIELD(1, uint32_t, nums);
};

// The current wave of monsters.
struct PbMonsterWaves : Message {
  RECORD(PbMonsterWaves);
  FIELD(1, uint32_t, waves);
};

// One line of a field map.
struct PbMapOneLineState : Message {
  RECORD(PbMapOneLineState);
  FIELD(1, uint32_t, line_num);
  FIELD(2, uint32_t, state);
};

// The lines of a field map.
struct PbMapLinesState : Message {
  RECORD(PbMapLinesState);
  FIELD(1, uint32_t, mission_id);
  FIELD(2, std::vector<Ref<PbMapOneLineState>>, lines_state);
};

// The count of law enforcers in the ancient forbidden field.
struct PbLawEnforceInfo : Message {
  RECORD(PbLawEnforceInfo);
  FIELD(1, uint32_t, mission_id);
  FIELD(2, uint32_t, num);
};

// The player was put out of a cross-server map.
struct PbCrossDomainKickResp : Message {
  RECORD(PbCrossDomainKickResp);
  FIELD(1, uint32_t, mission_id);
};

// One player-kill record.
struct PbKillRecord : Message {
  RECORD(PbKillRecord);
  FIELD(1, uint32_t, record_time);
  FIELD(2, uint32_t, mission_id);
  FIELD(3, Bytes, killer_name);
  FIELD(4, Bytes, killed_name);
  FIELD(5, uint32_t, record_type);
  FIELD(6, uint64_t, option_dbid);
};

// The player's score in the peak-of-war battle.
struct PbMarsScoreResp : Message {
  RECORD(PbMarsScoreResp);
  FIELD(1, uint32_t, score);
};

// The result of the peak-of-war battle.
struct PbMarsSettleResp : Message {
  RECORD(PbMarsSettleResp);
  FIELD(1, uint32_t, is_win);
  FIELD(2, uint32_t, finish_level);
  FIELD(3, std::vector<Ref<PbMissionItem>>, all_rewards);
  FIELD(4, int32_t, reward_rate);
};

// The offline hang-up result.
struct PbhangUpGetResp : Message {
  RECORD(PbhangUpGetResp);
  FIELD(1, uint32_t, used_time);
  FIELD(2, uint32_t, leave_time);
  FIELD(3, uint32_t, old_level);
  FIELD(4, uint32_t, new_level);
  FIELD(5, uint64_t, total_exp);
  FIELD(6, uint32_t, get_back);
  FIELD(7, uint64_t, back_exp);
  FIELD(8, std::vector<Ref<PbSimpleItem>>, all_items);
};

// The outcome of a find-back.
struct PbHangUpGetBackResp : Message {
  RECORD(PbHangUpGetBackResp);
  FIELD(1, uint32_t, old_level);
  FIELD(2, uint32_t, new_level);
  FIELD(3, uint64_t, total_exp);
  FIELD(4, uint32_t, get_back);
};

// Only the scripts read it.
struct PbDropGradePoint : Message {
  RECORD(PbDropGradePoint);
  FIELD(1, uint32_t, old_grade_point);
  FIELD(2, uint32_t, new_grade_point);
};

// Only the scripts read it.
struct PbItemQualityNumResp : Message {
  RECORD(PbItemQualityNumResp);
  FIELD(1, uint32_t, quality);
  FIELD(2, uint32_t, num);
};

// Only the scripts read it.
struct PbMeritRewardsResp : Message {
  RECORD(PbMeritRewardsResp);
  FIELD(1, uint32_t, merit_value);
  FIELD(2, std::vector<uint32_t>, get_rewards);
};

// Only the scripts read it.
struct PbOfflineData : Message {
  RECORD(PbOfflineData);
  FIELD(3, int64_t, dbid);
  FIELD(4, Bytes, name_bytes);
  FIELD(5, int32_t, level);
  FIELD(6, int32_t, vocation);
  FIELD(7, int32_t, gender);
  FIELD(9, int32_t, fight_force);
  FIELD(12, int32_t, offline_time);
  FIELD(21, Bytes, account_name_bytes);
  FIELD(28, int32_t, vip_level);
  FIELD(80, Text, name);
  FIELD(82, Text, account_name);
};
