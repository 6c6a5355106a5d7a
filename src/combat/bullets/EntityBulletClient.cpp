/*
 * Runs each frame of a client bullet in a fixed order: move, find hits, cast skills, then pass the
 * results to trajectory, effects and end timer. The trajectory state is read once, at the start of
 * the frame, so a stop caused by the collisions shows only in the next one, which then starts the
 * timer that destroys the bullet.
 */
#include "combat/bullets/EntityBulletClient.h"

#include "combat/bullets/BulletData.h"
#include "combat/bullets/BulletSkillManager.h"
#include "combat/bullets/CollisionManager.h"
#include "combat/bullets/TrajectoryManager.h"
#include "core/time/TimerHeap.h"
#include "net/TessikWorld.h"

DESCRIBE(EntityBulletClient)

EntityBulletClient::EntityBulletClient() = default;
EntityBulletClient::~EntityBulletClient() = default;

void EntityBulletClient::CreateBulletManagers() {
  SCRIPTED(CreateBulletManagers);
  EntityBullet::CreateBulletManagers();
  _collisionManager = make<CollisionManager>(this);
  _skillManager = make<BulletSkillManager>(this);
}

void EntityBulletClient::ReleaseBulletManagers() {
  SCRIPTED(ReleaseBulletManagers);
  EntityBullet::ReleaseBulletManagers();
  if (_collisionManager) std::exchange(_collisionManager, nullptr)->Release();
  if (_skillManager) std::exchange(_skillManager, nullptr)->Release();
  _is_play_end_skill_already = is_play_collision_spell_already = false;
  // A pending timer must not fire after the release; the id goes back to 0 so that a later end can
  // start a new one.
  TimerHeap::DelTimer(std::exchange(endTimer_, 0));
}

void EntityBulletClient::ModifyBulletName() {
  SCRIPTED(ModifyBulletName);
  nameModel("BulletClient");
}

void EntityBulletClient::Update() {
  SCRIPTED(Update);
  const Ref<EntityBulletClient> kept = this;  // its own skill may end it
  _trajectoryState = _trajectoryManager->Update();
  if (data->hasMotion()) {
    _collisionState = _collisionManager->Update();
    PlaySkill();
  }
  // A skill may have taken the bullet out of the world, and with it the managers used below.
  if (!isInWorld) return;
  UpdateTrajectoryManager();
  UpdateEventManager();
  UpdateOnEnd();
}

void EntityBulletClient::PlaySkill() {
  SCRIPTED(PlaySkill);
  const Ref<BulletSkillManager> skills = _skillManager;
  // The hits are copied and cleared before the first cast, and the skill manager is held locally,
  // because a cast can release the managers in the middle of the loop.
  const std::vector<uint32_t> hit = _collisionManager->collisionEntities()->items;
  _collisionManager->ClearCollisionEntities();
  for (const uint32_t targetId : hit) skills->PlayCollisionSkill(targetId);
  if (_trajectoryState != BulletState::ENDED || is_play_collision_spell_already) return;
  if (!std::exchange(_is_play_end_skill_already, true)) skills->PlayEndSkill();
}

void EntityBulletClient::UpdateTrajectoryManager() {
  SCRIPTED(UpdateTrajectoryManager);
  if (_collisionState == BulletState::ENDED) _trajectoryManager->Stop();
}

void EntityBulletClient::UpdateEventManager() {
  SCRIPTED(UpdateEventManager);
  playEvents(_trajectoryState);
}

void EntityBulletClient::UpdateOnEnd() {
  SCRIPTED(UpdateOnEnd);
  // Ended frames repeat until the timer fires; a set id keeps them from starting another.
  if (_trajectoryState == BulletState::ENDED && endTimer_ == 0)
    endTimer_ = TimerHeap::AddTimer(100, 0, bind(this, &EntityBulletClient::DestroyBullet));
}

void EntityBulletClient::DestroyBullet() {
  SCRIPTED(DestroyBullet);
  TessikWorld::DestroyEntity(id);
}
