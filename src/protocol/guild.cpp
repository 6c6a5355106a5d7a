/*
 * Lists the guild messages of guild.h in one DESCRIBE, with element types such as
 * PbAllianceMemberData ahead of the lists that hold them; the item types they use are described in
 * items.cpp.
 */
#include "protocol/guild.h"

DESCRIBE(PbAllianceHomeData, PbAllianceMemberData, PbAllianceMembers, PbAllianceRankData, PbAllianceRankList,
         PbAllianceApplyState, PbAllianceApplyer, PbAllianceApplyerList, PbAllianceSetting, PbAlliancePkg,
         PbAllianceRecord, PbAlliancePkgRecords, PbAllianceSpells, PbAllianceBoss, PbAllianceDefendFight,
         PbAllianceLeader, PbDefendedItem, PbAllianceHegemony, PbDistributeItems, PbAllianceDifficult,
         PbAllianceTerritory, PbTerritoryDatas, PbInviteMessage, PbAllianceTitle)
