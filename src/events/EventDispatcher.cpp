/*
 * Gives client code and scripts one shared bus and forwards their calls to its controller. Typed
 * calls arrive with a signature, while script listeners go to a router of their own. Scripts can
 * also use the typed operations for events without arguments, through the small functions at the
 * end.
 */
#include "events/EventDispatcher.h"

#include "kernel/Method.h"
#include "storage/SystemConfig.h"

namespace TessikEngine::Events {
DESCRIBE(EventDispatcher)

EventDispatcher::Bus::Bus() {
  // Either setting turns scripts on, and only the exact text "1" counts: "true" leaves them off.
  // Trigger::fire fetches the controller before it reads runLua, so the value is settled by then.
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
void EventDispatcher::AddEventListener(EventName eventType, const Signature& types, const AnyCallback& handler) {
  controller().AddEventListener(eventType, types, handler);
}
void EventDispatcher::RemoveEventListener(EventName eventType, const Signature& types, const AnyCallback& handler) {
  controller().RemoveEventListener(eventType, types, handler);
}
void EventDispatcher::AddEventListenerByLua(const std::string& eventType, const Ref<Callable>& handler) {
  SCRIPTED_STATIC(EventDispatcher, AddEventListenerByLua, eventType, handler);
  if (eventType.empty()) throw Error("a listener names no event: the constant of the event may be misspelt");
  controller().AddEventListenerForLua(eventType, handler);
}
void EventDispatcher::RemoveEventListenerByLua(const std::string& eventType, const Ref<Callable>& handler) {
  SCRIPTED_STATIC(EventDispatcher, RemoveEventListenerByLua, eventType, handler);
  // An unknown name needs no check here, as the controller ignores names without a record.
  controller().RemoveEventListenerForLua(eventType, handler);
}
void EventDispatcher::TriggerEventByLua(const std::string& eventType, const Ref<AnyList>& objs) {
  SCRIPTED_STATIC(EventDispatcher, TriggerEventByLua, eventType, objs);
  // The controller gets only a view of these values, so the vector has to live until all listeners
  // have returned.
  const auto values = Value(objs).to<std::vector<Value>>();
  controller().TriggerEventByLua(eventType, values);
}

// Of the typed operations, scripts use those without arguments.
static void addPlain(const std::string& eventType, const Ref<Callable>& handler) {
  // The listener joins the typed ones under an empty signature. For DRAMA_END this throws while
  // listeners with its number and string are registered, and the other way round.
  EventDispatcher::AddEventListener(Event<>{eventType}, handler);
}
static void removePlain(const std::string& eventType, const Ref<Callable>& handler) {
  EventDispatcher::RemoveEventListener(Event<>{eventType}, handler);
}
// Unlike TriggerEventByLua, this also reaches script listeners when runLua is set.
static void triggerPlain(const std::string& eventType) { EventDispatcher::TriggerEvent(Event<>{eventType}); }
// The typed operations are overloaded templates, so scripts are given these functions with fixed
// types instead.
OPEN_STATIC(EventDispatcher, AddEventListener, &addPlain);
OPEN_STATIC(EventDispatcher, RemoveEventListener, &removePlain);
OPEN_STATIC(EventDispatcher, TriggerEvent, &triggerPlain);

}  // namespace TessikEngine::Events
