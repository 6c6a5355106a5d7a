/*
 * Reads the options, claims the writable folder and runs the game, each start in an Engine of its
 * own. A journey, if one is named, is watched at the beginning of each step; when it ends with a
 * sequel, the engine quits and play() starts another with that sequel. The exit code is 0 unless
 * an error is thrown or, with --once, the last journey didn't succeed.
 */
#include <csignal>
#include <cstdio>
#include <ctime>

#include "boot/startScene.h"
#include "engine/Engine.h"
#include "engine/system/claim.h"
#include "engine/system/Console.h"
#include "engine/system/ownFolders.h"
#include "engine/time.h"
#include "journeys/Journey.h"
#include "kernel/text.h"

// A signal handler may do little more than set such a flag; the engine's Begin step looks at it
// and quits.
static volatile std::sig_atomic_t interrupted = 0;

static void printStage(const std::string& stage) {
  std::printf("%6.2f s  %6.3f s of processor time  %s\n", eng::realTimeD(), double(std::clock()) / CLOCKS_PER_SEC,
              stage.c_str());
  // Without this, stages written to a pipe would show up late.
  std::fflush(stdout);
}

static Ref<Journey> follow(const std::string& name, bool isOnce) {
  const auto journey = make<Journey>(name, printStage);
  eng::engine().join(eng::Engine::Step::Begin, [watched = Handle<Journey>(journey), isOnce, isOver = false]() mutable {
    // isOver is touched only once the journey no longer plays, so its end is handled a single
    // time.
    if (watched->state() == Journey::State::Playing || std::exchange(isOver, true)) return;
    if (watched->state() == Journey::State::Failed)
      std::fprintf(stderr, "failed: %s\n", printable(watched->failure()).c_str());
    // Without --once, a journey that has no sequel leaves the game running.
    if (isOnce || !watched->sequel().empty()) eng::quit();
  });
  return journey;
}

struct Ending {
  bool isWell;
  std::string sequel;  // of the journey
};

static Ending playOneStart(const eng::Options& options, const std::string& journeyName, bool isOnce) {
  eng::Engine engine(options);
  eng::keepToOwnFolders();
  eng::echoConsole(true, false);  // of the plain lines only those of the engine's start are shown
  std::signal(SIGINT, [](int) { interrupted = 1; });
  std::signal(SIGTERM, [](int) { interrupted = 1; });
  engine.join(eng::Engine::Step::Begin, [&] {
    if (interrupted) engine.quit();
  });
  // Declared after the engine, so this reference is released before the engine is destroyed.
  const Ref<Journey> journey = journeyName.empty() ? nullptr : follow(journeyName, isOnce);
  makeStartScene();
  engine.run();
  if (!journey) return {true, ""};
  return {!isOnce || journey->state() == Journey::State::Succeeded, journey->sequel()};
}

static int play(eng::Options options, const std::string& journeyName, bool isOnce) {
  Ending ending = playOneStart(options, journeyName, isOnce);
  while (!ending.sequel.empty()) {
    // Each restart goes one folder deeper, so it doesn't overwrite earlier shots: "out",
    // "out/restarted", "out/restarted/restarted".
    if (!options.shots.empty()) options.shots += "/restarted";
    ending = playOneStart(options, ending.sequel, isOnce);
  }
  return ending.isWell ? 0 : 1;
}

int main(int argc, char** argv) {
  try {
    eng::Options options;
    options.window = "auto";
    options.readFile("engine.ini");
    bool isOnce = false;
    std::string journey;
    const std::vector<std::string> rest = options.readArguments(argc, argv);
    // An option that lacks its value, such as a final "--server", ends in the error below.
    for (size_t i = 0; i < rest.size(); i++) {
      if (rest[i] == "--help") {
        std::printf("The options that ./run --help explains, among them\n%s", eng::Options::help().c_str());
        return 0;
      }
      if (rest[i] == "--once")
        isOnce = true;
      else if (rest[i] == "--server" && i + 1 < rest.size())
        options.device["server"] = rest[++i];
      else if (rest[i] == "--config" && i + 1 < rest.size())
        options.device["config"] = rest[++i];
      else if (rest[i] == "--journey" && i + 1 < rest.size())
        journey = rest[++i];
      else if (rest[i] == "--shots" && i + 1 < rest.size())
        options.shots = rest[++i];
      else
        throw FormatError("what does \"" + rest[i] + "\" mean? ./run --help names the options");
    }
    if (!journey.empty()) options.readFile(options.packagedDir + "/journeys/" + journey + ".ini");
    eng::claimFolder(options.writableDir);
    // --once alone plays "first", for which no options file was read above.
    return play(options, isOnce && journey.empty() ? "first" : journey, isOnce);
  } catch (const std::exception& e) {
    std::fprintf(stderr, "%s\n", e.what());
    return 1;
  }
}
