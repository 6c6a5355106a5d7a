#pragma once
#include "engine/Engine.h"
#include "events/EventController.h"

namespace TessikEngine::Events {

ENUM(EventOptimize, int32_t, No = 0, GCOptimize = 1);  // GCOptimize: leaves out the scripts, for frequent events

// The event bus: EventDispatcher::AddEventListener(LoginEvents::ENTER_GAME, bind(this, &LoginManager::OnEnterGame)).
// A listener is removed by an equal callback. Events are synchronous; an error in a listener reaches whoever fired.
class EventDispatcher : public Object {
  CLASS(EventDispatcher, Object);
  STATIC_FIELD(bool, runLua);  // do scripts hear what the client fires? Settled by the configuration at first use.

 private:
  struct Bus : EventController {
    Bus();
  };
  static EventController& controller() { return eng::single<Bus>(); }

  template<class... A> struct Trigger {
    static void fire(EventName eventType, Given<A>... values, EventOptimize noLua = EventOptimize::No) {
      EventController& bus = controller();
      if (runLua && noLua == EventOptimize::No)
        bus.TriggerEventForBoth<A...>(eventType, values...);
      else
        bus.TriggerEvent<A...>(eventType, values...);
    }
  };

 public:
  static void MarkAsPermanent(const std::string& eventType);
  static void Cleanup();
  static bool ContainsEvent(const std::string& eventType);
  static size_t listenerCount() { return controller().listenerCount(); }

  template<class... A> static void AddEventListener(const Event<A...>& eventType,
                                                    const std::type_identity_t<Listener<A...>>& handler,
                                                    EventOptimize = EventOptimize::No) {
    AddEventListener(eventType.name, signatureOf<A...>, handler);
  }
  template<class... A> static void RemoveEventListener(const Event<A...>& eventType,
                                                       const std::type_identity_t<Listener<A...>>& handler,
                                                       EventOptimize = EventOptimize::No) {
    RemoveEventListener(eventType.name, signatureOf<A...>, handler);
  }
  // The values may be followed by an EventOptimize.
  template<class... A, class... B>
  requires requires(const B&... values) { Trigger<A...>::fire("", values...); }
  static void TriggerEvent(const Event<A...>& eventType, const B&... values) {
    Trigger<A...>::fire(eventType.name, values...);
  }

  // The same for names without types: here the handler's and the values' own types count, exactly.
  template<class... A> static void AddEventListener(EventName eventType, const Callback<void(A...)>& handler) {
    AddEventListener(eventType, signatureOf<std::remove_cvref_t<A>...>, handler);
  }
  template<class... A> static void RemoveEventListener(EventName eventType, const Callback<void(A...)>& handler) {
    RemoveEventListener(eventType, signatureOf<std::remove_cvref_t<A>...>, handler);
  }
  template<class... B>
  requires(!std::is_same_v<B, EventOptimize> && ...) static void TriggerEvent(EventName eventType, const B&... values) {
    Trigger<Argument<B>...>::fire(eventType, values...);
  }

  // Firing as a function, for tables of answers: {ACTION_RAISE_REQ, &EventDispatcher::Fire<PetEvent::RAISED>}.
  template<const auto& event> static void Fire() { TriggerEvent(event); }

  // What they all come to: the handler is a callback with the types of the signature.
  static void AddEventListener(EventName eventType, const Signature& types, const AnyCallback& handler);
  static void RemoveEventListener(EventName eventType, const Signature& types, const AnyCallback& handler);

  // For scripts: their listeners get the arguments as one array, and what they fire reaches typed listeners only.
  static void AddEventListenerByLua(const std::string& eventType, const Ref<Callable>& handler);
  static void RemoveEventListenerByLua(const std::string& eventType, const Ref<Callable>& handler);
  static void TriggerEventByLua(const std::string& eventType, const Ref<AnyList>& objs);

 private:
  template<class T> static auto argument() {
    if constexpr (std::is_convertible_v<const T&, std::string_view>)
      return std::string();
    else if constexpr (!std::is_void_v<typename ObjectIn<T>::type>)
      return Ref<typename ObjectIn<T>::type>();
    else
      return T();
  }
  template<class T> using Argument = decltype(argument<T>());
};

}  // namespace TessikEngine::Events

using TessikEngine::Events::EventDispatcher;
using TessikEngine::Events::EventOptimize;
