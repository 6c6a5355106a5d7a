#pragma once
#include "events/GameEvent.h"

namespace TessikEngine::Events {

// Listeners of one name have the same argument types; so has everyone who fires it.
class EventException : public Error {
 public:
  using Error::Error;
};

// The working core of the event bus. One record for each name that somebody listens to, typed listeners and scripts
// apart.
class EventController {
 public:
  ~EventController();
  void MarkAsPermanent(EventName eventType) { m_permanentEvents.add(std::string(eventType.text)); }
  bool ContainsEvent(EventName eventType) const;
  size_t listenerCount() const;  // of all names
  void Cleanup();  // drops all typed listeners but those of permanent names

  // The handler is a callback with these types.
  void AddEventListener(EventName eventType, const Signature& types, const AnyCallback& handler);
  void RemoveEventListener(EventName eventType, const Signature& types, const AnyCallback& handler);
  template<class... A> void TriggerEvent(EventName eventType, Passed<A>... values) {
    if (GameEventBase* record = listenersTo(eventType, signatureOf<A...>))
      static_cast<GameEvent<A...>*>(record)->Invoke(values...);
  }
  // First the typed listeners, then the scripts.
  template<class... A> void TriggerEventForBoth(EventName eventType, Passed<A>... values) {
    TriggerEvent<A...>(eventType, values...);
    if (GameEvent_LuaVersion* record = scriptsListeningTo(eventType)) {
      const Value boxed[sizeof...(A) + 1]{Value(values)...};
      record->InvokeLua({boxed, sizeof...(A)});
    }
  }

  void AddEventListenerForLua(EventName eventType, const LuaEventDelegate& handler);
  void RemoveEventListenerForLua(EventName eventType, const LuaEventDelegate& handler);
  // Fired by a script: reaches the typed listeners only.
  void TriggerEventByLua(EventName eventType, std::span<const Value> values);

 private:
  static void refuseAbsent(const AnyCallback& handler);
  // None when nobody listens; throws when those who do have other types.
  Ref<GameEventBase> recordFor(EventName eventType, const Signature& wanted);
  GameEventBase* listenersTo(EventName eventType, const Signature& fired);  // the same for who fires it
  GameEvent_LuaVersion* scriptsListeningTo(EventName eventType);            // may be none
  void dropIfEmpty(EventName eventType, const GameEventBase& record);

  OrderedMap<EventName, Ref<GameEventBase>> m_theRouter;  // the keys lie in their records
  OrderedMap<EventName, Ref<GameEvent_LuaVersion>> m_theRouterForLua;
  OrderedSet<std::string> m_permanentEvents;
};

}  // namespace TessikEngine::Events
