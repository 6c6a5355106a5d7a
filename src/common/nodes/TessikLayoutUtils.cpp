/*
 * Works out positions and sizes of rectangles and writes them straight to the nodes, keeping
 * nothing between calls. The two row layouts share one loop that moves an element first and then
 * measures it to find where the next one begins. The centring methods share a helper that sets
 * pivot, anchors and position together, and they hand back the node they were given.
 */
#include "common/nodes/TessikLayoutUtils.h"

#include "common/nodes/rectangleOf.h"
#include "engine/ui/Text.h"
#include "kernel/Method.h"
#include "ui/kit/KShrinkableButton.h"

DESCRIBE(TessikLayoutUtils)

static void lineUp(const std::vector<Handle<eng::Component>>& elements, float gap, bool tellsButtons) {
  // Where the next element begins: widths of 20 and 30 with a gap of 3 put three elements at 0, 23
  // and 56.
  float x = 0;
  for (const auto& element : elements) {
    TessikLayoutUtils::SetPositionX(&element->node(), x);
    // The button is refreshed before its width is read below, so whatever the refresh changes
    // there already counts.
    if (auto button = cast<KShrinkableButton>(element.get()); button && tellsButtons) button->RefreshRectTransform();
    const auto text = cast<eng::Text>(element.get());
    x += (text ? text->naturalWidth() : rectangleOf(element->node()).width()) + gap;
  }
}

static void pin(eng::Rectangle& rect, Vec2 anchor, Vec2 at) {
  rect.pivot(anchor);
  rect.anchors(anchor, anchor);
  rect.at(at);
}

void TessikLayoutUtils::ImageTextMixHorizontalLayout(const std::vector<Handle<eng::Component>>& elements) {
  SCRIPTED_STATIC(TessikLayoutUtils, ImageTextMixHorizontalLayout, elements);
  lineUp(elements, 3, false);
}

void TessikLayoutUtils::ComponentHorizontalLayout(float gap, const std::vector<Handle<eng::Component>>& elements) {
  SCRIPTED_STATIC(TessikLayoutUtils, ComponentHorizontalLayout, gap, elements);
  lineUp(elements, gap, true);
}

Found<eng::Node> TessikLayoutUtils::SetMiddle(eng::Node* go) {
  SCRIPTED_STATIC(TessikLayoutUtils, SetMiddle, go);
  eng::Rectangle& rect = rectangleOf(*go);
  // The number for x is kept, but from here on it is measured from the right edge to the node's
  // own right edge.
  pin(rect, {1, 0.5f}, {rect.at().x, 0});
  return go;
}

Found<eng::Node> TessikLayoutUtils::SetCenter(eng::Node* go, int32_t way) {
  SCRIPTED_STATIC(TessikLayoutUtils, SetCenter, go, way);
  eng::Rectangle& rect = rectangleOf(*go);
  if (way == 1) pin(rect, {0.5f, 1}, {0, rect.at().y});
  // A parent 200 wide and a node 50 wide give x = 75, which is the middle for a node whose anchor
  // and pivot lie on the left.
  if (way == 2) rect.at({(rectangleOf(*go->parent()).width() - rect.width()) / 2, rect.at().y});
  return go;
}

Found<eng::Node> TessikLayoutUtils::SetMiddleCenter(eng::Node* go, int32_t way) {
  SCRIPTED_STATIC(TessikLayoutUtils, SetMiddleCenter, go, way);
  eng::Rectangle& rect = rectangleOf(*go);
  if (way == 1) pin(rect, Vector2Half, {});
  if (way != 2) return go;
  // The old position is taken for the upper left corner, so the middle lies half a size right and
  // down: 100 by 40 at (10, -5) moves to (60, -25).
  const Vec3 corner = go->localPos();
  rect.pivot(Vector2Half);
  go->localPos({corner.x + rect.width() / 2, corner.y - rect.height() / 2});
  return go;
}

void TessikLayoutUtils::RecalculateSize(eng::Node* go) {
  SCRIPTED_STATIC(TessikLayoutUtils, RecalculateSize, go);
  Vec2 size;
  for (int i = 0; i < go->childCount(); i++) {
    if (!go->child(i)->activeSelf()) continue;
    const eng::Rectangle& child = rectangleOf(*go->child(i));
    // Children are measured as hanging from the upper left, with y negative downwards: one of 50
    // by 30 at (10, -20) needs a width of 60 and a height of 50.
    size = {std::max(size.x, child.at().x + child.width()), std::max(size.y, child.height() - child.at().y)};
  }
  eng::Rectangle& rect = rectangleOf(*go);
  // The right edge takes up the change in width and the lower edge the change in height: shrinking
  // from 80 to 50 high lifts the lower corner by 30.
  rect.cornerHi(rect.cornerHi() + Vec2(size.x - rect.width(), 0));
  rect.cornerLo(rect.cornerLo() + Vec2(0, rect.height() - size.y));
}

void TessikLayoutUtils::SetPositionX(eng::Node* go, float x) {
  SCRIPTED_STATIC(TessikLayoutUtils, SetPositionX, go, x);
  go->localPos({x, go->localPos().y, go->localPos().z});
}
