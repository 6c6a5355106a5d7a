#pragma once
#include "kernel/Callback.h"
#include "script/lua/LuaPin.h"

namespace script {

// A function of the scripts. The same function is the same object as long as somebody holds it, so callbacks made of it
// are equal. Typed calls go through Callback: Callback<int32_t(uint32_t)> claims(table->function("S_DestroyEntity")).
class LuaFunction : public Callable {
 public:
  explicit LuaFunction(int place) : pin(this, place) {}
  Value call(std::span<const Value> arguments) override { return answer(Kind::Any, arguments); }
  // Whole numbers by the scripts' integer rule, else 0; truth by theirs: only nil and false are false.
  Value answer(Kind wanted, std::span<const Value> arguments, std::vector<Value>* more = nullptr) override;
  std::string name() const override;  // "main.lua:12"

  const LuaPin pin;
};

}  // namespace script
