/*
 * Turns pointer and key input into calls on components, and finds the node under a pixel. At the
 * BeforeStart step the system enabled last goes through the pointers: each input looks up its hit,
 * settles enter and exit, then moves, presses, releases or turns the wheel; keys follow for the
 * selected node. One PointerEvent per pointer carries the state from press to release, and what a
 * release tells depends on what press and move left in it. The hit search goes through canvases
 * and their trees from front to back.
 */
#include "engine/ui/EventSystem.h"

#include "engine/Engine.h"
#include "engine/gui.h"
#include "engine/Rectangle.h"
#include "engine/Screen.h"
#include "engine/Stage.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/HitTester.h"
#include "engine/ui/Presses.h"
#include "engine/ui/ScrollArea.h"

DESCRIBE(eng::PointerEvent, eng::EventSystem)

namespace eng {

struct ActiveEventSystems {
  ActiveEventSystems() {
    input();
    engine().join(Engine::Step::BeforeStart, [this] {
      // The Ref holds the system while its handlers run, as one of them may remove it.
      if (!all.empty() && input().hasEvents()) Ref<EventSystem>(all.back())->handle(input());
    });
  }
  std::vector<EventSystem*> all;
};

// The list works as a stack: when the last one is disabled, the one enabled before it gets the
// input again.
void EventSystem::enable() {
  single<ActiveEventSystems>().all.push_back(this);
  presses().forget();
}
void EventSystem::disable() { std::erase(single<ActiveEventSystems>().all, this); }
EventSystem* EventSystem::current() {
  auto& all = single<ActiveEventSystems>().all;
  return all.empty() ? nullptr : all.back();
}
std::vector<PointerEvent*> EventSystem::pressed() {
  std::vector<PointerEvent*> pressed;
  if (const EventSystem* system = current())
    for (auto& event : system->pointers_)
      if (event->down) pressed.push_back(event.get());
  return pressed;
}

// One matching bit of kinds is enough.
static bool handles(const Component& c, uint32_t kinds) { return c.type().traits & kinds && c.active(); }
Node* handlerOf(Node* from, uint32_t kinds) {
  for (Node* n = from; n; n = n->parent())
    for (auto& c : n->components())
      if (handles(*c, kinds)) return n;
  return nullptr;
}

namespace {
// Calls all components of the node that handle the kind. A handler may end the others, or the node.
template<class F> void tell(Node* node, Hook kind, const char* name, F&& call) {
  // The Ref and the copied list keep the loop valid when a handler changes the node. Whether a
  // component handles the kind is asked right before its call, so one that an earlier handler
  // switched off is skipped.
  if (!node) return;
  Ref<Node> alive = node;
  for (auto& c : std::vector(node->components()))
    if (handles(*c, kind)) guarded(*c, name, [&] { call(*c); });
}
void tell(Node* node, Hook kind, const char* name, void (Component::*hook)(PointerEvent&), PointerEvent& event) {
  tell(node, kind, name, [&](Component& c) { (c.*hook)(event); });
}
}  // namespace

// Events.
void EventSystem::handle(const Input& input) {
  for (const PointerInput& p : std::vector(input.pointers())) {
    // Only beginnings are withheld from the interface when the tools cover the point. Moves and
    // ups still pass, so a press that began beside the tools also ends when it is lifted over
    // them.
    const bool isBegun = p.what == PointerInput::Down || p.what == PointerInput::Wheel;
    const bool isForTools = isBegun && gui::covers(p.position);
    if (!isForTools) guarded(*this, "pointer event", [&] { handle(p); });
  }
  if (gui::isTyping()) return;
  for (const KeyEvent& key : std::vector(input.typed())) handle(key);
}

PointerEvent& EventSystem::eventOf(const PointerInput& input) {
  for (auto& e : pointers_)
    if (e->pointer == input.pointer) return *e;
  auto event = make<PointerEvent>();
  event->pointer = input.pointer;
  // Starting at the input's own position makes the first movement zero.
  event->position = input.position;
  pointers_.push_back(event);
  return *event;
}

void EventSystem::handle(const PointerInput& input) {
  // Held by a Ref because the end of this method takes a lifted finger's event out of the list.
  Ref<PointerEvent> event = &eventOf(input);
  event->movement = input.position - event->position;
  event->position = input.position;
  Hit hit = hitAt(input.position);
  event->hit = hit.node;
  // hitAt gives no camera where it finds nothing, so a held pointer that slides off the interface
  // keeps the last one for its drag.
  if (hit.node || !event->down) event->camera = hit.camera;
  enter(*event, hit.node);
  switch (input.what) {
    case PointerInput::Move: move(*event); break;
    case PointerInput::Down: press(*event, input.button); break;
    case PointerInput::Up: release(*event, input.button); break;
    case PointerInput::Wheel:
      event->wheel = input.wheel;
      tell(handlerOf(hit.node, kTurnWheel), kTurnWheel, "turnWheel", &Component::turnWheel, *event);
  }
  if (input.what != PointerInput::Up || input.pointer < 0) return;
  enter(*event, nullptr);  // a lifted finger is nowhere
  std::erase(pointers_, event);
}

// What counts is the nearest handler, so moving between two children of one button tells nothing.
// The new node is stored before the old one is told, and read again through its handle afterwards,
// as the exit handler may have changed it.
void EventSystem::enter(PointerEvent& event, Node* hit) {
  Node* inside = handlerOf(hit, kPointerEnter | kPointerExit);
  if (event.inside == inside) return;
  Handle<Node> left = std::exchange(event.inside, inside);
  tell(left.get(), kPointerExit, "pointerExit", &Component::pointerExit, event);
  tell(event.inside.get(), kPointerEnter, "pointerEnter", &Component::pointerEnter, event);
}

void EventSystem::press(PointerEvent& event, int button) {
  // A second button is ignored until the first is released.
  if (event.down) return;
  // Asked before this press itself is added below.
  const bool isTooSoon = presses().isTooSoon(event.position);
  for (ScrollArea* list : ScrollArea::around(event.hit.get())) list->velocity = {};  // a touch stops it
  event.down = true;
  event.button = button;
  event.pressPosition = event.position;
  event.inWorld = !event.hit;
  event.dragged = handlerOf(event.hit.get(), kBeginDrag | kDrag | kEndDrag);
  event.slips = event.dragged.get();
  // Such a press has no pressed node and is not clickable, so its release brings neither pointerUp
  // nor a click.
  if (isTooSoon) return;  // it can still become a drag, which is no second tap
  event.clickable = true;
  event.pressed = event.hit;
  presses().add(event);
  // Pressing anywhere but on the selected node deselects it. The pressed node is not selected
  // here; that is left to its handlers.
  if (handlerOf(event.hit.get(), kSelect | kDeselect) != selected()) selected(nullptr, &event);
  tell(handlerOf(event.pressed.get(), kPointerDown), kPointerDown, "pointerDown", &Component::pointerDown, event);
}

// What two fingers drag follows only the one that began last. Neither has tapped: one may hardly move while the other
// pulls.
static void endOtherDrags(std::vector<Ref<PointerEvent>> pointers, PointerEvent& event) {
  // The list comes by value, as endDrag may change the system's own. Without a dragged node the
  // other finger stays down, but its further moves return early in move().
  for (const auto& other : pointers) {
    if (other == &event || !other->dragging || other->dragged != event.dragged) continue;
    event.clickable = other->clickable = false;
    other->movement = {};
    tell(other->dragged.get(), kEndDrag, "endDrag", &Component::endDrag, *other);
    other->dragging = false;
    other->dragged = nullptr;
  }
}

// Hardly a finger lifts where it was pressed: the drag begins with the first pixels, but until it has gone farther than
// a finger slips, the press is still a tap.
void EventSystem::move(PointerEvent& event) {
  if (!event.down) return;
  const float way = event.position.distance(event.pressPosition);
  // Two limits apply: with dragThreshold 10, a way of 12 pixels already drags, but the click is
  // lost only once the way reaches the larger of 10 and kSlip. Without a node to drag slips is
  // false, and then no distance takes the click away.
  if (event.slips && way >= std::max(dragThreshold, PointerEvent::kSlip)) event.slips = event.clickable = false;
  if (!event.dragged) return;
  if (!event.dragging) {
    if (way < dragThreshold) return;
    event.dragging = true;
    endOtherDrags(pointers_, event);
    tell(event.dragged.get(), kBeginDrag, "beginDrag", &Component::beginDrag, event);
  }
  // The move that begins a drag is also its first drag. The node is read anew, since beginDrag may
  // have ended it.
  tell(event.dragged.get(), kDrag, "drag", &Component::drag, event);
}

// The order matters to handlers: endDrag comes before pointerUp, and pointerUp before the click.
// After a real drag, pointerUp still sees dragging as true; the state is cleared once all have
// been told.
void EventSystem::release(PointerEvent& event, int button) {
  if (!event.down || event.button != button) return;
  if (event.clickable) presses().lift(event);
  if (event.dragging) tell(event.dragged.get(), kEndDrag, "endDrag", &Component::endDrag, event);
  if (event.clickable) event.dragging = false;  // it has only slipped, and some rows hear no click that drags
  tell(handlerOf(event.pressed.get(), kPointerUp), kPointerUp, "pointerUp", &Component::pointerUp, event);
  Node* clicked = handlerOf(event.pressed.get(), kPointerClick);
  // Press and release must lead to the same click handler, not to the same node: pressed on a
  // button's icon and lifted on its label still clicks.
  if (event.clickable && clicked == handlerOf(event.hit.get(), kPointerClick))
    tell(clicked, kPointerClick, "pointerClick", &Component::pointerClick, event);
  if (event.inWorld && !event.hit) worldTaps().run(&event);
  event.down = event.dragging = event.clickable = false;
  event.pressed = event.dragged = nullptr;
}

void EventSystem::handle(const KeyEvent& key) {
  Node* node = selected();
  if (!node) return;
  auto typing = [](auto& c) { return handles(*c, kTypeKey); };
  bool isReturn = key.code == KeyCode::Return || key.code == KeyCode::KeypadEnter;
  // A component that takes keys gets Return as well, so submit is only for nodes without one.
  // Parents are not asked.
  if (std::any_of(node->components().begin(), node->components().end(), typing))
    tell(node, kTypeKey, "typeKey", [&](Component& c) { c.typeKey(key); });
  else if (navigation && isReturn)
    tell(node, kSubmit, "submit", [](Component& c) { c.submit(); });
}

// The new node is stored before the old one hears of it. If the deselect handler selects something
// else, that choice stands and this node is not told that it was selected.
void EventSystem::selected(Node* node, PointerEvent* cause) {
  if (selected_ == node) return;
  Handle<Node> old = std::exchange(selected_, node);
  tell(old.get(), kDeselect, "deselect", [&](Component& c) { c.deselect(cause); });
  if (selected_ == node) tell(node, kSelect, "select", [&](Component& c) { c.select(cause); });
}

CallbackList<PointerEvent*>& worldTaps() {
  // A type of its own gives this list its own single instance, apart from others of the same
  // callback type.
  struct WorldTaps : CallbackList<PointerEvent*> {};
  return single<WorldTaps>();
}

Node* selected() {
  EventSystem* system = EventSystem::current();
  return system ? system->selected() : nullptr;
}
void select(Node* node, PointerEvent* cause) {
  if (EventSystem* system = EventSystem::current()) system->selected(node, cause);
}

// Hits.
namespace {

bool hasTester(const Node& node) {
  auto tester = node.get<HitTester>();
  return tester && tester->active();
}

// Looks through a canvas, what is drawn last first. The line of sight is carried into the space of each node.
class HitSearch {
 public:
  HitSearch(Vec2 pixels, Canvas& canvas) : pixels_(pixels), canvas_(canvas), camera_(canvas.root().camera().get()) {}

  // Without a camera, pixels serve as world positions and the line goes straight forward. Two
  // points are converted and then subtracted, so the direction takes on the scale of the parent's
  // space too.
  Hit run() const {
    Ray ray = camera_ ? camera_->ray(pixels_) : Ray{Vec3(pixels_), Vec3::forward};
    Vec3 from = ray.origin, to = ray.at(1);
    if (Node* parent = canvas_.node().parent()) {
      from = parent->toLocal(from);
      to = parent->toLocal(to);
    }
    return {below(canvas_.node(), from, to - from, false), camera_};
  }

 private:
  // Expects the line in the space of the node's parent. A false letsHit, or a canvas switched off,
  // shuts out the node with everything below it.
  Node* below(Node& node, Vec3 from, Vec3 direction, bool tested) const {
    if (!node.activeSelf()) return nullptr;
    const Graphic* graphic = nullptr;
    for (auto& c : node.components()) {
      uint32_t traits = c->type().traits;
      if (traits & kIsCanvas) {
        // A canvas with its own sorting has its own turn in hitAt. One without is searched here,
        // but its own HitTester decides for what is below it.
        if (!c->active() || (c.get() != &canvas_ && static_cast<Canvas&>(*c).ownSorting)) return nullptr;
        tested = hasTester(node);
      }
      // Must come before hit is read: GrownPanel sets its hit in letsHit.
      if (traits & kLetsHit && c->active() && !c->letsHit(pixels_, camera_)) return nullptr;
      if (traits & kIsGraphic && c->active() && static_cast<Graphic&>(*c).hit) graphic = static_cast<Graphic*>(c.get());
    }
    Quat back = node.localRot().inverse();
    Vec3 scale = node.localScale();
    auto shrink = [&](Vec3 v) { return Vec3(v.x / scale.x, v.y / scale.y, v.z / scale.z); };
    // Undoes the node's transform in reverse: position, rotation, scale. A direction has no
    // position to take off.
    from = shrink(back * (from - node.localPos()));
    direction = shrink(back * direction);
    // Children are drawn over their parent, so they are asked before the node itself.
    for (int i = node.childCount(); i-- > 0;)
      if (Node* hit = below(*node.child(i), from, direction, tested)) return hit;
    if (!graphic || !tested || !node.rect()) return nullptr;
    // Where the line meets the node's plane z = 0: from.z -10 and direction.z 2 give from + 5 *
    // direction.
    Vec2 at = (from - direction * (from.z / direction.z)).xy();
    return node.rect()->box().contains(at) ? &node : nullptr;
  }

  Vec2 pixels_;
  Canvas& canvas_;
  Camera* camera_;
};

}  // namespace

Hit hitAt(Vec2 pixels) {
  const std::vector<Canvas*> layers = canvasesInOrder();
  for (auto canvas = layers.rbegin(); canvas != layers.rend(); ++canvas)
    if (Hit hit = HitSearch(pixels, **canvas).run(); hit.node) return hit;
  return {};
}

// A finger that is not among the touches is over nothing; a negative one asks for the mouse.
bool pointerOverUi(int finger) {
  if (!EventSystem::current()) return false;
  for (const Touch& touch : input().touches())
    if (touch.finger == finger) return hitAt(touch.position).node;
  return finger < 0 && hitAt(input().mouse()).node;
}

}  // namespace eng
