/*
 * Registers the four panels of the handbook with the UI, each by its name, the container that
 * holds its layout and its layer.
 */
#include "features/handbook/HandbookPanel.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleHandbook {

class HandbookModule : public BaseModule {
  CLASS(HandbookModule, BaseModule);
  void Init() override;
};
DESCRIBE(HandbookModule)

void HandbookModule::Init() {
  SCRIPTED(Init);
  constexpr int32_t kNotice = TessikUILayer::LayerUINotice;
  AddPanel<HandbookPanel>(PanelName::Handbook, "Container_HandbookPanel", TessikUILayer::LayerUIPanel,
                          kBlurs | kHasTabs | kClosesOnEnter);
  // These three open from the main panel or from one another while it is still there, so they go
  // to a different layer.
  AddPanel<HandbookBagPanel>(PanelName::HandbookBag, "Container_HandbookBagPanel", kNotice);
  AddPanel<HandbookCombinePanel>(PanelName::HandbookCombine, "Container_HandbookCombinePanel", kNotice);
  AddPanel<HandbookCardPanel>(PanelName::HandbookCard, "Container_HandbookCardPanel", kNotice);
}

}  // namespace ModuleHandbook
