/*
 * Makes the interface's modules and keeps one for each name. Init goes through the constants of
 * ModuleName in order and registers those that the configuration doesn't close; GetModule makes a
 * module the first time it is asked for. A name becomes a class name through classOf, the
 * reflected type makes the object, and the two-argument RegisterModule initialises and stores it.
 * The shared map is looked up first, so a name that is taken keeps its first module.
 */
#include "ui/panels/ModuleManager.h"

#include <set>

#include "core/log/LoggerHelper.h"
#include "engine/system/Console.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "storage/SystemConfig.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/ModuleName.h"

DESCRIBE(ModuleName, ModuleManager)

static std::string classOf(const std::string& name) { return fmt("Module{0}.{0}Module", name); }

// Nobody makes a module that has no name.
static void reportNamelessModules() {
  // BaseModule is a kind of itself, so it is put in beforehand and isn't reported.
  std::set<std::string> classes{"BaseModule"};
  for (const Field& constant : typeOf<ModuleName>().fields) classes.insert(classOf(std::string(constant.name)));
  for (const Type* type : Type::all()) {
    if (!type->is(typeOf<BaseModule>()) || type->traits & BaseModule::kIsMadeElsewhere) continue;
    if (!classes.contains(std::string(type->name)))
      eng::error(fmt("ui/panels/ModuleName.h lacks {0}, or it isn't called ModuleX::XModule", type->name));
  }
}

void ModuleManager::Init() {
  SCRIPTED(Init);
  reportNamelessModules();
  const auto closed = split(SystemConfig::CloseModules, ",");
  for (const Field& constant : typeOf<ModuleName>().fields) {
    const std::string name(constant.name);
    if (std::ranges::find(closed, name) != closed.end()) continue;
    // One module's failure is logged, and the loop goes on to the rest.
    try {
      RegisterModule(name);
    } catch (const Error& e) {
      LoggerHelper::Except(e, "the module " + name);
    }
  }
}

Ref<BaseModule> ModuleManager::GetModule(const std::string& moduleName) {
  SCRIPTED(GetModule, moduleName);
  return RegisterModule(moduleName);
}

Ref<BaseModule> ModuleManager::RegisterModule(const std::string& moduleName) {
  SCRIPTED(RegisterModule, moduleName);
  if (auto module = moduleMap_.tryGet(moduleName)) return *module;
  const std::string className = classOf(moduleName);
  const Type* type = Type::find(className);
  if (!type) {
    eng::error("className:" + className);
    LoggerHelper::Error(
        fmt("RegisterModule  _type == null  please check your module config! system_config.xml moduleName = {0}, {1}",
            moduleName, className));
    return nullptr;
  }
  return RegisterModule(moduleName, cast<BaseModule>(type->make()));
}

Ref<BaseModule> ModuleManager::RegisterModule(const std::string& moduleName, const Ref<BaseModule>& module) {
  SCRIPTED(RegisterModule, moduleName, module);
  if (moduleName.empty() || !module) return nullptr;
  if (auto known = moduleMap_.tryGet(moduleName)) return *known;
  // Stored only after Init has returned: if it throws, the name stays free and a later GetModule
  // makes a fresh object.
  module->Init();
  return moduleMap_.add(moduleName, module);
}

Ref<BaseModule> ModuleManager::RegisterModule(const Ref<BaseModule>& module) {
  SCRIPTED(RegisterModule, module);
  // The key here is the class name, such as "ModuleMarket.MarketModule", not the short "Market"
  // that Init uses.
  return module ? RegisterModule(std::string(module->type().name), module) : nullptr;
}

Ref<BaseModule> ModuleManager::RegisterModuleByLua(const std::string& moduleName, const std::string& moduleId,
                                                   int32_t mtype) {
  SCRIPTED(RegisterModuleByLua, moduleName, moduleId, mtype);
  // Checked before anything is made, so a known module keeps its own moduleId and moduleType.
  if (auto known = moduleMap_.tryGet(moduleName)) return *known;
  auto module = make<LuaBaseModule>();
  module->moduleId = moduleId;
  module->moduleType = mtype;
  return RegisterModule(moduleName, module);
}

void ModuleManager::RemoveModule(const std::string& moduleName) {
  SCRIPTED(RemoveModule, moduleName);
  moduleMap_.remove(moduleName);
}
