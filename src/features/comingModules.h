#pragma once
#include <algorithm>
#include <string_view>

#include "kernel/notYet.h"

// The features whose module has no class yet. Whoever builds one takes its name out.
inline bool isComingModule(std::string_view name) {
  NOT_YET();
  static constexpr std::string_view kNames[] = {"Marry"};
  return std::ranges::find(kNames, name) != std::end(kNames);
}
