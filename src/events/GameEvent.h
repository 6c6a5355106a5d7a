#pragma once
#include <tuple>

#include "events/Event.h"
#include "kernel/List.h"

namespace TessikEngine::Events {

class GameEventBase;
template<class... A> Ref<GameEventBase> newRecord(std::string_view type);

// The argument types of a record; there is one Signature for each list of types.
struct Signature {
  std::span<const std::string_view> types;
  Ref<GameEventBase> (*newRecord)(std::string_view type);
};
template<class... A> inline constexpr std::array<std::string_view, sizeof...(A)> typeNames{cppNameOf<A>()...};
template<class... A> inline constexpr Signature signatureOf{typeNames<A...>, &newRecord<A...>};

// What stands behind one event name: its listeners, oldest first, all with the argument types of the signature.
class GameEventBase : public Object {
 public:
  GameEventBase(std::string_view type, const Signature& signature);
  ~GameEventBase();
  EventName name() const { return type_; }
  void AddEventListener(const AnyCallback& listener);  // unless it is there already
  void AddAgain(const AnyCallback& listener);          // one that is there already is called twice
  void RemoveEventListener(const AnyCallback& listener);  // once
  void Clear();
  size_t GetListenerCount() const;
  // Calls all listeners with loose values, converted to their types before the first call.
  virtual void InvokeObjects(std::span<const Value> values) = 0;

  const Signature& signature;

 protected:
  // Goes to each present listener that is still registered at its turn, then to those that came before the last of
  // these calls began. Places don't change during a walk: what is removed goes when the outermost one has ended. The
  // list itself may move, for a callback that has been called needs itself no more.
  class Walk {
   public:
    explicit Walk(GameEventBase* event);
    ~Walk();
    const AnyCallback* next() {  // none at the end
      while (at_ < end_) {
        const Entry& entry = event_->entries_[at_++];
        if (entry.ended()) {
          event_->stale_ = true;
          continue;
        }
        if (at_ <= present_) end_ = event_->entries_.size();
        return &entry.listener;
      }
      return nullptr;
    }

   private:
    const Ref<GameEventBase> event_;  // it may lose its name meanwhile
    const size_t present_;
    size_t at_ = 0, end_;
  };

 private:
  struct Entry {
    AnyCallback listener;
    bool removed = false;
    bool ended() const { return removed || listener.dead(); }
  };
  void tidy();

  const std::string type_;
  std::vector<Entry> entries_;
  uint32_t walks_ = 0;
  bool stale_ = false;
};

template<class... A> class GameEvent : public GameEventBase {
 public:
  explicit GameEvent(std::string_view type) : GameEventBase(type, signatureOf<A...>) {}

  void AddEventListener(const Listener<A...>& listener) { GameEventBase::AddEventListener(listener); }
  void AddAgain(const Listener<A...>& listener) { GameEventBase::AddAgain(listener); }
  void RemoveEventListener(const Listener<A...>& listener) { GameEventBase::RemoveEventListener(listener); }
  void Invoke(Passed<A>... values) {
    Walk walk(this);
    while (const AnyCallback* listener = walk.next()) Listener<A...>::invoke(*listener, values...);
  }
  void InvokeObjects(std::span<const Value> values) override {
    if (!GetListenerCount()) return;
    if (values.size() < sizeof...(A)) throwIndexError(values.size(), values.size());
    [&]<size_t... I>(std::index_sequence<I...>) {
      const std::tuple<A...> converted{unbox<A>(values[I])...};
      Invoke(std::get<I>(converted)...);
    }
    (std::index_sequence_for<A...>());
  }

 private:
  template<class T> static T unbox(const Value& value) {
    if constexpr (std::is_enum_v<T>)
      return value.as<T>();  // a plain number is none
    else
      return value.to<T>();
  }
};

template<class... A> Ref<GameEventBase> newRecord(std::string_view type) { return make<GameEvent<A...>>(type); }

// A script function that listens gets the arguments as one array.
using LuaEventDelegate = Listener<Ref<List<Value>>>;

class GameEvent_LuaVersion : public GameEvent<Ref<List<Value>>> {
 public:
  CLASS(GameEvent_LuaVersion, Object);
  using GameEvent::GameEvent;
  void InvokeLua();
  // Every listener gets an array of its own.
  void InvokeLua(std::span<const Value> values);
};

}  // namespace TessikEngine::Events
