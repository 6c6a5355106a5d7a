#include "script/callOn.h"

#include "script/lua/Lua.h"

Ref<script::LuaTable> scriptManager(const std::string& name) {
  const Callback<Ref<script::LuaTable>()> instance(script::lua().globals().function(name + ".GetInstance"));
  return instance ? instance() : nullptr;
}

Ref<script::LuaTable> newScriptObject(const std::string& name) {
  const Callback<Ref<script::LuaTable>()> create(script::lua().globals().function(name + ".New"));
  return create ? create() : nullptr;
}

Ref<script::LuaTable> scriptData(std::string_view getter) {
  return callOn<Ref<script::LuaTable>>(scriptManager("LuaPlayerDataManager"), getter);
}

Ref<script::LuaTable> newScriptData(std::string_view member) {
  const auto data = newScriptObject("LuaPlayerDataManager");
  return data ? data->table(member) : nullptr;
}
