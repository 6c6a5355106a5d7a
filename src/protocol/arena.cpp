/*
 * Describes the arena messages and, after them, those of the escort.
 */
#include "protocol/arena.h"

DESCRIBE(PbArenaInfo, PbArenaInfoResp, PbArenaFreshResp, PbArenaItem, PbArenaChallengeResp, PbArenaBuyTimesResp,
         PbEscortBaseInfo, PbEscortProcessInfo, PbEscortAccomplishInfo)
