/*
 * Creates the scripts' object for a view and passes the view's life on to it. The constructor has
 * the class's module required, calls the class's New function with the view's node and looks up
 * the object's functions. Then it calls awake, hands over the container and reports whether the
 * view is enabled, in this order. Without an object the later calls do nothing.
 */
#include "script/KContainerLuaExtend.h"

#include <set>

#include "core/log/LoggerHelper.h"
#include "engine/Engine.h"
#include "kernel/Method.h"
#include "script/lua/Lua.h"

DESCRIBE(IKContainerExnted, KContainerLuaExtend)
OPEN_NEW(KContainerLuaExtend, const std::string&, const Ref<eng::Component>&);
OPEN_METHOD(KContainerLuaExtend, GetData, &KContainerLuaExtend::GetData);

namespace {
struct Modules {
  std::set<std::string> required;  // by the classes of the scripts
};

// False when the scripts don't say where the class is.
bool requireModule(const std::string& name) {
  auto& required = eng::single<Modules>().required;
  if (required.contains(name)) return true;
  const auto paths = script::lua().globals().table("ViewClassDef2");
  const auto path = paths ? paths->get<std::string>(name) : "";
  if (path.empty()) return false;
  required.insert(name);  // before it runs: the module may make such views itself
  try {
    // The path goes in as an argument of the chunk, so it needs no quoting inside the Lua text.
    script::lua().load("require(...)", name)->call({{Value(path)}});
  } catch (...) {
    // Forgotten again, so that the next view of this class retries the module.
    required.erase(name);
    throw;
  }
  return true;
}
}  // namespace

KContainerLuaExtend::KContainerLuaExtend(const std::string& luaScritpName, const Ref<eng::Component>& container) {
  const bool isThere = requireModule(luaScritpName);
  const script::LuaCreate create(isThere ? script::lua().globals().function(luaScritpName + ".New") : nullptr);
  if (create)
    luaScritp = create(&container->node());
  else
    LoggerHelper::Error("the scripts have no view " + luaScritpName);
  if (!luaScritp) return;
  m_LuaAwake = luaScritp->function("S_Awake");
  m_LuaParseGameObj = luaScritp->function("S_ParseGameObj");
  m_LuaOnEnable = luaScritp->function("S_OnEnable");
  m_LuaOnDisable = luaScritp->function("S_OnDisable");
  m_LuaDestroy = luaScritp->function("S_OnDestroy");
  if (m_LuaAwake) m_LuaAwake(&container->node());
  if (!m_LuaParseGameObj) return;
  m_LuaParseGameObj(container);
  // The view may have been switched before this object existed, so its present state is reported
  // once.
  container->enabled() ? OnEnable() : OnDisable();
}

void KContainerLuaExtend::OnEnable() {
  if (m_LuaOnEnable) m_LuaOnEnable();
}
void KContainerLuaExtend::OnDisable() {
  if (m_LuaOnDisable) m_LuaOnDisable();
}
void KContainerLuaExtend::OnDestroy() {
  // Called while the object is still held; afterwards OnEnable and OnDisable find no function and
  // do nothing.
  if (m_LuaDestroy) m_LuaDestroy();
  luaScritp = nullptr;
  m_LuaParseGameObj = nullptr;
  m_LuaAwake = nullptr;
  m_LuaOnEnable = nullptr;
  m_LuaOnDisable = nullptr;
}
Value KContainerLuaExtend::GetData() const { return luaScritp; }
