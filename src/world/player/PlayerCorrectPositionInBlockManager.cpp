/*
 * Watches whether the player's position is on a cell where he can't move, and sets his actor on a
 * free point when that lasts. Update runs the steps as a chain: wait for the interval, test the
 * cell, count, and move him at the fourth hit in a row.
 */
#include "world/player/PlayerCorrectPositionInBlockManager.h"

#include "actor/ACTActor.h"
#include "engine/time.h"
#include "world/ground/TessikSceneUtils.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(PlayerCorrectPositionInBlockManager)

PlayerCorrectPositionInBlockManager::PlayerCorrectPositionInBlockManager(PlayerAvatar* owner) : _owner(owner) {}

void PlayerCorrectPositionInBlockManager::Release() {
  SCRIPTED(Release);
  _owner = nullptr;
}
void PlayerCorrectPositionInBlockManager::Reset() {
  SCRIPTED(Reset);
  _inBlockCount = 0;
}

void PlayerCorrectPositionInBlockManager::Update() {
  SCRIPTED(Update);
  // The order matters: ShouldCheckInBlock stamps the time and InBlock counts, so the count grows
  // once per interval and not once per frame.
  if (_owner && _owner->actor() && ShouldCheckInBlock() && InBlock() && ShouldUpdatePosition()) UpdatePosition();
}

bool PlayerCorrectPositionInBlockManager::ShouldCheckInBlock() {
  SCRIPTED(ShouldCheckInBlock);
  // After a first hit at second 10, the next come at about 12, 14 and 16, and the last of them
  // moves him.
  const float interval = _inBlockCount == 0 ? CHECK_IN_BLOCK_INTERVAL_LOW : CHECK_IN_BLOCK_INTERVAL_HIGH;
  if (eng::frameRealTimeD() - _lastCheckInBlockTimeStamp < interval) return false;
  _lastCheckInBlockTimeStamp = eng::frameRealTimeD();
  return true;
}

bool PlayerCorrectPositionInBlockManager::InBlock() {
  SCRIPTED(InBlock);
  const Vec3 at = _owner->position();
  _inBlockCount = GameSceneManager::GetInstance()->CheckCurrPointIsCanMove(at.x, at.z, false) ? 0 : _inBlockCount + 1;
  return _inBlockCount > 0;
}

bool PlayerCorrectPositionInBlockManager::ShouldUpdatePosition() const {
  SCRIPTED(ShouldUpdatePosition);
  return _inBlockCount >= UPDATE_POSITION_IN_BLOCK_COUNT;
}

void PlayerCorrectPositionInBlockManager::UpdatePosition() {
  SCRIPTED(UpdatePosition);
  // Counting starts afresh even if no move follows, so the next try needs four new hits.
  Reset();
  if (!_owner->actor()) return;
  const Vec3 at = _owner->position();
  const Vec3 free = GameSceneManager::GetInstance()->CheckPointAroundCanMove(at.x, at.z, false, false);
  // A result of 0, 0 is taken as no free point.
  if (free.x == 0 && free.z == 0) return;
  const Vec3 destination(free.x, _owner->actor()->position().y, free.z);
  // He is moved just when a wall lies towards the free point, and he keeps his actor's height.
  if (CheckClientInBlock(destination)) _owner->actor()->position(destination);
}

bool PlayerCorrectPositionInBlockManager::CheckClientInBlock(Vec3 destination) const {
  SCRIPTED(CheckClientInBlock, destination);
  // The ray begins above him and rises steeply, because its direction is lifted, too.
  const Vec3 at = _owner->position(), lift(0, 5, 0);
  return TessikSceneUtils::IsHitWithDirection(at + lift, normalise(destination - at) + lift,
                                              at.distance(destination) + 2, "Wall");
}
