/*
 * Fits an effect into the interface when it wakes and plays it by switching its node on and off.
 * Play restarts the node and, unless it loops, schedules OnPlayEnd, which stops the effect and
 * then tells the listeners. The free functions do the fitting and serve KParticleExtend too.
 */
#include "ui/widgets/effects/KParticle.h"

#include "engine/Effect.h"
#include "engine/ui/Canvas.h"
#include "kernel/Method.h"
#include "ui/kit/images/UVImage.h"
#include "ui/panels/BasePanel.h"
#include "ui/panels/SortOrderedRenderAgent.h"
#include "ui/panels/UIManager.h"

DESCRIBE(KParticle)

void putOnUiLayer(eng::Node& effect) {
  const eng::Canvas* canvas = eng::Canvas::around(effect);
  const bool isCovered = canvas && !canvas->enabled();
  effect.layerAll(isCovered ? UIManager::Nothing_LAYER : UIManager::UI_LAYER);
  effect.localRot({});
  effect.localScale(Vec3::one);
  for (eng::Graphic* picture : effect.below<eng::Graphic>(true)) picture->hit = false;
}

void correctParticleSizes(eng::Node& effect) {
  const float rootScale = UIManager::Instance()->UIRootScale().x;
  // The size is multiplied by the scale of the ancestors relative to the interface's root: world
  // 0.03, own 2 and root 0.01 give 1.5. A second run would multiply again. An own scale of 0 is
  // left out, as it would be divided by.
  for (eng::Effect* system : effect.below<eng::Effect>(true))
    if (const float ownScale = system->node().localScale().x; ownScale != 0)
      system->startSize = system->startSize * system->node().worldScale().x / ownScale / rootScale;
}

int32_t panelIdAround(const eng::Node& node) {
  const auto panel = node.above<BasePanel>();
  return panel ? panel->ID() : 0;
}

void KParticle::wake() {
  // This comes first because it sets the node's scale, from which the sizes are worked out below.
  putOnUiLayer(node());
  const auto systems = node().below<eng::Effect>(true);
  // The first system decides for all of them.
  if (!systems.empty() && systems[0]->scaling != eng::Effect::Scaling::Hierarchy) correctParticleSizes(node());
  _panelName = panelIdAround(node());
}

void KParticle::enable() {
  if (std::exchange(isFirst_, false) || IsSortWhenEnable) SortOrderedRenderAgent::RebuildAll();
}

void KParticle::Play(bool isLoop, bool reset) {
  SCRIPTED(Play, isLoop, reset);
  if (isPlaying_ && !reset) return;
  Stop();
  node().active(true);
  isPlaying_ = true;
  if (!isLoop) delay(&KParticle::OnPlayEnd, low32(lifeTime() * 1000) / 1000.0);
}

float KParticle::lifeTime() const {
  if (const auto wrapper = node().get<ParticleSystemWrapper>()) return wrapper->lifeTime;
  float longest = 0;
  for (const eng::Effect* system : node().below<eng::Effect>(true)) longest = std::max(longest, system->duration);
  return longest;
}

void KParticle::Stop() {
  SCRIPTED(Stop);
  // Else the end of an earlier single play would cut a newer one short.
  cancel(&KParticle::OnPlayEnd);
  isPlaying_ = false;
  node().active(false);
}

void KParticle::OnPlayEnd() {
  SCRIPTED(OnPlayEnd);
  // Stopped first, so that a listener may call Play again at once without being ignored or undone.
  Stop();
  onComplete.Invoke();
}

bool KParticle::Visible() const {
  GETTER(Visible);
  return node().activeSelf();
}

void KParticle::Visible(bool value) {
  SETTER(Visible, value);
  node().active(value);
}

Vec3 KParticle::Position() const {
  GETTER(Position);
  return node().localPos();
}

void KParticle::Position(Vec3 value) {
  SETTER(Position, value);
  node().localPos(value);
}

int32_t KParticle::Type() const {
  GETTER(Type);
  return 1;
}
