/*
 * Plays the taps, drags and keys of a player into Input. A path leads to a node and the node to a
 * point on the screen, where move() presses, moves and releases in one go. type() and key() need
 * no point and go to Input directly.
 */
#include "engine/ui/gestures.h"

#include "engine/Rectangle.h"
#include "engine/Screen.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Presses.h"
#include "engine/ui/Slider.h"
#include "kernel/Error.h"
#include "kernel/text.h"

namespace eng {

namespace {

Node& nodeAt(std::string_view path) {
  Node* node = find(path);
  if (!node) throw MissingKey("there is no active node " + std::string(path));
  return *node;
}

Vec2 onScreen(const Node& node, Vec3 place) {
  const Canvas* canvas = Canvas::around(node);
  if (!canvas) throw Error(node.path() + " is in no canvas");
  const Camera* camera = const_cast<Canvas*>(canvas)->root().camera().get();
  // Without a camera, places in the world are pixels already.
  return camera ? camera->toScreen(place).xy() : place.xy();
}

// The middle of a node on the screen, where a finger must be able to reach it.
Vec2 middleOf(const Node& node) {
  if (!node.rect()) throw Error(node.path() + " has no rectangle");
  Vec2 at = onScreen(node, node.toWorld(Vec3(node.rect()->box().centre())));
  if (!Rect({}, screen().size()).contains(at)) throw Error(node.path() + " is outside of the screen, at " + toText(at));
  const Node* hit = hitAt(at).node;
  if (!hit) throw Error(node.path() + " takes no pointer events");
  // A hit above or below the node in the tree counts as well, such as the label of a button.
  if (!hit->isBelow(&node) && !node.isBelow(hit)) throw Error(node.path() + " is covered by " + hit->path());
  presses().forget();
  return at;
}

void move(std::initializer_list<Vec2> way) {
  if (!EventSystem::current()) {
    Node* node = create("EventSystem");
    node->keep();
    node->add<EventSystem>();
  }
  Input& i = input();
  i.pressButton(*way.begin());
  for (Vec2 at : way) i.moveMouse(at);
  i.releaseButton(*(way.end() - 1));
}

}  // namespace

void tap(std::string_view path) { move({middleOf(nodeAt(path))}); }
void tapAt(float x, float y) { move({{x, y}}); }

void drag(std::string_view path, float dx, float dy) {
  Vec2 from = middleOf(nodeAt(path)), way(dx, dy);
  // From (50, 50) a drag by (100, 0) passes (100, 50) and ends at (150, 50).
  move({from, from + way / 2, from + way});
}

void type(std::string_view text) {
  // The loop has no step of its own: nextChar() moves `at` on.
  for (size_t at = 0; at < text.size();) input().type(nextChar(text, at));
}

void key(KeyCode code) {
  // In this range the code of a key is also its character; other keys send 0, for none.
  bool writes = code >= KeyCode::Space && code < KeyCode::Delete;
  input().pressKey(code, writes ? char32_t(code) : 0);
  input().releaseKey(code);
}

// Takes the handle and lets go at the value, on a way that is long enough for a drag.
void setSlider(std::string_view path, float value) {
  auto slider = nodeAt(path).get<Slider>();
  if (!slider) throw MissingKey(std::string(path) + " has no slider");
  Vec2 from = onScreen(slider->node(), slider->placeOf(slider->value()));
  Vec2 to = onScreen(slider->node(), slider->placeOf(value));
  // The detour leads outside of the screen, over (1600, 1200) for 800 by 600, so even a value next
  // to the present one makes a long way. The last point decides the value.
  move({from, screen().size() * 2, to});
}

}  // namespace eng
