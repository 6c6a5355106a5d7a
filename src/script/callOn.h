#pragma once
#include "script/LuaTable.h"

// The scripts keep managers of their own, and may lack any of them. What is missing answers nothing: no, 0, no object.
//   callOn<bool>(scriptManager("LuaCopyResultManager"), "S_CheckQuickChallenge")
//   callOn<int32_t>(scriptData("S_GetLuaPetDataManager"), "S_GetLevel", petId)

Ref<script::LuaTable> scriptManager(const std::string& name);  // what its GetInstance gives
Ref<script::LuaTable> newScriptObject(const std::string& name);  // what its New gives
Ref<script::LuaTable> scriptData(std::string_view getter);     // a part of the scripts' data about the player

template<class R = void, class... A>
R callOn(const Ref<script::LuaTable>& object, std::string_view function, const A&... arguments) {
  const Callback<R(A...)> call(object ? object->function(function) : nullptr);
  return call ? call(arguments...) : R();
}
