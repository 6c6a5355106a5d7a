#include "events/EventDispatcher.h"

#include "kernel/Method.h"
#include "storage/SystemConfig.h"

namespace TessikEngine::Events {
DESCRIBE(EventDispatcher)

EventDispatcher::Bus::Bus() {
  runLua = SystemConfig::RunLua == "1" || SystemConfig::GetValueInCfg("runMode") == "1";
}

void EventDispatcher::MarkAsPermanent(const std::string& eventType) {
  SCRIPTED_STATIC(EventDispatcher, MarkAsPermanent, eventType);
  controller().MarkAsPermanent(eventType);
}
void EventDispatcher::Cleanup() {
  SCRIPTED_STATIC(EventDispatcher, Cleanup);
  controller().Cleanup();
}
bool EventDispatcher::ContainsEvent(const std::string& eventType) {
  SCRIPTED_STATIC(EventDispatcher, ContainsEvent, eventType);
  return controller().ContainsEvent(eventType);
}
void EventDispatcher::AddEventListenerByLua(const std::string& eventType, const Ref<Callable>& handler) {
  SCRIPTED_STATIC(EventDispatcher, AddEventListenerByLua, eventType, handler);
  controller().AddEventListenerForLua(eventType, handler);
}
void EventDispatcher::RemoveEventListenerByLua(const std::string& eventType, const Ref<Callable>& handler) {
  SCRIPTED_STATIC(EventDispatcher, RemoveEventListenerByLua, eventType, handler);
  controller().RemoveEventListenerForLua(eventType, handler);
}
void EventDispatcher::TriggerEventByLua(const std::string& eventType, const Ref<AnyList>& objs) {
  std::vector<Value> values(objs->size());
  for (size_t i = 0; i < values.size(); i++) values[i] = objs->at(i);
  controller().TriggerEventByLua(eventType, values);
}

// Of the typed operations, scripts use those without arguments.
static void addPlain(const std::string& eventType, const Ref<Callable>& handler) {
  EventDispatcher::AddEventListener(Event<>{eventType}, handler);
}
static void removePlain(const std::string& eventType, const Ref<Callable>& handler) {
  EventDispatcher::RemoveEventListener(Event<>{eventType}, handler);
}
static void triggerPlain(const std::string& eventType) { EventDispatcher::TriggerEvent(Event<>{eventType}); }
// A table of the scripts crosses as a vector.
static void triggerWith(const std::string& eventType, const std::vector<Value>& values) {
  EventDispatcher::TriggerEventByLua(eventType, make<List<Value>>(values));
}
OPEN_STATIC(EventDispatcher, TriggerEventByLua, &triggerWith);
OPEN_STATIC(EventDispatcher, AddEventListener, &addPlain);
OPEN_STATIC(EventDispatcher, RemoveEventListener, &removePlain);
OPEN_STATIC(EventDispatcher, TriggerEvent, &triggerPlain);

}  // namespace TessikEngine::Events
