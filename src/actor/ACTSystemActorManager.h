#pragma once
#include "engine/Node.h"
#include "kernel/List.h"

class ACTActor;

// The living actors by actor id. One stays here until its model is really gone, at the end of the frame.
class ACTSystemActorManager : public Object {
  CLASS(ACTSystemActorManager, Object);
  using Actors = ById<Handle<ACTActor>>;
  FIELD(0, Ref<Actors>, actors);
  static int32_t CreateNewID();

  Found<ACTActor> CreateActor(eng::Node* model, int32_t actorDataID);
  void DestroyActor(int32_t actorID);
  void OnActorDestroy(int32_t actorID);
  Found<ACTActor> GetActor(int32_t actorID) const;
  void made() override;

 private:
  STATIC_FIELD(int32_t, s_curMaxID);
};
