/*
 * Gives short access to the player's daily data by reference; the player data must exist before
 * the call.
 */
#pragma once
#include "features/daily/DailyActivityData.h"
#include "world/player/PlayerDataManager.h"

namespace ModuleDailyActivity {

inline DailyActivityData& dailyData() { return *PlayerDataManager::Instance()->DailyActivityData; }

}  // namespace ModuleDailyActivity
