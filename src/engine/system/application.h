#pragma once
#include <map>
#include <string>
#include <vector>

#include "kernel/Callback.h"

namespace eng {

// What the network of the device reaches. The names are those that error reports carry.
ENUM(Reachability, uint8_t, NotReachable, ReachableViaCarrierDataNetwork, ReachableViaLocalAreaNetwork);

// The program as its platform sees it. Main thread, except where said.
class Application {
 public:
  Application();

  // Notices of the platform. They may come from any thread and reach components and listeners with the next frame.
  void pause(bool on);
  void focus(bool on);
  void memoryLow();
  CallbackList<bool> onPause, onFocus;
  CallbackList<> onMemoryLow;

  Reachability reachability;
  std::map<std::string, Value> quality;  // settings of the picture, kept for whoever reads them
  std::vector<std::string> openedUrls;

  // "model", "name", "type" (Unknown, Handheld, Console or Desktop), "os", "uniqueId", "memory" and "graphicsMemory" in
  // MB, "graphicsType", "packageName", "launchAddress", "commandLine", and whatever the start options state as
  // device.NAME. Any thread.
  std::string device(const std::string& fact, const std::string& otherwise = "") const;

 private:
  void greetDriver();
  std::map<std::string, std::string> device_;
  bool greeted_ = false;
};
Application& application();

bool isPhone();  // android or ios
inline Reachability reachability() { return application().reachability; }
inline std::string deviceFact(const std::string& fact, const std::string& otherwise = "") {
  return application().device(fact, otherwise);
}
// With the system's browser. It is only noted down in tests and where there is no desktop.
void openUrl(const std::string& url);
const std::vector<std::string>& qualityLevels();  // the first is "Fastest"

// Nothing is to be done for these here: memory is freed at once, and no screen goes dark.
inline void freeUnused() {}
inline void neverSleep() {}

}  // namespace eng
