/*
 * Collects the active nodes or components of all loaded scenes that pass the test of an
 * ObjectKind. Each kind is a constant that pairs names with a function pointer, either for nodes
 * or for components. A call to nodes() or components() walks the scenes afresh through eachActive
 * and keeps no result, so a list is only as fresh as its call. The caller must ask for the sort
 * that the kind tests; count() chooses by itself.
 */
#include "developer/menu/objectKinds.h"

#include "engine/Sound.h"
#include "engine/Stage.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/HitTester.h"
#include "engine/ui/Text.h"
#include "engine/world/Animator.h"
#include "engine/world/Collider.h"
#include "engine/world/lighting.h"
#include "engine/world/Renderer.h"

// Goes depth first, a node before its children. An inactive node ends the walk there, so active
// children below it aren't visited either. The visitors only collect: the tree stays unchanged
// until the walk is over.
template<class F> static void eachActive(F&& visit) {
  const auto walk = [&](const auto& self, eng::Node& node) -> void {
    if (!node.activeSelf()) return;
    visit(node);
    for (int i = 0; i < node.childCount(); i++) self(self, *node.child(i));
  };
  for (const auto& scene : eng::stage().scenes)
    for (const auto& root : scene->roots) walk(walk, *root);
}

std::vector<Handle<eng::Node>> ObjectKind::nodes() const {
  std::vector<Handle<eng::Node>> all;
  eachActive([&](eng::Node& node) {
    // The pointer is called unchecked, so the kind must have an isNode.
    if (isNode(node)) all.push_back(&node);
  });
  return all;
}

std::vector<Handle<eng::Component>> ObjectKind::components() const {
  std::vector<Handle<eng::Component>> all;
  eachActive([&](eng::Node& node) {
    for (const auto& component : node.components())
      if (!component->gone() && isComponent(*component)) all.push_back(component.get());
  });
  return all;
}

namespace kinds {

// The cast also accepts classes derived from T, so one component can count under several kinds.
template<class T> static bool isA(const eng::Component& c) { return dynamic_cast<const T*>(&c); }
static bool isAny(const eng::Node&) { return true; }
// One of the three flags is enough.
static bool works(const eng::Component& c) { return c.type().traits & (eng::kFixed | eng::kUpdate | eng::kLate); }
// Goes by the prefix of the class name: "eng.Light" is out, "PlayerAvatar" is in.
static bool isOfGame(const eng::Component& c) { return !c.type().name.starts_with("eng."); }

// The extern declarations in the header give these constants external linkage; without them
// constexpr would keep each one private to its translation unit.
constexpr ObjectKind kNode{"Node", "eng.Node", nullptr, &isAny};
constexpr ObjectKind kComponent{"Component", "eng.Component", &isA<eng::Component>};
constexpr ObjectKind kBehaviour{"Behaviour", "eng.Component with steps", &works};
constexpr ObjectKind kScript{"GameComponent", "component of the game", &isOfGame};
constexpr ObjectKind kTransform{"Transform", "eng.Node", nullptr, &isAny};
constexpr ObjectKind kRectangle{"Rectangle", "eng.Rectangle", nullptr,
                                [](const eng::Node& node) { return node.rect() != nullptr; }};
constexpr ObjectKind kCanvas{"Canvas", "eng.Canvas", &isA<eng::Canvas>};
constexpr ObjectKind kGraphic{"Graphic", "eng.Graphic", &isA<eng::Graphic>};
constexpr ObjectKind kText{"Text", "eng.Text", &isA<eng::Text>};
constexpr ObjectKind kHitTester{"HitTester", "eng.HitTester", &isA<eng::HitTester>};
constexpr ObjectKind kRenderer{"Renderer", "eng.Renderer", &isA<eng::Renderer>};
constexpr ObjectKind kMeshRenderer{"MeshRenderer", "eng.MeshRenderer", &isA<eng::MeshRenderer>};
constexpr ObjectKind kSkinnedRenderer{"SkinnedRenderer", "eng.SkinnedRenderer", &isA<eng::SkinnedRenderer>};
constexpr ObjectKind kParticleRenderer{"ParticleRenderer", "eng.ParticleRenderer", &isA<eng::ParticleRenderer>};
constexpr ObjectKind kTerrain{"Terrain", "eng.Terrain", &isA<eng::Terrain>};
constexpr ObjectKind kLight{"Light", "eng.Light", &isA<eng::Light>};
constexpr ObjectKind kCollider{"Collider", "eng.Collider", &isA<eng::Collider>};
constexpr ObjectKind kMeshCollider{"MeshCollider", "eng.MeshCollider", &isA<eng::MeshCollider>};
constexpr ObjectKind kAnimator{"Animator", "eng.Animator", &isA<eng::Animator>};
// Animations without a controller; the engine has none.
constexpr ObjectKind kAnimation{"Animation", "eng.Animation", [](const eng::Component&) { return false; }};
constexpr ObjectKind kSound{"Sound", "eng.Sound", &isA<eng::Sound>};

}  // namespace kinds
