/*
 * Sets up the actor system and is the entry through which other code reaches its actors. launch
 * builds the node, with the pool made as the component is added and the records filled right
 * after. start then refreshes the records and makes the actor manager. Calls about actors are
 * passed on to that manager, while update callbacks go to a listener on the system's own node.
 */
#include "actor/ACTSystemDriver.h"

#include "actor/ACTActor.h"
#include "actor/ACTDriver.h"
#include "actor/ACTSystemActorManager.h"
#include "actor/data/ACTRunTimeData.h"
#include "actor/data/ACTSystemData.h"
#include "actor/events/ACTDoSkill.h"
#include "actor/loading/ACTObjectPool.h"
#include "actor/loading/ACTSystemAdapter.h"
#include "kernel/Method.h"

DESCRIBE(ACTSystemDriver)

ACTSystemDriver* ACTSystemDriver::launch(const Ref<ACTSerializableData>& data) {
  eng::Node* node = eng::create("ACTSystem");
  node->keep();
  node->add<ACTDriver>();
  auto* driver = node->add<ACTSystemDriver>();
  driver->runtimeMode = true;
  // The pool already exists here, because made() has run within add.
  driver->ObjectPool->SetAssetLoader(ACTSystemAdapter::GetRuntimeLoader());
  driver->SystemData = make<ACTSystemData>();
  driver->SystemData->InitBySerializableData(data);
  return driver;
}

void ACTSystemDriver::made() {
  s_instance = this;
  ObjectPool = make<ACTObjectPool>(node());
}

void ACTSystemDriver::start() {
  if (SystemData) SystemData->ReInit();
  // The manager is static, so a driver that starts later replaces the table of actors for
  // everyone.
  actorManager = make<ACTSystemActorManager>();
}

Found<ACTSystemDriver> ACTSystemDriver::GetInstance() {
  SCRIPTED_STATIC(ACTSystemDriver, GetInstance);
  return s_instance.get();
}

void ACTSystemDriver::RegisterUpdate(const ACTEventListener::VoidDelegate& callback) {
  SCRIPTED(RegisterUpdate, callback);
  ACTEventListener::Get(&node())->onUpdate.add(callback);
}

void ACTSystemDriver::UnregisterUpdate(const ACTEventListener::VoidDelegate& callback) {
  SCRIPTED(UnregisterUpdate, callback);
  // One registration is taken back per call, so a callback that was added twice needs two calls.
  ACTEventListener::Get(&node())->onUpdate.removeLast(callback);
}

Found<ACTActor> ACTSystemDriver::CreateActor(eng::Node* model, int32_t actorDataID) {
  SCRIPTED(CreateActor, model, actorDataID);
  return actorManager->CreateActor(model, actorDataID);
}

void ACTSystemDriver::DestroyActor(int32_t actorID) {
  SCRIPTED(DestroyActor, actorID);
  actorManager->DestroyActor(actorID);
}

void ACTSystemDriver::OnActorDestroy(int32_t actorID) {
  SCRIPTED(OnActorDestroy, actorID);
  // An actor may go while there is no manager yet; then there is no entry to remove.
  if (actorManager) actorManager->OnActorDestroy(actorID);
}

Found<ACTActor> ACTSystemDriver::GetActor(int32_t actorID) const {
  SCRIPTED(GetActor, actorID);
  // Before start has run this finds none instead of failing.
  return actorManager ? actorManager->GetActor(actorID) : nullptr;
}

Ref<ACTDoSkill> ACTSystemDriver::PlayAction(ACTActor* actor, int32_t skillID) {
  SCRIPTED(PlayAction, actor, skillID);
  // Each call makes a new ACTDoSkill from the skill's record, so two plays of one skill don't
  // share an object.
  return make<ACTDoSkill>(actor, ACTRunTimeData::GetSkillData(skillID));
}
