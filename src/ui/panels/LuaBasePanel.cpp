/*
 * Runs a panel whose behaviour is written in Lua. RegisterLua finds the class name by the panel's
 * number, requires its module and keeps the object that Create answers; the later steps are
 * forwarded to that object under names beginning with S_. RegisterLua has to run first, as it
 * replaces the object that those steps call.
 */
#include "ui/panels/LuaBasePanel.h"

#include "core/log/LoggerHelper.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "script/lua/Lua.h"
#include "ui/panels/PanelManager.h"

DESCRIBE(LuaBasePanel)
OPEN_GETTER(LuaBasePanel, Go, &LuaBasePanel::Go);
OPEN_METHOD(LuaBasePanel, Destroy, &LuaBasePanel::Destroy);

void LuaBasePanel::RegisterLua(int32_t panelId, eng::Node* go) {
  SCRIPTED(RegisterLua, panelId, go);
  id_ = panelId;
  const std::string className = PanelManager::Instance()->GetPanelClassName(panelId);
  // "Practice.Notes" has its last dot at 8, so substr(9) leaves "Notes". Without a dot rfind gives
  // npos, and npos + 1 wraps to 0, which keeps the whole name.
  luaPanelName = className.substr(className.rfind('.') + 1);
  ScriptObject::Require(luaPanelName, "Module." + className);
  const std::string create = luaPanelName + ".Create";
  object = ScriptObject::Create(create, go);
  if (object->luaScritp) return;
  const bool isThere = bool(script::lua().globals().function(create));
  const std::string file = "Module/" + replace(className, ".", "/") + ".lua";
  LoggerHelper::Error(isThere ? fmt("{0}: {1} answers no object for the panel {2}", file, create, panelId)
                              : fmt("{0} makes no global {1} for the panel {2}", file, create, panelId));
}

void LuaBasePanel::DisposeLua() {
  SCRIPTED(DisposeLua);
  object->Forget();
}

void LuaBasePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  object->Call("S_OnShow", {data});
}

void LuaBasePanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  object->Call("S_SetData", {data});
}

void LuaBasePanel::Fresh() {
  SCRIPTED(Fresh);
  object->Call("S_Fresh");
}

void LuaBasePanel::OnClose() {
  SCRIPTED(OnClose);
  object->Call("S_OnClose");
}

void LuaBasePanel::EnableCanvas() {
  SCRIPTED(EnableCanvas);
  BasePanel::EnableCanvas();
  object->Call("S_EnableCanvas");
}

void LuaBasePanel::DisableCanvas() {
  SCRIPTED(DisableCanvas);
  BasePanel::DisableCanvas();
  object->Call("S_DisableCanvas");
}

void LuaBasePanel::destroy() {
  // The script hears S_OnDestroy before DisposeLua forgets it; the other way round the call would
  // reach nothing.
  object->Call("S_OnDestroy");
  DisposeLua();
  BasePanel::destroy();
}
