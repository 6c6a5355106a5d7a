/*
 * Keeps callbacks by entity id and property name, and runs them when a property is reported as
 * set. The list for a property is made for its first listener and stays, perhaps empty, until
 * OnDestroyEntity drops all lists of that entity. Adding, removing and triggering do nothing for a
 * null entity.
 */
#include "net/entities/EntityPropertyManager.h"

#include "kernel/Method.h"

DESCRIBE(TessikEngine::Mgrs::EntityPropertyManager)

namespace TessikEngine::Mgrs {

void EntityPropertyManager::AddEventListener(const Entity* entity, const std::string& propertyName,
                                             const Action& action) {
  SCRIPTED(AddEventListener, entity, propertyName, action);
  if (!entity) return;
  auto& listeners = _theRouter.getOrAdd(entity->id).getOrAdd(propertyName);
  // A property that nobody has watched yet comes out of getOrAdd with a null Ref, so its list has
  // to be made before the first use.
  if (!listeners) listeners = make<Listeners>(propertyName);
  listeners->AddAgain(action);
}

void EntityPropertyManager::RemoveEventListener(const Entity* entity, const std::string& propertyName,
                                                const Action& action) {
  SCRIPTED(RemoveEventListener, entity, propertyName, action);
  if (entity) RemoveEventListener(entity->id, propertyName, action);
}
void EntityPropertyManager::RemoveEventListener(uint32_t entityId, const std::string& propertyName,
                                                const Action& action) {
  SCRIPTED(RemoveEventListener, entityId, propertyName, action);
  if (auto listeners = find(entityId, propertyName)) listeners->RemoveEventListener(action);
}

void EntityPropertyManager::TriggerEvent(const Entity* entity, std::string_view propertyName) {
  SCRIPTED(TriggerEvent, entity, propertyName);
  // The local Ref holds the list while Invoke runs, so a listener that leads to OnDestroyEntity
  // doesn't pull it away.
  if (auto listeners = entity ? find(entity->id, propertyName) : nullptr) listeners->Invoke();
}

void EntityPropertyManager::OnDestroyEntity(const Entity* entity) {
  SCRIPTED(OnDestroyEntity, entity);
  auto ofEntity = _theRouter.tryGet(entity->id);
  if (!ofEntity) return;
  for (auto& [name, listeners] : *ofEntity) listeners->Clear();  // also for a walk that goes on
  _theRouter.remove(entity->id);
}

Ref<EntityPropertyManager::Listeners> EntityPropertyManager::find(uint32_t entityId, std::string_view propertyName) {
  auto ofEntity = _theRouter.tryGet(entityId);
  return ofEntity ? ofEntity->get(propertyName) : nullptr;
}

}  // namespace TessikEngine::Mgrs
