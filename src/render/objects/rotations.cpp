/*
 * Turns nodes by a speed times the frame's time, unscaled for EffectRotate and scaled for
 * SimpleAnimate.
 */
#include "render/objects/rotations.h"

#include "engine/time.h"

DESCRIBE(FXBehaviour, EffectRotate, SimpleAnimate)

void EffectRotate::update() { node().turn(Vec3(SpeedX, SpeedY, SpeedZ) * eng::rawDelta()); }

void SimpleAnimate::start() {
  if (!tm) tm = &node();
  if (!Optimized) return;
  // Gathered only here, so renderers added later don't keep the node turning.
  for (eng::Renderer* renderer : node().below<eng::Renderer>(true)) renderers.push_back(renderer);
  if (renderers.empty()) eng::destroy(&node());
}

void SimpleAnimate::update() {
  if (animType != SimpleAnimateType::ROTATION || !tm) return;
  // One renderer that was seen is enough to turn the whole node.
  if (!Optimized || std::ranges::any_of(renderers, [](auto& renderer) { return renderer && renderer->wasSeen(); }))
    tm->turn(speed * eng::delta());
}
