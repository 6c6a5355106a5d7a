/*
 * Registers the two skill panels, each with its name and its node but with the same layer and
 * flags, in a module of the permanent kind.
 */
#include "features/character/skills/skillPanels.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleSkill {

class SkillModule : public BaseModule {
  CLASS(SkillModule, BaseModule);
  int32_t ModuleType() const override { return ModuleType::Permanent; }
  void Init() override;
};
DESCRIBE(SkillModule)

void SkillModule::Init() {
  SCRIPTED(Init);
  AddPanel<ActiveSkillPanel>(PanelName::ActiveSkill, "Container_ActiveSkillPanel", TessikUILayer::LayerUIPanel,
                             kBlurs | kHasTabs);
  AddPanel<PassiveSkillPanel>(PanelName::PassiveSkill, "Container_PassiveSkillPanel", TessikUILayer::LayerUIPanel,
                              kBlurs | kHasTabs);
}

}  // namespace ModuleSkill
