/*
 * Lays out the depot panel: the cells of the depot, those of the item bag, and an arrange button
 * for each.
 */
#pragma once
#include "items/bag/ArrangeButton.h"
#include "items/bag/bagGridViews.h"
#include "ui/dialogs/PanelCloseButton.h"
#include "ui/panels/BasePanel.h"

namespace ModuleBag {

// Has no logic of its own; each button arranges the container it was built for.
class DepotButtonView : public KContainer {
  CLASS(DepotButtonView, KContainer);

 private:
  View<DepotArrangeButton> arrangeDepot_{this, "Button_zhenglicangku"};
  View<ArrangeButton> arrangeBag_{this, "Button_zhenglibeibao"};
};

// The depot beside the item bag.
class DepotPanel : public BasePanel {
  CLASS(DepotPanel, BasePanel);
  void OnCreate() override;
  void EnableCanvas() override;

 private:
  // Declared first because the members below take it as their parent while they are built.
  Child<eng::Node> body_{this, "Container_cangku"};
  View<PanelCloseButton> close_{body_, "Container_top/Button_gunbi"};
  View<DepotGridView> depot_{body_, "ScrollView_cangku"};
  Caption hint_{body_, "Label_txttishi", 200015};
  View<DepotBagView> bag_{body_, "ScrollView_beibao"};
  View<DepotButtonView> buttons_{body_, "Container_button"};
};

}  // namespace ModuleBag
