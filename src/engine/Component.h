#pragma once
#include "engine/Routine.h"
#include "kernel/Callback.h"
#include "kernel/Type.h"

namespace eng {

class Node;
struct PointerEvent;

// A part of a node. Its hooks are plain virtual functions, called by the frame; what one of them throws is printed,
// and the frame goes on. Only hooks that a class overrides cost time.
class Component : public Object {
  CLASS(Component, Object);
  template<class T> static constexpr uint32_t traitsOf();

  Node& node() const { return *node_; }
  bool enabled() const { return enabled_; }
  void enabled(bool on);
  bool active() const { return live_; }  // enabled, on a node that is active in the tree

  virtual void wake() {}  // once, when the node is active for the first time
  virtual void enable() {}
  virtual void disable() {}
  virtual void start() {}  // once, before the first update
  virtual void fixed() {}
  virtual void update() {}
  virtual void late() {}
  virtual void destroy() {}  // of woken components, after disable; node, siblings and children still read normally
  virtual void pause(bool) {}
  virtual void focus(bool) {}
  virtual void quit() {}
  virtual void rectChanged() {}
  virtual void parentChanging() {}
  virtual void parentChanged() {}
  virtual void visible() {}
  virtual void invisible() {}
  // Once for each template, children before parents, before its first copy.
  virtual void onImport() {}

  // Routines run at once up to their first wait. They end with their work, when stopped, and when the node is switched
  // off or destroyed; however they end, their locals are destroyed.
  RoutineHandle run(Routine routine);
  void stop(const RoutineHandle& routine);
  void stopAll();

  // Calls a method of this component later, in real time, also while the node is inactive.
  template<class T> void repeat(void (T::*method)(), double first, double every) { schedule(call(method), first, every); }
  template<class T> void delay(void (T::*method)(), double after) { schedule(call(method), after, -1); }
  template<class T> void cancel(void (T::*method)()) { unschedule(call(method)); }

 private:
  friend class Copier;
  friend class Node;
  friend class Stage;
  template<class T> Callback<void()> call(void (T::*method)()) { return Callback<void()>::bind(static_cast<T*>(this), method); }
  void schedule(Callback<void()> call, double first, double every);
  void unschedule(const Callback<void()>& call);

  bool enabled_ = true, woken_ = false, live_ = false, started_ = false, ended_ = false, seen_ = false;
  Node* node_ = nullptr;
};

// Which hooks a class overrides.
enum Hook : uint32_t {
  kStart = 1, kFixed = 2, kUpdate = 4, kLate = 8, kVisible = 16, kPause = 32, kFocus = 64, kQuit = 128, kRect = 256
};
template<class T> constexpr uint32_t Component::traitsOf() {
  // An override that can't be looked at (private, or overloaded) counts as one.
#define OVERRIDDEN_(hook, bit, ...)                                                                  \
  ([] {                                                                                              \
    if constexpr (requires { &T::hook; }) return !std::is_same_v<decltype(&T::hook), void (Component::*)(__VA_ARGS__)>; \
    else return true;                                                                                \
  }() ? uint32_t(bit) : 0u)
  return OVERRIDDEN_(start, kStart) | OVERRIDDEN_(fixed, kFixed) | OVERRIDDEN_(update, kUpdate) |
         OVERRIDDEN_(late, kLate) | OVERRIDDEN_(visible, kVisible) | OVERRIDDEN_(pause, kPause, bool) |
         OVERRIDDEN_(focus, kFocus, bool) | OVERRIDDEN_(quit, kQuit) | OVERRIDDEN_(rectChanged, kRect);
#undef OVERRIDDEN_
}

}  // namespace eng
