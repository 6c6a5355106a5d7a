#pragma once
#include "kernel/wire/Message.h"

// One daily activity of the player.
struct PbDailyActivityData : Message {
  RECORD(PbDailyActivityData);
  FIELD(1, uint32_t, type);
  FIELD(2, uint32_t, daily_id);
  FIELD(3, uint32_t, process);
  FIELD(4, uint32_t, vitality);
};

// One vitality reward box.
struct PbDailyRewardData : Message {
  RECORD(PbDailyRewardData);
  FIELD(1, uint32_t, id);
  FIELD(2, uint32_t, status);
  FIELD(3, uint32_t, reward_id);
};

// The daily activity hall of one kind.
struct PbDailyBaseInfo : Message {
  RECORD(PbDailyBaseInfo);
  FIELD(1, uint32_t, type);
  FIELD(2, std::vector<Ref<PbDailyActivityData>>, dailyActivityData);
  FIELD(3, std::vector<Ref<PbDailyRewardData>>, dailyRewardData);
  FIELD(4, uint32_t, total_vitality);
  FIELD(5, uint32_t, offline_hand_up_time);
};

// The player's vitality level.
struct PbDailyAppearanceInfo : Message {
  RECORD(PbDailyAppearanceInfo);
  FIELD(1, uint32_t, level);
  FIELD(2, uint32_t, exp);
};

// One cell of the calendar.
struct PbDailyCalendar : Message {
  RECORD(PbDailyCalendar);
  FIELD(1, uint32_t, id);
  FIELD(2, uint32_t, daily_id);
};

// One weekday of the calendar.
struct PbDailyCalendarData : Message {
  RECORD(PbDailyCalendarData);
  FIELD(1, uint32_t, wday);
  FIELD(2, std::vector<Ref<PbDailyCalendar>>, dailyCalendar);
};

// The weekly calendar of timed daily activities.
struct PbDailyCalendarInfo : Message {
  RECORD(PbDailyCalendarInfo);
  FIELD(1, std::vector<Ref<PbDailyCalendarData>>, dailyCalendarData);
};

// A daily activity of limited time has opened.
struct PbDailyLimitInfo : Message {
  RECORD(PbDailyLimitInfo);
  FIELD(1, uint32_t, daily_id);
};

// Red dots of the activity hall.
struct PbDailyHintInfo : Message {
  RECORD(PbDailyHintInfo);
  FIELD(1, std::vector<uint32_t>, hint_list);
};

// One activity's runs to find back.
struct PbRetrieveData : Message {
  RECORD(PbRetrieveData);
  FIELD(1, uint32_t, daily_id);
  FIELD(2, uint32_t, base_time);
  FIELD(3, uint32_t, extra_time);
};

// The activities that have runs to find back.
struct PbRetrieveBaseInfo : Message {
  RECORD(PbRetrieveBaseInfo);
  FIELD(1, std::vector<Ref<PbRetrieveData>>, retrieveData);
};
