#pragma once
#include <functional>
#include <optional>
#include <string>

#include "kernel/Callback.h"
#include "kernel/List.h"

namespace eng {
class Node;
}

namespace core {

// What the core asks of services that are built on top of it. Each fills in its own part when it starts; until then the
// client has no configuration and its tables are empty.
struct Services {
  // The world.
  std::function<int32_t(int32_t position)> playerSkill = [](auto) { return 0; };  // at a position of the skill bar
  std::function<std::optional<Vec3>(Vec3 origin, Vec3 direction, float length, uint32_t layers)> rayHit =
      [](auto, auto, auto, auto) { return std::nullopt; };

  // Sends a report with its number to the error-report service, for the player who is logged in.
  std::function<void(int32_t code, const std::string& message)> reportError = [](auto, auto&) {};
};
Services& services();

}  // namespace core
