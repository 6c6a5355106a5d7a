#pragma once
#include "kernel/Callback.h"
#include "kernel/Type.h"

// A method that scripts and server may call by name, and that a script function may replace at run time.
//   void MarketManager::Buy(uint32_t listing, const std::string& password) {
//     SCRIPTED(Buy, listing, password);
struct Method {
  std::string_view name;
  const Type& (*owner)();
  MethodForm form;
  int line;  // where it stands: overloads are tried in the order of the code
  std::span<const Kind> parameters;
  void (*invoke)(const Method&, Object* self, const Value* arguments, Value& result);
  alignas(8) char target[16]{};      // the member pointer; one invoke serves all methods of one shape
  Callable* replacement = nullptr;   // what runs instead of the body; owned by the script side
  const Method* next = nullptr;

  // Calls it with boxed values, converted to the parameters' types. A wrong count or type throws.
  Value operator()(Object* self, std::span<const Value> arguments) const;
  std::string fullName() const { return std::string(owner().name) + "." + std::string(name); }

  static const Method* first;  // every method whose class is linked in
  static bool enlist(Method& method, const void* target, size_t size);
};

namespace scripted {
template<size_t N>
struct Name {
  char text[N];
  constexpr Name(const char (&t)[N]) { std::copy_n(t, N, text); }
};

template<class T> using Plain = std::remove_cvref_t<T>;
template<class... A> inline constexpr std::array<Kind, sizeof...(A)> kinds{kindOf<A>()...};

// A parameter that is a reference or pointer to plain data comes from a local of this type.
template<class F> struct Shape;
template<class R, class C, class... A>
struct Shape<R (C::*)(A...)> {
  using Result = R;
  using Class = C;
  static constexpr std::span<const Kind> parameters{kinds<A...>};
  static void invoke(const Method& m, Object* self, const Value* v, Value& result) {
    [&]<size_t... I>(std::index_sequence<I...>) {
      R (C::*f)(A...);
      std::memcpy(&f, m.target, sizeof f);
      C* object = static_cast<C*>(self);
      if constexpr (std::is_void_v<R>) (object->*f)(v[I].template to<Plain<A>>()...);
      else result = Value((object->*f)(v[I].template to<Plain<A>>()...));
    }(std::index_sequence_for<A...>{});
  }
};
template<class R, class C, class... A> struct Shape<R (C::*)(A...) const> : Shape<R (C::*)(A...)> {};
template<class R, class... A>
struct Shape<R (*)(A...)> {
  using Result = R;
  static constexpr std::span<const Kind> parameters{kinds<A...>};
  static void invoke(const Method& m, Object*, const Value* v, Value& result) {
    [&]<size_t... I>(std::index_sequence<I...>) {
      R (*f)(A...);
      std::memcpy(&f, m.target, sizeof f);
      if constexpr (std::is_void_v<R>) f(v[I].template to<Plain<A>>()...);
      else result = Value(f(v[I].template to<Plain<A>>()...));
    }(std::index_sequence_for<A...>{});
  }
};

template<auto F, class C, Name N, MethodForm Form, int Line>
struct Entry {
  using S = Shape<decltype(F)>;
  static inline constinit Method method{N.text, &C::classType, Form, Line, S::parameters, &S::invoke};
  static inline const bool listed = [] {
    auto f = F;
    return Method::enlist(method, &f, sizeof f);
  }();
};

template<class R, class... A> R replaced(const Method& m, const A&... a) {
  const Value v[sizeof...(A) + 1]{Value(a)...};
  Value result = Ref<Callable>(m.replacement)->call({v, sizeof...(A)});
  if constexpr (!std::is_void_v<R>) return result.template to<Plain<R>>();
}

// Picks the getter or setter out of a pair that shares its name.
template<class C, class R> constexpr auto getter(R (C::*f)() const) { return f; }
template<class C, class A> constexpr auto setter(void (C::*f)(A)) { return f; }
template<class T> T* mutableThis(const T* self) { return const_cast<T*>(self); }
}  // namespace scripted

#define SCRIPTED_ENTRY_(pointer, Class, name, form, ...)                                     \
  using Entry_ = ::scripted::Entry<pointer, Class, name, ::MethodForm::form, __LINE__>;           \
  if ((void)Entry_::listed, Entry_::method.replacement) [[unlikely]]                         \
  return ::scripted::replaced<typename Entry_::S::Result>(Entry_::method __VA_OPT__(, ) __VA_ARGS__)
#define THIS_CLASS_ std::remove_cvref_t<decltype(*this)>
#define THIS_ ::scripted::mutableThis(this)

// The first line of a method that scripts may call and replace, with all its parameters.
#define SCRIPTED(name, ...) SCRIPTED_ENTRY_(&THIS_CLASS_::name, THIS_CLASS_, #name, Call, THIS_ __VA_OPT__(, ) __VA_ARGS__)
// For one of several methods with the same name: SCRIPTED_OVERLOAD(void, (int32_t, bool), Show, id, force).
#define SCRIPTED_OVERLOAD(result, signature, name, ...)                                                       \
  SCRIPTED_ENTRY_(static_cast<result(THIS_CLASS_::*) signature>(&THIS_CLASS_::name), THIS_CLASS_, #name, Call, \
                  THIS_ __VA_OPT__(, ) __VA_ARGS__)
// For a static method of Class.
#define SCRIPTED_STATIC(Class, name, ...) SCRIPTED_ENTRY_(&Class::name, Class, #name, Static __VA_OPT__(, ) __VA_ARGS__)
// For the two halves of a property: int32_t X::Level() const { GETTER(Level); ... } void X::Level(int32_t v) { SETTER(Level, v); ... }
#define GETTER(name) SCRIPTED_ENTRY_(::scripted::getter(&THIS_CLASS_::name), THIS_CLASS_, #name, Getter, THIS_)
#define SETTER(name, value) SCRIPTED_ENTRY_(::scripted::setter(&THIS_CLASS_::name), THIS_CLASS_, #name, Setter, THIS_, value)
// The last line of made(): scripts get every finished object of the class. Its constructor's own work is done by then.
#define SCRIPTED_MADE()                                                                                          \
  using Entry_ = ::scripted::Entry<&THIS_CLASS_::made, THIS_CLASS_, "made", ::MethodForm::Made, __LINE__>;       \
  if ((void)Entry_::listed, Entry_::method.replacement) ::scripted::replaced<void>(Entry_::method, this)
// For one of several static methods with the same name: SCRIPTED_STATIC_OVERLOAD(Hero, void, (int32_t), Show, id).
#define SCRIPTED_STATIC_OVERLOAD(Class, result, signature, name, ...) \
  SCRIPTED_ENTRY_(static_cast<result(*) signature>(&Class::name), Class, #name, Static __VA_OPT__(, ) __VA_ARGS__)
// In a source file, outside of functions: opens a function to the scripts that they can't replace, because any thread
// calls it or because it must stay fast.
#define OPEN_STATIC(Class, name, function) OPEN_(Class, name, Static, function, __COUNTER__)
#define OPEN_METHOD(Class, name, function) OPEN_(Class, name, Call, function, __COUNTER__)
#define OPEN_GETTER(Class, name, function) OPEN_(Class, name, Getter, function, __COUNTER__)
#define OPEN_(Class, name, form, function, n) OPEN_N_(Class, name, form, function, n)
#define OPEN_N_(Class, name, form, function, n)    \
  [[maybe_unused]] static const bool open##name##n = \
      ::scripted::Entry<function, Class, #name, ::MethodForm::form, __LINE__>::listed
