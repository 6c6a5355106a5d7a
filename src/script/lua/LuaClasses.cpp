/*
 * Shows C++ objects and enumerations to scripts as userdata. An object becomes a Thing, whose
 * metatable classOf builds once for each type; things_ finds it again by address, so pushKnown can
 * give the same value instead of a new one. Reading a member goes through getMember to a table of
 * names already resolved; readMember fills that table with what pushMember finds. Writing goes
 * through setMember, which searches the type and its bases each time. In the other direction, read
 * turns a stack value back into a Value.
 */
#include "script/lua/LuaClasses.h"

#include "engine/Node.h"
#include "kernel/Date.h"
#include "kernel/List.h"
#include "script/lua/luaDates.h"
#include "script/lua/luaThings.h"

namespace script {

LuaClasses::LuaClasses(lua_State* L) {
  auto weakValues = [&] {
    lua_newtable(L);
    lua_createtable(L, 0, 1);
    lua_pushliteral(L, "v");
    lua_setfield(L, -2, "__mode");
    lua_setmetatable(L, -2);
    return luaL_ref(L, LUA_REGISTRYINDEX);
  };
  things_ = weakValues();

  const luaL_Reg choice[]{{"__index", guarded<getChoice>}, {"__tostring", guarded<describeObject>}, {nullptr, nullptr}};
  lua_newtable(L);
  luaL_setfuncs(L, choice, 0);
  choiceTable_ = luaL_ref(L, LUA_REGISTRYINDEX);

  pushScope(L, "");
  lua_setglobal(L, "client");
  lua_pushcfunction(L, guarded<replace>);
  lua_setglobal(L, "replace");
}

LuaClasses::~LuaClasses() = default;

void LuaClasses::restoreMethods() {
  // The methods let go of their substitutes before clear drops the references to them.
  for (auto& [method, scripts] : replacements_) method->replaceBy(nullptr);
  replacements_.clear();
}

// --- Objects

bool LuaClasses::pushKnown(lua_State* L, const Object* object) {
  lua_rawgeti(L, LUA_REGISTRYINDEX, things_);
  // An address can be used again after its object has ended, so the Thing must still lead to this
  // very object.
  const bool known =
      lua_rawgetp(L, -1, object) == LUA_TUSERDATA && static_cast<Thing*>(lua_touserdata(L, -1))->object() == object;
  if (!known) {
    lua_pop(L, 2);
    return false;
  }
  // Scripts hold a callable as a function, not as its Thing; pushNew stored that function as the
  // user value.
  if (static_cast<Thing*>(lua_touserdata(L, -1))->function) {
    lua_getiuservalue(L, -1, 1);
    lua_remove(L, -2);
  }
  lua_remove(L, -2);
  return true;
}

void LuaClasses::pushNew(lua_State* L, Object* object) {
  Class& c = classOf(L, object->type());
  // Decides whether the userdata gets a user value: one slot for a callable, none for others.
  const bool function = dynamic_cast<Callable*>(object);
  auto thing = new (lua_newuserdatauv(L, sizeof(Thing), function)) Thing{&kThing, &c, nullptr, {}, function};
  if (c.watched)
    thing->watched = AnyHandle(object);
  else
    thing->kept = object;
  // The metatable comes after the Thing is filled in, so its __gc can't meet a half-made one.
  lua_rawgeti(L, LUA_REGISTRYINDEX, c.metatable);
  lua_setmetatable(L, -2);
  lua_rawgeti(L, LUA_REGISTRYINDEX, things_);
  lua_pushvalue(L, -2);
  lua_rawsetp(L, -2, object);
  lua_pop(L, 1);
  if (!function) return;
  // Wraps the Thing in a function that has it as upvalue 1. The Thing holds the function in turn;
  // this ring is within Lua, whose collector can free it. Only the function stays on the stack.
  lua_pushvalue(L, -1);
  lua_pushcclosure(L, guarded<callObject>, 1);
  lua_pushvalue(L, -1);
  lua_setiuservalue(L, -3, 1);
  lua_remove(L, -2);
}

LuaClasses::Thing* LuaClasses::thingAt(lua_State* L, int index) {
  auto thing = static_cast<Thing*>(lua_touserdata(L, index));
  // The size is compared before the mark is read: a light pointer has length 0 and is turned down
  // without being followed.
  return thing && lua_rawlen(L, index) == sizeof(Thing) && thing->mark == &kThing ? thing : nullptr;
}

Object& LuaClasses::objectAt(lua_State* L, int index) {
  Thing* thing = thingAt(L, index);
  if (!thing) throw CastError(std::string("an object was expected, not a ") + luaL_typename(L, index));
  if (Object* object = thing->object()) return *object;
  throw NullReference("this " + std::string(thing->type->type.name) + " has ended");
}

std::vector<Object*> LuaClasses::heldOnlyByScripts(lua_State* L) const {
  std::vector<Object*> objects;
  const Level level(L);
  lua_rawgeti(L, LUA_REGISTRYINDEX, things_);
  // With one owner left, that owner is the Thing itself. Watched objects have no kept reference
  // and are passed over, as are functions. The result holds plain pointers, which own nothing.
  for (lua_pushnil(L); lua_next(L, -2); lua_pop(L, 1))
    if (Thing* thing = thingAt(L, -1); thing && thing->kept && thing->kept->ownerCount() == 1 && !thing->function)
      if (!thing->kept->gone()) objects.push_back(thing->kept.get());
  return objects;
}

bool LuaClasses::read(lua_State* L, int index, Value& value) {
  // A callable arrives as the function made in pushNew; its object is in the upvalue.
  if (lua_tocfunction(L, index) == guarded<callObject>) {
    lua_getupvalue(L, index, 1);
    value = &objectAt(L, -1);
    lua_pop(L, 1);
    return true;
  }
  if (Thing* thing = thingAt(L, index)) {
    value = thing->object();
    return true;
  }
  auto choice = static_cast<Choice*>(lua_touserdata(L, index));
  if (!choice || lua_rawlen(L, index) != sizeof(Choice) || choice->mark != &kChoice) return false;
  value = Value(*choice->type, choice->value);
  return true;
}

// Things of these types only watch their object: a script that still holds a node doesn't keep it
// alive, and finds it ended later.
bool belongsToEngine(const Type& type) {
  return type.is(eng::Node::classType()) || type.is(eng::Component::classType());
}

LuaClasses::Class& LuaClasses::classOf(lua_State* L, const Type& type) {
  std::unique_ptr<Class>& c = classes_[&type];
  if (c) return *c;
  c.reset(new Class{type, belongsToEngine(type)});
  const bool list = type.is(AnyList::classType()), map = type.is(AnyMap::classType());
  const luaL_Reg common[]{{"__tostring", guarded<describeObject>}, {"__gc", dropObject}, {nullptr, nullptr}};
  const luaL_Reg items[]{{"__len", guarded<countItems>}, {"__pairs", guarded<walkItems>}, {nullptr, nullptr}};
  lua_newtable(L);
  luaL_setfuncs(L, common, 0);
  if (list || map) luaL_setfuncs(L, items, 0);
  if (&type == &typeOf<DateObject>() || &type == &typeOf<DurationObject>()) addDateOperators(L);
  // The boolean under isNone is a mark, not an answer: readMember recognises the name by the type
  // of the entry.
  lua_newtable(L);  // members that were asked for
  lua_pushboolean(L, false);
  lua_setfield(L, -2, "isNone");
  auto accessor = [&](lua_CFunction function, const char* event) {
    // Each accessor gets the table of members as upvalue 1 and the Class as upvalue 2; getMember
    // and readMember rely on this order.
    lua_pushvalue(L, -1);
    lua_pushlightuserdata(L, c.get());
    lua_pushcclosure(L, function, 2);
    lua_setfield(L, -3, event);
  };
  accessor(list || map ? guarded<getItem> : getMember, "__index");
  accessor(list || map ? guarded<setItem> : guarded<setMember>, "__newindex");
  lua_pop(L, 1);
  // getmetatable then gives scripts false instead of this table.
  lua_pushboolean(L, false);
  lua_setfield(L, -2, "__metatable");
  c->metatable = luaL_ref(L, LUA_REGISTRYINDEX);
  return *c;
}

// What a name means on the objects of a class: a function, a Member, or none.
void LuaClasses::pushMember(lua_State* L, Class& c, std::string_view name) {
  std::vector<const Method*> methods;
  Member member;
  // From the class itself up to its bases, so the nearest declaration wins. Getter and setter are
  // searched separately: a class that declares only the getter still gets the setter of its base.
  for (const Type* t = &c.type; t; t = t->base()) {
    if (!member.field && !member.get && !member.set)
      for (const Field& f : t->fields)
        if (f.name == name) member.field = &f;
    for (const Method* m : t->methodsNamed(name)) {
      if (m->name != name) continue;
      if (m->form == MethodForm::Getter && !member.get) member.get = m;
      if (m->form == MethodForm::Setter && !member.set) member.set = m;
      // One with the same parameters in a base class is the same method.
      auto same = [&](const Method* other) { return other->parameters.data() == m->parameters.data(); };
      if (m->form == MethodForm::Call && std::none_of(methods.begin(), methods.end(), same)) methods.push_back(m);
    }
  }
  // Methods go before a field or property of the same name.
  if (!methods.empty()) return pushCalls(L, std::move(methods), Method::Way::Usual);
  const bool found = member.field || member.get || member.set;
  // A null pointer records that the name is unknown, which spares the search next time. The table
  // keeps the address of the Member, so c.members must not move its elements when it grows.
  lua_pushlightuserdata(L, found ? &c.members.emplace_back(member) : nullptr);
}

// Methods are found without a detour: nothing here can throw.
int LuaClasses::getMember(lua_State* L) {
  lua_pushvalue(L, 2);
  return lua_rawget(L, lua_upvalueindex(1)) == LUA_TFUNCTION ? 1 : guarded<readMember>(L);
}

int LuaClasses::readMember(lua_State* L) {
  const int members = lua_upvalueindex(1);
  // Drops what getMember has pushed on top of the two arguments.
  lua_settop(L, 2);
  lua_pushvalue(L, 2);
  const int kind = lua_rawget(L, members);
  Thing* thing = thingAt(L, 1);
  // Called for its exception: objectAt throws for a value that isn't a Thing.
  if (!thing) objectAt(L, 1);
  // Answered before objectAt is asked, since that throws for an object that has ended.
  if (kind == LUA_TBOOLEAN) return give(L, !thing->object());  // isNone
  if (kind == LUA_TNIL) {
    if (lua_type(L, 2) != LUA_TSTRING) return 1;
    core->classes->pushMember(L, *static_cast<Class*>(lua_touserdata(L, lua_upvalueindex(2))), lua_tostring(L, 2));
    // Stores a copy under the name and leaves the result on top. A function is returned as it is,
    // and later reads get it straight from getMember.
    lua_pushvalue(L, 2);
    lua_pushvalue(L, -2);
    lua_rawset(L, members);
    if (lua_isfunction(L, -1)) return 1;
  }
  auto member = static_cast<Member*>(lua_touserdata(L, -1));
  if (!member) return give(L, {});
  Object& object = objectAt(L, 1);
  if (member->field) return give(L, member->field->get(object));
  if (!member->get) throw MissingKey(member->set->fullName() + " can't be read");
  Value result;
  member->get->run(Method::Way::Usual, &object, Arguments({}), result);
  return give(L, result);
}

// Unsigned numbers keep their bits.
static Value fitting(const Field& field, Value value) {
  // A script's -1 arrives in such a field as 18446744073709551615.
  if (field.kind == Kind::Uint64 && value.isInteger()) return uint64_t(value.rawInteger());
  return value;
}

int setField(lua_State* L, const Field& field, Object& object) {
  const Value value = fitting(field, script::read(L, 3));
  // C++ that called the script may still be using the old list or object, so it lasts until the
  // frame ends.
  if (field.list && !field.assign) keepForFrame(field.list->leaveStorage(field.at(object)));
  if (field.kind == Kind::Object && !field.list && !field.fetch) keepForFrame(field.read(field.at(object)).object());
  field.set(object, value);
  return 0;
}

int runSetter(lua_State* L, const Method& setter, Object* self) {
  Arguments arguments(setter.parameters);
  // The value is at 3, behind the object and the name.
  addArgument(L, 3, setter.parameters[0], arguments);
  Value result;
  setter.run(Method::Way::Usual, self, arguments, result);
  return 0;
}

int LuaClasses::setMember(lua_State* L) {
  Object& object = objectAt(L, 1);
  const std::string_view name = luaL_checkstring(L, 2);
  for (const Type* t = &object.type(); t; t = t->base()) {
    // Within one class a field goes before a setter. A property with only a getter ends in the
    // exception below.
    for (const Field& f : t->fields)
      if (f.name == name) return setField(L, f, object);
    if (const Method* setter = t->method(name, MethodForm::Setter)) return runSetter(L, *setter, &object);
  }
  throw MissingKey(std::string(object.type().name) + " has no member that can be set as " + std::string(name));
}

int LuaClasses::callObject(lua_State* L) {
  std::vector<Value> arguments;
  for (int i = 1; i <= lua_gettop(L); i++) arguments.push_back(script::read(L, i));
  // Upvalue 1 is the Thing that pushNew put there.
  return give(L, dynamic_cast<Callable&>(objectAt(L, lua_upvalueindex(1))).call(arguments));
}

int LuaClasses::describeObject(lua_State* L) {
  Value value;
  // Leaves the value none when the object has ended, so tostring still works then.
  read(L, 1, value);
  if (value.is<Date>()) return give(L, toText(value.to<Date>()));
  return give(L, value.isNone() ? "none" : toText(value));
}

int LuaClasses::dropObject(lua_State* L) {
  // Registered without guarded, so nothing here may throw. Moving the reference out leaves kept
  // empty before Lua frees the memory.
  Thing* thing = thingAt(L, 1);
  if (thing && thing->kept) keepForFrame(std::move(thing->kept));  // its destructor may call scripts
  return 0;
}

// --- Enumerations

void LuaClasses::pushEnum(lua_State* L, const EnumType& type, int64_t value) {
  int& values = enums_[&type];
  // 0 means that the type has no table yet; luaL_ref gives positive numbers for tables.
  if (!values) {
    lua_newtable(L);
    values = luaL_ref(L, LUA_REGISTRYINDEX);
  }
  lua_rawgeti(L, LUA_REGISTRYINDEX, values);
  // Each number has one userdata, made at first use and held by this table, so scripts can compare
  // enumeration values with ==. Numbers without a name get one too.
  if (lua_rawgeti(L, -1, value) == LUA_TNIL) {
    lua_pop(L, 1);
    new (lua_newuserdatauv(L, sizeof(Choice), 0)) Choice{&kChoice, &type, value};
    lua_rawgeti(L, LUA_REGISTRYINDEX, choiceTable_);
    lua_setmetatable(L, -2);
    lua_pushvalue(L, -1);
    lua_rawseti(L, -3, value);
  }
  lua_remove(L, -2);
}

void LuaClasses::pushEnumType(lua_State* L, const EnumType& type) {
  lua_newtable(L);
  for (auto& entry : type.entries()) {
    lua_pushlstring(L, entry.name.data(), entry.name.size());
    // Types marked plainNumbers give scripts bare integers, which have no name or value to ask
    // for.
    if (type.plainNumbers)
      lua_pushinteger(L, entry.value);
    else
      pushEnum(L, type, entry.value);
    lua_rawset(L, -3);
  }
}

int LuaClasses::getChoice(lua_State* L) {
  Value value;
  read(L, 1, value);
  const std::string_view key = luaL_checkstring(L, 2);
  if (key == "value") return give(L, value.rawInteger());
  // Other keys return no result, which the script sees as nil.
  return key == "name" && value.enumType() ? give(L, value.enumType()->nameOf(value.rawInteger())) : 0;
}

}  // namespace script
