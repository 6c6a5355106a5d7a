#include <csignal>
#include <cstdio>

#include "boot/Driver.h"
#include "devtools/Journey.h"
#include "engine/Console.h"
#include "engine/Engine.h"
#include "engine/ui/EventSystem.h"

static const char* const kHelp =
    "  --server HOST:PORT    the game server; without it ./run starts the practice server\n"
    "  --once                ends after the first journey: 0 when all went well\n"
    "  --shots FOLDER        saves a picture at every stage of the journey, with or without a display\n"
    "Start options, also as name=value in engine.ini:\n%s";

// The start scene: the boot object, and what lets players click.
static void makeScene() {
  eng::create("EventSystem")->add<eng::EventSystem>();
  eng::create("Driver")->add<Driver>();
}

static volatile std::sig_atomic_t interrupted = 0;

static int play(const eng::Options& options, bool isOnce) {
  eng::Engine engine(options);
  std::signal(SIGINT, [](int) { interrupted = 1; });
  std::signal(SIGTERM, [](int) { interrupted = 1; });
  engine.join(eng::Engine::Step::Begin, [&] {
    if (interrupted) engine.quit();
  });
  const auto journey = make<Journey>(isOnce);
  makeScene();
  engine.run();
  return isOnce && !journey->succeeded();
}

int main(int argc, char** argv) {
  try {
    eng::Options options;
    options.window = "auto";
    options.readFile("engine.ini");
    bool isOnce = false;
    const std::vector<std::string> rest = options.readArguments(argc, argv);
    for (size_t i = 0; i < rest.size(); i++) {
      if (rest[i] == "--help") {
        std::printf(kHelp, eng::Options::help().c_str());
        return 0;
      }
      if (rest[i] == "--once")
        isOnce = true;
      else if (rest[i] == "--server" && i + 1 < rest.size())
        options.device["server"] = rest[++i];
      else if (rest[i] == "--shots" && i + 1 < rest.size())
        options.shots = rest[++i];
      else
        throw FormatError("what does \"" + rest[i] + "\" mean? --help names the options");
    }
    eng::echoConsole(true, false);
    return play(options, isOnce);
  } catch (const Error& e) {
    std::fprintf(stderr, "%s\n", e.message().c_str());
    return 1;
  }
}
