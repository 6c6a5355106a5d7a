#pragma once
struct lua_State;

namespace script {

// Puts the functions of Lua's library that take a path behind the guard of the client's files (ownFolders.h), and lets
// `load` take texts only: a compiled chunk can reach any memory.
void guardFiles(lua_State* L);

}  // namespace script
