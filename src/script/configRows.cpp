/*
 * Passes requests for configuration rows on to functions of the script object
 * "CSharpGetLuaConfig". Start looks them up once and keeps them in one shared Bound, so it has to
 * run after the scripts have defined that object. The getters go through ask, which throws when
 * its function is missing.
 */
#include "engine/Engine.h"
#include "kernel/Method.h"
#include "script/callOn.h"
#include "script/LuaProtoUtility.h"

// The half of LuaProtoUtility that serves the configuration tables.
namespace {
struct Bound {
  script::GetLuaConfigById byId;
  script::GetLuaConfigKeys keys;
  script::GetLuaConfigAll all;
};

template<class F, class... A> script::Table ask(const F& function, const std::string& configName, A... rest) {
  if (!function) throw Error("no script serves the rows of the table " + configName);
  return function(configName, rest...);
}
}  // namespace

void LuaProtoUtility::Start() {
  SCRIPTED_STATIC(LuaProtoUtility, Start);
  const auto source = scriptManager("CSharpGetLuaConfig");
  // Without the object, whatever an earlier call has bound stays as it was.
  if (!source) return;
  // The values follow the order of Bound's members. All three are replaced together, so a function
  // that the object lacks ends up empty.
  eng::single<Bound>() = {source->function("S_GetLuaConfigById"), source->function("S_GetLuaConfigKeys"),
                          source->function("S_GetLuaConfigAll")};
}

// The function for the keys stands for all three; the other two may still be missing.
bool LuaProtoUtility::isStarted() { return bool(eng::single<Bound>().keys); }

script::Table LuaProtoUtility::GetLuaConfigKeys(const std::string& configName) {
  SCRIPTED_STATIC(LuaProtoUtility, GetLuaConfigKeys, configName);
  return ask(eng::single<Bound>().keys, configName);
}

script::Table LuaProtoUtility::GetLuaConfigById(const std::string& configName, int32_t id) {
  SCRIPTED_STATIC(LuaProtoUtility, GetLuaConfigById, configName, id);
  return ask(eng::single<Bound>().byId, configName, id);
}

script::Table LuaProtoUtility::GetLuaConfigAll(const std::string& configName) {
  SCRIPTED_STATIC(LuaProtoUtility, GetLuaConfigAll, configName);
  return ask(eng::single<Bound>().all, configName);
}
