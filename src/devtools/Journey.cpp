#include "devtools/Journey.h"

#include <ctime>

#include "boot/stages.h"
#include "boot/TessikWorld.h"
#include "engine/Engine.h"
#include "engine/time.h"
#include "events/EventDispatcher.h"
#include "events/LoginEvents.h"
#include "events/RPCEvents.h"
#include "kernel/format.h"
#include "kernel/numbers.h"
#include "kernel/text.h"
#include "login/LoginManager.h"
#include "net/loginPackets.h"

DESCRIBE(Journey)

static constexpr std::string_view kStages[] = {
    "boot", "configuration", "version check", "packed files",     "world",         "manifests",
    "game", "connected",     "logged in",     "account attached", "call answered", "connection cut and resumed"};
static constexpr double kPatience = 20;  // s for one stage
static constexpr int32_t kCalls = 20;

void Journey::made() {
  stageReached = [this](std::string_view stage) { reach(stage); };
  eng::engine().join(eng::Engine::Step::Begin, [this] { watch(); });
  EventDispatcher::AddEventListener(RPCEvents::Login, [this](TessikEngine::RPC::LoginResult result) {
    result == TessikEngine::RPC::LoginResult::SUCCESS ? reach("logged in")
                                                      : giveUp(fmt("the server refuses the login: {0}", result));
  });
  EventDispatcher::AddEventListener(LoginEvents::RANDOM_NAME_RESP, bind(this, &Journey::onNamed));
  EventDispatcher::AddEventListener(RPCEvents::ReConnectSucceeded, [this] { resumed_ = true; });
}

bool Journey::succeeded() const { return !failed_ && next_ == std::size(kStages); }

void Journey::reach(std::string_view stage) {
  if (next_ == std::size(kStages)) return;
  if (stage != kStages[next_]) return giveUp(fmt("\"{0}\" came first", stage));
  next_++;
  reachedAt_ = eng::realTimeD();
  std::printf("%6.2f s  %6.2f s of processor time  %s\n", reachedAt_, double(std::clock()) / CLOCKS_PER_SEC,
              std::string(stage).c_str());
  std::fflush(stdout);
  if (stage == "game") LoginManager::Instance()->Login();
  if (next_ == std::size(kStages) && isOnce_) eng::quit();
}

void Journey::watch() {
  if (next_ < std::size(kStages) && kStages[next_] == "account attached" && TessikWorld::Player()) {
    reach("account attached");
    ask(1, kCalls / 2);
  }
  if (next_ < std::size(kStages) && eng::realTimeD() - reachedAt_ > kPatience) giveUp("it took too long");
}

void Journey::giveUp(const std::string& reason) {
  if (failed_) return;
  failed_ = true;
  std::fprintf(stderr, "failed: %s (%s)\n", std::string(kStages[next_]).c_str(), reason.c_str());
  if (isOnce_) eng::quit();
}

void Journey::ask(int32_t first, int32_t last) {
  for (int32_t number = first; number <= last; number++) TessikWorld::Player()->RpcCall("random_name_req", {number});
}

// The practice server names a player by the number in the call, and cuts the connection when it hears of a game step.
void Journey::onNamed(const std::string& name) {
  if (name != toText(++answers_)) return giveUp(fmt("answer {0} is \"{1}\"", answers_, name));
  if (answers_ == 1) reach("call answered");
  if (answers_ == kCalls / 2) {
    TessikWorld::Player()->RpcCall("record_game_step_req", {1});
    ask(kCalls / 2 + 1, kCalls);
  }
  if (answers_ == kCalls) resumed_ ? reach("connection cut and resumed") : giveUp("the connection was not cut");
}
