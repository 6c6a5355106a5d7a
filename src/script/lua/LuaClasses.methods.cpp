// The calls of scripts to methods, and the scripts that run instead of one.
#include "script/lua/luaThings.h"

namespace script {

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
void addArgument(lua_State* L, int index, const Parameter& p, Arguments& arguments) {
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
  const Value value = read(L, index);
  // A function or table may have no other owner than this value.
  if (Object* object = value.object(); object && object->ownerCount() == 1) keepForFrame(object);
  arguments.add(value);
}

// For an out parameter that the script leaves out. The other kinds can be made of none.
static Value emptyOf(Kind kind) {
  switch (kind) {
    case Kind::Vec2: return Vec2();
    case Kind::Vec3: return Vec3();
    case Kind::Vec4: return Vec4();
    case Kind::Quat: return Quat();
    case Kind::Color: return Color();
    case Kind::Rect: return Rect();
    default: return {};
  }
}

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
      arguments.add(emptyOf(p));
    else if (at < end)
      addArgument(L, at++, p, arguments);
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

}  // namespace script
