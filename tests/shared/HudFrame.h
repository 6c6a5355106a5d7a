#pragma once
#include "engine/ui/Graphic.h"
#include "ui/hud/bars/CreatureInfoManager.h"
#include "ui/hud/numbers/DamageManager.h"
#include "ui/hud/numbers/PerformaceManager.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"
#include "ui/panels/UILayerManager.h"

// The HUD's share of a frame without the rest of the client, to be measured. It knows what was shown when it was made.
class HudFrame {
 public:
  void run() const {
    for (eng::Component* part : parts_)
      if (part->active()) part->update();
    CreatureInfoManager::Instance()->Update();
    PerformaceManager::Instance()->Update();
    DamageManager::Instance()->Update();
    DamageManager::Instance()->FixedUpdate();
    paint();
  }
  // Asks for the meshes, as a window does.
  void paint() const {
    for (eng::Graphic* graphic : graphics_) graphic->mesh();
  }

 private:
  eng::Node& layer_ = *UILayerManager::GetUILayerTransform(TessikUILayer::LayerUIMain);
  const std::vector<eng::Component*> parts_ = layer_.below<eng::Component>();
  const std::vector<eng::Graphic*> graphics_ = layer_.below<eng::Graphic>();
};
