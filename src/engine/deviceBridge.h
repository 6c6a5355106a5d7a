#pragma once
#include <string>
#include <vector>

namespace eng {

// The far side of the application on a phone: its activity, with the SDK of the platform. No such side exists here.
// Calls are noted down, and its values are start options.
class DeviceBridge {
 public:
  struct Call {
    std::string method, text;
  };
  void call(const std::string& method, const std::string& text) { calls.push_back({method, text}); }
  std::string value(const std::string& name) const;  // the option device.NAME

  std::vector<Call> calls;
};
DeviceBridge& deviceBridge();

}  // namespace eng
