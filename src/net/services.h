#pragma once
#include <functional>
#include <string>
#include <vector>

namespace net {

// What the network asks of the parts that stand on it. Each fills in its own when it starts.
struct Services {
  // PlatformSdkMgr
  std::function<std::vector<std::string>()> deviceInfo = [] { return std::vector<std::string>(); };
};
Services& services();

}  // namespace net
