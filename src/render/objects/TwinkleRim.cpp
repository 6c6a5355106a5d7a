/*
 * Moves the rim strength of a material along a sine between two limits. takeMaterial remembers the
 * original rim once, before the first write, and ResetRim puts those values back.
 */
#include "render/objects/TwinkleRim.h"

#include "engine/time.h"
#include "render/objects/materialOf.h"

DESCRIBE(TwinkleRim)

// A model that is fading in or out has another shader for the time.
bool TwinkleRim::takeMaterial() {
  const eng::Material* material = ownMaterialOf(node());
  if (!material) return false;
  if (materialInited) return true;
  // Nothing is remembered under this shader; update tries again in the next frame.
  if (material->shader && material->shader->name == "Transparent/Diffuse") return false;
  _DefaultRimStreng = material->number("_RimStrength");
  _DefaultRimColor = material->color("_RimColor");
  materialInited = true;
  if (!material->has("_RimStrength")) enabled(false);
  return enabled();
}

void TwinkleRim::update() {
  // 500 full turns, so taking it off leaves the sine as it was while the angle stays small enough
  // for fine float steps.
  constexpr float kFullTurns = 1000 * kPi;
  if (!takeMaterial()) return;
  _Angle += _Frequency * eng::delta();
  if (_Angle > kFullTurns) _Angle -= kFullTurns;
  // Brings the sine from -1..1 to 0..1: at angle 0 the default limits give 0.5 + 0.5 * 1.5 = 1.25.
  ownMaterialOf(node())->set("_RimStrength", _MinStreng + (std::sin(_Angle) + 1) * 0.5f * (_MaxStreng - _MinStreng));
}

void TwinkleRim::SetRimColor(Color color) {
  if (eng::Material* material = ownMaterialOf(node())) material->set("_RimColor", color);
}

void TwinkleRim::ResetRim() {
  if (eng::Material* material = ownMaterialOf(node())) material->set("_RimStrength", _DefaultRimStreng);
  SetRimColor(_DefaultRimColor);
}
