/*
 * Declares the messages for level rewards, sign-in, blessings, phone binding, lotteries, login
 * rewards and a verification code. The list messages hold Refs to small entry structs, mostly
 * declared just above them. Field numbers belong to their own message, so they start again at 1 in
 * each struct.
 */
#pragma once
#include "kernel/wire/Message.h"
#include "protocol/items.h"

// One entry of PbWelfareLevelRewardList, which ties a reward's id to its status.
struct PbWelfareLevelRewardInfo : Message {
  RECORD(PbWelfareLevelRewardInfo);
  FIELD(1, uint32_t, id);
  FIELD(2, uint32_t, status);
};

// The states of the level rewards.
struct PbWelfareLevelRewardList : Message {
  RECORD(PbWelfareLevelRewardList);
  FIELD(1, std::vector<Ref<PbWelfareLevelRewardInfo>>, levelRewardInfo);
};

// Names the reward by id, so the count can be matched with the status sent in
// PbWelfareLevelRewardInfo.
struct PbWelfareLevelNumInfo : Message {
  RECORD(PbWelfareLevelNumInfo);
  FIELD(1, uint32_t, id);
  FIELD(2, uint32_t, num);
};

// Remaining copies of the limited level rewards.
struct PbWelfareLevelNumInfoList : Message {
  RECORD(PbWelfareLevelNumInfoList);
  FIELD(1, std::vector<Ref<PbWelfareLevelNumInfo>>, levelNumInfo);
};

// Serves both lists of PbWelfareSignInList, so an entry has the same shape in each.
struct PbWelfareSignInInfo : Message {
  RECORD(PbWelfareSignInInfo);
  FIELD(1, uint32_t, day);
  FIELD(2, uint32_t, status);
};

// The month's sign-in state.
struct PbWelfareSignInList : Message {
  RECORD(PbWelfareSignInList);
  // Belongs to the list as a whole and is separate from the day inside each entry.
  FIELD(1, uint32_t, day);
  FIELD(2, std::vector<Ref<PbWelfareSignInInfo>>, PbDaySignInInfo);
  FIELD(3, std::vector<Ref<PbWelfareSignInInfo>>, PbMonthSignInInfo);
};

// One kind of blessing, told apart by bless_type. The other three values are held per kind, not
// for the account as a whole.
struct PbBless : Message {
  RECORD(PbBless);
  FIELD(1, uint32_t, bless_type);
  FIELD(2, uint32_t, free_times);
  FIELD(3, uint32_t, free_time_cd);
  FIELD(4, uint32_t, less_times);
};

// The blessing state of every kind.
struct PbDailyBless : Message {
  RECORD(PbDailyBless);
  FIELD(1, std::vector<Ref<PbBless>>, bless_datas);
};

// The outcome of one blessing.
struct PbCriticalData : Message {
  RECORD(PbCriticalData);
  FIELD(1, uint32_t, critial_type);
  FIELD(2, std::vector<Ref<PbItem>>, rwd_items);
};

// The phone-binding state of the account.
struct PbBindMobileInfo : Message {
  RECORD(PbBindMobileInfo);
  FIELD(1, uint64_t, mobile_id);
  FIELD(2, uint64_t, last_time);
  FIELD(3, uint32_t, can_bind);
  FIELD(4, uint32_t, reward_num);
};

// The state of one lottery.
struct PbLotteryInfo : Message {
  RECORD(PbLotteryInfo);
  FIELD(1, uint32_t, lottery_id);
  FIELD(2, uint32_t, run_count);
  FIELD(3, uint32_t, lucky_value);
  FIELD(4, uint32_t, burn_time);
  // Signed, unlike the other fields here, so it can carry a negative value.
  FIELD(5, int32_t, free_time);
};

// The state of every lottery.
struct PbLotteryList : Message {
  RECORD(PbLotteryList);
  FIELD(1, std::vector<Ref<PbLotteryInfo>>, lotterys);
};

// One line of PbLotteryBoardList. The name has a Text field and a Bytes field, and nothing here
// ties them together: setting one leaves the other as it was.
struct PbLotteryBoardInfo : Message {
  RECORD(PbLotteryBoardInfo);
  FIELD(1, uint32_t, lottery_id);
  FIELD(2, uint32_t, item_id);
  FIELD(3, Text, avatar_name);
  FIELD(4, Bytes, avatar_name_bytes);
  FIELD(5, uint32_t, server_id);
};

// The board of recent wins.
struct PbLotteryBoardList : Message {
  RECORD(PbLotteryBoardList);
  FIELD(1, std::vector<Ref<PbLotteryBoardInfo>>, boards);
  FIELD(2, bool, is_cross);
};

struct PbLoginRewardInfo : Message {
  RECORD(PbLoginRewardInfo);
  FIELD(1, int32_t, id);
  FIELD(2, int32_t, now_days);
  FIELD(3, int32_t, rewarded);
  FIELD(4, int32_t, start_time);
  FIELD(5, int32_t, end_time);
};

struct PbVerificationCode : Message {
  RECORD(PbVerificationCode);
  FIELD(1, uint32_t, ver_code);
};

// A new lucky value of one lottery.
struct PbLuckyNotify : Message {
  RECORD(PbLuckyNotify);
  FIELD(1, uint32_t, lottery_id);
  // The number 2 is skipped in this message. Closing the gap would give the field another number
  // than the one its readers know.
  FIELD(3, uint32_t, lucky_value);
};
