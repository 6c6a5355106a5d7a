/*
 * Puts wrappers in front of library functions that open, rename, remove or load files, and in
 * front of `load`. guardFiles() stores each original in a variable of this file and enters the
 * wrapper under the same name; the wrapper checks its arguments, then calls the original. The
 * libraries must be open by then, and one state takes this once: a second run would store the
 * wrappers as originals, and they would call themselves.
 */
#include "script/lua/luaFiles.h"

#include "engine/system/ownFolders.h"
#include "script/lua/luaStack.h"

namespace script {

namespace {

// The library's own functions.
lua_CFunction open, lines, input, output, remove, rename, load, loadFile;

void checkRead(lua_State* L) {
  if (lua_isstring(L, 1)) eng::readable(lua_tostring(L, 1));  // else it is an open file, or none
}
void checkWrite(lua_State* L, int argument) {
  if (lua_isstring(L, argument)) eng::writable(lua_tostring(L, argument));
}

int guardedOpen(lua_State* L) {
  // A missing mode counts as "r". Anything but plain reading is checked as writing, so "r+" is
  // too.
  const std::string_view mode = luaL_optstring(L, 2, "r");
  mode == "r" || mode == "rb" ? checkRead(L) : checkWrite(L, 1);
  return open(L);
}
int guardedLines(lua_State* L) {
  checkRead(L);
  return lines(L);
}
int guardedInput(lua_State* L) {
  checkRead(L);
  return input(L);
}
int guardedOutput(lua_State* L) {
  checkWrite(L, 1);
  return output(L);
}
int guardedRemove(lua_State* L) {
  checkWrite(L, 1);
  return remove(L);
}
int guardedRename(lua_State* L) {
  checkWrite(L, 1);
  checkWrite(L, 2);
  return rename(L);
}

// Pads with nil up to the mode and no further: load(f) grows from one argument to three, and the
// absent fourth, the environment, stays absent. A nil there would count as given.
void acceptOnlyText(lua_State* L, int modeArgument) {
  if (lua_gettop(L) < modeArgument) lua_settop(L, modeArgument);
  lua_pushliteral(L, "t");
  lua_replace(L, modeArgument);
}
int loadText(lua_State* L) {
  acceptOnlyText(L, 3);
  return load(L);
}
int loadTextFile(lua_State* L) {
  checkRead(L);
  acceptOnlyText(L, 2);
  return loadFile(L);
}

struct Guard {
  const char *library, *name;
  // A reference, so that guardFiles() fills the very variable that the wrapper calls.
  lua_CFunction& own;
  lua_CFunction guarded;
};
const Guard kGuards[] = {
    {"io", "open", open, guarded<guardedOpen>},       {"io", "lines", lines, guarded<guardedLines>},
    {"io", "input", input, guarded<guardedInput>},    {"io", "output", output, guarded<guardedOutput>},
    {"os", "remove", remove, guarded<guardedRemove>}, {"os", "rename", rename, guarded<guardedRename>},
    {"_G", "load", load, guarded<loadText>},          {"_G", "loadfile", loadFile, guarded<loadTextFile>}};

}  // namespace

void guardFiles(lua_State* L) {
  const Level level(L);
  for (const Guard& guard : kGuards) {
    lua_getglobal(L, guard.library);
    lua_getfield(L, -1, guard.name);
    guard.own = lua_tocfunction(L, -1);
    lua_pushcfunction(L, guard.guarded);
    lua_setfield(L, -3, guard.name);
  }
}

}  // namespace script
