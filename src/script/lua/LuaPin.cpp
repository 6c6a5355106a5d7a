/*
 * Ties an object to one registry place during one run of the scripts; once that run is over, the
 * place is left alone.
 */
#include "script/lua/LuaPin.h"

#include "script/lua/luaStack.h"

namespace script {

uint32_t LuaPin::currentRun() { return core ? core->run : 0; }

void LuaPin::claim(const Object* owner) { core->pinned[place_].owner = owner; }

LuaPin::~LuaPin() {
  if (!alive()) return;
  Core::Pinned& mine = core->pinned[place_];
  mine.owner = nullptr;
  // A place that is already queued is not added a second time.
  if (!std::exchange(mine.queued, true)) core->letGo.push_back(place_);
}

void LuaPin::push(lua_State* L) const {
  if (!alive()) throw Error("the scripts that this belongs to have ended");
  lua_rawgeti(L, LUA_REGISTRYINDEX, place_);
}

}  // namespace script
