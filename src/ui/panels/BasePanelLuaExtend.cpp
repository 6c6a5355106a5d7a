/*
 * Makes the script object that accompanies a panel and ends it with the panel. Create looks up the
 * module's path by class name, loads it, and calls New with the panel's node.
 */
#include "ui/panels/BasePanelLuaExtend.h"

#include "core/log/LoggerHelper.h"
#include "kernel/Method.h"
#include "script/lua/Lua.h"
#include "ui/panels/BasePanel.h"

DESCRIBE(IBasePanelExnted, BasePanelLuaExtend)
OPEN_METHOD(IBasePanelExnted, GetData, &IBasePanelExnted::GetData);

Ref<IBasePanelExnted> BasePanelLuaExtend::Create(const std::string& luaScritpName, BasePanel* container) {
  const auto paths = script::lua().globals().table("UIPanelClassDef2");
  // A missing table leaves the path empty, which leads to the same error line as a failed New.
  const auto path = paths ? paths->get<std::string>(luaScritpName) : "";
  if (!path.empty()) ScriptObject::Require(luaScritpName, path);
  const auto object = path.empty() ? nullptr : ScriptObject::Create(luaScritpName + ".New", &container->node());
  if (!object || !object->luaScritp) {
    LoggerHelper::Error("the scripts have no panel " + luaScritpName);
    return nullptr;
  }
  const auto extension = make<BasePanelLuaExtend>();
  extension->object = object;
  object->Call("S_Awake", {&container->node()});
  if (!object->Has("S_ParseGameObj")) return extension;
  object->Call("S_ParseGameObj", {container});
  // The panel stores the extension only after Create returns, so scripts called here can't reach
  // it through luaExtend yet.
  container->enabled() ? extension->OnEnable() : extension->OnDisable();
  return extension;
}

void BasePanelLuaExtend::OnDestroy() {
  object->Call("S_OnDestroy");
  object->Forget();
}
