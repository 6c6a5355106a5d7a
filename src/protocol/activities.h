/*
 * Declares the messages that carry activity state: an overview split in two, world levels by
 * activity, and ranking lists. The two halves only gather lists whose element types come from the
 * included headers. Field numbers start again at 1 in each message, so a number has a meaning only
 * together with its message: 7 is flashSaleInfo in the first half and exploreMapInfo in the
 * second.
 */
#pragma once
#include "kernel/wire/Message.h"
#include "protocol/festivals.h"
#include "protocol/goals.h"
#include "protocol/luckyDraws.h"
#include "protocol/mapExploration.h"
#include "protocol/openServer.h"
#include "protocol/sales.h"

// The first half of the activity overview.
struct PbActivitiesInfo : Message {
  RECORD(PbActivitiesInfo);
  FIELD(1, std::vector<Ref<PbDayLoginInfo>>, dayLoginInfo);
  FIELD(2, std::vector<Ref<PbMagicrollInfo>>, magicrollInfo);
  FIELD(3, std::vector<Ref<PbOpenRankInfo>>, openRankInfo);
  FIELD(4, std::vector<Ref<PbOpenChargeInfo>>, openChargeInfo);
  FIELD(5, std::vector<Ref<PbDailyChargeInfo>>, dailyChargeInfo);
  FIELD(6, std::vector<Ref<PbDailyAccChargeInfo>>, dailyAccChargeInfo);
  FIELD(7, std::vector<Ref<PbFlashSaleInfo>>, flashSaleInfo);
  FIELD(8, std::vector<Ref<PbActBuildGuildInfo>>, actBuildGuildInfo);
  FIELD(9, std::vector<Ref<PbActHegemonyInfo>>, actHegemonyInfo);
  FIELD(10, std::vector<Ref<PbActPrefectMarryInfo>>, actPrefMarryInfo);
  FIELD(11, std::vector<Ref<PbActCollectInfo>>, actCollectInfo);
  FIELD(12, std::vector<Ref<PbActExchangeInfo>>, actExchangeInfo);
  FIELD(13, std::vector<Ref<PbCloudBuyInfo>>, cloudBuyInfo);
  // Has the same element type as flashSaleInfo, so the field, 14 and not 7, is what tells the two
  // lists apart.
  FIELD(14, std::vector<Ref<PbFlashSaleInfo>>, luckyShopInfo);
};

// The second half of the activity overview.
struct PbActivitiesInfo2 : Message {
  RECORD(PbActivitiesInfo2);
  FIELD(1, std::vector<Ref<PbOnlineLotteryInfo>>, onlineLotteryInfo);
  FIELD(2, std::vector<Ref<PbLuckLotteryInfo>>, luckLotteryInfo);
  FIELD(3, std::vector<Ref<PbHotEventInfo>>, hotEventInfo);
  FIELD(4, std::vector<Ref<PbHotRewardInfo>>, hotRewardInfo);
  FIELD(5, std::vector<Ref<PbLuckEggRecord>>, luckyEggInfo);
  FIELD(6, std::vector<Ref<PbEventActivityInfo>>, eventActivityInfo);
  FIELD(7, std::vector<Ref<PbExploreMapAllInfos>>, exploreMapInfo);
};

// Pairs one activity with its world level.
struct PbActivityWorldLevel : Message {
  RECORD(PbActivityWorldLevel);
  FIELD(1, uint32_t, activity_id);
  FIELD(2, uint32_t, world_level);
};

// The world levels of the activities.
struct PbActivityWorldLevelList : Message {
  RECORD(PbActivityWorldLevelList);
  // A plain list, not a map: nothing here keeps an activity_id from occurring twice.
  FIELD(1, std::vector<Ref<PbActivityWorldLevel>>, activityWorldLevel);
};

// One entry of a ranking list.
struct PbActivitiesRankData : Message {
  RECORD(PbActivitiesRankData);
  FIELD(1, uint32_t, rank);
  FIELD(2, Text, name);
  FIELD(3, uint32_t, arg);
};

// One ranking list of the sprint-rank activity.
struct PbActivitiesRankInfo : Message {
  RECORD(PbActivitiesRankInfo);
  // Held once for the whole list; the entries don't repeat it.
  FIELD(1, uint32_t, type);
  // Each entry carries its own rank, so a place need not be worked out from the position in the
  // list.
  FIELD(2, std::vector<Ref<PbActivitiesRankData>>, activitiesRankData);
};
