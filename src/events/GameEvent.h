#pragma once
#include <tuple>

#include "events/Event.h"
#include "kernel/List.h"

namespace TessikEngine::Events {

// The argument types of a record; there is one Signature for each list of types.
struct Signature {
  std::span<const std::string_view> types;
};
template<class... A> inline constexpr std::array<std::string_view, sizeof...(A)> typeNames{cppNameOf<A>()...};
template<class... A> inline constexpr Signature signatureOf{typeNames<A...>};

// What stands behind one event name: its listeners, oldest first, all with the same argument types.
class GameEventBase : public Object {
 public:
  GameEventBase(std::string_view type, const Signature& signature) : signature(signature), type_(type) {}
  EventName name() const { return type_; }
  virtual size_t GetListenerCount() const = 0;
  // Calls all listeners with loose values, converted to their types before the first call.
  virtual void InvokeObjects(std::span<const Value> values) = 0;

  const Signature& signature;

 protected:
  void warnOfDuplicate(const AnyCallback& listener) const;
  const std::string type_;
};

template<class... A> class GameEvent : public GameEventBase {
 public:
  explicit GameEvent(std::string_view type) : GameEventBase(type, signatureOf<A...>) {}

  void AddEventListener(const Listener<A...>& listener) {
    for (const Entry& entry : entries_)
      if (!entry.removed && entry.listener == listener) return warnOfDuplicate(listener);
    AddAgain(listener);
  }
  void AddAgain(const Listener<A...>& listener) {  // one that is there already is called twice
    tidy();
    entries_.push_back({listener});
  }
  void RemoveEventListener(const Listener<A...>& listener) {  // once
    auto isIt = [&](const Entry& entry) { return !entry.removed && entry.listener == listener; };
    auto entry = std::find_if(entries_.begin(), entries_.end(), isIt);
    if (entry != entries_.end()) entry->removed = true;
    tidy();
  }
  void Clear() {
    for (Entry& entry : entries_) entry.removed = true;
    tidy();
  }
  size_t GetListenerCount() const override {
    return std::count_if(entries_.begin(), entries_.end(), [](const Entry& entry) { return !entry.ended(); });
  }

  // Calls each present listener that is still registered at its turn, then those that came before the last of these
  // calls began. Places don't change during a walk: what is removed goes when the outermost one has ended. The list
  // itself may move, for a callback that has been called needs itself no more.
  template<class Call> void walk(Call call) {
    struct Walk {
      explicit Walk(GameEvent* event) : event(event) { event->walks_++; }
      ~Walk() {
        if (--event->walks_ == 0 && event->stale_) event->tidy();
      }
      Ref<GameEvent> event;  // it may lose its name meanwhile
    } walk(this);
    const size_t present = entries_.size();
    for (size_t i = 0, end = present; i < end; i++) {
      if (entries_[i].ended()) {
        stale_ = true;
        continue;
      }
      if (i < present) end = entries_.size();
      call(entries_[i].listener);
    }
  }
  void Invoke(Passed<A>... values) {
    walk([&](const Listener<A...>& listener) { listener(values...); });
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
  struct Entry {
    Listener<A...> listener;
    bool removed = false;
    bool ended() const { return removed || listener.dead(); }
  };
  template<class T> static T unbox(const Value& value) {
    if constexpr (std::is_enum_v<T>)
      return value.as<T>();  // a plain number is none
    else
      return value.to<T>();
  }
  void tidy() {
    stale_ = walks_ > 0;
    if (stale_) return;
    std::vector<Entry> ended;  // what they own may come back to this record when it goes
    auto kept = entries_.begin();
    for (Entry& entry : entries_) {
      if (entry.ended())
        ended.push_back(std::move(entry));
      else if (&*kept++ != &entry)
        kept[-1] = std::move(entry);
    }
    entries_.erase(kept, entries_.end());
  }

  std::vector<Entry> entries_;
  uint32_t walks_ = 0;
  bool stale_ = false;
};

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
