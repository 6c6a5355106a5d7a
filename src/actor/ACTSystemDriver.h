#pragma once
#include "actor/ACTEventListener.h"

class ACTActor;
class ACTDoSkill;
class ACTObjectPool;
class ACTSystemActorManager;
class ACTSystemData;
struct ACTSerializableData;

// The actor system of the running game, on the node "ACTSystem": its records, its pool of effect objects and its living
// actors. The game gets its actors from GameObjectPoolManager or ACTSystemAdapter, which load the model first.
class ACTSystemDriver : public eng::Component {
  CLASS(ACTSystemDriver, eng::Component);
  // Starts the system with the game's asset loader. Actors can be made from the next frame on.
  static ACTSystemDriver* launch(const Ref<ACTSerializableData>& data);
  static Found<ACTSystemDriver> GetInstance();               // none before that
  static ACTSystemDriver& running() { return *s_instance; }  // throws before that

  STATIC_FIELD(int32_t, CurVisualQuality);  // 1 to 3; the budget of effects and the wings follow it
  STATIC_FIELD(Ref<ACTSystemActorManager>, actorManager);
  FIELD(0, bool, runtimeMode);
  FIELD(0, float, soundVolume, 1);  // of all actors
  FIELD(0, Ref<ACTSystemData>, SystemData);
  FIELD(0, Ref<ACTObjectPool>, ObjectPool);

  void RegisterUpdate(const ACTEventListener::VoidDelegate& callback);
  void UnregisterUpdate(const ACTEventListener::VoidDelegate& callback);

  // The actor data id names the model's ACTDataEquipment; the actor id, which is never given twice, a living actor.
  Found<ACTActor> CreateActor(eng::Node* model, int32_t actorDataID);
  void DestroyActor(int32_t actorID);
  void OnActorDestroy(int32_t actorID);
  Found<ACTActor> GetActor(int32_t actorID) const;
  Ref<ACTDoSkill> PlayAction(ACTActor* actor, int32_t skillID);

  void made() override;
  void start() override;

 private:
  STATIC_FIELD(Handle<ACTSystemDriver>, s_instance);
};
