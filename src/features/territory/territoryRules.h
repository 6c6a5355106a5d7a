#pragma once
#include "features/boss/BossKind.h"
#include "kernel/List.h"
#include "protocol/bosses.h"

// What the territories of guilds and those of servers have in common.
namespace territories {

// Pairs of clock times: from, until. A pair may cross midnight; an odd last time is ignored.
bool isOpenNow(const Ref<List<int32_t>>& hours);

// Those of the servers' territories; the season has its own.
const BossKind& bossesOfServers();

// What a boss is; 0: the tables don't know it.
constexpr int32_t kGuard = 1, kElite = 2, kLord = 3;
int32_t typeOfBoss(const BossKind& kind, const PbBossInfo& boss);

// Numbers on the wire have no sign. What an int can't hold becomes the highest one.
int32_t toInt(uint32_t number);

}  // namespace territories
