/*
 * Registers two panels with the base module: the pet panel on the ordinary panel layer, with the
 * flags for blur and tabs, and the devour panel on the tooltip layer, with no flags passed.
 */
#include "features/pet/pets/PetEquipmentDevourPanel.h"
#include "features/pet/pets/PetPanel.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModulePet {

class PetModule : public BaseModule {
  CLASS(PetModule, BaseModule);
  void Init() override;
};
DESCRIBE(PetModule)

void PetModule::Init() {
  SCRIPTED(Init);
  AddPanel<PetPanel>(PanelName::Pet, "Container_PetPanel", TessikUILayer::LayerUIPanel, kBlurs | kHasTabs);
  AddPanel<PetEquipmentDevourPanel>(PanelName::PetEquipmentDevour, "Container_PetEquipmentDevourPanel",
                                    TessikUILayer::LayerUIToolTip);
}

}  // namespace ModulePet
