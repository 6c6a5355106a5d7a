#pragma once
#include "events/EventDispatcher.h"
#include "net/entities/EntityPropertyManager.h"

// The listeners of a manager while the player is in the world, or of anything else that is no view: what was added is
// taken back by one call. A listener whose object has ended leaves by itself.
//   void GuildManager::OnEnterWorld() {
//     whileInWorld_.listen(GuildEvents::JOINED, bind(this, &GuildManager::onJoined));
//     whileInWorld_.watch(*PlayerAvatar::Player(), "alliance_state", bind(this, &GuildManager::onStateChanged));
//   }
//   void GuildManager::OnLeaveWorld() { whileInWorld_.clear(); }
class Listeners {
 public:
  Listeners() = default;
  Listeners(const Listeners&) = delete;

  template<class... A> void listen(const TessikEngine::Events::Event<A...>& event,
                                   const std::type_identity_t<TessikEngine::Events::Listener<A...>>& listener) {
    EventDispatcher::AddEventListener(event, listener);
    removals_.push_back([event, listener] { EventDispatcher::RemoveEventListener(event, listener); });
  }
  template<class... A> void listen(TessikEngine::Events::EventName event, const Callback<void(A...)>& listener) {
    EventDispatcher::AddEventListener(event, listener);
    removals_.push_back([name = std::string(event.text), listener] {
      EventDispatcher::RemoveEventListener(name, listener);
    });
  }
  // Runs whenever the server sets this property of the entity.
  void watch(const Entity& entity, const std::string& property, const Callback<void()>& listener) {
    EntityPropertyManager::Instance()->AddEventListener(&entity, property, listener);
    removals_.push_back([id = entity.id, property, listener] {
      EntityPropertyManager::Instance()->RemoveEventListener(id, property, listener);
    });
  }
  bool isEmpty() const { return removals_.empty(); }
  void clear() {
    for (const auto& remove : std::exchange(removals_, {})) remove();
  }

 private:
  std::vector<std::function<void()>> removals_;
};
