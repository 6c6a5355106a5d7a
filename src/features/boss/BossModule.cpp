#include "kernel/Method.h"
#include "kernel/notYet.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/BasePanel.h"

namespace ModuleBoss {

// The bosses of the present map, beside the HUD. Every change of map closes it.
class BossMainPanel : public BasePanel {
  CLASS(BossMainPanel, BasePanel);
  void OnShow(const Value& data) override;
};

// The bosses' panels.
class BossModule : public BaseModule {
  CLASS(BossModule, BaseModule);
  int32_t ModuleType() const override { return ModuleType::Permanent; }
  void Init() override;
};

DESCRIBE(BossMainPanel, BossModule)

void BossMainPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  NOT_YET();
}

void BossModule::Init() {
  SCRIPTED(Init);
  AddPanel<BossMainPanel>(PanelName::BossMainPanel, "Container_BossMainPanel", TessikUILayer::LayerUIMain);
  NOT_YET();  // its other panels
}

}  // namespace ModuleBoss
