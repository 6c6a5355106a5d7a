/*
 * Plays a random idle action on the local player's model once he has stood ready and still for a
 * random time. Entering the world reads the waits and actions from a parameter and registers the
 * update; entering a space decides whether its map allows them. Each update then takes at most one
 * step: it breaks off an action, drops the deadline, sets one, or plays when it has passed.
 * Between updates, stretch_ and nextActionAt_ carry the state.
 */
#include "world/player/PlayerStandByManager.h"

#include "actor/ACTActor.h"
#include "actor/ACTActorController.h"
#include "actor/ACTAnimationController.h"
#include "core/random/TessikMathUtils.h"
#include "engine/time.h"
#include "frame/updateDelegates.h"
#include "net/TessikWorld.h"
#include "tables/instance/ChapterType.h"
#include "world/drama/DramaManager.h"
#include "world/player/parameterText.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(PlayerStandByManager)

static ACTActor& idlingModel() { return *PlayerAvatar::Player()->actor(); }

void PlayerStandByManager::OnPlayerEnterWorld() {
  SCRIPTED(OnPlayerEnterWorld);
  InitArgs();
  TessikWorld::RegisterUpdate<PlayerStandByManagerUpdateDelegate>("PlayerStandBy",
                                                                  bind(this, &PlayerStandByManager::OnUpdate));
}

void PlayerStandByManager::OnPlayerLeaveWorld() {
  SCRIPTED(OnPlayerLeaveWorld);
  TessikWorld::UnregisterUpdate("PlayerStandBy", bind(this, &PlayerStandByManager::OnUpdate));
}

void PlayerStandByManager::OnPlayerEnterSpace() {
  SCRIPTED(OnPlayerEnterSpace);
  // Decided once per space, so OnUpdate needs only the flag.
  _inStandByMap = InCity() || GameSceneManager::GetInstance()->curMapType() == GameData::ChapterType::Field;
}

void PlayerStandByManager::OnPlayerLeaveSpace() {
  SCRIPTED(OnPlayerLeaveSpace);
  _inStandByMap = false;
  stretch_ = 0;
  nextActionAt_.reset();
}

// The shortest wait, the longest, and then the actions.
void PlayerStandByManager::InitArgs() {
  SCRIPTED(InitArgs);
  constexpr int32_t kStandBy = 154;
  const auto values = split(parameterText(kStandBy), ",");
  _standByActionList.clear();
  // The list is already empty here, so a text that is too short leaves nothing to play.
  if (values.size() < 3) return;
  _minStandByDuration = parseOrZero<float>(values[0]);
  _maxStandByDuration = parseOrZero<float>(values[1]);
  // "5,10,21,22" gives waits of 5 to 10 seconds and the actions 21 and 22. An entry that is no
  // number is skipped.
  for (size_t i = 2; i < values.size(); i++)
    if (const auto action = tryParse<int32_t>(values[i])) _standByActionList.push_back(*action);
}

void PlayerStandByManager::OnUpdate() {
  SCRIPTED(OnUpdate);
  const auto player = PlayerAvatar::Player();
  // This has to come first: idlingModel(), which the calls below use, dereferences the player and
  // his actor unchecked.
  if (!_inStandByMap || !player || !player->actor() || player->actor()->isRiding()) return;
  if (isStretching() && ShouldInterruptStandByAction())
    StopStandByAction();
  else if (!CanPlayStandByAction())
    nextActionAt_.reset();
  else if (!nextActionAt_)
    startWaiting();
  else if (eng::realTimeD() >= *nextActionAt_)
    PlayStandByAction();
}

void PlayerStandByManager::startWaiting() { nextActionAt_ = eng::realTimeD() + GetRandomDuration(); }

void PlayerStandByManager::PlayStandByAction() {
  SCRIPTED(PlayStandByAction);
  // The deadline stays in the past then, so later updates end here too.
  if (_standByActionList.empty()) return;
  stretch_ = GetRandomStandByAction();
  idlingModel().animationController->PlayAction(stretch_);
  startWaiting();
}

// What he has done since, a dash that moves him, isn't broken off.
bool PlayerStandByManager::isStretching() const {
  // stretch_ keeps its value when an action runs out by itself, so it doesn't prove alone that the
  // action was his last.
  return stretch_ != 0 && idlingModel().animationController->LastAction == stretch_;
}

void PlayerStandByManager::StopStandByAction() {
  SCRIPTED(StopStandByAction);
  stretch_ = 0;
  idlingModel().animationController->ReturnReady();
  nextActionAt_.reset();
}

bool PlayerStandByManager::CanPlayStandByAction() const {
  SCRIPTED(CanPlayStandByAction);
  return IsReady() && !ShouldInterruptStandByAction();
}
bool PlayerStandByManager::ShouldInterruptStandByAction() const {
  SCRIPTED(ShouldInterruptStandByAction);
  return IsMoving() || DramaManager::GetInstance()->IsInViewingMode();
}
bool PlayerStandByManager::IsReady() const {
  SCRIPTED(IsReady);
  return idlingModel().animationController->IsInReady();
}
bool PlayerStandByManager::IsMoving() const {
  SCRIPTED(IsMoving);
  const Vec3 speed = idlingModel().actorController->horizontalSpeed();
  // Only the ground plane counts, and the slightest speed is moving.
  return speed.x != 0 || speed.z != 0;
}
bool PlayerStandByManager::InCity() const {
  SCRIPTED(InCity);
  return GameSceneManager::GetInstance()->curMapType() == 0;
}
float PlayerStandByManager::GetRandomDuration() const {
  SCRIPTED(GetRandomDuration);
  return TessikMathUtils::RandomFloat(_minStandByDuration, _maxStandByDuration);
}
int32_t PlayerStandByManager::GetRandomStandByAction() const {
  SCRIPTED(GetRandomStandByAction);
  if (_standByActionList.empty()) return 0;
  const int32_t action = _standByActionList.at(TessikMathUtils::Random(0, int32_t(_standByActionList.size())));
  // The list holds the city's numbers: 21 is played as 21 there, and as 21 - 9 = 12 in the field.
  return InCity() ? action : action - STAND_BY_ACTION_FIGHT_OFFSET;
}
