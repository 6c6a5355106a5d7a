#pragma once
#include "ui/panels/BasePanel.h"
#include "ui/widgets/input/pointerRelays.h"

namespace ModuleMainUI {

// Lies under the panels that fill the screen. Meanwhile neither the world nor the main interface is drawn, and the
// frame rate sinks by one for each minute in which the player does nothing.
class BlurPanel : public BasePanel {
  CLASS(BlurPanel, BasePanel);
  STATIC_FIELD(bool, Optimized, true);  // the main interface is moved out of sight
  STATIC_FIELD(bool, SaveMode, true);
  STATIC_FIELD(int32_t, SaveModeMinFrameRate, 12);
  void CreateMask();
  void ResetSaveMode();

  void OnCreate() override;
  void OnShow(const Value& data) override;
  void OnClose() override;
  void update() override;
  void focus(bool) override;

 private:
  int32_t fullFrameRate_ = 0;
  float idleSeconds_ = 0;
  std::optional<Vec3> mainLayerPlace_;  // while it is moved away
};

// A plain backdrop of the main layer, through which the pointer passes.
class MainUIBackgroundPanel : public BasePanel {
  CLASS(MainUIBackgroundPanel, BasePanel);

 private:
  View<RaycastComponent> backdrop_{this, "Container_heisedi"};
};

}  // namespace ModuleMainUI
