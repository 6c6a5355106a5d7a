/*
 * Keeps the shared list of switched-on lights, which a light joins and leaves by itself, and finds
 * the sun in it.
 */
#include "engine/world/lighting.h"

#include "engine/Engine.h"

DESCRIBE(eng::Light, eng::Terrain)

namespace eng {

Lighting& lighting() { return single<Lighting>(); }

void Light::enable() { lighting().lights.push_back(this); }
void Light::disable() { std::erase(lighting().lights, this); }

Light* Lighting::sun() const {
  Light* strongest = nullptr;
  // Between equally strong lights the one enabled first stays, as a later one must be stronger to
  // replace it.
  for (Light* light : lights)
    if (light->form == Light::Form::Directional && (!strongest || light->intensity > strongest->intensity))
      strongest = light;
  return strongest;
}

}  // namespace eng
