#pragma once
#include "net/entities/EntityMgr.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerDataManager.h"

// For tests and benchmarks, after their engine: the local player with the data of his features, and no world around
// him.
template<class Player = PlayerAvatar> Ref<Player> makeTestPlayer() {
  const auto player = make<Player>();
  player->vocation = 1;
  player->level(1);
  EntityMgr::Instance()->CurrentEntity(player);
  PlayerDataManager::Instance()->Register();
  return player;
}
