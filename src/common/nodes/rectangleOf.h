#pragma once
#include "engine/Node.h"
#include "engine/Rectangle.h"
#include "kernel/Error.h"

// Scripts hand in any node: one without a rectangle throws.
inline eng::Rectangle& rectangleOf(const eng::Node& node) {
  if (!node.rect()) throw NullReference(node.path() + " has no rectangle");
  return *node.rect();
}
