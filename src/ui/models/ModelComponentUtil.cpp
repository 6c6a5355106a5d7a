/*
 * Fits a model to the panel it hangs in: layer, shader scale, render queues and particles.
 * ChangeUIModelParam runs the steps in order on the whole tree below the node, which must already
 * have its parent and scale, since the steps read both. ParticleScaler then follows later changes
 * of size from its own node.
 */
#include "ui/models/ModelComponentUtil.h"

#include "engine/Effect.h"
#include "engine/layers.h"
#include "engine/ui/Canvas.h"
#include "engine/world/Renderer.h"
#include "kernel/Method.h"
#include "ui/panels/BasePanel.h"

DESCRIBE(ModelComponentUtil, ParticleScaler)

void ModelComponentUtil::ChangeUIModelParam(eng::Node* go) {
  SCRIPTED_STATIC(ModelComponentUtil, ChangeUIModelParam, go);
  ChangeGameObjectLayer(go);
  ComputeScaleToShader(go);
  ComputeRenderSortingOrder(go);
  AddParticleScale(go);
  PlayAllParticle(go);
}

void ModelComponentUtil::ChangeGameObjectLayer(eng::Node* go) {
  SCRIPTED_STATIC(ModelComponentUtil, ChangeGameObjectLayer, go);
  const eng::Canvas* canvas = eng::Canvas::around(*go);
  // Without an enabled canvas around it the model goes to the layer "Nothing", until this step
  // runs again under one.
  go->layerAll(eng::layerOf(canvas && canvas->enabled() ? "UI" : "Nothing"));
}

void ModelComponentUtil::ComputeScaleToShader(eng::Node* go) {
  SCRIPTED_STATIC(ModelComponentUtil, ComputeScaleToShader, go);
  for (eng::Renderer* renderer : go->below<eng::Renderer>(true))
    if (renderer->shown() && renderer->shown()->has("_ModelScale"))
      renderer->own()->set("_ModelScale", go->worldScale().x);
}

// Its meshes join the see-through queues of the interface: the solid ones with it, the cut-out ones after it.
void ModelComponentUtil::ComputeRenderSortingOrder(eng::Node* go) {
  SCRIPTED_STATIC(ModelComponentUtil, ComputeRenderSortingOrder, go);
  constexpr int32_t kCutOut = 2500, kInterface = eng::Material::kSeeThrough;
  // Outside a BasePanel the queues stay as the materials have them.
  if (!go->above<BasePanel>()) return;
  for (eng::Renderer* renderer : go->below<eng::Renderer>(true)) {
    const bool isMesh = cast<eng::SkinnedRenderer>(renderer) || cast<eng::MeshRenderer>(renderer);
    if (!isMesh || !renderer->shown() || renderer->shown()->queue > kInterface) continue;
    int32_t& queue = renderer->own()->queue;
    queue = queue < kCutOut ? kInterface : kInterface + 1;
  }
}

void ModelComponentUtil::AddParticleScale(eng::Node* go) {
  SCRIPTED_STATIC(ModelComponentUtil, AddParticleScale, go);
  for (eng::Effect* system : go->below<eng::Effect>(true)) {
    // Stopped until PlayAllParticle, the last step, starts it again; this step alone leaves it
    // stopped.
    system->stop();
    // An existing scaler must be kept: its scale_ records what has already been multiplied into
    // the effect.
    system->node().getOrAdd<ParticleScaler>();
  }
}

void ModelComponentUtil::PlayAllParticle(eng::Node* go) {
  SCRIPTED_STATIC(ModelComponentUtil, PlayAllParticle, go);
  for (eng::Effect* system : go->below<eng::Effect>(true)) system->play();
}

void ParticleScaler::late() {
  const float scale = node().worldScale().x;
  if (scale == scale_ || scale == 0) return;  // nothing could grow again from no size
  // Must run before scale_ changes, because it divides by the old value.
  RecalculateParticleScale(scale);
  scale_ = scale;
}

void ParticleScaler::RecalculateParticleScale(float scale) {
  SCRIPTED(RecalculateParticleScale, scale);
  const auto system = node().get<eng::Effect>();
  // With hierarchy scaling the effect follows its parents by itself, and multiplying here would
  // count the size twice.
  if (!system || system->scaling == eng::Effect::Scaling::Hierarchy) return;
  // Going from scale 1 to 200 turns a size of 0.1 into 20; going on to 100 halves that to 10.
  system->startSize *= scale / scale_;
  system->startSpeed *= scale / scale_;
}
