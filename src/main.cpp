#include <cstdio>

#include "boot/Driver.h"
#include "boot/stages.h"
#include "engine/Console.h"
#include "engine/Engine.h"
#include "engine/time.h"
#include "engine/ui/EventSystem.h"
#include "kernel/text.h"

static const char* const kHelp =
    "Start options, also as name=value in engine.ini:\n%s"
    "  --frames=...          ends after so many\n";

// The start scene: the boot object, and what lets players click.
static void makeScene() {
  eng::create("EventSystem")->add<eng::EventSystem>();
  eng::create("Driver")->add<Driver>();
}

// The logs in the writable folder tell the rest.
static void printStage(std::string_view stage) {
  std::printf("%6.2f s  %.*s\n", eng::realTimeD(), int(stage.size()), stage.data());
  std::fflush(stdout);
}

int main(int argc, char** argv) {
  try {
    int frames = 0;  // all that come
    std::vector<const char*> arguments;
    for (std::string_view argument : std::span(argv, argc)) {
      if (argument.starts_with("--frames="))
        frames = parse<int32_t>(argument.substr(9));
      else
        arguments.push_back(argument.data());
    }
    eng::Options options;
    options.readFile("engine.ini");
    for (const std::string& argument : options.readArguments(int(arguments.size()), arguments.data())) {
      if (argument != "--help") throw FormatError("what does \"" + argument + "\" mean? --help names the options");
      std::printf(kHelp, eng::Options::help().c_str());
      return 0;
    }
    eng::echoConsole(true, false);
    stageReached = &printStage;
    eng::Engine engine(options);
    makeScene();
    if (frames)
      engine.join(eng::Engine::Step::Draw, [&] {
        if (--frames == 0) engine.quit();
      });
    engine.run();
  } catch (const Error& e) {
    std::fprintf(stderr, "%s\n", e.message().c_str());
    return 1;
  }
}
