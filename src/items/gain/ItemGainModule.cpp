/*
 * Registers the panels for gained items, tying each panel name to its class, its container and the
 * layer it is drawn on.
 */
#include "items/gain/gainPopups.h"
#include "items/gain/rewardPanels.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleItemGain {

// The panels through which ItemGainNoticeManager shows what the player has gained.
class ItemGainModule : public BaseModule {
  CLASS(ItemGainModule, BaseModule);
  int32_t ModuleType() const override { return ModuleType::Permanent; }
  void Init() override;
};
DESCRIBE(ItemGainModule)

void ItemGainModule::Init() {
  SCRIPTED(Init);
  using Layer = TessikUILayer;
  // This panel takes its items from the queue of ItemGainNoticeManager, not from the data it is
  // opened with.
  AddPanel<ItemGainSinglePanel>(PanelName::ItemGainSingle, "Container_ItemGainSinglePanel", Layer::LayerAlert,
                                kIgnoresBackKey);  // it closes by itself
  AddPanel<ItemGainCurrencyPanel>(PanelName::ItemGainCurrency, "Container_ItemGainCurrencyPanel", Layer::LayerUIMain,
                                  kTakesAll);
  AddPanel<ItemGainMultiplePanel>(PanelName::ItemGainMultiple, "Container_ItemGainMultiplePanel",
                                  Layer::LayerUIToolTip);
  // Shares its container with ItemGainMultiple and differs in name and class, so a change to that
  // container affects both panels.
  AddPanel<ItemGainMultipleFastPanel>(PanelName::ItemGainMultipleFast, "Container_ItemGainMultiplePanel",
                                      Layer::LayerUIToolTip);
  AddPanel<ItemGainUseContinuePanel>(PanelName::ItemGainUseContinue, "Container_ItemGainUseContinuePanel",
                                     Layer::LayerUIToolTip);
  // Like the currency panel, it appends what it is given to a queue of its own, so gains that
  // arrive while it is open wait their turn.
  AddPanel<ItemGainFloatPanel>(PanelName::ItemGainFloat, "Container_ItemGainFloatPanel", Layer::LayerUIMain, kTakesAll);
}

}  // namespace ModuleItemGain
