/*
 * Gives scripts one untyped face for the typed events of widgets. ScriptedEventOf forwards each
 * call to the event it refers to, and for Invoke it goes through a Callback that takes a list of
 * Values. The event is a member of its widget in the intended use, so the widget is watched
 * through a Handle.
 */
#pragma once
#include "kernel/crossing.h"
#include "ui/kit/KComponentEvent.h"

// An event of a widget as the scripts see it: tabs.onSelectedIndexChanged:AddListener(function(tabs, index) ... end).
class ScriptedEvent : public Object {
  CLASS_AS("KComponentEvent", ScriptedEvent, Object);
  virtual void AddListener(const Ref<Callable>& listener) = 0;
  virtual void RemoveListener(const Ref<Callable>& listener) = 0;  // the same function that was added
  virtual void RemoveAllListeners() = 0;
  virtual void Invoke(const std::vector<Value>& arguments) = 0;
};

template<class... A> class ScriptedEventOf : public ScriptedEvent {
 public:
  ScriptedEventOf(Object& widget, KComponentEvent<A...>& event) : widget_(&widget), event_(event) {}
  void AddListener(const Ref<Callable>& listener) override { event().AddListener(listener); }
  void RemoveListener(const Ref<Callable>& listener) override { event().RemoveListener(listener); }
  void RemoveAllListeners() override { event().RemoveAllListeners(); }
  void Invoke(const std::vector<Value>& arguments) override {
    Callback<void(A...)>([this](A... values) { event().Invoke(values...); }).callWith(arguments);
  }

 private:
  KComponentEvent<A...>& event() const {
    // Every access passes here, so a script that kept the event longer than its widget gets an
    // error before the reference is used.
    if (!widget_) throwNullReference("the widget of this event has ended");
    return event_;
  }
  const Handle<Object> widget_;
  KComponentEvent<A...>& event_;
};
