/*
 * Describes the buff and combat attribute messages, entries before their lists.
 */
#include "protocol/buffs.h"

DESCRIBE(PbBuff, PbBuffList, PbCombatAttri, PbCombatAttriList)
