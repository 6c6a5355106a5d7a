#pragma once
#include "kernel/Type.h"

// In a season the player plays a second character; the server switches between the two.
class GameOfTheSeasonManager : public Object {
  CLASS(GameOfTheSeasonManager, Object);
  STATIC_FIELD(int64_t, ownerDbid);  // of the regular character while the other one plays, else 0; set by scripts
  STATIC_FIELD(int64_t, demonDbid);  // of the season's character; set by scripts
  STATIC_FIELD(int32_t, onSwitchAvatar, -1);  // 0: a switch runs; to 50: its changes arrive; 100: done
  STATIC_FIELD(int32_t, onSwitchType, -1);    // 0: to the season's character, 1: back, -1: none

  static void RefreshSwitchAvatar(int32_t state, int32_t type);
  static bool IsInSwitchAvatar();
  static bool IsInSyncSeasonOutForce();
  static bool IsInSeason();
  static bool IsSwitchingFromAvatarToSeasonAvatar();
  static bool IsSwitchingFromSeasonAvatarToAvatar();
};

struct SeasonEvent {
  static constexpr const char* SEASON_STATE_CHANGE = "SEASON_STATE_CHANGE";
  static constexpr const char* SwitchFinishEvents = "SwitchFinishEvents";
  static constexpr const char* SwitchBeginEvents = "SeasonEvent_SwitchBeginEvents";
};
