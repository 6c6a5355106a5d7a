/*
 * Copies the shared material on first request; without one, returns none.
 */
#include "engine/Renderer.h"

DESCRIBE(eng::Renderer)

const Ref<eng::Material>& eng::Renderer::own() {
  if (!own_ && shared_) own_ = make<Material>(*shared_);
  return own_;
}
