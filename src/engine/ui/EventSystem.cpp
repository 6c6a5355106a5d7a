#include "engine/ui/EventSystem.h"

#include "engine/Engine.h"
#include "engine/gui.h"
#include "engine/Rectangle.h"
#include "engine/Screen.h"
#include "engine/Stage.h"
#include "engine/time.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/HitTester.h"
#include "engine/ui/Text.h"
#include "kernel/text.h"

DESCRIBE(eng::PointerEvent, eng::EventSystem)

namespace eng {

struct ActiveEventSystems {
  ActiveEventSystems() {
    input();
    engine().join(Engine::Step::BeforeStart, [this] {
      if (!all.empty() && input().hasEvents()) Ref<EventSystem>(all.back())->handle(input());
    });
  }
  std::vector<EventSystem*> all;
};

void EventSystem::enable() { single<ActiveEventSystems>().all.push_back(this); }
void EventSystem::disable() { std::erase(single<ActiveEventSystems>().all, this); }
EventSystem* EventSystem::current() {
  auto& all = single<ActiveEventSystems>().all;
  return all.empty() ? nullptr : all.back();
}

namespace {
bool handles(const Component& c, uint32_t kinds) { return c.type().traits & kinds && c.active(); }

// The nearest node upward that handles one of these kinds.
Node* handlerOf(Node* from, uint32_t kinds) {
  for (Node* n = from; n; n = n->parent())
    for (auto& c : n->components())
      if (handles(*c, kinds)) return n;
  return nullptr;
}

// Calls all components of the node that handle the kind. A handler may end the others, or the node.
template<class F> void tell(Node* node, Hook kind, const char* name, F&& call) {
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
  event->position = input.position;
  pointers_.push_back(event);
  return *event;
}

void EventSystem::handle(const PointerInput& input) {
  Ref<PointerEvent> event = &eventOf(input);
  event->movement = input.position - event->position;
  event->position = input.position;
  Hit hit = hitAt(input.position);
  event->hit = hit.node;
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

void EventSystem::enter(PointerEvent& event, Node* hit) {
  Node* inside = handlerOf(hit, kPointerEnter | kPointerExit);
  if (event.inside == inside) return;
  Handle<Node> left = std::exchange(event.inside, inside);
  tell(left.get(), kPointerExit, "pointerExit", &Component::pointerExit, event);
  tell(event.inside.get(), kPointerEnter, "pointerEnter", &Component::pointerEnter, event);
}

namespace {
Node* takerOf(Node* hit) { return handlerOf(hit, kPointerDown | kPointerUp | kPointerClick); }

// What was only renewed has been there as long as what it stands on.
double seenSince(const Node& taker, double recently) {
  const Node* seen = &taker;
  for (const Node* n = seen; const Node* parent = n->parent().get(); n = parent)
    if (n->renewed && n->activeSince() > recently) seen = parent;
  return seen->activeSince();
}

// Without its numbers and colours: a button whose count goes on, or turns green, is still the same.
std::u32string wordsOfButton(const Node& node) {
  std::u32string words;
  if (!node.get<Button>()) return words;
  for (const Text* label : node.below<Text>())
    for (const TextLetter& letter : layOutText(label->text(), {.rich = label->rich()}).letters)
      if (letter.character < '0' || letter.character > '9') words += letter.character;
  return words;
}

constexpr double kLongestAnswer = 5;  // what comes later than that has nothing to do with a press

// A finger never hits the same pixel twice.
bool isNear(Vec2 one, Vec2 other) {
  constexpr float kFinger = 0.06f;  // of the screen's shorter side
  return one.distance(other) < kFinger * std::min(screen().size().x, screen().size().y);
}
}  // namespace

bool EventSystem::isHeld(const Press& press) const {
  return std::ranges::any_of(pointers_, [&](auto& event) { return event->down && event->pointer == press.pointer; });
}

// What he pressed has gone, and this lay below it all along. An X below an X needs no reading.
bool EventSystem::hasUncovered(const Press& press, const Node& node) {
  const auto hasWords = [](const Text* label) { return !label->text().empty(); };
  return !press.taker.empty() && !find(press.taker) && std::ranges::any_of(node.below<Text>(), hasWords);
}

// The button that he pressed is another one now: "Wear" has become "Take off".
bool EventSystem::hasTurned(const Press& press, const Node& node) {
  return press.taker == node.path() && press.words != wordsOfButton(node);
}

bool EventSystem::hasPressedSince(double time) const { return !presses_.empty() && presses_.back().time > time; }

double EventSystem::lastPressHasPaid() {
  if (presses_.empty()) return 0;
  return presses_.back().paidAt.emplace(lookingTimeD());
}

// Who has pressed again in vain goes on in the same beat, and needs longer to notice that something has happened. Who
// has pressed elsewhere since is about something else by now.
void EventSystem::purchaseIsAnswered(double paidAt) {
  constexpr double kToNotice = 0.2;
  const auto paid = std::ranges::find(presses_, paidAt, &Press::paidAt);
  const bool isLate = lookingTimeD() > paidAt + kDoubleClick;
  if (paid == presses_.end() || !isLate) return;
  const auto isThere = [&](const Press& next) { return isNear(next.pixels, paid->pixels); };
  if (!std::all_of(paid, presses_.end(), isThere)) return;
  const bool isImpatient = paid + 1 != presses_.end();
  paid->oldPriceUntil = lookingTimeD() + (isImpatient ? kToRead : kToNotice);
  for (auto& event : pointers_) {  // he may have pressed, and not lifted his finger yet
    const Node* taker = event->down ? takerOf(event->pressed.get()) : nullptr;
    if (taker && taker->path() == paid->taker) event->clickable = false;
  }
}

bool EventSystem::isTooSoon(Vec2 pixels) const {
  const double recently = lookingTimeD() - kToRead;
  Node* hit = hitAt(pixels).node;
  if (!hit) return false;
  const Node* taker = takerOf(hit);
  const Node& seen = taker ? *taker : *hit;
  const double since = seenSince(seen, recently);
  bool hasLeft = false;  // a finger that is still down elsewhere is his other thumb
  for (auto press = presses_.rbegin(); press != presses_.rend(); ++press) {
    const bool hasOpened = since > recently && press->time <= since && since < press->time + kLongestAnswer;
    // A finger that has tapped elsewhere since has come back for what is there now. In quick turns two thumbs tap.
    const bool hasComeBack = hasLeft && press->time < recently;
    const bool isOther = press->time > recently && (hasUncovered(*press, seen) || hasTurned(*press, seen));
    const bool isUnread = (hasOpened || isOther) && !hasComeBack;
    const bool isDoubleClick = press->paidAt && press->time > lookingTimeD() - kDoubleClick;
    const bool isForOldPrice = lookingTimeD() < press->oldPriceUntil && press->taker == seen.path();
    if (isNear(press->pixels, pixels) && (isUnread || isDoubleClick || isForOldPrice)) return true;
    hasLeft = hasLeft || !isHeld(*press);
  }
  return false;
}

void EventSystem::press(PointerEvent& event, int button) {
  if (event.down) return;
  const bool isUnread = isTooSoon(event.position);
  event.down = true;
  event.button = button;
  event.pressPosition = event.position;
  event.inWorld = !event.hit;
  event.dragged = handlerOf(event.hit.get(), kBeginDrag | kDrag | kEndDrag);
  if (isUnread) return;  // it can still become a drag, which is no second tap
  std::erase_if(presses_, [](const Press& press) { return press.time + kLongestAnswer + kToRead < lookingTimeD(); });
  for (Press& earlier : presses_)
    if (!isNear(earlier.pixels, event.position)) earlier.oldPriceUntil = 0;  // he is about something else by now
  presses_.push_back({event.position, lookingTimeD(), event.pointer});
  if (const Node* taker = takerOf(event.hit.get())) {
    presses_.back().taker = taker->path();
    presses_.back().words = wordsOfButton(*taker);
  }
  event.clickable = true;
  event.pressed = event.hit;
  if (handlerOf(event.hit.get(), kSelect | kDeselect) != selected()) selected(nullptr, &event);
  tell(handlerOf(event.pressed.get(), kPointerDown), kPointerDown, "pointerDown", &Component::pointerDown, event);
}

// What two fingers drag follows only the one that began last.
static void endOtherDrags(std::vector<Ref<PointerEvent>> pointers, const PointerEvent& event) {
  for (const auto& other : pointers) {
    if (other == &event || !other->dragging || other->dragged != event.dragged) continue;
    other->movement = {};
    tell(other->dragged.get(), kEndDrag, "endDrag", &Component::endDrag, *other);
    other->dragging = false;
    other->dragged = nullptr;
  }
}

void EventSystem::move(PointerEvent& event) {
  if (!event.down || !event.dragged) return;
  if (!event.dragging) {
    if (event.position.distance(event.pressPosition) < dragThreshold) return;
    event.dragging = true;
    event.clickable = false;
    endOtherDrags(pointers_, event);
    tell(event.dragged.get(), kBeginDrag, "beginDrag", &Component::beginDrag, event);
  }
  tell(event.dragged.get(), kDrag, "drag", &Component::drag, event);
}

void EventSystem::release(PointerEvent& event, int button) {
  if (!event.down || event.button != button) return;
  if (event.dragging) tell(event.dragged.get(), kEndDrag, "endDrag", &Component::endDrag, event);
  tell(handlerOf(event.pressed.get(), kPointerUp), kPointerUp, "pointerUp", &Component::pointerUp, event);
  Node* clicked = handlerOf(event.pressed.get(), kPointerClick);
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
  if (std::any_of(node->components().begin(), node->components().end(), typing))
    tell(node, kTypeKey, "typeKey", [&](Component& c) { c.typeKey(key); });
  else if (navigation && isReturn)
    tell(node, kSubmit, "submit", [](Component& c) { c.submit(); });
}

void EventSystem::selected(Node* node, PointerEvent* cause) {
  if (selected_ == node) return;
  Handle<Node> old = std::exchange(selected_, node);
  tell(old.get(), kDeselect, "deselect", [&](Component& c) { c.deselect(cause); });
  if (selected_ == node) tell(node, kSelect, "select", [&](Component& c) { c.select(cause); });
}

CallbackList<PointerEvent*>& worldTaps() {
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
  Node* below(Node& node, Vec3 from, Vec3 direction, bool tested) const {
    if (!node.activeSelf()) return nullptr;
    const Graphic* graphic = nullptr;
    for (auto& c : node.components()) {
      uint32_t traits = c->type().traits;
      if (traits & kIsCanvas) {
        if (!c->active() || (c.get() != &canvas_ && static_cast<Canvas&>(*c).ownSorting)) return nullptr;
        tested = hasTester(node);
      }
      if (traits & kLetsHit && c->active() && !c->letsHit(pixels_, camera_)) return nullptr;
      if (traits & kIsGraphic && c->active() && static_cast<Graphic&>(*c).hit) graphic = static_cast<Graphic*>(c.get());
    }
    Quat back = node.localRot().inverse();
    Vec3 scale = node.localScale();
    auto shrink = [&](Vec3 v) { return Vec3(v.x / scale.x, v.y / scale.y, v.z / scale.z); };
    from = shrink(back * (from - node.localPos()));
    direction = shrink(back * direction);
    for (int i = node.childCount(); i-- > 0;)
      if (Node* hit = below(*node.child(i), from, direction, tested)) return hit;
    if (!graphic || !tested || !node.rect()) return nullptr;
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

bool pointerOverUi(int finger) {
  if (!EventSystem::current()) return false;
  for (const Touch& touch : input().touches())
    if (touch.finger == finger) return hitAt(touch.position).node;
  return finger < 0 && hitAt(input().mouse()).node;
}

}  // namespace eng
