#include "engine/system/deviceBridge.h"

#include <unistd.h>

#include "engine/Engine.h"
#include "engine/system/files.h"
#include "engine/system/mail.h"

namespace eng {

DeviceBridge& deviceBridge() { return single<DeviceBridge>(); }

DeviceBridge::DeviceBridge() : values_(engine().options.device.begin(), engine().options.device.end()) {}

Value DeviceBridge::call(const std::string& method, std::vector<Value> arguments) {
  constexpr size_t kCallsKept = 256;
  if (method == "setAndroidCallbackObjectName") receiver_ = arguments.at(0).to<std::string>();
  if (calls.size() == kCallsKept) calls.pop_front();
  calls.push_back({method, std::move(arguments)});

  if (const std::string reply = value("reply." + method); !reply.empty()) {
    const size_t colon = reply.find(':');
    send(receiver_, reply.substr(0, colon), colon == reply.npos ? "" : reply.substr(colon + 1));
  }
  return hasStatic("result." + method) ? getStatic("result." + method) : Value();
}

Value DeviceBridge::getStatic(const std::string& name) const {
  if (!hasStatic(name)) throw MissingKey("the SDK has no value " + name);
  return values_.at(name);
}

std::string DeviceBridge::value(const std::string& name) const {
  return hasStatic(name) ? getStatic(name).to<std::string>() : "";
}

int64_t reservedMemory() {
  const auto pages = split(File("/proc/self/statm").read(256), " ");
  return parse<int64_t>(pages.at(1)) * sysconf(_SC_PAGESIZE);
}

}  // namespace eng
