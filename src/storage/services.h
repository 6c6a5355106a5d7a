#pragma once
#include <functional>
#include <optional>

#include "engine/Texture.h"
#include "engine/web.h"
#include "update/VersionCodeInfo.h"

namespace storage {

// What configuration and files ask of the start-up, the login and the update. Each fills in its own part when it
// starts.
struct Services {
  std::string ip;  // LoaderDriver: a development host that serves the files in place of this device; "" in releases

  // ProgressBar
  std::function<void(const std::string& text)> updateFloatText = [](auto&) {};
  std::function<void(const Ref<eng::Texture>& picture)> updateBg = [](auto&) {};
  std::function<void(int32_t rate)> updateRefreshRate = [](auto) {};

  // DownloadProgress: shows the bar for this one request; hides it.
  std::function<void(const std::string& url, const Ref<eng::WebRequest>& request)> showDownload = [](auto&, auto&) {};
  std::function<void()> closeDownload = [] {};

  // VersionManager: is this program version newer than the installed one?
  std::function<bool(const VersionCodeInfo& version)> compareProgramVersion = [](auto&) { return false; };

  // ServerListManager: the text of a server's entry; none without such an entry.
  std::function<std::optional<std::string>(int32_t serverId)> serverText = [](auto) { return std::nullopt; };
};
Services& services();

}  // namespace storage
