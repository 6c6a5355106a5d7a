#pragma once
#include "script/lua/luaApi.h"

namespace script {

// Dates and durations compare, add and subtract as in C++: date + client.Duration.ofDays(1), (end -
// begin).totalSeconds. This enters the operators into the metatable on top of the stack.
void addDateOperators(lua_State* L);

}  // namespace script
