#pragma once
#include "kernel/wire/Message.h"

// The player's record of one instance.
struct PbMissionInfo : Message {
  RECORD(PbMissionInfo);
  FIELD(1, uint32_t, mission_id);
  FIELD(2, uint32_t, star);
  FIELD(3, uint32_t, times);
};

// The entry counts and records of all instances of one chapter type.
struct PbMissionTypeInfoResp : Message {
  RECORD(PbMissionTypeInfoResp);
  FIELD(1, uint32_t, mission_type);
  FIELD(2, uint32_t, type_times);
  FIELD(3, std::vector<Ref<PbMissionInfo>>, all_missions);
  FIELD(4, uint32_t, buy_times);
};

// The highest finished level of one chapter type.
struct PbMissionTypeFinishLevelResp : Message {
  RECORD(PbMissionTypeFinishLevelResp);
  FIELD(1, uint32_t, inst_type);
  FIELD(2, uint32_t, level);
};

// The settlement notice that comes before the reward.
struct PbMissionResult : Message {
  RECORD(PbMissionResult);
  FIELD(1, uint32_t, map_id);
  FIELD(2, int32_t, is_win);
};

struct PbMissionItem : Message {
  RECORD(PbMissionItem);
  FIELD(1, uint32_t, item_id);
  FIELD(2, uint64_t, item_num);
  FIELD(3, uint32_t, get_mode);
};

// The result and reward of a finished instance.
struct PbMissionReward : Message {
  RECORD(PbMissionReward);
  FIELD(1, uint32_t, mission_id);
  FIELD(2, uint32_t, is_win);
  FIELD(3, uint32_t, star);
  FIELD(4, std::vector<Ref<PbMissionItem>>, all_rewards);
  FIELD(5, int32_t, reward_rate);
  FIELD(6, int32_t, change_score);
  FIELD(7, uint32_t, now_score);
};

// The result of sweeping an instance.
struct PbMopUpReward : Message {
  RECORD(PbMopUpReward);
  FIELD(1, uint32_t, mission_id);
  FIELD(2, uint32_t, leave_times);
  FIELD(3, std::vector<Ref<PbMissionItem>>, all_rewards);
  FIELD(4, int32_t, reward_rate);
};

// The result of buying an entry.
struct PbBuyTimesResp : Message {
  RECORD(PbBuyTimesResp);
  FIELD(1, uint32_t, mission_id);
  FIELD(2, uint32_t, times);
  FIELD(3, uint32_t, buy_times);
};

// The confirmation of a fight-mode change.
struct PbNewModeResp : Message {
  RECORD(PbNewModeResp);
  FIELD(1, uint32_t, new_mode);
};

// The current floor of the artisan trial and the time passed.
struct PbNowFloorPassTimeResp : Message {
  RECORD(PbNowFloorPassTimeResp);
  FIELD(1, uint32_t, now_floor);
  FIELD(2, uint32_t, pass_time);
};

// The automatic-inspire setting.
struct PbAutoSpire : Message {
  RECORD(PbAutoSpire);
  FIELD(1, uint32_t, is_not);
};

// The seconds of a count-down.
struct PbOneNum : Message {
  RECORD(PbOneNum);
  FIELD(1, uint32_t, num);
};

// The number of people at the wedding.
struct PbAccountNum : Message {
  RECORD(PbAccountNum);
  FIELD(1, uint32_t, num);
};

// The experience gained at the wedding.
struct PbAccountExp : Message {
  RECORD(PbAccountExp);
  FIELD(1, uint64_t, count);
};

// One price id with its purchase count.
struct PbPriceInfo : Message {
  RECORD(PbPriceInfo);
  FIELD(1, uint32_t, price_id);
  FIELD(2, uint32_t, buy_count);
};

// Purchase counts of price ids.
struct PbPriceList : Message {
  RECORD(PbPriceList);
  FIELD(1, std::vector<Ref<PbPriceInfo>>, price_info);
};
