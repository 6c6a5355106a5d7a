#include "ui/panels/KLuaListItemBase.h"

#include "core/log/LoggerHelper.h"
#include "kernel/Method.h"

DESCRIBE(KLuaListItemBase)

void KLuaListItemBase::RegisterLua(const std::string& itemName, eng::Node* go) {
  SCRIPTED(RegisterLua, itemName, go);
  const auto created = ScriptObject::Create(itemName + ".New", go)->luaScritp;
  if (!created) return;
  SetLuaComponentName(itemName);
  RegisterLua(created);
}

void KLuaListItemBase::RegisterLua(const Ref<script::ScriptTable>& luaScritp) {
  SCRIPTED(RegisterLua, luaScritp);
  object->luaScritp = luaScritp;
  object->Call("S_Awake", {&node()});
  if (!isAwake_ || !object->Has("S_ParseGameObj")) return;
  object->Call("S_ParseGameObj", {this});
  enabled() ? Show() : Hide();
}

void KLuaListItemBase::wake() {
  isAwake_ = true;
  object->Call("S_ParseGameObj", {this});
}

void KLuaListItemBase::Data(const Value& data) {
  if (!object->Has("S_setData")) return LoggerHelper::Error("the item " + componentName + " has no S_setData");
  object->Call("S_setData", {data});
  SetDataDirty();
}

void KLuaListItemBase::Dispose() {
  object->Call("S_OnDestroy");
  object->Forget();
}

void KLuaListItemBase::pointerDown(eng::PointerEvent& event) {
  KListItemBase::pointerDown(event);
  object->Call("S_OnPointerDown", {&event});
}
