#pragma once
#include <deque>
#include <map>
#include <string>

#include "kernel/Value.h"

namespace eng {

// The far side of the application on a phone: its activity, with the SDK of the platform. No such side exists here.
// Calls are noted down, and the start options play its part:
//   device.suid=7001                          a value of the SDK's configuration; "|" parts those of a list
//   device.result.getLanguage=de-DE           what a method of the activity returns
//   device.reply.pay=OrvelSdkPaySuccess:17    the message, and its text, with which it answers in the next frame
class DeviceBridge {
 public:
  struct Call {
    std::string method;
    std::vector<Value> arguments;
  };
  DeviceBridge();
  Value call(const std::string& method, std::vector<Value> arguments = {});

  bool hasStatic(const std::string& name) const { return values_.contains(name); }
  Value getStatic(const std::string& name) const;  // an unknown one throws
  void setStatic(const std::string& name, const Value& value) { values_[name] = value; }
  std::string value(const std::string& name) const;  // as text; "" for an unknown one

  std::deque<Call> calls;  // the last ones

 private:
  std::map<std::string, Value> values_;
  std::string receiver_ = "Driver";  // the node that gets the answers
};
DeviceBridge& deviceBridge();

int64_t reservedMemory();  // of this process, in bytes

}  // namespace eng
