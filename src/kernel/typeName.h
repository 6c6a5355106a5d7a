#pragma once
#include <cstddef>
#include <string_view>

// The name of a class as the compiler knows it, in the form of the registry: GameData::monster is "GameData.monster".
template<size_t N>
struct DottedName {
  char text[N + 1]{};
  size_t length = 0;
  constexpr explicit DottedName(std::string_view name) {
    const char* cpp = name.data();
    for (size_t i = 0; i < N; i++) {
      const bool separator = cpp[i] == ':';
      text[length++] = separator ? '.' : cpp[i];
      i += separator;
    }
  }
  constexpr std::string_view view() const { return {text, length}; }
};

// Cut out by position: searching a text is slow work for a compiler.
template<class T> constexpr std::string_view cppNameOf() {
  constexpr size_t before = sizeof("std::string_view cppNameOf() [T = ") - 1, after = sizeof("]");
  return {&__PRETTY_FUNCTION__[before], sizeof(__PRETTY_FUNCTION__) - before - after};
}
static_assert(cppNameOf<int>() == "int");

template<class T> inline constexpr DottedName<cppNameOf<T>().size()> fullNameOf{cppNameOf<T>()};
