#pragma once
#include "kernel/List.h"

// How the parameters and results of methods cross to scripts and callers by name: as Values. What a Value can't hold
// doesn't compile: make it an Object with a CLASS line, or give it a Crossing (Value.h).

namespace crossing {
template<class T> inline constexpr bool isVector = false;
template<class T> inline constexpr bool isVector<std::vector<T>> = true;
template<class T> inline constexpr bool isObject = std::is_base_of_v<Object, T>;
template<class T> inline constexpr bool isInterface = false;  // a class beside Object that only objects have
template<class T> inline constexpr bool isInterface<T*> = std::is_polymorphic_v<T> && !std::is_convertible_v<T*, const Object*>;
template<class T>
inline constexpr bool isKnown = Crosses<T> || kindOf<T>() != Kind::Object || !std::is_void_v<typename ObjectIn<T>::type>;

template<class T> constexpr void mustCross() {
  static_assert(isKnown<T>, "this type can't cross to the scripts: make it an Object held by Ref, give it a Crossing, or leave the method without a hook");
}

template<class R> constexpr Kind kindOfResult() {
  if constexpr (std::is_void_v<R>) return Kind::None;
  else return kindOf<R>();
}

template<class T> Value box(const T& value) {
  if constexpr (isObject<T>) return Value(&value);
  else if constexpr (isInterface<T>) return Value(dynamic_cast<const Object*>(value));
  else if constexpr (isKnown<T>) return Value(value);
  else mustCross<T>();
}

// Would an object do where a T is wanted?
template<class T> bool fits([[maybe_unused]] const Object& object) {
  using C = typename ObjectIn<T>::type;
  if constexpr (isVector<T>)
    return dynamic_cast<const AnyList*>(&object) || dynamic_cast<const LooseTable*>(&object);
  else if constexpr (Crosses<T>)
    return dynamic_cast<const typename decltype(Crossing<T>::box(std::declval<T>()))::Target*>(&object);
  else if constexpr (!isKnown<T>)
    return false;
  else if constexpr (std::is_same_v<C, Object>)
    return true;
  else if constexpr (std::is_base_of_v<AnyList, C> || std::is_base_of_v<AnyMap, C>)
    return dynamic_cast<const C*>(&object) || dynamic_cast<const LooseTable*>(&object);
  else
    return dynamic_cast<const C*>(&object);
}
}  // namespace crossing
