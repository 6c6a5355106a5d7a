#pragma once
#include "engine/Routine.h"
#include "kernel/Callback.h"
#include "kernel/Type.h"

namespace eng {

class AnyChild;
class Camera;
class Collider;
class Node;
class RenderTexture;
class Texture;
struct KeyEvent;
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
  bool implied = false;                  // made by the import step, which would make it again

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

  // Of colliders on the same node (world/Collider.h). They reach disabled components too.
  virtual void triggerEnter(Collider& /*other*/) {}
  virtual void triggerLeave(Collider& /*other*/) {}  // not when either of the two was switched off or destroyed
  virtual void moveHit(Collider& /*touched*/) {}
  virtual void tapped() {}
  // Of a camera on the same node (world/draws.h).
  virtual void preCull() {}
  virtual void postDraw() {}
  virtual void image(RenderTexture& /*source*/, Texture* /*target*/) {}  // no target: the screen

  // Pointers and keys (ui/EventSystem.h). Each kind goes on its own from the node that was hit upward, to the nearest one
  // with a component that overrides it: a press may reach a button while the drag reaches the scroll area around it.
  virtual void pointerDown(PointerEvent&) {}
  virtual void pointerUp(PointerEvent&) {}
  virtual void pointerEnter(PointerEvent&) {}
  virtual void pointerExit(PointerEvent&) {}
  virtual void pointerClick(PointerEvent&) {}
  virtual void beginDrag(PointerEvent&) {}
  virtual void drag(PointerEvent&) {}
  virtual void endDrag(PointerEvent&) {}
  virtual void turnWheel(PointerEvent&) {}
  // Of the selected node alone. The cause is none when code moved the selection.
  virtual void select(PointerEvent* /*cause*/) {}
  virtual void deselect(PointerEvent* /*cause*/) {}
  virtual void submit() {}
  virtual void typeKey(const KeyEvent&) {}
  // May this point of the screen hit the node and what is below it?
  virtual bool letsHit(Vec2 /*pixels*/, const Camera*) { return true; }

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
  friend class AnyChild;
  friend class Copier;
  friend class Node;
  friend class Stage;
  friend void bindChildren(Component& view);
  template<class T> Callback<void()> call(void (T::*method)()) { return Callback<void()>::bind(static_cast<T*>(this), method); }
  void schedule(Callback<void()> call, double first, double every);
  void unschedule(const Callback<void()>& call);

  bool enabled_ = true, woken_ = false, live_ = false, started_ = false, ended_ = false, seen_ = false;
  Node* node_ = nullptr;
  Ref<Node> keptNode_;            // once it has ended: an answer may still come, and ask for the node
  AnyChild* children_ = nullptr;  // the first of its Child members
  std::vector<Ref<RunningRoutine>> routines_;
};

// Which hooks a class overrides.
enum Hook : uint32_t {
  kStart = 1 << 0, kFixed = 1 << 1, kUpdate = 1 << 2, kLate = 1 << 3, kVisible = 1 << 4, kPause = 1 << 5,
  kFocus = 1 << 6, kQuit = 1 << 7, kRect = 1 << 8, kPointerDown = 1 << 9, kPointerUp = 1 << 10, kPointerEnter = 1 << 11,
  kPointerExit = 1 << 12, kPointerClick = 1 << 13, kBeginDrag = 1 << 14, kDrag = 1 << 15, kEndDrag = 1 << 16,
  kTurnWheel = 1 << 17, kSelect = 1 << 18, kDeselect = 1 << 19, kSubmit = 1 << 20, kTypeKey = 1 << 21, kLetsHit = 1 << 22,
  kTrigger = 1 << 26, kPreCull = 1 << 27, kPostDraw = 1 << 28, kImage = 1 << 29,
  // Kinds of components that are looked for often; their classes state them as kTraits.
  kIsGraphic = 1 << 23, kIsCanvas = 1 << 24, kIsLayout = 1 << 25
};
// A member of the same name that is no such hook does not count.
template<class Member, class Signature> constexpr bool isOverride = false;
template<class C, class R, class... A> constexpr bool isOverride<R (C::*)(A...), R(A...)> = !std::is_same_v<C, Component>;

template<class T> constexpr uint32_t Component::traitsOf() {
  // An override that can't be looked at (private, or overloaded) counts as one.
#define OVERRIDDEN_(hook, bit, ...)                                                          \
  ([] {                                                                                      \
    if constexpr (requires { &T::hook; }) return isOverride<decltype(&T::hook), __VA_ARGS__>; \
    else return true;                                                                        \
  }() ? uint32_t(bit) : 0u)
  using Pointer = void(PointerEvent&);
  uint32_t kinds = 0;
  if constexpr (requires { T::kTraits; }) kinds = T::kTraits;
  return kinds | OVERRIDDEN_(start, kStart, void()) | OVERRIDDEN_(fixed, kFixed, void()) |
         OVERRIDDEN_(update, kUpdate, void()) | OVERRIDDEN_(late, kLate, void()) |
         OVERRIDDEN_(visible, kVisible, void()) | OVERRIDDEN_(pause, kPause, void(bool)) |
         OVERRIDDEN_(focus, kFocus, void(bool)) | OVERRIDDEN_(quit, kQuit, void()) |
         OVERRIDDEN_(rectChanged, kRect, void()) | OVERRIDDEN_(pointerDown, kPointerDown, Pointer) |
         OVERRIDDEN_(pointerUp, kPointerUp, Pointer) | OVERRIDDEN_(pointerEnter, kPointerEnter, Pointer) |
         OVERRIDDEN_(pointerExit, kPointerExit, Pointer) | OVERRIDDEN_(pointerClick, kPointerClick, Pointer) |
         OVERRIDDEN_(beginDrag, kBeginDrag, Pointer) | OVERRIDDEN_(drag, kDrag, Pointer) |
         OVERRIDDEN_(endDrag, kEndDrag, Pointer) | OVERRIDDEN_(turnWheel, kTurnWheel, Pointer) |
         OVERRIDDEN_(select, kSelect, void(PointerEvent*)) | OVERRIDDEN_(deselect, kDeselect, void(PointerEvent*)) |
         OVERRIDDEN_(submit, kSubmit, void()) | OVERRIDDEN_(typeKey, kTypeKey, void(const KeyEvent&)) |
         OVERRIDDEN_(invisible, kVisible, void()) | OVERRIDDEN_(triggerEnter, kTrigger, void(Collider&)) |
         OVERRIDDEN_(triggerLeave, kTrigger, void(Collider&)) | OVERRIDDEN_(preCull, kPreCull, void()) |
         OVERRIDDEN_(postDraw, kPostDraw, void()) | OVERRIDDEN_(image, kImage, void(RenderTexture&, Texture*)) |
         OVERRIDDEN_(letsHit, kLetsHit, bool(Vec2, const Camera*));
#undef OVERRIDDEN_
}

}  // namespace eng
