#include "engine/Rectangle.h"

#include "engine/Stage.h"

namespace eng {

Rectangle::Rectangle(Node& node, const Rectangle& other)
    : node_(node), anchorLo_(other.anchorLo_), anchorHi_(other.anchorHi_), pivot_(other.pivot_), at_(other.at_),
      extra_(other.extra_) {}

Vec2 Rectangle::parentSize() const {
  const Node* parent = node_.parent();
  return parent && parent->rect() ? parent->rect()->size() : Vec2();
}

Vec2 Rectangle::size() const { return extra_ + (anchorHi_ - anchorLo_) * parentSize(); }

Rect Rectangle::box() const {
  Vec2 s = size();
  return Rect(Vec2() - pivot_ * s, s);
}

Vec2 Rectangle::anchorPoint() const {
  const Node* parent = node_.parent();
  if (!parent || !parent->rect()) return {};
  Vec2 between = anchorLo_ + pivot_ * (anchorHi_ - anchorLo_);
  return (between - parent->rect()->pivot_) * parent->rect()->size();
}

std::array<Vec3, 4> Rectangle::localCorners() const {
  Rect b = box();
  Vec2 lo = b.min(), hi = b.max();
  return {Vec3(lo.x, lo.y), Vec3(lo.x, hi.y), Vec3(hi.x, hi.y), Vec3(hi.x, lo.y)};
}

std::array<Vec3, 4> Rectangle::worldCorners() const {
  auto corners = localCorners();
  for (Vec3& c : corners) c = node_.toWorld(c);
  return corners;
}

void Rectangle::anchorLo(Vec2 v) { anchors(v, anchorHi_); }
void Rectangle::anchorHi(Vec2 v) { anchors(anchorLo_, v); }
void Rectangle::anchors(Vec2 lo, Vec2 hi) {
  bool stretches = !(hi - lo).same(anchorHi_ - anchorLo_);
  anchorLo_ = lo;
  anchorHi_ = hi;
  if (stretches) resized();
}

void Rectangle::extra(Vec2 v) {
  if (v.same(extra_)) return;
  extra_ = v;
  resized();
}

void Rectangle::cornerLo(Vec2 v) {
  Vec2 hi = cornerHi();
  at_ = v + pivot_ * (hi - v);
  extra(hi - v);
}

void Rectangle::cornerHi(Vec2 v) {
  Vec2 lo = cornerLo();
  at_ = lo + pivot_ * (v - lo);
  extra(v - lo);
}

// The own components learn of a new size, and those of children that stretch with it.
void Rectangle::resized() {
  auto components = node_.components();
  for (auto& c : components)
    if (c->type().traits & kRect) guarded(*c, "rectChanged", [&] { c->rectChanged(); });
  for (int i = 0; i < node_.childCount(); i++)
    if (Rectangle* child = node_.child(i)->rect(); child && !child->anchorLo_.same(child->anchorHi_)) child->resized();
}

}  // namespace eng
