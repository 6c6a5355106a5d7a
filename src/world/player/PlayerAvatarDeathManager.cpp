/*
 * Keeps one end time for each death and tells whether more than four are still running. OnDeath
 * adds one, and Update, which runs by the frame from made to Release, drops those that have
 * passed.
 */
#include "world/player/PlayerAvatarDeathManager.h"

#include "engine/time.h"
#include "frame/updateDelegates.h"
#include "kernel/Method.h"
#include "net/TessikWorld.h"
#include "tables/system/global_params_helper.h"
#include "world/entities/EntityAvatar.h"

DESCRIBE(PlayerAvatarDeathManager)

PlayerAvatarDeathManager::PlayerAvatarDeathManager(EntityAvatar* owner) : _owner(owner) {}

void PlayerAvatarDeathManager::made() {
  TessikWorld::RegisterUpdate<PlayerAvatarDeathManagerUpdateDelegate>("MoveManager.Update",
                                                                      bind(this, &PlayerAvatarDeathManager::Update));
}

void PlayerAvatarDeathManager::Release() {
  SCRIPTED(Release);
  TessikWorld::UnregisterUpdate("MoveManager.Update", bind(this, &PlayerAvatarDeathManager::Update));
}

void PlayerAvatarDeathManager::OnDeath() {
  SCRIPTED(OnDeath);
  lastOnDeathTime = eng::frameRealTime();
  _endTimeList.push_back(eng::frameRealTimeD() + GameData::global_params_helper::GetDeadBuffTime());
  Update();
}

void PlayerAvatarDeathManager::Update() {
  SCRIPTED(Update);
  std::erase_if(_endTimeList, [](double end) { return end < eng::frameRealTimeD(); });
}

bool PlayerAvatarDeathManager::NeedShowCd() const {
  SCRIPTED(NeedShowCd);
  // Reads the count as Update left it. If a death counted for 60 seconds, deaths at 0, 10, 20, 30
  // and 40 would make five entries, so this holds from 40 until just after 60.
  return _endTimeList.size() > 4;
}
