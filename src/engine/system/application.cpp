/*
 * Tells the game about its platform: facts of the device, the reach of the network, notices of
 * pause, focus and low memory, and the way to the browser. The constructor gathers the facts from
 * the start options and the machine, and joins greetDriver() to the engine's BeforeStart step.
 * Notices are posted and not run in place; for pause and focus, components hear them before the
 * listeners do.
 */
#include "engine/system/application.h"

#include <spawn.h>
#include <sys/wait.h>

#include <thread>

#include "engine/Engine.h"
#include "engine/Stage.h"
#include "engine/system/Console.h"
#include "engine/system/files.h"
#include "engine/system/mail.h"
#include "engine/system/preferences.h"
#include "engine/system/Socket.h"
#include "engine/time.h"
#include "kernel/formats/digests.h"
#include "kernel/text.h"

namespace eng {

Application& application() { return single<Application>(); }

static std::string commandLine() {
  // Files in /proc state a size of 0, so readFile() would get nothing here and a fixed bound is
  // read. Zero bytes end the arguments: "game", "-x" becomes "game -x" after the trim.
  std::string line = File("/proc/self/cmdline").read(65536);
  std::replace(line.begin(), line.end(), '\0', ' ');
  return trim(line);
}

// Made once, kept for all later runs.
static std::string uniqueId() {
  if (!preferences().has("device.uniqueId")) preferences().setText("device.uniqueId", newGuid());
  return preferences().getText("device.uniqueId");
}

bool isPhone() {
  const std::string& platform = engine().options.platform;
  return platform == "android" || platform == "ios";
}

Application::Application() {
  const Options& options = engine().options;
  reachability = options.network == "none"      ? Reachability::NotReachable
                 : options.network == "carrier" ? Reachability::ReachableViaCarrierDataNetwork
                                                : Reachability::ReachableViaLocalAreaNetwork;
  device_ = options.device;
  // insert() leaves keys that are there already, so the start options win over these values.
  device_.insert({{"model", "PC"},
                  {"name", hostName()},
                  {"type", isPhone() ? "Handheld" : "Desktop"},
                  {"os", options.platform},
                  {"memory", "4096"},
                  {"graphicsMemory", "1024"},
                  {"graphicsType", "OpenGL"},
                  {"commandLine", commandLine()}});
  if (!device_.contains("uniqueId")) device_["uniqueId"] = uniqueId();
  engine().join(Engine::Step::BeforeStart, [this] { greetDriver(); });
}

std::string Application::device(const std::string& fact, const std::string& otherwise) const {
  auto found = device_.find(fact);
  return found == device_.end() ? otherwise : found->second;
}

// The game goes on starting when the platform's services have told its first node that they are ready. Here they always
// are.
void Application::greetDriver() {
  // While the node is absent or inactive, greeted_ stays false and the next call looks again. Once
  // sent, the message isn't repeated.
  if (greeted_) return;
  for (auto& root : stage().startScene().roots) greeted_ |= root->name == "Driver" && root->activeInTree();
  if (greeted_) send("Driver", "OrvelSdkInitSuccess", "");
}

void Application::pause(bool on) {
  // The value is copied into the message, so pause(true) and pause(false) in quick order arrive as
  // two notices, each with its own value.
  post([this, on] {
    stage().tellAll(kPause, "pause", [on](Component& c) { c.pause(on); });
    onPause.run(on);
  });
}
void Application::focus(bool on) {
  post([this, on] {
    stage().tellAll(kFocus, "focus", [on](Component& c) { c.focus(on); });
    onFocus.run(on);
  });
}
void Application::memoryLow() {
  post([this] { onMemoryLow.run(); });
}

void openUrl(const std::string& url) {
  // Noted before the checks, so the list also has the addresses that no browser gets.
  application().openedUrls.push_back(url);
  bool web = url.starts_with("http://") || url.starts_with("https://");
  if (!web || clock().manual() || !getenv("DISPLAY")) return;
  // The argument list wants writable text, hence the copies. The address is one argument, and no
  // shell reads it.
  std::string program = "xdg-open", address = url;
  char* arguments[] = {program.data(), address.data(), nullptr};
  pid_t browser;
  if (posix_spawnp(&browser, program.c_str(), nullptr, nullptr, arguments, environ) != 0)
    return error("no browser could be opened");
  // Somebody has to wait for the child, or it would stay in the process table as a zombie once it
  // ends.
  std::thread([browser] { waitpid(browser, nullptr, 0); }).detach();  // it may outlive the game
}

const std::vector<std::string>& qualityLevels() {
  static const std::vector<std::string> levels{"Fastest", "Balanced", "Best"};
  return levels;
}

}  // namespace eng
