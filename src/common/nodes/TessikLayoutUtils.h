#pragma once
#include "engine/Node.h"

// Places parts of the interface. A node without a rectangle throws.
class TessikLayoutUtils : public Object {
  CLASS(TessikLayoutUtils, Object);
  CONSTANT(Vec2, Vector2Half, 0.5f, 0.5f);

  // In a row from x = 0 on; a text counts as wide as its words.
  static void ImageTextMixHorizontalLayout(const std::vector<Handle<eng::Component>>& elements);  // with a gap of 3
  static void ComponentHorizontalLayout(float gap, const std::vector<Handle<eng::Component>>& elements);

  static Found<eng::Node> SetMiddle(eng::Node* go);  // at half the height of its parent, hung from the right edge
  // Way 1 moves anchors and pivot to the middle; way 2 leaves the anchors and moves the node. Others do nothing.
  static Found<eng::Node> SetCenter(eng::Node* go, int32_t way);
  static Found<eng::Node> SetMiddleCenter(eng::Node* go, int32_t way);
  static void RecalculateSize(eng::Node* go);  // around its active children; the upper left corner stays
  static void SetPositionX(eng::Node* go, float x);
};
