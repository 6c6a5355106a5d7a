#include "events/EventDispatcher.h"
#include "events/LoginEvents.h"
#include "events/RPCEvents.h"
#include "journeys/onScreen.h"
#include "login/NetSocketManager.h"
#include "net/HttpUtils.h"
#include "net/ServerProxy.h"
#include "PracticeClient.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"

namespace {

// Nobody knows where the server is, so each attempt to reconnect fails at once.
struct Notices : testing::Test {
  PracticeClient game;
  void SetUp() override { ASSERT_TRUE(game.play("lib/title")); }
  bool shows(const std::string& text, double within = 3) {
    return game.until([&] { return onScreen::shows(text); }, within);
  }
};

}  // namespace

TEST_F(Notices, OfferFiveMoreAttemptsAndThenTheWayOut) {
  ServerProxy::Instance()->BaseLogin("a session that no server takes up");
  EventDispatcher::TriggerEvent(RPCEvents::ReConnectFailed);
  for (uint32_t left = 5; left-- > 0;) {
    ASSERT_TRUE(shows("Next try in 10 s"));
    EXPECT_EQ(NetSocketManager::_tryReConnectLimitTime, left);
    ASSERT_TRUE(shows("Next try in 1 s", 10)) << "it tries by itself";
  }
  ASSERT_TRUE(shows("The server can not be reached."));
  EXPECT_EQ(HttpUtils::code, 1112);
  EXPECT_EQ(HttpUtils::code_msg, "断线重连失败：OnReconnectFailed0");
  EXPECT_FALSE(shows("Next try", 12)) << "that was final";
}

TEST_F(Notices, EndWithASuccess) {
  EventDispatcher::TriggerEvent(RPCEvents::NetStatusEventBegin);
  EventDispatcher::TriggerEvent(RPCEvents::ReConnectFailed);
  ASSERT_TRUE(shows("Next try"));
  EXPECT_TRUE(PanelManager::Instance()->IsPanelShowing(PanelName::Reconnect));
  EventDispatcher::TriggerEvent(RPCEvents::ReConnectSucceeded);
  game.run(0.1);
  EXPECT_FALSE(shows("Reconnect", 12));
  EXPECT_EQ(NetSocketManager::_tryReConnectLimitTime, 5u);
  EXPECT_GT(NetSocketManager::lastReConnectTime, 0);
}

TEST_F(Notices, LeadOutWhenTheServerSaysNo) {
  EventDispatcher::TriggerEvent(RPCEvents::ReConnectFailed);
  EventDispatcher::TriggerEvent(RPCEvents::ReConnectRejected, 3);
  EXPECT_FALSE(shows("Next try", 2));
  EXPECT_TRUE(shows("The server can not be reached."));
  EXPECT_EQ(HttpUtils::code_msg, "断线重连失败：OnReConnectRejected:3");
  EventDispatcher::TriggerEvent(LoginEvents::ON_KICK_OUT);
  EXPECT_EQ(HttpUtils::code_msg, "断线重连失败：OnKickOut");
}
