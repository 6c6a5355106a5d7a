/*
 * Shifts dragRoot with the pointer along one axis. When the drag ends, OnDragDone is told the last
 * movement first, and then, if isNeedCorrect is set, CorrectPosition glides the element back
 * between its limits.
 */
#include "ui/widgets/lists/TessikDraggable.h"

#include "common/nodes/rectangleOf.h"
#include "engine/Rectangle.h"
#include "engine/system/Console.h"
#include "engine/ui/PointerEvent.h"
#include "engine/ui/Tween.h"
#include "kernel/Method.h"

DESCRIBE(UIResize, TessikDraggable)
OPEN_METHOD(TessikDraggable, MoveTo, &TessikDraggable::MoveTo);
OPEN_METHOD(TessikDraggable, CorrectPosition, &TessikDraggable::CorrectPosition);

void TessikDraggable::start() {
  if (!dragRoot) eng::error("dragRoot == null");
}

void TessikDraggable::drag(eng::PointerEvent& event) {
  m_currentDragDetla = event.movement;
  if (!dragRoot) return;
  eng::Rectangle& rect = rectangleOf(*dragRoot);
  // The other axis is multiplied by zero. With RATE 2 a horizontal drag by (10, 4) moves the
  // element by (5, 0).
  rect.at(rect.at() + event.movement * (isHorizon ? Vec2(1, 0) : Vec2(0, 1)) / UIResize::RATE);
}

void TessikDraggable::endDrag(eng::PointerEvent&) {
  OnDragDone.callIfAlive(m_currentDragDetla);
  if (isNeedCorrect && dragRoot) CorrectPosition();
}

void TessikDraggable::MoveTo(Vec2 v) { eng::tweenAt(rectangleOf(*dragRoot).node(), v, 1); }

void TessikDraggable::CorrectPosition() {
  // With limits 0 and 100, -20 becomes 0 and 130 becomes 100.
  const auto within = [](float place, float min, float max) { return place < min ? min : std::min(place, max); };
  const Vec2 at = rectangleOf(*dragRoot).at();
  const Vec2 wanted = isHorizon ? Vec2(within(at.x, minX, maxX), at.y) : Vec2(at.x, within(at.y, minY, maxY));
  if (!wanted.same(at)) MoveTo(wanted);
}
