/*
 * Takes nodes and components through waking, enabling, the hooks of each frame, routines, repeated
 * calls and their end. A change of activation goes through refresh, which marks the tree, gathers
 * its components and wakes, enables or disables them; waking also files a component in the hook
 * lists that callAll walks. Ending goes in stages: queueEnd keeps handles, endDestroyed hands them
 * to endNow, forget puts the remains into ended_, and freeEnded lets go of them once the hook
 * lists no longer point there. Hooks may change the tree while it is being walked, so loops that
 * run them work on copies, swapped-out lists or fixed ends, and flags are tested again after hooks
 * have run.
 */
#include "engine/Stage.h"

#include "engine/ChildOf.h"
#include "engine/Engine.h"
#include "engine/hookOrder.h"
#include "engine/Op.h"
#include "engine/system/Console.h"
#include "engine/time.h"
#include "engine/world/Renderer.h"
#include "kernel/Error.h"

namespace eng {

Stage& stage() { return single<Stage>(); }

// startScene() returns the first entry without a test, so a scene has to be there from the
// beginning.
Stage::Stage() {
  scenes.push_back(make<Scene>());
  scenes[0]->name = "start";
}

// Whatever ended since the last freeEnded still has its links between nodes and components; they
// are cut here too.
Stage::~Stage() { releaseEnded(); }

void printHookError(const Component& component, const char* hook) {
  printCurrentError(std::string(component.type().name) + "." + hook + " of " + component.node().path());
}

// Activation. Children come before their parents, siblings and components in order: first all wake, then all enable.
void Stage::gather(Node& node, std::vector<Ref<Component>>& into) const {
  // For a root with the children A and B, where A has a child C, the order is C, A, B, root. The
  // list holds references, so hooks that run over it can't free what is still to come.
  for (auto& child : node.children_) gather(*child, into);
  into.insert(into.end(), node.components_.begin(), node.components_.end());
}

void Stage::markActive(Node& node, bool on) {
  on = on && node.active_;
  // A node that keeps its state ends the descent: the nodes below depend only on it and on their
  // own flags, so they are right already.
  if (node.activeInTree_ == on) return;
  node.activeInTree_ = on;
  if (on) node.activeSince_ = lookingTimeD();
  index.note(node);
  for (auto& child : node.children_) markActive(*child, on);
}

void Stage::refresh(Node& node) {
  // A root counts as in the tree when it belongs to a scene, a child when its parent is active and
  // not closed. So nothing hung below a closing node gets activated.
  bool inTree = node.parent_ ? node.parent_->activeInTree_ && !node.parent_->closed_ : node.scene_ != nullptr;
  if (node.activeInTree_ == (inTree && node.active_)) return;
  markActive(node, inTree);
  std::vector<Ref<Component>> components;
  gather(node, components);
  if (node.activeInTree_) return wakeAndEnable(components);
  for (auto& c : components) {
    stopRoutines(*c);
    // A disable hook further up in the list may have switched the node on again, or this component
    // may never have been live; neither is disabled.
    if (c->live_ && !c->node_->activeInTree_) disable(*c);
  }
}

void Stage::refresh(Component& component) {
  if (component.ended_ || !component.node_->activeInTree_) return;
  // A component that hasn't woken yet is passed over by both branches: wakeAndEnable looks at
  // enabled_ itself when its time comes.
  if (!component.enabled_ && component.live_) return disable(component);
  if (component.enabled_ && component.woken_ && !component.live_) wakeAndEnable({&component});
}

// It exists from the first component on that wants to run before or after all others.
struct OrderedHooks {
  bool isOutOfOrder = false;  // others have come behind it
};

// Both passes are stable, so equals keep their order of adding. With F first and L last, a L b F
// becomes F a L b, then F a b L. A type with both traits ends up at the back.
static void putInOrder(std::vector<Component*>& list) {
  std::ranges::stable_partition(list, [](Component* c) { return (c->type().traits & kRunsFirst) != 0; });
  std::ranges::stable_partition(list, [](Component* c) { return (c->type().traits & kRunsLast) == 0; });
}

void Stage::added(Component& component) {
  if (component.node_->activeInTree_) wakeAndEnable({&component});
}

void Stage::wakeAndEnable(const std::vector<Ref<Component>>& components) {
  for (auto& c : components) {
    if (c->woken_ || c->ended_ || c->node_->closed_ || !c->node_->activeInTree_) continue;
    // Set before the hook runs, so a refresh from inside wake doesn't wake it a second time.
    c->woken_ = true;
    uint32_t hooks = c->type().traits;
    // As soon as one ordered component exists, each newcomer may have landed behind one that runs
    // last, so the lists are marked here and sorted in freeEnded.
    if (hooks & (kRunsFirst | kRunsLast) || singlePlace<OrderedHooks>()) single<OrderedHooks>().isOutOfOrder = true;
    if (hooks & kFixed) fixed_.push_back(c.get());
    if (hooks & kUpdate) update_.push_back(c.get());
    if (hooks & kLate) late_.push_back(c.get());
    if (hooks & kVisible) unseen_.push_back(c.get());
    if (hooks & (kVisible | kTrigger)) hearers++;
    try {
      // Bound inside the guard: a failure here ends the component just as a failing wake does.
      if (c->children_) bindChildren(*c);
      c->wake();
    } catch (...) {
      printHookError(*c, "wake");
      c->woken_ = false;  // there is nothing whole to destroy
      endNow(*c);
      outlasted_.push_back(c);
    }
  }
  for (auto& c : components) {
    // The wake hooks above may have ended, switched off or moved any of these, so all conditions
    // are tested afresh.
    if (c->live_ || c->ended_ || !c->woken_ || !c->enabled_ || !c->node_->activeInTree_) continue;
    c->live_ = true;
    if (!c->started_) starting_.push_back(c.get());
    guarded(*c, "enable", [&] { c->enable(); });
  }
}

void Stage::disable(Component& component) {
  // Cleared before the hook, so that a nested refresh doesn't disable it twice.
  component.live_ = false;
  guarded(component, "disable", [&] { component.disable(); });
  // Only switching off the component itself brings invisible here; when merely its node turns
  // inactive, seen_ stays as it is.
  if (component.seen_ && !component.enabled_) {
    component.seen_ = false;
    guarded(component, "invisible", [&] { component.invisible(); });
  }
}

// The steps of a frame.
void Stage::callStart() {
  // The list is swapped out first: what a start hook enables gets its own start at the next call.
  for (auto& handle : std::exchange(starting_, {})) {
    Component* c = handle.get();
    // Enabled, disabled and enabled again before its start, a component is listed twice; the flag
    // keeps the second entry from starting it again.
    if (!c || c->started_) continue;
    if (!c->live_) continue;  // enabling it again brings it back
    c->started_ = true;
    guarded(*c, "start", [&] { c->start(); });
  }
}

// One guard serves the whole list: it is entered again only after a failure.
void Stage::callAll(std::vector<Component*>& list, void (Component::*hook)(), const char* name) {
  // The index lives outside the guard: if the hook at place 2 throws, it is printed and the loop
  // goes on with 3. An index also survives the list growing under it. The plain pointers stay good
  // because freeEnded clears ended components from the lists before it releases them.
  size_t i = 0;
  const size_t end = list.size();  // what is added meanwhile waits for the next frame
  while (i < end) {
    try {
      for (; i < end; i++) {
        Component* c = list[i];
        if (c->live_ && c->started_) (c->*hook)();
      }
    } catch (...) {
      printHookError(*list[i++], name);
    }
  }
}

void Stage::callVisible() {
  for (auto& handle : std::exchange(unseen_, {})) {
    Component* c = handle.get();
    if (!c) continue;
    const Renderer* renderer = c->node().get<Renderer>();
    if (renderer && !renderer->announced()) continue;  // it will tell
    // Without a renderer it counts as seen from now on, and disabling it will call invisible; with
    // one that has already announced, seen_ stays false.
    c->seen_ = !renderer;
    guarded(*c, "visible", [&] { c->visible(); });
  }
}

// Repeated calls follow real time. After a stall of more than a second the missed ones are dropped.
void Stage::callRepeats() {
  const double now = frameRealTimeD();
  std::vector<Ref<Repeat>> due;
  // All due entries leave the map before the first call, so whatever is scheduled by these calls
  // waits for the next frame, even with no delay.
  while (!repeats_.empty() && repeats_.begin()->first <= now)
    due.push_back(repeats_.extract(repeats_.begin()).mapped());
  std::ranges::sort(due, {}, [](const Ref<Repeat>& repeat) { return repeat->number; });
  for (const Ref<Repeat>& repeat : due) {
    callRepeat(*repeat, now);
    if (repeat->call.dead())
      endRepeat(*repeat);
    else
      repeats_.emplace(repeat->next, repeat);
  }
}

void Stage::callRepeat(Repeat& repeat, double now) {
  // With now at 10, next at 7 and every at 0.25, it resumes at 9 and calls at 9, 9.25, 9.5, 9.75
  // and 10, leaving next at 10.25.
  for (repeat.next = std::max(repeat.next, now - 1); repeat.next <= now && !repeat.call.dead();
       repeat.next += repeat.every) {
    // A single call is moved out, which leaves the repeat dead and ends the loop. A repeating one
    // is copied, because the call may cancel itself while it runs.
    const Callback<void()> call = repeat.every > 0 ? repeat.call : std::exchange(repeat.call, nullptr);
    try {
      call();
    } catch (...) {
      printCurrentError("a repeated call of " + call.name());
    }
  }
}

void Stage::endRepeat(Repeat& repeat) {
  // Several repeats can share a target, so the entry is found by identity. It must be there:
  // schedule files each repeat in both maps.
  const auto [from, to] = repeatsByTarget_.equal_range(repeat.target);
  repeatsByTarget_.erase(std::find_if(from, to, [&](auto& entry) { return entry.second == &repeat; }));
}

void Stage::schedule(Callback<void()> call, double first, double every) {
  const auto repeat = make<Repeat>();
  // Read before the call is moved away in the next line.
  repeat->target = call.target();
  repeat->call = std::move(call);
  repeat->next = frameRealTimeD() + std::max(first, 0.0);
  repeat->every = every;
  repeat->number = ++repeatNumber_;
  repeats_.emplace(repeat->next, repeat);
  repeatsByTarget_.emplace(repeat->target, repeat);
}

// A cancelled one leaves when its time comes.
void Stage::unschedule(const AnyCallback& call) {
  for (auto [at, end] = repeatsByTarget_.equal_range(call.target()); at != end; ++at)
    if (at->second->call == call) at->second->call = nullptr;
}

// Routines.
RunningRoutine::RunningRoutine(Component& host, Routine body) : host(&host), body(std::move(body)) {}
Wait seconds(double s) { return {Wait::Seconds, gameTimeD() + s}; }

RoutineHandle Stage::run(Component& host, Routine body) {
  if (host.ended_ || host.node_->closed_ || !host.node_->activeInTree_) {
    error("a routine of " + std::string(host.type().name) + " can't start on the inactive node " + host.node_->path());
    return {};
  }
  auto routine = make<RunningRoutine>(host, std::move(body));
  // Ended routines are dropped from the host at each new start, so its list doesn't grow with
  // every run.
  std::erase_if(host.routines_, [](auto& earlier) { return earlier->ended; });
  host.routines_.push_back(routine);  // before its first step, which may end the host
  // The first step runs right here, up to its first wait. A routine that ends in it never enters
  // the list.
  if (advance(*routine)) routines_.push_back(routine);
  return RoutineHandle(routine);
}

// Runs it to its next wait; false when it has ended.
bool Stage::advance(RunningRoutine& routine) {
  // The step may end the host and drop the other references to the routine.
  Ref<RunningRoutine> alive = &routine;
  auto frame = routine.body.frame();
  routine.lastFrame = eng::frame();
  // While this is set, stop only marks the routine as ended; destroying a coroutine in the middle
  // of its own step would pull its locals from under it.
  routine.running = true;
  frame.resume();
  routine.running = false;
  // The promise keeps what the body threw; it is thrown again only to be printed, so it doesn't
  // reach the caller.
  if (frame.promise().failure) {
    try {
      std::rethrow_exception(frame.promise().failure);
    } catch (...) {
      printCurrentError("a routine of " +
                        (routine.host ? std::string(routine.host->type().name) : "an ended component"));
    }
  }
  if (frame.done()) routine.ended = true;
  if (routine.ended) routine.body = Routine(nullptr);  // its locals go now
  return !routine.ended;
}

void Stage::stop(RunningRoutine& routine) {
  routine.ended = true;
  if (!routine.running) routine.body = Routine(nullptr);  // else when it comes back from its own step
}

void Stage::stopRoutines(Component& host) {
  for (auto& routine : std::exchange(host.routines_, {})) stop(*routine);
}

// Each wait belongs to one of two passes: EndOfFrame to the one at the end, all others to the
// other.
bool Stage::due(const RunningRoutine& routine, bool endOfFrame) {
  const Wait& wait = routine.body.frame().promise().wait;
  if ((wait.kind == Wait::EndOfFrame) != endOfFrame) return false;
  switch (wait.kind) {
    // A routine that took a step in frame 12 goes on in 13 at the earliest, even if it was started
    // before this frame's pass.
    case Wait::NextFrame: return frame() > routine.lastFrame;
    case Wait::Seconds: return gameTimeD() >= wait.until;
    case Wait::Operation: return static_cast<AnyOp*>(wait.what.get())->done();
    case Wait::Routine: return !wait.what || static_cast<RunningRoutine*>(wait.what.get())->ended;
    default: return true;
  }
}

void Stage::resumeRoutines(bool endOfFrame) {
  // Steps may start routines, which are appended and may move the storage; hence an index and an
  // end fixed beforehand. Ended ones are erased only after the loop.
  for (size_t i = 0, end = routines_.size(); i < end; i++)
    if (RunningRoutine& routine = *routines_[i]; !routine.ended && due(routine, endOfFrame)) advance(routine);
  std::erase_if(routines_, [](auto& r) { return r->ended; });
}

// Endings.
void Stage::queueEnd(Node* node) {
  if (!node || node->gone() || node->ending_) return;
  node->ending_ = true;
  ending_.push_back(node);
}
void Stage::queueEnd(Component* component) {
  // Unlike a node, a component can be queued twice; endNow returns at once the second time.
  if (component && !component->ended_) ending_.push_back(component);
}
void Stage::queueEnd(Object* asset) {
  if (asset) ending_.push_back(asset);
}

void Stage::endDestroyed() {
  for (int round = 0; !ending_.empty(); round++) {
    if (round == 100) return error("nodes are destroyed without end: the rest waits for the next frame");
    // What the hooks queue meanwhile goes into the emptied list and is handled in the next round,
    // still in this frame. A handle whose object is gone gives null and is skipped.
    for (auto& handle : std::exchange(ending_, {})) {
      Object* object = handle.get();
      if (auto node = dynamic_cast<Node*>(object))
        endNow(*node);
      else if (auto component = dynamic_cast<Component*>(object))
        endNow(*component);
      else if (object)
        object->retire();
    }
  }
}

void Stage::close(Component& c) {
  stopRoutines(c);
  if (c.live_) disable(c);
  // Only a component that woke gets destroy, and clearing the flag first makes sure it gets it
  // once.
  if (std::exchange(c.woken_, false)) guarded(c, "destroy", [&] { c.destroy(); });
}

void Stage::endNow(Component& component) {
  const Ref<Component> alive = &component;
  // The mark comes before the hooks, so a hook that ends the same component again returns here.
  if (std::exchange(component.ended_, true)) return;
  close(component);
  std::erase(component.node_->components_, alive);
  forget(component);
  if (component.children_) outlasted_.push_back(alive);
}

// From here on the node ends, wherever it is moved, and what is added to it doesn't wake.
void Stage::close(Node& node, std::vector<Ref<Node>>& closed) {
  // Marked before any hook runs, since wakeAndEnable and refresh rely on closed_ to leave new
  // arrivals asleep.
  node.ending_ = node.closed_ = true;
  closed.push_back(&node);
  for (auto& c : std::vector(node.components_)) close(*c);
  try {
    node.onGone.run(&node);
  } catch (...) {
    printCurrentError("a notice that " + node.path() + " is gone");
  }
  closeChildren(node, closed);
}

// False when there was none left to close.
bool Stage::closeChildren(Node& node, std::vector<Ref<Node>>& closed) {
  const size_t before = closed.size();
  for (auto& child : std::vector(node.children_))
    if (child->parent_ == &node && !child->closed_) close(*child, closed);
  return closed.size() > before;
}

// First everything below is disabled, children first; then the nodes are closed from the top down,
// which gives hooks the chance to move a child out; at last the closed ones are detached and
// retired.
void Stage::endNow(Node& node) {
  if (node.closed_) return;
  const Ref<Node> alive = &node;
  node.ending_ = true;
  std::vector<Ref<Component>> components;
  gather(node, components);
  for (auto& c : components)
    if (c->live_ && c->node_->isBelow(&node)) {
      stopRoutines(*c);
      disable(*c);
    }
  if (node.closed_) return;  // by one of those hooks

  std::vector<Ref<Node>> closed;
  close(node, closed);
  // After each find the search starts over, and it ends once a whole pass closes nothing more.
  for (size_t i = 0; i < closed.size();)  // hooks may have hung more below nodes that were done
    i = closeChildren(*closed[i], closed) ? 0 : i + 1;
  for (auto& n : closed) {
    // Only the top of a closed tree is detached. The nodes below keep their parents until
    // releaseEnded, so code that still runs this frame finds the tree whole.
    if (!n->parent_ || !n->parent_->closed_) n->detach();
    n->retire();
    ended_.push_back(n);
    for (auto& c : n->components_) forget(*c);
  }
  // Nodes moved to an active place had their components disabled above; they are enabled again,
  // while the ended ones are passed over.
  wakeAndEnable(components);  // those that were saved
}

void Stage::forget(Component& component) {
  component.ended_ = true;
  component.keptNode_ = component.node_;
  if (component.type().traits & (kVisible | kTrigger)) hearers++;
  component.retire();
  ended_.push_back(&component);
}

void Stage::freeEnded() {
  const auto lists = {&fixed_, &update_, &late_};
  if (!ended_.empty()) {
    // This has to come before releaseEnded, as the lists hold plain pointers.
    for (auto list : lists) std::erase_if(*list, [](Component* c) { return c->ended_; });
    // The partition moves components whose node is gone to the back and returns that part, which
    // then goes the way of all ended objects.
    const auto free =
        std::ranges::stable_partition(outlasted_, [](const Ref<Component>& c) { return !c->node_->gone(); });
    ended_.insert(ended_.end(), free.begin(), free.end());
    outlasted_.erase(free.begin(), free.end());
  }
  if (singlePlace<OrderedHooks>() && std::exchange(single<OrderedHooks>().isOutOfOrder, false))
    for (auto list : lists) putInOrder(*list);
  releaseEnded();
}

// Somebody may hold a part of a tree that has ended, so its parts let go of one another first.
void Stage::releaseEnded() {
  // The references are held until the function returns, so no object is freed before all links are
  // cut.
  const auto ended = std::exchange(ended_, {});
  for (auto& object : ended)
    if (Node* node = cast<Node>(object.get())) {
      for (auto& child : node->children_) child->parent_ = nullptr;
      node->children_.clear();
      node->components_.clear();
    }
}

void Stage::tellAll(Hook hook, const char* name, const std::function<void(Component&)>& call) {
  // Gathered from all scenes before the first call, because a hook may load or unload scenes.
  // Woken components on inactive nodes are told as well.
  std::vector<Ref<Component>> all;
  for (auto& scene : scenes)
    for (auto& root : scene->roots) gather(*root, all);
  for (auto& c : all)
    if (c->type().traits & hook && c->woken_ && !c->ended_) guarded(*c, name, [&] { call(*c); });
}

void Stage::enter(Scene& scene, const Ref<Node>& root) {
  root->detach();
  root->scene_ = &scene;
  scene.roots.push_back(root);
  // It comes last because it reads scene_ to decide whether the root is active.
  refresh(*root);
}

void Stage::unload(Scene& scene) {
  Ref<Scene> alive = &scene;
  if (&scene != &startScene())
    for (auto& root : std::vector(scene.roots))
      if (root->kept_) enter(startScene(), root);
  // Hooks may add or remove roots, so the front is looked up anew each time instead of walking the
  // list.
  while (!scene.roots.empty()) {
    const Ref<Node> root = scene.roots.front();
    if (root->closed_)
      root->detach();  // a hook of its own end unloads the scene
    else
      endNow(*root);
  }
  std::erase(scenes, alive);
}

}  // namespace eng
