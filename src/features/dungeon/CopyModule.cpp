#include "kernel/Method.h"
#include "kernel/notYet.h"
#include "ui/panels/BaseModule.h"

namespace ModuleCopy {

// The dungeons' panels: the hall with its pages, what is shown within an instance, and the maps of the fields.
class CopyModule : public BaseModule {
  CLASS(CopyModule, BaseModule);
  int32_t ModuleType() const override { return ModuleType::Permanent; }
  void Init() override;

 private:
  void add(int32_t id, const std::string& prefab, int32_t layer, const std::string& name, uint32_t rules = 0);
};
DESCRIBE(CopyModule)

void CopyModule::add(int32_t id, const std::string& prefab, int32_t layer, const std::string& name, uint32_t rules) {
  NOT_YET();  // once all the classes stand, the rows name them
  if (!Type::find("ModuleCopy." + name)) return;
  AddPanel(id, prefab, layer, "ModuleCopy." + name, rules & kBlurs ? 1 : 2, rules & kHasTabs ? 1 : 0,
           rules & kClosesOnEnter ? 1 : 0, HideMainUI::Not_Hide);
}

void CopyModule::Init() {
  SCRIPTED(Init);
  constexpr int32_t kMain = TessikUILayer::LayerUIMain, kPanel = TessikUILayer::LayerUIPanel,
                    kNotice = TessikUILayer::LayerUINotice;
  constexpr uint32_t kPage = kBlurs | kClosesOnEnter;
  add(PanelName::Copy, "Container_CopyPanel", kNotice, "CopyPanel", kHasTabs | kClosesOnEnter);
  add(PanelName::SingleCopy, "Container_SingleCopyPanel", kPanel, "SingleCopyPanel", kPage);
  add(PanelName::SpaceTimeCopy, "Container_SpaceTimeCopyPanel", kPanel, "SpaceTimeCopyPanel", kPage);
  add(PanelName::ChallengeTower, "Container_ChallengeTowerPanel", kPanel, "ChallengeTowerPanel", kPage);
  add(PanelName::CopyResultPanel, "Container_CopyResultPanel", kNotice, "CopyResultPanel");
  add(PanelName::CopyCheckBox, "Container_CopyCheckBoxPanel", kNotice, "CopyCheckBoxPanel");
  add(PanelName::RevivePanel, "Container_RevivePanel", kNotice, "RevivePanel");
  add(PanelName::SpaceSecretFieldMainBattle, "Container_SpaceSecretFieldMainBattlePanel", kMain,
      "SpaceSecretFieldMainBattlePanel", kClosesOnEnter);
  add(PanelName::CommonCopyMainBattle, "Container_CommonCopyMainBattlePanel", kMain, "CommonCopyMainBattlePanel",
      kClosesOnEnter);
  add(PanelName::FieldSmallMapPanel, "Container_FieldSmallMapPanel", kPanel, "FieldSmallMapPanel", kPage | kHasTabs);
  add(PanelName::FieldWorldMapPanel, "Container_FieldWorldMapPanel", kPanel, "FieldWorldMapPanel", kPage | kHasTabs);
  add(PanelName::ChallengeCopyResultPanel, "Container_ChallengeBossResult", TessikUILayer::LayerUnderBlur,
      "ChallengeBossResultPanel");
  add(PanelName::ArtisanGod, "Container_ArtisanGodPanel", kPanel, "ArtisanGodPanel", kPage);
  add(PanelName::ArtisanGodReward, "Container_ArtisanGodRewardPanel", TessikUILayer::LayerUIToolTip,
      "ArtisanGodRewardPanel", kClosesOnEnter);
  add(PanelName::ArtisanGodBattle, "Container_ArtisanGodBattlePanel", kMain, "ArtisanGodBattlePanel", kClosesOnEnter);
}

}  // namespace ModuleCopy
