/*
 * Declares the pools for actors, bullets and drops, which share the queues of SparePool and differ
 * in their keys, their loading and what they reset. The plain create methods queue a request,
 * while those ending in Immediately do the work and are what the queue runs later. Each made()
 * registers the pool's update, without which queued requests would not be served.
 */
#pragma once
#include "actor/pools/SparePool.h"
#include "kernel/List.h"

class ACTActor;

// The three pools behind GameObjectPoolManager, which tells how they are used.

class ActorPool : public SparePool {
  CLASS(ActorPool, SparePool);
  using OnActor = Callback<void(ACTActor*)>;
  FIELD(0, std::vector<int32_t>, dontClearWhenSwitchSceneList);  // the ids whose spares survive Clear; scripts fill it
  explicit ActorPool(eng::Node& root) : SparePool(root, "ActorPool") {}
  void made() override;
  void CreateActorGameObject(int32_t actorId, const OnActor& callback, bool immediately, bool modelNormalQuality);
  // Whether to wait in the queue is settled before this call; here the flag matters only when
  // there is no spare and the actor must be loaded.
  void CreateActorGameObjectImmediately(int32_t actorId, const OnActor& callback, bool immediately,
                                        bool modelNormalQuality);
  void ReleaseActorGameObject(int32_t actorId, Handle<eng::Node> model, bool modelNormalQuality);
  // Keeps the spares of the listed ids, where the base class destroys them all.
  void Clear() override;
};

class BulletPool : public SparePool {
  CLASS(BulletPool, SparePool);
  using OnBullet = Callback<void(eng::Node*)>;
  explicit BulletPool(eng::Node& root) : SparePool(root, "BulletPool") {}
  void made() override;
  void CreateBulletGameObject(int32_t typeId, const std::string& path, const OnBullet& callback);
  // Its key is the typeId with the path, so one type with two models has two queues of spares.
  void CreateBulletGameObjectImmediately(int32_t typeId, const std::string& path, const OnBullet& callback);
  void ReleaseBulletGameObject(int32_t typeId, const std::string& path, Handle<eng::Node> model);
};

class DropItemPool : public SparePool {
  CLASS(DropItemPool, SparePool);
  using OnDropItem = Callback<void(eng::Node*, int32_t modelId)>;
  explicit DropItemPool(eng::Node& root) : SparePool(root, "DropItemPool") {}
  void made() override;
  void CreateDropItemGameObject(int32_t modelId, const OnDropItem& callback);
  // The callback gets the modelId along with the model, even when the model is none, so one
  // callback can serve several requests.
  void CreateDropItemGameObjectImmediately(int32_t modelId, const OnDropItem& callback);
  void ReleaseDropItemGameObject(int32_t typeId, Handle<eng::Node> model);
  std::vector<std::string> GetResourcePaths(
      int32_t modelId) const;  // scripts may add a second one, which is hung on the first
};
