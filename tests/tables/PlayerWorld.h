#pragma once
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "features/dungeon/CopyData.h"
#include "tables/RuleWorld.h"
#include "tests/shared/TestPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/scenes/GameSceneManager.h"

// The tables with the real local player and the data of his features.
struct PlayerWorld : RuleWorld {
  static void enterMap(int32_t map) { GameSceneManager::GetInstance()->curMapID(map); }
  static void setClock(int64_t seconds) { Global::serverTimeStamp(uint64_t(seconds) * 1000); }
  static bool logged(std::string_view part) {  // in the game's log, since the last time that this was asked
    LoggerHelper::Release();
    return said(part);
  }

  Ref<PlayerAvatar> hero = player;
  Ref<CopyData> dungeons = ofPlayer<CopyData>();
};
