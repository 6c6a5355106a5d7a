#pragma once
#include "core/Singleton.h"
#include "engine/Component.h"
#include "kernel/OrderedMap.h"

// For the scripts: shows and hides all particles of a panel at once, those that are registered later included.
class KParticleManager : public Object, public Singleton<KParticleManager> {
  CLASS(KParticleManager, Object);
  static Found<KParticleManager> GetInstance();
  void RegisterParticle(int32_t panelId, eng::Component* particle);  // a KParticle
  void UnregisterParticle(int32_t panelId, Handle<eng::Component> particle);
  void ShowPanelParticle(int32_t panelId);
  void HidePanelParticle(int32_t panelId);

 private:
  struct Panel {
    std::vector<Handle<eng::Component>> particles;
    bool isHidden = false;
  };
  void setHidden(int32_t panelId, bool isHidden);
  OrderedMap<int32_t, Panel> panelParticleDict;
};
