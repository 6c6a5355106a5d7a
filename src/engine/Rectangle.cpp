/*
 * Derives size, box and corners from the anchors, pivot, at_ and extra_, and works new sizes and
 * corners back into those values. The readers size(), at() and extra() go through settled() first,
 * so that layouts can act before the values are used. Setters that change the size or shift the
 * box around the pivot end in resized(), which passes the news to components and stretching
 * children.
 */
#include "engine/Rectangle.h"

#include "engine/Camera.h"
#include "engine/Stage.h"
#include "engine/ui/Layout.h"
#include "kernel/Error.h"

namespace eng {

Rectangle::Rectangle(Node& node, const Rectangle& other)
    : node_(node),
      anchorLo_(other.anchorLo_),
      anchorHi_(other.anchorHi_),
      pivot_(other.pivot_),
      at_(other.at_),
      extra_(other.extra_) {}

Vec2 Rectangle::parentSize() const {
  const Node* parent = node_.parent();
  return parent && parent->rect() ? parent->rect()->size() : Vec2();
}

Vec2 Rectangle::size() const {
  // Settles before the anchors are read. With anchors (0,0) and (1,1), a parent of 720 by 1440 and
  // an extra of (-20,-40), the size is 700 by 1400; with equal anchors the parent isn't asked at
  // all.
  Vec2 extra = settled().extra_, stretch = anchorHi_ - anchorLo_;
  return stretch.same({}) ? extra : extra + stretch * parentSize();
}

Rect Rectangle::box() const {
  Vec2 s = size();
  // With pivot (0,1) and a size of 100 by 50 the box runs from (0,-50) to (100,0).
  return Rect(Vec2() - pivot_ * s, s);
}

Vec2 Rectangle::anchorPoint() const {
  const Node* parent = node_.parent();
  if (!parent || !parent->rect()) return {};
  Vec2 fromPivot = anchorLo_ + pivot_ * (anchorHi_ - anchorLo_) - parent->rect()->pivot_;
  return fromPivot.same({}) ? fromPivot : fromPivot * parent->rect()->size();
}

// Two passes: the node's own layouts that don't place children, then those of the parent that do,
// since both kinds can decide this rectangle.
void Rectangle::settle() const {
  auto settleAll = [](const Node& node, bool forChildren) {
    for (size_t i = 0; i < node.components().size(); i++) {
      Ref<Component> c = node.components()[i];
      if (!(c->type().traits & kIsLayout) || !c->active()) continue;
      auto& layout = static_cast<Layout&>(*c);
      if (layout.placesChildren() == forChildren) layout.settle();
    }
  };
  settleAll(node_, false);
  if (node_.parent()) settleAll(*node_.parent(), true);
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

Rect Rectangle::boxIn(const Node& above) const {
  Vec2 lo(INFINITY, INFINITY), hi = -lo;
  for (Vec3 corner : localCorners()) {
    // Applies each node's scale, rotation and position on the way up, but not those of `above`,
    // whose space is wanted. Running out of parents means that `above` is no ancestor.
    for (const Node* n = &node_; n != &above; n = n->parent()) {
      if (!n) throw Error(node_.path() + " is not below " + above.path());
      corner = n->localRot() * (n->localScale() * corner) + n->localPos();
    }
    lo = {std::min(lo.x, corner.x), std::min(lo.y, corner.y)};
    hi = {std::max(hi.x, corner.x), std::max(hi.y, corner.y)};
  }
  return {lo, hi - lo};
}

std::optional<Vec2> Rectangle::fromScreen(Vec2 pixels, const Camera* camera) const {
  Ray ray = camera ? camera->ray(pixels) : Ray{Vec3(pixels), Vec3::forward};
  Vec3 from = node_.toLocal(ray.origin), direction = node_.toLocal(ray.at(1)) - from;
  // Solves from.z + steps * direction.z = 0, the plane of the rectangle: -10 and 2 give 5 steps. A
  // parallel ray divides by zero and fails the isfinite test; a negative result lies behind the
  // camera.
  float steps = -from.z / direction.z;
  if (!std::isfinite(steps) || (camera && steps < 0)) return std::nullopt;
  return (from + direction * steps).xy();
}

void Rectangle::hang(Vec2 corner, Vec2 size) {
  anchors({0, 1}, {0, 1});
  // Turns y down into y up. Corner (10,20), size (100,50) and a pivot in the middle give (60,-45),
  // so the upper left corner lies at (10,-20).
  at_ = {corner.x + pivot_.x * size.x, -corner.y - (1 - pivot_.y) * size.y};
  extra(size);
}

void Rectangle::anchorLo(Vec2 v) { anchors(v, anchorHi_); }
void Rectangle::anchorHi(Vec2 v) { anchors(anchorLo_, v); }
void Rectangle::anchors(Vec2 lo, Vec2 hi) {
  // Anchors that move together keep their distance and thus the size, so nobody needs to be told.
  bool stretches = !(hi - lo).same(anchorHi_ - anchorLo_);
  anchorLo_ = lo;
  anchorHi_ = hi;
  if (stretches) resized();
}

void Rectangle::pivot(Vec2 v) {
  if (v.same(pivot_)) return;
  pivot_ = v;
  resized();  // the box has moved around the node, and with it what is drawn in it
}

void Rectangle::extra(Vec2 v) {
  if (v.same(extra_)) return;
  extra_ = v;
  resized();
}

void Rectangle::cornerLo(Vec2 v) {
  Vec2 hi = cornerHi();
  // Set before extra(), whose rectChanged calls may already read the new place.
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
  changes++;
  // A copy, so the loop holds its own list while rectChanged runs other code.
  auto components = node_.components();
  for (auto& c : components)
    if (c->type().traits & kRect) guarded(*c, "rectChanged", [&] { c->rectChanged(); });
  for (int i = 0; i < node_.childCount(); i++)
    if (Rectangle* child = node_.child(i)->rect(); child && !child->anchorLo_.same(child->anchorHi_)) child->resized();
}

}  // namespace eng
