/*
 * Reads and changes a node's rectangle to measure, turn, resize or stretch it, making up for pivot
 * and anchors where the place must hold.
 */
#include "ui/kit/placing.h"

#include "engine/ui/Text.h"

DESCRIBE(Locater, StateTextLocater, Rotator, Resizer)

float StateTextLocater::Width() const { return Ref(node().get<eng::Text>())->naturalWidth(); }
float StateTextLocater::Height() const { return Ref(node().get<eng::Text>())->naturalHeight(); }

void movePivot(eng::Rectangle& rect, Vec2 pivot) {
  // With an extra of (100, 40), going from pivot (0, 1) to (0.5, 0.5) adds (50, -20).
  rect.at(rect.at() + (pivot - rect.pivot()) * rect.extra());
  rect.pivot(pivot);
}

void Rotator::wake() { movePivot(node().makeRect(), {0.5f, 0.5f}); }

void Rotator::angleZ(float degrees) {
  // The sign stays: -450 becomes -90.
  angleZ_ = std::fmod(degrees, 360.f);
  node().localEuler({0, 0, angleZ_});
}

void Resizer::made() {
  if (OriginalSize.same({})) OriginalSize = node().makeRect().size();  // a copy keeps that of its original
}

void Resizer::Size(Vec2 value) {
  if (!std::isfinite(value.x) || !std::isfinite(value.y)) return;
  eng::Rectangle& rect = node().makeRect();
  rect.cornerHi(rect.cornerHi() + Vec2(value.x - rect.width(), 0));
  // Growing from 40 to 60 high lowers the bottom by 20; the top stays.
  rect.cornerLo(rect.cornerLo() + Vec2(0, rect.height() - value.y));
}

void fillParent(eng::Node& node) {
  eng::Rectangle& rect = node.makeRect();
  node.localScale(Vec3::one);
  node.localPos({});
  rect.anchors({0, 0}, {1, 1});
  rect.pivot({0.5f, 0.5f});
  rect.at({});
  rect.extra({});
}
