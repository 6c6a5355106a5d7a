#pragma once
#include "core/Singleton.h"
#include "events/GameEvent.h"
#include "net/entities/Entity.h"

namespace TessikEngine::Mgrs {

using RPC::Entity;

// Tells who watches a property of one entity that the server has set it. Listeners go with their entity; one that is
// added twice is called twice.
class EntityPropertyManager : public Object, public Singleton<EntityPropertyManager> {
 public:
  CLASS(EntityPropertyManager, Object);
  using Action = Callback<void()>;
  void AddEventListener(const Entity* entity, const std::string& propertyName, const Action& action);
  void RemoveEventListener(const Entity* entity, const std::string& propertyName, const Action& action);
  void RemoveEventListener(uint32_t entityId, const std::string& propertyName, const Action& action);
  void TriggerEvent(const Entity* entity, std::string_view propertyName);
  void OnDestroyEntity(const Entity* entity);

 private:
  using Listeners = Events::GameEvent<>;
  Ref<Listeners> find(uint32_t entityId, std::string_view propertyName);
  OrderedMap<uint32_t, OrderedMap<std::string, Ref<Listeners>>> _theRouter;  // by entity and property
};

}  // namespace TessikEngine::Mgrs

using TessikEngine::Mgrs::EntityPropertyManager;
