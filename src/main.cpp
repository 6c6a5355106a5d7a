#include <cstdio>
#include <cstdlib>

#include "engine/Engine.h"
#include "kernel/Error.h"

int main(int argc, char** argv) {
  try {
    eng::Options options;
    options.readFile("engine.ini");
    int frames = -1;
    for (const std::string& argument : options.readArguments(argc, argv)) {
      if (argument != "--help") throw FormatError("what does \"" + argument + "\" mean? --help names the options");
      std::printf("Start options, also as name=value in engine.ini:\n%s", eng::Options::help().c_str());
      return 0;
    }
    (void)frames;
    eng::Engine engine(options);
    engine.run();
  } catch (const Error& e) {
    std::fprintf(stderr, "%s\n", e.message().c_str());
    return 1;
  }
}
