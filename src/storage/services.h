#pragma once
#include <functional>
#include <optional>

#include "update/VersionCodeInfo.h"

namespace storage {

// What configuration and files ask of the start-up, the login and the update. Each fills in its own part when it
// starts.
struct Services {
  std::string ip;  // LoaderDriver: a development host that serves the files in place of this device; "" in releases

  // VersionManager: is this program version newer than the installed one?
  std::function<bool(const VersionCodeInfo& version)> compareProgramVersion = [](auto&) { return false; };

  // ServerListManager: the text of a server's entry; none without such an entry.
  std::function<std::optional<std::string>(int32_t serverId)> serverText = [](auto) { return std::nullopt; };
};
Services& services();

}  // namespace storage
