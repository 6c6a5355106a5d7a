/*
 * Carries a bullet from its entry into the world to its leaving. Entry loads its table row, builds
 * the managers and registers the frame update; entering space asks the pool for a model. The
 * bullet can be placed before that model comes, so the entity keeps position and rotation itself
 * and takeModel hands them over.
 */
#include "combat/bullets/EntityBullet.h"

#include "actor/effects/ForceShieldManager.h"
#include "actor/pools/GameObjectPoolManager.h"
#include "combat/bullets/BulletData.h"
#include "combat/bullets/BulletEventManager.h"
#include "combat/bullets/TrajectoryManager.h"
#include "combat/skills/CombatLogicObjectPool.h"
#include "core/Global.h"
#include "frame/updateDelegates.h"
#include "net/TessikWorld.h"
#include "world/entities/EntityCreature.h"

DESCRIBE(EntityBullet, EntityBulletServer)

EntityBullet::EntityBullet() = default;
EntityBullet::~EntityBullet() = default;

void EntityBullet::OnEnterWorld() {
  SCRIPTED(OnEnterWorld);
  Entity::OnEnterWorld();
  // Must come before the first update and OnEnterSpace, which read the row unchecked.
  data = CombatLogicObjectPool::GetBulletData(int32_t(bullet_cfg_id));
  CreateBulletManagers();
  TessikWorld::RegisterUpdate<EntityBulletUpdateDelegate>("EntityBullet.Update", bind(this, &EntityBullet::Update));
}

void EntityBullet::OnEnterSpace() {
  SCRIPTED(OnEnterSpace);
  Entity::OnEnterSpace();
  const auto kind = int32_t(bullet_cfg_id);
  const std::string path = data->visualFxPath;
  // Holds copies of kind and path instead of the bullet, so giving a model back needs nothing from
  // the entity.
  const auto giveBack = [kind, path](eng::Node* model) {
    GameObjectPoolManager::GetInstance()->ReleaseBulletGameObject(kind, path, model);
  };
  GameObjectPoolManager::GetInstance()->CreateBulletGameObject(
      kind, path, model_.expect(bind(this, &EntityBullet::takeModel), giveBack));
}

void EntityBullet::OnLeaveWorld() {
  SCRIPTED(OnLeaveWorld);
  // Updates end first, since they use the trajectory manager unchecked.
  TessikWorld::UnregisterUpdate("EntityBullet.Update", bind(this, &EntityBullet::Update));
  ReleaseBulletManagers();
  model_.clear();
  Entity::OnLeaveWorld();
}

void EntityBullet::CreateBulletManagers() {
  SCRIPTED(CreateBulletManagers);
  _trajectoryManager = make<TrajectoryManager>(this);
  _eventManager = make<BulletEventManager>(this);
  _forceShieldManager = make<ForceShieldManager>(this);
}

void EntityBullet::ReleaseBulletManagers() {
  SCRIPTED(ReleaseBulletManagers);
  // Each member is emptied before its manager is released, so a second call finds nothing left to
  // release.
  if (_trajectoryManager) std::exchange(_trajectoryManager, nullptr)->Release();
  if (_eventManager) std::exchange(_eventManager, nullptr)->Release();
  if (_forceShieldManager) std::exchange(_forceShieldManager, nullptr)->Release();
}

void EntityBullet::Update() { SCRIPTED(Update); }

void EntityBullet::playEvents(int32_t trajectoryState) const {
  const Ref<BulletEventManager> events = _eventManager;
  if (trajectoryState == BulletState::ENDED)
    events->Stop();
  else
    events->Update();
}

Ref<EntityCreature> EntityBullet::GetBulletOwner() const {
  SCRIPTED(GetBulletOwner);
  return EntityCreature::find(caster_id);
}

float EntityBullet::GetDuration() const {
  SCRIPTED(GetDuration);
  return data->duration;
}

float EntityBullet::age() const {
  const uint64_t now = Global::serverTimeStamp();
  // The times are unsigned, so a create_tick ahead of the clock would wrap to a huge age; it
  // counts as 0 instead. Made at 5000, a bullet is 0.25 seconds old at 5250.
  return now > create_tick ? float(now - create_tick) * 0.001f : 0;
}

// The origin of the world stands for "not placed yet".
void EntityBullet::UpdatePosition(float x, float y, float z) {
  SCRIPTED(UpdatePosition, x, y, z);
  const Vec3 before = position(), place(x, y, z);
  SetPosition(place);
  if (!model_) {
    // Without a model the last step gives the direction: from (1, 0, 2) to (1, 0, 5) it looks
    // along (0, 0, 3). The first placing and a standstill leave the rotation alone.
    if (before != Vec3() && before != place) rotation = lookRotation(place - before);
    return;
  }
  // A model still at the origin takes the entity's rotation, as it has no real step behind it yet.
  // Otherwise lookAt has to come before the move, or the model would look at its own place.
  if (model_->pos().same({}))
    model_->rot(rotation);
  else
    model_->lookAt(place);
  model_->pos(place);
  rotation = model_->rot();
}

// ---- its model

Found<eng::Node> EntityBullet::GetTransform() const {
  SCRIPTED(GetTransform);
  return model_.get();
}

void EntityBullet::takeModel(eng::Node* model) {
  if (!model) return;
  model->pos(position());
  model->rot(rotation);
  ModifyBulletName();
  OnModelLoaded();
}

void EntityBullet::OnModelLoaded() {
  SCRIPTED(OnModelLoaded);
  if (_forceShieldManager) _forceShieldManager->OnModelLoaded();
}

void EntityBullet::ModifyBulletName() { SCRIPTED(ModifyBulletName); }
void EntityBullet::nameModel(std::string_view kind) const {
  model_->name = fmt("{0} id-{1} ownerId-{2}", kind, id, caster_id);
}

// ---- the server's

void EntityBulletServer::Update() {
  SCRIPTED(Update);
  playEvents(_trajectoryManager->Update());
}

float EntityBulletServer::GetDuration() const {
  SCRIPTED(GetDuration);
  // TrajectoryManager ends a flight by time only for a duration above 0.
  return 0;
}

void EntityBulletServer::ModifyBulletName() {
  SCRIPTED(ModifyBulletName);
  nameModel("BulletServer");
}
