/*
 * Registers the artifact panel when the module is initialised: its name, its container, the layer
 * it lies on and the flags for its blur, tabs and closing.
 */
#include "features/artifacts/ArtifactPanel.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleArtifact {

class ArtifactModule : public BaseModule {
  CLASS(ArtifactModule, BaseModule);
  void Init() override;
};
DESCRIBE(ArtifactModule)

void ArtifactModule::Init() {
  SCRIPTED(Init);
  AddPanel<ArtifactPanel>(PanelName::Artifact, "Container_ArtifactPanel", TessikUILayer::LayerUIPanel,
                          kBlurs | kHasTabs | kClosesOnEnter);
}

}  // namespace ModuleArtifact
