/*
 * Makes C++ vectors, rotations, colours and rectangles usable in scripts, each as a userdata with
 * a mark, its kind and four floats. The metatable "vector" gives them operators, members and
 * methods; openVectors() creates it and must come before the functions that make values.
 * VECTOR_METHOD writes one Lua function per operation: it checks the first argument, switches to
 * its C++ type and pushes what the expression yields. Members are read and written directly in the
 * userdata, without a Value in between.
 */
#include "script/luaVectors.h"

#include "script/luaStack.h"

namespace script {

namespace {
const char kVector = 0;  // its address marks our own values
// All kinds share this size, which vectorAt() relies on to recognise them; kinds with fewer
// members leave the last floats unused.
struct Vector {
  const void* mark;
  Kind kind;
  float values[4];
};

// Names stand in the order of the floats: "height" is the fourth name of a Rect, so it reads
// values[3].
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
// Subtracting Vec2 turns a kind into a row, so a new kind among these needs its row at the same
// position in `shapes`.
const Shape& shapeOf(Kind kind) { return shapes[int(kind) - int(Kind::Vec2)]; }

// Calls with the value as its own type.
template<class F> auto as(const Value& value, F&& call) {
  // Turns the kind known at run time into a type known at compile time. `call` is compiled for all
  // six types, so its body must be valid for each, or sort them out with `if constexpr`.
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
  // The tests build on each other: null for what is no userdata, then the length, and only then
  // the mark, which lies inside a block now known to be large enough.
  return v && lua_rawlen(L, index) == sizeof(Vector) && v->mark == &kVector ? v : nullptr;
}
// The empty call is made for its side effect: as() throws a CastError if the value is no vector.
Value argument(lua_State* L, int index) {
  Value value = read(L, index);
  as(value, [](auto) {});
  return value;
}
// luaL_checknumber also takes a string that reads as a number, and raises a Lua error for other
// values.
float number(lua_State* L, int index) { return float(luaL_checknumber(L, index)); }

int member(std::string_view name, Kind kind) {
  auto& members = shapeOf(kind).members;
  auto found = std::find(members.begin(), members.end(), name);
  // -1 stands for "no such member". The empty name is excluded because it would match the unused
  // names of Vec2 and Vec3.
  return found == members.end() || name.empty() ? -1 : int(found - members.begin());
}

// Methods that some of the types have.
#define VECTOR_METHOD(name, expression)                                                                      \
  int name(lua_State* L) {                                                                                   \
    return push(L, as(argument(L, 1),                                                                        \
                      [&](auto v) -> Value {                                                                 \
                        if constexpr (requires { expression; })                                              \
                          return expression;                                                                 \
                        else                                                                                 \
                          throw MissingKey(std::string(kindName(kindOf<decltype(v)>())) + " has no " #name); \
                      })),                                                                                   \
           1;                                                                                                \
  }
// The expression is compiled once per type, with `v` as the first argument. Where a type doesn't
// support it, `requires` is false and the function throws with the kind and the name of the
// method. A second operand is converted to the type of the first.
VECTOR_METHOD(length, v.length())
VECTOR_METHOD(dot, v.dot(read(L, 2).to<decltype(v)>()))
VECTOR_METHOD(cross, v.cross(read(L, 2).to<decltype(v)>()))
VECTOR_METHOD(distance, v.distance(read(L, 2).to<decltype(v)>()))
VECTOR_METHOD(angle, v.angle(read(L, 2).to<decltype(v)>()))
VECTOR_METHOD(normalised, normalise(v))
VECTOR_METHOD(xy, v.xy())
VECTOR_METHOD(euler, v.euler())
VECTOR_METHOD(inverse, v.inverse())
VECTOR_METHOD(add, v + read(L, 2).to<decltype(v)>())
VECTOR_METHOD(subtract, v - read(L, 2).to<decltype(v)>())
VECTOR_METHOD(negate, -v)
VECTOR_METHOD(divide, v / number(L, 2))
VECTOR_METHOD(describe, toText(v))
#undef VECTOR_METHOD

int multiply(lua_State* L) {
  if (lua_isnumber(L, 1)) lua_insert(L, 1 + (lua_gettop(L) > 1));  // the vector comes first
  const bool scaled = lua_isnumber(L, 2);
  return push(L, as(argument(L, 1),
                    [&](auto v) -> Value {
                      using V = decltype(v);
                      // Tested before the product of equal types, which would read the Vec3 as a
                      // Quat.
                      if constexpr (std::is_same_v<V, Quat>)
                        if (read(L, 2).kind() == Kind::Vec3) return v * read(L, 2).to<Vec3>();
                      // Scaling is compiled only for types that can be multiplied by a float; the
                      // others go on to the product of two values of their own type, or to the
                      // error.
                      if constexpr (requires { v * 1.f; })
                        if (scaled) return v * number(L, 2);
                      if constexpr (requires { v* v; })
                        return v * read(L, 2).to<V>();
                      else
                        throw CastError("these can't be multiplied");
                    })),
         1;
}

// Lua asks __eq only for two userdata that are not the same one, so a value compared with itself
// never gets here.
int equal(lua_State* L) {
  const Value a = read(L, 1), b = read(L, 2);
  // && stops at different kinds, so the conversion of b to the type of a happens only when both
  // have it.
  lua_pushboolean(L, a.kind() == b.kind() && as(a, [&](auto v) { return v == b.to<decltype(v)>(); }));
  return 1;
}

int getMember(lua_State* L) {
  Vector* v = vectorAt(L, 1);
  // The type is tested before lua_tostring, which would turn a number used as key into a string on
  // the stack.
  const int i = v && lua_type(L, 2) == LUA_TSTRING ? member(lua_tostring(L, 2), v->kind) : -1;
  if (i >= 0) return lua_pushnumber(L, v->values[i]), 1;
  lua_settop(L, 2);
  // Reached by names that are no members, such as "length"; the raw lookup gives the method, or
  // nil if there is none.
  lua_rawget(L, lua_upvalueindex(1));
  return 1;
}

int setMember(lua_State* L) {
  Vector* v = vectorAt(L, 1);
  const char* name = luaL_checkstring(L, 2);
  const int i = v ? member(name, v->kind) : -1;
  // Also met when the first argument is no vector, as `i` is -1 then.
  if (i < 0) throw MissingKey("a vector has no " + std::string(name));
  // Only the one float changes. A value that is no number raises an error before anything is
  // stored.
  v->values[i] = number(L, 3);
  return 0;
}

int makeVector(lua_State* L) {
  // The kind comes from the closure that pushVectorType() made, not from the script's arguments.
  const Kind kind = Kind(lua_tointeger(L, lua_upvalueindex(1)));
  // Vec3(5) becomes 5, 0, 0, while Color(0.5) becomes 0.5, 0, 0, 1: colours and rotations begin
  // with 1 in the fourth place.
  float values[4]{0, 0, 0, kind == Kind::Color || kind == Kind::Quat ? 1.f : 0.f};
  for (int i = 0; i < std::min(lua_gettop(L), 4); i++) values[i] = number(L, i + 1);
  auto v = new (lua_newuserdatauv(L, sizeof(Vector), 0)) Vector{&kVector, kind, {}};
  std::copy_n(values, 4, v->values);
  luaL_setmetatable(L, "vector");
  return 1;
}
}  // namespace

void openVectors(lua_State* L) {
  const luaL_Reg events[]{{"__add", guarded<add>},
                          {"__sub", guarded<subtract>},
                          {"__mul", guarded<multiply>},
                          {"__div", guarded<divide>},
                          {"__unm", guarded<negate>},
                          {"__eq", guarded<equal>},
                          {"__newindex", guarded<setMember>},
                          {"__tostring", guarded<describe>},
                          {nullptr, nullptr}};
  const luaL_Reg methods[]{{"length", guarded<length>},   {"dot", guarded<dot>},
                           {"cross", guarded<cross>},     {"distance", guarded<distance>},
                           {"angle", guarded<angle>},     {"normalised", guarded<normalised>},
                           {"xy", guarded<xy>},           {"euler", guarded<euler>},
                           {"inverse", guarded<inverse>}, {nullptr, nullptr}};
  // Stays in the registry under this name, where luaL_setmetatable finds it for each new value.
  luaL_newmetatable(L, "vector");
  luaL_setfuncs(L, events, 0);
  lua_newtable(L);
  luaL_setfuncs(L, methods, 0);
  // The closure consumes the table of methods, so -2 in the next line is the metatable.
  lua_pushcclosure(L, guarded<getMember>, 1);
  lua_setfield(L, -2, "__index");
  // Takes the metatable off, so the stack ends as high as it began.
  lua_pop(L, 1);
}

void pushVector(lua_State* L, const Value& value) {
  auto v = new (lua_newuserdatauv(L, sizeof(Vector), 0)) Vector{&kVector, value.kind(), {}};
  // `sizeof own` is the size of the concrete type, so a Vec2 fills two floats and the rest keep
  // the zero from the braces above.
  as(value, [&](auto own) { std::memcpy(v->values, &own, sizeof own); });
  luaL_setmetatable(L, "vector");
}

// Builds a typed Value from the floats, so C++ gets its own copy and later changes in the script
// don't reach it.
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
    // Rect is the one kind left: marked values come from pushVector() and makeVector(), which take
    // their kinds from the same six.
    default: value = Rect(a, b, c, d);
  }
  return true;
}

// False tells the caller that the name is no vector type and that the stack is unchanged; on true
// the function that makes the values is on top.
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
