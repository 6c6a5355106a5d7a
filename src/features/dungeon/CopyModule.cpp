/*
 * Registers the panels of the dungeons when the module is initialised. Init ties a PanelName to a
 * panel class, the name of its container, a layer and, where needed, flags. Nothing is shown at
 * this point: other code opens a panel later by its name, as the answers of MissionManager do with
 * RevivePanel and CopyResultPanel.
 */
#include "features/dungeon/hall/ArtisanGodPanel.h"
#include "features/dungeon/hall/ArtisanGodRewardPanel.h"
#include "features/dungeon/hall/CopyCheckBoxPanel.h"
#include "features/dungeon/hall/CopyPanel.h"
#include "features/dungeon/hall/SingleCopyPanel.h"
#include "features/dungeon/hall/SpaceTimeCopyPanel.h"
#include "features/dungeon/maps/FieldSmallMapPanel.h"
#include "features/dungeon/maps/FieldWorldMapPanel.h"
#include "features/dungeon/overlays/ArtisanGodBattlePanel.h"
#include "features/dungeon/overlays/CommonCopyMainBattlePanel.h"
#include "features/dungeon/overlays/SpaceSecretFieldMainBattlePanel.h"
#include "features/dungeon/results/ChallengeBossResultPanel.h"
#include "features/dungeon/results/CopyResultPanel.h"
#include "features/dungeon/RevivePanel.h"
#include "features/dungeon/tower/ChallengeTowerPanel.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleCopy {

// The dungeons' panels: the hall with its pages, what is shown within an instance, and the maps of the fields.
class CopyModule : public BaseModule {
  CLASS(CopyModule, BaseModule);
  int32_t ModuleType() const override { return ModuleType::Permanent; }
  void Init() override;
};
DESCRIBE(CopyModule)

void CopyModule::Init() {
  SCRIPTED(Init);
  // Short names for the layers used several times. The two layers with a single user,
  // LayerUnderBlur and LayerUIToolTip, are written out where they are needed.
  constexpr int32_t kMain = TessikUILayer::LayerUIMain, kPanel = TessikUILayer::LayerUIPanel,
                    kNotice = TessikUILayer::LayerUINotice;
  // The flags are bits, so a page can add to this set: kPage | kHasTabs keeps both of these and
  // adds the tabs.
  constexpr uint32_t kPage = kBlurs | kClosesOnEnter;
  AddPanel<CopyPanel>(PanelName::Copy, "Container_CopyPanel", kNotice, kHasTabs | kClosesOnEnter);
  AddPanel<SingleCopyPanel>(PanelName::SingleCopy, "Container_SingleCopyPanel", kPanel, kPage);
  AddPanel<SpaceTimeCopyPanel>(PanelName::SpaceTimeCopy, "Container_SpaceTimeCopyPanel", kPanel, kPage);
  AddPanel<ChallengeTowerPanel>(PanelName::ChallengeTower, "Container_ChallengeTowerPanel", kPanel, kPage);
  // These three pass no flags, so unlike the pages they do not ask to be closed on entering.
  AddPanel<CopyResultPanel>(PanelName::CopyResultPanel, "Container_CopyResultPanel", kNotice);
  AddPanel<CopyCheckBoxPanel>(PanelName::CopyCheckBox, "Container_CopyCheckBoxPanel", kNotice);
  AddPanel<RevivePanel>(PanelName::RevivePanel, "Container_RevivePanel", kNotice);
  // The battle overlays lie on the main layer and leave out kBlurs, which the pages carry.
  AddPanel<SpaceSecretFieldMainBattlePanel>(PanelName::SpaceSecretFieldMainBattle,
                                            "Container_SpaceSecretFieldMainBattlePanel", kMain, kClosesOnEnter);
  AddPanel<CommonCopyMainBattlePanel>(PanelName::CommonCopyMainBattle, "Container_CommonCopyMainBattlePanel", kMain,
                                      kClosesOnEnter);
  AddPanel<FieldSmallMapPanel>(PanelName::FieldSmallMapPanel, "Container_FieldSmallMapPanel", kPanel, kPage | kHasTabs);
  AddPanel<FieldWorldMapPanel>(PanelName::FieldWorldMapPanel, "Container_FieldWorldMapPanel", kPanel, kPage | kHasTabs);
  // The registered name and the container both differ from the class name. MissionManager opens
  // this panel as ChallengeCopyResultPanel when a MirroringCopy is settled.
  AddPanel<ChallengeBossResultPanel>(PanelName::ChallengeCopyResultPanel, "Container_ChallengeBossResult",
                                     TessikUILayer::LayerUnderBlur);
  AddPanel<ArtisanGodPanel>(PanelName::ArtisanGod, "Container_ArtisanGodPanel", kPanel, kPage);
  AddPanel<ArtisanGodRewardPanel>(PanelName::ArtisanGodReward, "Container_ArtisanGodRewardPanel",
                                  TessikUILayer::LayerUIToolTip, kClosesOnEnter);
  AddPanel<ArtisanGodBattlePanel>(PanelName::ArtisanGodBattle, "Container_ArtisanGodBattlePanel", kMain,
                                  kClosesOnEnter);
}

}  // namespace ModuleCopy
