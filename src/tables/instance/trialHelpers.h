#pragma once
#include "tables/instance/trialTables.h"

namespace GameData {

// The floors of the challenge tower, by their numbers.
class zhuxian_tower_helper : public Object {
  CLASS(zhuxian_tower_helper, Object);
  STATIC_FIELD(RowList<zhuxian_tower>, towerList);
  static void Init();
  static Ref<zhuxian_tower> GetCfgData(int32_t id);          // may be none
  static RowList<zhuxian_tower> GetInstList(int32_t level);  // up to that floor; the caller's own
};

// The bosses of the main line, one after the other. Beyond the last one all answers are 0 or false.
class challenge_field_helper : public Object {
  CLASS(challenge_field_helper, Object);
  STATIC_FIELD(int32_t, _maxBossId);
  static Ref<challenge_field> GetConfig(int32_t id);  // an unknown one throws
  static int32_t GetMaxBossId();
  static int32_t GetKillNeedNum(int32_t id);
  // For the player as he is now.
  static int32_t lastChallengeWon();
  static int32_t nextChallenge();
  static bool CanShowChallenView(int32_t id);
  static bool IsMeetTaskNeed(int32_t id);
  static bool IsMeetMonsterKill(int32_t id);
  static bool CanStartRecordKill();  // do his kills count towards the next one?
};

class artisan_trial_helper : public Object {
  CLASS(artisan_trial_helper, Object);
  STATIC_FIELD(Ref<Groups<int32_t>>, instanceDic);
  static void InitInstance();
  static Ref<artisan_trial> GetConfig(int32_t id);  // may be none
  static int32_t GetRandomInstance(int32_t id);     // 0: none
};

// An unknown floor answers 0 or none.
class artisan_trial_floor_helper : public Object {
  CLASS(artisan_trial_floor_helper, Object);
  STATIC_FIELD(RowList<artisan_trial_floor>, _allcfgs);
  STATIC_FIELD(int32_t, _max_floor_num, -1);
  static Ref<artisan_trial_floor> GetConfig(int32_t id);
  static int32_t GetStartFloor(int32_t id);
  static int32_t GetReward(int32_t id);
  static int32_t GetMaxWeaves(int32_t id);
  static RowList<artisan_trial_floor> GetAllCfgs();
  static int32_t GetMaxFloor();  // -1 without any
  // How many floors it brings to finish after `time` seconds, and for how much longer. Both are -1 on floor 0.
  static void GetFloorNext(int32_t id, int32_t time, int32_t& floor, int32_t& leaveTime);
};

}  // namespace GameData
