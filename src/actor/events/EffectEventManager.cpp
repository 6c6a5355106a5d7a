/*
 * Fetches the effect events for the owner's vocation and gives them to the handler on its model.
 * OnActorLoaded needs an owner with an actor, so it must not be called after Release.
 */
#include "actor/events/EffectEventManager.h"

#include "actor/ACTActor.h"
#include "actor/events/ActorACTHandler.h"
#include "kernel/Method.h"
#include "tables/combat/role_helper.h"
#include "world/entities/EntityAvatar.h"

DESCRIBE(EffectEventManager)

EffectEventManager::EffectEventManager(EntityAvatar* owner) : _owner(owner) {}

void EffectEventManager::OnActorLoaded() {
  SCRIPTED(OnActorLoaded);
  const auto events = GameData::role_helper::GetEffectEvents(_owner->vocation);
  const auto handler = _owner->actor()->node().get<ActorACTHandler>();
  if (!handler || !events) return;
  // Without this, a model that already plays its set would get it twice.
  handler->StopEvents();
  handler->PlayEvents(events);
}

void EffectEventManager::Release() {
  SCRIPTED(Release);
  _owner = nullptr;
}
