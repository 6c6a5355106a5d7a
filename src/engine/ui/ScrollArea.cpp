/*
 * Moves a content node within the rectangle of its own node by drag, wheel, code or remaining
 * speed. boxes() gives both rectangles in one space, and from them back() tells how far a move
 * would have to be taken back; drag, wheel and glide correct themselves by it. While a drag lasts,
 * late() measures the speed, and afterwards glide() uses it up. late() also runs the callbacks
 * when the boxes differ from those it saw last.
 */
#include "engine/ui/ScrollArea.h"

#include "engine/Node.h"
#include "engine/Rectangle.h"
#include "engine/time.h"
#include "engine/ui/PointerEvent.h"

DESCRIBE(eng::ScrollArea)

namespace eng {

std::vector<ScrollArea*> ScrollArea::around(const Node* node) {
  std::vector<ScrollArea*> all;
  for (; node; node = node->parent().get())
    if (const auto area = node->get<ScrollArea>()) all.push_back(area);
  return all;
}

// Content that is smaller than the window counts as large as it, and lies in it as its pivot says.
ScrollArea::Boxes ScrollArea::boxes() const {
  Rect view = node().makeRect().box(), box = content->makeRect().boxIn(node());
  // Content 60 high in a window of 100 misses 40. With a pivot of 1 all 40 are added below it, so
  // it rests at the upper edge.
  Vec2 missing(std::max(0.f, view.width - box.width), std::max(0.f, view.height - box.height));
  return {view, {box.min() - missing * content->makeRect().pivot(), box.size() + missing}};
}

Vec2 ScrollArea::position() const {
  if (!content) return {};
  Boxes b = boxes();
  auto along = [&](Axis axis) {
    float hidden = b.content.size().*axis - b.view.size().*axis, passed = b.view.min().*axis - b.content.min().*axis;
    // With 200 hidden and 50 passed this is 0.25. With nothing hidden there is nothing to divide
    // by, and only the side it was pulled to counts.
    return hidden > 0 ? passed / hidden : passed > 0 ? 1.f : 0.f;
  };
  return {along(&Vec2::x), along(&Vec2::y)};
}

void ScrollArea::place(Axis axis, float position) {
  // An infinite or undefined position would stick, since later moves are added to the content's
  // place.
  if (!content || !std::isfinite(position)) return;
  Boxes b = boxes();
  float hidden = b.content.size().*axis - b.view.size().*axis;
  Vec2 way;
  way.*axis = b.view.min().*axis - position * hidden - b.content.min().*axis;
  velocity.*axis = 0;
  moveBy(way);
}

void ScrollArea::moveBy(Vec2 way) {
  if (!way.same({})) content->makeRect().at(content->makeRect().at() + way);
}

Vec2 ScrollArea::back(Vec2 moved) const {
  // Content that covers the window gives 0. With a window from 0 to 100, content from 20 to 320
  // gives -20. As boxes() makes the content at least as large as the window, only one end can lie
  // open.
  if (movement == Movement::Free) return {};
  Boxes b = boxes();
  auto along = [&](Axis axis) {
    float lo = b.content.min().*axis + moved.*axis, hi = b.content.max().*axis + moved.*axis;
    return lo > b.view.min().*axis ? b.view.min().*axis - lo : hi < b.view.max().*axis ? b.view.max().*axis - hi : 0.f;
  };
  return onAxes({along(&Vec2::x), along(&Vec2::y)});
}

Vec2 ScrollArea::pointerAt(Vec2 pixels, const PointerEvent& event) const {
  // A point that can't be brought into the rectangle counts as the start of the drag.
  return node().makeRect().fromScreen(pixels, event.camera.get()).value_or(pointerStart_);
}

void ScrollArea::beginDrag(PointerEvent& event) {
  if (event.button != 0 || !content) return;
  dragging_ = true;
  velocity = {};
  pointerStart_ = pointerAt(event.pressPosition, event);
  last_ = contentStart_ = content->makeRect().at();
}

// Beyond its end elastic content follows the finger less and less.
static float stretched(float beyond, float view) {
  // 100 beyond in a window of 100 shows as about 35; the result nears the window's size but
  // doesn't pass it.
  return view > 0 ? std::copysign((1 - 1 / (std::abs(beyond) * 0.55f / view + 1)) * view, beyond) : 0;
}

void ScrollArea::drag(PointerEvent& event) {
  if (!dragging_ || !content) return;
  // Reckoned from the start of the drag, not from the last event, so what the stretching held back
  // isn't lost when the finger returns.
  Vec2 way = onAxes(contentStart_ + pointerAt(event.position, event) - pointerStart_ - content->makeRect().at());
  Vec2 beyond = back(way);
  way += beyond;
  Vec2 view = node().makeRect().size();
  // The content now stands at its end, and beyond points inwards, so subtracting pulls it out
  // again by the lessened way.
  if (movement == Movement::Elastic) way -= Vec2(stretched(beyond.x, view.x), stretched(beyond.y, view.y));
  moveBy(way);
}

// A quick flick may lie within one long frame, which no late() has seen. It would have smoothed the speed, too: the
// slip of a finger that lifts is no throw.
void ScrollArea::endDrag(PointerEvent& event) {
  if (event.button != 0 || !std::exchange(dragging_, false)) return;
  // A very short frame would make a wild throw: 10 units within 0.01 seconds count as 100 a
  // second, not 1000.
  constexpr float kShortest = 0.1f;  // seconds
  if (event.slips)
    velocity = {};
  else if (content && inertia && velocity.same({}) && rawDelta() > 0)
    velocity = (content->makeRect().at() - last_) / std::max(rawDelta(), kShortest);
}

void ScrollArea::turnWheel(PointerEvent& event) {
  if (!content) return;
  Vec2 way = vertical ? Vec2(0, -event.wheel * wheelStep) : Vec2(event.wheel * wheelStep, 0);
  way = onAxes(way);
  // The wheel doesn't stretch elastic content: what lies beyond the end is taken back in full.
  moveBy(way + back(way));
}

void ScrollArea::disable() {
  dragging_ = false;
  velocity = {};
}

void ScrollArea::glide(float seconds) {
  Vec2 beyond = back({}), way;
  for (Axis axis : {&Vec2::x, &Vec2::y}) {
    float& speed = velocity.*axis;
    if (movement == Movement::Elastic && beyond.*axis != 0) {
      // A damped spring pulls it back to its end.
      float pull = 2 / std::max(elasticity, 1e-3f), from = -(beyond.*axis), fall = std::exp(-pull * seconds);
      // This is the exact course of a critically damped spring, so it stays stable in long frames.
      // An elasticity of 0.1 makes pull 20: from 10 at rest, 0.1 seconds leave (10 + 20) *
      // exp(-2), about 4.1.
      float gain = (speed + pull * from) * seconds;
      speed = (speed - pull * gain) * fall;
      float left = (from + gain) * fall;
      // The spring only nears its end; without this cut the speed would linger and late() would
      // find no rest.
      if (std::abs(left) < 0.05f) left = speed = 0;
      way.*axis = left - from;
    } else {
      // The power makes the loss independent of the frame rate.
      speed = inertia ? speed * std::pow(deceleration, seconds) : 0;
      if (std::abs(speed) < 1) speed = 0;
      way.*axis = speed * seconds;
    }
  }
  if (movement == Movement::Clamped) {
    const Vec2 beyond = back(way);
    way += beyond;
    if (beyond.x != 0) velocity.x = 0;
    if (beyond.y != 0) velocity.y = 0;
  }
  moveBy(way);
}

void ScrollArea::late() {
  if (!content) return;
  Vec2 at = content->makeRect().at();
  bool rests = !dragging_ && velocity.same({}) && at.same(last_) && seen_ == Rectangle::changes;
  if (rests) return;
  float seconds = rawDelta();
  seen_ = seconds > 0 ? Rectangle::changes : 0;  // a frame of no length hasn't let the spring pull
  if (!dragging_)
    glide(seconds);
  else if (inertia && seconds > 0)
    velocity = lerp(velocity, (at - last_) / seconds, seconds * 10);
  last_ = content->makeRect().at();
  // The first boxes are only kept, as there are none before them to differ from.
  Boxes now = boxes(), before = std::exchange(told_, now);
  if (now != before && before != Boxes()) changed.run(position());
}

}  // namespace eng
