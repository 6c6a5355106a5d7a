/*
 * Sorts the active renderers, effects and trails once for each picture into those of the world and
 * those in panels, then draws either kind. `beginPicture` has to run before `paint` and
 * `standsInPanel`, since both rest on the lists it fills with plain pointers. `paint` makes a
 * `Sight` from camera and lighting, picks and orders what the view sees, and draws it; a canvas
 * node goes through `paintInPanel` instead. Both end in `draw`, where a mesh is drawn at once,
 * while everything else waits in `sprites_` for the next flush.
 */
#include "engine/window/WorldPainter.h"

#include "engine/layers.h"
#include "engine/ui/Canvas.h"
#include "engine/window/gl.h"
#include "engine/world/CharacterController.h"

namespace eng {

// The layer on which the game hides things.
static uint32_t hiddenLayer() { return maskOf({"TransparentFX"}); }

void WorldPainter::beginPicture() {
  meshes_.forgetGoneMeshes();
  inWorld_.clear();
  inPanels_.clear();
  // A thing counts as part of a panel only if the camera of its root canvas sees its layer, or if
  // that canvas has no camera. One in a canvas whose camera leaves out the layer goes to the
  // world, for other cameras to draw. On the hidden layer, a thing that would belong to a panel
  // gets into neither list.
  auto sortIn = [&](const Component* thing) {
    const Node& node = thing->node();
    Canvas* canvas = Canvas::around(node);
    const Camera* camera = canvas ? canvas->root().camera().get() : nullptr;
    if (!canvas || (camera && !(camera->layers & bit(node.layer))))
      inWorld_.push_back(thing);
    else if (bit(node.layer) != hiddenLayer())
      inPanels_.insert(&node);
  };
  std::ranges::for_each(activeRenderers(), sortIn);
  std::ranges::for_each(activeEffects(), sortIn);
  std::ranges::for_each(activeTrails(), sortIn);
}

// Without a sun the light comes over the left shoulder of the camera.
static Sight sightFrom(const Mat4& cameraToWorld, const Mat4& toClip) {
  Sight sight{toClip, cameraToWorld.position.xyz(), cameraToWorld.right.xyz(), cameraToWorld.up.xyz()};
  sight.sunDirection = normalise(cameraToWorld.direction({0.45f, -0.5f, -0.75f}));
  sight.sun = {0.6f, 0.58f, 0.52f};
  // This is the ambient light of a fresh `Lighting`, not that of the scene: `paint` puts the
  // scene's in its place, panels keep this one.
  sight.ambient = Lighting().ambient;
  return sight;
}

void WorldPainter::paint(const ViewDraw& view) {
  Sight sight = sightFrom(view.view.inverse(), view.projection * view.view);
  sight.ambient = lighting().ambient;
  sight.fog = lighting().fog;
  // Any active renderer with this shader is enough, even one outside the view or on a layer that
  // the camera leaves out.
  sight.hasFarFog = std::ranges::any_of(activeRenderers(), [](const Renderer* r) {
    return r->shown() && r->shown()->shader && r->shown()->shader->name == "FarFog";
  });
  if (const Light* sun = lighting().sun()) {
    sight.sunDirection = sun->node().forward();
    sight.sun = sun->color * (sun->intensity * 0.6f);
  }
  if (view.replacement) sight.replacement = Shading::rowOf(view.replacement->name, ShaderRow::Surface);
  // A replacement without a surface row draws nothing at all; the things don't fall back to their
  // own shaders.
  if (view.replacement && !sight.replacement) return;

  const std::vector<Thing> things = thingsSeen(view, sight);
  const auto firstBlended = std::ranges::find_if(things, [](auto& t) { return t.queue >= Material::kSeeThrough; });
  glEnable(GL_DEPTH_TEST);
  for (const Thing& thing : std::span(things.begin(), firstBlended)) draw(*thing.component, sight);
  // The list is sorted by queue first, so one cut parts solid from blended. Shadows come between
  // the two: the solid things have filled the depth buffer by then, and blended ones are drawn
  // over the shadows.
  addShadows(things);
  for (const Thing& thing : std::span(firstBlended, things.end())) draw(*thing.component, sight);
  sprites_.flush(sight);
  glDisable(GL_DEPTH_TEST);
}

// A point is inside while -w <= x <= w, and likewise for y and z, so each plane is the last row of
// the matrix plus or minus another. With x = 3 and w = 2, w - x is -1: outside on the right. The
// normals point inwards and aren't of unit length.
static std::array<Plane, 6> planesOfClip(const Mat4& m) {
  auto row = [&](float Vec4::*part) { return Vec4(m.right.*part, m.up.*part, m.forward.*part, m.position.*part); };
  auto plane = [](Vec4 v) { return Plane{v.xyz(), v.w}; };
  const Vec4 x = row(&Vec4::x), y = row(&Vec4::y), z = row(&Vec4::z), w = row(&Vec4::w);
  return {plane(w + x), plane(w - x), plane(w + y), plane(w - y), plane(w + z), plane(w - z)};
}

// Solid things from near to far, so that they hide the most; then the others from far to near.
std::vector<WorldPainter::Thing> WorldPainter::thingsSeen(const ViewDraw& view, const Sight& sight) const {
  // A camera that is off draws by hand, for an effect of the main one.
  const bool isMainView = view.camera && (view.camera == mainCamera() || !view.camera->enabled());
  const uint32_t layers = view.layers & ~(isMainView ? hiddenLayer() : 0);
  const auto planes = planesOfClip(sight.toClip);
  std::vector<Thing> things;
  for (const Component* component : inWorld_) {
    // Nodes set apart are judged by the layer "RenderSeparate" instead of their own, so a view
    // without that layer skips them.
    const bool isApart = std::ranges::any_of(view.apart, [&](auto& node) { return node == &component->node(); });
    if (!(layers & (isApart ? maskOf({"RenderSeparate"}) : bit(component->node().layer)))) continue;
    const Renderer* renderer = cast<const Renderer>(component);
    const bool isMesh = renderer && MeshPainter::meshOf(*renderer);
    // What has no mesh is a mere point here. It is never culled, because its sprites may reach
    // into the view from outside.
    const Bounds bounds = isMesh ? renderer->bounds() : Bounds{component->node().pos(), {}};
    if (isMesh && !bounds.reachesInto(planes)) continue;
    const Material* material = renderer ? renderer->shown() : nullptr;
    const int32_t queue = !isMesh ? Material::kSeeThrough + 1 : material ? material->queue : Material::kSolid;
    const float distance = bounds.centre.distance(sight.eye);
    // A distance that is NaN would break the ordering that the sort relies on.
    if (std::isfinite(distance))
      things.push_back(
          {component, queue, renderer ? renderer->sortOrder : 0, queue < Material::kSeeThrough ? distance : -distance});
  }
  // Distances of blended things are negative: of two at 3 and 8 metres, -8 comes before -3, the
  // farther first. Things equal in all three keep their order in `inWorld_`.
  std::ranges::stable_sort(things, {}, [](const Thing& t) { return std::tuple(t.queue, t.order, t.distance); });
  return things;
}

// One for each figure, however many parts it has; a rider shares that of his mount.
void WorldPainter::addShadows(const std::vector<Thing>& things) {
  std::unordered_set<const CharacterController*> figures;
  for (const Thing& thing : things) {
    auto skinned = cast<const SkinnedRenderer>(thing.component);
    if (!skinned || !skinned->castsShadows) continue;
    const CharacterController* figure = nullptr;
    // The walk goes on to the root instead of stopping at the first controller, so the outermost
    // one wins.
    for (const Node* node = &skinned->node(); node; node = node->parent())
      if (auto outer = node->get<CharacterController>()) figure = outer;
    // `insert` tells whether the figure is new, which keeps further parts from adding a second
    // shadow. A mirrored figure has a negative scale, hence `abs`.
    if (figure && figures.insert(figure).second)
      sprites_.addShadow(figure->node().pos(), 0.75f * std::abs(figure->node().worldScale().x));
  }
}

void WorldPainter::draw(const Component& thing, const Sight& sight) {
  const Renderer* renderer = cast<const Renderer>(&thing);
  if (!renderer || !MeshPainter::meshOf(*renderer)) return sprites_.add(thing, sight);
  // Waiting sprites come earlier in the order than this mesh, so they have to be drawn before it.
  sprites_.flush(sight);
  meshes_.draw(*renderer, sight);
}

// Draws the active components of this one node, not of its children. The camera only gives the
// light and the directions; places come from `worldToClip`. The flush at the end keeps its sprites
// below whatever the canvas draws next.
void WorldPainter::paintInPanel(const Node& node, const Camera* camera, const Mat4& worldToClip) {
  const Sight sight = sightFrom(camera ? camera->view().inverse() : Mat4::pose({}, {}, {1, 1, -1}), worldToClip);
  glEnable(GL_DEPTH_TEST);
  for (auto& component : node.components())
    if (component->active()) draw(*component, sight);
  sprites_.flush(sight);
  glDisable(GL_DEPTH_TEST);
}

}  // namespace eng
