#pragma once
#include "kernel/Callback.h"
#include "kernel/Type.h"

namespace TessikEngine::Events {

// The name of an event together with the types of its arguments: registering and firing it with others does not
// compile.
template<class... A> struct Event {
  std::string_view text;
  constexpr operator std::string_view() const { return text; }
};

// A name without types: its first listener fixes them at run time. An Event never decays to one.
struct EventName {
  template<class T>
  requires(std::is_convertible_v<const T&, std::string_view> &&
           !requires(const T& t) { t.text; }) constexpr EventName(const T& text)
      : text(text) {}
  std::string_view text;
};

// In a class of event names: the constant, the text that everybody else knows it by, and the types of its arguments.
#define EVENT(name, text, ...) \
  static constexpr ::TessikEngine::Events::Event<__VA_ARGS__> name { text }
#define UNTYPED_EVENT(name, text) \
  static constexpr ::TessikEngine::Events::EventName name { text }

// Listeners take numbers and enumerations by value, everything else by constant reference.
template<class T> using Passed = std::conditional_t<std::is_arithmetic_v<T> || std::is_enum_v<T>, T, const T&>;
template<class... A> using Listener = Callback<void(Passed<A>...)>;

// A number on its way to a listener of T: whatever might be cut off does not compile.
template<class T> struct Whole {
  template<class U>
  requires(std::is_arithmetic_v<U> && sizeof(U) <= sizeof(T) &&
           std::is_floating_point_v<U> == std::is_floating_point_v<T> &&
           std::is_same_v<U, bool> == std::is_same_v<T, bool>) Whole(U number)
      : number(T(number)) {}
  operator T() const { return number; }
  T number;
};
template<class T> using Given = std::conditional_t<std::is_arithmetic_v<T>, Whole<T>, Passed<T>>;

}  // namespace TessikEngine::Events
