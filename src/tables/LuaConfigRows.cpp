/*
 * Hands requests for table rows on to three functions of a script object. Start looks the object
 * up and keeps the functions in the engine's single Bound; the getters then call the one they need
 * through ask, with the table name and, for one row, its id. Start has to run first: until it has
 * found the object, ask has no function to call and throws.
 */
#include "tables/LuaConfigRows.h"

#include "core/services.h"
#include "engine/Engine.h"
#include "kernel/Method.h"

DESCRIBE(LuaConfigRows)

namespace {
struct Bound {
  Ref<Callable> byId, keys, all;
};

Ref<AnyMap> ask(const Ref<Callable>& function, const std::string& table, std::initializer_list<Value> arguments) {
  if (!function) throw Error("no script serves the rows of the table " + table);
  return function->call({arguments.begin(), arguments.size()}).to<Ref<AnyMap>>();
}
}  // namespace

void LuaConfigRows::Start() {
  SCRIPTED_STATIC(LuaConfigRows, Start);
  const auto getInstance = core::services().script("CSharpGetLuaConfig.GetInstance").to<Ref<Callable>>();
  if (!getInstance) return;
  const auto object = getInstance->call({}).to<Ref<AnyMap>>();
  if (!object) return;
  auto function = [&](std::string_view name) { return object->at(name).to<Ref<Callable>>(); };
  // The order must be that of the fields of Bound: byId, keys, all.
  eng::single<Bound>() = {function("S_GetLuaConfigById"), function("S_GetLuaConfigKeys"),
                          function("S_GetLuaConfigAll")};
}

Ref<AnyMap> LuaConfigRows::GetLuaConfigKeys(const std::string& configName) {
  SCRIPTED_STATIC(LuaConfigRows, GetLuaConfigKeys, configName);
  return ask(eng::single<Bound>().keys, configName, {configName});
}

Ref<AnyMap> LuaConfigRows::GetLuaConfigById(const std::string& configName, int32_t id) {
  SCRIPTED_STATIC(LuaConfigRows, GetLuaConfigById, configName, id);
  return ask(eng::single<Bound>().byId, configName, {configName, id});
}

Ref<AnyMap> LuaConfigRows::GetLuaConfigAll(const std::string& configName) {
  SCRIPTED_STATIC(LuaConfigRows, GetLuaConfigAll, configName);
  return ask(eng::single<Bound>().all, configName, {configName});
}
