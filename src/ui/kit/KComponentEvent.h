#pragma once
#include "kernel/Callback.h"
#include "kernel/List.h"

void warnOfSecondListener(const AnyCallback& listener, bool isPlainEvent);

// What a widget tells its views: tabs->onSelectedIndexChanged.AddListener(bind(this, &MallPanel::OnTab)). A listener
// that is there already is refused with a warning.
template<class... A> class KComponentEvent {
 public:
  using Listener = Callback<void(A...)>;
  void AddListener(const Listener& listener) {
    if (!listeners_.addOnce(listener)) warnOfSecondListener(listener, sizeof...(A) == 0);
  }
  void RemoveListener(const Listener& listener) { listeners_.remove(listener); }
  void RemoveAllListeners() { listeners_.clear(); }
  void Invoke(A... arguments) const { listeners_.run(arguments...); }

 private:
  CallbackList<A...> listeners_;
};

// For listeners in the scripts: the arguments come as one array.
using KComponentEventByLua = KComponentEvent<const Ref<List<Value>>&>;
