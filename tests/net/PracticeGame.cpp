#include "net/PracticeGame.h"

#include <thread>

#include "core/TimerHeap.h"
#include "engine/files.h"
#include "net/DefParser.h"
#include "storage/keys.h"
#include "storage/SystemConfig.h"

using TessikEngine::RPC::DefParser;

static const std::string content = std::string(kProjectDir) + "/practice/";

practice::Server::Setup PracticeGame::setup(const std::string& world) {
  return {.definitions = content + "data/entity_defs",
          .world = world.empty() ? eng::readFile(content + "world.txt") : world,
          .key = keys().packets,
          .tell = [this](const std::string& event) {
            std::lock_guard guard(lock_);
            events_.push_back(event);
            calls += event.starts_with("call ");
          }};
}

PracticeGame::PracticeGame(const std::string& world) : server(setup(world)) {
  SystemConfig::RuntimeResourcePath = content;
  DefParser::Instance()->InitEntityData();
}

void PracticeGame::run(int frames, double frame) {
  for (int i = 0; i < frames; i++) {
    const auto& worker = *ServerProxy::m_tcpWorker();
    const bool dead = !worker.Idle() && !worker.Connecting() && !worker.Connected();
    step(dead ? 14 : frame);
    TimerHeap::Tick();
    ServerProxy::Instance()->Process();
    ServerProxy::Instance()->Update();
    std::this_thread::sleep_for(std::chrono::microseconds(50));
  }
}

bool PracticeGame::until(const std::function<bool()>& holds) {
  const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
  while (!holds()) {
    if (std::chrono::steady_clock::now() > end) return false;
    run(1, 0.001);  // slow threads don't pass for a silent server
  }
  return true;
}

std::vector<std::string> PracticeGame::events() const {
  std::lock_guard guard(lock_);
  return events_;
}
bool PracticeGame::heard(const std::string& event) const {
  const auto all = events();
  return std::ranges::find(all, event) != all.end();
}

void PracticeGame::logIn() {
  ServerProxy::Instance()->Connect("127.0.0.1", server.port(), [](bool connected) {
    ASSERT_TRUE(connected);
    ServerProxy::Instance()->Login({"player", "password"});
    ServerProxy::Instance()->CheckDefMD5(DefParser::Instance()->m_defContentMD5.view());
  });
  ASSERT_TRUE(until([] { return !ServerProxy::Instance()->reConnectKey.empty(); }));
}
