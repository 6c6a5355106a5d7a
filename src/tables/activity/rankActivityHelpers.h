#pragma once
#include "kernel/Date.h"
#include "kernel/Enum.h"
#include "tables/activity/rankActivityTables.h"

// What a race is about: the rows of rank_activities_list.
CONSTANTS(SprintRankType, Level = 1, Ride = 2, Pet = 3, Charge = 4, Gem = 5, FightForce = 6);

// An unknown id is logged and answers 0, the empty text, none or the smallest date.
namespace GameData {

class rank_activities_helper : public Object {
  CLASS(rank_activities_helper, Object);
  static Ref<rank_activities> GetConfig(int32_t rankActivityId);
};

class rank_activities_list_helper : public Object {
  CLASS(rank_activities_list_helper, Object);
  static Ref<rank_activities_list> GetConfig(int32_t id);
  static Ref<List<int32_t>> GetRankMenuInfo(int32_t id);  // the texts above the columns
  static std::string GetRankTypeName(int32_t id);
  static std::string GetButtonChinese(int32_t id);
  static std::string GetDescChinese(int32_t id);
  // When the race ends: on the server's calendar, and in seconds from the midnight at which its first day begins.
  static Date GetRewardLimitTime(int32_t id);
  static int32_t GetRewardLeftSecondTime(int32_t id);
};

}  // namespace GameData
