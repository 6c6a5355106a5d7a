#pragma once
#include "engine/Node.h"

// The kinds of living objects that the GM panel counts, switches and destroys.
struct ObjectKind {
  const char* name;
  const char* fullName;
  bool (*isComponent)(const eng::Component&);  // none: the nodes themselves, or some of them
  bool (*isNode)(const eng::Node&) = nullptr;

  std::vector<Handle<eng::Node>> nodes() const;            // the active ones
  std::vector<Handle<eng::Component>> components() const;  // the active ones
  size_t count() const { return isNode ? nodes().size() : components().size(); }
};

namespace kinds {
extern const ObjectKind kNode, kComponent, kBehaviour, kScript, kTransform, kRectangle;
extern const ObjectKind kCanvas, kGraphic, kText, kHitTester;
extern const ObjectKind kRenderer, kMeshRenderer, kSkinnedRenderer, kParticleRenderer, kTerrain, kLight;
extern const ObjectKind kCollider, kMeshCollider, kAnimator, kAnimation, kSound;
}  // namespace kinds

// Every active one, as the engine's own class.
template<class T> std::vector<T*> activeOf() {
  std::vector<T*> all;
  const auto isOne = [](const eng::Component& c) { return dynamic_cast<const T*>(&c) != nullptr; };
  for (const auto& component : ObjectKind{"", "", isOne}.components()) all.push_back(dynamic_cast<T*>(component.get()));
  return all;
}
