/*
 * Registers the two achievement panels when Init runs, each with its name, its container and its
 * layer.
 */
#include "features/achievements/AchievementPanel.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleAchievement {

class AchievementModule : public BaseModule {
  CLASS(AchievementModule, BaseModule);
  int32_t ModuleType() const override { return ModuleType::Permanent; }
  void Init() override;
};
DESCRIBE(AchievementModule)

void AchievementModule::Init() {
  SCRIPTED(Init);
  AddPanel<AchievementPanel>(PanelName::AchievementPanel, "Container_AchievementPanel", TessikUILayer::LayerUIPanel);
  // AchievementData opens this one by its name when an achievement is completed, whether or not
  // the panel above is open.
  AddPanel<AchievementFinishTip>(PanelName::AchievementFinishTip, "Container_AchievementFinishTip",
                                 TessikUILayer::LayerAlert, kIgnoresBackKey | kTakesAll);  // it stays open unseen
}

}  // namespace ModuleAchievement
