/*
 * Reads the value from the player's script table, and gives 0 when that throws an Error.
 */
#include "world/player/fightForce.h"

#include "script/ScriptTable.h"
#include "world/player/PlayerAvatar.h"

uint64_t playersFightForce() {
  try {
    return PlayerAvatar::Player()->luaScritp->get<uint64_t>("fight_force_client");
  } catch (const Error&) {
    return 0;
  }
}
