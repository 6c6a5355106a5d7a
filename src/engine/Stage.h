#pragma once
#include <functional>
#include <map>

#include "engine/NodeIndex.h"

namespace eng {

// A group of root nodes that come and go together. The start scene stays for the whole run.
class Scene : public Object {
  CLASS(Scene, Object);
  std::string name;
  std::vector<Ref<Node>> roots;
};

// Runs the lives of nodes and components: who is woken, called and ended, and in which order.
class Stage {
 public:
  Stage();
  ~Stage();

  Scene& startScene() { return *scenes.front(); }
  std::vector<Ref<Scene>> scenes;

  // The steps of a frame.
  void callFixed() { callAll(fixed_, &Component::fixed, "fixed"); }
  void callStart();
  void callUpdate() { callAll(update_, &Component::update, "update"); }
  void callLate() { callAll(late_, &Component::late, "late"); }
  void callVisible();
  void callRepeats();
  void resumeRoutines(bool endOfFrame);
  void endDestroyed();
  void freeEnded();
  // Calls a hook of the application on every living component that overrides it.
  void tellAll(Hook hook, const char* name, const std::function<void(Component&)>& call);

  // Lives.
  void refresh(Node& node);             // after a change of activation or place: runs wake, enable and disable
  void refresh(Component& component);   // after a change of `enabled`
  void added(Component& component);
  void queueEnd(Node* node);
  void queueEnd(Component* component);
  void queueEnd(Object* asset);
  // Parents end before their children, so a `destroy` hook or an `onGone` notice can save a child by moving it away.
  void endNow(Node& node);
  void endNow(Component& component);
  void enter(Scene& scene, const Ref<Node>& root);  // a tree that hangs nowhere, or in another scene
  void unload(Scene& scene);

  RoutineHandle run(Component& host, Routine body);
  void stop(RunningRoutine& routine);
  void stopRoutines(Component& host);
  void schedule(Callback<void()> call, double first, double every);
  void unschedule(const AnyCallback& call);

  NodeIndex index;
  int64_t nextId = 1;
  // Changes when a component comes or goes that hears triggers or visibility: until then Node::hears answers the same.
  uint64_t hearers = 1;

 private:
  struct Repeat : Object {
    Callback<void()> call;  // empty once it is cancelled
    const Object* target;
    double next, every;
    uint64_t number;  // those that are due in one frame are called in the order of these
  };
  void callRepeat(Repeat& repeat, double now);
  void endRepeat(Repeat& repeat);
  void callAll(std::vector<Component*>& list, void (Component::*hook)(), const char* name);
  void gather(Node& node, std::vector<Ref<Component>>& into) const;
  void markActive(Node& node, bool on);
  void wakeAndEnable(const std::vector<Ref<Component>>& components);
  void disable(Component& component);
  void close(Component& component);
  void close(Node& node, std::vector<Ref<Node>>& closed);
  bool closeChildren(Node& node, std::vector<Ref<Node>>& closed);
  void forget(Component& component);
  void releaseEnded();
  bool advance(RunningRoutine& routine);
  static bool due(const RunningRoutine& routine, bool endOfFrame);

  std::vector<Component*> fixed_, update_, late_;  // in order of adding
  std::vector<Handle<Component>> starting_, unseen_;
  std::vector<Ref<RunningRoutine>> routines_;
  std::multimap<double, Ref<Repeat>> repeats_;  // by their next time
  std::unordered_multimap<const Object*, Ref<Repeat>> repeatsByTarget_;
  std::vector<Handle<Object>> ending_;
  std::vector<Ref<Object>> ended_;  // code may still run on them until the frame is over
  // Components that failed to wake, and views that ended before their node. Parts of it may have listeners of theirs, so
  // they stay until it ends.
  std::vector<Ref<Component>> outlasted_;
  uint64_t repeatNumber_ = 0;
};
Stage& stage();

void printHookError(const Component& component, const char* hook);
// Calls a hook; what it throws is printed, with the component's class and path.
template<class F> void guarded(const Component& component, const char* hook, F&& call) {
  try {
    call();
  } catch (...) {
    printHookError(component, hook);
  }
}
// The same for each component of a node, disabled ones too.
template<class F> void tellComponents(const Node& node, const char* hook, F&& call) {
  for (auto& component : std::vector(node.components()))
    if (!component->gone()) guarded(*component, hook, [&] { call(*component); });
}

}  // namespace eng
