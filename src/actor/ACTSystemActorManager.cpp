/*
 * Makes actors on loaded models and finds them by id. CreateActor adds the component, numbers it
 * and enters it in the table. DestroyActor only has the node destroyed; the entry stays until
 * OnActorDestroy removes it, so GetActor can still find the actor in between.
 */
#include "actor/ACTSystemActorManager.h"

#include "actor/ACTActor.h"
#include "actor/ACTSystemTools.h"
#include "actor/data/ACTRunTimeData.h"
#include "kernel/Method.h"

DESCRIBE(ACTSystemActorManager)

void ACTSystemActorManager::made() { actors = make<Actors>(); }

int32_t ACTSystemActorManager::CreateNewID() {
  SCRIPTED_STATIC(ACTSystemActorManager, CreateNewID);
  return ++s_curMaxID;
}

Found<ACTActor> ACTSystemActorManager::CreateActor(eng::Node* model, int32_t actorDataID) {
  SCRIPTED(CreateActor, model, actorDataID);
  // This sets the layer of the model's own node, not that of its children.
  model->layer = ACTLayerUtils::Actor;
  auto* actor = model->add<ACTActor>();
  actor->ID = CreateNewID();
  actor->actorData = ACTRunTimeData::GetEquipmentData(actorDataID);
  // The id is the key of the table, so it must be assigned before this.
  actors->entries.add(actor->ID, actor);
  return actor;
}

void ACTSystemActorManager::DestroyActor(int32_t actorID) {
  SCRIPTED(DestroyActor, actorID);
  // An id that isn't in the table is ignored, so asking again for a removed actor does no harm.
  if (ACTActor* actor = GetActor(actorID)) eng::destroy(&actor->node());
}

void ACTSystemActorManager::OnActorDestroy(int32_t actorID) {
  SCRIPTED(OnActorDestroy, actorID);
  actors->entries.remove(actorID);
}

Found<ACTActor> ACTSystemActorManager::GetActor(int32_t actorID) const {
  SCRIPTED(GetActor, actorID);
  return actors->entries.get(actorID).get();
}
