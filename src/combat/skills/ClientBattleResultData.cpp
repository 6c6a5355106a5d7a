/*
 * Dispose has no work of its own, so the battle result's fields keep their values.
 */
#include "combat/skills/ClientBattleResultData.h"

#include "kernel/Method.h"

DESCRIBE(ClientBattleResultData)

void ClientBattleResultData::Dispose() { SCRIPTED(Dispose); }
