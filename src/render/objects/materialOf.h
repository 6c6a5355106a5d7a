#pragma once
#include "engine/Node.h"
#include "engine/world/Renderer.h"

// The material of the renderer on a node; none without either. A change to its own one reaches this node alone.
inline eng::Material* ownMaterialOf(const eng::Node& node) {
  eng::Renderer* renderer = node.get<eng::Renderer>();
  return renderer ? renderer->own().get() : nullptr;
}

inline eng::Material* sharedMaterialOf(const eng::Node& node) {
  const eng::Renderer* renderer = node.get<eng::Renderer>();
  return renderer ? renderer->shared().get() : nullptr;
}
