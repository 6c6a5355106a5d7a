#pragma once
#include "kernel/Enum.h"
#include "kernel/Type.h"

CONSTANTS(ModuleType, OneOff = 1, Permanent = 2);

// A feature of the interface: it registers its panels. That of the feature "Market" is ModuleMarket::MarketModule.
class BaseModule : public Object {
  CLASS(BaseModule, Object);
  virtual std::string ModuleName() const { return ""; }
  virtual int32_t ModuleType() const { return ModuleType::OneOff; }
  virtual void Init() {}
};

// One that lives in the scripts.
class LuaBaseModule : public BaseModule {
  CLASS(LuaBaseModule, BaseModule);
  FIELD(0, std::string, moduleId);
  FIELD(0, int32_t, moduleType, 1);
  std::string ModuleName() const override { return moduleId; }
  int32_t ModuleType() const override { return moduleType; }
  void Init() override;
};
