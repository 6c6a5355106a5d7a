/*
 * Builds the three model pools below one root node and passes each request or return to the pool
 * of its kind. The driver component on the root listens for loaded scenes and has the manager
 * clear the pools. The manager holds no models itself; spares and waiting requests live in the
 * pools.
 */
#include "actor/pools/GameObjectPoolManager.h"

#include "actor/ACTActor.h"
#include "developer/inspectors/attach.h"
#include "engine/Scenes.h"
#include "kernel/Method.h"

DESCRIBE(GameObjectPoolManager, GameObjectPoolDriver)

void GameObjectPoolDriver::made() {
  // The handler captures nothing and looks the manager up when a scene has loaded, so it doesn't
  // hold on to this component.
  eng::scenes().loaded.addOnce([](eng::Scene*, eng::SceneMode) { GameObjectPoolManager::GetInstance()->Clear(); });
}

Found<GameObjectPoolManager> GameObjectPoolManager::GetInstance() {
  SCRIPTED_STATIC(GameObjectPoolManager, GetInstance);
  return Instance();
}

void GameObjectPoolManager::made() {
  // The root has to exist before the pools, as each of them hangs its own node below it when
  // constructed.
  _poolObj = eng::create("GameObjectPool");
  _poolObj->add<GameObjectPoolDriver>();
  _poolObj->keep();
  _dropItemPool = make<DropItemPool>(*_poolObj);
  _bulletPool = make<BulletPool>(*_poolObj);
  _actorPool = make<ActorPool>(*_poolObj);
  _poolObj->active(!Optimized);
}

void GameObjectPoolManager::Clear() {
  SCRIPTED(Clear);
  _dropItemPool->Clear();
  // Unlike the other two, this pool may keep some spares: those of the ids in its
  // dontClearWhenSwitchSceneList.
  _actorPool->Clear();
  _bulletPool->Clear();
}

void GameObjectPoolManager::CreateActorGameObject(int32_t actorId, const OnActor& callback, bool immediately,
                                                  bool modelNormalQuality) {
  SCRIPTED(CreateActorGameObject, actorId, callback, immediately, modelNormalQuality);
  _actorPool->CreateActorGameObject(actorId, callback, immediately, modelNormalQuality);
}

// The id and the quality flag must be those the model was created with, since together they choose
// the queue it is parked in. A low model returned as normal would later be lent as a normal one.
void GameObjectPoolManager::ReleaseActorGameObject(int32_t actorId, Handle<eng::Node> model, bool modelNormalQuality) {
  SCRIPTED(ReleaseActorGameObject, actorId, model, modelNormalQuality);
  // The inspectors need a live node, so this test comes before the pool makes its own.
  if (model) detachInspectors(*model);
  _actorPool->ReleaseActorGameObject(actorId, model, modelNormalQuality);
}

void GameObjectPoolManager::CreateBulletGameObject(int32_t typeId, const std::string& path, const OnBullet& callback) {
  SCRIPTED(CreateBulletGameObject, typeId, path, callback);
  _bulletPool->CreateBulletGameObject(typeId, path, callback);
}

// Give the same typeId and path as at creation: type 7 with "a" and type 7 with "b" have separate
// spares.
void GameObjectPoolManager::ReleaseBulletGameObject(int32_t typeId, const std::string& path, Handle<eng::Node> model) {
  SCRIPTED(ReleaseBulletGameObject, typeId, path, model);
  _bulletPool->ReleaseBulletGameObject(typeId, path, model);
}

void GameObjectPoolManager::CreateDropItemGameObject(int32_t modelId, const OnDropItem& callback) {
  SCRIPTED(CreateDropItemGameObject, modelId, callback);
  _dropItemPool->CreateDropItemGameObject(modelId, callback);
}

// The typeId is the key of the spares here, so it must be the modelId that was given at creation.
void GameObjectPoolManager::ReleaseDropItemGameObject(int32_t typeId, Handle<eng::Node> model) {
  SCRIPTED(ReleaseDropItemGameObject, typeId, model);
  _dropItemPool->ReleaseDropItemGameObject(typeId, model);
}
