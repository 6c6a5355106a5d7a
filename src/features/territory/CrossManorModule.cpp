/*
 * Registers the panels of the territories that servers fight for. Init ties each panel class to
 * its PanelName, its container, its layer and its flags, and other code then goes by the name
 * alone, as CrossManorData does to show a reward.
 */
#include "features/territory/bosses/bossFields.h"
#include "features/territory/bosses/bossHosts.h"
#include "features/territory/servers/CrossManorBossOverviewPanel.h"
#include "features/territory/servers/CrossManorInfoPanel.h"
#include "features/territory/servers/CrossManorRankPanel.h"
#include "features/territory/servers/CrossManorRewardTipsPanel.h"
#include "features/territory/territoryShops.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleCrossManor {

class CrossManorModule : public BaseModule {
  CLASS(CrossManorModule, BaseModule);
  void Init() override;
};
DESCRIBE(CrossManorModule)

void CrossManorModule::Init() {
  SCRIPTED(Init);
  using Layer = TessikUILayer;
  // The flags that the overview, the fields and the shop have in common; being bits, they can be
  // joined with more.
  constexpr uint32_t kPage = kBlurs | kClosesOnEnter;

  // The strip of the bosses, and its pages
  AddPanel<CrossManorBossPanel>(PanelName::CrossManorBoss, "Container_CrossManorBossPanel", Layer::LayerUINotice,
                                kHasTabs | kClosesOnEnter | kIgnoresBackKey);
  // The pages lie on LayerUIPanel, the strip on LayerUINotice. Only the pages blur, and only the
  // strip ignores the back key.
  AddPanel<CrossManorBossOverviewPanel>(PanelName::CrossManorBossOverview, "Container_CrossManorBossOverviewPanel",
                                        Layer::LayerUIPanel, kPage);
  AddPanel<CrossManorBossFieldPanel>(PanelName::CrossManorBossField, "Container_CrossManorBossFieldPanel",
                                     Layer::LayerUIPanel, kPage);

  // What opens above them
  AddPanel<CrossManorBossInfoPanel>(PanelName::CrossManorBossInfo, "Container_CrossManorBossInfoPanel",
                                    Layer::LayerUINotice, kClosesOnEnter);
  // Shares the layer of the strip, and has neither blur nor tabs.
  AddPanel<CrossManorInfoPanel>(PanelName::CrossManorInfo, "Container_CrossManorInfoPanel", Layer::LayerUINotice,
                                kClosesOnEnter);
  AddPanel<CrossManorRankPanel>(PanelName::CrossManorRank, "Container_CrossManorRankPanel", Layer::LayerUINotice,
                                kClosesOnEnter);
  // CrossManorData asks by this name whether a reward is still on show or awaited before it opens
  // the next.
  AddPanel<CrossManorRewardTipsPanel>(PanelName::CrossManorRewardTips, "Container_CrossManorRewardTipsPanel",
                                      Layer::LayerUINotice, kClosesOnEnter);

  // A page like the two above, but with tabs, so kHasTabs joins the common flags.
  AddPanel<CrossManorMallPanel>(PanelName::CrossManorMall, "Container_CrossManorMallPanel", Layer::LayerUIPanel,
                                kPage | kHasTabs);
}

}  // namespace ModuleCrossManor
