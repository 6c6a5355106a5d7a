/*
 * Plays through the ways in which a login or a connection ends, and checks what the player gets to
 * see and where he can go from there. PracticeClient runs the game up to a named point; after that
 * a test triggers the network's events itself or lets the practice server act, and runs frames
 * until a text shows. Counters and messages that the notices share, as in NetSocketManager and
 * HttpUtils, are compared along the way.
 */
#include "engine/system/Socket.h"
#include "engine/ui/gestures.h"
#include "events/EventDispatcher.h"
#include "events/LoginEvents.h"
#include "events/RPCEvents.h"
#include "journeys/onScreen.h"
#include "login/LoginManager.h"
#include "login/NetSocketManager.h"
#include "login/PlayerAccount.h"
#include "net/HttpUtils.h"
#include "net/ServerProxy.h"
#include "platform/PlatformSdkMgr.h"
#include "PracticeClient.h"
#include "Replaced.h"
#include "ui/panels/BasePanel.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "world/player/PlayerAvatar.h"

namespace {

// Nobody knows where the server is, so each attempt to reconnect fails at once.
struct Notices : testing::Test {
  PracticeClient game;
  void SetUp() override { ASSERT_TRUE(game.play("lib/title")); }
  // Runs the game until the text appears or the time is up. It returns at the first sight of the
  // text, so an expected false waits for the whole time.
  bool shows(const std::string& text, double within = 3) {
    return game.until([&] { return onScreen::shows(text); }, within);
  }
};

}  // namespace

TEST_F(Notices, OfferFiveMoreAttemptsAndThenTheWayOut) {
  ServerProxy::Instance()->BaseLogin("a session that no server takes up");
  EventDispatcher::TriggerEvent(RPCEvents::ReConnectFailed);
  // The loop lowers left before its body runs, so the limits expected are 4, 3, 2, 1 and 0: the
  // attempt is already taken off while its countdown shows.
  for (uint32_t left = 5; left-- > 0;) {
    ASSERT_TRUE(shows("Next try in 10 s"));
    EXPECT_EQ(NetSocketManager::_tryReConnectLimitTime, left);
    // Nothing is tapped here. The countdown has to reach 1 and the next round has to follow from
    // it.
    ASSERT_TRUE(shows("Next try in 1 s", 10)) << "it tries by itself";
  }
  ASSERT_TRUE(shows("The connection has ended."));
  EXPECT_EQ(HttpUtils::code, 1112);
  EXPECT_EQ(HttpUtils::code_msg, "断线重连失败：OnReconnectFailed0");
  // Twelve seconds are more than one countdown of ten, so a further attempt would show up.
  EXPECT_FALSE(shows("Next try", 12)) << "that was final";
}

TEST_F(Notices, EndWithASuccess) {
  EventDispatcher::TriggerEvent(RPCEvents::NetStatusEventBegin);
  EventDispatcher::TriggerEvent(RPCEvents::ReConnectFailed);
  ASSERT_TRUE(shows("Next try"));
  EXPECT_TRUE(PanelManager::Instance()->IsPanelShowing(PanelName::Reconnect));
  EventDispatcher::TriggerEvent(RPCEvents::ReConnectSucceeded);
  // Gives the panel a moment to close. Without it, shows would find the old text at once.
  game.run(0.1);
  EXPECT_FALSE(shows("Reconnect", 12));
  // A success gives back all five attempts for the next break.
  EXPECT_EQ(NetSocketManager::_tryReConnectLimitTime, 5u);
  EXPECT_GT(NetSocketManager::lastReConnectTime, 0);
}

TEST_F(Notices, LeadOutWhenTheServerSaysNo) {
  EventDispatcher::TriggerEvent(RPCEvents::ReConnectFailed);
  // Follows the failure before a frame has run, so the rejection has to stop a countdown that was
  // just begun.
  EventDispatcher::TriggerEvent(RPCEvents::ReConnectRejected, 3);
  EXPECT_FALSE(shows("Next try", 2));
  EXPECT_TRUE(shows("The connection has ended."));
  EXPECT_EQ(HttpUtils::code_msg, "断线重连失败：OnReConnectRejected:3");
  EventDispatcher::TriggerEvent(LoginEvents::ON_KICK_OUT);
  EXPECT_EQ(HttpUtils::code_msg, "断线重连失败：OnKickOut");
}

// A server that accepts connections and then says nothing.
TEST_F(Notices, LeaveARefusedLoginAtItsReason) {
  const eng::Listener silentServer;
  LoginManager::Instance()->baseLoginKey = "ticket";
  LoginManager::Instance()->LoginPc("127.0.0.1", silentServer.port());
  ASSERT_TRUE(game.until([] { return ServerProxy::Connected(); }));
  // Triggered here, as the silent server sends no answer of its own.
  EventDispatcher::TriggerEvent(RPCEvents::CheckDef, uint8_t(1));
  ASSERT_TRUE(shows("The game must be updated"));
  EXPECT_TRUE(game.until([] { return !ServerProxy::Connected(); })) << "it has been silent for too long";
  // Long enough for a countdown of ten seconds to begin and end. The lost connection must not
  // cover the reason with a notice about reconnecting.
  game.run(15);
  EXPECT_TRUE(onScreen::shows("The game must be updated"));
}

TEST(Login, TellsWhoeverIsPastItThatAnotherDevicePlays) {
  for (const char* way : {"lib/login", "lib/enter"}) {
    PracticeClient game;
    ASSERT_TRUE(game.play(way));
    bool isLedOut = false;
    // Both ways out are replaced, so that the test goes on after the tap, and either of them
    // counts as being led out.
    const Replaced quit(typeOf<NetSocketManager>(), "OnExitGame", [&](auto) { isLedOut = true; });
    const Replaced restart(typeOf<PlatformSdkMgr>(), "RestartGame", [&](auto) { isLedOut = true; });
    game.server.run("player:packet(22)");
    ASSERT_TRUE(game.until([] { return onScreen::shows("logged in on another device"); }, 3)) << way;
    game.run(0.5);
    eng::tap(PanelManager::Instance()->GetPanel(PanelName::SystemAlert)->node().path() +
             "/Container_middleCenter/Button_queding");
    game.run(0.1);
    EXPECT_TRUE(isLedOut) << way;
  }
}

TEST(Login, IsLedOutWhenTheServerHasEndedTheSessionDuringASleep) {
  PracticeClient game;
  ASSERT_TRUE(game.play("lib/enter"));
  // The connection is cut first and the player then leaves on the server, so there is no session
  // left to come back to.
  game.server.run("player:cut() player:leave()");
  ASSERT_TRUE(game.until([] { return onScreen::shows("OK closes the game"); }));
  EXPECT_FALSE(onScreen::shows("can not be reached"));
}

TEST(Login, WhoGoesBackStaysThereWhateverTheServerPrepares) {
  PracticeClient game;
  ASSERT_TRUE(game.play("lib/login"));
  PlayerAccount::current()->ExitLoginReq();
  ASSERT_TRUE(game.until([] { return onScreen::shows("Enter the game"); }));
  // The start of the game arrives after the player has gone back. Three seconds give it time to do
  // harm, and still no avatar may appear.
  game.server.run("command.play(player)");  // he had asked for it before
  game.run(3);
  EXPECT_FALSE(PlayerAvatar::Player());
  const auto enter = onScreen::placeToTouch("Enter the game");
  // The place may be missing, so it is checked before it is used.
  ASSERT_TRUE(enter);
  eng::tapAt(enter->x, enter->y);
  // Going back must not block the way in: the tap has to bring a new connection and an account.
  EXPECT_TRUE(game.until([] { return ServerProxy::Connected() && PlayerAccount::current(); }));
}
