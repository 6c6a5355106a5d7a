#pragma once
#include "engine/Engine.h"
#include "script/lua/Lua.h"
#include "script/LuaProtoUtility.h"

namespace GameData {

// The functions with which the scripts answer in place of a helper's tables. `Functions` names the scripts' `factory`
// and reads them out of the object that it makes: once, as soon as there is such a factory. Until then all are empty.
template<class Functions> const Functions& scriptAnswers() {
  struct Read {
    Functions functions;
    bool isDone = false;
  };
  Read& read = eng::single<Read>();
  if (read.isDone) return read.functions;
  if (!LuaProtoUtility::isStarted()) throw Error(std::string("no scripts run yet to ask for ") + Functions::factory);
  const Callback<Ref<script::ScriptTable>()> factory(script::lua().globals().function(Functions::factory));
  if (!factory) return read.functions;
  read.isDone = true;  // the factory may use the helper itself
  try {
    if (const auto object = factory()) read.functions.read(*object);
  } catch (...) {
    read.isDone = false;
    throw;
  }
  return read.functions;
}

}  // namespace GameData
