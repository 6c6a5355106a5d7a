/*
 * Declares a common shop panel and two shops that differ in their mall type. The base does all the
 * work; the derived classes add only a top bar.
 */
#pragma once
#include "features/mall/MallBaseInfoView.h"
#include "features/territory/bosses/territoryBars.h"
#include "ui/panels/BasePanel.h"

// The shops of the territories: the mall's goods of one type each.
namespace ModuleManor {

class TerritoryShopPanel : public BasePanel {
  CLASS(TerritoryShopPanel, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void UpdateMallInfo();

 protected:
  // Protected, so a shop is made only through a derived class that names its type.
  explicit TerritoryShopPanel(int32_t mallType) : _manorMallType(mallType) {}

 private:
  void onNewLevel();
  // Fixed for the panel's life: the head, the goods and the mark that the mall was opened all go
  // by it.
  const int32_t _manorMallType;
  View<ModuleMall::MallBaseInfoView> head_{this, "Container_huobilan"};
  Child<KList> goods_{this, "ScrollView_wupinliebiao/mask/content", {.columns = 2, .gapBelow = 5, .gapBeside = 5}};
};

class ManorMallPanel : public TerritoryShopPanel {
  CLASS(ManorMallPanel, TerritoryShopPanel);
  ManorMallPanel();

 private:
  View<ContainerTopView> bar_{this, "Container_top"};
};

}  // namespace ModuleManor

namespace ModuleCrossManor {

class CrossManorMallPanel : public ModuleManor::TerritoryShopPanel {
  CLASS(CrossManorMallPanel, ModuleManor::TerritoryShopPanel);
  CrossManorMallPanel();

 private:
  View<ContainerTopView> bar_{this, "Container_top"};
};

}  // namespace ModuleCrossManor
