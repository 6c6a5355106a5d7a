#pragma once
#include "core/random/RandomHelper.h"
#include "features/FeatureManager.h"
#include "features/guild/GuildDataManager.h"
#include "features/Unanswered.h"
#include "ui/dialogs/whenFree.h"

namespace ModuleGuild {
// What he answers an invitation with.
CONSTANTS(InviteReply, Agree = 0, Refuse = 1, RefuseThisLogin = 2);
}  // namespace ModuleGuild

namespace Modules::Mgr {

// All requests about guilds, and what their answers change. A refused one shows its tip and changes nothing; the views
// hear of the others by the event of GuildEvents that has the name of the action.
class GuildManager : public FeatureManager, public Singleton<GuildManager> {
  CLASS(GuildManager, FeatureManager);
  SENDER(RpcCall, "alliance_action_req");
  Ref<GuildDataManager> guildData() const;
  void OnAllianceResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);

  // ---- Finding a guild
  void AllianceRankReq(int32_t page);
  void AllianceSearchReq(const std::string& searchTxt);
  void AllianceCreateReq(const std::string& allianceName);
  void AllianceApplyJoinReq(uint64_t allianceId, uint32_t applyerForce, int32_t applyerLevel);
  void AllianceApplyJoinReqNew(uint64_t allianceId, uint64_t applyerForce, int32_t applyerLevel);
  void AllianceOnekeyApplyReq(uint32_t applyerForce, int32_t applyerLevel);
  void AllianceOnekeyApplyReqNew(uint64_t applyerForce, int32_t applyerLevel);
  void ReplyInvitationReq(int32_t reply, uint64_t inviter_dbid, uint64_t inviter_alliance_dbid);

  // ---- The guild and its members
  void AllianceProfileReq();
  void AllianceModNoticeReq(const std::string& allianceNotice);
  void AllianceModNameReq(const std::string& allianceName);
  void AllianceDrawSalaryReq();
  void AllianceMembersReq(int32_t pageIndex);
  void AllianceActiveQuitReq();
  bool isLeaving() const;  // the server hasn't answered yet
  void AllianceInviteReq(uint64_t dbid);
  void AllianceKickoutReq(uint64_t dbid);
  void AllianceTransPostReq(uint64_t dbid);
  void AllianceGrantPostReq(uint64_t dbid, int32_t option, int32_t post);
  void AllianceApplyersReq();
  void AllianceApproveReq(int32_t approveType, uint64_t applyerDbid, int32_t optionState);
  void AllianceSettingReq();
  void AllianceSetApplyReq(int32_t isAutoOpen, uint32_t lowestForce, uint32_t lowestLevel);

  // ---- Depot and skills
  void AlliancePkgItemsReq();
  void AlliancePkgRecordsReq();
  void AlliancePkgBatchReq(const std::vector<int32_t>& cells);
  void AllianceDonateItemReq(int32_t cell, int32_t itemId);
  void AllianceExchangeItemReq(int32_t cell, int32_t count);
  void AllianceSpellListReq();
  void AllianceSpellUpgradeReq(int32_t spellId);

  // ---- Activities and ranks
  void AllianceBossInfoReq();
  void AllianceBossStoneReq();
  void AllianceOpenBossReq();
  void AllianceEnterBossReq();
  void AllianceTopLevelReq();
  void AllianceDefendFightReq();
  void AllianceHegemonyReq();
  void AllianceDistributeReq(uint64_t dbid, const std::vector<int32_t>& itemIds);
  void AllianceTerritoryReq();
  void AllianceFightRankReq(int32_t pageIndex);
  void GetTitleInfoReq();
  void GainTerritoryTitleReq(uint32_t type);

  // ---- What the views share (GuildManager.ranks.cpp)
  bool isFightRankOpen() const;
  bool CheckRankhadSum();             // has the guild come among the first three since his last visit?
  int32_t lastTimeEnterRank() const;  // as in the guild's data
  void lastTimeEnterRank(int32_t value);
  int32_t GetMyAllianceFightRank() const;
  int32_t GetMyAllianceFightPower() const;
  int32_t GetMyFightRank() const;
  int32_t GetMyFightPower() const;
  int32_t GetTerritoryID() const;  // of the player's guild; 0: none
  std::string GetTitlePrefabName(int32_t territoryID, int32_t member_rank) const;
  std::string GetTitleName(int32_t territoryID, int32_t member_rank) const;
  void SetTitle(const std::string& fxPrefabName, eng::Node* tran);       // the newest one wins; empty: none
  void SetPropagandaTitle(const std::vector<Handle<eng::Node>>& trans);  // the titles of the first territory's posts
  void ShowGuildBossMsg();
  void ShowGuildDefenseMsg();
  template<class T> static Ref<List<T>> RandomSortList(const Ref<List<T>>& list);  // a shuffled copy

 private:
  void reportFirstApplication();
  Unanswered asked_;  // by action
  WhenFree callToDefence_;
};

template<class T> Ref<List<T>> GuildManager::RandomSortList(const Ref<List<T>>& list) {
  const auto shuffled = make<List<T>>(list->items);
  for (size_t i = shuffled->size(); i > 1; i--)
    std::swap((*shuffled)[i - 1], (*shuffled)[size_t(Tessik::Util::RandomHelper::GetRandomInt(int32_t(i)))]);
  return shuffled;
}

}  // namespace Modules::Mgr

using Modules::Mgr::GuildManager;
