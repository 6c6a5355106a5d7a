#pragma once
#include "actor/loading/ACTActorLoader.h"
#include "actor/loading/ACTRuntimeLoader.h"

class ColliderDropItem;
class EntityCreature;
class EntityDropItem;
struct ACTDataActor;

// The game's door to the actor system. Models of creatures are better had from GameObjectPoolManager, which keeps
// spares.
class ACTSystemAdapter : public Object {
  CLASS(ACTSystemAdapter, Object);
  static Ref<ACTRuntimeLoader> GetRuntimeLoader();
  static Ref<ACTActorLoader> actorLoader();

  // The callback is told none when there is no such model.
  static void CreateActor(int32_t id, const ACTActorLoader::OnActor& cb, bool immediately, bool isNormalQuality,
                          bool isSelectRole);
  static std::string GetActorModelPath(int32_t id);  // to preload it; empty for an unknown id
  static Ref<EntityCreature> GetOwner(Handle<ACTActor> actor);
  static Ref<EntityDropItem> GetOwner(ColliderDropItem* drop);

  // Give the model the animations of its dress, for the world or for a panel, and then call back.
  static void SetActorCityState(Handle<ACTActor> actor, bool inCity, int32_t vocation, int32_t cloth_dress_id,
                                const Callback<void()>& callBack);
  static void SetUIActorController(Handle<ACTActor> actor, bool inCity, int32_t vocation, int32_t cloth_dress_id,
                                   const Callback<void()>& callBack);

 private:
  STATIC_FIELD(Ref<ACTActorLoader>, _actorLoader);
  STATIC_FIELD(Ref<ACTRuntimeLoader>, _loader);
};

class ACTDataActorExtension : public Object {
  CLASS(ACTDataActorExtension, Object);
  // The variant for this client's language, where there is one.
  static std::string GetModelAssetPath(const Ref<ACTDataActor>& actorData);
};
