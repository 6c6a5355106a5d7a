/*
 * Makes the team's five panels known to the interface. Init ties each panel class to its
 * PanelName, to the name of its container and to a layer. TeamPanel opens three of the others by
 * these names.
 */
#include "features/social/team/TeamApplyPanel.h"
#include "features/social/team/TeamConfirmPanel.h"
#include "features/social/team/TeamInvitePanel.h"
#include "features/social/team/TeamLevelLimitPanel.h"
#include "features/social/team/TeamPanel.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleTeam {

class TeamModule : public BaseModule {
  CLASS(TeamModule, BaseModule);
  int32_t ModuleType() const override { return ModuleType::Permanent; }
  void Init() override;
};
DESCRIBE(TeamModule)

void TeamModule::Init() {
  SCRIPTED(Init);
  // The main panel has a different layer from the four below, which share one.
  AddPanel<TeamPanel>(PanelName::Team, "Container_TeamPanel", TessikUILayer::LayerUINotice);
  AddPanel<TeamApplyPanel>(PanelName::TeamApply, "Container_TeamApplyPanel", TessikUILayer::LayerUIToolTip);
  AddPanel<TeamInvitePanel>(PanelName::TeamInvite, "Container_TeamInvitePanel", TessikUILayer::LayerUIToolTip);
  AddPanel<TeamLevelLimitPanel>(PanelName::TeamLevelLimit, "Container_TeamLevelLimitPanel",
                                TessikUILayer::LayerUIToolTip);
  AddPanel<TeamConfirmPanel>(PanelName::TeamConfirm, "Container_TeamConfirmPanel", TessikUILayer::LayerUIToolTip);
}

}  // namespace ModuleTeam
