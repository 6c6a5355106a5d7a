#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// What the client knows of the player's guild.
class GuildDataManager : public Object {
  CLASS(GuildDataManager, Object);
  FIELD(0, int32_t, allianceDifficultLevel);
  bool IsCombineServerFirstHegemony()
      const;  // is the first hegemony after a merge of servers still to come, or running?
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
};

}  // namespace Modules::Data

using Modules::Data::GuildDataManager;
