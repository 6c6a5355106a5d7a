/*
 * Serves models of actors, bullets and drops from the spares, and loads one when there is none.
 * Requests wait in the pool's queue until SparePool::Update runs them; only an immediate actor
 * request goes round it. Whether the asker is still there is tested when a request is run, before
 * a spare is taken. A release parks the model under the key by which creation looks for it, so
 * both must be given the same id and variant.
 */
#include "actor/pools/pools.h"

#include "actor/ACTSystemTools.h"
#include "actor/death/ActorDeathController.h"
#include "actor/events/ActorACTHandler.h"
#include "actor/loading/ACTSystemAdapter.h"
#include "assets/handOver.h"
#include "assets/ObjectPool.h"
#include "core/log/LoggerHelper.h"
#include "frame/updateDelegates.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "tables/item/item_helper.h"

DESCRIBE(ActorPool, BulletPool, DropItemPool)

static std::string qualityName(bool isNormal) { return isNormal ? "normal" : "low"; }

// An empty callback doesn't count as having stopped, so an actor request without one still goes
// ahead. Only a callback that was set and has since died cancels it.
static bool hasStoppedWaiting(const AnyCallback& callback) { return callback && callback.dead(); }

// ---- Actors

void ActorPool::made() { updateAs<ActorPoolUpdateDelegate>(); }

void ActorPool::CreateActorGameObject(int32_t actorId, const OnActor& callback, bool immediately,
                                      bool modelNormalQuality) {
  SCRIPTED(CreateActorGameObject, actorId, callback, immediately, modelNormalQuality);
  if (immediately) return CreateActorGameObjectImmediately(actorId, callback, true, modelNormalQuality);
  // The id and callback are copied, as the caller's references may be gone when the request runs.
  // The pool is held by a bare pointer and so must outlive its queue.
  serveLater([=, this] { CreateActorGameObjectImmediately(actorId, callback, false, modelNormalQuality); });
}

void ActorPool::CreateActorGameObjectImmediately(int32_t actorId, const OnActor& callback, bool immediately,
                                                 bool modelNormalQuality) {
  SCRIPTED(CreateActorGameObjectImmediately, actorId, callback, immediately, modelNormalQuality);
  // The asker may have died while the request waited. Leaving before takeSpare keeps the spare in
  // the pool.
  if (hasStoppedWaiting(callback)) return;
  eng::Node* model = takeSpare({actorId, qualityName(modelNormalQuality)});
  // The flag no longer concerns the queue here; it only tells the adapter which way to load. The
  // new actor goes from there to the callback and enters this pool when it is first released.
  if (!model) return ACTSystemAdapter::CreateActor(actorId, callback, immediately, modelNormalQuality, false);
  const Handle<ACTActor> actor = model->get<ACTActor>();
  model->active(true);  // that of a distant NPC was switched off
  // The last user may have scaled the model, so it gets the scale of its template again.
  model->localScale(actor->templateScale);
  actor->Reset();
  actor->SetLayer(ACTLayerUtils::Actor, false);
  // Undoes the switching off in ReleaseActorGameObject.
  actor->enabled(true);
  // An empty callback can get this far, so it isn't called directly.
  callback.callIfAlive(actor.get());
}

// Not every model has the part, so a missing one is passed over.
template<class Part> static void switchOffForThePool(eng::Node& model) {
  Part* part = model.get<Part>();
  if (!part) return;
  part->ClearData();
  part->enabled(false);
}

void ActorPool::ReleaseActorGameObject(int32_t actorId, Handle<eng::Node> model, bool modelNormalQuality) {
  SCRIPTED(ReleaseActorGameObject, actorId, model, modelNormalQuality);
  // Comes before the cleaning up, so a destroyed model isn't touched and one parked already isn't
  // released a second time.
  if (!mayPark(model)) return;
  // The model must carry an ACTActor, which is used below without a test.
  const Handle<ACTActor> actor = model->get<ACTActor>();
  // From here until a new owner is set, ACTSystemAdapter::GetOwner answers none for this actor.
  actor->owner(nullptr);
  switchOffForThePool<ActorDeathController>(*model);
  switchOffForThePool<ActorACTHandler>(*model);
  actor->Release();
  actor->enabled(false);
  park({actorId, qualityName(modelNormalQuality)}, *model);
}

void ActorPool::Clear() {
  SCRIPTED(Clear);
  // The list is read at each clearing, so a change to it counts from the next one. With 12 in it,
  // the spares of actor 12 stay in both qualities and those of other ids go.
  clearExcept(dontClearWhenSwitchSceneList);
}

// ---- Bullets

void BulletPool::made() {
  // This node is inactive whatever GameObjectPoolManager::Optimized says, and takeSpare unhooks a
  // bullet from it before lending.
  _poolObj->active(false);
  updateAs<BulletPoolUpdateDelegate>();
}

void BulletPool::CreateBulletGameObject(int32_t typeId, const std::string& path, const OnBullet& callback) {
  SCRIPTED(CreateBulletGameObject, typeId, path, callback);
  serveLater([=, this] { CreateBulletGameObjectImmediately(typeId, path, callback); });
}

void BulletPool::CreateBulletGameObjectImmediately(int32_t typeId, const std::string& path, const OnBullet& callback) {
  SCRIPTED(CreateBulletGameObjectImmediately, typeId, path, callback);
  if (callback.dead()) return;
  if (eng::Node* spare = takeSpare({typeId, path})) return callback(spare);
  // With no path there is nothing to load. The bare node can still be parked and lent again, under
  // its typeId and the empty path.
  if (path.empty()) return callback(eng::create("Bullet"));
  // Path and callback are copied, because the model may arrive after this call has ended. A failed
  // load is logged, and the none still goes to handOver.
  ObjectPool::Instance()->GetGameObjectAsync(path, [path, callback](eng::Node* model) {
    if (!model) LoggerHelper::Error(path + " load error! ");
    handOver(model, callback);
  });
}

void BulletPool::ReleaseBulletGameObject(int32_t typeId, const std::string& path, Handle<eng::Node> model) {
  SCRIPTED(ReleaseBulletGameObject, typeId, path, model);
  // Only the parent and the local position are reset, by park; anything else the last user changed
  // is still there for the next.
  if (mayPark(model)) park({typeId, path}, *model);
}

// ---- Drops and traps

void DropItemPool::made() {
  _poolObj->active(false);
  updateAs<DropItemPoolUpdateDelegate>();
}

void DropItemPool::CreateDropItemGameObject(int32_t modelId, const OnDropItem& callback) {
  SCRIPTED(CreateDropItemGameObject, modelId, callback);
  serveLater([=, this] { CreateDropItemGameObjectImmediately(modelId, callback); });
}

// Gives a list, so that a drop can be made of several parts. An id without a model path is logged
// and gives an empty list, which the caller must test before it takes the first entry.
std::vector<std::string> DropItemPool::GetResourcePaths(int32_t modelId) const {
  SCRIPTED(GetResourcePaths, modelId);
  const std::string path = GameData::item_helper::GetDropModelPath(modelId);
  if (!path.empty()) return {path};
  LoggerHelper::Error(fmt("item modelId {0} does not have a match modelPath", modelId));
  return {};
}

void DropItemPool::CreateDropItemGameObjectImmediately(int32_t modelId, const OnDropItem& callback) {
  SCRIPTED(CreateDropItemGameObjectImmediately, modelId, callback);
  if (callback.dead()) return;
  // Drops have no variants, so the second half of the key is empty here and in the release.
  if (eng::Node* spare = takeSpare({modelId, ""})) return callback(spare, modelId);
  const std::vector<std::string> paths = GetResourcePaths(modelId);
  // The asker is told none at once; going on would read paths[0] of an empty list.
  if (paths.empty()) return callback(nullptr, modelId);
  // The first part is the model and the rest are hung on it: from A and B, B goes below A and A is
  // handed over. If A failed to load, B is destroyed, as nobody would own it, and none is handed
  // over.
  const auto arrived = [path = paths[0], modelId, callback](const ObjectPool::Instances& parts) {
    eng::Node* model = parts[0].get();
    if (!model) LoggerHelper::Error(path + " load error! ");
    for (const Handle<eng::Node>& part : parts) {
      if (part && !model)
        eng::destroy(part.get());
      else if (part && part != model)
        part->parent(model, false);
    }
    handOver(model, callback, modelId);
  };
  ObjectPool::Instance()->GetGameObjectsAsync(paths, arrived);
}

void DropItemPool::ReleaseDropItemGameObject(int32_t typeId, Handle<eng::Node> model) {
  SCRIPTED(ReleaseDropItemGameObject, typeId, model);
  // The typeId must be the modelId used at creation, or the spare would be lent for another model.
  if (mayPark(model)) park({typeId, ""}, *model);
}
