// Classes and namespaces by their names: client.GameData.boss_helper.
#include "script/lua/luaThings.h"
#include "script/lua/luaVectors.h"

namespace script {

// Pushes an empty table whose metatable functions share a pointer to the new Scope. Nothing is
// filled in ahead: a name is looked up when a script first asks for it. The pointer stays in the
// state as light userdata, so an entry of scopes_ must keep its address while the scripts run.
void LuaClasses::pushScope(lua_State* L, std::string name) {
  // Looked up before the name is moved away; null stands for a mere namespace.
  const Type* type = Type::find(name);
  Scope* scope = &scopes_.emplace_back(Scope{std::move(name), type});
  const luaL_Reg functions[]{{"__index", guarded<getStatic>},
                             {"__newindex", guarded<setStatic>},
                             {"__call", guarded<makeObject>},
                             {nullptr, nullptr}};
  lua_newtable(L);
  lua_newtable(L);
  lua_pushlightuserdata(L, scope);
  luaL_setfuncs(L, functions, 1);
  lua_setmetatable(L, -2);
}

// Tries the methods of the class and its bases, then GetInstance, an enum, a scope of its own and
// last a vector type; the first that fits is pushed.
bool LuaClasses::pushStatic(lua_State* L, const Scope& scope, std::string_view key) {
  for (const Type* t = scope.type; t; t = t->base()) {
    auto methods = Method::find(std::string(t->name) + "." + std::string(key));
    if (methods.empty() || methods[0]->form == MethodForm::Made) continue;
    pushCalls(L, {methods.begin(), methods.end()}, Method::Way::Own);
    return true;
  }
  if (scope.type && scope.type->instance && key == "GetInstance") {
    lua_pushlightuserdata(L, const_cast<Type*>(scope.type));
    lua_pushcclosure(L, guarded<getInstance>, 1);
    return true;
  }
  // In client.GameData the key boss_helper gives client.GameData.boss_helper; a scope with an
  // empty name leaves the key as it is.
  const std::string name = scope.name.empty() ? std::string(key) : scope.name + "." + std::string(key);
  if (const EnumType* type = EnumType::find(name)) {
    pushEnumType(L, *type);
    return true;
  }
  // A match has to end at a dot or with the whole name: client.Game is found in client.Game.Data,
  // but not in client.GameData.
  auto inside = [&](const auto* t) {
    return t->name.starts_with(name) && (t->name.size() == name.size() || t->name[name.size()] == '.');
  };
  if (std::ranges::none_of(Type::all(), inside) && std::ranges::none_of(EnumType::all(), inside))
    return pushVectorType(L, name);
  pushScope(L, name);
  return true;
}

static const Field* staticField(const Type* type, std::string_view name) {
  const Field* field = type ? type->field(name) : nullptr;
  return field && field->address ? field : nullptr;
}
static Object& noObject() {  // static members need none, but the views of static lists hold theirs
  [[clang::no_destroy]] static const Ref<Object> nothing = make<Object>();
  return *nothing;
}

// The nearest class wins, and each half is searched for by itself, so a class may have the getter
// and its base the setter.
static const Method* staticHalf(const Type* type, std::string_view name, MethodForm form) {
  for (; type; type = type->base())
    if (const Method* half = type->method(name, form)) return half;
  return nullptr;
}

// None when the class has no static member or property of that name.
static std::optional<Value> staticValue(const Type* type, std::string_view name) {
  if (const Field* field = staticField(type, name)) return field->get(noObject());
  if (const Method* getter = staticHalf(type, name, MethodForm::StaticGetter)) return (*getter)(nullptr, {});
  if (type && type->instance && (name == "Instance" || name == "instance" || name == "Inst")) return type->instance();
  return std::nullopt;
}

int LuaClasses::getInstance(lua_State* L) {
  return give(L, static_cast<const Type*>(lua_touserdata(L, lua_upvalueindex(1)))->instance());
}

// Values are read anew at every access, while methods, enums and scopes are stored in the table
// after the first one, so __index does not run for them again.
int LuaClasses::getStatic(lua_State* L) {
  auto& scope = *static_cast<const Scope*>(lua_touserdata(L, lua_upvalueindex(1)));
  const std::string_view key = luaL_checkstring(L, 2);
  if (const auto value = staticValue(scope.type, key)) return give(L, *value);
  if (!core->classes->pushStatic(L, scope, key)) return 0;
  lua_pushvalue(L, 2);  // found without us from now on
  lua_pushvalue(L, -2);
  // Raw, as an ordinary assignment would run setStatic, which refuses names that are no static
  // field or property.
  lua_rawset(L, 1);
  return 1;
}

int LuaClasses::setStatic(lua_State* L) {
  auto& scope = *static_cast<const Scope*>(lua_touserdata(L, lua_upvalueindex(1)));
  const std::string_view key = luaL_checkstring(L, 2);
  if (const Method* setter = staticHalf(scope.type, key, MethodForm::StaticSetter))
    return runSetter(L, *setter, nullptr);
  const Field* field = staticField(scope.type, key);
  if (!field) throw MissingKey(scope.name + " has no member that can be set as " + std::string(key));
  return setField(L, *field, noObject());
}

int LuaClasses::makeObject(lua_State* L) {
  auto& scope = *static_cast<const Scope*>(lua_touserdata(L, lua_upvalueindex(1)));
  if (!scope.type) throw Error(scope.name + " is no class");
  // __call passes the called table first; without it lua_gettop counts just the script's own
  // arguments.
  lua_remove(L, 1);
  auto makers = Method::find(std::string(scope.type->name) + ".new");
  if (makers.empty() && lua_gettop(L)) throw Error("a " + scope.name + " is made without arguments");
  if (scope.type->instance) throw Error("there is one " + scope.name + ": its Instance");
  if (belongsToEngine(*scope.type))
    throw Error("a " + scope.name + " is made by the engine: use eng.create and node:add");
  // Arguments go to the makers. Without arguments a type that has construct goes on to make(), and
  // the makers serve only when it has none.
  if (!makers.empty() && (lua_gettop(L) || !scope.type->construct)) {
    core->classes->pushCalls(L, {makers.begin(), makers.end()}, Method::Way::Usual);
    // The function belongs below its arguments: with two of them the top is then 3, and lua_call
    // gets 2.
    lua_insert(L, 1);
    lua_call(L, lua_gettop(L) - 1, 1);
    return 1;
  }
  return give(L, scope.type->make());
}

}  // namespace script
