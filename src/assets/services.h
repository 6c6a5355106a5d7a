#pragma once
#include <cstdint>
#include <functional>
#include <string>

namespace assets {

// What the pictures ask of the icon tables, which fill it in when they are there. `grey`: for what is out of reach.
struct Services {
  std::function<std::string(int32_t iconId, int32_t grey)> icon = [](auto, auto) { return "item404"; };
  std::function<std::string(int32_t iconId, int32_t grey)> iconBackground = [](auto, auto) { return ""; };
  std::function<int32_t(int32_t iconId)> iconColor = [](auto) { return 1; };
};
Services& services();

}  // namespace assets
