#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"

namespace ModuleBattle {

// Its panels are those of the scripts.
class BattleModule : public BaseModule {
  CLASS(BattleModule, BaseModule);
  int32_t ModuleType() const override { return ModuleType::Permanent; }
  void Init() override;
};
DESCRIBE(BattleModule)

void BattleModule::Init() { SCRIPTED(Init); }

}  // namespace ModuleBattle
