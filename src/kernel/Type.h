#pragma once
#include <array>
#include <atomic>
#include <span>
#include <vector>

#include "kernel/Value.h"

struct Field;
struct Method;
struct WireTable;
enum class MethodForm : uint8_t { Call, Static, Getter, Setter, Made, New, StaticGetter, StaticSetter };

// The run-time description of a class: what every border (wire, scripts, caches, tables, tools) reads.
struct Type {
  std::string_view name;          // the full dotted name: "GameData.monster"
  const Type& (*baseType)();      // none for Object
  Object* (*construct)();         // none for a class that can't be made without arguments
  std::span<const Field> fields;  // declared by this very class, in order
  uint32_t traits;                // what a family of classes wants to know of each, from its traitsOf<T>()
  std::atomic<const WireTable*>* wire;  // the codec's own form of the fields; made when a record first travels
  Value (*instance)();  // of a class with a static Instance() or GetInstance(); else none

  Ref<Object> make() const;  // complete, with made() called
  const Type* base() const { return baseType ? &baseType() : nullptr; }
  std::string_view shortName() const { return name.substr(name.rfind('.') + 1); }
  bool is(const Type& other) const;
  const Field* field(std::string_view name) const;  // own ones first, then the bases'
  // The methods that this very class opened to scripts and server, sorted by name; overloads in the order of the code.
  std::span<const Method* const> methods() const;
  std::span<const Method* const> methodsNamed(std::string_view anyCaseName) const;
  const Method* method(std::string_view name, MethodForm form = MethodForm::Call) const;  // the first one; none

  static const Type* find(std::string_view name);  // case-sensitive; none when unknown
  static std::span<const Type* const> all();
  static void resetStatics();  // gives every STATIC_FIELD its first value again; the engine calls it when it ends
};

// A class crosses as its full name.
template<> struct Crossing<const Type*> {
  static Value box(const Type* type);
  static const Type* unbox(const Value& name);  // an unknown name throws
};

template<class T> const Type& typeOf() { return T::classType(); }

// How to use a list member without knowing its element type.
struct ListOps {
  void (*clear)(void* list);
  void* (*add)(void* list);
  size_t (*size)(const void* list);
  void* (*at)(void* list, size_t i);
  void (*remove)(void* list, size_t i);
  void (*copy)(void* list, const void* from);
  Ref<Object> (*leaveStorage)(void* list);  // see AnyList
};

// How to use a member that crosses as something else: a callback, a date.
struct CrossingOps {
  Value (*box)(const void* from);
  void (*unbox)(void* to, const Value& value);
};

// One member of a class.
struct Field {
  int number;                // field number on the wire; 0 for members that never travel
  std::string_view name;     // as scripts know it, also where C++ needed another
  Kind kind;                 // of the value, or of the elements of a list
  bool missable;             // Text and Bytes, which may be missing; a plain std::string may not
  bool watched;              // an object held by Handle, not by Ref
  bool fixed;                // a constant of the class: for a text, its address is that of the characters
  uint32_t offset;
  void* address;             // of a static member; else none
  const ListOps* list;       // none for a single value
  const Type& (*type)();     // the class behind Kind::Object
  const EnumType& (*enumeration)();
  uint8_t width;             // bytes of an enumeration
  // The class's own setter and getter, where plain writing and reading are not enough.
  void (*assign)(const Field&, Object&, const Value&);
  Value (*fetch)(const Field&, const Object&);
  const CrossingOps* crossing;   // none for plain values and objects
  void (*reset)(void* address);  // gives a static member its first value

  void* at(const Object& object) const { return address ? address : const_cast<char*>(reinterpret_cast<const char*>(&object)) + offset; }
  // A list is read as a live ListView.
  Value get(const Object& object) const;
  void set(Object& object, const Value& value) const;  // converts between number widths; what doesn't fit throws
  Value read(const void* at) const;                    // one value or element
  void write(void* at, const Value& value) const;
  void copy(Object& to, const Object& from) const;     // lists are copied, the objects in them are shared
};

// Members and properties by name, own class first, then bases. A name that the class lacks throws MissingKey.
Value getMember(const Object& object, std::string_view name);
void setMember(Object& object, std::string_view name, const Value& value);
bool hasMember(const Object& object, std::string_view name);

template<class T> struct Element {
  using type = T;
  static constexpr const ListOps* list = nullptr;
};
template<class L> Ref<Object> leaveStorageOf(void* list) {
  struct Left : Object {
    L items;
  };
  Ref<Left> left = new Left;
  left->items = *static_cast<L*>(list);
  left->items.swap(*static_cast<L*>(list));
  return left;
}
template<class L>
inline constexpr ListOps listOps{
    [](void* l) { static_cast<L*>(l)->clear(); },
    [](void* l) -> void* { return &static_cast<L*>(l)->emplace_back(); },
    [](const void* l) { return static_cast<const L*>(l)->size(); },
    [](void* l, size_t i) -> void* { return &(*static_cast<L*>(l))[i]; },
    [](void* l, size_t i) { static_cast<L*>(l)->erase(static_cast<L*>(l)->begin() + i); },
    [](void* l, const void* from) { *static_cast<L*>(l) = *static_cast<const L*>(from); },
    &leaveStorageOf<L>};
template<class T> struct Element<std::vector<T>> {
  using type = T;
  static constexpr const ListOps* list = &listOps<std::vector<T>>;
};
// All lists of objects lie in memory alike: one set of functions serves them.
template<class T> struct Element<std::vector<Ref<T>>> {
  using type = Ref<T>;
  static constexpr const ListOps* list = &listOps<std::vector<Ref<Object>>>;
};

template<class T>
inline constexpr CrossingOps crossingOps{[](const void* from) { return Value(*static_cast<const T*>(from)); },
                                         [](void* to, const Value& value) { *static_cast<T*>(to) = value.to<T>(); }};

template<class T> constexpr Field describeField(int number, std::string_view name, size_t offset, void* address = nullptr) {
  using E = typename Element<T>::type;
  Field f{};
  f.number = number;
  f.name = name;
  f.kind = kindOf<E>();
  f.missable = std::is_same_v<E, Text> || std::is_same_v<E, Bytes>;
  f.offset = uint32_t(offset);
  f.address = address;
  f.list = Element<T>::list;
  if constexpr (Crosses<E>) {
    f.crossing = &crossingOps<E>;
    f.type = &Object::classType;
  } else if constexpr (kindOf<E>() == Kind::Object) {
    using C = typename ObjectIn<E>::type;
    f.watched = std::is_same_v<E, Handle<C>>;
    static_assert(std::is_same_v<E, Handle<C>> || std::is_same_v<E, Ref<C>>, "a described member refers to objects by Ref or Handle");
    f.type = &typeOf<C>;
  }
  if constexpr (kindOf<E>() == Kind::Enum) {
    f.enumeration = [] () -> const EnumType& { return enumTypeOf(E()); };
    f.width = sizeof(E);
  }
  return f;
}

constexpr Field describeConstant(std::string_view name, const char* text) {
  Field f{};
  f.name = name;
  f.kind = Kind::Text;
  f.fixed = true;
  f.address = const_cast<char*>(text);
  return f;
}

constexpr Field asConstant(Field field) {
  field.fixed = true;
  return field;
}

template<class T> void resetToEmpty(void* address) { *static_cast<T*>(address) = T{}; }
template<class T> constexpr Field describeStatic(std::string_view name, T* address, void (*reset)(void*) = &resetToEmpty<T>) {
  Field field = describeField<T>(0, name, 0, address);
  field.reset = reset;
  return field;
}

constexpr Field withSetter(Field field, void (*assign)(const Field&, Object&, const Value&)) {
  field.assign = assign;
  return field;
}

// In this form for the same reason as ENUMS_SECTION_.
#define TYPES_SECTION_ [[gnu::used]] __declspec(allocate("types"))

namespace declared {  // counts the members of a class while the compiler reads it
template<int> struct At {};
template<class> struct Exactly {};
// T, but known only where the class is described: so a header may just name the classes that its members refer to.
template<class T, class> struct Later {
  using Is = T;
};
template<class T, class When> using Late = typename Later<T, When>::Is;

struct Reader {  // a friend of every described class
  template<class T, int I> static constexpr bool has = requires { T::fieldAt(At<I>{}); };
  template<class T, int I, int... More> static constexpr bool endsAt(std::integer_sequence<int, More...>) {
    return !(has<T, I + 1 + More> || ...);
  }
  template<class T, int I = 0> static constexpr int count() {
    if constexpr (has<T, I>) return count<T, I + 1>();
    else {
      static_assert(endsAt<T, I>(std::make_integer_sequence<int, 32>{}), "a described class inside stands above CLASS");
      return I;
    }
  }
  template<class T, int... I>
  static constexpr std::array<Field, sizeof...(I)> collect(std::integer_sequence<int, I...>) {
    return {T::fieldAt(At<I>{})...};
  }
};
template<class T>
inline constexpr auto fields = Reader::collect<T>(std::make_integer_sequence<int, Reader::count<T>()>{});

template<class T> constexpr auto constructorOf() -> Object* (*)() {
  if constexpr (std::is_default_constructible_v<T>) return []() -> Object* { return new T(); };
  else return nullptr;
}
template<class T> constexpr std::string_view nameOf() {
  if constexpr (requires { T::registeredName(Exactly<T>()); }) return T::registeredName(Exactly<T>());
  else return fullNameOf<T>.view();
}
template<class T> constexpr auto instanceOf() -> Value (*)() {
  if constexpr (requires { Value(T::Instance()); }) return [] { return Value(T::Instance()); };
  else if constexpr (requires { Value(T::GetInstance()); }) return [] { return Value(T::GetInstance()); };
  else return nullptr;
}
template<class T> inline constinit std::atomic<const WireTable*> wire{nullptr};
template<class T>
inline constexpr Type type{
    nameOf<T>(), &T::Base::classType, constructorOf<T>(), {fields<T>.data(), fields<T>.size()}, T::Base::template traitsOf<T>(), &wire<T>,
    instanceOf<T>()};
// The registry's entry of a HEADER_CLASS; the linker keeps one of each.
template<class T> TYPES_SECTION_ inline constexpr const Type* entry = &type<T>;
template<class T> const Type& enteredType() { return *entry<T>; }  // a template, so that the class is complete by then
}  // namespace declared

// A class says once what it holds. In the class body, first of all (described classes inside it stand above):
//   CLASS(MarketData, Object);
//   FIELD(0, int32_t, page, 1);
// and in one source file: DESCRIBE(MarketData).
// Members are numbers, texts, vectors, enumerations, Values, dates, callbacks, objects by Ref or Handle, and vectors of
// these. A static Instance() or GetInstance(), the class's own or that of a Singleton base, is what scripts read as
// `Instance`, `instance` and `Inst` and call as `GetInstance()`.
//
// An object with a table of the scripts behind it keeps that table in a FIELD, and takes its functions by
// table->function("S_Name"). Then the two end when nobody else holds them, although they hold each other.
#define CLASS(Name, Base_)                \
 public:                                  \
  const ::Type& ownType() const override; \
  static const ::Type& classType();       \
  MEMBERS_(Name, Base_)
// The same for a class without a source file. It needs no DESCRIBE: including its header enters it into the registry.
#define HEADER_CLASS(Name, Base_)                                              \
 public:                                                                       \
  const ::Type& ownType() const override { return classType(); }               \
  static const ::Type& classType() { return ::declared::enteredType<Name>(); } \
  MEMBERS_(Name, Base_)
#define MEMBERS_(Name, Base_)              \
  using Self = Name;                       \
  using Base = Base_;                      \
  friend struct ::declared::Reader;        \
  static void fieldAt(::declared::At<-1>); \
  [[maybe_unused]] static constexpr int firstMember = __COUNTER__ + 1
// The same for a class that the registry knows by another name than C++ does.
#define CLASS_AS(original, Name, Base_)                                                                       \
 public:                                                                                                      \
  static constexpr std::string_view registeredName(::declared::Exactly<Name>) { return original; }            \
  CLASS(Name, Base_)

#define MEMBER_(...) \
  template<class When_ = void> static constexpr ::Field fieldAt(::declared::At<__COUNTER__ - firstMember>) { return __VA_ARGS__; }

// A member with its number on the wire (0: it never travels) and its first value.
#define FIELD(number, type, name, ...) FIELD_AS(#name, number, type, name, __VA_ARGS__)
// The same for a member whose name for the scripts can't be a C++ name.
#define FIELD_AS(original, number, type, name, ...)                                                           \
  MEMBER_(::describeField<::declared::Late<type, When_>>(number, original, __builtin_offsetof(Self, name)))   \
  type name{__VA_ARGS__}
// A member with a setter of its own, which also runs when templates and scripts set it by name. The class declares
// `void name(type)`; the member itself is called name_.
#define SET_FIELD(type, name, ...)                                                                            \
  MEMBER_(::withSetter(::describeField<::declared::Late<type, When_>>(0, #name, __builtin_offsetof(Self, name##_)), \
                       [](const ::Field&, Object& self, const Value& value) { static_cast<Self&>(self).name(value.to<type>()); })) \
  type name##_{__VA_ARGS__}
// The same with the usual accessors: every write is followed by a call of `reaction`.
#define PROPERTY(type, name, reaction, ...)                                                                   \
  const type& name() const { return name##_; }                                                                \
  void name(type value) {                                                                                     \
    name##_ = std::move(value);                                                                               \
    reaction();                                                                                               \
  }                                                                                                           \
  SET_FIELD(type, name, __VA_ARGS__)
// A member of the class itself, readable and writable by the scripts. It gets its first value again when the engine
// ends. State that is no STATIC_FIELD lives in an eng::single<State>(), never in a plain static variable.
#define STATIC_FIELD(type, name, ...)                                                                         \
  [[clang::no_destroy]] static inline type name{__VA_ARGS__};                                                 \
  MEMBER_(::describeStatic<::declared::Late<type, When_>>(                                                    \
      #name, &name __VA_OPT__(, [](void*) { Self::name = type{__VA_ARGS__}; })))                              \
  static_assert(true)

// A number, vector or enumerator that never changes, readable by the scripts.
#define CONSTANT(type, name, ...)                                                                             \
  static constexpr type name{__VA_ARGS__};                                                                    \
  MEMBER_(::asConstant(::describeField<type>(0, #name, 0, const_cast<type*>(&name))))                         \
  static_assert(true)
// A text that never changes, readable by the scripts.
#define TEXT_CONSTANT(name, text)                                                                             \
  MEMBER_(::describeConstant(#name, text))                                                                    \
  static constexpr const char* name = text

// Enters classes into the registry; their descriptions are constants, so no code runs for it at start-up.
#define DESCRIBE_ONE(Name)                                                                                    \
  const Type& Name::ownType() const { return ::declared::type<Name>; }                                        \
  const Type& Name::classType() { return ::declared::type<Name>; }                                            \
  ENTRY_(Name, __COUNTER__)
#define ENTRY_(Name, n) ENTRY_N_(Name, n)
#define ENTRY_N_(Name, n) TYPES_SECTION_ static constexpr const Type* typeEntry##n = &::declared::type<Name>;
#define DESCRIBE(...) FOR_EACH(DESCRIBE_ONE, __VA_ARGS__)

#define PARENS_ ()
#define EXPAND_(...) EXPAND3_(EXPAND3_(EXPAND3_(EXPAND3_(__VA_ARGS__))))
#define EXPAND3_(...) EXPAND2_(EXPAND2_(EXPAND2_(EXPAND2_(__VA_ARGS__))))
#define EXPAND2_(...) EXPAND1_(EXPAND1_(EXPAND1_(EXPAND1_(__VA_ARGS__))))
#define EXPAND1_(...) __VA_ARGS__
#define FOR_EACH(macro, ...) __VA_OPT__(EXPAND_(FOR_EACH_(macro, __VA_ARGS__)))
#define FOR_EACH_(macro, first, ...) macro(first) __VA_OPT__(FOR_EACH_AGAIN_ PARENS_(macro, __VA_ARGS__))
#define FOR_EACH_AGAIN_() FOR_EACH_
