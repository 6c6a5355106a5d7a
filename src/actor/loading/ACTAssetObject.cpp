/*
 * Gathers the components below an effect's node at the first Play or Stop and pairs each with the
 * function that switches it. Later calls walk the stored list, so a component added afterwards is
 * left alone until OnDestroy has dropped the list and it is gathered again.
 */
#include "actor/loading/ACTAssetObject.h"

#include "engine/Effect.h"
#include "engine/world/Animator.h"
#include "engine/world/Renderer.h"
#include "kernel/Method.h"

DESCRIBE(ACTAssetObject)

namespace {

void switchParticles(eng::Component& part, bool on) {
  // The cast is unchecked and relies on switchOf to pair this function with effects only.
  auto& particles = static_cast<eng::Effect&>(part);
  if (on)
    particles.play(particles.loop, true);
  else
    particles.stop();
}

void switchClip(eng::Component& part, bool on) {
  auto& player = static_cast<eng::ClipPlayer&>(part);
  player.enabled(on);
  if (on)
    player.play();
  else
    player.stop();
}

void switchComponent(eng::Component& part, bool on) { part.enabled(on); }
// Switches the whole node and not just the renderer, so whatever else sits on it goes off as well.
void switchMesh(eng::Component& part, bool on) { part.node().active(on); }

bool isMesh(eng::Component* part) { return cast<eng::MeshRenderer>(part) || cast<eng::SkinnedRenderer>(part); }

// None for what the effect's start and end leave alone. An animator starts over when it is switched on.
auto switchOf(eng::Component* part) -> void (*)(eng::Component&, bool) {
  if (isMesh(part)) return switchMesh;
  if (cast<eng::Effect>(part)) return switchParticles;
  if (cast<eng::ClipPlayer>(part)) return switchClip;
  // The name test comes last: engine types not named above are left alone, and components from
  // elsewhere are switched.
  if (cast<eng::Animator>(part) || !part->type().name.starts_with("eng.")) return switchComponent;
  return nullptr;
}

}  // namespace

void ACTAssetObject::Play() {
  SCRIPTED(Play);
  setPlaying(true);
}

void ACTAssetObject::Stop() {
  SCRIPTED(Stop);
  setPlaying(false);
}

void ACTAssetObject::setPlaying(bool on) {
  if (!parts_) {
    std::vector<Part> found;
    for (eng::Component* part : gameObject->below<eng::Component>(true))
      if (const auto setter = switchOf(part)) found.push_back({part, setter});
    // Meshes come first: what sits on their nodes can't play while those are off.
    std::ranges::stable_partition(found, [](const Part& part) { return part.setPlaying == switchMesh; });
    // Stored even when empty, so an effect with nothing to switch isn't searched again.
    parts_ = std::move(found);
  }
  // Switching a part may run code that calls OnDestroy, so parts_ is tested in each round and the
  // part is copied. Components destroyed meanwhile are skipped.
  for (size_t i = 0; parts_ && i < parts_->size(); i++)
    if (const Part part = (*parts_)[i]; part.component) part.setPlaying(*part.component, on);
}

void ACTAssetObject::OnDestroy() {
  SCRIPTED(OnDestroy);
  gameObject = nullptr;
  parts_.reset();
}
