#pragma once
#include "features/FeatureManager.h"
#include "kernel/List.h"
#include "kernel/maths.h"

namespace Modules::Mgr {

// All that the client asks the server about instances: fields, dungeons and the maps of bosses. The answers are stored
// in CopyData and BossDataManager; views listen to CopyEvents and BossEvent and read them there.
class MissionManager : public FeatureManager, public Singleton<MissionManager> {
  CLASS(MissionManager, FeatureManager);
  SENDER(RpcCallMission, "mission_action_req");
  using Numbers = Map<int32_t, int32_t>;
  void made() override;
  void OnEnterWorld();
  void OnLogout();

  // ---- Going there (MissionManager.entry.cpp). What stands in the way is told to the player, or asked of him.
  void RequsetEnterMission(int32_t missionId, bool isFastEnter);  // the way in for everybody
  void RequestSwitchLine(int32_t missionId, int32_t lineNum);
  void EnterAnyLine();
  void GotoPosition(int32_t instId, Vec3 targetPos, bool needReconfigurationPath);  // enters first, if he is elsewhere
  void gotoHangUpPoint();                                                           // where the monsters suit his level
  // The stages of an entry, in their order.
  bool IsReustPanelShow() const;
  void ConfirmAction();
  void EnterMission(int32_t missionId);
  bool CheckCanEnterInstance(int32_t missionId, int32_t lineNum);  // false: refused, or it goes on elsewhere
  bool GetPrice(int32_t instId);  // true: it costs a ticket, and CheckCostItem goes on when the price is known
  void CheckCostItem();
  void AddVipLevel();
  FIELD(0, int32_t, missionId);  // of the entry under way
  FIELD(0, bool, isFastEnter);
  FIELD(0, int32_t, _curTicketInstId);

  // What he does when he has arrived.
  STATIC_FIELD(int32_t, TARGET_INSTANCE);
  STATIC_FIELD(Vec3, TARGET_POSITION);  // zero: none
  STATIC_FIELD(bool, NEED_RECONFIGURATION_PATH);
  STATIC_FIELD(bool, FIGHT_AUTO_MODE);

  // ---- Requests (MissionManager.cpp)
  // Entering and leaving
  void EnterMissionDirection(int32_t missionId);  // without any check
  void RequestQuitMission();
  bool isLeaving() const;  // has he asked for that, and is still there?
  void RequestLineInfo(int32_t missionId);
  void RequsetCancelMatchMission(int32_t missionId);
  void RequestCanPlayAgain();
  void RequestAgreePlayAgain(bool agree);
  void RequestPlayAgain();
  // Entries, sweeps and floors
  void MissionInfosReq(int32_t missionType);                          // the entries left in all its instances
  void MissionTypeLevelReq(int32_t missionType);                      // the highest floor that is cleared
  void RequsetCleanUpMission(int32_t missionId, int32_t fast_model);  // a sweep; 1: all entries with one tap
  void BuyTimesReq(int32_t missionId);
  void RequsetBuyCopyEnterCount(int32_t type);
  void RequestResetTimesInfo();
  // Inside
  void MissionChangeFightMode(int32_t fight_mode);
  void RequestAutoFight(bool isAuto);
  void TeleportSpawnPoint();
  void ClientRevive(int32_t reviveCount);
  void MissionBuyInspire(int32_t buy_mode);
  void RequestAutoInspire(int32_t isAuto);
  void RequestTransfer(int32_t id);  // the captain's reward
  void RequestAllTransferInfo();
  // Bosses
  void RequestBossInfo(int32_t instanc_id);
  void RequestBossInfoByType(int32_t type);  // a ChapterType
  void RequestBossList();                    // of the present map
  void RequestDropRecordInfo();
  void RequestMythAnimalIslandDropRecordInfo();
  void RequestBossKilledRecord(int32_t boss_id, int32_t map_type);
  void RequestWildBossChallenge(int32_t cfg_id);
  void ClientNoticeBossPos(int32_t posX, int32_t posY);
  // The dungeon for couples
  void SendSelect(int32_t index);
  void RequesetPartnerBuyLoveLotCopy();
  void RejectBuyCopy();
  // What was gained while offline
  void RequestOfflineHangUpBackExp(int32_t type);  // 0: once, 1: all
  void LeaveHangUpOfflinePanel();
  // Others
  void OnSelectHero(int32_t vocation);
  void RequsetGetMissionRecord();  // the scripts supply these two
  void RequestResetTimes(int32_t missionId);

  // ---- Answers (MissionManager.answers.cpp)
  void ResponseMission(uint32_t actionID, uint32_t errorID, const Bytes& bytes);
  Vec3 TrySetDummyPos(Vec3 curPos) const;  // a walkable place ahead, for the boss of a challenge

  // ---- For the scripts
  FIELD(0, Ref<Numbers>, instFunctionMap, make<Numbers>());  // the function of each ChapterType
  FIELD(0, bool, isMatch);
  STATIC_FIELD(int32_t, count);
  void InitInstFunctionMap();
  // The rules from 1000 on, by their first argument.
  Ref<Numbers> GetScoreRuleDict(const Ref<Map<std::string, Ref<List<std::string>>>>& scoreRule) const;

 private:
  static constexpr int32_t kAnyLine = 0;
  static constexpr int32_t kLineIsFull = 33209;  // an error, and its tip
  void logIn();
  void offerAnyLine();
  void onArrived();
  void offerRevivalAgain();

  bool isLoggedIn_ = false;
  int32_t askedFor_ = 0;  // the instance that the server was last asked to enter
  int32_t quitFrom_ = 0;  // the instance that he last asked to leave,
  double quitAt_ = 0;     // and when
  int32_t ticketAskedOn_ = 0;  // the map where its price was asked for; 0: a script has asked, or he was leaving
  double revivalOfferedAt_ = 0;  // after a refusal
  uint64_t planner_ = 0;  // the character for whom the target and the ticket are kept
};

}  // namespace Modules::Mgr

using Modules::Mgr::MissionManager;
