#pragma once
#include "tables/activity/festivalTables.h"
#include "tables/territory/Patrol.h"

namespace GameData {

// The waves of a festival's dungeon. An unknown one is logged and answers none.
class festival_monster_helper : public Object {
  CLASS(festival_monster_helper, Object);
  STATIC_FIELD(Ref<ById<Patrol::Points>>, _posArrDic);
  STATIC_FIELD(int32_t, index, Patrol::kNotBegun);
  static Ref<festival_monster> GetConfig(int32_t id);
  static Patrol::Points GetPosArr(int32_t id);  // where its bosses stand
  static Vec3 GetPatrolPoint();                 // the next of the current wave; zero when there is none
  static void ResetPatrolRandom();
};

class festival_treasure_activity_helper : public Object {
  CLASS(festival_treasure_activity_helper, Object);
  // The last search and its answer, for the scripts.
  STATIC_FIELD(int32_t, tmpDay);
  STATIC_FIELD(int32_t, tmpLevel);
  STATIC_FIELD(Ref<festival_treasure_activity>, tmpData);
  static Ref<festival_treasure_activity> GetInstanceCfg(int32_t id);  // told on the console when it is none
  // The first of these rows that is for that day of the activity and that player level; may be none.
  static Ref<festival_treasure_activity> GetFestivalTreasureData(int32_t day, int32_t level,
                                                                 const Ref<List<int32_t>>& activityIdList);
};

// An unknown id throws.
class explore_map_group_helper : public Object {
  CLASS(explore_map_group_helper, Object);
  static Ref<explore_map_group> GetCfgData(int32_t id);
  static RowList<explore_map_group> GetAllGroup();
  static Ref<explore_map_group> GetCfgByLevel(int32_t level);  // may be none
};
class explore_map_helper : public Object {
  CLASS(explore_map_helper, Object);
  static Ref<explore_map> GetCfgData(int32_t id);
};

// Of any activity and any world level.
class fireworks_helper : public Object {
  CLASS(fireworks_helper, Object);
  STATIC_FIELD(Ref<ById<bool>>, _luckyItemSet);
  STATIC_FIELD(Ref<ById<bool>>, _fireworkSet);
  static bool IsLuckyItem(int32_t itemId);
  static bool IsFirework(int32_t itemId);
};

}  // namespace GameData
