/*
 * Sets up the module of the daily hall: its initialisation registers the hall, two offline panels
 * and the day's forecast, pairing a panel name with the class, container and layer that go with
 * it.
 */
#include "features/daily/hall/DailyActivityPanel.h"
#include "features/daily/hall/DailyForecastPanel.h"
#include "features/daily/hall/offlineResults.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleDailyActivity {

class DailyActivityModule : public BaseModule {
  CLASS(DailyActivityModule, BaseModule);
  void Init() override;
};
DESCRIBE(DailyActivityModule)

void DailyActivityModule::Init() {
  SCRIPTED(Init);
  AddPanel<DailyActivityPanel>(PanelName::DailyActivity, "Container_DailyActivityPanel", TessikUILayer::LayerUIPanel,
                               kBlurs | kHasTabs | kClosesOnEnter);
  // The two offline results share the notice layer and take no flags; the hall alone blurs, has
  // tabs and closes on enter.
  AddPanel<OfflineHangResultPanel>(PanelName::OfflineHangResult, "Container_OfflineHangResultPanel",
                                   TessikUILayer::LayerUINotice);
  AddPanel<OfflineHangResultTipsPanel>(PanelName::OfflineHangResultTips, "Container_OfflineHangResultTipsPanel",
                                       TessikUILayer::LayerUINotice);
  AddPanel<DailyForecastPanel>(PanelName::DailyForecast, "Container_DailyForecastPanel", TessikUILayer::LayerAlert);
}

}  // namespace ModuleDailyActivity
