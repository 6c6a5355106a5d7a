/*
 * Gets objects of the scripts by calling "GetInstance" or "New" in a global table of the given
 * name. Where the table or the function is missing, the result is no object, which callOn accepts
 * in turn.
 */
#include "script/callOn.h"

#include "script/lua/Lua.h"

Ref<script::ScriptTable> scriptManager(const std::string& name) {
  const Callback<Ref<script::ScriptTable>()> instance(script::lua().globals().function(name + ".GetInstance"));
  return instance ? instance() : nullptr;
}

Ref<script::ScriptTable> newScriptObject(const std::string& name) {
  const Callback<Ref<script::ScriptTable>()> create(script::lua().globals().function(name + ".New"));
  return create ? create() : nullptr;
}

Ref<script::ScriptTable> scriptData(std::string_view getter) {
  return callOn<Ref<script::ScriptTable>>(scriptManager("LuaPlayerDataManager"), getter);
}

// `member` is a path to a table in the new object, whereas scriptData calls its argument as a
// function.
Ref<script::ScriptTable> newScriptData(std::string_view member) {
  const auto data = newScriptObject("LuaPlayerDataManager");
  return data ? data->table(member) : nullptr;
}
