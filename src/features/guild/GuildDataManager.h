#pragma once
#include "events/announced.h"
#include "events/GuildEvents.h"
#include "items/BaseItemInfo.h"
#include "net/Listeners.h"
#include "protocol/battleRankings.h"
#include "protocol/guild.h"
#include "protocol/items.h"
#include "protocol/rankings.h"
#include "tables/social/guildHelpers.h"

// What became of a prize of the hegemony.
CONSTANTS(HegemoneyRewardDistributeStatue, Not_Distribute = 0, Has_Distribute = 1);

namespace Modules::Data {

// What the client knows of the player's guild. GuildManager writes it when answers arrive, and tells the views by
// GuildEvents. A new one is made whenever a character enters the world.
class GuildDataManager : public Object {
  CLASS(GuildDataManager, Object);
  void made() override;

  // ---- The last answer of each kind; none before the first
  FIELD(0, Ref<PbAllianceHomeData>, pbAllianceHomeData);
  FIELD(0, Ref<PbAllianceMembers>, pbAllianceMembers);
  FIELD(0, Ref<PbAllianceRankList>, pbAllianceRankList);
  FIELD(0, Ref<PbFightRankDatas>, pbFightRankDatas);
  FIELD(0, Ref<PbTerritoryDatas>, pbTerritoryDatas);
  FIELD(0, Ref<PbAllianceApplyState>, pbAllianceApplyState);
  FIELD(0, Ref<PbAllianceApplyerList>, pbAllianceApplyerList);
  FIELD(0, Ref<PbAllianceSetting>, pbAllianceSetting);
  FIELD(0, Ref<PbAllianceSetting>, savedSetting);  // what the player has made of it, until the answer; may be none
  FIELD(0, Ref<PbAlliancePkg>, pbAlliancePkg);
  FIELD(0, Ref<PbAllianceSpells>, pbAllianceSpells);
  FIELD(0, Ref<PbAlliancePkgRecords>, pbAlliancePkgRecords);
  FIELD(0, Ref<PbAllianceBoss>, pbAllianceBoss);
  FIELD(0, Ref<PbCellOption>, pbCellOption);
  FIELD(0, Ref<PbAllianceDefendFight>, pbAllianceDefendFight);
  FIELD(0, Ref<PbAllianceHegemony>, pbAllianceHegemony);
  FIELD(0, Ref<PbDistributeItems>, pbDistributeItems);
  FIELD(0, Ref<PbInviteMessage>, pbInviteMessage);
  FIELD(0, std::vector<Ref<PbInviteMessage>>, waitingInvitations);  // behind the one that he is asked about
  FIELD(0, int32_t, allianceDifficultLevel);

  // ---- Lists that come in pages. A page that comes again replaces itself; one whose predecessor is missing is
  // dropped.
  using Guilds = List<Ref<PbAllianceRankData>>;
  using Members = List<Ref<PbAllianceMemberData>>;
  using Fighters = List<Ref<PbFightRankItem>>;
  FIELD(0, Ref<Guilds>, allianceData, make<Guilds>());  // also the result of a search
  FIELD(0, Ref<Members>, membersData, make<Members>());
  FIELD(0, Ref<Fighters>, fightRankData, make<Fighters>());
  int32_t perPageNum() const;
  void UpdateAllianceData(const Ref<PbAllianceRankList>& rankList);
  void UpdateAllianceMembers(const Ref<PbAllianceMembers>& members);
  void UpdateAllianceMembersStatus(const Ref<PbAllianceMembers>& members);  // of a few members, whose posts are new
  void UpdateFightRankDatas(const Ref<PbFightRankDatas>& rankList);
  void noteApplied(const Ref<PbAllianceApplyState>& state);  // in the guild's own record
  int32_t guildNameMinLength() const;
  int32_t guildNameMaxLength() const;
  FIELD(0, int32_t, myFightRank);  // among the members; this and the next two by might
  FIELD(0, int32_t, myFightPower);
  FIELD(0, uint64_t, myFightPower64);
  FIELD(0, int32_t, myAllianceFightRank);  // among the guilds
  FIELD(0, int32_t, myAllianceFightPower);

  // ---- The depot (GuildDataManager.depot.cpp): first what everybody may always take, then what was donated
  FIELD(0, ItemStacks, allianceDepotList, make<List<Ref<BaseItemInfo>>>());
  ItemStacks defaultRewardItemList() const;
  int32_t depotDefaultRewardId() const;      // such a reward; 0: there is none
  int32_t depotRewardExchangeScore() const;  // its price
  int32_t depotGridCount() const;
  FIELD(0, int32_t, exchangeNum, 1);
  void FillAllianceDepot(const Ref<PbAlliancePkg>& data);
  void UpdateAllianceDepot(const Ref<PbCellOption>& cell);
  // While stacks are cleared: the positions that are marked.
  FIELD(0, bool, isClearingDepot);
  FIELD(0, std::vector<int32_t>, _selectedBatchCellIndexs);
  bool CheckGuildDepotItemSelect(int32_t cellIndex) const;
  void keepSelected(const ItemStacks& shown);  // a mark on any other position goes

  // ---- Skills
  using Spells = List<Ref<GameData::alliance_spell>>;
  FIELD(0, Ref<ById<int32_t>>, learnSpellDict, make<ById<int32_t>>());  // by line
  FIELD(0, Ref<Spells>, learnSpellList, make<Spells>());                // a row for each line
  void UpdateAllianceSpell(const Ref<PbAllianceSpells>& spells);

  // ---- What the red dots depend on (GuildDataManager.notices.cpp)
  FIELD(0, bool, isShowOnekeyApllyTips);   // there are guilds to apply to
  FIELD(0, bool, isClickOnekeyApplyTips);  // and he has done so
  FIELD(0, bool, isNewApplyMsg);
  FIELD(0, bool, isCanUpgradeSpell);
  FIELD(0, bool, isCanGetSalary);
  FIELD(0, bool, isAllianceBossOpen);  // by another member; this and the next three until he has looked
  FIELD(0, bool, isAllianceDinnerOpen);
  FIELD(0, bool, isAllianceDefendOpen);
  FIELD(0, bool, isAllianceHegemonyOpen);
  FIELD(0, bool, isExistGuildBossItem);
  FIELD(0, bool, showRankMsg);  // the guild has come among the first three
  FIELD(0, bool, isShowHegemonyRewardNotDisTips);
  FIELD(0, bool, HasEnterHegemonyView);
  FIELD(0, bool, IsDistributeReward);
  FIELD(0, bool, isSendAllianceNotice);
  void CheckAllianceOnekeyApllyTips();
  int32_t guildBossItemId() const;  // the stone that calls the boss
  void CheckExistGuildBossItem();
  void UpdateUpgradeSpellTips();
  void CheckDistributeReward();
  void UpdateNewMsgState(const Ref<PbAllianceApplyerList>& applyerList);
  void UpdateAllianceBossStatus(const Ref<PbAllianceBoss>& allianceBoss);
  void UpdateAllianceDefendStatus(const Ref<PbAllianceDefendFight>& allianceDefend);
  void UpdateAllianceHegemonyStatus(const Ref<PbAllianceHegemony>& hegemony);
  void OnAllianceSalaryChanged();
  void OnAllianceStateChanged();
  void SendAllianceNotice(const std::string& notice);  // into the guild's chat, once
  int32_t lastTimeEnterRank() const;                   // the server's second at which he last looked at the ranking
  void lastTimeEnterRank(int32_t value);

  // ---- The prizes of the hegemony that its winner hands out
  FIELD(0, Ref<List<Ref<PbDefendedItem>>>, distributeList, make<List<Ref<PbDefendedItem>>>());

  // ---- The ranks in the fights of the guild, while they last (GuildDataManager.fights.cpp)
  void ClearData();  // of the map that is left
  OWN_SETTER(Ref<List<Ref<PbGBossRankInfo>>>, topBossRankInfo);
  OWN_SETTER(uint32_t, myRank);
  OWN_SETTER(int64_t, myDamage);
  ANNOUNCED(Ref<List<Ref<PbHegemonyRankInfo>>>, topAllianceBattleInfo,
            GuildEvents::ALLIANCE_BATTLE_REFRESH_TOP_RANK_INFO);
  ANNOUNCED(uint32_t, myAllianceRank, GuildEvents::ALLIANCE_BATTLE_REFRESH_MY_RANK_INFO);
  ANNOUNCED(int64_t, myScore, GuildEvents::ALLIANCE_BATTLE_REFRESH_MY_RANK_INFO);
  ANNOUNCED(int64_t, myAllianceScore, GuildEvents::ALLIANCE_BATTLE_REFRESH_MY_RANK_INFO);

  // ---- The day of the hegemony (GuildDataManager.calendar.cpp). After a merge of servers, and on one that opened at
  // the end of a week, the first one is on another day than the later ones.
  bool IsCombineServer() const;
  bool IsCombineServerFirstHegemony() const;  // is the first one after a merge still to come, or running?
  bool IsFirstHegemonyOver() const;
  bool IsDelayHegemony() const;
  int32_t GetHegemonyOpenWeekDay() const;
  int32_t hegemonyDailyId() const;  // its row of the calendar
  void UpdateDailyHegemony();       // tells the calendars of the day

 private:
  void onBagChanged(int32_t bagType);
  void selectBatchItem(int32_t cellIndex);
  void deselectBatchItem(int32_t cellIndex);
  void beginClearing() { clearDepot(true); }
  void endClearing() { clearDepot(false); }
  void clearDepot(bool isClearing);
  void forgetGuild();

  Listeners whileInWorld_;
  bool sawBossOpen_ = false, sawDefendOpen_ = false;
};

}  // namespace Modules::Data

using Modules::Data::GuildDataManager;
