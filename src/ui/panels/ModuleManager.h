#pragma once
#include "core/Singleton.h"
#include "kernel/OrderedMap.h"
#include "ui/panels/BaseModule.h"

// All features of the interface, by name.
class ModuleManager : public Object, public Singleton<ModuleManager> {
  CLASS(ModuleManager, Object);
  static ModuleManager* GetInstance() { return Instance(); }

  void Init();                                               // at the start: all that the configuration doesn't close
  Ref<BaseModule> GetModule(const std::string& moduleName);  // registers it if need be; none when there is no such one
  Ref<BaseModule> RegisterModule(const std::string& moduleName);
  Ref<BaseModule> RegisterModule(const std::string& moduleName, const Ref<BaseModule>& module);  // the first one stays
  Ref<BaseModule> RegisterModule(const Ref<BaseModule>& module);  // under the full name of its class
  Ref<BaseModule> RegisterModuleByLua(const std::string& moduleName, const std::string& moduleId, int32_t mtype);
  void RemoveModule(const std::string& moduleName);

 private:
  OrderedMap<std::string, Ref<BaseModule>> moduleMap_;
};
