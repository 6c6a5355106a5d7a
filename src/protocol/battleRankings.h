#pragma once
#include "kernel/wire/Message.h"

// One row of the guild boss ranking.
struct PbGBossRankInfo : Message {
  RECORD(PbGBossRankInfo);
  FIELD(1, uint32_t, ranking);
  FIELD(2, uint64_t, damage);
  FIELD(3, Bytes, name);
};

// The player's own place and damage with the top rows of the guild boss ranking.
struct PbGuildBossRankResp : Message {
  RECORD(PbGuildBossRankResp);
  FIELD(1, uint32_t, ranking);
  FIELD(2, uint64_t, damage);
  FIELD(3, std::vector<Ref<PbGBossRankInfo>>, others);
};

// The top rows of the guild boss ranking alone.
struct PbGuildBossRankTopInfosResp : Message {
  RECORD(PbGuildBossRankTopInfosResp);
  FIELD(1, std::vector<Ref<PbGBossRankInfo>>, others);
};

// The player's own place alone.
struct PbGuildBossSelfRankingResp : Message {
  RECORD(PbGuildBossSelfRankingResp);
  FIELD(1, uint32_t, ranking);
};

// The player's own damage alone.
struct PbGuildBossSelfDamageResp : Message {
  RECORD(PbGuildBossSelfDamageResp);
  FIELD(1, uint64_t, damage);
};

// One row of the guild hegemony ranking.
struct PbHegemonyRankInfo : Message {
  RECORD(PbHegemonyRankInfo);
  FIELD(1, uint32_t, ranking);
  FIELD(2, uint64_t, score);
  FIELD(3, Bytes, name);
};

// The player's score, the own guild's place and score, and the top guilds of the guild hegemony fight.
struct PbHegemonyRankResp : Message {
  RECORD(PbHegemonyRankResp);
  FIELD(1, uint32_t, score);
  FIELD(2, uint32_t, ranking);
  FIELD(3, uint64_t, alli_score);
  FIELD(4, std::vector<Ref<PbHegemonyRankInfo>>, others);
};

// The top guilds alone.
struct PbHegemonyTopRankInfo : Message {
  RECORD(PbHegemonyTopRankInfo);
  FIELD(1, std::vector<Ref<PbHegemonyRankInfo>>, others);
};

// The player's own score alone.
struct PbHegemonyScore : Message {
  RECORD(PbHegemonyScore);
  FIELD(1, uint64_t, score);
};

// The own guild's score and place alone.
struct PbHegemonyAllianceInfo : Message {
  RECORD(PbHegemonyAllianceInfo);
  FIELD(1, uint64_t, score);
  FIELD(2, uint32_t, ranking);
};

// One row of the personal score ranking.
struct PbDomainPerRankInfo : Message {
  RECORD(PbDomainPerRankInfo);
  FIELD(1, uint32_t, ranking);
  FIELD(2, uint64_t, damage);
  FIELD(3, Bytes, name);
  FIELD(4, uint32_t, domain_id);
};

// One row of the territory ranking.
struct PbDomainsRankInfo : Message {
  RECORD(PbDomainsRankInfo);
  FIELD(1, uint32_t, domain_index);
  FIELD(2, uint32_t, ranking);
  FIELD(3, uint64_t, damage);
};

// The whole domain hegemony ranking.
struct PbDomainhegeRankResp : Message {
  RECORD(PbDomainhegeRankResp);
  FIELD(1, uint32_t, ranking);
  FIELD(2, uint64_t, damage);
  FIELD(3, std::vector<Ref<PbDomainPerRankInfo>>, others);
  FIELD(4, std::vector<Ref<PbDomainsRankInfo>>, domain_rank);
};

// The player's own place and score alone.
struct PbDomainHegeSelfRankingResp : Message {
  RECORD(PbDomainHegeSelfRankingResp);
  FIELD(1, uint32_t, ranking);
  FIELD(2, uint64_t, damage);
};

// The top personal scores alone.
struct PbDomainhegeTopInfosResp : Message {
  RECORD(PbDomainhegeTopInfosResp);
  FIELD(1, std::vector<Ref<PbDomainPerRankInfo>>, others);
};

// The ranking of the territories alone.
struct PbDomainhegeRankTopInfosResp : Message {
  RECORD(PbDomainhegeRankTopInfosResp);
  FIELD(1, std::vector<Ref<PbDomainsRankInfo>>, domain_rank);
};

// One row of a cross-server boss damage ranking.
struct PbCrossDoBossHurt : Message {
  RECORD(PbCrossDoBossHurt);
  FIELD(1, uint32_t, ranking);
  FIELD(2, uint32_t, damage_per);
  FIELD(3, Bytes, name);
};

// The damage ranking of one boss in a cross-server territory map.
struct PbCrossDomainBossHurtResp : Message {
  RECORD(PbCrossDomainBossHurtResp);
  FIELD(1, uint32_t, boss_id);
  FIELD(2, std::vector<Ref<PbCrossDoBossHurt>>, rank);
};
