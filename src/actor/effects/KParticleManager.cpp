/*
 * Shows and hides particles by moving their nodes between the UI layer and the TransparentFX
 * layer. Each panel id has an entry with its hidden flag and handles to its particles. Showing and
 * hiding write the flag and move what is registered; registering reads the flag.
 */
#include "actor/effects/KParticleManager.h"

#include "engine/Node.h"
#include "kernel/Method.h"
#include "ui/panels/UIManager.h"

DESCRIBE(KParticleManager)

static int32_t particleLayer(bool isHidden) { return isHidden ? UIManager::TransparentFX_LAYER : UIManager::UI_LAYER; }

Found<KParticleManager> KParticleManager::GetInstance() {
  SCRIPTED_STATIC(KParticleManager, GetInstance);
  return Instance();
}

void KParticleManager::RegisterParticle(int32_t panelId, eng::Component* particle) {
  SCRIPTED(RegisterParticle, panelId, particle);
  Panel& panel = panelParticleDict.getOrAdd(panelId);
  // Dead handles go, and so does an earlier entry of the same particle, so registering twice lists
  // it once.
  std::erase_if(panel.particles, [&](const auto& known) { return !known || known == particle; });
  panel.particles.push_back(particle);
  particle->node().layerAll(particleLayer(panel.isHidden));
}

void KParticleManager::UnregisterParticle(int32_t panelId, Handle<eng::Component> particle) {
  SCRIPTED(UnregisterParticle, panelId, particle);
  if (Panel* panel = panelParticleDict.tryGet(panelId)) std::erase(panel->particles, particle);
}

void KParticleManager::ShowPanelParticle(int32_t panelId) {
  SCRIPTED(ShowPanelParticle, panelId);
  setHidden(panelId, false);
}

void KParticleManager::HidePanelParticle(int32_t panelId) {
  SCRIPTED(HidePanelParticle, panelId);
  setHidden(panelId, true);
}

void KParticleManager::setHidden(int32_t panelId, bool isHidden) {
  // The entry is made even for a panel without particles, so hiding it first still counts for
  // those that register later.
  Panel& panel = panelParticleDict.getOrAdd(panelId);
  panel.isHidden = isHidden;
  std::erase_if(panel.particles, [](const auto& particle) { return !particle; });
  for (const auto& particle : panel.particles) particle->node().layerAll(particleLayer(isHidden));
}
