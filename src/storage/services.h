#pragma once
#include <functional>
#include <optional>

namespace storage {

// What configuration and files ask of the start-up, the login and the update. Each fills in its own part when it
// starts.
struct Services {
  // ServerListManager: the text of a server's entry; none without such an entry.
  std::function<std::optional<std::string>(int32_t serverId)> serverText = [](auto) { return std::nullopt; };
};
Services& services();

}  // namespace storage
