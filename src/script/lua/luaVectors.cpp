/*
 * Holds vectors, rotations, colours and rectangles for the scripts as userdata of one layout with
 * one shared metatable. openVectors() registers that metatable and has to run before a value is
 * made. An operator or method reads its first argument as a Value, as() calls the operation with
 * the concrete C++ type, and give() pushes the result, a vector being a new userdata. pushVector()
 * and readVector() are the way in and out for the rest of the border.
 */
#include "script/lua/luaVectors.h"

#include "script/lua/luaStack.h"

namespace script {

namespace {
const char kVector = 0;  // its address marks our own values
// `kind` tells how many of the floats count and what they are called; a Vec2 uses the first two.
struct Vector {
  const void* mark;
  Kind kind;
  float values[4];
};

// The position of a name in `members` is also the position of its float in Vector::values.
struct Shape {
  Kind kind;
  std::string_view name;
  std::array<std::string_view, 4> members;
};
constexpr Shape shapes[]{
    {Kind::Vec2, "Vec2", {"x", "y"}},
    {Kind::Vec3, "Vec3", {"x", "y", "z"}},
    {Kind::Vec4, "Vec4", {"x", "y", "z", "w"}},
    {Kind::Quat, "Quat", {"x", "y", "z", "w"}},
    {Kind::Color, "Color", {"r", "g", "b", "a"}},
    {Kind::Rect, "Rect", {"x", "y", "width", "height"}},
};
// Works only while the rows of `shapes` follow the order of Kind without gaps, starting at Vec2.
const Shape& shapeOf(Kind kind) { return shapes[int(kind) - int(Kind::Vec2)]; }

// Calls with the value as its own type.
template<class F> auto as(const Value& value, F&& call) {
  // The return type is deduced once for all cases, so `call` must return the same type for each of
  // them; that is why method() declares its lambda as -> Value.
  switch (value.kind()) {
    case Kind::Vec2: return call(value.to<Vec2>());
    case Kind::Vec3: return call(value.to<Vec3>());
    case Kind::Vec4: return call(value.to<Vec4>());
    case Kind::Quat: return call(value.to<Quat>());
    case Kind::Color: return call(value.to<Color>());
    case Kind::Rect: return call(value.to<Rect>());
    default: throw CastError("a vector was expected, not a " + std::string(value.typeName()));
  }
}

Vector* vectorAt(lua_State* L, int index) {
  auto v = static_cast<Vector*>(lua_touserdata(L, index));
  // The size is compared before the mark is read, so a smaller userdata of another library is not
  // read past its end. A light userdata has length 0 and fails here too.
  return v && lua_rawlen(L, index) == sizeof(Vector) && v->mark == &kVector ? v : nullptr;
}
float number(lua_State* L, int index) { return float(luaL_checknumber(L, index)); }

int member(std::string_view name, Kind kind) {
  auto& members = shapeOf(kind).members;
  auto found = std::find(members.begin(), members.end(), name);
  // Shorter shapes are filled up with empty names, so an empty name would be found in a Vec2 at 2;
  // it is refused. "z" gives 2 for a Vec3 and -1 for a Vec2.
  return found == members.end() || name.empty() ? -1 : int(found - members.begin());
}

// Calls `operation` with the first argument as its own type; not all types have every operation.
template<auto operation> int method(lua_State* L) {
  // The choice is made per type at compile time: a type without the operation gets a body that
  // only throws, with the kind in its message.
  return give(L, as(read(L, 1), [&](auto v) -> Value {
                if constexpr (requires { operation(v, L); })
                  return operation(v, L);
                else
                  throw MissingKey("a " + std::string(kindName(kindOf<decltype(v)>())) + " can't do that");
              }));
}
template<class V> V second(lua_State* L) { return read(L, 2).to<V>(); }

// The return types written with decltype are what `requires` in method() tests. With a deduced
// type the body would be compiled for the test, and a missing member would stop the build and not
// count as "no".
constexpr auto length = [](auto v, lua_State*) -> decltype(v.length()) { return v.length(); };
constexpr auto dot = []<class V>(V v, lua_State* L) -> decltype(v.dot(v)) { return v.dot(second<V>(L)); };
constexpr auto cross = []<class V>(V v, lua_State* L) -> decltype(v.cross(v)) { return v.cross(second<V>(L)); };
constexpr auto distance = []<class V>(V v, lua_State* L) -> decltype(v.distance(v)) {
  return v.distance(second<V>(L));
};
constexpr auto angle = []<class V>(V v, lua_State* L) -> decltype(v.angle(v)) { return v.angle(second<V>(L)); };
constexpr auto normalised = [](auto v, lua_State*) -> decltype(normalise(v)) { return normalise(v); };
constexpr auto xy = [](auto v, lua_State*) -> decltype(v.xy()) { return v.xy(); };
constexpr auto euler = [](auto v, lua_State*) -> decltype(v.euler()) { return v.euler(); };
constexpr auto inverse = [](auto v, lua_State*) -> decltype(v.inverse()) { return v.inverse(); };
constexpr auto plus = []<class V>(V v, lua_State* L) -> decltype(v + v) { return v + second<V>(L); };
constexpr auto minus = []<class V>(V v, lua_State* L) -> decltype(v - v) { return v - second<V>(L); };
constexpr auto negated = [](auto v, lua_State*) -> decltype(-v) { return -v; };
constexpr auto divided = [](auto v, lua_State* L) -> decltype(v / 1.f) { return v / number(L, 2); };
constexpr auto described = [](auto v, lua_State*) { return toText(v); };
// Returns Value and takes part for every type, as it chooses among several products itself. A
// rotation times a Vec3 comes first, or the Vec3 would be read as a Quat; then scaling by a
// number; then two values of one type.
constexpr auto product = []<class V>(V v, lua_State* L) -> Value {
  if constexpr (std::is_same_v<V, Quat>)
    if (read(L, 2).kind() == Kind::Vec3) return v * second<Vec3>(L);
  if constexpr (requires { v * 1.f; })
    if (lua_isnumber(L, 2)) return v * number(L, 2);
  if constexpr (requires { v* v; })
    return v * second<V>(L);
  else
    throw CastError("these can't be multiplied");
};

int multiply(lua_State* L) {
  // For 2 * v the stack holds 2, v; the rotation makes it v, 2, so that product finds the number
  // at place 2.
  if (lua_isnumber(L, 1)) lua_rotate(L, 1, 1);  // the vector comes first
  return method<product>(L);
}

int equal(lua_State* L) {
  const Value a = read(L, 1), b = read(L, 2);
  // The kinds are compared first: values of different kinds are unequal, and b is never converted
  // to a type it doesn't have.
  lua_pushboolean(L, a.kind() == b.kind() && as(a, [&](auto v) { return v == b.to<decltype(v)>(); }));
  return 1;
}

// Members win over methods. Any other name is looked up in the table of methods, the upvalue, and
// an unknown one gives nil.
int getMember(lua_State* L) {
  Vector* v = vectorAt(L, 1);
  const int i = v && lua_type(L, 2) == LUA_TSTRING ? member(lua_tostring(L, 2), v->kind) : -1;
  if (i >= 0) return give(L, v->values[i]);
  // Leaves the key on top, where lua_rawget takes it.
  lua_settop(L, 2);
  lua_rawget(L, lua_upvalueindex(1));
  return 1;
}

// Writes into the userdata itself, so two script variables that name the same one both see the
// change. Unlike reading, an unknown name is an error.
int setMember(lua_State* L) {
  Vector* v = vectorAt(L, 1);
  const char* name = luaL_checkstring(L, 2);
  const int i = v ? member(name, v->kind) : -1;
  if (i < 0) throw MissingKey("a vector has no " + std::string(name));
  v->values[i] = number(L, 3);
  return 0;
}

int makeVector(lua_State* L) {
  const Kind kind = Kind(lua_tointeger(L, lua_upvalueindex(1)));
  // The fourth float starts at 1 for colours and rotations: Color(1, 0, 0) has a = 1, and Quat()
  // is 0, 0, 0, 1.
  float values[4]{0, 0, 0, kind == Kind::Color || kind == Kind::Quat ? 1.f : 0.f};
  // Missing arguments keep their defaults, and those after the fourth are ignored.
  for (int i = 0; i < std::min(lua_gettop(L), 4); i++) values[i] = number(L, i + 1);
  auto v = new (lua_newuserdatauv(L, sizeof(Vector), 0)) Vector{&kVector, kind, {}};
  std::copy_n(values, 4, v->values);
  luaL_setmetatable(L, "vector");
  return 1;
}
}  // namespace

void openVectors(lua_State* L) {
  const luaL_Reg events[]{
      {"__add", guarded<method<plus>>},    {"__sub", guarded<method<minus>>},          {"__mul", guarded<multiply>},
      {"__div", guarded<method<divided>>}, {"__unm", guarded<method<negated>>},        {"__eq", guarded<equal>},
      {"__newindex", guarded<setMember>},  {"__tostring", guarded<method<described>>}, {nullptr, nullptr}};
  const luaL_Reg methods[]{{"length", guarded<method<length>>},   {"dot", guarded<method<dot>>},
                           {"cross", guarded<method<cross>>},     {"distance", guarded<method<distance>>},
                           {"angle", guarded<method<angle>>},     {"normalised", guarded<method<normalised>>},
                           {"xy", guarded<method<xy>>},           {"euler", guarded<method<euler>>},
                           {"inverse", guarded<method<inverse>>}, {nullptr, nullptr}};
  luaL_newmetatable(L, "vector");
  luaL_setfuncs(L, events, 0);
  lua_newtable(L);
  luaL_setfuncs(L, methods, 0);
  // Takes the table of methods off the stack and binds it to getMember as its upvalue; the
  // metatable is then on top again, below the closure.
  lua_pushcclosure(L, guarded<getMember>, 1);
  lua_setfield(L, -2, "__index");
  lua_pop(L, 1);
}

void pushVector(lua_State* L, const Value& value) {
  auto v = new (lua_newuserdatauv(L, sizeof(Vector), 0)) Vector{&kVector, value.kind(), {}};
  // Copies the bytes, so each type must consist of at most four floats in the order that `shapes`
  // names them.
  as(value, [&](auto own) { std::memcpy(v->values, &own, sizeof own); });
  luaL_setmetatable(L, "vector");
}

// On false `value` is left as it was, and read() goes on to pin the userdata.
bool readVector(lua_State* L, int index, Value& value) {
  const Vector* v = vectorAt(L, index);
  if (!v) return false;
  auto& [a, b, c, d] = v->values;
  switch (v->kind) {
    case Kind::Vec2: value = Vec2(a, b); break;
    case Kind::Vec3: value = Vec3(a, b, c); break;
    case Kind::Vec4: value = Vec4(a, b, c, d); break;
    case Kind::Quat: value = Quat(a, b, c, d); break;
    case Kind::Color: value = Color(a, b, c, d); break;
    default: value = Rect(a, b, c, d);
  }
  return true;
}

// An unknown name pushes nothing. A known one pushes makeVector with the kind as its upvalue, so
// one function serves every shape.
bool pushVectorType(lua_State* L, std::string_view name) {
  for (const Shape& shape : shapes)
    if (shape.name == name) {
      lua_pushinteger(L, int(shape.kind));
      lua_pushcclosure(L, guarded<makeVector>, 1);
      return true;
    }
  return false;
}

}  // namespace script
