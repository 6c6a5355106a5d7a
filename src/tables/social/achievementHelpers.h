#pragma once
#include "tables/social/honourTables.h"

namespace GameData {

// Achievements stand in second classes, and those in first classes. An unknown row is none, after an entry in the log.
class achievement_helper : public Object {
  CLASS(achievement_helper, Object);
  using Ids = Ref<List<int32_t>>;
  static Ref<achievement_data> GetDataConfig(int32_t id);
  static Ref<achievement_firstclass_sort> GetFirstClassConfig(int32_t id);
  static Ref<achievement_secondclass_sort> GetSecondClassConfig(int32_t id);
  static Ref<achievement_preview> GetPreviewConfig(int32_t id);
  static RowList<achievement_preview> GetPreviewAchievementList();
  static std::string GetEventDescStr(int32_t id);

  STATIC_FIELD(bool, haveInited);
  static void Initial();
  static Ref<Groups<int32_t>> AchievementClassDict();  // the second classes of each first one
  static Ref<ById<int32_t>> SecondClassBelongDict();   // and back
  static Ref<Groups<int32_t>> ClassEventDict();        // the achievements of each second class

  static Ids GetFirstClassList();  // in the order of the table
  // in the order in which they are shown
  static Ids GetFirstClassIdList();
  static Ids GetSecondClassList(int32_t firstClassId);
  static Ids GetEventListByClassId(int32_t secondClassId);
  // 0: none
  static int32_t GetFirstClassIdBySecondClassId(int32_t secondClassId);
  static int32_t GetFirstClassIdByEvnetId(int32_t id);
  // never 0
  static int32_t FirstClassSortFunc(int32_t a, int32_t b);
  static int32_t SecondClassSortFunc(int32_t a, int32_t b);

 private:
  STATIC_FIELD(Ref<Groups<int32_t>>, secondClasses_);
  STATIC_FIELD(Ref<ById<int32_t>>, firstClassOf_);
  STATIC_FIELD(Ref<Groups<int32_t>>, achievements_);
};

class fight_achieve_helper : public Object {
  CLASS(fight_achieve_helper, Object);
  static Ref<Groups<int32_t>> fightAchieveDict();  // the ids of each type, by rising number
  static void InitFightAchieveDict();
  static int32_t SortFunc(int32_t a, int32_t b);

 private:
  STATIC_FIELD(Ref<Groups<int32_t>>, byType_);
};

}  // namespace GameData
