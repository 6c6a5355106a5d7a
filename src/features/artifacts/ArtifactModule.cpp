#include "features/artifacts/ArtifactPanel.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"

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
