/*
 * Ties a native object to a table made by the scripts. Create keeps what a global constructor
 * returns for the node, and Call looks a function up in that table by name each time. Require
 * loads a class's module once per class name.
 */
#include "ui/panels/ScriptObject.h"

#include "engine/Engine.h"
#include "script/lua/Lua.h"

DESCRIBE(ScriptObject)

Ref<ScriptObject> ScriptObject::Create(const std::string& constructor, const Value& node) {
  auto object = make<ScriptObject>();
  if (const Callback<Ref<script::ScriptTable>(const Value&)> create = script::lua().globals().function(constructor))
    object->luaScritp = create(node);
  return object;
}

void ScriptObject::Require(const std::string& className, const std::string& modulePath) {
  struct RequiredClasses : OrderedSet<std::string> {};
  if (eng::single<RequiredClasses>().has(className)) return;
  script::lua().load("require(...)", className)->call({{Value(modulePath)}});
  // Entered only after the module has returned: if it throws, the next Require runs it again.
  eng::single<RequiredClasses>().add(className);
}

Value ScriptObject::Call(std::string_view function, std::initializer_list<Value> arguments) const {
  const Ref<Callable> callable = luaScritp ? luaScritp->function(function) : nullptr;
  return callable ? callable->call({arguments.begin(), arguments.size()}) : Value();
}
