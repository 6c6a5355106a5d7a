#pragma once
#include "kernel/wire/Message.h"

// The player's standing in the running cloud buy.
struct PbCloudBuyInfo : Message {
  RECORD(PbCloudBuyInfo);
  FIELD(1, uint32_t, activity_id);
  FIELD(2, uint32_t, cloud_buy_id);
  FIELD(3, uint32_t, server_remainder_num);
  FIELD(4, uint32_t, person_buy_num);
};

// One item of a purchase.
struct PbCloudBuyResultData : Message {
  RECORD(PbCloudBuyResultData);
  FIELD(1, uint32_t, item_id);
  FIELD(2, uint32_t, item_count);
};

// The outcome of one purchase by the player.
struct PbCloudBuyResultInfo : Message {
  RECORD(PbCloudBuyResultInfo);
  FIELD(1, uint32_t, activity_id);
  FIELD(2, uint32_t, cloud_buy_id);
  FIELD(3, std::vector<Ref<PbCloudBuyResultData>>, item);
};

// One winner.
struct PbCloudBuyRecordCell : Message {
  RECORD(PbCloudBuyRecordCell);
  FIELD(1, Text, name);
  FIELD(2, uint32_t, person_buy_num);
};

// The winners of one turn.
struct PbCloudBuyRecordData : Message {
  RECORD(PbCloudBuyRecordData);
  FIELD(1, uint32_t, cloud_buy_id);
  FIELD(2, std::vector<Ref<PbCloudBuyRecordCell>>, record_per_turn);
};

// The draw history of the activity.
struct PbCloudBuyRecordInfo : Message {
  RECORD(PbCloudBuyRecordInfo);
  FIELD(1, uint32_t, activity_id);
  FIELD(2, std::vector<Ref<PbCloudBuyRecordData>>, record);
};

// One broadcast line.
struct PbCloudBuyBroadcastData : Message {
  RECORD(PbCloudBuyBroadcastData);
  FIELD(1, Text, name);
  FIELD(2, uint32_t, item_id);
  FIELD(3, uint32_t, item_count);
  FIELD(4, uint32_t, type);
};

// The running broadcast of purchases and wins.
struct PbCloudBuyBroadcastInfo : Message {
  RECORD(PbCloudBuyBroadcastInfo);
  FIELD(1, uint32_t, activity_id);
  FIELD(2, std::vector<Ref<PbCloudBuyBroadcastData>>, record);
};

struct PbLuckLotteryData : Message {
  RECORD(PbLuckLotteryData);
  FIELD(1, uint32_t, luck_lottery_id);
  FIELD(2, uint32_t, total_domain);
  FIELD(3, uint32_t, remainder_num);
};

// The state of a lucky-lottery activity.
struct PbLuckLotteryInfo : Message {
  RECORD(PbLuckLotteryInfo);
  FIELD(1, uint32_t, activity_id);
  FIELD(2, std::vector<Ref<PbLuckLotteryData>>, luckLotteryData);
};

// One egg of the egg-hitting activity.
struct PbEggInfo : Message {
  RECORD(PbEggInfo);
  FIELD(1, uint32_t, index);
  FIELD(2, uint32_t, type);
  FIELD(3, uint32_t, is_open);
  FIELD(4, uint32_t, item_id);
  FIELD(5, uint32_t, item_num);
};

// The full state of an egg-hitting activity.
struct PbLuckEggRecord : Message {
  RECORD(PbLuckEggRecord);
  FIELD(1, uint32_t, activity_id);
  FIELD(2, std::vector<Ref<PbEggInfo>>, egg_infos);
  FIELD(3, uint32_t, today_free_num);
  FIELD(4, uint32_t, total_open_num);
  FIELD(5, uint32_t, leave_free_num);
  FIELD(6, std::vector<uint32_t>, stage_reward);
};

// The outcome of opening one egg.
struct PbLEOpenEggBackResp : Message {
  RECORD(PbLEOpenEggBackResp);
  FIELD(1, uint32_t, activity_id);
  FIELD(2, uint32_t, egg_index);
  FIELD(3, uint32_t, item_id);
  FIELD(4, uint32_t, item_num);
  FIELD(5, uint32_t, count);
};

// The new board after a refresh.
struct PbLEFreshEggBackResp : Message {
  RECORD(PbLEFreshEggBackResp);
  FIELD(1, uint32_t, activity_id);
  FIELD(2, uint32_t, leave_num);
  FIELD(3, std::vector<Ref<PbEggInfo>>, egg_infos);
};

// The stages claimed after a claim request.
struct PbLEGetStageResp : Message {
  RECORD(PbLEGetStageResp);
  FIELD(1, uint32_t, activity_id);
  FIELD(2, std::vector<uint32_t>, stage_reward);
};

// A change of the free refreshes.
struct PbLEFreeTimesResp : Message {
  RECORD(PbLEFreeTimesResp);
  FIELD(1, uint32_t, activity_id);
  FIELD(2, uint32_t, today_free_num);
  FIELD(3, uint32_t, leave_free_num);
};

// One line of the board.
struct PbLENotices : Message {
  RECORD(PbLENotices);
  FIELD(1, uint32_t, notice_id);
  FIELD(2, Bytes, name);
  FIELD(3, std::vector<uint32_t>, notice_para);
};

// The board of recent wins of an egg-hitting activity.
struct PbLERewardHistoryBackResp : Message {
  RECORD(PbLERewardHistoryBackResp);
  FIELD(1, uint32_t, activity_id);
  FIELD(2, std::vector<Ref<PbLENotices>>, noticeInfos);
};

struct PbLuckLotteryRecord : Message {
  RECORD(PbLuckLotteryRecord);
  FIELD(1, Bytes, name);
  FIELD(2, uint32_t, item_id);
  FIELD(3, uint32_t, num);
};

// The winner board of one luck lottery.
struct PbLuckLotteryRecordInfo : Message {
  RECORD(PbLuckLotteryRecordInfo);
  FIELD(1, uint32_t, activity_id);
  FIELD(2, uint32_t, luck_lottery_id);
  FIELD(3, std::vector<Ref<PbLuckLotteryRecord>>, luckLotteryRecord);
};

// The coupon savings in one lucky-treasure activity.
struct PbLuckyShopCoupon : Message {
  RECORD(PbLuckyShopCoupon);
  FIELD(1, uint32_t, activity_id);
  FIELD(2, uint32_t, coupon_saved);
};

struct PbOnlineLotteryData : Message {
  RECORD(PbOnlineLotteryData);
  FIELD(1, uint32_t, online_lottery_id);
  FIELD(2, int32_t, online_time_day);
  FIELD(3, uint32_t, lottery_num);
};

// The state of one online-lottery activity.
struct PbOnlineLotteryInfo : Message {
  RECORD(PbOnlineLotteryInfo);
  FIELD(1, uint32_t, activity_id);
  FIELD(2, std::vector<Ref<PbOnlineLotteryData>>, onlineLotteryData);
};

// One prize.
struct PbFireworkBoardInfo : Message {
  RECORD(PbFireworkBoardInfo);
  FIELD(1, uint32_t, item_id);
  FIELD(2, uint32_t, item_count);
  FIELD(3, Text, avatar_name);
  FIELD(4, Bytes, avatar_name_bytes);
};

struct PbFireworkBoardList : Message {
  RECORD(PbFireworkBoardList);
  FIELD(1, std::vector<Ref<PbFireworkBoardInfo>>, boards);
};
