#pragma once
#include <atomic>
#include <deque>
#include <functional>
#include <memory>
#include <mutex>
#include <vector>

#include "engine/Options.h"

namespace eng {

// The running engine: it owns every service, node and asset, and runs the frames. Making one makes it the current one.
class Engine {
 public:
  explicit Engine(Options options = {});
  ~Engine();
  Engine(const Engine&) = delete;
  Engine& operator=(const Engine&) = delete;

  const Options options;

  // Where services take part in every frame, each in the order of joining: input and screen at its begin, contacts and
  // pointer events before the start hooks, tweens and animation after the routines, drawing after the late hooks.
  enum class Step { Begin, Contacts, BeforeStart, AfterRoutines, Draw };
  void join(Step step, std::function<void()> service) { steps_[int(step)].push_back(std::move(service)); }

  void run();                                 // frames until quit() was called
  void step(double dt = 1.0 / 30, int n = 1);  // n whole frames; a manual clock moves by dt before each
  void quit() { quitting_ = true; }           // takes effect at the end of the frame
  void stay() { quitting_ = false; }          // takes that back, within the same frame
  bool quitting() const { return quitting_; }
  bool ended() const { return ended_; }

 private:
  template<class T> friend T& single();
  template<class T> friend void renewSingle();
  struct Single {
    std::atomic<void*>* place;
    void (*drop)(void*);
  };
  void* makeSingle(std::atomic<void*>& place, void* (*make)(), void (*drop)(void*));
  void dropSingle(std::atomic<void*>& place);
  void frame();
  void callServices(Step step);
  void end();
  void sleepUntilNextFrame();

  std::deque<std::function<void()>> steps_[5];  // a service may bring in another while it runs
  std::vector<Single> singles_;  // in the order they were made
  std::recursive_mutex singlesLock_;  // making one may make others
  double nextFrame_ = 0;
  bool quitting_ = false, ended_ = false;
};

Engine& engine();    // the current one; throws when there is none
bool hasEngine();
inline void quit() { engine().quit(); }

// The one object of a class, made at first use by any thread, kept by the running engine and dropped with it in reverse
// order.
template<class T> std::atomic<void*>& singlePlace() {
  static constinit std::atomic<void*> place = nullptr;
  return place;
}
template<class T> T& single() {
  void* one = singlePlace<T>().load(std::memory_order_acquire);
  if (!one) [[unlikely]]
    one = engine().makeSingle(singlePlace<T>(), []() -> void* { return new T(); }, [](void* p) { delete static_cast<T*>(p); });
  return *static_cast<T*>(one);
}
// Drops it: the next use makes a new one.
template<class T> void renewSingle() {
  if (singlePlace<T>()) engine().dropSingle(singlePlace<T>());
}

}  // namespace eng
