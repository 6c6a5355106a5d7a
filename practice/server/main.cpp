#include <csignal>
#include <cstdio>

#include "engine/files.h"
#include "engine/Options.h"
#include "kernel/text.h"
#include "practice/server/Server.h"

// practice_server FOLDER [PORT [GAME_PORT]]: plays with the content of that folder until it is interrupted, and prints
// a line for each event.
int main(int argc, char** argv) {
  if (argc < 2) return std::fprintf(stderr, "usage: practice_server FOLDER [PORT [GAME_PORT]]\n"), 2;
  try {
    const std::string folder = argv[1];
    practice::Server::Setup setup;
    setup.definitions = folder + "/data/entity_defs";
    setup.world = eng::readFile(folder + "/world.txt");
    for (const std::string& line : split(eng::readFile(folder + "/keys.ini"), "\n"))
      if (line.starts_with("packets="))
        for (const std::string& number : split(line.substr(8), ",")) setup.key.push_back(parse<int16_t>(number));
    if (argc > 2) setup.port = parse<int32_t>(argv[2]);
    if (argc > 3) setup.gamePort = parse<int32_t>(argv[3]);
    setup.tell = [](const std::string& event) { std::puts(event.c_str()), std::fflush(stdout); };

    sigset_t end;  // waited for by this thread alone
    sigemptyset(&end);
    for (int signal : {SIGINT, SIGTERM}) sigaddset(&end, signal);
    sigprocmask(SIG_BLOCK, &end, nullptr);
    practice::Server server(setup);
    std::printf("ports %d %d\n", server.port(), server.gamePort());
    std::fflush(stdout);
    int signal;
    sigwait(&end, &signal);
  } catch (const std::exception& e) {
    std::fprintf(stderr, "%s\n", e.what());
    return 1;
  }
}
