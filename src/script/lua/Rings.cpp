/*
 * Finds objects that only the scripts hold, and for one full collection moves what those objects
 * pin out of the registry into two weak tables. Whatever the collector leaves is pinned again at
 * its old place, and the number of surviving objects sets when the next pass is worth it. No pin
 * may be pushed between the two moves, as its place then holds an empty table.
 */
#include "script/lua/Rings.h"

#include "script/lua/LuaClasses.h"
#include "script/lua/LuaFunction.h"
#include "script/ScriptTable.h"

namespace script {
namespace {

// An object that only the scripts hold, with the places in the registry of what only it holds of them.
struct Suspect {
  // No Ref, since that would keep the object alive through the collection.
  Object* object;
  std::vector<int> places;
};

std::vector<int> placesHeldBy(const Object& object) {
  std::vector<int> places;
  for (const Type* type = &object.type(); type; type = type->base())
    for (const Field& field : type->fields) {
      const bool mayHold = field.kind == Kind::Any || (field.kind == Kind::Object && !field.watched);
      if (!mayHold || field.address || field.list || field.fetch || field.crossing) continue;
      const auto table = cast<ScriptTable>(field.read(field.at(object)).object());
      // A second owner besides the field would keep the table whatever the scripts do.
      if (!table || table->ownerCount() != 1 || !table->pin.alive()) continue;
      places.push_back(table->pin.place());
      for (const LuaFunction* function : table->functionsOfOwner()) places.push_back(function->pin.place());
    }
  return places;
}

std::vector<Suspect> findSuspects(lua_State* L) {
  std::vector<Suspect> suspects;
  for (Object* object : core->classes->heldOnlyByScripts(L))
    if (auto places = placesHeldBy(*object); !places.empty()) suspects.push_back({object, std::move(places)});
  return suspects;
}

int pushWeakTable(lua_State* L, const char* mode) {
  lua_newtable(L);
  lua_newtable(L);
  lua_pushstring(L, mode);
  lua_setfield(L, -2, "__mode");
  lua_setmetatable(L, -2);
  return lua_gettop(L);
}

// Moves a pinned value into the two tables.
void unpin(lua_State* L, int place, int held, int loose) {
  const Level level(L);
  lua_rawgeti(L, LUA_REGISTRYINDEX, core->placeOf);
  for (int table : {held, loose}) {
    lua_rawgeti(L, LUA_REGISTRYINDEX, place);
    lua_rawseti(L, table, place);
  }
  lua_rawgeti(L, LUA_REGISTRYINDEX, place);
  lua_pushnil(L);
  // Otherwise placeOf would still lead from the value to a place that no longer has it.
  lua_rawset(L, -3);
  lua_newtable(L);  // keeps the place taken, and is what a destructor finds there
  lua_rawseti(L, LUA_REGISTRYINDEX, place);
}

// False when the value was collected.
bool pinAgain(lua_State* L, int place, int loose) {
  const Level level(L);
  lua_rawgeti(L, LUA_REGISTRYINDEX, core->placeOf);
  if (lua_rawgeti(L, loose, place) == LUA_TNIL) return false;
  lua_pushvalue(L, -1);
  lua_rawseti(L, LUA_REGISTRYINDEX, place);
  lua_pushinteger(L, place);
  lua_rawset(L, -3);
  return true;
}

}  // namespace

void Rings::collectIfMany() {
  lua_State* L = core->now;
  const std::vector<Suspect> suspects = findSuspects(L);
  // After 10 survivors it takes 84 suspects to go on, after none 64.
  if (suspects.size() < survivors_ * 2 + 64) return;

  const Level level(L);
  const bool wasRunning = lua_gc(L, LUA_GCISRUNNING);
  lua_gc(L, LUA_GCSTOP);
  // In the first table an entry lives only while its key, the object's value in the scripts, is
  // reached from elsewhere; the second finds the values again without keeping them.
  const int heldByObject = pushWeakTable(L, "k"), loose = pushWeakTable(L, "v");
  for (const Suspect& suspect : suspects) {
    if (!core->classes->pushKnown(L, suspect.object)) continue;
    lua_newtable(L);
    for (int place : suspect.places) unpin(L, place, lua_gettop(L), loose);
    lua_rawset(L, heldByObject);
  }
  lua_gc(L, LUA_GCCOLLECT);
  survivors_ = 0;
  for (const Suspect& suspect : suspects) {
    bool survives = false;
    // Not ||, which would stop at the first survivor and leave the object's other places unpinned.
    for (int place : suspect.places) survives |= pinAgain(L, place, loose);
    survivors_ += survives;
  }
  if (wasRunning) lua_gc(L, LUA_GCRESTART);
}

}  // namespace script
