/*
 * Plays the phone's side from a table of values that starts as a copy of the device options.
 * call() notes the call, sends the message under "reply." plus its name, if there is one, and
 * returns the value under "result.".
 */
#include "engine/system/deviceBridge.h"

#include <unistd.h>

#include <fstream>

#include "engine/Engine.h"
#include "engine/system/mail.h"

namespace eng {

DeviceBridge& deviceBridge() { return single<DeviceBridge>(); }

DeviceBridge::DeviceBridge() : values_(engine().options.device.begin(), engine().options.device.end()) {}

Value DeviceBridge::call(const std::string& method, std::vector<Value> arguments) {
  constexpr size_t kCallsKept = 256;
  // Read before the arguments are moved into the list below.
  if (method == "setAndroidCallbackObjectName") receiver_ = arguments.at(0).to<std::string>();
  if (calls.size() == kCallsKept) calls.pop_front();
  calls.push_back({method, std::move(arguments)});

  if (const std::string reply = value("reply." + method); !reply.empty()) {
    // Only the first colon parts them: "Paid:17:x" sends Paid with the text "17:x".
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
  int64_t pages = 0, pagesInUse = 0;
  // The second number counts the pages in memory: 100 pages of 4096 bytes give 409600.
  std::ifstream("/proc/self/statm") >> pages >> pagesInUse;
  return pagesInUse * sysconf(_SC_PAGESIZE);
}

}  // namespace eng
