/*
 * Registers the reconnecting panel under its name and on its own layer, in a module whose type is
 * permanent.
 */
#include "kernel/Method.h"
#include "login/panels/waitingPanels.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleReconnect {

class ReconnectModule : public BaseModule {
  CLASS(ReconnectModule, BaseModule);
  int32_t ModuleType() const override { return ModuleType::Permanent; }
  void Init() override;
};
DESCRIBE(ReconnectModule)

void ReconnectModule::Init() {
  SCRIPTED(Init);
  AddPanel<ReconnectPanel>(PanelName::Reconnect, "Container_ReconnectingPanel", TessikUILayer::LayerReconnect);
}

}  // namespace ModuleReconnect
