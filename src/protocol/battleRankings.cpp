/*
 * Describes the ranking messages of the guild boss, guild hegemony, domain hegemony and
 * cross-server boss fights, each row type before the messages that list it.
 */
#include "protocol/battleRankings.h"

DESCRIBE(PbGBossRankInfo, PbGuildBossRankResp, PbGuildBossRankTopInfosResp, PbGuildBossSelfRankingResp,
         PbGuildBossSelfDamageResp, PbHegemonyRankInfo, PbHegemonyRankResp, PbHegemonyTopRankInfo, PbHegemonyScore,
         PbHegemonyAllianceInfo, PbDomainPerRankInfo, PbDomainsRankInfo, PbDomainhegeRankResp,
         PbDomainHegeSelfRankingResp, PbDomainhegeTopInfosResp, PbDomainhegeRankTopInfosResp, PbCrossDoBossHurt,
         PbCrossDomainBossHurtResp)
