/*
 * Keeps the list of active renderers, tells nodes when their renderers come into or go out of
 * view, and works out the bounds that this depends on. Renderers enter and leave the list through
 * enable() and disable(). tellVisibility() takes a snapshot of the cameras, compares each renderer
 * that is heard with what was last announced, and calls the hooks for the differences.
 */
#include "engine/world/Renderer.h"

#include "engine/assets/AssetLibrary.h"
#include "engine/Effect.h"
#include "engine/Engine.h"
#include "engine/layers.h"
#include "engine/Stage.h"
#include "engine/world/Collider.h"
#include "engine/world/draws.h"

DESCRIBE(eng::Renderer, eng::MeshRenderer, eng::SkinnedRenderer, eng::ParticleRenderer, eng::LineRenderer,
         eng::TextRenderer)

namespace eng {

namespace {

// What the cameras see at the moment.
class Sight {
 public:
  Sight() {
    if (!mainCamera()) return;
    for (const Camera* camera : activeCameras()) views_.push_back({camera->layers, camera->planes()});
    for (const Camera* camera : camerasDrawnByHand()) views_.push_back({camera->layers, camera->planes()});
  }
  // With no views, as when there is no main camera, everything counts as seen.
  bool takesIn(const Renderer& renderer) const {
    if (views_.empty()) return true;
    const Bounds bounds = renderer.bounds();
    const uint32_t layer = bit(renderer.node().layer);
    return std::ranges::any_of(views_, [&](const View& v) { return v.layers & layer && bounds.reachesInto(v.planes); });
  }

 private:
  struct View {
    uint32_t layers;
    std::array<Plane, 6> planes;
  };
  std::vector<View> views_;
};

struct ActiveRenderers {
  std::vector<Renderer*> all;
  std::vector<char> isHeard;  // at the same places: does its node hear of it?
  uint64_t hearers = 0;       // of the stage, as that was noted
  Sight lastSight;
};
}  // namespace

const std::vector<Renderer*>& activeRenderers() { return single<ActiveRenderers>().all; }

// The first call copies the shared material, so that changes to the copy leave other users of the
// shared one alone. With neither, the result is none.
const Ref<Material>& Renderer::own() {
  if (!own_ && shared_) own_ = make<Material>(*shared_);
  return own_;
}

void Renderer::enable() {
  auto& [all, isHeard, hearers, sight] = single<ActiveRenderers>();
  place_ = all.size();
  all.push_back(this);
  isHeard.push_back(node().hears(kVisible));
}

// The last renderer moves into the gap, in both lists alike: of places 0 to 3, removing 1 puts 3
// there. The announcement comes last, because its hooks may switch other renderers and need the
// lists in order.
void Renderer::disable() {
  auto& [all, isHeard, hearers, sight] = single<ActiveRenderers>();
  all.back()->place_ = place_;
  all[place_] = all.back();
  all.pop_back();
  isHeard[place_] = isHeard.back();
  isHeard.pop_back();
  announce(false);
}

bool Renderer::seen() const { return active() && Sight().takesIn(*this); }

bool Renderer::wasSeen() const {
  return announced_ || (active() && single<ActiveRenderers>().lastSight.takesIn(*this));
}

void Renderer::announce(bool seen) {
  // The new state is stored before the hooks run, so a hook that leads back here with the same
  // state does nothing.
  if (std::exchange(announced_, seen) == seen) return;
  if (seen)
    tellComponents(node(), "visible", [](Component& c) { c.visible(); });
  else
    tellComponents(node(), "invisible", [](Component& c) { c.invisible(); });
}

void tellVisibility() {
  auto& [all, isHeard, hearers, sight] = single<ActiveRenderers>();
  sight = Sight();
  // Asking each node again is needed only when the stage's hearers have changed; renderers added
  // in between asked in enable().
  if (std::exchange(hearers, stage().hearers) != stage().hearers)
    for (size_t i = 0; i < all.size(); i++) isHeard[i] = all[i]->node().hears(kVisible);
  std::vector<std::pair<Handle<Renderer>, bool>> changes;  // the hooks may switch renderers on and off
  for (size_t i = 0; i < all.size(); i++)
    if (isHeard[i] && sight.takesIn(*all[i]) != all[i]->announced_) changes.emplace_back(all[i], !all[i]->announced_);
  for (auto& [renderer, seen] : changes)
    if (renderer && renderer->active()) renderer->announce(seen);
}

Bounds MeshRenderer::bounds() const { return mesh ? mesh->bounds.placed(node().matrix()) : Renderer::bounds(); }

Mat4 SkinnedRenderer::boneToWorld(size_t bone) const {
  // A bone that is missing from the list or empty falls back to the renderer's own node.
  return bone < bones.size() && bones[bone] ? bones[bone]->matrix() : node().matrix();
}

Bounds SkinnedRenderer::bounds() const {
  return Bounds{{}, Vec3::one * (2 * reach)}.placed(rootBone ? rootBone->matrix() : node().matrix());
}

Bounds ParticleRenderer::bounds() const {
  const Effect* effect = node().get<Effect>();
  // The farthest a particle flies at its starting speed, to both sides, plus its size: speed 3 for
  // 2 seconds with size 0.5 gives 12.5.
  const float width = effect ? 2 * effect->startSpeed * effect->lifetime + effect->startSize : 0;
  return Bounds{{}, Vec3::one * width}.placed(node().matrix());
}

Bounds LineRenderer::bounds() const {
  if (points.empty()) return Renderer::bounds();
  Bounds all{worldPoint(0), {}};
  for (size_t i = 1; i < points.size(); i++) all.include(worldPoint(i));
  // The size grows by the full larger width, which is half of it on each side of the points.
  return {all.centre, all.size + Vec3::one * std::max(startWidth, endWidth)};
}

Node* primitive(const std::string& shape) {
  Node* node = create(shape);
  auto renderer = node->add<MeshRenderer>();
  renderer->mesh = assets().find<Mesh>(shape);
  renderer->shared(assets().find<Material>("#ffffff"));
  if (shape == "cube") node->add<BoxCollider>();
  return node;
}

}  // namespace eng
