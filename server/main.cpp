#include <chrono>
#include <csignal>
#include <cstdio>
#include <ctime>
#include <random>

#include "engine/system/claim.h"
#include "kernel/text.h"
#include "server/Server.h"

static void tell(const std::string& what) {
  const std::string event = printable(what);
  std::puts(event.c_str());
  std::fflush(stdout);
  if (event.starts_with("error: ")) std::fprintf(stderr, "practice server: %s\n", event.c_str());
}

// Moves the server's clock until a signal ends the program.
static void keepTime(practice::Server& server, const sigset_t& end) {
  const timespec pause{0, 20'000'000};
  for (auto before = std::chrono::steady_clock::now(); sigtimedwait(&end, nullptr, &pause) < 0;) {
    const auto now = std::chrono::steady_clock::now();
    server.advance(std::chrono::duration<double>(now - std::exchange(before, now)).count());
  }
}

// Players see the time of this machine.
static int localSecondsEast() {
  const std::time_t now = std::time(nullptr);
  std::tm local{};
  localtime_r(&now, &local);
  return int(local.tm_gmtoff);
}

// Plays with the content until it is interrupted. The first line names its ports; then there is one for each event.
// It keeps its accounts in the folder STATE, and serves what `pack` has published into STATE/published.
int main(int argc, char** argv) {
  if (argc < 3) {
    std::fprintf(stderr, "usage: practice_server CONTENT STATE [PORT [WEB_PORT]]\n");
    return 2;
  }
  try {
    const std::string state = argv[2];
    eng::claimFolder(state);  // two servers would save their accounts over each other's
    practice::Server::Setup setup{
        .content = argv[1], .memory = state + "/accounts.lua", .published = state + "/published"};
    if (argc > 3) setup.port = parse<int32_t>(argv[3]);
    if (argc > 4) setup.webPort = parse<int32_t>(argv[4]);
    setup.secondsEast = localSecondsEast();
    setup.seed = std::random_device()();
    setup.tell = tell;

    sigset_t end;  // waited for by this thread alone
    sigemptyset(&end);
    for (int signal : {SIGINT, SIGTERM}) sigaddset(&end, signal);
    sigprocmask(SIG_BLOCK, &end, nullptr);
    practice::Server server(setup);
    tell("ports " + toText(server.port()) + " " + toText(server.site().host.port()));
    keepTime(server, end);
  } catch (const std::exception& e) {
    std::fprintf(stderr, "practice server: %s\n", e.what());
    return 1;
  }
}
