#pragma once
#include <optional>

#include "script/ScriptTable.h"

// The scripts keep managers of their own, and may lack any of them. What is missing answers nothing: no, 0, no object.
//   callOn<bool>(scriptManager("LuaCopyResultManager"), "S_CheckQuickChallenge")
//   callOn<int32_t>(scriptData("S_GetLuaPetDataManager"), "S_GetLevel", petId)

Ref<script::ScriptTable> scriptManager(const std::string& name);    // what its GetInstance gives
Ref<script::ScriptTable> newScriptObject(const std::string& name);  // what its New gives
Ref<script::ScriptTable> scriptData(std::string_view getter);       // a part of the scripts' data about the player
Ref<script::ScriptTable> newScriptData(std::string_view member);    // the same, out of a new LuaPlayerDataManager

template<class R = void, class... A>
R callOn(const Ref<script::ScriptTable>& object, std::string_view function, const A&... arguments) {
  const Callback<R(A...)> call(object ? object->function(function) : nullptr);
  return call ? call(arguments...) : R();
}

// For classes that have an object of the scripts behind them, whose functions go before their methods:
//   if (const auto answer = scriptAnswer<int32_t>(luaScritp, "S_IsNotice")) return *answer > 0;
//   if (scriptRuns(luaScritp, "S_Init")) return;
// There is no answer without the object, or when it lacks the function.
template<class R, class... A> std::optional<R> scriptAnswer(const Ref<script::ScriptTable>& object,
                                                            std::string_view function, const A&... arguments) {
  const Callback<R(A...)> call(object ? object->function(function) : nullptr);
  return call ? std::optional<R>(call(arguments...)) : std::nullopt;
}
template<class... A>
bool scriptRuns(const Ref<script::ScriptTable>& object, std::string_view function, const A&... arguments) {
  const Callback<void(A...)> call(object ? object->function(function) : nullptr);
  if (call) call(arguments...);
  return bool(call);
}
