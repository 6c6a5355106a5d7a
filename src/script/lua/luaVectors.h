#pragma once
#include "kernel/Value.h"
#include "script/lua/luaApi.h"

namespace script {

// Vectors, rotations, colours and rectangles are copies with members by name: v.x = 3 changes this copy only. They add,
// subtract, scale and compare as in C++, and have length, dot, distance, angle, normalised, xy and euler where these
// make sense.
void openVectors(lua_State* L);
void pushVector(lua_State* L, const Value& value);
bool readVector(lua_State* L, int index, Value& value);
bool pushVectorType(lua_State* L, std::string_view name);  // the function that makes one: client.Vec3(1, 2, 3)

}  // namespace script
