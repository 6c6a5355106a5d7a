#pragma once
#include "tables/instance/ChapterType.h"
#include "tables/Table.h"

namespace GameData {

struct fieldcopy_refresh_monster;
struct inst_season;
struct instance;
class BossData;

// The rules of an instance: a field, a dungeon, a floor of bosses. Where nothing else is said, an unknown one answers
// 0, none or the empty text. Rules that need the player throw without him.
class instance_helper : public Object {
  CLASS(instance_helper, Object);
  using Ints = Ref<List<int32_t>>;
  using Rows = Ref<ById<Ref<instance>>>;
  using Points = RowList<fieldcopy_refresh_monster>;
  STATIC_FIELD(Ref<ById<Rows>>, instTypeDict);
  STATIC_FIELD(Ref<ById<Points>>, dic);
  STATIC_FIELD(RowGroups<instance>, instanceTypeToInstanceIdListDic);  // the fields with the highest level first

  static Ref<instance> GetInstanceCfg(int32_t id);
  static Ref<inst_season> GetInstanceSeasonCfg(int32_t id);
  static std::string GetInstName(int32_t id);
  static std::string GetInstanceName2(int32_t id);
  static std::string GetInstanceTips(int32_t id);
  static Ints GetMapIds(int32_t id);
  static Ints GetReliveCdList(int32_t id);
  static Ints GetReliveCostList(int32_t id);
  // never none
  static Ints GetShowLevel(int32_t id);
  static Ints GetMonsterHpProject(int32_t id);
  static int32_t GetReliveNum(int32_t id);
  static int32_t GetNextInstId(int32_t id);
  static int32_t GetInstDesc(int32_t id);
  static int32_t GetFastRevive(int32_t id);
  static int32_t GetAutoMonsterValue(int32_t id);
  static int32_t GetEndValue(int32_t id);
  // ms
  static int32_t GetTimeWin(int32_t id);
  static int32_t GetTimeLose(int32_t id);
  static int32_t GetTimeLeft(int32_t id);
  // seconds
  static int32_t GetStartWait(int32_t id);
  static int32_t GetEndWait(int32_t id);
  static int32_t GetDailyTimes(int32_t id);  // the largest number: no limit
  static bool GetCanFastRevive(int32_t id);
  static RowList<BossData> GetBossDataList(int32_t id);

  // An unknown instance throws.
  static int32_t GetName(int32_t id);
  static int32_t GetChapterType(int32_t id);
  static int32_t GetTeamType(int32_t id);
  static int32_t GetTeamTypeInt(int32_t id);
  static int32_t GetTeamTypeByInstance(const Ref<instance>& ins);
  static bool IsCrossManorInstance(int32_t id);

  static int32_t GetTeamTypeByMapId(int32_t mapId);
  static bool IsSeasonCrossManorChapterType(int32_t chapterType);
  static Rows GetInstTypeDict(int32_t chapterType);
  static void InitInstTypeDict();
  static void Init();

  // How strong its monsters are and how good its rewards, at a refresh point or at 0.
  static int32_t GetDifficulty(int32_t id, int32_t fieldcopy_refresh_id);
  static int32_t GetRewardDifficulty(int32_t id, int32_t fieldcopy_refresh_id);
  static int32_t GetFieldDifficulty(int32_t fieldcopy_refresh_id);

  // Who may enter. A limit is its lowest and highest value; the checks tell which of the two is kept, and what they
  // are.
  static Ints GetLevelLimit(int32_t id);
  static Ints GetFightValueLimit(int32_t id);
  static Ref<List<int64_t>> GetFightValueLimitNew(int32_t id);
  static bool IsOpen(int32_t id);  // for the player's level; an unknown one throws
  static bool IsInLevelLimit(int32_t id, int32_t level, bool& keepsMin, bool& keepsMax, int32_t& min, int32_t& max);
  static bool admitsLevel(int32_t id, int32_t level);  // the same without the details
  static bool IsInFightValueLimit(int32_t id, uint32_t force, bool& keepsMin, bool& keepsMax, int32_t& min,
                                  int32_t& max);
  static bool IsInFightValueLimitNew(int32_t id, uint32_t force, bool& keepsMin, bool& keepsMax, int64_t& min,
                                     int64_t& max);
  static bool IsInFightValueLimitNewUInt64(int32_t id, uint64_t force, bool& keepsMin, bool& keepsMax, int64_t& min,
                                           int64_t& max);
  static Ref<IntIntDictionary> GetCostLimit(int32_t id);
  static bool IsInCostLimit(int32_t id, int32_t& costType, int32_t& costCount);  // the server checks the cost

  // VIP levels; -1: there is none.
  static Ref<IntArrayDictionary> GetVipLimit(int32_t id);
  static int32_t FindFreeVipLv(int32_t id);     // enters for free
  static int32_t GetMinVipLimit(int32_t id);    // the same, while the player has not reached it
  static int32_t GetMinGoVipLevel(int32_t id);  // enters at all; an unknown instance throws
  static int32_t FindVipLimitLv(const Ints& limit, int32_t vipLevel);
  // False when the instance has no such rules. Up to `barredLevel` nobody enters; the others pay with the item.
  static bool CheckVipLimit(int32_t id, int32_t vipLevel, bool& mayEnter, int32_t& barredLevel, int32_t& itemId,
                            int64_t& itemNum);

  // Where monsters appear in a field. Without a point the position is zero.
  static int32_t GetMaxLevelOpenField();
  static Ints GetFieldRefreshPointIdList(int32_t id);
  static Points GetRefreshMonsterList(int32_t id);  // by priority; never none
  static Vec3 GetRecommendRefreshPoint(int32_t id, int32_t level);
  static Vec3 GetNearestRefreshPoint(int32_t id, Vec3 source);
  static void GetRecommendRefreshPointWithNoReturn(int32_t& id, Vec3& recommendPoint);  // for the player
};

}  // namespace GameData
