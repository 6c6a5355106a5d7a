#pragma once
#include "actor/pools/pools.h"
#include "core/Singleton.h"

// Keeps the models of actors, bullets and drops after use, for the next entity of the same kind. Requests are served
// one in a frame by each pool, unless an actor is wanted immediately; what can't be had is none. The spares are
// destroyed whenever a scene has been loaded. A loan (assets/Loan.h) makes the giving back automatic:
//   pools->CreateActorGameObject(id, model_.expect(bind(this, &Npc::onModel), [=](ACTActor* actor) {
//     pools->ReleaseActorGameObject(id, &actor->node(), true);
//   }), false, true);
class GameObjectPoolManager : public Object, public Singleton<GameObjectPoolManager> {
  CLASS(GameObjectPoolManager, Object);
  using OnActor = ActorPool::OnActor;
  using OnBullet = BulletPool::OnBullet;
  using OnDropItem = DropItemPool::OnDropItem;
  STATIC_FIELD(bool, Optimized, true);  // the root of the pools is made inactive
  FIELD(0, Handle<eng::Node>, _poolObj);
  FIELD(0, Ref<DropItemPool>, _dropItemPool);
  FIELD(0, Ref<BulletPool>, _bulletPool);
  FIELD(0, Ref<ActorPool>, _actorPool);
  static Found<GameObjectPoolManager> GetInstance();
  void made() override;
  void Clear();

  // A model that is destroyed, or is in its pool already, is ignored when it is given back.
  void CreateActorGameObject(int32_t actorId, const OnActor& callback, bool immediately, bool modelNormalQuality);
  void ReleaseActorGameObject(int32_t actorId, Handle<eng::Node> model, bool modelNormalQuality);
  void CreateBulletGameObject(int32_t typeId, const std::string& path,
                              const OnBullet& callback);  // an empty path: a bare node
  void ReleaseBulletGameObject(int32_t typeId, const std::string& path, Handle<eng::Node> model);
  void CreateDropItemGameObject(int32_t modelId, const OnDropItem& callback);
  void ReleaseDropItemGameObject(int32_t typeId, Handle<eng::Node> model);
};

// On the root of the pools.
class GameObjectPoolDriver : public eng::Component {
  CLASS(GameObjectPoolDriver, eng::Component);
  void made() override;
};
