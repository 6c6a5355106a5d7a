/*
 * Keeps the state of a character switch in static fields and answers questions about it.
 * RefreshSwitchAvatar writes both switch fields together, and the queries only read them.
 */
#include "core/GameOfTheSeasonManager.h"

#include "kernel/Method.h"

DESCRIBE(GameOfTheSeasonManager)

void GameOfTheSeasonManager::RefreshSwitchAvatar(int32_t state, int32_t type) {
  SCRIPTED_STATIC(GameOfTheSeasonManager, RefreshSwitchAvatar, state, type);
  onSwitchAvatar = state;
  // State 100 clears the direction, so both direction queries answer false once the switch is
  // done.
  onSwitchType = state == 100 ? -1 : type;
}
bool GameOfTheSeasonManager::IsInSwitchAvatar() {
  SCRIPTED_STATIC(GameOfTheSeasonManager, IsInSwitchAvatar);
  return onSwitchAvatar == 0;
}
bool GameOfTheSeasonManager::IsInSyncSeasonOutForce() {
  SCRIPTED_STATIC(GameOfTheSeasonManager, IsInSyncSeasonOutForce);
  // State 0 counts here too; the initial -1 does not.
  return onSwitchAvatar >= 0 && onSwitchAvatar <= 50;
}
bool GameOfTheSeasonManager::IsInSeason() {
  SCRIPTED_STATIC(GameOfTheSeasonManager, IsInSeason);
  return ownerDbid > 0;
}
bool GameOfTheSeasonManager::IsSwitchingFromAvatarToSeasonAvatar() {
  SCRIPTED_STATIC(GameOfTheSeasonManager, IsSwitchingFromAvatarToSeasonAvatar);
  return onSwitchType == 0;
}
bool GameOfTheSeasonManager::IsSwitchingFromSeasonAvatarToAvatar() {
  SCRIPTED_STATIC(GameOfTheSeasonManager, IsSwitchingFromSeasonAvatarToAvatar);
  return onSwitchType == 1;
}
