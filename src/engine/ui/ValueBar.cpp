/*
 * Turns pointer places into the value of a bar, and the value into the anchors of its handle and
 * fill. A press or drag goes through fractionAt() and valueAt() to value(), which fits the number,
 * stores it, calls show() and then runs `changed`. Until wake() has run, values are stored as they
 * come, with neither a redraw nor a callback.
 */
#include "engine/ui/ValueBar.h"

#include "engine/Node.h"
#include "engine/Rectangle.h"
#include "engine/ui/Image.h"
#include "engine/ui/PointerEvent.h"
#include "engine/ui/Scrollbar.h"
#include "engine/ui/Slider.h"
#include "kernel/numbers.h"

DESCRIBE(eng::ValueBar, eng::Slider, eng::Scrollbar)

namespace eng {

// A template sets its members in any order: they are made to fit when the bar wakes.
void ValueBar::wake() {
  Selectable::wake();
  ready_ = true;
  value_ = fit(value_);
  show();
}

void ValueBar::value(float v) {
  if (ready_) v = fit(v);
  // Compared after fitting, so a drag within one step runs no callback.
  if (v == value_) return;
  value_ = v;
  if (!ready_) return;
  show();
  changed.run(value_);
}

void ValueBar::span(const Handle<Node>& part, float from, float to) const {
  if (!part || !part->rect()) return;
  // The exchange hands out the old `to` while it stores the new one: 0.2 to 0.5 becomes 0.5 to
  // 0.8.
  if (isReversed(direction())) from = 1 - std::exchange(to, 1 - from);
  if (isVertical(direction()))
    part->rect()->anchors({0, from}, {1, to});
  else
    part->rect()->anchors({from, 0}, {to, 1});
}

float ValueBar::fractionAt(const PointerEvent& event) const {
  const Rectangle* track = moved() && moved()->parent() ? moved()->parent()->rect() : nullptr;
  auto at = track ? track->fromScreen(event.position, event.camera.get()) : std::nullopt;
  if (!at) return fractionOf(value());
  Rect box = track->box();
  float length = isVertical(direction()) ? box.height : box.width;
  float passed = isVertical(direction()) ? at->y - box.y : at->x - box.x;
  // Beyond the ends this is below 0 or above 1; fit() brings the value back.
  float fraction = length > 0 ? passed / length : 0;
  return isReversed(direction()) ? 1 - fraction : fraction;
}

Vec3 ValueBar::placeOf(float value) const {
  const Rectangle* track = moved() && moved()->parent() ? moved()->parent()->rect() : nullptr;
  if (!track) throw NullReference(node().path() + " has neither handle nor fill");
  float fraction = fractionOf(fit(value));
  if (isReversed(direction())) fraction = 1 - fraction;
  Vec2 along = isVertical(direction()) ? Vec2(0.5f, fraction) : Vec2(fraction, 0.5f);
  return track->node().toWorld(Vec3(track->box().min() + along * track->box().size()));
}

// Pressed on the handle, the handle stays under the finger; pressed beside it, it comes there.
void ValueBar::pointerDown(PointerEvent& event) {
  Selectable::pointerDown(event);
  if (event.button != 0 || !usable()) return;
  const Rectangle* knob = handle() ? handle()->rect() : nullptr;
  auto at = knob ? knob->fromScreen(event.position, event.camera.get()) : std::nullopt;
  // Held at 0.55 while the value stands at 0.5, the grip is 0.05. drag() takes it off again, so
  // the press alone moves nothing.
  grip_ = at && knob->box().contains(*at) ? fractionAt(event) - fractionOf(value()) : 0;
  ValueBar::drag(event);
}

void ValueBar::drag(PointerEvent& event) {
  if (event.button == 0 && usable()) value(valueAt(fractionAt(event) - grip_));
}

float Slider::fit(float value) const {
  if (whole()) value = std::nearbyint(value);
  return std::max(least(), std::min(most(), value));
}

void Slider::show() {
  span(handle(), fraction(), fraction());
  auto image = fill() ? fill()->get<Image>() : nullptr;
  // A filled image shows the fraction by itself, so its anchors stay.
  if (image && image->kind() == Image::Kind::Filled)
    image->amount(fraction());
  else
    span(fill(), 0, fraction());
}

float Scrollbar::fit(float value) const {
  value = clamp01(value);
  // Five steps lie a quarter apart: 0.6 * 4 = 2.4 rounds to 2, which gives 0.5. One step or none
  // would divide by zero or less, and leaves the value free.
  return steps() > 1 ? std::nearbyint(value * float(steps() - 1)) / float(steps() - 1) : value;
}

void Scrollbar::show() {
  // The value travels over what the handle leaves free: size 0.2 and value 0.5 give 0.4 to 0.6.
  float start = value() * (1 - clamp01(size()));
  span(handle(), start, start + clamp01(size()));
}

}  // namespace eng
