#include "protocol/rankings.h"

DESCRIBE(PbRankAvatarInfo, PbRankInfo, PbRankInfoList, PbRankPlayerAttrInfo, PbFightRankItem, PbFightRankDatas)
