#pragma once
#include <cstddef>
#include <string_view>

// The name of a class as the compiler knows it, in the form of the registry: GameData::monster is "GameData.monster".
template<size_t N>
struct DottedName {
  char text[N + 1]{};
  size_t length = 0;
  constexpr explicit DottedName(std::string_view cpp) {
    for (size_t i = 0; i < cpp.size(); i++) {
      bool separator = cpp.substr(i, 2) == "::";
      text[length++] = separator ? '.' : cpp[i];
      i += separator;
    }
  }
  constexpr std::string_view view() const { return {text, length}; }
};

template<class T> constexpr std::string_view cppNameOf() {
  std::string_view function = __PRETTY_FUNCTION__;
  size_t from = function.find("T = ") + 4;
  return function.substr(from, function.find_first_of(";]", from) - from);
}

template<class T> inline constexpr DottedName<cppNameOf<T>().size()> fullNameOf{cppNameOf<T>()};
