#pragma once
#include "kernel/List.h"
#include "kernel/Type.h"
#include "protocol/battleRankings.h"

namespace Modules::Data {

// What the client knows of the player's guild.
class GuildDataManager : public Object {
  CLASS(GuildDataManager, Object);
  FIELD(0, int32_t, allianceDifficultLevel);
  bool IsCombineServerFirstHegemony()
      const;  // is the first hegemony after a merge of servers still to come, or running?
  FIELD(0, int32_t, hegemonyDailyId);
  bool IsDelayHegemony() const;             // does this week's take place on another weekday?
  int32_t GetHegemonyOpenWeekDay() const;  // that one; Monday 1 to Sunday 7
  FIELD(0, bool, isAllianceBossOpen);
  FIELD(0, bool, isAllianceDinnerOpen);
  FIELD(0, bool, isAllianceDefendOpen);
  FIELD(0, bool, isAllianceHegemonyOpen);
  FIELD(0, bool, isExistGuildBossItem);
  FIELD(0, bool, isShowHegemonyRewardNotDisTips);
  FIELD(0, bool, isShowOnekeyApllyTips);
  FIELD(0, bool, isCanGetSalary);
  FIELD(0, bool, isNewApplyMsg);
  FIELD(0, bool, isCanUpgradeSpell);
  FIELD(0, bool, showRankMsg);
  void ClearData();  // of the map that is left
  FIELD(0, int32_t, depotRewardExchangeScore);
  FIELD(0, int32_t, exchangeNum);
  void UpdateDailyHegemony();

  // The ranks in the fight against the guild's boss, and in the hegemony.
  FIELD(0, Ref<List<Ref<PbGBossRankInfo>>>, topBossRankInfo);
  FIELD(0, uint32_t, myRank);
  FIELD(0, int64_t, myDamage);
  FIELD(0, Ref<List<Ref<PbHegemonyRankInfo>>>, topAllianceBattleInfo);
  FIELD(0, uint32_t, myAllianceRank);
  FIELD(0, int64_t, myScore);
  FIELD(0, int64_t, myAllianceScore);
};

}  // namespace Modules::Data

using Modules::Data::GuildDataManager;
