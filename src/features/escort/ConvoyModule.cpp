/*
 * Registers the two escort panels under the names by which they are opened and closed elsewhere.
 * The choice of a quality lies on the panel layer, the escort under way and its result on the
 * notice layer.
 */
#include "features/escort/escortPanels.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleConvoy {

class ConvoyModule : public BaseModule {
  CLASS(ConvoyModule, BaseModule);
  void Init() override;
};
DESCRIBE(ConvoyModule)

void ConvoyModule::Init() {
  SCRIPTED(Init);
  AddPanel<ConvoyTaskPanel>(PanelName::ConvoyTask, "Container_ConvoyTaskPanel", TessikUILayer::LayerUIPanel,
                            kBlurs | kHasTabs);
  AddPanel<ConvoyPanel>(PanelName::Convoy, "Container_ConvoyPanel", TessikUILayer::LayerUINotice,
                        kIgnoresBackKey);  // it stays open unseen
}

}  // namespace ModuleConvoy
