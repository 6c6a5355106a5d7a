/*
 * Checks that the stages of a start and login come in a fixed order and in time. Stages arrive
 * through the stageReached hook, events and script messages, and all end in reach(), which
 * compares them with the one expected next. watch() runs as an engine step and gives up when a
 * stage is overdue. The first failure is final for succeeded().
 */
#include "devtools/Journey.h"

#include <ctime>

#include "loading/stages.h"
#include "net/TessikWorld.h"
#include "engine/Engine.h"
#include "engine/time.h"
#include "engine/window/window.h"
#include "events/EventDispatcher.h"
#include "events/RPCEvents.h"
#include "kernel/format.h"
#include "net/loginPackets.h"

DESCRIBE(Journey)

using TessikEngine::RPC::LoginResult;

// The order is the rule, and stages are matched by their exact text, so a reporter must use the
// same words.
static constexpr std::string_view kStages[] = {"boot",
                                               "configuration",
                                               "version check",
                                               "packed files",
                                               "world",
                                               "manifests",
                                               "scripts",
                                               "modules",
                                               "tables",
                                               "connected",
                                               "logged in",
                                               "account attached",
                                               "call answered by a script",
                                               "items and monsters looked up",
                                               "connection cut and resumed"};
static constexpr double kPatience = 20;  // s for one stage

// Both callbacks hold this object by its bare pointer, so it must live as long as they can be
// called.
void Journey::made() {
  stageReached = [this](std::string_view stage) { reach(stage); };
  eng::engine().join(eng::Engine::Step::BeforeStart, [this] { watch(); });
}

// Both conditions are needed, because reach() goes on counting after a failure.
bool Journey::succeeded() const { return !failed_ && next_ == std::size(kStages); }

void Journey::reach(std::string_view stage) {
  if (next_ == std::size(kStages)) return;
  // A repeated stage fails too: once "scripts" is reached, "modules" is expected, and another
  // "scripts" gives up.
  if (stage != kStages[next_]) return giveUp(fmt("\"{0}\" came first", stage));
  next_++;
  eng::shootStage(stage);
  // The patience starts anew with each stage; it isn't a limit for the whole journey.
  reachedAt_ = eng::realTimeD();
  std::printf("%6.2f s  %6.3f s of processor time  %s\n", reachedAt_, double(std::clock()) / CLOCKS_PER_SEC,
              std::string(stage).c_str());
  // Output into a pipe is buffered, and without this the last stages could be lost in a crash.
  std::fflush(stdout);
  if (stage == "world") listen();  // the configuration is there, which the event bus needs
  if (next_ == std::size(kStages) && isOnce_) eng::quit();
}

void Journey::listen() {
  EventDispatcher::AddEventListener(RPCEvents::Login, [this](LoginResult result) {
    result == LoginResult::SUCCESS ? reach("logged in") : giveUp(fmt("the server refuses the login: {0}", result));
  });
  // From the scripts
  EventDispatcher::AddEventListener("JourneyStage", Callback<void(const std::string&)>([this](auto& s) { reach(s); }));
  EventDispatcher::AddEventListener("JourneyFailed",
                                    Callback<void(const std::string&)>([this](auto& why) { giveUp(why); }));
}

void Journey::watch() {
  if (failed_ || next_ == std::size(kStages)) return;
  // This stage is polled from the player's existence. Reaching it renews reachedAt_, so the check
  // below doesn't fire in the same step.
  if (kStages[next_] == "account attached" && TessikWorld::Player()) reach("account attached");
  if (eng::realTimeD() - reachedAt_ > kPatience) giveUp("it took too long");
}

void Journey::giveUp(const std::string& reason) {
  // Later reasons are mostly consequences of the first, so only that one is printed.
  if (failed_) return;
  failed_ = true;
  std::fprintf(stderr, "failed: %s (%s)\n", std::string(kStages[next_]).c_str(), reason.c_str());
  if (isOnce_) eng::quit();
}
