/*
 * Passes the steps in a list row's life on to a script object. RegisterLua with a name asks the
 * scripts for that name's New and, if it answers a table, hands this to the other overload, which
 * adopts the table and catches up on steps the row has already been through. From then on waking,
 * showing, clicks and data go to the same object, until Dispose forgets it.
 */
#include "ui/panels/KLuaListItemBase.h"

#include "core/log/LoggerHelper.h"
#include "engine/Engine.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "script/lua/Lua.h"
#include "ui/kit/lists/KList.h"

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
  // A row that isn't awake yet stops here, and wake() parses it later. One that is awake has
  // missed that call, so it gets S_ParseGameObj now, followed by the show or hide that matches its
  // present state.
  if (!isAwake_ || !object->Has("S_ParseGameObj")) return;
  object->Call("S_ParseGameObj", {this});
  enabled() ? Show() : Hide();
}

void KLuaListItemBase::wake() {
  isAwake_ = true;
  object->Call("S_ParseGameObj", {this});
}

void KLuaListItemBase::keepRecord(const Value& data) {
  if (!object->Has("S_setData")) return complain();
  object->Call("S_setData", {data});
}

void KLuaListItemBase::Show() {
  SCRIPTED(Show);
  object->Call("S_OnEnable");
}

void KLuaListItemBase::Hide() {
  SCRIPTED(Hide);
  object->Call("S_OnDisable");
}

// Once for a class: it stands behind all rows of its lists.
void KLuaListItemBase::complain() const {
  const KList* list = node().above<KList>();
  // componentName stays empty when New answered nothing, because RegisterLua returns before
  // setting it; the list's ScriptName is reported then.
  const std::string& name = componentName.empty() && list ? list->ScriptName : componentName;
  struct Told : OrderedSet<std::string> {};
  if (eng::single<Told>().has(name)) return;
  eng::single<Told>().add(name);
  LoggerHelper::Error(script::lua().place() +
                      (object->luaScritp
                           ? fmt("the object of {0}.New has no S_setData", name)
                           : fmt("the scripts have no {0}.New for the rows of {1}, whose ScriptName is \"{0}\"", name,
                                 list ? list->node().path() : node().path())));
}

void KLuaListItemBase::Dispose() {
  SCRIPTED(Dispose);
  object->Call("S_OnDestroy");
  object->Forget();
}

void KLuaListItemBase::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  object->Call("S_OnPointerClick", {event});
}

void KLuaListItemBase::pointerDown(eng::PointerEvent& event) {
  KListItemBase::pointerDown(event);
  object->Call("S_OnPointerDown", {&event});
}
