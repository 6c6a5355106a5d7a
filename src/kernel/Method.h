#pragma once
#include "kernel/Arguments.h"
#include "kernel/Callback.h"
#include "kernel/crossing.h"
#include "kernel/keepForFrame.h"

namespace scripted {
struct Shorter {
  size_t fewest = SIZE_MAX;  // as many arguments as it needs
  void (*invoke)(size_t count, bool own, Object* self, void* const* arguments, Value& result) = nullptr;
};
}  // namespace scripted

// A method that scripts and server may call by name, and that a script function may replace at run time.
//   void MarketManager::Buy(uint32_t listing, const std::string& password) {
//     SCRIPTED(Buy, listing, password);
// A parameter that is a plain pointer or a reference always has its object: a script that passes nil, or an object that
// has ended, gets an error. Where none is a proper argument, the parameter is a Handle<T> or a Ref<T>.
// A method that answers an object returns a Ref<T> or a Found<T>: a script in its place may always answer none. What it
// answers lasts until the frame ends.
struct Method {
  enum class Way : uint8_t {
    Usual,  // object->Buy(): that of the most derived class
    Own,    // object->MarketManager::Buy()
    Body    // the same without its replacement
  };

  std::string_view name;
  const Type& (*owner)();
  MethodForm form;
  int line;  // where it stands: overloads are tried in the order of the code
  std::span<const Parameter> parameters;
  Kind result;       // None: it returns nothing
  bool replaceable;  // does it ask for a script?
  void (*invoke)(bool own, Object* self, void* const* arguments, Value& result);
  scripted::Shorter shorter = {};           // the call with fewer arguments, where the last parameters have defaults
  mutable Callable* replacement = nullptr;  // what runs instead of the body
  const Method* next = nullptr;

  // Calls it with boxed values, converted to the parameters' types. A wrong count or type throws.
  Value operator()(Object* self, std::span<const Value> arguments) const { return call(Way::Usual, self, arguments); }
  // Out parameters may be left out; what they hold in the end goes to `more`.
  Value call(Way way, Object* self, std::span<const Value> arguments, std::vector<Value>* more = nullptr) const;
  // The same with arguments of the very types of the parameters.
  void run(Way way, Object* self, const Arguments& arguments, Value& result) const {
    if (way == Way::Body && replacement) passed_ = this;
    const bool own = way != Way::Usual;
    if (arguments.count() == parameters.size()) return invoke(own, self, arguments.places(), result);
    shorter.invoke(arguments.count(), own, self, arguments.places(), result);
  }
  // Which of the parameters a call with so many arguments fills.
  enum class Given : uint8_t {
    All,
    Inputs,  // without the out parameters
    First,   // the rest have defaults
    Wrong
  };
  Given given(size_t count) const;
  // None restores the body. The caller keeps the script alive; other threads than the caller's go on with the body.
  void replaceBy(Callable* script) const;
  void check(const Object* self) const;  // throws when it is no object of the class
  bool isStatic() const { return form == MethodForm::Static || form >= MethodForm::New; }

  // "MarketManager.Buy"; the second of several methods is "MarketManager.Buy#2", the halves of a property are
  // "MarketManager.Level.get" and "MarketManager.Level.set".
  std::string fullName() const;
  static std::span<const Method* const> find(std::string_view fullName);  // without a number: all overloads

  // For the macros below.
  static bool enlist(Method& method);
  bool asksScript() const {  // false once after run() with Way::Body
    if (passed_ != this) return scriptThread_;
    passed_ = nullptr;
    return false;
  }
  Value askScript(const Object* self, std::span<const void* const> arguments, Kind wanted) const;

  static const Method* first;  // every method whose class is linked in

 private:
  static constinit thread_local const Method* passed_;
  static constinit thread_local bool scriptThread_;
};

namespace scripted {
template<class T> using Plain = std::remove_cvref_t<T>;
// What holds an argument: objects that are passed by reference are held by Ref, views of a text by the text.
template<class A> using Held =
    std::conditional_t<crossing::isObject<Plain<A>>, Ref<Plain<A>>,
                       std::conditional_t<std::is_same_v<Plain<A>, std::string_view>, std::string, Plain<A>>>;

template<class T> struct Cell {
  static Value box(const void* from) { return crossing::box(*static_cast<const T*>(from)); }
  static void make(void* to, const Value& value) { new (to) T(value.to<T>()); }
  static void makePresent(void* to, const Value& value) {
    if (value.isNone()) throwNullReference("an object was expected, not none");
    make(to, value);
  }
  static void assign(void* to, const Value& value) { *static_cast<T*>(to) = value.to<T>(); }
  static void destroy(void* at) { static_cast<T*>(at)->~T(); }
};
template<class T, bool out> constexpr Parameter describe() {
  static_assert(sizeof(T) <= Arguments::kRoom);
  Parameter p{kindOf<T>(), out, nullptr, &Cell<T>::box, &Cell<T>::make, nullptr, nullptr};
  if constexpr (kindOf<T>() == Kind::Object) p.fits = &crossing::fits<T>;
  if constexpr (std::is_pointer_v<T> && !out) p.make = &Cell<T>::makePresent;
  if constexpr (out) p.assign = &Cell<T>::assign;
  if constexpr (!std::is_trivially_destructible_v<T>) p.destroy = &Cell<T>::destroy;
  return p;
}
template<class A> inline constexpr bool isOut =
    std::is_lvalue_reference_v<A> && !std::is_const_v<std::remove_reference_t<A>> && !crossing::isObject<Plain<A>>;
template<class T, bool out> inline constexpr Parameter parameter = describe<T, out>();
template<class... A>
inline constexpr std::array<Parameter, sizeof...(A)> parameters{parameter<Held<A>, isOut<A>>...};

// The one Method behind a hook. The type of its description is its own, so it exists even where nobody calls the
// method.
template<class Description> struct Entry {
  static inline constinit Method method = Description()();
  static inline const bool listed = Method::enlist(method);
  static const Method& get() {
    static_cast<void>(listed);  // a member of a template exists only when it is named
    return method;
  }
};

// Only what a Ref owns may go to a script, which keeps it. An object on the stack or in its constructor goes on with the
// body of its method.
template<class A> bool isOwned(const A& argument) {
  if constexpr (std::is_null_pointer_v<A>) return true;
  else if constexpr (std::is_convertible_v<const A*, const Object*>) return argument.ownerCount() > 0;
  else if constexpr (std::is_convertible_v<A, const Object*>) return !argument || argument->ownerCount() > 0;
  else return true;
}
template<class... A> bool areOwned(const A&... arguments) { return (isOwned(arguments) && ...); }

template<class A> decltype(auto) argument(void* at) {
  auto& held = *static_cast<Held<A>*>(at);
  if constexpr (crossing::isObject<Plain<A>>)
    return *held;
  else if constexpr (std::is_same_v<Held<A>, Plain<A>>)
    return static_cast<A&&>(held);
  else
    return Plain<A>(held);
}

// `call(), Result{value}` keeps what the call returns. No other operator takes a call that returns nothing, too.
struct Result {
  Value& value;
};
template<class T> void operator,(T&& returned, Result result) { result.value = crossing::box(returned); }

// `Call` makes the call with as many arguments as it gets, and only takes a number that the method takes.
template<class Call, class... A> struct ShorterCall {
  template<size_t... I> static constexpr bool takes(std::index_sequence<I...>) {
    return std::is_invocable_v<Call, Object*, bool, Value&, __type_pack_element<I, A...>...>;
  }
  template<size_t count> static constexpr size_t fewest() {
    if constexpr (count > 0)
      if constexpr (takes(std::make_index_sequence<count - 1>())) return fewest<count - 1>();
    return count;
  }
  template<size_t count> static void invoke(size_t given, bool own, Object* self, void* const* arguments, Value& result) {
    if constexpr (count > fewest<sizeof...(A)>())
      if (given < count) return invoke<count - 1>(given, own, self, arguments, result);
    [&]<size_t... I>(std::index_sequence<I...>) {
      Call()(self, own, result, argument<__type_pack_element<I, A...>>(arguments[I])...);
    }(std::make_index_sequence<count>());
  }
};
template<MethodForm form, class... A, class Call> constexpr Shorter shorter(Call) {
  constexpr size_t fewest = ShorterCall<Call, A...>::template fewest<sizeof...(A)>();
  if constexpr (fewest == sizeof...(A) || (form != MethodForm::Call && form != MethodForm::Static)) return {};
  else return {fewest, &ShorterCall<Call, A...>::template invoke<sizeof...(A) - 1>};
}

// Small arguments are copied, so that the body may keep them in registers.
template<class A> [[gnu::always_inline]] inline auto passed(const Plain<A>& value) {
  if constexpr (crossing::isObject<Plain<A>>)
    return Held<A>(const_cast<Plain<A>*>(&value));
  else if constexpr (!std::is_same_v<Held<A>, Plain<A>>)
    return Held<A>(value);
  else if constexpr (!std::is_reference_v<A> && std::is_trivially_copyable_v<A> && sizeof(A) <= 16)
    return A(value);
  else
    return std::cref(value);
}
template<class T> const void* address(const T& value) { return &value; }
template<class T> const void* address(const std::reference_wrapper<const T>& value) { return &value.get(); }

template<class T> T convertAnswer(const Callable& from, const Value& value) {
  try {
    if constexpr (std::is_reference_v<T>)
      return *value.to<Found<std::remove_reference_t<T>>>();
    else
      return value.to<T>();
  } catch (const std::exception&) {
    throwWrongAnswer(from);
  }
}
template<class R> [[gnu::noinline, gnu::cold]] R answer(const Method& method, const Object* self,
                                                        std::initializer_list<const void*> arguments) {
  static_assert(!std::is_reference_v<R> || crossing::isObject<Plain<R>>, "scripted methods return by value");
  static_assert(!std::is_convertible_v<R, const Object*> || !std::is_pointer_v<R>,
                "a script may answer none: return Found<T>");
  Ref<Callable> script = method.replacement;
  Value value = method.askScript(self, {arguments.begin(), arguments.size()}, crossing::kindOfResult<R>());
  keepForFrame(value.object());
  if constexpr (std::is_reference_v<R>) {
    return convertAnswer<R>(*script, value);
  } else if constexpr (!std::is_void_v<R>) {
    auto answer = convertAnswer<Plain<R>>(*script, value);
    if constexpr (requires { keepForFrame(answer); }) keepForFrame(answer);
    return answer;
  }
}
template<class R, class... A>
[[gnu::always_inline]] inline R replaced(const Method& method, const Object* self, const A&... arguments) {
  return answer<R>(method, self, {address(arguments)...});
}

// A method known by its pointer.
template<auto F> struct Pointed;
#define POINTED_(call)                                                                                                \
  struct Pointed<F> {                                                                                                 \
    static constexpr std::span<const Parameter> parameters = scripted::parameters<A...>;                       \
    static constexpr Kind result = crossing::kindOfResult<R>();                                                       \
    static void invoke(bool, [[maybe_unused]] Object* self, [[maybe_unused]] void* const* arguments, Value& result) { \
      [&]<size_t... I>(std::index_sequence<I...>) { (void)((call(argument<A>(arguments[I])...)), Result{result}); }   \
      (std::index_sequence_for<A...>());                                                                              \
    }                                                                                                                 \
  }
template<class R, class... A, R (*F)(A...)> POINTED_(F);
template<class R, class C, class... A, R (C::*F)(A...)> POINTED_((static_cast<C*>(self)->*F));
template<class R, class C, class... A, R (C::*F)(A...) const> POINTED_((static_cast<C*>(self)->*F));
#undef POINTED_

// The same for a method of objects, which may also be a function that takes the object first.
template<auto F> struct OnObject : Pointed<F> {};
template<class R, class C, class... A, R (*F)(C&, A...)> struct OnObject<F> {
  static constexpr std::span<const Parameter> parameters = scripted::parameters<A...>;
  static constexpr Kind result = crossing::kindOfResult<R>();
  static void invoke(bool, Object* self, [[maybe_unused]] void* const* arguments, Value& result) {
    [&]<size_t... I>(std::index_sequence<I...>) {
      (void)((F(static_cast<C&>(*self), argument<A>(arguments[I])...)), Result{result});
    }(std::index_sequence_for<A...>());
  }
};
template<MethodForm form, auto F>
using Opened = std::conditional_t<form == MethodForm::Static || form >= MethodForm::New, Pointed<F>, OnObject<F>>;
}  // namespace scripted

#define EACH_(m, ...) __VA_OPT__(EACH0_(m, __VA_ARGS__))
#define EACH0_(m, a, ...) m(0, a) __VA_OPT__(, EACH1_(m, __VA_ARGS__))
#define EACH1_(m, a, ...) m(1, a) __VA_OPT__(, EACH2_(m, __VA_ARGS__))
#define EACH2_(m, a, ...) m(2, a) __VA_OPT__(, EACH3_(m, __VA_ARGS__))
#define EACH3_(m, a, ...) m(3, a) __VA_OPT__(, EACH4_(m, __VA_ARGS__))
#define EACH4_(m, a, ...) m(4, a) __VA_OPT__(, EACH5_(m, __VA_ARGS__))
#define EACH5_(m, a, ...) m(5, a) __VA_OPT__(, EACH6_(m, __VA_ARGS__))
#define EACH6_(m, a, ...) m(6, a) __VA_OPT__(, EACH7_(m, __VA_ARGS__))
#define EACH7_(m, a, ...) m(7, a) __VA_OPT__(, EACH8_(m, __VA_ARGS__))
#define EACH8_(m, a, ...) m(8, a) __VA_OPT__(, EACH9_(m, __VA_ARGS__))
#define EACH9_(m, a, ...) m(9, a) __VA_OPT__(, EACH10_(m, __VA_ARGS__))
#define EACH10_(m, a, ...) m(10, a) __VA_OPT__(, EACH11_(m, __VA_ARGS__))
#define EACH11_(m, a, ...) m(11, a) __VA_OPT__(, EACH12_(m, __VA_ARGS__))
#define EACH12_(m, a, ...) m(12, a) __VA_OPT__(, EACH13_(m, __VA_ARGS__))
#define EACH13_(m, a, ...) m(13, a) __VA_OPT__(, EACH14_(m, __VA_ARGS__))
#define EACH14_(m, a) m(14, a)
#define TYPE_(i, a) decltype(a)
#define PASS_(i, a) ::scripted::passed<decltype(a)>(a)
#define FORWARD_(i, a) static_cast<decltype(a)&&>(a)
#define ARGUMENT_(i, a) ::scripted::argument<decltype(a)>(arguments_[i])

// The method's description is a constant; while nothing replaces it, a call costs one comparison.
#define HOOK_(Class, original, form, call, anyCall, self, result, ...)                        \
  if (constexpr auto describe_ =                                                              \
          [] {                                                                                \
            return ::Method{original,                                                         \
                            &Class::classType,                                                \
                            ::MethodForm::form,                                               \
                            __LINE__,                                                         \
                            ::scripted::parameters<EACH_(TYPE_, __VA_ARGS__)>,                \
                            ::crossing::kindOfResult<result>(),                               \
                            true,                                                             \
                            call,                                                             \
                            ::scripted::shorter<::MethodForm::form __VA_OPT__(, )             \
                                                    EACH_(TYPE_, __VA_ARGS__)>(anyCall)};     \
          };                                                                                  \
      ::scripted::Entry<decltype(describe_)>::get().replacement) [[unlikely]]                 \
    if (auto& method_ = ::scripted::Entry<decltype(describe_)>::method;                       \
        method_.asksScript() && ::scripted::areOwned(self __VA_OPT__(, ) __VA_ARGS__))        \
  return ::scripted::replaced<result>(method_, self __VA_OPT__(, ) EACH_(PASS_, __VA_ARGS__))
// Runs the method for callers by name.
#define CALL_(...)                                                                                            \
  ([]([[maybe_unused]] bool own_, [[maybe_unused]] ::Object* self_, [[maybe_unused]] void* const* arguments_, \
      ::Value& result_) __attribute__((cold)) { __VA_ARGS__; })
// The same with as many arguments as come, as far as `method` takes that number.
#define SHORTER_CALL_(method, ...)                                                                            \
  ([]([[maybe_unused]] ::Object* self_, [[maybe_unused]] bool own_, ::Value& result_, auto&&... more_)        \
       __attribute__((cold))->void requires requires { method(static_cast<decltype(more_)&&>(more_)...); }    \
   { __VA_ARGS__; })
#define MORE_ static_cast<decltype(more_)&&>(more_)...
#define MEMBER_HOOK_(form, name_, ...)                                                                        \
  HOOK_(::scripted::Plain<decltype(*this)>, #name_, form,                                                     \
        CALL_(using Class_ = ::scripted::Plain<decltype(*this)>;                                              \
              auto me_ = static_cast<std::remove_reference_t<decltype(*this)>*>(self_);                       \
              own_ ? (void)((me_->Class_::name_(EACH_(ARGUMENT_, __VA_ARGS__))), ::scripted::Result{result_}) \
                   : (void)((me_->name_(EACH_(ARGUMENT_, __VA_ARGS__))), ::scripted::Result{result_})),       \
        SHORTER_CALL_(static_cast<std::remove_reference_t<decltype(*this)>*>(self_)->name_,                   \
                      using Class_ = ::scripted::Plain<decltype(*this)>;                                      \
                      auto me_ = static_cast<std::remove_reference_t<decltype(*this)>*>(self_);               \
                      own_ ? (void)((me_->Class_::name_(MORE_)), ::scripted::Result{result_})                 \
                           : (void)((me_->name_(MORE_)), ::scripted::Result{result_})),                       \
        this, decltype(this->name_(EACH_(FORWARD_, __VA_ARGS__))) __VA_OPT__(, ) __VA_ARGS__)
#define STATIC_HOOK_(form, Class, name_, ...)                                                               \
  HOOK_(Class, #name_, form,                                                                                \
        CALL_((void)((Class::name_(EACH_(ARGUMENT_, __VA_ARGS__))), ::scripted::Result{result_})),          \
        SHORTER_CALL_(Class::name_, (void)((Class::name_(MORE_)), ::scripted::Result{result_})), nullptr,   \
        decltype(Class::name_(EACH_(FORWARD_, __VA_ARGS__))) __VA_OPT__(, ) __VA_ARGS__)

// The first line of a method that scripts may call and replace, with all its parameters; overloads too.
#define SCRIPTED(name, ...) MEMBER_HOOK_(Call, name __VA_OPT__(, ) __VA_ARGS__)
// For a static method of Class.
#define SCRIPTED_STATIC(Class, name, ...) STATIC_HOOK_(Static, Class, name __VA_OPT__(, ) __VA_ARGS__)
// For a function in another file that gives Class a method. It takes the object first:
//   static void OnRankResp(const Object* player, uint32_t actionId) {
//     SCRIPTED_FOR(PlayerAvatar, OnRankResp, player, actionId);
#define SCRIPTED_FOR(Class, name_, self, ...)                                                                    \
  HOOK_(Class, #name_, Call,                                                                                     \
        CALL_((void)((name_(self_ __VA_OPT__(, ) EACH_(ARGUMENT_, __VA_ARGS__))), ::scripted::Result{result_})), \
        SHORTER_CALL_(name_, (void)((name_(self_, MORE_)), ::scripted::Result{result_})), self,                  \
        decltype(name_(self __VA_OPT__(, ) EACH_(FORWARD_, __VA_ARGS__))) __VA_OPT__(, ) __VA_ARGS__)
// For the two halves of a property:
//   int32_t X::Level() const { GETTER(Level); ... }
//   void X::Level(int32_t value) { SETTER(Level, value); ... }
#define GETTER(name) MEMBER_HOOK_(Getter, name)
#define SETTER(name, value) MEMBER_HOOK_(Setter, name, value)
// The same for a property of the class itself, which scripts read and write as Global.UIScale:
//   float Global::UIScale() { STATIC_GETTER(Global, UIScale); ... }
#define STATIC_GETTER(Class, name) STATIC_HOOK_(StaticGetter, Class, name)
#define STATIC_SETTER(Class, name, value) STATIC_HOOK_(StaticSetter, Class, name, value)
// The last line of made(): scripts get every finished object of the class.
#define SCRIPTED_MADE() MEMBER_HOOK_(Made, made)
// In a source file, outside of functions: opens a function to the scripts that they can't replace, because any thread
// calls it or because it must stay fast. For objects it is a method, or a function that takes the object first.
#define OPEN_STATIC(Class, name, ...) OPEN_(Class, #name, Static, __COUNTER__, __VA_ARGS__)
#define OPEN_METHOD(Class, name, ...) OPEN_(Class, #name, Call, __COUNTER__, __VA_ARGS__)
#define OPEN_GETTER(Class, name, ...) OPEN_(Class, #name, Getter, __COUNTER__, __VA_ARGS__)
#define OPEN_SETTER(Class, name, ...) OPEN_(Class, #name, Setter, __COUNTER__, __VA_ARGS__)
#define OPEN_STATIC_GETTER(Class, name, ...) OPEN_(Class, #name, StaticGetter, __COUNTER__, __VA_ARGS__)
#define OPEN_STATIC_SETTER(Class, name, ...) OPEN_(Class, #name, StaticSetter, __COUNTER__, __VA_ARGS__)
// Lets scripts make objects with arguments: OPEN_NEW(BagData, int32_t, const std::string&).
#define OPEN_NEW(Class, ...) OPEN_(Class, "new", New, __COUNTER__, &::make<Class, __VA_ARGS__>)
#define OPEN_(Class, original, form, n, ...) OPEN_N_(Class, original, form, n, __VA_ARGS__)
#define OPEN_N_(Class, original, form, n, ...)                                             \
  static constinit ::Method opened##n{original,                                            \
                                      &Class::classType,                                   \
                                      ::MethodForm::form,                                  \
                                      __LINE__,                                            \
                                      ::scripted::Opened<::MethodForm::form, (__VA_ARGS__)>::parameters,      \
                                      ::scripted::Opened<::MethodForm::form, (__VA_ARGS__)>::result,          \
                                      false,                                               \
                                      &::scripted::Opened<::MethodForm::form, (__VA_ARGS__)>::invoke};        \
  [[maybe_unused]] static const bool listed##n = ::Method::enlist(opened##n)
