#include "ui/panels/LuaBasePanel.h"

#include "kernel/Method.h"
#include "ui/panels/PanelManager.h"

DESCRIBE(LuaBasePanel)
OPEN_GETTER(LuaBasePanel, Go, &LuaBasePanel::Go);
OPEN_METHOD(LuaBasePanel, Destroy, &LuaBasePanel::Destroy);

void LuaBasePanel::RegisterLua(int32_t panelId, eng::Node* go) {
  SCRIPTED(RegisterLua, panelId, go);
  id_ = panelId;
  const std::string className = PanelManager::Instance()->GetPanelClassName(panelId);
  luaPanelName = className.substr(className.rfind('.') + 1);
  ScriptObject::Require(luaPanelName, "Module." + className);
  object = ScriptObject::Create(luaPanelName + ".Create", go);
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
  object->Call("S_OnDestroy");
  DisposeLua();
  BasePanel::destroy();
}
