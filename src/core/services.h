#pragma once
#include <functional>
#include <string>

namespace core {

// What the core asks of the network, which is built on top of it.
struct Services {
  // Sends a report with its number to the error-report service, for the player who is logged in.
  std::function<void(int32_t code, const std::string& message)> reportError = [](auto, auto&) {};
};
Services& services();

}  // namespace core
