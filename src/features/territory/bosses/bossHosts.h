#pragma once
#include "features/territory/bosses/territoryBars.h"
#include "ui/dialogs/hostPanels.h"

// The strips of tabs above the bosses of territories (ui/dialogs/hostPanels.h).
namespace ModuleManor {

class ManorBossFuncItem : public FunctionTab {
  CLASS(ManorBossFuncItem, FunctionTab);

 protected:
  bool opensItsPage() const override;
};

class ManorBossPanel : public BasePanel {
  CLASS(ManorBossPanel, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnManorBossSelectIndex(int32_t index);

 private:
  View<ContainerTopView> bar_{this, "Container_top"};
  FunctionStrip strip_{this, "Container_lingdiboss/ScrollView_liebiao"};
};

}  // namespace ModuleManor

namespace ModuleCrossManor {

class CrossManorBossFuncItem : public FunctionTab {
  CLASS(CrossManorBossFuncItem, FunctionTab);

 protected:
  bool opensItsPage() const override;
};

// The map, and those territories that the player's server may enter.
class CrossManorBossPanel : public BasePanel {
  CLASS(CrossManorBossPanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void RefreshContent();
  void OnManorBossSelectIndex(int32_t funcId);

 private:
  View<ContainerTopView> bar_{this, "Container_top"};
  FunctionStrip strip_{this, "Container_lingdiboss/ScrollView_liebiao"};
  FunctionStrip::Tabs all_;  // that are open to the player
};

}  // namespace ModuleCrossManor
