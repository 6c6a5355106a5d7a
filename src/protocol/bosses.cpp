/*
 * Describes the messages for bosses, their drops and their killers.
 */
#include "protocol/bosses.h"

DESCRIBE(PbBossInfo, PbLawLevelNum, PbAllBossInfosResp, PbMapTypeBossResp, PbFreshBossResp, PbBossDropInfo,
         PbBossDropsResp, PbBossKillerInfo, PbBossKillerResp, PbWildBossIdsResp, PbWorldBossInfo)
