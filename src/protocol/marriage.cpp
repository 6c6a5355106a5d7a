/*
 * Lists the wedding, couple, baby and heart-lock messages in one DESCRIBE.
 */
#include "protocol/marriage.h"

DESCRIBE(PbGuestInfo, PbGuestList, PbProposerInfo, PbMarriageInfo, PbWeddingInfo, PbMarriageTitles, PbBabyData,
         PbBabyInfo, PbHeartLockData)
