/*
 * Scales light streaks by what the camera can see of them. LightStreakOcclusion tests at intervals
 * whether its light is on screen and unblocked, and late fades the scale towards full size or
 * zero. LightStreakEyeDependent instead sets its scale in each frame from the angle between the
 * eye and the reflected light. Both turn their node to the camera, and each obeys a static switch
 * of its own.
 */
#include "render/objects/lightStreaks.h"

#include "engine/layers.h"
#include "engine/Node.h"
#include "engine/time.h"
#include "engine/world/physics.h"
#include "render/camera/imageSteps.h"

DESCRIBE(LightStreakSettings, LightStreakOcclusion, LightStreakEyeDependentSettings, LightStreakEyeDependent)

void LightStreakOcclusion::start() { originalScale = startScale = node().localScale(); }

void LightStreakOcclusion::visible() {
  if (!LightStreakSettings::enableStreak) return;
  enabled(true);
  // Cancelled first, so that a second call can't leave two repeating tests; the direct call below
  // saves waiting for the first interval.
  cancel(&Self::testOcclusion);
  repeat(&Self::testOcclusion, LightStreakSettings::rayTestIntervalTime, LightStreakSettings::rayTestIntervalTime);
  testOcclusion();
}

void LightStreakOcclusion::invisible() {
  if (!LightStreakSettings::enableStreak) return;
  enabled(false);
  cancel(&Self::testOcclusion);
}

bool LightStreakOcclusion::isLightSeen(const eng::Camera& camera) const {
  const Vec3 place = node().pos(), pixel = camera.toScreen(place);
  // The ray goes from the light to the camera, and only the LightStreakOccluder layer can block
  // it.
  return pixel.x >= 0 && pixel.x <= camera.pixels().width && pixel.y >= 0 && pixel.y <= camera.pixels().height &&
         !eng::ray(place, camera.node().pos() - place, 500, eng::maskOf({"LightStreakOccluder"}));
}

void LightStreakOcclusion::testOcclusion() {
  if (!LightStreakSettings::enableStreak) {
    enabled(false);
    return cancel(&Self::testOcclusion);
  }
  if (!eng::mainCamera()) return;
  const bool isSeen = isLightSeen(*eng::mainCamera());
  // Goes on only when the answer changes: seen counts while it shrinks, unseen while it is shown
  // or grows.
  if (isSeen != (state == State::Shrinking)) return;
  state = isSeen ? State::Growing : State::Shrinking;
  fadingT = 0;
  // Starts from the present scale, so a fade that turns round halfway doesn't jump.
  startScale = node().localScale();
}

void LightStreakOcclusion::late() {
  if (!eng::mainCamera()) return;
  node().lookAt(eng::mainCamera()->node());
  if (!LightStreakSettings::enableStreak || fadingT >= fadeTime || state == State::Shown) return;
  // Capped at fadeTime, so the last step lands exactly on the goal.
  fadingT = std::min(fadingT + eng::delta(), fadeTime);
  node().localScale(lerp(startScale, state == State::Growing ? originalScale : Vec3(), fadingT / fadeTime));
}

void LightStreakEyeDependent::start() { originalScale = node().localScale(); }

void LightStreakEyeDependent::late() {
  if (!LightStreakEyeDependentSettings::enableStreakEyeDependent) return;
  if (node().parent()) realNormal = -node().parent()->up();
  if (!camera) camera = viewingCamera();
  if (!camera) return;
  const Vec3 toEye = normalise(camera->node().pos() - node().pos()),
             light = normalise(Vec3(lightDirX, lightDirY, lightDirZ));
  // Mirrors the light direction at the plane of realNormal and takes the cosine to the eye. The
  // clamp leaves a light with a negative dot product unmirrored.
  const float match = toEye.dot(light - realNormal * (2 * clamp01(light.dot(realNormal))));
  // The cube narrows the flash: a match of 0.5 leaves an eighth of the scale, and below 0.2
  // nothing is left.
  node().localScale(originalScale * (match < 0.2f ? 0 : match * match * match));
  node().forward(toEye);
}
