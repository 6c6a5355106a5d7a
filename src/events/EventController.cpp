/*
 * Keeps one record of typed listeners and one of script listeners for each event name, and routes
 * adding, removing and firing to them. Adding creates a record on demand; removing the last
 * listener drops it. A typed record has a single signature, and a mismatch throws as long as live
 * listeners remain. Listeners may call back into the bus while they run or are released, so
 * records are held by reference across such steps.
 */
#include "events/EventController.h"

#include "engine/system/Console.h"
#include "kernel/format.h"

namespace TessikEngine::Events {
namespace {

// Says how two lists of argument types differ.
std::string difference(EventName eventType, const Signature& event, const Signature& action) {
  // Sizes are compared first, so that one index fits both lists below.
  if (event.types.size() != action.types.size())
    return fmt("{0},eventTypes.Length：{1}!= actionTypes.Length: {2}", eventType.text, event.types.size(),
               action.types.size());
  // The last pair is not compared, since the lists are known to differ: for (int, float) against
  // (int, bool), i stops at 1 and float and bool are reported.
  size_t i = 0;
  while (i + 1 < event.types.size() && event.types[i] == action.types[i]) i++;
  return fmt("{0},eventTypes[i] != actionTypes[i],{1},{2}", eventType.text, event.types[i], action.types[i]);
}

}  // namespace

EventController::~EventController() = default;

bool EventController::ContainsEvent(EventName eventType) const {
  auto record = m_theRouter.tryGet(eventType);
  // Typed listeners can end without being removed and leave an empty record behind, so the count
  // is asked as well; for scripts the record itself is enough.
  return (record && (*record)->GetListenerCount()) || m_theRouterForLua.has(eventType);
}

size_t EventController::listenerCount() const {
  size_t count = 0;
  for (const auto& [name, record] : m_theRouter) count += record->GetListenerCount();
  for (const auto& [name, record] : m_theRouterForLua) count += record->GetListenerCount();
  return count;
}

void EventController::Cleanup() {
  std::vector<Ref<GameEventBase>> dropped;  // what their listeners own may come back to the bus when it goes
  for (auto& [eventType, record] : m_theRouter)
    if (!m_permanentEvents.has(eventType.text)) {
      // Held before the removal, because the key is a view of text inside the record.
      dropped.push_back(record);
      m_theRouter.remove(eventType);
    }
}

void EventController::refuseAbsent(const AnyCallback& handler) {
  if (!handler) throw NullReference("an event listener is missing");
}

Ref<GameEventBase> EventController::recordFor(EventName eventType, const Signature& wanted) {
  auto found = m_theRouter.tryGet(eventType);
  if (!found) return nullptr;
  Ref<GameEventBase> record = *found;
  // Each list of types has one signature object, so comparing addresses is enough.
  if (&record->signature == &wanted) return record;
  if (!record->GetListenerCount()) {  // all its listeners have ended without leaving
    m_theRouter.remove(eventType);
    return nullptr;
  }
  // The log gets the details of the mismatch, as the exception carries only a fixed message.
  eng::error(difference(eventType, record->signature, wanted));
  throw EventException("添加事件处理函数的参数类型与现有事件处理函数类型不匹配");
}

GameEventBase* EventController::listenersTo(EventName eventType, const Signature& fired) {
  const auto found = m_theRouter.tryGet(eventType);
  if (!found) return nullptr;
  GameEventBase& record = **found;
  if (&record.signature == &fired) [[likely]]
    return &record;
  if (record.GetListenerCount()) throw EventException(difference(eventType, record.signature, fired));
  // Only ended listeners are left, so firing with other types is harmless. The stale record stays
  // until recordFor is asked for other types.
  return nullptr;
}

GameEvent_LuaVersion* EventController::scriptsListeningTo(EventName eventType) {
  const auto found = m_theRouterForLua.tryGet(eventType);
  return found ? found->get() : nullptr;
}

void EventController::dropIfEmpty(EventName eventType, const GameEventBase& record) {
  auto found = m_theRouter.tryGet(eventType);
  // Releasing a listener can run code that registers anew under this name, so the entry goes only
  // if it still holds the same record.
  if (found && found->get() == &record && !record.GetListenerCount()) m_theRouter.remove(eventType);
}

void EventController::AddEventListener(EventName eventType, const Signature& types, const AnyCallback& handler) {
  refuseAbsent(handler);
  Ref<GameEventBase> record = recordFor(eventType, types);
  if (!record) {
    record = types.newRecord(eventType.text);
    // The key is taken from the record, not from eventType, whose text belongs to the caller and
    // may be gone after the call.
    m_theRouter.set(record->name(), record);
  }
  record->AddEventListener(handler);
}

void EventController::RemoveEventListener(EventName eventType, const Signature& types, const AnyCallback& handler) {
  // Removing with the wrong types throws just as adding does; an unknown name is ignored.
  const Ref<GameEventBase> record = recordFor(eventType, types);
  if (!record) return;
  record->RemoveEventListener(handler);
  dropIfEmpty(eventType, *record);
}

void EventController::AddEventListenerForLua(EventName eventType, const LuaEventDelegate& handler) {
  refuseAbsent(handler);
  auto found = m_theRouterForLua.tryGet(eventType);
  // Script listeners all have one callback type, so there is no signature to compare.
  Ref<GameEvent_LuaVersion> record = found ? *found : make<GameEvent_LuaVersion>(eventType.text);
  if (!found) m_theRouterForLua.set(record->name(), record);
  record->AddEventListener(handler);
}

void EventController::RemoveEventListenerForLua(EventName eventType, const LuaEventDelegate& handler) {
  auto found = m_theRouterForLua.tryGet(eventType);
  if (!found) return;
  Ref<GameEvent_LuaVersion> record = *found;
  record->RemoveEventListener(handler);
  if (!record->GetListenerCount()) m_theRouterForLua.remove(eventType);
}

void EventController::TriggerEventByLua(EventName eventType, std::span<const Value> values) {
  // The extra reference keeps the record alive if a listener removes the last entry while it runs.
  if (auto found = m_theRouter.tryGet(eventType)) Ref(*found)->InvokeObjects(values);
}

}  // namespace TessikEngine::Events
