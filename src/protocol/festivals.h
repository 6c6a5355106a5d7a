#pragma once
#include "kernel/wire/Message.h"

// The state of one day's reward.
struct PbDayLogin : Message {
  RECORD(PbDayLogin);
  FIELD(1, uint32_t, day);
  FIELD(2, uint32_t, status);
};

// The day records of one login week.
struct PbDayLoginData : Message {
  RECORD(PbDayLoginData);
  FIELD(1, uint32_t, login_id);
  FIELD(2, std::vector<Ref<PbDayLogin>>, dayLogin);
};

// The login-week or festival sign-in state of one activity.
struct PbDayLoginInfo : Message {
  RECORD(PbDayLoginInfo);
  FIELD(1, uint32_t, activity_id);
  FIELD(2, std::vector<Ref<PbDayLoginData>>, dayLoginData);
};

// One daily top-up reward.
struct PbDailyChargeData : Message {
  RECORD(PbDailyChargeData);
  FIELD(1, uint32_t, daily_charge_id);
  FIELD(2, uint32_t, status);
  FIELD(3, uint32_t, process);
};

// The daily top-up state of one activity.
struct PbDailyChargeInfo : Message {
  RECORD(PbDailyChargeInfo);
  FIELD(1, uint32_t, activity_id);
  FIELD(2, std::vector<Ref<PbDailyChargeData>>, dailyChargeData);
};

// One accumulated-days reward.
struct PbDailyAccChargeData : Message {
  RECORD(PbDailyAccChargeData);
  FIELD(1, uint32_t, daily_acc_charge_id);
  FIELD(2, uint32_t, status);
  FIELD(3, uint32_t, process);
};

// The accumulated top-up days of one activity.
struct PbDailyAccChargeInfo : Message {
  RECORD(PbDailyAccChargeInfo);
  FIELD(1, uint32_t, activity_id);
  FIELD(2, std::vector<Ref<PbDailyAccChargeData>>, dailyAccChargeData);
};

// One guild-founding reward.
struct PbActBuildGuildData : Message {
  RECORD(PbActBuildGuildData);
  FIELD(1, uint32_t, act_build_guild_id);
  FIELD(2, uint32_t, server_remainder_num);
  FIELD(3, uint32_t, status);
};

// The guild-founding festival state of one activity.
struct PbActBuildGuildInfo : Message {
  RECORD(PbActBuildGuildInfo);
  FIELD(1, uint32_t, activity_id);
  FIELD(2, std::vector<Ref<PbActBuildGuildData>>, actBuildGuildData);
};

// One guild-hegemony reward.
struct PbActHegemonyData : Message {
  RECORD(PbActHegemonyData);
  FIELD(1, uint32_t, act_hegemony_id);
  FIELD(2, uint32_t, status);
};

// The guild-hegemony festival state of one activity.
struct PbActHegemonyInfo : Message {
  RECORD(PbActHegemonyInfo);
  FIELD(1, uint32_t, activity_id);
  FIELD(2, std::vector<Ref<PbActHegemonyData>>, actHegemonyData);
};

// One ranking entry of the wedding festival.
struct PbActPrefectMarryData : Message {
  RECORD(PbActPrefectMarryData);
  FIELD(1, uint32_t, rank);
  FIELD(2, Text, name);
};

// One wedding-festival reward goal.
struct PbActPrefectMarryEvent : Message {
  RECORD(PbActPrefectMarryEvent);
  FIELD(1, uint32_t, prefect_marry_id);
  FIELD(2, uint32_t, status);
};

// The wedding festival state of one activity.
struct PbActPrefectMarryInfo : Message {
  RECORD(PbActPrefectMarryInfo);
  FIELD(1, uint32_t, activity_id);
  FIELD(2, std::vector<Ref<PbActPrefectMarryData>>, actPrefMarryData);
  FIELD(3, std::vector<Ref<PbActPrefectMarryEvent>>, prefectMarryEvent);
};

// One collection reward (a reward item drawn by handing in the row's cost items).
struct PbActCollectData : Message {
  RECORD(PbActCollectData);
  FIELD(1, uint32_t, act_collect_id);
  FIELD(2, uint32_t, server_remainder_num);
};

// The collection festival state of one activity.
struct PbActCollectInfo : Message {
  RECORD(PbActCollectInfo);
  FIELD(1, uint32_t, activity_id);
  FIELD(2, std::vector<Ref<PbActCollectData>>, actCollectData);
};

// One exchange offer.
struct PbActExchangeData : Message {
  RECORD(PbActExchangeData);
  FIELD(1, uint32_t, act_exchange_id);
  FIELD(2, uint32_t, person_buy_num);
};

// The exchange festival state of one activity.
struct PbActExchangeInfo : Message {
  RECORD(PbActExchangeInfo);
  FIELD(1, uint32_t, activity_id);
  FIELD(2, std::vector<Ref<PbActExchangeData>>, actExchangeData);
};

// The progress of one hot event.
struct PbHotEventData : Message {
  RECORD(PbHotEventData);
  FIELD(1, uint32_t, hot_event_id);
  FIELD(2, uint32_t, process);
};

// The hot-event progress of one activity.
struct PbHotEventInfo : Message {
  RECORD(PbHotEventInfo);
  FIELD(1, uint32_t, activity_id);
  FIELD(2, std::vector<Ref<PbHotEventData>>, hotEventData);
};

// One hot-point reward.
struct PbHotRewardData : Message {
  RECORD(PbHotRewardData);
  FIELD(1, uint32_t, hot_reward_id);
  FIELD(2, uint32_t, status);
};

// The hot points and hot-point rewards of one activity.
struct PbHotRewardInfo : Message {
  RECORD(PbHotRewardInfo);
  FIELD(1, uint32_t, activity_id);
  FIELD(2, uint32_t, hot_point);
  FIELD(3, std::vector<Ref<PbHotRewardData>>, hotRewardData);
};
