#include "script/lua/LuaClasses.h"

#include "engine/Node.h"
#include "kernel/Date.h"
#include "kernel/List.h"
#include "script/lua/luaDates.h"
#include "script/lua/luaVectors.h"

namespace script {

static const char kThing = 0, kChoice = 0;  // their addresses mark our own values

struct LuaClasses::Thing {
  const void* mark;
  const Class* type;
  Ref<Object> kept;
  AnyHandle watched;  // nodes and components belong to the engine
  bool function;      // its user value is the function that calls it: scripts know no other callables
  Object* object() const { return kept ? kept->gone() ? nullptr : kept.get() : watched.object(); }
};
struct LuaClasses::Choice {
  const void* mark;
  const EnumType* type;
  int64_t value;
};
struct LuaClasses::Member {
  const Field* field = nullptr;
  const Method *get = nullptr, *set = nullptr;
};
struct LuaClasses::Class {
  const Type& type;
  bool watched;
  int metatable = 0;
  std::deque<Member> members;
};
struct LuaClasses::Calls {
  std::vector<const Method*> methods;
  Method::Way way;
  const Type* known = nullptr;  // whose objects have the only method
};
struct LuaClasses::Scope {
  std::string name;
  const Type* type;
};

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
  for (auto& [method, scripts] : replacements_) method->replaceBy(nullptr);
  replacements_.clear();
}

// --- Arguments

// Does the value do for the parameter? Numbers don't tell one width from another, only whole ones from fractions.
static bool fits(lua_State* L, int index, const Parameter& p) {
  if (p.kind == Kind::Any) return true;
  switch (lua_type(L, index)) {
    case LUA_TNIL:
    case LUA_TNONE: return p.kind == Kind::Object || p.kind == Kind::Text || p.kind == Kind::Bytes;
    case LUA_TBOOLEAN: return p.kind == Kind::Bool;
    case LUA_TSTRING: return p.kind == Kind::Text || p.kind == Kind::Bytes;
    case LUA_TNUMBER:
      if (p.kind == Kind::Float || p.kind == Kind::Double) return true;
      return ((p.kind >= Kind::Int8 && p.kind <= Kind::Uint64) || p.kind == Kind::Enum) &&
             lua_tonumber(L, index) == std::floor(lua_tonumber(L, index));
  }
  const Value value = read(L, index);
  if (value.kind() != Kind::Object) return value.isNone() ? p.kind == Kind::Object : value.kind() == p.kind;
  return p.kind == Kind::Object && p.fits(*value.object());
}

// The usual numbers go straight to their place; unsigned ones keep their bits.
static void add(lua_State* L, int index, const Parameter& p, Arguments& arguments) {
  int is = 0;
  if (p.kind == Kind::Float || p.kind == Kind::Double) {
    const double x = lua_tonumberx(L, index, &is);
    if (is) return p.kind == Kind::Float ? arguments.addPlain(float(x)) : arguments.addPlain(x);
  } else if (p.kind >= Kind::Int32 && p.kind <= Kind::Uint64) {
    const int64_t i = lua_tointegerx(L, index, &is);
    if (is && p.kind >= Kind::Int64) return arguments.addPlain(i);
    if (is && i == (p.kind == Kind::Int32 ? int64_t(int32_t(i)) : int64_t(uint32_t(i))))
      return arguments.addPlain(int32_t(i));
  }
  arguments.add(read(L, index));
}

// C++ that has called the script may be in a loop over the list, or use an object in it: both last until the frame
// ends.
void LuaClasses::prepareChange(AnyList& list) {
  if (core->moved.insert(list.identity()).second) core->dropped.push_back(list.leaveStorage());
}

static void keepForFrame(const Value& old) {
  if (old.object()) core->dropped.push_back(old.object());
}

// --- Objects

bool LuaClasses::pushKnown(lua_State* L, const Object* object) {
  lua_rawgeti(L, LUA_REGISTRYINDEX, things_);
  const bool known =
      lua_rawgetp(L, -1, object) == LUA_TUSERDATA && static_cast<Thing*>(lua_touserdata(L, -1))->object() == object;
  if (!known) {
    lua_pop(L, 2);
    return false;
  }
  if (static_cast<Thing*>(lua_touserdata(L, -1))->function) {
    lua_getiuservalue(L, -1, 1);
    lua_remove(L, -2);
  }
  lua_remove(L, -2);
  return true;
}

void LuaClasses::pushNew(lua_State* L, Object* object) {
  Class& c = classOf(L, object->type());
  const bool function = dynamic_cast<Callable*>(object);
  auto thing = new (lua_newuserdatauv(L, sizeof(Thing), function)) Thing{&kThing, &c, nullptr, {}, function};
  if (c.watched)
    thing->watched = AnyHandle(object);
  else
    thing->kept = object;
  lua_rawgeti(L, LUA_REGISTRYINDEX, c.metatable);
  lua_setmetatable(L, -2);
  lua_rawgeti(L, LUA_REGISTRYINDEX, things_);
  lua_pushvalue(L, -2);
  lua_rawsetp(L, -2, object);
  lua_pop(L, 1);
  if (!function) return;
  lua_pushvalue(L, -1);
  lua_pushcclosure(L, guarded<callObject>, 1);
  lua_pushvalue(L, -1);
  lua_setiuservalue(L, -3, 1);
  lua_remove(L, -2);
}

LuaClasses::Thing* LuaClasses::thingAt(lua_State* L, int index) {
  auto thing = static_cast<Thing*>(lua_touserdata(L, index));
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
  for (lua_pushnil(L); lua_next(L, -2); lua_pop(L, 1))
    if (Thing* thing = thingAt(L, -1); thing && thing->kept && thing->kept->ownerCount() == 1 && !thing->function)
      if (!thing->kept->gone()) objects.push_back(thing->kept.get());
  return objects;
}

bool LuaClasses::read(lua_State* L, int index, Value& value) {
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

static bool belongsToEngine(const Type& type) {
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
  lua_newtable(L);  // members that were asked for
  lua_pushboolean(L, false);
  lua_setfield(L, -2, "isNone");
  auto accessor = [&](lua_CFunction function, const char* event) {
    lua_pushvalue(L, -1);
    lua_pushlightuserdata(L, c.get());
    lua_pushcclosure(L, function, 2);
    lua_setfield(L, -3, event);
  };
  accessor(list || map ? guarded<getItem> : getMember, "__index");
  accessor(list || map ? guarded<setItem> : guarded<setMember>, "__newindex");
  lua_pop(L, 1);
  lua_pushboolean(L, false);
  lua_setfield(L, -2, "__metatable");
  c->metatable = luaL_ref(L, LUA_REGISTRYINDEX);
  return *c;
}

// What a name means on the objects of a class: a function, a Member, or none.
void LuaClasses::pushMember(lua_State* L, Class& c, std::string_view name) {
  std::vector<const Method*> methods;
  Member member;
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
  if (!methods.empty()) return pushCalls(L, std::move(methods), Method::Way::Usual);
  const bool found = member.field || member.get || member.set;
  lua_pushlightuserdata(L, found ? &c.members.emplace_back(member) : nullptr);
}

// Methods are found without a detour: nothing here can throw.
int LuaClasses::getMember(lua_State* L) {
  lua_pushvalue(L, 2);
  return lua_rawget(L, lua_upvalueindex(1)) == LUA_TFUNCTION ? 1 : guarded<readMember>(L);
}

int LuaClasses::readMember(lua_State* L) {
  const int members = lua_upvalueindex(1);
  lua_settop(L, 2);
  lua_pushvalue(L, 2);
  const int kind = lua_rawget(L, members);
  Thing* thing = thingAt(L, 1);
  if (!thing) objectAt(L, 1);
  if (kind == LUA_TBOOLEAN) return give(L, !thing->object());  // isNone
  if (kind == LUA_TNIL) {
    if (lua_type(L, 2) != LUA_TSTRING) return 1;
    core->classes->pushMember(L, *static_cast<Class*>(lua_touserdata(L, lua_upvalueindex(2))), lua_tostring(L, 2));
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
  if (field.kind == Kind::Uint64 && value.isInteger()) return uint64_t(value.rawInteger());
  return value;
}

static int setField(lua_State* L, const Field& field, Object& object) {
  const Value value = fitting(field, script::read(L, 3));
  if (field.list && !field.assign) core->dropped.push_back(field.list->leaveStorage(field.at(object)));
  if (field.kind == Kind::Object && !field.list && !field.fetch) keepForFrame(field.read(field.at(object)));
  field.set(object, value);
  return 0;
}

static int runSetter(lua_State* L, const Method& setter, Object* self) {
  Arguments arguments(setter.parameters);
  add(L, 3, setter.parameters[0], arguments);
  Value result;
  setter.run(Method::Way::Usual, self, arguments, result);
  return 0;
}

int LuaClasses::setMember(lua_State* L) {
  Object& object = objectAt(L, 1);
  const std::string_view name = luaL_checkstring(L, 2);
  for (const Type* t = &object.type(); t; t = t->base()) {
    for (const Field& f : t->fields)
      if (f.name == name) return setField(L, f, object);
    if (const Method* setter = t->method(name, MethodForm::Setter)) return runSetter(L, *setter, &object);
  }
  throw MissingKey(std::string(object.type().name) + " has no member that can be set as " + std::string(name));
}

int LuaClasses::callObject(lua_State* L) {
  std::vector<Value> arguments;
  for (int i = 1; i <= lua_gettop(L); i++) arguments.push_back(script::read(L, i));
  return give(L, dynamic_cast<Callable&>(objectAt(L, lua_upvalueindex(1))).call(arguments));
}

int LuaClasses::describeObject(lua_State* L) {
  Value value;
  read(L, 1, value);
  if (value.is<Date>()) return give(L, toText(value.to<Date>()));
  return give(L, value.isNone() ? "none" : toText(value));
}

int LuaClasses::dropObject(lua_State* L) {
  Thing* thing = thingAt(L, 1);
  if (thing && thing->kept) core->dropped.push_back(std::move(thing->kept));  // its destructor may call scripts
  return 0;
}

// --- Lists and maps

// Scripts can keep the function of a loop and call it with anything.
template<class T> T& LuaClasses::objectAs(lua_State* L, int index) { return *Value(&objectAt(L, index)).to<T*>(); }

int LuaClasses::getItem(lua_State* L) {
  auto list = dynamic_cast<AnyList*>(&objectAt(L, 1));
  if (!list) {
    Value found = objectAs<AnyMap>(L, 1).at(script::read(L, 2));
    if (!found.isNone()) return give(L, found);
  } else if (lua_isinteger(L, 2)) {
    lua_Integer i = lua_tointeger(L, 2);
    return give(L, i >= 1 && size_t(i) <= list->size() ? list->at(i - 1) : Value());
  }
  return getMember(L);
}

// As with a table, nil at the end shortens the list, and a value behind the end makes it longer.
static void setInList(AnyList& list, size_t i, const Value& value) {
  const size_t size = list.size();
  if (i > size) throwIndexError(i + 1, size);
  if (i == size && value.isNone()) return;
  if (i == size || (i == size - 1 && value.isNone())) {
    LuaClasses::prepareChange(list);
    return i == size ? list.add(value) : list.removeAt(i);
  }
  keepForFrame(list.at(i));
  list.set(i, value);
}

static void setInMap(AnyMap& map, const Value& key, const Value& value) {
  keepForFrame(map.at(key));
  if (value.isNone())
    map.remove(key);
  else
    map.set(key, value);
}

int LuaClasses::setItem(lua_State* L) {
  const Value key = script::read(L, 2), value = script::read(L, 3);
  auto list = dynamic_cast<AnyList*>(&objectAt(L, 1));
  if (list && !lua_isinteger(L, 2)) return setMember(L);
  if (list)
    setInList(*list, size_t(lua_tointeger(L, 2) - 1), value);
  else
    setInMap(objectAs<AnyMap>(L, 1), key, value);
  return 0;
}

int LuaClasses::countItems(lua_State* L) {
  auto list = dynamic_cast<AnyList*>(&objectAt(L, 1));
  return give(L, list ? list->size() : objectAs<AnyMap>(L, 1).size());
}

// pairs(list) reads the living list at every step, pairs(map) the values of the keys as they were.
int LuaClasses::walkItems(lua_State* L) {
  Object& object = objectAt(L, 1);
  if (dynamic_cast<AnyList*>(&object)) {
    lua_pushcfunction(L, guarded<nextItem>);
    lua_pushvalue(L, 1);
    lua_pushinteger(L, 0);
    return 3;
  }
  push(L, make<List<Value>>(objectAs<AnyMap>(L, 1).keys()));
  lua_pushinteger(L, 0);
  lua_pushcclosure(L, guarded<nextEntry>, 2);
  lua_pushvalue(L, 1);
  return 2;
}

int LuaClasses::nextItem(lua_State* L) {
  auto& list = objectAs<AnyList>(L, 1);
  const size_t i = size_t(lua_tointeger(L, 2));
  if (i >= list.size()) return 0;
  lua_pushinteger(L, lua_Integer(i + 1));
  push(L, list.at(i));
  return 2;
}

int LuaClasses::nextEntry(lua_State* L) {
  const int keys = lua_upvalueindex(1), next = lua_upvalueindex(2);
  auto& all = objectAs<List<Value>>(L, keys);
  for (size_t i = size_t(lua_tointeger(L, next)); i < all.size(); i++) {
    const Value value = objectAs<AnyMap>(L, 1).at(all[i]);
    if (value.isNone()) continue;
    lua_pushinteger(L, lua_Integer(i + 1));
    lua_replace(L, next);
    push(L, all[i]);
    push(L, value);
    return 2;
  }
  return 0;
}

// --- Methods

void LuaClasses::pushCalls(lua_State* L, std::vector<const Method*> methods, Method::Way way) {
  lua_pushlightuserdata(L, &calls_.emplace_back(Calls{std::move(methods), way}));
  lua_pushcclosure(L, guarded<callMethod>, 1);
}

static int firstArgument(const Method& m) { return m.isStatic() ? 1 : 2; }

// Does the method take the values from `at` on? One of objects fits only behind one.
static bool takes(lua_State* L, const Method& m, Method::Given which) {
  if (!m.isStatic()) {
    const Value self = read(L, 1);
    if (!self.object() || !self.object()->type().is(m.owner())) return false;
  }
  int at = firstArgument(m);
  const int end = lua_gettop(L) + 1;
  for (const Parameter& p : m.parameters) {
    if (which == Method::Given::First && at == end) break;
    if (p.out && which == Method::Given::Inputs) continue;
    if (!fits(L, at++, p)) return false;
  }
  return true;
}

// By count, then by kind; the first declared of those that fit. Defaults only fill in when none does without.
static const Method& choose(lua_State* L, const std::vector<const Method*>& methods) {
  for (const bool withDefaults : {false, true})
    for (const Method* m : methods) {
      const Method::Given which = m->given(size_t(lua_gettop(L) - firstArgument(*m) + 1));
      if (which == Method::Given::Wrong || (which == Method::Given::First) != withDefaults) continue;
      if (takes(L, *m, which)) return *m;
    }
  throw Error("no form of " + methods[0]->fullName() + " takes these arguments");
}

int LuaClasses::callMethod(lua_State* L) {
  auto& calls = *static_cast<Calls*>(lua_touserdata(L, lua_upvalueindex(1)));
  const bool single = calls.methods.size() == 1;
  const Method& m = single ? *calls.methods[0] : choose(L, calls.methods);
  int at = firstArgument(m);
  Object* self = nullptr;
  if (at == 2) {
    Thing* thing = thingAt(L, 1);
    if (thing) self = thing->object();
    if (!self || calls.known != &thing->type->type) {
      m.check(self);
      if (single) calls.known = &thing->type->type;
    }
  }
  const int end = lua_gettop(L) + 1;
  const Method::Given which = m.given(size_t(end - at));
  if (which == Method::Given::Wrong)
    throw Error(m.fullName() + " takes " + std::to_string(m.parameters.size()) + " arguments, not " +
                std::to_string(std::max(end - at, 0)));
  Arguments arguments(m.parameters);
  for (const Parameter& p : m.parameters) {
    if (p.out && which == Method::Given::Inputs)
      arguments.add({});
    else if (at < end)
      add(L, at++, p, arguments);
  }
  Value result;
  m.run(calls.way, self, arguments, result);
  int results = m.result != Kind::None;
  if (results) push(L, result);
  for (size_t i = 0; i < arguments.count(); i++)
    if (m.parameters[i].out) results += give(L, arguments.at(i));
  return results;
}

// The scripts that run instead of one method: each for the objects of its class, which may have inherited the method.
class LuaClasses::Substitutes : public Callable {
 public:
  explicit Substitutes(const Method& method) : method_(method) {}

  void set(const Type& type, const Ref<Callable>& script) {
    if (script)
      scripts_[&type] = script;
    else
      scripts_.erase(&type);
    const bool isForAll = scripts_.size() == 1 && scripts_.contains(&method_.owner());
    method_.replaceBy(scripts_.empty() ? nullptr : isForAll ? scripts_.begin()->second.get() : this);
  }

  std::string name() const override { return method_.fullName(); }
  Value call(std::span<const Value> arguments) override { return answer(method_.result, arguments); }
  Value answer(Kind wanted, std::span<const Value> arguments, std::vector<Value>* more = nullptr) override {
    Object* self = arguments[0].object();
    for (const Type* type = &self->type(); type; type = type->base())
      if (const auto found = scripts_.find(type); found != scripts_.end())
        return Ref(found->second)->answer(wanted, arguments, more);
    return method_.call(Method::Way::Body, self, arguments.subspan(1), more);
  }

 private:
  const Method& method_;
  std::unordered_map<const Type*, Ref<Callable>> scripts_;
};

// The class in front of the method in a full name.
static const Type* classIn(std::string_view name) {
  for (size_t dot = name.rfind('.'); dot != name.npos && dot > 0; dot = name.rfind('.', dot - 1))
    if (const Type* type = Type::find(name.substr(0, dot))) return type;
  return nullptr;
}

int LuaClasses::replace(lua_State* L) {
  const std::string name = luaL_checkstring(L, 1);
  const Type* type = classIn(name);
  std::span<const Method* const> methods;
  for (const Type* t = type; t && methods.empty(); t = t->base())
    methods = Method::find(std::string(t->name) + name.substr(type->name.size()));
  if (methods.empty()) throw MissingKey("there is no method " + name);
  if (!methods[0]->replaceable) throw Error(name + " can't be replaced");
  Ref<Callable> script;
  if (!lua_isnoneornil(L, 2)) {
    script = dynamic_cast<Callable*>(script::read(L, 2).object());
    if (!script) throw CastError("only a function can replace " + name);
  }
  for (const Method* m : methods) {
    Ref<Substitutes>& substitutes = core->classes->replacements_[m];
    if (!substitutes) substitutes = make<Substitutes>(*m);
    substitutes->set(m->isStatic() ? m->owner() : *type, script);
  }
  if (methods[0]->form == MethodForm::Made) return 0;  // its body has run by then
  core->classes->pushCalls(L, {methods.begin(), methods.end()}, Method::Way::Body);
  return 1;
}

// --- Classes and namespaces by name

void LuaClasses::pushScope(lua_State* L, std::string name) {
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
  const std::string name = scope.name.empty() ? std::string(key) : scope.name + "." + std::string(key);
  if (const EnumType* type = EnumType::find(name)) {
    pushEnumType(L, *type);
    return true;
  }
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

int LuaClasses::getStatic(lua_State* L) {
  auto& scope = *static_cast<const Scope*>(lua_touserdata(L, lua_upvalueindex(1)));
  const std::string_view key = luaL_checkstring(L, 2);
  if (const auto value = staticValue(scope.type, key)) return give(L, *value);
  if (!core->classes->pushStatic(L, scope, key)) return 0;
  lua_pushvalue(L, 2);  // found without us from now on
  lua_pushvalue(L, -2);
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
  lua_remove(L, 1);
  auto makers = Method::find(std::string(scope.type->name) + ".new");
  if (makers.empty() && lua_gettop(L)) throw Error("a " + scope.name + " is made without arguments");
  if (belongsToEngine(*scope.type))
    throw Error("a " + scope.name + " is made by the engine: use eng.create and node:add");
  if (!makers.empty() && (lua_gettop(L) || !scope.type->construct)) {
    core->classes->pushCalls(L, {makers.begin(), makers.end()}, Method::Way::Usual);
    lua_insert(L, 1);
    lua_call(L, lua_gettop(L) - 1, 1);
    return 1;
  }
  return give(L, scope.type->make());
}

// --- Enumerations

void LuaClasses::pushEnum(lua_State* L, const EnumType& type, int64_t value) {
  int& values = enums_[&type];
  if (!values) {
    lua_newtable(L);
    values = luaL_ref(L, LUA_REGISTRYINDEX);
  }
  lua_rawgeti(L, LUA_REGISTRYINDEX, values);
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
  return key == "name" && value.enumType() ? give(L, value.enumType()->nameOf(value.rawInteger())) : 0;
}

}  // namespace script
