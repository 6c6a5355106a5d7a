#pragma once
#include "kernel/Callback.h"
#include "kernel/Type.h"

namespace TessikEngine::Events {

// What an event is called. The compiler computes the hash of a constant.
struct EventName {
  template<class T>
  requires(std::is_convertible_v<const T&, std::string_view>) constexpr EventName(const T& text) : text(text) {
    for (char c : this->text) hash_ = (hash_ ^ uint8_t(c)) * 16777619u;
  }
  bool operator==(EventName other) const { return text == other.text; }
  uint32_t hash() const { return hash_; }
  std::string_view text;

 private:
  uint32_t hash_ = 2166136261u;
};

// A name together with the types of its arguments: registering and firing it with others does not compile. The first
// listener of a mere EventName fixes its types at run time.
template<class... A> struct Event {
  constexpr explicit Event(EventName name) : name(name) {}
  EventName name;
};

// In a class of event names: the constant, the text that everybody else knows it by, and the types of its arguments.
// Scripts read the texts like any member of a class.
#define EVENT(name, text, ...)                                                \
  static constexpr ::TessikEngine::Events::Event<__VA_ARGS__> name{text};     \
  MEMBER_(::describeConstant(#name, text))
#define UNTYPED_EVENT(name, text)                                             \
  static constexpr ::TessikEngine::Events::EventName name{text};              \
  MEMBER_(::describeConstant(#name, text))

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
