/*
 * Checks what NetSocketManager shows the player when a connection is lost, regained or refused.
 * The tests trigger events, let time pass with after(), and compare the record of panels and boxes
 * that the replaced services have written. The last box is kept, so that a test can press its
 * buttons.
 */
#include "core/TimerHeap.h"
#include "events/EventDispatcher.h"
#include "events/LoginEvents.h"
#include "events/RPCEvents.h"
#include "net/HttpUtils.h"
#include "net/NetSocketManager.h"
#include "net/services.h"
#include "TestEngine.h"
#include "events/EventDispatcher.h"
#include "events/PanelEvents.h"

namespace {
// The server's address is unknown here, so each attempt fails at once.
struct Notices : testing::Test {
  TestEngine engine;
  std::string shown;
  net::Services::Box box;

  Notices() {
    auto& services = net::services();
    EventDispatcher::AddEventListener(PanelEvents::SHOW_PANEL, [this](int32_t id) { shown += "+" + toText(id) + " "; });
    EventDispatcher::AddEventListener(PanelEvents::CLOSE_PANEL, [this](int32_t id) { shown += "-" + toText(id) + " "; });
    services.closeBox = [this] { shown += "closed "; };
    services.showBox = [this](const net::Services::Box& one) {
      box = one;
      // A box with a cancel action offers another attempt; one without it leads out of the game.
      shown += one.cancel ? "retry " : "quit ";
    };
    services.restartGame = [this] { shown += "restart "; };
    // The tests reach the manager by events, so it has to exist before the first one.
    NetSocketManager::GetInstance();
  }
  // Quarter-second frames, each with a timer tick, so that countdowns run as in play. Returns what
  // was shown and starts a new record.
  std::string after(int seconds) {
    for (int i = 0; i < seconds * 4; i++) engine.step(0.25), TimerHeap::Tick();
    return std::exchange(shown, "");
  }
};
}  // namespace

// The countdown starts one attempt in the 11 seconds, the button the second, the 23 seconds two
// more and the last 11 the fifth. Only its failure brings the final box.
TEST_F(Notices, OfferFiveMoreAttemptsAndThenTheWayOut) {
  EventDispatcher::TriggerEvent(RPCEvents::ReConnectFailed);
  EXPECT_EQ(after(2), "closed retry ");
  EXPECT_EQ(box.countdown, 10);
  EXPECT_EQ(after(11), "closed closed retry ") << "it tries by itself";
  box.confirm();  // the player is faster
  EXPECT_EQ(after(2), "closed closed retry ");
  EXPECT_EQ(after(23), "closed closed retry closed closed retry ");
  EXPECT_EQ(after(11), "closed closed quit ");
  EXPECT_EQ(HttpUtils::code, 1112);
  EXPECT_EQ(HttpUtils::code_msg, "断线重连失败：OnReconnectFailed0");
  EXPECT_EQ(after(60), "") << "that was final";
  box.confirm();
  EXPECT_TRUE(engine.quitting());
}

TEST_F(Notices, EndWithASuccess) {
  EventDispatcher::TriggerEvent(RPCEvents::NetStatusEventBegin);
  EventDispatcher::TriggerEvent(RPCEvents::ReConnectSucceeded);
  EXPECT_EQ(after(20), "+237 -237 ");
  // Three failures in a row, so that there is a state for the success to reset.
  for (int i = 0; i < 3; i++) {
    EventDispatcher::TriggerEvent(RPCEvents::ReConnectFailed);
    EXPECT_EQ(after(2), "closed retry ");
  }
  EventDispatcher::TriggerEvent(RPCEvents::ReConnectSucceeded);
  EXPECT_EQ(after(20), "closed -237 ") << "the box goes, and no attempt follows";
  // The full number of attempts is available again.
  EXPECT_EQ(NetSocketManager::_tryReConnectLimitTime, 5u);
  EXPECT_GT(NetSocketManager::lastReConnectTime, 0);
}

TEST_F(Notices, LeadOutWhenTheServerSaysNo) {
  EventDispatcher::TriggerEvent(RPCEvents::ReConnectFailed);
  // Comes before any time has passed, so the offer of a retry is never shown; the 30 seconds prove
  // that no attempt follows.
  EventDispatcher::TriggerEvent(RPCEvents::ReConnectRejected, 3);
  EXPECT_EQ(after(30), "closed quit ");
  EXPECT_EQ(HttpUtils::code_msg, "断线重连失败：OnReConnectRejected:3");
  // Being thrown out ends the same way and replaces the message of the rejection.
  EventDispatcher::TriggerEvent(LoginEvents::ON_KICK_OUT);
  EXPECT_EQ(after(30), "closed quit ");
  EXPECT_EQ(HttpUtils::code_msg, "断线重连失败：OnKickOut");
}
