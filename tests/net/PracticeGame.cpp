/*
 * Runs the client's network code against a practice server inside a test, frame by frame. Each
 * frame moves the time on, lets the timers fire and has ServerProxy work off what has arrived;
 * until repeats this for a condition, and logIn builds on it.
 */
#include "net/PracticeGame.h"

#include <thread>

#include "core/time/TimerHeap.h"
#include "net/entities/DefParser.h"
#include "storage/SystemConfig.h"

using TessikEngine::RPC::DefParser;

PracticeGame::PracticeGame(const std::string& world) : PracticeHost({.world = world}) {
  // Set before the definitions are loaded, so that this happens with the practice folder in place.
  SystemConfig::RuntimeResourcePath = std::string(kProjectDir) + "/practice/";
  DefParser::Instance()->InitEntityData();
}

void PracticeGame::run(int frames, double frame) {
  for (int i = 0; i < frames; i++) {
    const auto& worker = *ServerProxy::m_tcpWorker();
    // A connection that is neither idle, being made nor up gets steps of 14 seconds, so that waits
    // counted in game time are soon over.
    const bool dead = !worker.Idle() && !worker.Connecting() && !worker.Connected();
    step(dead ? 14 : frame);
    TimerHeap::Tick();
    ServerProxy::Instance()->Process();
    ServerProxy::Instance()->Update();
    std::this_thread::sleep_for(std::chrono::microseconds(50));
  }
}

// The limit is 20 seconds of real time, whatever the game's clock says. The condition is checked
// before the first frame, so one that already holds costs none.
bool PracticeGame::until(const std::function<bool()>& holds) {
  const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
  while (!holds()) {
    if (std::chrono::steady_clock::now() > end) return false;
    run(1, 0.001);  // slow threads don't pass for a silent server
  }
  return true;
}

void PracticeGame::logIn() {
  ServerProxy::Instance()->Connect("127.0.0.1", server.port(), [](bool connected) {
    ASSERT_TRUE(connected);
    ServerProxy::Instance()->Login({"player", "password"});
    ServerProxy::Instance()->CheckDefMD5(DefParser::Instance()->m_defContentMD5.view());
  });
  // The callback above gets its chance while these frames run. The login counts as done once there
  // is a key to reconnect with.
  ASSERT_TRUE(until([] { return !ServerProxy::Instance()->reConnectKey.empty(); }));
}
