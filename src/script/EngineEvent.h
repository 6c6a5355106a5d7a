#pragma once
#include "kernel/Callback.h"
#include "kernel/Type.h"

namespace script {

// The listeners of an engine event, for the scripts: button.clicked:add(function() ... end).
class EngineEvent : public Object {
  CLASS(EngineEvent, Object);
  virtual void add(const Ref<Callable>&) {}
  virtual bool remove(const Ref<Callable>&) { return false; }  // the same function that was added
};

template<class... A> class EngineEventOf : public EngineEvent {
 public:
  EngineEventOf(Object& owner, CallbackList<A...>& list) : owner_(&owner), list_(list) {}
  void add(const Ref<Callable>& listener) override { list().add(listener); }
  bool remove(const Ref<Callable>& listener) override {
    return list().remove(typename CallbackList<A...>::Entry(listener));
  }

 private:
  CallbackList<A...>& list() const {
    if (!owner_) throw NullReference("the owner of these listeners has ended");
    return list_;
  }
  const Handle<Object> owner_;
  CallbackList<A...>& list_;
};

}  // namespace script
