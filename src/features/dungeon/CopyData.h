#pragma once
#include "events/ActivityEvents.h"
#include "events/announced.h"
#include "events/BossEvent.h"
#include "events/CopyEvents.h"
#include "features/dungeon/copyRecords.h"
#include "features/territory/ManorRankGridItemData.h"
#include "kernel/List.h"
#include "kernel/maths.h"
#include "protocol/battleRankings.h"
#include "protocol/dungeons.h"
#include "protocol/missions.h"

namespace Modules::Data {

// What the server has told about instances, and about the one that the player is in. MissionManager writes it; a
// member that views show fires its event when it is written. A message is none before its first answer.
class CopyData : public Object {
  CLASS(CopyData, Object);
  using Numbers = ById<int32_t>;
  using Dungeons = ById<Ref<SingleCopyData>>;
  using Drops = List<Ref<PbFreshItemInfo>>;
  using Ids = Ref<List<uint32_t>>;
  using Owners = Map<uint32_t, Ids>;
  void ClearData();                 // of the map that is left

  // ---- Entries. The keys are ChapterTypes; some of them count for the whole type, others for each instance.
  FIELD(0, Ref<ById<Ref<Dungeons>>>, instTypeDict, make<ById<Ref<Dungeons>>>());
  FIELD(0, Ref<Numbers>, instTypeTimesDict, make<Numbers>());
  FIELD(0, Ref<Numbers>, instBuyTimesDict, make<Numbers>());
  FIELD(0, Ref<PbMissionTypeInfoResp>, pbMissionTypeInfoResp);
  FIELD(0, Ref<PbMopUpReward>, pbMopUpReward);
  FIELD(0, Ref<PbBuyTimesResp>, pbBuyTimesResp);
  void UpdateMissionTypeDict(const Ref<PbMissionTypeInfoResp>& resp);
  void UpdateMopUpMission(const Ref<PbMopUpReward>& reward);
  void UpdateMissionTypeBuyTimes(const Ref<PbBuyTimesResp>& resp);
  Ref<SingleCopyData> GetCopyData(int32_t type, int32_t instId) const;              // none while unknown
  int32_t GetInstanceTimesByType(int32_t type) const;                               // -1 while unknown
  int32_t GetInstanceTimesByTypeAndInstanceId(int32_t type, int32_t instId) const;  // the same
  int32_t GetInstanceBuyTimesByType(int32_t type) const;
  // "Don't ask again today", before an entry is bought.
  void SetBuyCopyTimesCacheData();
  Ref<BuyCopyTimesCacheData> GetBuyCopyTimesCacheData() const;
  bool IsTipsBuyCopyTimes() const;  // true: he is not to be asked

  // ---- What the hall remembers
  CONSTANT(int32_t, COME_FROM_TAB, 0);
  CONSTANT(int32_t, COME_FROM_INST, 1);
  STATIC_FIELD(int32_t, ComeFrom);
  FIELD(0, Ref<Numbers>, indexDict, make<Numbers>());  // the row chosen last, by ChapterType

  // ---- The run
  OWN_SETTER(int32_t, current_weave);
  ANNOUNCED(int32_t, monster_nums, CopyEvents::REFRESH_MONSTER_NUM);  // that are left
  OWN_SETTER(Ref<PbMonExpResp>, pbMonExpResp);
  OWN_SETTER(Ref<PbKillMonEffectInfo>, pbKillMonEffectInfo);
  OWN_SETTER(Ref<PbInspireInfosResp>, pbInspireInfosResp);
  ALWAYS_ANNOUNCED(int32_t, is_auto_inspire, CopyEvents::REFRESH_AUTO_INSPIRE, -1);  // -1: not known yet
  FIELD(0, int32_t, reviveCount);
  ANNOUNCED(int32_t, ancientForbidFieldNum, CopyEvents::REFRESH_Ancient_ForbidField_Num);
  OWN_SETTER(Ref<PbMissionReward>, pbMissionReward);  // how it ended
  void SortPbMissionReward();                         // common items as they came, then equipment, the best first
  int32_t SortPbMissionRewardFunction(const Ref<PbMissionItem>& a, const Ref<PbMissionItem>& b) const;

  // ---- The tower and the artisan god's trial
  FIELD(0, int32_t, zodiVezuzurUvaziLevel);
  int32_t GetZodiVezuzurUvaziFinishLevel() const;
  OWN_SETTER(int32_t, artisanGodMaxLevel);
  OWN_SETTER(Ref<PbNowFloorPassTimeResp>, pbnowfl);
  FIELD(0, float, realTime);  // when that came, in real seconds since the start
  int32_t now_floor() const;
  int32_t pass_time() const;

  // ---- The world
  FIELD(0, int32_t, world_level);
  ANNOUNCED(int32_t, activity_world_level, ActivityEvents::ACTIVITY_WORLD_LEVEL_CHANGE);
  int32_t cross_world_level() const;  // the base level until the server has told it
  void cross_world_level(int32_t value);
  ALWAYS_ANNOUNCED(int32_t, kill_num, BossEvent::BossEvent_RefresMonsterKillNum);  // towards the next challenge
  TEXT_CONSTANT(OPEN, "1");
  FIELD(0, bool, is_read);
  FIELD(0, bool, _open_box);
  bool open_box();  // do creatures block each other? The web configuration is asked once.
  bool IsBagItemFulled() const;

  // ---- Fights against other players
  CONSTANT(int32_t, MAX_SHOW_KILL_RECORD_NUM, 16);
  FIELD(0, std::vector<Ref<KillRecordData>>, showKillRecordDataList);  // the newest first
  void AddShowKillRecordDataList(const Ref<PbKillRecord>& pb);
  ANNOUNCED(uint32_t, score, CopyEvents::PEEKOFGODOFWAR_REFRESH_SCORE);  // on the peak of war
  FIELD(0, Ref<PbMarsSettleResp>, pbMarsSettleResp);

  // ---- Fights for territories
  FIELD(0, uint32_t, my_rank);
  FIELD(0, uint64_t, my_score);
  void SetMyRankAndScore(uint32_t rank, uint64_t score);
  ALWAYS_ANNOUNCED(Ref<List<Ref<PbDomainsRankInfo>>>, manorRankList, CopyEvents::REFRESH_MANOR_RANK_INFO);
  ALWAYS_ANNOUNCED(Ref<List<Ref<PbDomainPerRankInfo>>>, scoreList, CopyEvents::REFRESH_TOP_SCORE_RANK_INFO);
  OWN_SETTER(Ref<PbCrossDomainBossHurtResp>, crossManorDamageDataList);
  Ref<ManorRankGridItemData> GetManorRankGridItemData();
  void ReleaseManorRankGridItemData(const Ref<ManorRankGridItemData>& data);

  // ---- The wedding
  ANNOUNCED(uint32_t, wedding_copy_num, CopyEvents::REFRESH_WEDDING_COPY_NUM);  // guests
  ANNOUNCED(uint32_t, redPacketNum, CopyEvents::REFRESH_WEDDING_COPY_RED_PACKED_NUM);
  ANNOUNCED(uint64_t, exp_num, CopyEvents::REFRESH_WEDDING_COPY_EXP_NUM);
  OWN_SETTER(bool, is_wedding_holder);

  // ---- Items of which he may pick only so many (CopyData.drops.cpp)
  bool GetCanPickUp(int32_t item_id) const;
  bool GetCanPickedIsland(int32_t type, int32_t limitNum) const;
  OWN_SETTER(Ref<PbLimitItemsPickInfo>, pbLimitItemsPickInfo);
  ANNOUNCED(Ref<PbLimitItemsPickInfo>, pbLimitItemsPickInfoIsland, CopyEvents::REFRESH_MYTH_ANIMAL_ISLAND_BTN_VISIBLE);
  FIELD(0, Ref<Numbers>, itemPickAlreadyDic, make<Numbers>());     // by item
  FIELD(0, Ref<Numbers>, itemTypeScoreCountDic, make<Numbers>());  // by the kind that the map counts it as
  FIELD(0, Ref<ById<bool>>, itemCanPickUpDic, make<ById<bool>>());
  void SetAlreadyPickedLimitItems();
  uint32_t GetAlreadyPickRedPacketNum() const;
  void RefreshCanPickUp();
  // The lucky bags of the guild's dinner.
  OWN_SETTER(Ref<PbAllianceDinnerPickInfo>, dinnerPickInfo);
  FIELD(0, int32_t, normal_fudai_num);
  FIELD(0, int32_t, super_fudai_num);
  FIELD(0, int32_t, normal_fudai_max_num);
  FIELD(0, int32_t, super_fudai_max_num);
  FIELD(0, bool, is_set_fudai_max_num_already);  // for this map
  void SetFuDaiMaxNum();
  int32_t GetAlreadyPickFuDaiNum();  // these two also note the bags in itemPickAlreadyDic
  int32_t GetAlreadyPickSuperFuDaiNum();

  // ---- What lies about to be collected. The island and the ancient field have two kinds that are hunted.
  OWN_SETTER(Ref<Drops>, all_drops, make<Drops>());
  FIELD(0, std::vector<Ref<PbFreshItemInfo>>, islandDrop1);
  FIELD(0, std::vector<Ref<PbFreshItemInfo>>, islandDrop2);
  void AddDrop(const Ref<PbFreshItemInfo>& pb);
  void RemoveDrop(const Ref<PbFreshItemInfo>& pb);
  Vec3 GetNearestDrop1(uint32_t& nearestDropItemId) const;  // the id is 0 when there is none
  Vec3 GetNearestDrop2(uint32_t& nearestDropItemId) const;

  // ---- Whose a drop or a boss is, all by the ids of entities
  FIELD(0, Ref<Owners>, dropItemOwnerDic, make<Owners>());
  FIELD(0, Ref<Owners>, bossMonsterOwnerDic, make<Owners>());
  FIELD(0, Ids, tempList, make<List<uint32_t>>());  // stands for "nobody"; it must stay empty
  Ids GetDropItemOwnerIdList(uint32_t key) const;
  void AddToDropItemOwnerDic(uint32_t key, const Ids& value);
  void DeleteFromDropItemOwnerDic(uint32_t key);
  void AddDataToBossMonsterOwnerDic(const Ref<PbBossMonsterOwnerList>& pb);

 private:
  void setEntriesLeft(int32_t instId, int32_t times);
  int32_t notePicked(const std::vector<Ref<PbSimpleItem>>& items);
  void sortIn(const Ref<PbFreshItemInfo>& drop);

  int32_t crossWorldLevel_ = -1;
  std::vector<Ref<ManorRankGridItemData>> spareRankCells_;
};

}  // namespace Modules::Data

using Modules::Data::CopyData;
